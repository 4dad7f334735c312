namespace com.zevazozadu.qv.proto;

/// <summary>The records of the game by message id.</summary>
public static partial class ProtobufMap
{
    static readonly TypeMap map = new(Entries());

    public static Type? getClass(int type) => map.Class(type);

    public static int getType(Type clazz) => map.Id(clazz);
}
