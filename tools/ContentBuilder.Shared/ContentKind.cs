namespace ContentBuilder;

/// <summary>One kind of content, found by itself: names every file it makes and the sources each is made from.</summary>
interface IContentKind
{
    IEnumerable<ContentJob> Jobs(ContentFolders folders);
}

/// <summary>Where sources lie and where the engine looks for what is made of them.</summary>
record ContentFolders(string Sources, string Output)
{
    /// <summary>The file of a packaged resource, by its path without extension.</summary>
    public string Resource(string path, string extension) =>
        Path.Combine(Output, "Resources", path.Replace('/', Path.DirectorySeparatorChar) + extension);
}

/// <summary>Makes a group of files; done again only when a source, the key or the builder itself has changed.</summary>
/// <param name="Outputs">Full paths of the files that <paramref name="Make"/> writes.</param>
/// <param name="Sources">Full paths of the files it reads.</param>
/// <param name="Key">Whatever else the result depends on.</param>
record ContentJob(IReadOnlyList<string> Outputs, IReadOnlyList<string> Sources, string Key, Action Make)
{
    public static ContentJob Copy(string source, string output) =>
        new([output], [source], "", () => File.Copy(source, output, overwrite: true));
}
