/*
 * Appends a Write and a Read method for a record to the code. The writing side runs in reverse:
 * fields from the highest number to the lowest, lists from their last element, and a nested part
 * gets its number from Close after its content. The reading side loops over the numbers as they
 * arrive and picks a case for each. Nested records and the inherited part call the methods of
 * their own type by name, so each of those needs its pair too.
 */
using System.Linq;
using System.Text;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Writes the routines that take a record from and to its bytes without the message in between.</summary>
static class RecordSerializerWriter
{
    public static void Write(StringBuilder code, Message message)
    {
        var name = message.Name;
        code.AppendLine($$"""
                static partial class RecordSerializer
                {
                    static void Write{{name}}({{message.Class}} value, ref WireWriter writer)
                    {
            """);
        // True from the start if there is no inherited part, which keeps both places below from
        // writing one.
        var baseWritten = message.BaseField == 0;
        foreach (var field in message.Fields.Reverse())
        {
            // The inherited part goes out just before the first field with a lower number. With
            // BaseField 3 and fields 1, 2, 4 and 5 the order is 5, 4, base, 2, 1.
            if (!baseWritten && field.Number < message.BaseField)
            {
                code.AppendLine("            " + WriteBase(message));
                baseWritten = true;
            }

            code.AppendLine("            " + WriteField(field));
        }

        // Reached if no field has a lower number than the inherited part, as with the default
        // BaseField of 1, or if there are no fields at all.
        if (!baseWritten)
            code.AppendLine("            " + WriteBase(message));
        code.AppendLine($$"""
                    }

                    static {{message.Class}} Read{{name}}({{message.Class}} value, ref WireReader reader)
                    {
            """);
        // These lines must come before the loop, because the cases add to lists and maps without
        // asking whether they exist. A list that never arrives is then empty, not null.
        foreach (var start in message.Fields.Select(Start).Where(s => s != ""))
            code.AppendLine("            " + start);
        code.AppendLine("""
                        while (reader.Next())
                            switch (reader.Number)
                            {
            """);
        foreach (var field in message.Fields)
            code.AppendLine($"                    case {field.Number}: {ReadField(field)} break;");
        // The base reads into the same value, as the record holds the inherited fields itself. The
        // braces give each case its own variable outer; the cases of a switch share one scope,
        // where a second one would not compile.
        if (message.BaseField > 0)
            code.AppendLine($"                    case {message.BaseField}: {{ int outer = reader.Open(); Read{message.Base}(value, ref reader); reader.Close(outer); }} break;");
        // A number without a case is skipped, so an unknown field doesn't stop the reading. The
        // value handed in is also the one returned.
        code.AppendLine("""
                                default: reader.Skip(); break;
                            }
                        return value;
                    }
                }
            """);
    }

    /// <summary>
    /// Notes the length before the base writes, so that Close can tell which bytes belong to the
    /// inherited part.
    /// </summary>
    static string WriteBase(Message message) =>
        $"{{ int end = writer.Length; Write{message.Base}(value, ref writer); writer.Close({message.BaseField}, end); }}";

    static string WriteField(Field field)
    {
        var value = "value." + field.Name;
        // A single nested record that is null is left out, but a null element within a list is
        // refused, and a null list writes nothing. Plain values, texts and their lists share the
        // last case and rely on the overloads of Write.
        return field switch
        {
            { Kind: Kind.IntMap } => $"WriteMap({field.Number}, {value}, ref writer);",
            { Kind: Kind.Typed } => $"WriteTyped({field.Number}, {value}, ref writer);",
            { Kind: Kind.Message, IsList: true } => $"for (int i = {value}?.Count ?? 0; --i >= 0;) {{ int end = writer.Length; Write{field.Message}({value}![i] ?? throw Refused(), ref writer); writer.Close({field.Number}, end); }}",
            { Kind: Kind.Message } => $"if ({value} is not null) {{ int end = writer.Length; Write{field.Message}({value}, ref writer); writer.Close({field.Number}, end); }}",
            _ => $"writer.Write({field.Number}, {value});",
        };
    }

    /// <summary>A record that came over the wire holds no null texts and lists.</summary>
    static string Start(Field field) => field switch
    {
        { IsList: true } or { Kind: Kind.IntMap } => $"value.{field.Name} ??= [];",
        { Kind: Kind.String } => $"value.{field.Name} ??= \"\";",
        _ => "",
    };

    static string ReadField(Field field)
    {
        var value = "value." + field.Name;
        // The last case uses the name of the Kind as the name of the reader's method: Kind.Int32
        // gives reader.Int32(). Renaming a Kind therefore changes the generated code. A single
        // nested record is read into the one already there, so a field that arrives twice adds to
        // the first.
        return field switch
        {
            { Kind: Kind.IntMap } => $"ReadEntry({value}, ref reader);",
            { Kind: Kind.Typed, IsList: true } => $"reader.Reserve({value}); {value}.Add(ReadTyped<{field.Type}>(null, ref reader));",
            { Kind: Kind.Typed } => $"{value} = ReadTyped({value}, ref reader);",
            { Kind: Kind.Message, IsList: true } => $"{{ reader.Reserve({value}); int outer = reader.Open(); {value}.Add(Read{field.Message}(new(), ref reader)); reader.Close(outer); }}",
            { Kind: Kind.Message } => $"{{ int outer = reader.Open(); Read{field.Message}({value} ??= new(), ref reader); reader.Close(outer); }}",
            { IsList: true } => $"reader.Read({value});",
            _ => $"{value} = reader.{field.Kind}();",
        };
    }
}
