using System.Numerics;
using SkiaSharp;

namespace ContentBuilder.Land;

/// <summary>Paints the ground of a map as on an old chart: washes on paper, with ink along shores, paths and terraces.</summary>
/// <param name="pen">How wide its lines are drawn; 1 for the small round maps.</param>
class PlanLand(MapFile map, Terrain terrain, float pen = 1)
{
    const int Oversampling = 2;

    static readonly Vector3 Paper = Colour("F1E6CA"), Meadow = Colour("C6CFA2"), Height = Colour("E6DDB6"), Path = Colour("EBD09A"),
        Edge = Colour("A98B5C"), Ink = Colour("2B2530"), Foam = Colour("EEF3E4"), Day = Colour("FFFAEE");

    readonly Vector3 _meadow = map.Snow ? Colour("DDE3E2") : map.Rock ? Colour("B9ADA4") : Meadow;

    /// <summary>What the usual light of day leaves of the colours; elsewhere they are colder or warmer.</summary>
    readonly Vector3 _light = (map.Looks is [var noon, ..] ? Colour(noon.Light) : Day) / Day;

    readonly Vector3 _shallow = Colour(map.Looks is [var day, ..] ? day.Shallow : "C3D6C8"), _deep = Colour(map.Looks is [var look, ..] ? look.Deep : "7CA5A0");

    /// <param name="reach">How many metres are seen from the middle to each side.</param>
    /// <param name="edge">How near its edge the paper is at a place, given in shares of the reach: from 1 on it is bare.</param>
    public SKBitmap Draw(SKSizeI size, Vector2 middle, Vector2 reach, Func<Vector2, float> edge)
    {
        var (wide, high) = (size.Width * Oversampling, size.Height * Oversampling);
        var colours = new SKColor[wide * high];
        var metre = wide / 2f / reach.X;
        Parallel.For(0, high, row =>
        {
            for (var column = 0; column < wide; column++)
            {
                var offset = new Vector2(column + 0.5f - wide / 2f, high / 2f - row - 0.5f) / metre;
                var colour = Vector3.Lerp(At(middle + offset, metre) * _light, Paper, 0.75f * Smooth(0.82f, 1.05f, edge(offset / reach)));
                colours[row * wide + column] = new SKColor(Byte(colour.X), Byte(colour.Y), Byte(colour.Z));
            }
        });
        using var large = new SKBitmap(wide, high, SKColorType.Rgba8888, SKAlphaType.Premul) { Pixels = colours };
        var result = new SKBitmap(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        large.ScalePixels(result, new SKSamplingOptions(SKFilterMode.Linear));
        return result;
    }

    /// <param name="metre">In points of the picture.</param>
    Vector3 At(Vector2 point, float metre)
    {
        var (water, path, cloud) = (terrain.Water.Distance(point), terrain.Paths.Distance(point), Noise.Clouds(point * 0.14f, 31));
        // A brush presses harder here and there.
        var nib = (0.6f + 1.1f * Noise.At(point * 0.5f, 32)) * 1.7f * pen;
        if (water < 0)
        {
            var blue = Vector3.Lerp(_shallow, _deep, Smooth(0, 3.2f, -water) * (0.7f + 0.5f * cloud));
            return Line(Line(blue, Foam, water + 0.75f, 0.6f * nib, 0.7f), Ink, water, nib, 0.85f);
        }
        var height = terrain.Terraces.HeightAt(point);
        var ground = Vector3.Lerp(Vector3.Lerp(Paper, _meadow, Math.Clamp(0.35f + cloud, 0, 1)), Height, Math.Clamp(height * 0.3f, 0, 0.8f));
        if (path < 0)
            ground = Vector3.Lerp(ground, Path, 0.9f);
        ground = Line(ground, Edge, path, 0.8f * nib, Noise.At(point * 1.1f, 33) > 0.4f ? 0.75f : 0.15f);
        if (height > terrain.Terraces.HeightAt(point - new Vector2(0, 2.4f * pen / metre)) || height != terrain.Terraces.HeightAt(point + new Vector2(1.6f * pen / metre, 0)))
            ground = Vector3.Lerp(ground, Ink, 0.6f);
        return Line(ground, Ink, water, nib, 0.85f);

        Vector3 Line(Vector3 under, Vector3 colour, float distance, float width, float strength) =>
            Vector3.Lerp(under, colour, strength * (1 - Smooth(width * 0.5f, width * 0.5f + 1, MathF.Abs(distance) * metre)));
    }

    static float Smooth(float from, float to, float value)
    {
        var share = Math.Clamp((value - from) / (to - from), 0, 1);
        return share * share * (3 - 2 * share);
    }

    static byte Byte(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);

    static Vector3 Colour(string hex) => Colours.Of(hex).AsVector3();
}
