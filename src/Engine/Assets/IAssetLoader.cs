namespace Engine;

/// <summary>
/// Makes assets of one kind of file. Every class of the engine that implements this is found by itself and needs a
/// constructor without parameters. A file that no loader claims is a <see cref="TextAsset"/>.
/// </summary>
public interface IAssetLoader
{
    /// <summary>With the dot and in lower case: ".png".</summary>
    IReadOnlyList<string> Extensions { get; }

    /// <summary>
    /// The extension of a second file with the same path that belongs to this one, such as an atlas's picture. It is
    /// no asset of its own then.
    /// </summary>
    string? Companion => null;

    /// <summary>Runs on the game's thread. Bad content is told by an <see cref="InvalidDataException"/>.</summary>
    object Load(AssetFile file);
}
