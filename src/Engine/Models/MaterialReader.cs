using System.Text.Json;
using System.Text.Json.Nodes;

namespace Engine;

/// <summary>
/// Reads what models and material files tell a shader:
/// <c>{"shader":"Paint/Unit","textures":{"face":"path"},"numbers":{"faceCell":3},"colors":{"_Color":"C8442F"}}</c>.
/// A picture of an atlas stands under "sprites"; it can't be repeated.
/// </summary>
/// <param name="findTexture">Finds a texture by its resource path.</param>
public sealed class MaterialReader(Func<string, Texture?> findTexture)
{
    /// <summary>Reads a file that holds nothing but a material.</summary>
    /// <exception cref="InvalidDataException">It is none.</exception>
    public Material Read(string name, byte[] json)
    {
        try
        {
            var values = JsonNode.Parse(json)!.AsObject();
            return Read(name, (string?)values["shader"] ?? "", values);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException or FormatException)
        {
            throw new InvalidDataException(error.Message, error);
        }
    }

    internal Material Read(string name, string shader, JsonObject? values)
    {
        var material = new Material(name, Shader.Find(shader) ?? throw new InvalidDataException($"no shader is called \"{shader}\""));
        foreach (var (property, path) in Section(values, "textures"))
            if (findTexture((string)path!) is { } texture)
            {
                texture.Tiles = true;
                texture.HasSmaller = true;
                material.SetTexture(Known(property), texture);
            }
            else
            {
                Log.Warning($"{name}: no texture {path}");
            }
        foreach (var (property, path) in Section(values, "sprites"))
            if (AtlasSprite.Load((string)path!) is { } sprite)
                material.SetPicture(Known(property), sprite);
        foreach (var (property, number) in Section(values, "numbers"))
            material.SetNumber(Known(property), (float)number!);
        foreach (var (property, colour) in Section(values, "colors"))
            material.SetColour(Known(property), Colour.Parse((string)colour!));
        return material;

        string Known(string property) => material.Has(property) ? property
            : throw new InvalidDataException($"the shader \"{shader}\" has no \"{property}\"");
    }

    static JsonObject Section(JsonObject? values, string name) => values?[name]?.AsObject() ?? [];
}
