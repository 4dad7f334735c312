using System.Text.Json.Nodes;
using ContentBuilder.Shapes;

namespace ContentBuilder.Land;

/// <summary>The materials of what stands on the land, besides the plain one.</summary>
static class Paints
{
    const string Fronts = "ArtResources/Land/fronts";

    public static readonly Paint Roof = new("Paint/Scenery", Textured(TileKind.Folder + "roof"));

    /// <summary>The same in a land of snow.</summary>
    public static readonly Paint WhiteRoof = new("Paint/Scenery", Textured(TileKind.Folder + "white roof"));

    /// <summary>Rock so large that one stands before it as before a wall.</summary>
    public static readonly Paint Cliff = new("Paint/Scenery", Textured(TileKind.Folder + "cliff"));

    /// <summary>What shines when it gets dark.</summary>
    public static readonly Paint Glow = new("Paint/Scenery", new JsonObject { ["numbers"] = new JsonObject { ["glow"] = 1 } });

    /// <summary>Small lights in the air.</summary>
    public static readonly Paint Spark = new("Paint/Halo");

    public static readonly Paint Grass = new("Paint/Grass");

    /// <summary>What hangs from trees, before whoever walks behind them.</summary>
    public static readonly Paint Leaves = new("Paint/Leaves");

    /// <summary>What lies flat on ground and water.</summary>
    public static readonly Paint Litter = new("Paint/Litter");

    /// <summary>Over the doors of houses.</summary>
    public static readonly Paint Signs = new("Paint/Scenery", Textured(Fronts));

    public static readonly Paint Written = new("Paint/Scenery", Textured(TileKind.Folder + "writing"));

    public static readonly Paint Sky = new("Paint/Sky", new JsonObject { ["textures"] = new JsonObject { ["ridges"] = TileKind.Folder + "ridges" } });

    /// <summary>Doors and windows, with light behind their paper when it gets dark.</summary>
    public static readonly Paint Windows = new("Paint/Scenery", Textured(Fronts, glow: 0.85f));

    static JsonObject Textured(string picture, float glow = 0) => new()
    {
        ["textures"] = new JsonObject { ["_MainTex"] = picture },
        ["numbers"] = new JsonObject { ["glow"] = glow },
    };
}
