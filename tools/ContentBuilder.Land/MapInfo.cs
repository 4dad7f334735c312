/*
 * Joins the rows of the tables with a map to tell who stands in a scene and at what height. Tables
 * finds the files, Rows reads them all into one list, and Write picks the rows of its scene and
 * has PersonOf put each on the terrain. What the map says about a person is laid over his row.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.Json.Serialization;

namespace ContentBuilder.Land;

/// <summary>Who stands where on a map, and where one runs into monsters: the rows of the tables for its scene, put on its ground.</summary>
static class MapInfo
{
    /// <summary>What maps need to know of a person, a gate or a scene.</summary>
    [JsonUnmappedMemberHandling(JsonUnmappedMemberHandling.Skip)]
    record Row(int Id, int? SceneId = null, int? SceneType = null, int SceneResId = 0, float X = 0, float Z = 0, float RotateY = 0, JsonArray? RandomTollgateInfo = null);

    /// <summary>
    /// Sorted by ordinal, so that the order of rows does not depend on the file system; a missing
    /// folder or SceneMap.json is simply left out.
    /// </summary>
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
        where row.SceneResId > 0
        select (row.Id, row.SceneResId);

    public static void Write(string file, string name, MapFile map, Terrain terrain, IEnumerable<string> tables)
    {
        var (id, rows) = (MapFile.IdOf(name), Rows(tables));
        var people = rows.Where(row => row.SceneId == id).Select(row => PersonOf(row, map, terrain)).ToArray();
        // An entry in the map that matches no row would otherwise be dropped without a word, for
        // instance after a mistyped id.
        if (map.People.Keys.FirstOrDefault(key => people.All(person => person["id"]!.ToString() != key)) is { } stranger)
            throw new InvalidDataException($"nobody in the tables for scene {id} has the id {stranger}");
        // People and scenes share one list and may have equal ids; only rows with a SceneType
        // count as scenes.
        var scene = rows.FirstOrDefault(row => row.SceneType is not null && row.Id == id);
        var info = new JsonObject
        {
            ["id"] = id,
            ["npc"] = new JsonArray([.. people]),
            ["randomTollgateInfo"] = scene?.RandomTollgateInfo ?? [],
        };
        File.WriteAllText(file, info.ToJsonString(new JsonSerializerOptions { WriteIndented = true, NewLine = "\n" }));
    }

    static Row[] Rows(IEnumerable<string> tables) => [.. tables.SelectMany(SourceFile.Json<Row[]>)];

    static JsonObject PersonOf(Row row, MapFile map, Terrain terrain)
    {
        var person = new JsonObject
        {
            ["id"] = row.Id,
            ["x"] = row.X,
            ["y"] = MathF.Round(terrain.Height(new Vector2(row.X, row.Z)), 3),
            ["z"] = row.Z,
            ["rotateY"] = row.RotateY,
        };
        // Comes last, so the map's values replace those of the row, even its position. They are
        // cloned because a JSON node can have only one parent, and these already belong to the
        // map.
        foreach (var (key, value) in map.People.GetValueOrDefault(person["id"]!.ToString()) ?? [])
            person[key] = value?.DeepClone();
        return person;
    }
}
