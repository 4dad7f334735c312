/*
 * Appends the source text of two converter methods for a message: the fillFrom one copies a
 * message into a record, the fillInto one a record into a message. Write lays out both methods and
 * takes one statement per field from FillFrom or FillInto. The inherited part is left to the
 * converter of the base, which is called by name, so that one has to be generated as well.
 */
using System.Linq;
using System.Text;
using Protocol.Generator.Model;

namespace Protocol.Generator;

/// <summary>Writes the pair of converters between a record and its message.</summary>
static class ConverterWriter
{
    public static void Write(StringBuilder code, Message message)
    {
        var name = message.Name;
        // With neither fields nor a base there is nothing to copy, and the generated methods get
        // no Check call. Otherwise the text begins with its own line break, as it is put straight
        // behind the opening brace.
        var isEmpty = message.BaseField == 0 && !message.Fields.Any();
        var check = isEmpty ? "" : "\n            Check(source, target);";
        code.AppendLine($$"""
                partial class ProtobufConverterNet
                {
                    public void {{name}}Converter_fillFrom({{message.Class}}? target, {{name}}? source)
                    {{{check}}
            """);
        // The fields come sorted by number, and the two filters around the base keep that order:
        // with BaseField 3 and fields 1, 2 and 4 the lines go 1, 2, base, 4. With BaseField 0,
        // fields numbered from 1 up all pass the second filter.
        foreach (var field in message.Fields.Where(f => f.Number < message.BaseField))
            code.AppendLine("            " + FillFrom(field));
        // The same target goes on to the base's converter, because the record holds its inherited
        // fields itself while the message keeps them in a nested one. If that is absent, the
        // inherited fields stay as they are.
        if (message.BaseField > 0)
            code.AppendLine($$"""
                            if (source.parent{{name}} is not null)
                                {{message.Base}}Converter_fillFrom(target, source.parent{{name}});
                """);
        foreach (var field in message.Fields.Where(f => f.Number > message.BaseField))
            code.AppendLine("            " + FillFrom(field));
        code.AppendLine($$"""
                    }

                    public void {{name}}Converter_fillInto({{message.Class}}? source, {{name}}? target)
                    {{{check}}
            """);
        foreach (var field in message.Fields.Where(f => f.Number < message.BaseField))
            code.AppendLine("            " + FillInto(field));
        // The nested message is made here if the target has none, since the base's converter gets
        // it as an object to fill.
        if (message.BaseField > 0)
            code.AppendLine($"            {message.Base}Converter_fillInto(source, target.parent{name} ??= new());");
        foreach (var field in message.Fields.Where(f => f.Number > message.BaseField))
            code.AppendLine("            " + FillInto(field));
        code.AppendLine("""
                    }
                }

            """);
    }

    static string FillFrom(Field field)
    {
        var source = "source." + field.Name;
        var target = "target." + field.Name;
        // The first fitting case wins, so a list case stands before the single case of its kind.
        // Lists are begun anew, and an absent nested value leaves the target's as it was.
        return field switch
        {
            { Kind: Kind.IntMap } => $"{target} = ParseMap({source});",
            { Kind: Kind.Typed, IsList: true } => $"{target} = []; foreach (GameObjectTypedMessage item in {source}) {target}.Add(Parse<{field.Type}>(item));",
            { Kind: Kind.Typed } => $"if ({source} is not null) {target} = Parse<{field.Type}>({source});",
            { Kind: Kind.Message, IsList: true } => $"{target} = []; foreach ({field.Message} item in {source}) {{ {field.Type} value = new(); {field.Message}Converter_fillFrom(value, item); {target}.Add(value); }}",
            { Kind: Kind.Message } => $"if ({source} is not null) {{ {field.Type} value = new(); {field.Message}Converter_fillFrom(value, {source}); {target} = value; }}",
            { IsList: true } => $"{target} = [.. {source}];",
            _ => $"{target} = {source};",
        };
    }

    static string FillInto(Field field)
    {
        var source = "source." + field.Name;
        var target = "target." + field.Name;
        // Here lists are added to what the target holds, with null counting as empty, and a null
        // text keeps the target's value. The text case must come after the general list case: a
        // list of texts has Kind.String too, but needs AddRange.
        return field switch
        {
            { Kind: Kind.IntMap } => $"PackMap({source}, {target});",
            { Kind: Kind.Typed, IsList: true } => $"foreach ({field.Type} item in {source} ?? []) {target}.Add(Pack(item));",
            { Kind: Kind.Typed } => $"if ({source} is not null) {target} = Pack({source});",
            { Kind: Kind.Message, IsList: true } => $"foreach ({field.Type} item in {source} ?? []) {{ {field.Message} value = new(); {field.Message}Converter_fillInto(item, value); {target}.Add(value); }}",
            { Kind: Kind.Message } => $"if ({source} is not null) {{ {field.Message} value = new(); {field.Message}Converter_fillInto({source}, value); {target} = value; }}",
            { IsList: true } => $"{target}.AddRange({source} ?? []);",
            { Kind: Kind.String } => $"{target} = {source} ?? {target};",
            _ => $"{target} = {source};",
        };
    }
}
