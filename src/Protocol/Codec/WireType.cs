namespace com.zevazozadu.qv.proto;

/// <summary>How a field's value lies in the bytes.</summary>
public enum WireType
{
    Varint = 0,
    Fixed64 = 1,
    Block = 2,
    StartGroup = 3,
    EndGroup = 4,
    Fixed32 = 5,
}
