/*
 * Builds the glTF scene of one map and writes it to a file. Save goes through land, growth,
 * things, walkable area, sky and sun in turn, while SaveThings writes only the things. Every solid
 * passes through MeshOf, which prepares its corners before they enter the model. Both ways add to
 * the same _file, so an instance serves for one of them, once; a second call would write the
 * earlier nodes again.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text.Json.Nodes;
using ContentBuilder.Shapes;
using SharpGLTF.Schema2;

namespace ContentBuilder.Land;

/// <summary>Puts a map's land and things together to the scene that the game loads.</summary>
class MapScene
{
    readonly ModelFile _file = new();
    readonly Node _stage;
    readonly MapFile _map;
    readonly Terrain _terrain;
    readonly IReadOnlyList<Placed> _things;
    readonly Func<string, Random, Model> _people;

    /// <param name="people">Makes somebody by the name of his kind.</param>
    public MapScene(MapFile map, Terrain terrain, IReadOnlyList<Placed> things, Func<string, Random, Model> people)
    {
        _map = map;
        _terrain = terrain;
        _things = things;
        _people = people;
        // The game takes the first node's first child for the whole scene.
        _stage = _file.Scene.CreateNode(map.Root).CreateNode("Stage");
    }

    /// <param name="ground">The resource path of the land's picture.</param>
    public void Save(string file, string ground)
    {
        AddLand(ground);
        foreach (var patch in new Meadow(_map, _terrain, _things).Patches())
            Add("Meadow", patch.Parts);
        AddThings();
        if (_map.Walkable.Length > 0)
            Add("Walkable", Paint.Scenery, Walkable.Of(_map, _terrain, _things));
        if (_map.Sky)
            Add("Sky", Paints.Sky, Ground.Sky(_terrain.Size));
        AddSun();
        _file.Save(file);
    }

    /// <summary>Only what stands there, for a land that is loaded before it.</summary>
    public void SaveThings(string file)
    {
        AddThings();
        _file.Save(file);
    }

    void AddLand(string ground)
    {
        var soil = Land("Ground");
        if (_map.Snow)
            soil.Values!["numbers"]!["snow"] = 1;
        if (_map.Rock)
            soil.Values!["numbers"]!["rock"] = 1;
        Add("Ground", soil, Ground.Land(_terrain)).Extras = Solid();
        var walls = _terrain.Terraces.Walls();
        if (walls.Triangles > 0)
            Add("Walls", Paint.Scenery, walls).Extras = Solid();
        var water = Ground.Water(_terrain);
        if (water.Triangles == 0)
            return;
        Add("Water", Land("Water"), water);
        // Ripples are a second surface on the same solid as the water, with their own shader and
        // one more texture, so that solid runs through MeshOf twice.
        Add("Ripples", Land("Ripples", ("strokes", TileKind.Folder + "strokes")), water);

        // Each call makes new JSON objects, so that setting "snow" or "rock" on the soil leaves
        // the paints of the water alone. "numbers" is there from the start, which the soil relies
        // on.
        Paint Land(string shader, params (string Name, string Path)[] textures) => new("Paint/" + shader, new JsonObject
        {
            ["textures"] = new JsonObject([new("land", ground), .. textures.Select(static texture => KeyValuePair.Create(texture.Name, (JsonNode?)texture.Path))]),
            ["numbers"] = new JsonObject { ["landSize"] = _terrain.Size },
        });
    }

    void AddThings()
    {
        // Things of the same name and variant share one mesh: forty of them in three variants make
        // three meshes, and a node for each place.
        var made = new Dictionary<(string, int), (Mesh Mesh, Model Model)>();
        foreach (var thing in _things)
        {
            if (!made.TryGetValue((thing.Name, thing.Variant), out var kind))
            {
                // Seeded by the variant alone, so variant 2 gets the same dice in each build and
                // wherever it stands. Where Build is missing or gives null, _people makes the
                // model instead.
                var dice = new Random(thing.Variant);
                var model = thing.Kind.Build?.Invoke(dice) ?? _people(thing.Name, dice);
                made.Add((thing.Name, thing.Variant), kind = (MeshOf(thing.Name, model.Parts), model));
            }
            foreach (var place in thing.Flock)
            {
                var node = _stage.CreateNode(thing.Name);
                node.Mesh = kind.Mesh;
                node.LocalTransform = place;
                if (thing.Kind.Way is not null)
                    node.Extras = Solid();
            }
            // A point light has no direction, so only the lamp's position is carried into the
            // scene and the turn of the thing is dropped.
            foreach (var lamp in kind.Model.Lamps)
                AddLight("Lamp", PunctualLightType.Point, Colours.Of("FF9A42"), 1.75f).LocalTransform =
                    Matrix4x4.CreateTranslation(Vector3.Transform(lamp, thing.Place));
        }
    }

    /// <summary>The game finds it by its name and gives it the colour of the time of day.</summary>
    void AddSun()
    {
        if (_map.Looks is not [var look, ..])
            return;
        // Here x is negated because the scene mirrors the map's x. Sun (0, 1, 1) gives towards (0,
        // 0.71, 0.71), side (1, 0, 0) and up (0, 0.71, -0.71), so the light travels along (0,
        // -0.71, -0.71). The sun must not stand straight above, where the cross product is zero
        // and has no direction.
        var towards = Vector3.Normalize(new Vector3(-look.Sun[0], look.Sun[1], look.Sun[2]));
        var side = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, towards));
        var up = Vector3.Cross(towards, side);
        // Lights shine along -z.
        AddLight("Directional light", PunctualLightType.Directional, Colours.Of(look.Light), 1).LocalTransform =
            new Matrix4x4(side.X, side.Y, side.Z, 0, up.X, up.Y, up.Z, 0, towards.X, towards.Y, towards.Z, 0, 0, 0, 0, 1);
    }

    Node AddLight(string name, PunctualLightType type, Vector4 colour, float intensity)
    {
        var node = _stage.CreateNode(name);
        node.PunctualLight = node.LogicalParent.CreatePunctualLight(type);
        node.PunctualLight.Color = colour.AsVector3();
        node.PunctualLight.Intensity = intensity;
        return node;
    }

    Node Add(string name, Paint paint, SolidMesh solid) => Add(name, [new(paint, solid)]);

    Node Add(string name, IEnumerable<KeyValuePair<Paint, SolidMesh>> parts)
    {
        var node = _stage.CreateNode(name);
        node.Mesh = MeshOf(name, parts);
        return node;
    }

    /// <summary>
    /// Rounding comes last, so that neither snow nor averaging can take corners off the fine grid
    /// again. The given solids are changed in place, not copied.
    /// </summary>
    Mesh MeshOf(string name, IEnumerable<KeyValuePair<Paint, SolidMesh>> parts) => _file.AddMesh(name, parts.Select(part =>
    {
        if (_map.Snow)
            Snow.FallOn(part.Value, part.Key);
        part.Value.AverageOutwards();
        Round(part.Value);
        return (_map.Snow && part.Key == Paints.Roof ? Paints.WhiteRoof : part.Key, part.Value);
    }));

    /// <summary>To millimetres, and normals as finely. Nobody sees more, and it can be packed better for a release.</summary>
    static void Round(SolidMesh solid)
    {
        // A power of two, so that rounded values are exact as floats: 1.2345 becomes 1264 / 1024 =
        // 1.234375. Each part of a normal moves by less than 0.0005, and its length is not set to
        // 1 again.
        const float steps = 1024;
        foreach (ref var corner in CollectionsMarshal.AsSpan(solid.Corners))
            (corner.Position, corner.Normal) = (Vector3.Round(corner.Position * steps) / steps, Vector3.Round(corner.Normal * steps) / steps);
    }

    /// <summary>What people stand on.</summary>
    static JsonObject Solid() => new() { ["layer"] = "Terrain", ["collider"] = "mesh" };
}
