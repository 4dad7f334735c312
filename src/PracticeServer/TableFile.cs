using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace PracticeServer;

/// <summary>Reads rows of one class from JSON. A value that may be of a derived class names it in "class".</summary>
static class TableFile
{
    static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        AllowOutOfOrderMetadataProperties = true,
        AllowTrailingCommas = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { FieldsOnly, DerivedClasses, SaidTwice } },
    };

    /// <exception cref="InvalidDataException">The file holds no rows of that class.</exception>
    public static IEnumerable<object> Read(string file, Type type)
    {
        try
        {
            using var stream = File.OpenRead(file);
            var rows = (System.Collections.IEnumerable)JsonSerializer.Deserialize(stream, type.MakeArrayType(), Options)!;
            // On its way through the codec a row gets what the file leaves out: empty lists and texts.
            return [.. rows.Cast<object>().Select(row => ProtobufUtilsNet.parseTypedMessageFrom(ProtobufUtilsNet.packIntoData(row)!)!)];
        }
        catch (JsonException error)
        {
            // The reader counts lines from 0, and names them behind the fault.
            throw new InvalidDataException($"{file}, line {error.LineNumber + 1}: {error.Message.Split(" Path: ")[0]}", error);
        }
    }

    /// <summary>Properties are the rows that ids lead to.</summary>
    static void FieldsOnly(JsonTypeInfo info)
    {
        for (var i = info.Properties.Count; --i >= 0;)
            if (info.Properties[i].AttributeProvider is PropertyInfo)
                info.Properties.RemoveAt(i);
    }

    static void DerivedClasses(JsonTypeInfo info)
    {
        if (info.Kind != JsonTypeInfoKind.Object || info.Type.Assembly != typeof(DataList).Assembly)
            return;
        var derived = info.Type.Assembly.GetTypes().Where(type => type.IsSubclassOf(info.Type)).ToList();
        if (derived.Count == 0)
            return;
        info.PolymorphismOptions = new() { TypeDiscriminatorPropertyName = "class" };
        foreach (var type in derived)
            info.PolymorphismOptions.DerivedTypes.Add(new(type, type.Name));
    }

    /// <summary>
    /// What clients read in two places a file says once: the kind of logic is that of its parameters' class, and heroes get what
    /// heroines get unless something else is named.
    /// </summary>
    static void SaidTwice(JsonTypeInfo info)
    {
        if (info.Type == typeof(SubmitRewards))
            info.OnDeserialized = static rewards => ((SubmitRewards)rewards).maleRewardArray ??= ((SubmitRewards)rewards).rewardArray;
        else if (info.Type.GetField("logicId") is { } kind && info.Type.GetFields().FirstOrDefault(static field => field.FieldType.IsSubclassOf(typeof(LogicParamAdapter))) is { } parameters)
            info.OnDeserialized = row =>
            {
                if (parameters.GetValue(row)?.GetType().Name.Split('_') is not [_, var number])
                    return;
                var (said, meant) = ((int)kind.GetValue(row)!, int.Parse(number, CultureInfo.InvariantCulture));
                kind.SetValue(row, said == 0 || said == meant ? meant : throw new JsonException($"logicId {said} has parameters of kind {meant}"));
            };
    }
}
