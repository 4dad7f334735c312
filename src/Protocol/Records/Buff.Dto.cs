namespace com.zevazozadu.qv.modules.buff.dto;

/// <summary>A change of life or magic.</summary>
[Message(129)]
public partial class NumberEffectDto
{
    public const int NumberEffectType_Hp = 0;
    public const int NumberEffectType_Mp = 1;

    [Field(1)] public int numberEffectId;
    [Field(2)] public long value; // below 0 is a loss
}

/// <summary>A buff laid on a soldier.</summary>
[Message(130)]
public partial class RoundBuffState : GameVideoTargetState
{
    [Field(2)] public int round; // rounds left; below 0 it stays
    [Field(3)] public int orderNo;
    [Field(4)] public int buffId;
    [Field(5)] public long effect; // ten-thousandths or an amount, as the buff's type says

    [Row] public partial Buffer? buff { get; set; }
}
