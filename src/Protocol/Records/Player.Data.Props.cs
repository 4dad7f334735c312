namespace com.zevazozadu.qv.modules.player.data.props;

/// <summary>HP.</summary>
[Message(324)]
public partial class PropsParam_1 : PropsParam
{
    [Field(2)] public long hp;
}

/// <summary>MP.</summary>
[Message(335)]
public partial class PropsParam_2 : PropsParam
{
    [Field(2)] public int mp;
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(346)]
public partial class PropsParam_3 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(351)]
public partial class PropsParam_4 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(352)]
public partial class PropsParam_5 : PropsParam
{
    [Field(2)] public int buffId;
    [Field(3)] public int rate;
    [Field(4)] public int round;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(353)]
public partial class PropsParam_6 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(354)]
public partial class PropsParam_7 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(355)]
public partial class PropsParam_8 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(356)]
public partial class PropsParam_9 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(325)]
public partial class PropsParam_10 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(326)]
public partial class PropsParam_11 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(327)]
public partial class PropsParam_12 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>A buff that comes with this rate and lasts so many rounds.</summary>
[Message(328)]
public partial class PropsParam_13 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

/// <summary>HP.</summary>
[Message(329)]
public partial class PropsParam_14 : PropsParam
{
    [Field(2)] public long hp;
}

/// <summary>MP.</summary>
[Message(330)]
public partial class PropsParam_15 : PropsParam
{
    [Field(2)] public int mp;
}

/// <summary>A buff.</summary>
[Message(331)]
public partial class PropsParam_16 : PropsParam
{
    [Field(2)] public int buffId;
}

/// <summary>Nothing but its chance.</summary>
[Message(332)]
public partial class PropsParam_17 : PropsParam;

/// <summary>A parcel that holds the things of an <see cref="ItemConfig"/>.</summary>
[Message(333)]
public partial class PropsParam_18 : PropsParam
{
    [Field(2)] public int itemConfigId;
}

/// <summary>A lucky bag that holds what a <see cref="FallItem"/> lets fall.</summary>
[Message(334)]
public partial class PropsParam_19 : PropsParam
{
    [Field(2)] public int fallItemId;
}

/// <summary>A number for each level.</summary>
[Message(336)]
public partial class PropsParam_20 : PropsParam
{
    [Field(2)] public Dictionary<int, int>? gradeMap;
}

/// <summary>A number for each level.</summary>
[Message(337)]
public partial class PropsParam_21 : PropsParam
{
    [Field(2)] public Dictionary<int, int>? gradeMap;
}

/// <summary>Puts the hero under a buff for a while, with this rate. Asks first when he has it already.</summary>
[Message(338)]
public partial class PropsParam_22 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int buffTime;
    [Field(4)] public int buffId;
}

/// <summary>A book from which a pet learns this series of skills.</summary>
[Message(339)]
public partial class PropsParam_23 : PropsParam
{
    [Field(2)] public int skillSeriesId; // -1 is none
}

/// <summary>Experience for the hero.</summary>
[Message(340)]
public partial class PropsParam_24 : PropsParam
{
    [Field(2)] public int exp;
}

/// <summary>Experience for all pets of the line-up.</summary>
[Message(341)]
public partial class PropsParam_25 : PropsParam
{
    [Field(2)] public int exp;
}

/// <summary>More room.</summary>
[Message(342)]
public partial class PropsParam_26 : PropsParam
{
    [Field(2)] public int capability;
}

/// <summary>HP.</summary>
[Message(343)]
public partial class PropsParam_27 : PropsParam
{
    [Field(2)] public long hp;
}

/// <summary>MP.</summary>
[Message(344)]
public partial class PropsParam_28 : PropsParam
{
    [Field(2)] public int mp;
}

/// <summary>A mount.</summary>
[Message(345)]
public partial class PropsParam_29 : PropsParam
{
    [Field(2)] public int mountId;
}

/// <summary>Clothes.</summary>
[Message(347)]
public partial class PropsParam_30 : PropsParam
{
    [Field(2)] public int fashionId;
}

