using System.Text.Json;

namespace Engine;

/// <summary>Many small pictures in one texture.</summary>
public sealed class Atlas
{
    readonly Dictionary<string, AtlasSprite> _sprites = [];

    public Atlas(string name, Texture texture) => (Name, Texture) = (name, texture);

    /// <summary>Code tells atlases apart by it.</summary>
    public string Name { get; }

    public Texture Texture { get; }

    /// <summary>Null for names that it doesn't hold.</summary>
    public AtlasSprite? Find(string name) => _sprites.GetValueOrDefault(name);

    public bool Holds(string name) => _sprites.ContainsKey(name);

    public AtlasSprite Add(string name, Rect area, Border border = default)
    {
        var sprite = new AtlasSprite(this, name, area, border);
        _sprites.Add(name, sprite);
        return sprite;
    }

    /// <param name="layout">The places of the sprites, as the content build writes them.</param>
    /// <exception cref="InvalidDataException">The layout is broken.</exception>
    public static Atlas Read(string name, Texture texture, ReadOnlyMemory<byte> layout)
    {
        var atlas = new Atlas(name, texture);
        try
        {
            using var json = JsonDocument.Parse(layout);
            foreach (var entry in json.RootElement.GetProperty("sprites").EnumerateObject())
            {
                var sprite = entry.Value;
                var border = sprite.TryGetProperty("border", out var sides) ? sides : default;
                atlas.Add(entry.Name, new Rect(Number("x"), Number("y"), Number("w"), Number("h")),
                    border.ValueKind == JsonValueKind.Array ? new Border(Side(0), Side(1), Side(2), Side(3)) : default);

                float Number(string field) => sprite.GetProperty(field).GetSingle();
                float Side(int index) => border[index].GetSingle();
            }
        }
        catch (Exception error) when (error is JsonException or KeyNotFoundException or InvalidOperationException or IndexOutOfRangeException or FormatException)
        {
            throw new InvalidDataException($"{name}: broken atlas", error);
        }
        return atlas;
    }

    public override string ToString() => Name;
}

/// <summary>One picture of an atlas.</summary>
/// <param name="Area">In pixels; y counts down from the upper edge.</param>
/// <param name="Border">What keeps its size when the picture is stretched, in pixels.</param>
public sealed record AtlasSprite(Atlas Atlas, string Name, Rect Area, Border Border)
{
    /// <summary>A packaged one by the path of its atlas and its name, as in "Common/panel"; null when either is missing.</summary>
    public static AtlasSprite? Load(string path)
    {
        var slash = path.LastIndexOf('/');
        return slash < 0 ? null : Resources.Load<Atlas>(path[..slash])?.Find(path[(slash + 1)..]);
    }

    public override string ToString() => $"{Atlas.Name}/{Name}";
}

/// <summary>Widths of the four sides of a frame.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom);
