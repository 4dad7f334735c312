namespace com.zevazozadu.qv.proto;

/// <summary>The messages that carry the records, by the same ids.</summary>
public static partial class ProtobufMapX
{
    static readonly TypeMap Map = new(Entries());

    public static Type? getClass(int type) => Map.Class(type);

    public static int getType(Type clazz) => Map.Id(clazz);
}
