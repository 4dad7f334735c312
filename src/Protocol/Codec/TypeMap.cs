namespace com.zevazozadu.qv.proto;

/// <summary>Classes by message id and back. Only the exact class has an id, not what derives from it.</summary>
sealed class TypeMap((int Id, Type Class)[] entries)
{
    readonly Dictionary<int, Type> _classes = entries.ToDictionary(e => e.Id, e => e.Class);
    readonly Dictionary<Type, int> _ids = entries.ToDictionary(e => e.Class, e => e.Id);

    public Type? Class(int id) => _classes.GetValueOrDefault(id);

    public int Id(Type type) => _ids.GetValueOrDefault(type);
}
