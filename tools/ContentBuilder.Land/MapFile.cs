using System.Text.Json.Nodes;

namespace ContentBuilder.Land;

/// <summary>
/// A map as its author writes it. Places are x (east) and z (north) in metres; turns are degrees, clockwise from the north.
/// </summary>
record MapFile
{
    /// <summary>The name of the scene's first node: "SceneLayer" for maps to walk on, "BattleStage" for battles.</summary>
    public string Root { get; init; } = "SceneLayer";

    /// <summary>The land is a square around (0, 0) with sides of this length; at its edges the painting ends.</summary>
    public float Size { get; init; } = 88;

    /// <summary>Strokes of x, z and half the width.</summary>
    public float[][][] Water { get; init; } = [];

    public float[][][] Paths { get; init; } = [];

    /// <summary>Higher land; later terraces lie on earlier ones.</summary>
    public Terrace[] Terraces { get; init; } = [];

    /// <summary>Where people can go if nothing stands in their way.</summary>
    public float[][] Walkable { get; init; } = [];

    /// <summary>By kind, a row for each: x, z, turn and size, of which the last two may be left out.</summary>
    public Dictionary<string, float[][]> Things { get; init; } = [];

    /// <summary>By id, what people do here who are more than a row in the tables: where they walk, what they say.</summary>
    public Dictionary<string, JsonObject> People { get; init; } = [];

    /// <summary>The camera that follows the player: pan, tilt and distance.</summary>
    public float[] Camera { get; init; } = [180, 35, 15];

    /// <summary>What the large picture for the map window shows: its middle's x and z, and how many metres it is wide and high.</summary>
    public float[]? Chart { get; init; }

    /// <summary>A thin layer of it lies on everything, all year round.</summary>
    public bool Snow { get; init; }

    /// <summary>Bare rock, on which nothing grows.</summary>
    public bool Rock { get; init; }

    /// <summary>Mountains all around. Under the earth there are none.</summary>
    public bool Sky { get; init; } = true;

    /// <summary>By day, at dusk and at night.</summary>
    public Look[] Looks { get; init; } = [];

    /// <summary>Maps to walk on are named by their scene's id; battle stages have none.</summary>
    public static int IdOf(string name) => int.TryParse(name, out var id) ? id : 0;

    public static MapFile Read(string file)
    {
        var map = SourceFile.Json<MapFile>(file);
        map.Check(file);
        return map;
    }

    void Check(string file)
    {
        Expect(3, "a point of water or paths: x, z and half the width", Water.Concat(Paths).SelectMany(static stroke => stroke));
        Expect(2, "a corner of what is walkable: x and z", Walkable);
        Expect(2, "a corner of a terrace: x and z", Terraces.SelectMany(static terrace => terrace.Outline));
        Expect(3, "the camera: pan, tilt and distance", [Camera]);
        Expect(4, "what the large picture shows: its middle's x and z, its width and height", Chart is null ? [] : [Chart]);
        Expect(3, "the way to the sun: east, up and north", Looks.Select(static look => look.Sun));
        Expect(2, "how far one sees: where fog begins and where it is complete", Looks.Select(static look => look.Sight).OfType<float[]>());

        void Expect(int count, string what, IEnumerable<float[]> rows)
        {
            if (rows.FirstOrDefault(row => row.Length != count) is { } wrong)
                throw SourceFile.Slip(file, 0, $"[{string.Join(", ", wrong)}] is not {what}");
        }
    }
}

/// <summary>A piece of land that lies so many flights of steps above the lowest.</summary>
record Terrace(int Level, float[][] Outline);

/// <summary>The colours of light, air and water at one time of day.</summary>
/// <param name="Sun">The way towards it: east, up, north.</param>
/// <param name="Lamps">How bright lanterns and windows are, from 0 to 1.</param>
/// <param name="Sight">Fog begins and is complete so many metres from the camera.</param>
record Look(string Light, string Shade, string Fog, string Haze, string Ink, string Shallow, string Deep, float[] Sun, float Lamps, float[]? Sight = null);
