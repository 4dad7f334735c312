/*
 * Holds the parameters of skills, one class to a kind of logic, derived from SkillParam in the
 * enclosing namespace. The logicId of a Skill says which class its skillParam holds, so a reader
 * checks that number and casts: logicId 8 leads to SkillParam_8 with its formula, count, buffId
 * and round. Field numbers are counted per class, and where BaseField is given, it is a number
 * that the class keeps free of its own fields.
 */
namespace com.zevazozadu.qv.modules.player.data.skill;

[Message(357)]
public partial class SkillParam_1 : SkillParam;

[Message(358)]
public partial class SkillParam_2 : SkillParam
{
    [Field(2)] public List<int> propertyId;
    /// <summary>
    /// Text entries here, but ints in SkillParam_14 and SkillParam_19 and a single int in
    /// SkillParam_24, so code that reads an effect has to know the class first.
    /// </summary>
    [Field(3)] public List<string> effect;
}

[Message(359)]
public partial class SkillParam_3 : SkillParam;

[Message(467, BaseField = 4)]
public partial class SkillParam_6 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public int rate;
    /// <summary>
    /// The entries are kinds from Skill.SkillAiType_: a list of 8 and 9 names SingleMartialAttack
    /// and GroupMartialAttack.
    /// </summary>
    [Field(3)] public List<int> skillAiType;
}

[Message(468, BaseField = 3)]
public partial class SkillParam_7 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public int rate;
}

[Message(469, BaseField = 5)]
public partial class SkillParam_8 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public int count;
    [Field(3)] public int buffId;
    [Field(4)] public int round;
}

[Message(470, BaseField = 3)]
public partial class SkillParam_9 : SkillParam
{
    [Field(1)] public int mp;
    [Field(2)] public List<int> skillAiType;
}

[Message(465, BaseField = 3)]
public partial class SkillParam_10 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public List<int> skillAiType;
}

[Message(466, BaseField = 3)]
public partial class SkillParam_11 : SkillParam
{
    /// <summary>
    /// The list is 1 and the formula 2, the other way round than in SkillParam_10; don't copy
    /// numbers between the two.
    /// </summary>
    [Field(1)] public List<int> skillAiType;
    [Field(2)] public string formula;
    [Field(4)] public int rate;
}

[Message(471, BaseField = 3)]
public partial class SkillParam_12 : SkillParam
{
    [Field(4)] public int rate;
}

[Message(482, BaseField = 2)]
public partial class SkillParam_13 : SkillParam
{
    [Field(1)] public int rate;
}

[Message(483, BaseField = 3)]
public partial class SkillParam_14 : SkillParam
{
    [Field(1)] public string formula;
    [Field(4)] public List<int> buffId;
    /// <summary>
    /// One number for the whole buffId list, whereas SkillParam_19 has a list of rounds next to its
    /// list of buffs.
    /// </summary>
    [Field(5)] public int round;
    [Field(6)] public List<int> effect;
}

[Message(484, BaseField = 3)]
public partial class SkillParam_15 : SkillParam
{
    [Field(1)] public int rate1;
    [Field(2)] public int rate2;
}

[Message(485, BaseField = 3)]
public partial class SkillParam_16 : SkillParam
{
    [Field(1)] public int buffId;
    [Field(2)] public int round;
}

[Message(486, BaseField = 3)]
public partial class SkillParam_17 : SkillParam
{
    /// <summary>
    /// The fields and their numbers are those of SkillParam_16, so only the class tells the two
    /// kinds apart.
    /// </summary>
    [Field(1)] public int buffId;
    [Field(2)] public int round;
}

[Message(487, BaseField = 4)]
public partial class SkillParam_18 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public int rate;
    [Field(3)] public List<int> race;
}

[Message(488, BaseField = 4)]
public partial class SkillParam_19 : SkillParam
{
    [Field(1)] public string formula;
    [Field(2)] public List<int> buffId;
    [Field(3)] public List<int> round;
    [Field(5)] public List<int> effect;
    [Field(6)] public List<int> skillAiType;
}

[Message(489, BaseField = 2)]
public partial class SkillParam_20 : SkillParam
{
    [Field(1)] public string formula;
}

[Message(490, BaseField = 3)]
public partial class SkillParam_21 : SkillParam
{
    [Field(1)] public string formula1;
    [Field(2)] public string formula2;
    [Field(4)] public List<int> skillAiType;
    [Field(5)] public int rate;
    [Field(7)] public List<int> skillAiType1;
}

[Message(812)]
public partial class SkillParam_22 : SkillParam
{
    [Field(2)] public int rate1;
    [Field(3)] public int rate2;
}

[Message(813)]
public partial class SkillParam_23 : SkillParam
{
    [Field(2)] public string formula;
    [Field(3)] public int rate;
    [Field(4)] public List<int> skillAiType;
    [Field(5)] public List<int> skillType;
}

[Message(829)]
public partial class SkillParam_24 : SkillParam
{
    [Field(2)] public string formula;
    [Field(3)] public int count;
    [Field(4)] public int buffId;
    [Field(5)] public int round;
    [Field(6)] public int type;
    [Field(7)] public int effect;
}
