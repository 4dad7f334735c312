/*
 * Guards the copying between records and messages and converts the parts that travel in typed
 * envelopes. fillFrom and fillInto run the copy on the shared instance and pass an exception to
 * ProtobufUtilsNet.Log, so their caller gets no sign of a failure. Parse, Pack and the map helpers
 * go back into ProtobufUtilsNet for nested values and throw when one cannot be converted.
 */
using System.Diagnostics.CodeAnalysis;

namespace com.zevazozadu.qv.proto;

/// <summary>
/// Copies records into the messages that carry them and back. What was copied before a fault stays; the fault itself is
/// only logged.
/// </summary>
public sealed partial class ProtobufConverterNet
{
    public static readonly ProtobufConverterNet instance = new();

    public static void fillFrom(int message_type_id, object? destObject, object? srcObject)
    {
        try
        {
            instance.FillRecord(message_type_id, destObject, srcObject);
        }
        catch (Exception e)
        {
            ProtobufUtilsNet.Log(e);
        }
    }

    /// <summary>
    /// Takes the source before the target, while fillFrom takes the target first. Both are plain
    /// objects, so the compiler won't notice a swap.
    /// </summary>
    public static void fillInto(int message_type_id, object? srcObject, object? destObject)
    {
        try
        {
            instance.FillMessage(message_type_id, srcObject, destObject);
        }
        catch (Exception e)
        {
            ProtobufUtilsNet.Log(e);
        }
    }

    static void Check([NotNull] object? source, [NotNull] object? target)
    {
        if (source is null)
            throw new ArgumentNullException("source == null");
        if (target is null)
            throw new ArgumentNullException("target == null");
    }

    /// <summary>
    /// parseFrom gives null for unknown ids and unreadable plain values; here that becomes an
    /// exception. A value of another class than T fails in the cast.
    /// </summary>
    static T Parse<T>(GameObjectTypedMessage envelope) where T : class =>
        (T)(ProtobufUtilsNet.parseFrom(envelope.message_type_id, envelope.message_data) ?? throw new IOException("parse data error"));

    static GameObjectTypedMessage Pack(object value) =>
        ProtobufUtilsNet.packInto(value) ?? throw new IOException("pack data error");

    static Dictionary<int, int> ParseMap(List<MapObjectMessage> entries)
    {
        Dictionary<int, int> map = [];
        foreach (var entry in entries)
        {
            // A missing value, or one that parseFrom turns into null, counts as 0.
            var value = entry.value is { } held ? ProtobufUtilsNet.parseFrom(held.message_type_id, held.message_data) : null;
            // Without a readable key the whole map fails. A key that comes twice keeps its last
            // value. The casts unbox, so they take an int but throw on a long 7.
            map[(int)Parse<object>(entry.key ?? throw new IOException("parse data error"))] = (int)(value ?? 0);
        }

        return map;
    }

    static void PackMap(Dictionary<int, int>? map, List<MapObjectMessage> entries)
    {
        // A null map adds nothing; a value of 0 is packed like any other.
        foreach (var (key, value) in map ?? [])
            entries.Add(new MapObjectMessage { key = Pack(key), value = Pack(value) });
    }
}
