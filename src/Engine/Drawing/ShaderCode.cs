namespace Engine;

/// <summary>The shader files in this assembly.</summary>
static class ShaderCode
{
    const string Include = "#include \"";

    const string Folder = "Shaders/";

    public static IEnumerable<string> Files => typeof(ShaderCode).Assembly.GetManifestResourceNames()
        .Where(static name => name.StartsWith(Folder, StringComparison.Ordinal))
        .Select(static name => name[Folder.Length..]);

    public static string Read(string file)
    {
        using var stream = typeof(ShaderCode).Assembly.GetManifestResourceStream(Folder + file)
            ?? throw new FileNotFoundException($"No shader file {file}.glsl");
        return new StreamReader(stream).ReadToEnd();
    }

    /// <summary>The text of one stage for the compiler: switches first, includes put in.</summary>
    public static string Expand(string code, string stage, IEnumerable<string> switches)
    {
        var lines = new List<string> { "#version 330", "#define " + stage };
        lines.AddRange(switches.Select(static name => "#define " + name));
        Add(code);
        return string.Join('\n', lines);

        void Add(string text)
        {
            foreach (var line in text.Split('\n'))
                if (line.StartsWith(Include, StringComparison.Ordinal))
                    AddOnce(line[Include.Length..^1]);
                else if (!line.StartsWith("#pragma shader", StringComparison.Ordinal))
                    lines.Add(line);
        }

        // The compiler decides, since an include may stand in a stage that is left out.
        void AddOnce(string file)
        {
            lines.Add("#ifndef HAS_" + file);
            lines.Add("#define HAS_" + file);
            Add(Read(file));
            lines.Add("#endif");
        }
    }
}
