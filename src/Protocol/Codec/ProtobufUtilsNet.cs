/*
 * Converts between byte arrays and records or plain values. parseTypedMessageFrom and packIntoData
 * try RecordSerializer first and go by way of the messages when it returns null. That way leads
 * through parseFrom and packInto, which ProtobufConverterNet calls again for nested values;
 * CodecLimits counts this recursion per thread. Ids 1 to 6 stand for plain values, ids above 100
 * for records.
 */
namespace com.zevazozadu.qv.proto;

/// <summary>
/// Packs records and plain values into the typed envelope in which everything travels, and unpacks them. What cannot be
/// read comes back as null.
/// </summary>
public static class ProtobufUtilsNet
{
    public static NoxModelSerializer serializer { get; } = new();

    /// <summary>Takes the faults that the codec swallows. May be called from any thread.</summary>
    public static Action<Exception>? OnException { get; set; }

    /// <summary>
    /// Called from catch blocks, so an exception thrown by the handler escapes the catch that
    /// reported the fault.
    /// </summary>
    internal static void Log(Exception exception) => OnException?.Invoke(exception);

    public static object? parseTypedMessageFrom(byte[] data)
    {
        try
        {
            // TryParse turns only an InvalidDataException into null and so into a second attempt;
            // other exceptions end in the catch below.
            if (RecordSerializer.TryParse(data) is { } value)
                return value;
            var envelope = DeserializeProtobuf<GameObjectTypedMessage>(data)!;
            return parseFrom(envelope.message_type_id, envelope.message_data);
        }
        catch (Exception e)
        {
            Log(e);
            return null;
        }
    }

    public static object? parseFrom(int message_type_id, byte[]? data)
    {
        // Must come before a reader is made: a WireReader made at depth 0 refills the message
        // budget, one made deeper draws on what is left. The using gives the level back even when
        // reading throws.
        using var level = CodecLimits.Enter();
        return message_type_id > 100 ? parseObject(message_type_id, data) : parsePrimitive(message_type_id, data);
    }

    static object? parsePrimitive(int message_type_id, byte[]? data)
    {
        // Ids below 1 and from 7 to 100 give null without a log entry.
        if (message_type_id is < 1 or > 6)
            return null;
        try
        {
            var reader = Reader(data);
            return RecordSerializer.ReadValue(message_type_id, ref reader);
        }
        catch (Exception e)
        {
            Log(e);
            return null;
        }
    }

    static object? parseObject(int message_type_id, byte[]? data)
    {
        if (ProtobufMapX.getClass(message_type_id) is not { } type)
            return null;
        // Damaged bytes throw here, before there is a record. A fault inside fillFrom is only
        // logged, so the record then comes back partly filled.
        var message = DeserializeProtobuf(data, type);
        var record = RecordSerializer.Create(message_type_id);
        ProtobufConverterNet.fillFrom(message_type_id, record, message);
        return record;
    }

    /// <summary>The envelope around a value; null when a value of its class cannot travel.</summary>
    public static GameObjectTypedMessage? packInto(object obj)
    {
        using var level = CodecLimits.Enter();
        (int id, object? message) = RecordSerializer.Wrap(obj);
        if (message is null)
        {
            // An unlisted class, even one derived from a listed class, gets id 0; when no message
            // class has that id, the result is null.
            id = ProtobufMap.getType(obj.GetType());
            message = CreateProtobufModel(id);
            if (message is null)
                return null;
            ProtobufConverterNet.fillInto(id, obj, message);
        }

        return new GameObjectTypedMessage { message_type_id = id, message_data = GetByteFromProtoBuf(message) };
    }

    /// <summary>
    /// Reading an empty buffer makes a new message: no field arrives, so the initial values stay.
    /// </summary>
    static object? CreateProtobufModel(int message_type_id) =>
        ProtobufMapX.getClass(message_type_id) is { } type ? DeserializeProtobuf([], type) : null;

    public static byte[]? packIntoData(object obj) =>
        RecordSerializer.TryPack(obj) ?? (packInto(obj) is { } envelope ? GetByteFromProtoBuf(envelope) : null);

    public static byte[] GetByteFromProtoBuf(object protobufData_)
    {
        // A using variable can't be passed by ref, hence the finally.
        var writer = new WireWriter();
        try
        {
            serializer.Serialize(KeyOf(protobufData_.GetType()), protobufData_, ref writer);
            return writer.ToArray();
        }
        finally
        {
            writer.Dispose();
        }
    }

    public static object? DeserializeProtobuf(byte[]? buffer, Type type)
    {
        var reader = Reader(buffer);
        try
        {
            return serializer.Deserialize(KeyOf(type), null, ref reader);
        }
        catch (InvalidDataException e)
        {
            throw new InvalidDataException($"{type.Name}: {e.Message}", e);
        }
    }

    public static T? DeserializeProtobuf<T>(byte[]? buffer) where T : class => DeserializeProtobuf(buffer, typeof(T)) as T;

    static WireReader Reader(byte[]? data) => new(data ?? throw new ArgumentNullException(nameof(data)));

    /// <summary>
    /// For key -1 the serializer would silently write nothing or return null; this turns an
    /// unlisted type into an exception.
    /// </summary>
    static int KeyOf(Type type) =>
        serializer.GetKeyImpl(type) is >= 0 and int key ? key : throw new InvalidOperationException($"{type} is no message.");
}
