/*
 * Checks maps by the ground on which people can walk. Walk turns a map into a mesh; CountParts
 * tells how many separate pieces it has, and HeightAt how high it is at a place, or null where
 * nobody can stand. The first tests use small maps made by WalkAmong, others read the game's own
 * maps and tables through Sources and Rows. Tests over the game's data gather their findings in a
 * list and fail at the end, so that one run names them all.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Nodes;
using ContentBuilder.Land;
using ContentBuilder.Shapes;

namespace ContentBuilder.Tests;

public class MapTests
{
    /// <summary>
    /// Runs along z at x = 0 through the whole length of a map of size 40, so it parts the land in
    /// two.
    /// </summary>
    static readonly float[][] River = [[0, -20, 1.8f], [0, 20, 1.8f]];

    [Fact]
    public void People_cross_the_river_by_the_bridge_and_walk_around_houses()
    {
        var ground = WalkAmong(new() { ["bridge"] = [[0, 0]], ["house"] = [[8, 0]] });

        Assert.Equal(1, CountParts(ground));
        Assert.True(HeightAt(ground, 0, 0) > 0.5f);
        Assert.Equal(0, HeightAt(ground, 4, 0));
        Assert.Null(HeightAt(ground, 0, 5));
        Assert.Null(HeightAt(ground, 8, 0));
        // Without the bridge the banks are two parts, which shows that the single part above is
        // the bridge's doing.
        Assert.Equal(2, CountParts(WalkAmong([])));
    }

    [Fact]
    public void People_get_onto_a_terrace_by_its_steps_alone()
    {
        // The edge lies along z = 0 with the high ground behind it, so z = -3 is below, z = 3
        // above, and the steps at z = -0.5 lead up between them.
        var terrace = new Terrace(1, [[-20, 0], [20, 0], [20, 20], [-20, 20]]);
        var ground = WalkAmong(new() { ["steps"] = [[-6, -0.5f, 270]] }, terrace);

        Assert.Equal(1, CountParts(ground));
        Assert.Equal(0, HeightAt(ground, -8, -3));
        Assert.Equal(Terraces.Rise, HeightAt(ground, -8, 3)!.Value, 3);
        Assert.InRange(HeightAt(ground, -6, -0.6f)!.Value, 0.3f, 0.8f);
        // Away from the steps the edge itself is no ground, else people could climb it anywhere.
        Assert.Null(HeightAt(ground, -8, 0));
    }

    /// <summary>Through the smallest gap the sky would shine, and twinkle while one walks.</summary>
    [Fact]
    public void Banks_and_flat_ground_meet_without_a_gap()
    {
        var land = Ground.Land(new Terrain(new MapFile { Size = 40, Water = [River] }, []));
        // Sides are compared by position and not by index, because corners at the same place may
        // be separate. The positions have to be exactly equal, so even a tiny gap is found.
        var sides = land.Indices.Chunk(3).SelectMany(triangle => Enumerable.Range(0, 3).Select(i => (From: At(triangle[i]), To: At(triangle[(i + 1) % 3])))).ToHashSet();

        // Neighbours run along their common side in opposite directions. A side without its
        // reverse is open, which is allowed only at the rim of the map and under water.
        Assert.DoesNotContain(sides, side => !sides.Contains((side.To, side.From)) && IsInside(side.From) && IsInside(side.To));

        Vector3 At(int corner) => land.Corners[corner].Position;

        static bool IsInside(Vector3 point) => MathF.Max(MathF.Abs(point.X), MathF.Abs(point.Z)) < 20 && point.Y > Terrain.WaterLevel;
    }

    /// <summary>On every map of the game, with the places that the game gets for it.</summary>
    [Fact]
    public void Players_can_walk_to_everybody_and_arrive_on_their_feet()
    {
        var content = Sources.Folder;
        var maps = Directory.EnumerateFiles(Path.Combine(content, "maps"), "1*.json").ToDictionary(static path => Path.GetFileNameWithoutExtension(path), MapFile.Read);
        var grounds = maps.ToDictionary(static map => map.Key, static map => Walk(map.Value));
        // Behind a wall with a gate lies another part.
        var gates = Rows("NpcGate").ToLookup(static gate => gate!["sceneId"]!.ToString());
        // Gates with the same groupId lead to the same part: a map with three gates in two groups
        // must have 1 + 2 = 3 parts.
        Assert.All(grounds, ground => Assert.Equal(1 + gates[ground.Key].DistinctBy(static gate => (int)gate!["groupId"]!).Count(), CountParts(ground.Value)));
        var tables = MapInfo.Tables(content).ToArray();
        // Guests are scenes that use the land of another. They get its map without its people, and
        // have to be added before the loop below, which checks people scene by scene.
        foreach (var (scene, land) in MapInfo.Guests(tables))
            (maps[$"{scene}"], grounds[$"{scene}"]) = (maps[$"{land}"] with { People = [] }, grounds[$"{land}"]);

        var file = Path.GetTempFileName();
        List<string> lost = [];
        foreach (var (name, map) in maps)
        {
            // Heights are read back from the written file, so what is compared with the ground is
            // what the game gets.
            MapInfo.Write(file, name, map, new Terrain(map, []), tables);
            // One comes up to a gate, and not into it.
            foreach (var person in JsonNode.Parse(File.ReadAllText(file))!["npc"]!.AsArray().ExceptBy(gates[name].Select(static gate => (int)gate!["id"]!), static person => (int)person!["id"]!))
                if (HeightAt(grounds[name], (float)person!["x"]!, (float)person["z"]!) is not { } height || MathF.Abs(height - (float)person["y"]!) > 0.01f)
                    lost.Add(person.ToJsonString());
        }
        File.Delete(file);
        // In these tables toY is the place along z, not a height.
        foreach (var gate in Rows("NpcDoubleTeleport"))
            if (HeightAt(grounds[gate!["toSceneId"]!.ToString()], (float)gate["toX"]!, (float)gate["toY"]!) is null)
                lost.Add($"the way through {gate["id"]}");
        foreach (var gate in Rows("NpcGate"))
            if (HeightAt(grounds[gate!["sceneId"]!.ToString()], (float)gate["toX"]!, (float)gate["toY"]!) is null)
                lost.Add($"the way through {gate["id"]}");
        foreach (var treasure in Rows("Treasure"))
            if (HeightAt(grounds[treasure!["sceneId"]!.ToString()], (float)treasure["x"]!, (float)treasure["y"]!) is null)
                lost.Add($"treasure {treasure["id"]}");
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }

    /// <summary>On the last steps, from wherever they come onto that land. Behind a tree or an awning, people, monsters, herbs and gates are nothing but a name.</summary>
    [Fact]
    public void Players_see_whom_they_look_for()
    {
        // How far from somebody the last steps are taken, how near a guard has to be to count from
        // the entry, and which share of somebody may be covered.
        const float step = 2, sight = 14, most = 0.4f;
        // Rows without a sceneId gather under null, and no scene asks for those.
        var people = MapInfo.Tables(Sources.Folder).SelectMany(static table => Rows(Path.GetFileNameWithoutExtension(table))).ToLookup(static row => (int?)row!["sceneId"]);
        var ways = Rows("NpcDoubleTeleport").ToLookup(static gate => (int)gate!["toSceneId"]!, static gate => new Vector2((float)gate!["toX"]!, (float)gate["toY"]!));
        var guards = Rows("Copy").SelectMany(static dungeon => dungeon!["hellPassPets"]?.AsArray() ?? []).Select(static id => (int)id!).ToHashSet();
        List<string> hidden = [];
        foreach (var scene in Rows("SceneMap"))
        {
            var id = (int)scene!["id"]!;
            var map = Sources.MapOf(id);
            var (ground, terrain, scenery) = (Walk(map), new Terrain(map, []), new Scenery(map));
            var entry = new Vector2((float?)scene["x"] ?? 0, (float?)scene["y"] ?? 0);
            foreach (var person in people[id])
            {
                var place = new Vector2((float)person!["x"]!, (float)person["z"]!);
                // Eight places in a circle, 45 degrees apart, of which only those remain where one
                // can stand.
                var around = Enumerable.Range(0, 8).Select(i => place + step * new Vector2(MathF.Sin(i * MathF.Tau / 8), MathF.Cos(i * MathF.Tau / 8)))
                    .Where(at => HeightAt(ground, at.X, at.Y) is not null).Select(at => (At: at, Covered: CoveredFrom(at))).ToList();
                // The three places nearest to where one arrives stand for the last steps, and the
                // worst arrival counts. Shares of 0.6, 0.3 and 0 make 0.3, which passes. At least
                // one place must remain, as Average throws on none.
                var covered = ways[id].Append(entry).Max(way => around.OrderBy(hero => Vector2.Distance(hero.At, way)).Take(3).Average(static hero => hero.Covered));
                // In a dungeon one looks about for them as soon as one enters. Who is farther off comes into view on the way.
                if (guards.Contains((int)person["id"]!) && Vector2.Distance(entry, place) < sight)
                    covered = MathF.Max(covered, CoveredFrom(entry));
                if (covered > most)
                    hidden.Add(FormattableString.Invariant($"{person["name"]}, {person["id"]}, at {place.X}, {place.Y} on {id}: {covered:P0}"));

                // Gates lie on the ground as rings, so they are measured flat and not as upright
                // bodies.
                float CoveredFrom(Vector2 hero) => scenery.Covers(On(place), lies: person["style"]!.ToString().StartsWith("Teleport"), On(hero));
            }

            Vector3 On(Vector2 at) => new(at.X, terrain.Height(at), at.Y);
        }
        Assert.True(hidden.Count == 0, string.Join("\n", hidden));
    }

    /// <summary>Whoever comes to another place should see it.</summary>
    [Fact]
    public void Only_floors_of_one_place_share_a_land()
    {
        // What stands before the dot names the place, and what follows it the floor. A name
        // without a dot counts as a whole.
        var places = Rows("SceneMap").ToDictionary(static scene => (int)scene!["id"]!, static scene => scene!["name"]!.ToString().Split('·')[0]);
        Assert.All(MapInfo.Guests(MapInfo.Tables(Sources.Folder)), guest => Assert.Equal(places[guest.Land], places[guest.Scene]));
    }

    /// <summary>
    /// Some of these fail while the file is read and others only when the ground is made, so the
    /// test does both. Rows are counted from 1: [3] is row 2. In the last one the walkable land
    /// ends at x = -5, short of the bridge.
    /// </summary>
    [Theory]
    [InlineData("""{ "thigns": {} }""", "thigns")]
    [InlineData("""{ "water": [[[1, 2]]] }""", "[1, 2] is not a point of water")]
    [InlineData("""{ "things": { "castle": [[1, 2]] } }""", "\"castle\" is nothing that maps can place")]
    [InlineData("""{ "things": { "pine": [[1, 2], [3]] } }""", "\"pine\", row 2")]
    [InlineData("""{ "things": { "bridge": [[0, 0]] }, "walkable": [[-9, -9], [-5, -9], [-5, 9]] }""", "bridge at 0, 0 ends where nobody can stand")]
    public void A_wrong_map_tells_what_is_wrong(string json, string message)
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, json);
            Assert.Contains(message, Assert.Throws<InvalidDataException>(() => Walk(MapFile.Read(file))).Message);
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>
    /// The road's middle is at x = -9. At -6.7, which is 2.3 away, hens may live but geese may not,
    /// as they need more room. At -2.6 the bank of the river is too near, and at z = 0.4 the edge
    /// of the terrace.
    /// </summary>
    [Theory]
    [InlineData("hens", -6, 0, null)]
    [InlineData("hens", -9, 0, "stands on a road")]
    [InlineData("hens", -6.7f, 0, null)]
    [InlineData("geese", -6.7f, 0, "stands on a road")]
    [InlineData("hens", -2.6f, 0, "has no level ground")]
    [InlineData("hens", 8, 0.4f, "has no level ground")]
    [InlineData("geese", -6, 6.6f, "stands in the well")]
    [InlineData("ducks", 0, 0, null)]
    [InlineData("ducks", -6, 0, "has no water")]
    public void Who_lives_on_a_land_keeps_off_its_roads_and_stays_in_his_element(string kind, float x, float z, string? fault)
    {
        var map = new MapFile { Water = [River], Paths = [[[-9, -20, 1], [-9, 20, 1]]], Terraces = [new(1, [[5, 0], [20, 0], [20, 20], [5, 20]])], Things = new() { [kind] = [[x, z]], ["well"] = [[-6, 6]] } };
        var things = Placed.All(map);
        // Without a fault there is no exception, and null is compared with null.
        var error = Record.Exception(() => Placed.CheckHomes(things, things, new Terrain(map, [])));
        Assert.Equal(fault is null ? null : $"\"{kind}\" at {FormattableString.Invariant($"{x}, {z}")} {fault}", error?.Message);
    }

    static JsonArray Rows(string table) => JsonNode.Parse(
        File.ReadAllText(Path.Combine(Sources.Folder, "tables", table + ".json")), documentOptions: new() { CommentHandling = JsonCommentHandling.Skip })!.AsArray();

    /// <summary>
    /// The river is left out as soon as there are terraces, so that each test has one obstacle
    /// only. People may walk in the middle 24 by 24 of the map.
    /// </summary>
    static SolidMesh WalkAmong(Dictionary<string, float[][]> things, params Terrace[] terraces) => Walk(new MapFile
    {
        Size = 40,
        Water = terraces.Length == 0 ? [River] : [],
        Walkable = [[-12, -12], [12, -12], [12, 12], [-12, 12]],
        Terraces = terraces,
        Things = things,
    });

    static SolidMesh Walk(MapFile map) => Walkable.Of(map, new Terrain(map, []), Placed.All(map));

    /// <summary>Parts that have no corner in common.</summary>
    static int CountParts(SolidMesh ground)
    {
        // Each corner points to another of its part, and a root to itself. At first all are roots,
        // so a corner without any triangle would count as a part.
        var part = Enumerable.Range(0, ground.Corners.Count).ToArray();
        foreach (var triangle in ground.Indices.Chunk(3))
            foreach (var corner in triangle)
                part[Root(corner)] = Root(triangle[0]);
        // One root is left for each part. Triangles 0, 1, 2 and 2, 3, 4 share corner 2, so all
        // five corners end at root 0 and make one part.
        return part.Where((root, corner) => root == corner).Count();

        // Shortens the way on each call by pointing the corner straight to its root.
        int Root(int corner) => part[corner] == corner ? corner : part[corner] = Root(part[corner]);
    }

    /// <summary>x runs the other way in models.</summary>
    static float? HeightAt(SolidMesh ground, float x, float z)
    {
        var point = new Vector2(-x, z);
        foreach (var triangle in ground.Indices.Chunk(3))
        {
            var corners = triangle.Select(index => ground.Corners[index].Position).ToArray();
            // Each value is twice the area between the point and a side, with a sign for the side
            // on which the point lies.
            var sides = Enumerable.Range(0, 3).Select(i => Side(point, corners[i], corners[(i + 1) % 3])).ToArray();
            // None positive means inside. Zero counts too, so points on a common side aren't lost.
            // Each corner is weighted by the area at the side opposite to it: sides of -2, -1, -1
            // and heights of 0, 0, 1 give -2 / -4 = 0.5. Where triangles lie above each other, the
            // first one counts.
            if (sides.All(side => side <= 0))
                return (sides[1] * corners[0].Y + sides[2] * corners[1].Y + sides[0] * corners[2].Y) / sides.Sum();
        }
        return null;

        static float Side(Vector2 point, Vector3 from, Vector3 to) =>
            (to.X - from.X) * (point.Y - from.Z) - (to.Z - from.Z) * (point.X - from.X);
    }
}
