/*
 * Holds the parameters of tricks, in classes derived from TrickParam, for Trick.trickParam to
 * carry. Field names recur with other numbers: skillIds is 6 in TrickParam_6 and 2 in
 * TrickParam_7, so a number has a meaning only within its class.
 */
namespace com.zevazozadu.qv.modules.player.data.trick;

[Message(369)]
public partial class TrickParam_1 : TrickParam;

[Message(370, BaseField = 0)]
public partial class TrickParam_2 : TrickParam
{
    [Field(6)] public List<int> buffId;
}

[Message(371, BaseField = 0)]
public partial class TrickParam_3 : TrickParam
{
    [Field(5)] public List<string> effect;
    [Field(8)] public List<int> propertyId;
}

[Message(372, BaseField = 0)]
public partial class TrickParam_4 : TrickParam
{
    [Field(7)] public List<int> skillAiType;
}

[Message(749)]
public partial class TrickParam_5 : TrickParam
{
    [Field(2)] public List<int> triggerTrickType;
}

[Message(373, BaseField = 0)]
public partial class TrickParam_6 : TrickParam
{
    [Field(6)] public List<int> skillIds;
}

[Message(832)]
public partial class TrickParam_7 : TrickParam
{
    [Field(2)] public List<int> skillIds;
    [Field(3)] public List<string> skills;
}
