namespace Engine;

/// <summary>The two ways to draw the world; as a number, the level of quality.</summary>
public enum Painting
{
    /// <summary>For devices that draw on the processor: the ground is painted once, light is worked out per corner, and slow ones stretch a smaller picture.</summary>
    Light,

    /// <summary>Shadows of the sun, ink lines around everything, grain in every stroke.</summary>
    Full,
}

static class GraphicsAdapters
{
    static readonly string[] OnProcessor = ["llvmpipe", "softpipe", "swrast", "swiftshader", "software", "gdi generic", "basic render"];

    /// <summary>The way to draw that a device, known by its name, can keep up with.</summary>
    public static Painting PaintingFor(string adapter) =>
        OnProcessor.Any(name => adapter.Contains(name, StringComparison.OrdinalIgnoreCase)) ? Painting.Light : Painting.Full;
}
