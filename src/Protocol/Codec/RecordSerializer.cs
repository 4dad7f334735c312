/*
 * Reads and writes typed envelopes straight from and to records. TryParse and TryPack start at
 * ReadEnvelope and WriteEnvelope, which handle plain values through their small messages and
 * records through Read and Write; nested values return to the envelope methods by ReadTyped and
 * WriteTyped. What is out of the ordinary throws, and the two entry points turn that into null,
 * the signal to take the longer way. Writing runs from back to front, so later calls produce
 * earlier bytes.
 */
namespace com.zevazozadu.qv.proto;

/// <summary>
/// The short road between records and bytes, without messages in between. Only sound data takes it: whatever is out of
/// the ordinary is refused here and goes by way of the messages, where it is decided what becomes of it.
/// </summary>
static partial class RecordSerializer
{
    public static object? TryParse(byte[]? data)
    {
        if (data is null)
            return null;
        try
        {
            var reader = new WireReader(data);
            return ReadEnvelope(ref reader);
        }
        catch (InvalidDataException)
        {
            // Not logged, since a refusal is no failure yet: parseTypedMessageFrom reads the same
            // bytes again through the messages.
            return null;
        }
    }

    public static byte[]? TryPack(object value)
    {
        var writer = new WireWriter();
        try
        {
            WriteEnvelope(value, ref writer);
            return writer.ToArray();
        }
        catch (InvalidDataException)
        {
            // What was written so far is dropped with the writer; packIntoData starts over with
            // packInto.
            return null;
        }
        finally
        {
            writer.Dispose();
        }
    }

    /// <summary>Reads a plain value; null when the id stands for none.</summary>
    public static object? ReadValue(int id, ref WireReader reader) => id switch
    {
        1 => Filled(new BooleanMessage(), ref reader).value,
        2 => Filled(new DoubleMessage(), ref reader).value,
        3 => Filled(new FloatMessage(), ref reader).value,
        4 => Filled(new Int32Message(), ref reader).value,
        5 => Filled(new Int64Message(), ref reader).value,
        6 => Filled(new StringMessage(), ref reader).value,
        _ => null,
    };

    /// <summary>The message that carries a plain value, with its id; none for a record.</summary>
    public static (int Id, WireMessage? Message) Wrap(object value) => value switch
    {
        bool flag => (1, new BooleanMessage { value = flag }),
        double number => (2, new DoubleMessage { value = number }),
        float number => (3, new FloatMessage { value = number }),
        int number => (4, new Int32Message { value = number }),
        long number => (5, new Int64Message { value = number }),
        string text => (6, new StringMessage { value = text }),
        _ => default,
    };

    /// <summary>
    /// Returns the message so that ReadValue can take the value in one expression; a field that
    /// doesn't come leaves the initial value.
    /// </summary>
    static T Filled<T>(T message, ref WireReader reader) where T : WireMessage
    {
        message.Read(ref reader);
        return message;
    }

    static object ReadEnvelope(ref WireReader reader)
    {
        // Nested values share this one reader, so it carries the depth itself. After a refusal the
        // count stays raised, but TryParse gives the reader up then.
        if (++reader.Depth > CodecLimits.MaxDepth)
            throw Refused();
        // Accepts the id, then the data, then the end, and nothing else. The int 7 comes as 08 04
        // 12 02 08 07: field 1 holds id 4, field 2 a block of two bytes, and in it field 1 holds
        // 7.
        var id = reader.Next() && reader.Number == 1 ? reader.Int32() : throw Refused();
        var outer = reader.Next() && reader.Number == 2 ? reader.Open() : throw Refused();
        var value = (id > 100 ? Read(id, ref reader) : ReadValue(id, ref reader)) ?? throw Refused();
        reader.Close(outer);
        reader.Depth--;
        return reader.Next() ? throw Refused() : value;
    }

    static T ReadTyped<T>(T? current, ref WireReader reader) where T : class
    {
        // GameObjectTypedMessage can join the pieces of its data, but here there is only a
        // finished value, to which nothing can be added.
        if (current is not null)
            throw Refused(); // a value in two pieces
        var outer = reader.Open();
        var value = ReadEnvelope(ref reader);
        reader.Close(outer);
        return value as T ?? throw Refused();
    }

    static void ReadEntry(Dictionary<int, int> map, ref WireReader reader)
    {
        object? key = null;
        object? value = null;
        var outer = reader.Open();
        while (reader.Next())
            switch (reader.Number)
            {
                case 1: key = ReadTyped(key, ref reader); break;
                case 2: value = ReadTyped(value, ref reader); break;
                default: reader.Skip(); break;
            }
        reader.Close(outer);
        // Agrees with ProtobufConverterNet.ParseMap on a missing value, which is 0, and on a
        // repeated key, where the last one wins. A key or value that isn't an int refuses the
        // whole input.
        map[key as int? ?? throw Refused()] = value is null ? 0 : value as int? ?? throw Refused();
    }

    static void WriteEnvelope(object value, ref WireWriter writer)
    {
        if (++writer.Depth > CodecLimits.MaxDepth)
            throw Refused();
        // Marks the back end of the body. Close(2, end) puts the header and length in front of
        // what was written since, and the id goes in front of that.
        var end = writer.Length;
        var (id, plain) = Wrap(value);
        if (plain is not null)
            plain.Write(ref writer);
        else
            Write(id = ProtobufMap.getType(value.GetType()), value, ref writer);
        writer.Close(2, end);
        writer.Number(1, (uint)id);
        writer.Depth--;
    }

    static void WriteTyped(int number, object? value, ref WireWriter writer)
    {
        // Null is expressed by leaving the field out, so reading finds nothing and keeps the
        // initial value.
        if (value is null)
            return;
        var end = writer.Length;
        WriteEnvelope(value, ref writer);
        writer.Close(number, end);
    }

    static void WriteTyped<T>(int number, List<T>? values, ref WireWriter writer) where T : class
    {
        // Runs backwards so that [a, b, c] is read in that order again. A null list writes
        // nothing; a null element is refused, since leaving it out would shift those behind it.
        for (var i = values?.Count ?? 0; --i >= 0;)
            WriteTyped(number, values![i] ?? throw Refused(), ref writer);
    }

    static void WriteMap(int number, Dictionary<int, int>? map, ref WireWriter writer)
    {
        // Reversed so that the entries keep their order in the bytes, and within an entry the
        // value is written first so that the key precedes it. A value of 0 is boxed, not null, so
        // it travels too.
        foreach (var (key, value) in (map ?? []).Reverse())
        {
            var end = writer.Length;
            WriteTyped(2, value, ref writer);
            WriteTyped(1, key, ref writer);
            writer.Close(number, end);
        }
    }

    /// <summary>
    /// Has to be an InvalidDataException, the one type that TryParse and TryPack turn into null.
    /// </summary>
    static InvalidDataException Refused() => new("Not for the short road.");
}
