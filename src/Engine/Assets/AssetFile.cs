namespace Engine;

/// <summary>A file that an asset is made of.</summary>
/// <param name="Path">The asset's path without extension, in the letters that the file has.</param>
/// <param name="Extension">In lower case, with the dot.</param>
/// <param name="Companion">The content of the loader's companion file, if there is one.</param>
public sealed record AssetFile(string Path, string Extension, byte[] Bytes, byte[]? Companion = null)
{
    /// <summary>The last part of the path.</summary>
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    /// <summary>Splits "Ui/Box.near.GLB" into "Ui/Box.near" and ".glb".</summary>
    public static (string Path, string Extension) Split(string file)
    {
        var dot = file.LastIndexOf('.');
        return dot > file.LastIndexOf('/') ? (file[..dot], file[dot..].ToLowerInvariant()) : (file, "");
    }
}
