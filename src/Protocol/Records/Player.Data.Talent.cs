/*
 * Holds what a TalentGrade carries in talentParam, in classes derived from TalentGradeParam; 0 and
 * 1 add no fields, so their type is all that they say, while 2 and 3 add effects.
 */
namespace com.zevazozadu.qv.modules.player.data.talent;

[Message(360)]
public partial class TalentGradeParam_0 : TalentGradeParam;

[Message(361)]
public partial class TalentGradeParam_1 : TalentGradeParam;

[Message(362)]
public partial class TalentGradeParam_2 : TalentGradeParam
{
    [Field(2)] public List<int> propertyId;
    [Field(3)] public List<int> effect;
}

[Message(363)]
public partial class TalentGradeParam_3 : TalentGradeParam
{
    [Field(2)] public int buffId;
    [Field(3)] public int round;
    [Field(4)] public int probability;
    [Field(5)] public int effect;
    [Field(6)] public int failedEffect;
}
