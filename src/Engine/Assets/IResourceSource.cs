namespace Engine;

/// <summary>Where packaged files come from.</summary>
public interface IResourceSource
{
    /// <summary>The paths of all files, with extension and "/" between the parts.</summary>
    IEnumerable<string> Files { get; }

    byte[] Read(string file);
}

/// <summary>The files below a folder.</summary>
public sealed class FolderSource(string folder) : IResourceSource
{
    public IEnumerable<string> Files => Directory.Exists(folder)
        ? Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(folder, file).Replace(Path.DirectorySeparatorChar, '/'))
        : [];

    public byte[] Read(string file) => File.ReadAllBytes(Path.Combine(folder, file));
}
