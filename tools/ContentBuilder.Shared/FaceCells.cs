using System.Text.Json.Nodes;

namespace ContentBuilder;

/// <summary>All faces lie in one texture, in cells that a material chooses by number.</summary>
static class FaceCells
{
    public const string Picture = "ArtResources/Models/Character/faces";

    /// <summary>The drawings in the order of their cells.</summary>
    public static string[] Files(ContentFolders folders)
    {
        var folder = Path.Combine(folders.Sources, "art", "Faces");
        return Directory.Exists(folder) ? [.. Directory.EnumerateFiles(folder, "*.svg").Order(StringComparer.Ordinal)] : [];
    }

    public static string[] Names(ContentFolders folders) => [.. Files(folders).Select(static file => Path.GetFileNameWithoutExtension(file))];

    /// <summary>What a material needs to show a face.</summary>
    /// <param name="faces">The names of all faces.</param>
    /// <exception cref="InvalidDataException">Nobody has drawn it.</exception>
    public static JsonObject Values(string[] faces, string face)
    {
        var cell = Array.IndexOf(faces, face);
        return new()
        {
            ["textures"] = new JsonObject { ["face"] = Picture },
            ["numbers"] = new JsonObject { ["faceCell"] = cell >= 0 ? cell : throw new InvalidDataException($"nobody has drawn the face \"{face}\"") },
        };
    }
}