/// <summary>A treasure map. It can't be used in scenes of these types.</summary>
[Message(348)]
public partial class PropsParam_31 : PropsParam
{
    [Field(3)] public int gradeType;
    [Field(4)] public List<int> disableSceneType; // where it cannot be used
}

/// <summary>A pet as a card.</summary>
[Message(349)]
public partial class PropsParam_32 : PropsParam
{
    [Field(2)] public int petId;
    [Field(3)] public int grade;
    [Field(4)] public int mix;
    [Field(5)] public int positive;
    [Field(6)] public int negative;
}

/// <summary>Puts the hero under a buff for a while. Asks first when he has it already.</summary>
[Message(350)]
public partial class PropsParam_33 : PropsParam
{
    [Field(2)] public int buffTime;
    [Field(3)] public int buffId;
    [Field(4)] public int grade;
}

/// <summary>Carries the hero to a place.</summary>
[Message(443, BaseField = 8)]
public partial class PropsParam_34 : PropsParam
{
    [Field(1)] public int toSceneId;
    [Field(2)] public List<int> missionIds;
    [Field(3)] public string missionId;
    [Field(4)] public string buffId;
    [Field(5)] public List<int> buffIds;
    [Field(6)] public string sceneType;
    [Field(7)] public List<int> sceneTypes;
    [Field(9)] public int toX;
    [Field(10)] public int toY;
    [Field(11)] public int shotId;
    [Field(12)] public int radius;
}

/// <summary>Finishes a story, but only near its place.</summary>
[Message(492, BaseField = 2)]
public partial class PropsParam_35 : PropsParam
{
    [Field(1)] public int plotId;
    [Field(3)] public int sceneId;
    [Field(4)] public float x;
    [Field(5)] public float y;
    [Field(6)] public float radius;

    [Row] public partial Plot? plot { get; set; }
}

/// <summary>Energy for the hero.</summary>
[Message(599)]
public partial class PropsParam_37 : PropsParam
{
    [Field(2)] public int point;
}

/// <summary>A parcel with several falls.</summary>
[Message(604)]
public partial class PropsParam_38 : PropsParam
{
    [Field(2)] public List<int> fallItemId;
}

/// <summary>One of the pets of a fall.</summary>
[Message(622)]
public partial class PropsParam_39 : PropsParam
{
    [Field(2)] public int fallPetId;
}

/// <summary>Takes other things with it and turns them into falls.</summary>
[Message(644)]
public partial class PropsParam_40 : PropsParam_38
{
    [Field(2)] public List<int> needItemId;
    [Field(3)] public List<int> needItemCount; // in step with the items
}

/// <summary>Pact power.</summary>
[Message(671, BaseField = 0)]
public partial class PropsParam_41 : PropsParam
{
    [Field(5)] public int pact;
}

/// <summary>Experience for the pet that is chosen for it.</summary>
[Message(801)]
public partial class PropsParam_42 : PropsParam
{
    [Field(2)] public int exp;
}

/// <summary>Takes other things with it and turns them into a pet.</summary>
[Message(830)]
public partial class PropsParam_43 : PropsParam_39
{
    [Field(2)] public List<int> needItemId;
    [Field(3)] public List<int> needItemCount; // in step with the items
}

/// <summary>Lets pets of this kind evolve, and adds to how they grow.</summary>
[Message(833)]
public partial class PropsParam_44 : PropsParam
{
    [Field(2)] public int petId;
    [Field(3)] public int level;
    [Field(4)] public int raceId;
    [Field(5)] public int count;
    [Field(6)] public int powerGrowing;
    [Field(7)] public int agilityGrowing;
    [Field(8)] public int intelligenceGrowing;
    [Field(9)] public int enduranceGrowing;
    [Field(10)] public int spiritGrowing;
}

/// <summary>A chest from which the player chooses one of the things of an <see cref="ItemConfig"/>.</summary>
[Message(834)]
public partial class PropsParam_45 : PropsParam
{
    [Field(2)] public int itemConfigId;
}
