/*
 * Turns a SceneStoryInfo or BaseStoryInst into protobuf bytes and back, led by StoryClass's tables
 * of fields and parts. Inheritance becomes nesting: an NpcMoveInst is a BaseStoryInst message
 * holding part 7, in it part 6, in it part 5. Write goes down these levels, filling the bytes back
 * to front. Read gathers values while it finds the most derived class, then creates that and sets
 * them. Defaults are left out and come back through the constructor.
 */
using com.zevazozadu.qv.proto;

namespace Protocol.Stories;

/// <summary>Reads and writes the files of stories, in the wire format of protobuf.</summary>
public static class NoxGameStorySerializer
{
    /// <param name="value">A story or something that happens in one.</param>
    /// <exception cref="ArgumentException">It is neither.</exception>
    public static void Serialize(Stream stream, object value)
    {
        var writer = new WireWriter();
        try
        {
            Write(StoryClass.RootOf(value.GetType()), value, ref writer);
            // Copied out only once the whole message is built, so a failure on the way leaves the
            // stream untouched.
            stream.Write(writer.ToArray());
        }
        finally
        {
            writer.Dispose();
        }
    }

    /// <exception cref="InvalidDataException">The bytes are no such message.</exception>
    public static object Deserialize(Stream stream, Type type)
    {
        using var bytes = new MemoryStream();
        stream.CopyTo(bytes);
        var reader = new WireReader(bytes.GetBuffer().AsSpan(0, (int)bytes.Length));
        return Read(StoryClass.RootOf(type), ref reader);
    }

    /// <summary>The writer goes from the last byte to the first, so the part that stands before the fields comes after them.</summary>
    static void Write(StoryClass level, object value, ref WireWriter writer)
    {
        for (var i = level.Fields.Length; --i >= 0;)
            Write(level.Fields[i], value, ref writer);
        if (Array.Find(level.Parts, part => part.Type.IsInstanceOfType(value)) is not { } part)
            return;
        var end = writer.Length;
        Write(part, value, ref writer);
        writer.Close(part.Number, end);
    }

    static void Write(StoryField field, object owner, ref WireWriter writer)
    {
        var value = field.Field.GetValue(owner);
        // The default is that of the class declaring the field: a CameraInst's type is written,
        // since a plain BaseStoryInst has null there, whereas its panAngle of 180 is left out.
        if (value is null || value.Equals(field.Usual))
            return;
        switch (value)
        {
            // Widening by sign first turns -2 into 0xFFFFFFFFFFFFFFFE, the form protobuf's int32
            // has on the wire.
            case int number: writer.Number(field.Number, (ulong)(long)number); break;
            case uint number: writer.Number(field.Number, number); break;
            case bool flag: writer.Number(field.Number, flag ? 1ul : 0); break;
            case float number: writer.Fixed(field.Number, number); break;
            case string text: writer.Text(field.Number, text); break;
            case List<BaseStoryInst> insts:
                // Last element first, so that the bytes hold the list in its own order.
                for (var i = insts.Count; --i >= 0;)
                {
                    var end = writer.Length;
                    Write(StoryClass.RootOf(insts[i].GetType()), insts[i], ref writer);
                    writer.Close(field.Number, end);
                }
                break;
        }
    }

    static object Read(StoryClass root, ref WireReader reader)
    {
        // Held back, since the class to create is known only when the whole message has been read.
        List<(StoryField Field, object Value)> values = [];
        var found = root;
        Read(root, ref found, values, ref reader);
        var made = Activator.CreateInstance(found.Type)!;
        // Insts are appended, one per entry; other fields are overwritten, so the last of
        // duplicates wins, and values of a class that made doesn't derive from are dropped.
        foreach (var (field, value) in values)
            if (value is BaseStoryInst inst)
                ((List<BaseStoryInst>)field.Field.GetValue(made)!).Add(inst);
            else if (field.Field.DeclaringType!.IsInstanceOfType(made))
                field.Field.SetValue(made, value);
        return made;
    }

    /// <param name="found">The most derived class that the message has told of so far.</param>
    static void Read(StoryClass level, ref StoryClass found, List<(StoryField Field, object Value)> values, ref WireReader reader)
    {
        while (reader.Next())
        {
            var number = reader.Number;
            if (Array.Find(level.Parts, part => part.Number == number) is { } part)
            {
                // A base part met again must not undo a deeper find: once NpcMoveInst is found,
                // another part 7 leaves it so.
                if (!part.Type.IsAssignableFrom(found.Type))
                    found = part;
                var outer = reader.Open();
                Read(part, ref found, values, ref reader);
                reader.Close(outer);
            }
            else if (Array.Find(level.Fields, field => field.Number == number) is { } field)
                values.Add((field, Read(field, ref reader)));
            else
                reader.Skip();
        }
    }

    static object Read(StoryField field, ref WireReader reader)
    {
        var type = field.Field.FieldType;
        if (type == typeof(int))
            return reader.Int32();
        if (type == typeof(uint))
            return (uint)reader.Int32();
        if (type == typeof(bool))
            return reader.Bool();
        if (type == typeof(float))
            return reader.Float();
        if (type == typeof(string))
            return reader.String();
        // What remains is the insts list, of which each occurrence on the wire holds one element.
        var outer = reader.Open();
        var inst = Read(StoryClass.RootOf(typeof(BaseStoryInst)), ref reader);
        reader.Close(outer);
        return inst;
    }
}
