/*
 * Builds one source file of lookups over all messages, as parts of several partial classes. Write
 * prepares two lists, the records by id and all types by name, and passes their lines to Table for
 * a method that is one expression, or to Switch for one that runs a statement. The entries call
 * the converters and serializer methods by name, so those have to exist for every record listed.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Writes the tables that find a message by its id, its key or its class.</summary>
static class RegistryWriter
{
    public static string Write(IReadOnlyCollection<Message> messages)
    {
        // Messages that are no records appear in the key tables alone, not in those that go by id.
        List<Message> records = [.. messages.Where(m => m.IsRecord).OrderBy(m => m.Id)];
        var code = new StringBuilder(MessageWriter.Header);
        code.AppendLine($"namespace {MessageReader.MessageNamespace};");
        // The two maps share their ids but not their types: this one leads to the record class,
        // the next to the generated message, which is found by its simple name.
        Table(code, "static partial class ProtobufMap", "static (int, System.Type)[] Entries()",
            "[", records.Select(r => $"({r.Id}, typeof({r.Class}))"), "]");
        Table(code, "static partial class ProtobufMapX", "static (int, System.Type)[] Entries()",
            "[", records.Select(r => $"({r.Id}, typeof({r.Name}))"), "]");

        // Keys go by the name without case; QV counts as one letter, behind W.
        List<(string Name, bool IsMessage)> types = [.. messages.Select(m => (m.Name, true))
            .Concat(messages.SelectMany(m => m.Enums.Select(e => ($"{m.Name}.{e}", false))))
            .OrderBy(t => t.Item1.Replace("QV", "X").ToLowerInvariant(), StringComparer.Ordinal)];
        // A type's key is its place in this list, and Create below counts through the same list,
        // so the two must stay in step. Hero, Hero.State and Item get 0, 1 and 2; a new name moves
        // all those behind it.
        Table(code, "partial class NoxModelSerializer", "static System.Type[] Types()",
            "[", types.Select(t => $"typeof({t.Name})"), "]");
        // An enum takes up a key but cannot be created as a message, so its entry gives null, like
        // a key out of range.
        Table(code, "partial class NoxModelSerializer", "static WireMessage? Create(int key)",
            "key switch {", types.Select((t, key) => t.IsMessage ? $"{key} => new {t.Name}()" : $"{key} => null").Append("_ => null"), "}");

        Table(code, "static partial class RecordSerializer", "public static object? Create(int id)",
            "id switch {", records.Select(r => $"{r.Id} => new {r.Class}()").Append("_ => null"), "}");
        Table(code, "static partial class RecordSerializer", "static object? Read(int id, ref WireReader reader)",
            "id switch {", records.Select(r => $"{r.Id} => Read{r.Name}(new(), ref reader)").Append("_ => null"), "}");
        // An unknown id is refused when writing, whereas creating and reading give null for it.
        Switch(code, "static partial class RecordSerializer", "static void Write(int id, object value, ref WireWriter writer)",
            records.Select(r => $"case {r.Id}: Write{r.Name}(({r.Class})value, ref writer); break;").Append("default: throw Refused();"));
        // Without a default, an unknown id leaves the target untouched. The casts with as turn an
        // object of the wrong class into null, which the converters accept as a parameter.
        Switch(code, "partial class ProtobufConverterNet", "void FillRecord(int id, object? target, object? source)",
            records.Select(r => $"case {r.Id}: {r.Name}Converter_fillFrom(target as {r.Class}, source as {r.Name}); break;"));
        Switch(code, "partial class ProtobufConverterNet", "void FillMessage(int id, object? source, object? target)",
            records.Select(r => $"case {r.Id}: {r.Name}Converter_fillInto(source as {r.Class}, target as {r.Name}); break;"));
        return code.ToString();
    }

    /// <summary>
    /// The separator carries the indentation, because a raw string indents the first line of an
    /// inserted text but not those after it.
    /// </summary>
    static void Table(StringBuilder code, string type, string method, string open, IEnumerable<string> lines, string close) =>
        code.AppendLine($$"""

            {{type}}
            {
                {{method}} => {{open}}
                    {{string.Join(",\n        ", lines)}}
                {{close}};
            }
            """);

    /// <summary>
    /// The generated switch asks for id, so the method passed in must have a parameter of that
    /// name.
    /// </summary>
    static void Switch(StringBuilder code, string type, string method, IEnumerable<string> cases) =>
        code.AppendLine($$"""

            {{type}}
            {
                {{method}}
                {
                    switch (id)
                    {
                        {{string.Join("\n            ", cases)}}
                    }
                }
            }
            """);
}
