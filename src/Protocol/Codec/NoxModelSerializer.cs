namespace com.zevazozadu.qv.proto;

/// <summary>Writes and reads every message by its key. Keys follow the names and never leave the process.</summary>
public sealed partial class NoxModelSerializer
{
    static readonly Type[] ByKey = Types();
    static readonly Dictionary<Type, int> Keys = ByKey.Index().ToDictionary(type => type.Item, type => type.Index);

    /// <summary>The key of exactly this type, or -1.</summary>
    public int GetKeyImpl(Type type) => Keys.GetValueOrDefault(type, -1);

    public void Serialize(int key, object value, ref WireWriter writer)
    {
        if ((uint)key >= (uint)ByKey.Length)
            return;
        CheckType(key, value);
        if (value is WireMessage message)
            message.Write(ref writer);
        else
            GameObjectFieldOptions.WriteRole((GameObjectFieldOptions.FieldRoleType)value, ref writer);
    }

    /// <summary>Reads into the message given, or into a new one; null when the key names no type.</summary>
    public object? Deserialize(int key, object? value, ref WireReader reader)
    {
        if ((uint)key >= (uint)ByKey.Length)
            return null;
        if (value is not null)
            CheckType(key, value);
        if ((value as WireMessage ?? Create(key)) is not { } message)
            return GameObjectFieldOptions.ReadRole(ref reader); // the one enumeration that has a key
        message.Read(ref reader);
        return message;
    }

    static void CheckType(int key, object value)
    {
        if (value.GetType() != ByKey[key])
            throw new InvalidCastException($"Unexpected sub-type: {value.GetType().FullName}");
    }
}
