using System.Text.Json;
using System.Text.Json.Serialization;
using System.Xml;
using System.Xml.Linq;

namespace ContentBuilder;

/// <summary>Reads what people write under content. Whatever can't be read is told with its file and line.</summary>
static class SourceFile
{
    static readonly JsonSerializerOptions Options = new(JsonSerializerDefaults.Web)
    {
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        RespectRequiredConstructorParameters = true,
    };

    /// <exception cref="InvalidDataException">It isn't well-formed.</exception>
    public static XDocument Xml(string file) => Read(file, static file => XDocument.Load(file, LoadOptions.SetLineInfo | LoadOptions.SetBaseUri));

    /// <exception cref="InvalidDataException">It isn't well-formed, or holds something else.</exception>
    public static T Json<T>(string file) => Read(file, static file => JsonSerializer.Deserialize<T>(File.ReadAllText(file), Options) ?? throw new JsonException("it is empty"));

    /// <param name="take">Refuses a line by a <see cref="FormatException"/>.</param>
    /// <param name="check">Refuses the whole.</param>
    /// <exception cref="InvalidDataException">One of them did.</exception>
    public static void Lines(string file, Action<string> take, Action check)
    {
        var number = 0;
        try
        {
            foreach (var line in File.ReadLines(file))
            {
                number++;
                take(line);
            }
            number = 0;
            check();
        }
        catch (FormatException error)
        {
            throw Slip(file, number, error.Message);
        }
    }

    /// <exception cref="InvalidDataException">It is neither XML nor JSON, whichever <paramref name="read"/> expects.</exception>
    public static T Read<T>(string file, Func<string, T> read)
    {
        try
        {
            return read(file);
        }
        catch (XmlException error)
        {
            throw Slip(file, error.LineNumber, error.Message);
        }
        catch (JsonException error)
        {
            // The reader counts lines from 0, and names them behind the fault.
            throw Slip(file, error.LineNumber + 1 ?? 0, error.Message.Split(" | LineNumber")[0]);
        }
    }

    /// <summary>For what is well-formed and still wrong.</summary>
    public static InvalidDataException Slip(XObject place, string message) => Slip(place.BaseUri, ((IXmlLineInfo)place).LineNumber, message);

    /// <param name="line">0 for the whole file.</param>
    public static InvalidDataException Slip(string file, long line, string message) => new($"{Path.GetFileName(file)}{(line > 0 ? $"({line})" : "")}: {message}");
}
