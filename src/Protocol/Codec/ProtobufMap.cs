namespace com.zevazozadu.qv.proto;

/// <summary>The records of the game by message id.</summary>
public static partial class ProtobufMap
{
    static readonly TypeMap Map = new(Entries());

    public static Type? getClass(int type) => Map.Class(type);

    public static int getType(Type clazz) => Map.Id(clazz);
}
