using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace ContentBuilder.Land;

/// <summary>Who stands where on a map, and where one runs into monsters: the rows of the tables for its scene, put on its ground.</summary>
static class MapInfo
{
    static readonly JsonDocumentOptions Lenient = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    public static IEnumerable<string> Tables(string sources)
    {
        var folder = Path.Combine(sources, "tables");
        return Directory.Exists(folder)
            ? Directory.EnumerateFiles(folder, "Npc*.json").Append(Path.Combine(folder, "SceneMap.json")).Where(File.Exists).Order(StringComparer.Ordinal)
            : [];
    }

    /// <summary>The scenes that lie in another one's land.</summary>
    public static IEnumerable<(int Scene, int Land)> Guests(IEnumerable<string> tables) =>
        from row in Rows(tables)
        where (int?)row["sceneResId"] > 0
        select ((int)row["id"]!, (int)row["sceneResId"]!);

    public static void Write(string file, string name, MapFile map, Terrain terrain, IEnumerable<string> tables)
    {
        var (id, rows) = (MapFile.IdOf(name), Rows(tables));
        var people = rows.Where(row => (int?)row["sceneId"] == id).Select(row => PersonOf(row, map, terrain)).ToArray();
        if (map.People.Keys.FirstOrDefault(key => people.All(person => person["id"]!.ToString() != key)) is { } stranger)
            throw new InvalidDataException($"nobody in the tables for scene {id} has the id {stranger}");
        var scene = rows.FirstOrDefault(row => row["sceneType"] is not null && (int?)row["id"] == id);
        var info = new JsonObject
        {
            ["id"] = id,
            ["npc"] = new JsonArray([.. people]),
            ["randomTollgateInfo"] = scene?["randomTollgateInfo"]?.DeepClone() ?? new JsonArray(),
        };
        File.WriteAllText(file, info.ToJsonString(new JsonSerializerOptions { WriteIndented = true, NewLine = "\n" }));
    }

    static JsonObject[] Rows(IEnumerable<string> tables) =>
        [.. tables.SelectMany(static table => JsonNode.Parse(File.ReadAllText(table), documentOptions: Lenient)!.AsArray()).OfType<JsonObject>()];

    static JsonObject PersonOf(JsonObject row, MapFile map, Terrain terrain)
    {
        float x = Number(row, "x"), z = Number(row, "z");
        var person = new JsonObject
        {
            ["id"] = (int?)row["id"],
            ["x"] = x,
            ["y"] = MathF.Round(terrain.Height(new Vector2(x, z)), 3),
            ["z"] = z,
            ["rotateY"] = Number(row, "rotateY"),
        };
        foreach (var (key, value) in map.People.GetValueOrDefault(person["id"]!.ToString()) ?? [])
            person[key] = value?.DeepClone();
        return person;
    }

    static float Number(JsonObject row, string key) => (float?)row[key] ?? 0;
}
