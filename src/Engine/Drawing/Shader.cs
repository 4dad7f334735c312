using System.Collections.Frozen;
using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

public enum Blending { None, Alpha, Additive }

public enum PropertyKind { Number, Vector, Matrix, Texture }

/// <summary>Something that a material can set for its shader, and what holds when it doesn't.</summary>
public sealed record ShaderProperty(string Name, string Uniform, PropertyKind Kind, Vector4 Default);

/// <summary>
/// A way to draw surfaces, known by its name. Files in Drawing/Shaders declare them with lines such as
/// <c>#pragma shader "Paint/Unit" queue 2000 outlined shadow</c>; what materials can set are the uniforms of that file.
/// </summary>
public sealed partial class Shader
{
    static readonly Lazy<FrozenDictionary<string, Shader>> All = new(ReadAll);

    readonly ShaderProgram?[] _programs = new ShaderProgram?[24];
    readonly string _code;
    readonly List<string> _switches = [];

    Shader(string file, string code, string declaration, ShaderProperty[] properties)
    {
        var words = declaration.Split('"', StringSplitOptions.TrimEntries);
        File = file;
        _code = code;
        Name = words[1];
        Properties = properties;
        var options = words[2].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var i = 0; i < options.Length; i++)
            switch (options[i])
            {
                case "queue": Queue = int.Parse(options[++i], CultureInfo.InvariantCulture); break;
                case "blend": Blending = Enum.Parse<Blending>(options[++i], ignoreCase: true); break;
                case "twosided": TwoSided = true; break;
                case "nowrite": WritesDepth = false; break;
                case "outlined": IsOutlined = true; break;
                case "rim": HasRim = true; break;
                case "shadow": CastsShadow = true; break;
                case "still": IsStill = true; break;
                case "flat": IsFlat = true; break;
                case "opens": Opens = true; break;
                default: _switches.Add(options[i]); break;
            }
    }

    public string Name { get; }

    /// <summary>2000 for what is solid, 3000 for what lets something through; lower ones are drawn first.</summary>
    public int Queue { get; } = 2000;

    public Blending Blending { get; }

    public bool TwoSided { get; }

    public bool WritesDepth { get; } = true;

    /// <summary>Gets an ink line around it.</summary>
    public bool IsOutlined { get; }

    /// <summary>Gets another line around all of it, which tells the player something.</summary>
    public bool HasRim { get; }

    public bool CastsShadow { get; }

    /// <summary>Never changes, so that the light painting may paint it once: the ground.</summary>
    public bool IsStill { get; }

    /// <summary>Lies on what is still, and is part of its picture: it rises from it only for those who stand beside it.</summary>
    public bool IsFlat { get; }

    /// <summary>Lets the player see through to whom he has to see.</summary>
    public bool Opens { get; }

    public IReadOnlyList<ShaderProperty> Properties { get; }

    internal string File { get; }

    /// <summary>The shader of a name; null for names that nobody knows.</summary>
    public static Shader? Find(string name) => All.Value.GetValueOrDefault(name);

    public bool Has(string property)
    {
        for (var i = 0; i < Properties.Count; i++)
            if (Properties[i].Name == property)
                return true;
        return false;
    }

    public override string ToString() => Name;

    /// <summary>The compiled form for a way to draw; made when it is first needed.</summary>
    /// <param name="opened">What is drawn stands in the way.</param>
    internal ShaderProgram Program(bool skinned, DrawStep step, Painting painting, bool opened)
    {
        var index = (skinned ? 1 : 0) + (painting == Painting.Full ? 2 : 0) + (opened ? 4 : 0) + (int)step * 8;
        return _programs[index] ??= Compile(skinned, step, painting, opened);
    }

    ShaderProgram Compile(bool skinned, DrawStep step, Painting painting, bool opened)
    {
        var switches = new List<string>(_switches);
        if (skinned)
            switches.Add("SKINNED");
        if (step != DrawStep.Surface)
            switches.Add("OUTLINE");
        if (step == DrawStep.Rim)
            switches.Add("RIM");
        if (painting == Painting.Full)
            switches.Add("FULL");
        if (opened)
            switches.Add("OPENED");
        return new ShaderProgram(Name, _code, switches, Properties);
    }

    static FrozenDictionary<string, Shader> ReadAll()
    {
        var shaders = new Dictionary<string, Shader>();
        foreach (var file in ShaderCode.Files)
        {
            var code = ShaderCode.Read(file);
            var properties = PropertyLine().Matches(code).Select(ReadProperty).ToArray();
            foreach (Match declaration in Declaration().Matches(code))
                shaders.Add(Declared(declaration), new Shader(file, code, declaration.Value, properties));
        }
        return shaders.ToFrozenDictionary();

        static string Declared(Match declaration) => declaration.Groups[1].Value;
    }

    static ShaderProperty ReadProperty(Match line)
    {
        var uniform = line.Groups["name"].Value;
        var numbers = Number().Matches(line.Groups["value"].Value)
            .Select(number => float.Parse(number.Value, CultureInfo.InvariantCulture)).ToArray();
        var value = numbers switch
        {
            [] => Vector4.Zero,
            [var all] => new Vector4(all),
            _ => new Vector4(numbers[0], numbers[1], numbers.ElementAtOrDefault(2), numbers.ElementAtOrDefault(3)),
        };
        var kind = line.Groups["type"].Value switch
        {
            "float" => PropertyKind.Number,
            "mat4" => PropertyKind.Matrix,
            "sampler2D" => PropertyKind.Texture,
            _ => PropertyKind.Vector,
        };
        // Code asks for some properties by names with a blank in them.
        var name = line.Groups["as"] is { Success: true } told ? told.Value : uniform;
        return new ShaderProperty(name, uniform, kind, value);
    }

    [GeneratedRegex("""^#pragma shader "([^"]+)".*$""", RegexOptions.Multiline)]
    private static partial Regex Declaration();

    [GeneratedRegex("""^uniform (?<type>\w+) (?<name>\w+)(?: = (?<value>[^;]+))?;(?: // "(?<as>[^"]+)")?""", RegexOptions.Multiline)]
    private static partial Regex PropertyLine();

    [GeneratedRegex(@"(?<![\w.])-?[\d.]+")]
    private static partial Regex Number();
}
