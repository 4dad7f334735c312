namespace com.zevazozadu.qv.modules.buff.data;

/// <summary>An effect that lasts: on a soldier in battle, on a player outside.</summary>
[Message(128)]
public partial class Buffer
{
    public const int BufferType_None = 0;
    public const int BufferType_Rate = 1;
    public const int BufferType_Value = 2;

    public const int BufferSkillAiType_Unknonw = 0;
    public const int BufferSkillAiType_Control = 1;
    public const int BufferSkillAiType_Increase = 2;
    public const int BufferSkillAiType_Decrease = 3;
    public const int BufferSkillAiType_NoClearInRange = 4;

    [Field(1)] public int id;
    [Field(2)] public string name;
    [Field(3)] public string description;
    [Field(4)] public int type;
    [Field(5)] public int skillAiType;
    [Field(6)] public string icon;
    [Field(7)] public int mutexType; // buffs of one group replace each other; 0 is no group
    [Field(8)] public string effect;
    [Field(9)] public string mount;
    [Field(10)] public bool hide; // laid without a floating text
    [Field(11)] public bool clear;
}
