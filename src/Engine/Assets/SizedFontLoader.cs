/*
 * Makes a font from a small JSON description by loading the font it names through Resources and
 * asking that one for the given size.
 */
using System.Text.Json;

namespace Engine;

/// <summary>Another font with a size of its own, for labels that take their font's size: {"font":"Fonts/Default","size":48}.</summary>
sealed class SizedFontLoader : IAssetLoader
{
    public IReadOnlyList<string> Extensions => [".font"];

    public object Load(AssetFile file)
    {
        try
        {
            using var json = JsonDocument.Parse(file.Bytes);
            var path = json.RootElement.GetProperty("font").GetString();
            // Null comes from an unknown path, an asset of another kind, or a description that
            // names itself, as its entry counts as broken while loading.
            return Resources.Load<Font>(path)?.WithSize(file.Name, json.RootElement.GetProperty("size").GetSingle())
                ?? throw new InvalidDataException($"there is no font \"{path}\"");
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            // Missing properties and values of the wrong kind end here too, as callers expect this
            // type for bad content.
            throw new InvalidDataException("broken font description", error);
        }
    }
}
