namespace com.zevazozadu.qv.proto;

/// <summary>Writes and reads every message by its key. Keys follow the names and never leave the process.</summary>
public sealed partial class NoxModelSerializer
{
    static readonly Type[] types = Types();
    static readonly Dictionary<Type, int> knownTypes =
        types.Select((type, key) => KeyValuePair.Create(type, key)).ToDictionary();

    /// <summary>The key of exactly this type, or -1.</summary>
    public int GetKeyImpl(Type type) => knownTypes.GetValueOrDefault(type, -1);

    public void Serialize(int key, object value, ref WireWriter writer)
    {
        if ((uint)key >= (uint)types.Length)
            return;
        if (value.GetType() != types[key])
            throw new InvalidCastException($"Unexpected sub-type: {value.GetType().FullName}");
        ((WireMessage)value).Write(ref writer);
    }

    /// <summary>Reads into the message given, or into a new one; null when the key names no message.</summary>
    public object? Deserialize(int key, object? value, ref WireReader reader)
    {
        if (Create(key) is not { } message)
            return null;
        if (value is not null)
            message = value.GetType() == types[key]
                ? (WireMessage)value
                : throw new InvalidCastException($"Unexpected sub-type: {value.GetType().FullName}");
        message.Read(ref reader);
        return message;
    }
}
