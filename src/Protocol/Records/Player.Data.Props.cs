namespace com.zevazozadu.qv.modules.player.data.props;

[Message(324)]
public partial class PropsParam_1 : PropsParam
{
    [Field(2)] public long hp;
}

[Message(335)]
public partial class PropsParam_2 : PropsParam
{
    [Field(2)] public int mp;
}

[Message(346)]
public partial class PropsParam_3 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(351)]
public partial class PropsParam_4 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(352)]
public partial class PropsParam_5 : PropsParam
{
    [Field(2)] public int buffId;
    [Field(3)] public int rate;
    [Field(4)] public int round;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(353)]
public partial class PropsParam_6 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(354)]
public partial class PropsParam_7 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(355)]
public partial class PropsParam_8 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(356)]
public partial class PropsParam_9 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(325)]
public partial class PropsParam_10 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(326)]
public partial class PropsParam_11 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(327)]
public partial class PropsParam_12 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(328)]
public partial class PropsParam_13 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int round;
    [Field(4)] public int buffId;

    [Row] public partial Buffer? buff { get; set; }
}

[Message(329)]
public partial class PropsParam_14 : PropsParam
{
    [Field(2)] public long hp;
}

[Message(330)]
public partial class PropsParam_15 : PropsParam
{
    [Field(2)] public int mp;
}

[Message(331)]
public partial class PropsParam_16 : PropsParam
{
    [Field(2)] public int buffId;
}

[Message(332)]
public partial class PropsParam_17 : PropsParam;

[Message(333)]
public partial class PropsParam_18 : PropsParam
{
    [Field(2)] public int itemConfigId;
}

[Message(334)]
public partial class PropsParam_19 : PropsParam
{
    [Field(2)] public int fallItemId;
}

[Message(336)]
public partial class PropsParam_20 : PropsParam
{
    [Field(2)] public Dictionary<int, int>? gradeMap;
}

[Message(337)]
public partial class PropsParam_21 : PropsParam
{
    [Field(2)] public Dictionary<int, int>? gradeMap;
}

[Message(338)]
public partial class PropsParam_22 : PropsParam
{
    [Field(2)] public int rate;
    [Field(3)] public int buffTime;
    [Field(4)] public int buffId;
}

[Message(339)]
public partial class PropsParam_23 : PropsParam
{
    [Field(2)] public int skillSeriesId; // -1 is none
}

[Message(340)]
public partial class PropsParam_24 : PropsParam
{
    [Field(2)] public int exp;
}

[Message(341)]
public partial class PropsParam_25 : PropsParam
{
    [Field(2)] public int exp;
}

[Message(342)]
public partial class PropsParam_26 : PropsParam
{
    [Field(2)] public int capability;
}

[Message(343)]
public partial class PropsParam_27 : PropsParam
{
    [Field(2)] public long hp;
}

[Message(344)]
public partial class PropsParam_28 : PropsParam
{
    [Field(2)] public int mp;
}

[Message(345)]
public partial class PropsParam_29 : PropsParam
{
    [Field(2)] public int mountId;
}

[Message(347)]
public partial class PropsParam_30 : PropsParam
{
    [Field(2)] public int fashionId;
}

[Message(348)]
public partial class PropsParam_31 : PropsParam
{
    [Field(3)] public int gradeType;
    [Field(4)] public List<int> disableSceneType; // where it cannot be used
}

[Message(349)]
public partial class PropsParam_32 : PropsParam
{
    [Field(2)] public int petId;
    [Field(3)] public int grade;
    [Field(4)] public int mix;
    [Field(5)] public int positive;
    [Field(6)] public int negative;
}

[Message(350)]
public partial class PropsParam_33 : PropsParam
{
    [Field(2)] public int buffTime;
    [Field(3)] public int buffId;
    [Field(4)] public int grade;
}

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

[Message(599)]
public partial class PropsParam_37 : PropsParam
{
    [Field(2)] public int point;
}

[Message(604)]
public partial class PropsParam_38 : PropsParam
{
    [Field(2)] public List<int> fallItemId;
}

[Message(622)]
public partial class PropsParam_39 : PropsParam
{
    [Field(2)] public int fallPetId;
}

[Message(644)]
public partial class PropsParam_40 : PropsParam_38
{
    [Field(2)] public List<int> needItemId;
    [Field(3)] public List<int> needItemCount; // in step with the items
}

[Message(671, BaseField = 0)]
public partial class PropsParam_41 : PropsParam
{
    [Field(5)] public int pact;
}

[Message(801)]
public partial class PropsParam_42 : PropsParam
{
    [Field(2)] public int exp;
}

[Message(830)]
public partial class PropsParam_43 : PropsParam_39
{
    [Field(2)] public List<int> needItemId;
    [Field(3)] public List<int> needItemCount; // in step with the items
}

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

[Message(834)]
public partial class PropsParam_45 : PropsParam
{
    [Field(2)] public int itemConfigId;
}
