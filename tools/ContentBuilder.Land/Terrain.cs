using System.Numerics;

namespace ContentBuilder.Land;

/// <summary>The lie of a map's land: where water and paths are, how high the ground is and what shades it.</summary>
class Terrain(MapFile map, IReadOnlyList<Footprint> footprints)
{
    public const float WaterLevel = -0.24f;

    /// <summary>Metres from the water's edge where banks begin and where they end, below the surface.</summary>
    public const float BankTop = 0.55f, BankFoot = -0.35f;

    const float BankDepth = 0.5f;

    readonly Squares<Footprint[]> _shading = new((middle, size) => [.. footprints.Where(footprint => footprint.Distance(middle) - size <= footprint.Softness)]);

    public float Size => map.Size;

    public Brushwork Water { get; } = new(map.Water, melt: 1.6f, wobble: 0.22f);

    public Terraces Terraces { get; } = new(map.Terraces);

    public Brushwork Paths { get; } = new(map.Paths, melt: 1.4f, wobble: 0.3f);

    /// <summary>The height of what one sees from above: ground or water.</summary>
    public float Height(Vector2 point) => MathF.Max(BedHeight(point), WaterLevel);

    /// <summary>The height of the ground, also below the water.</summary>
    public float BedHeight(Vector2 point) => Terraces.HeightAt(point) - BankDepth * Math.Clamp((BankTop - Water.Distance(point)) / (BankTop - BankFoot), 0, 1);

    /// <summary>How far the light is taken away beside what stands there, from 0 to 1.</summary>
    public float ShadeAt(Vector2 point)
    {
        var light = 1 - Terraces.ShadeAt(point);
        foreach (var footprint in _shading.At(point))
            light *= 1 - footprint.ShadeAt(point);
        return 1 - light;
    }
}

/// <summary>The ground that a thing takes up: a box turned by some radians, and how far beside it light is missing.</summary>
/// <param name="isClump">Light falls between its stalks, so that there is no box to be seen: it is darkest in its middle.</param>
class Footprint(Vector2 centre, Vector2 half, float turn, float softness, bool isClump)
{
    readonly Matrix3x2 _back = Matrix3x2.CreateTranslation(-centre) * Matrix3x2.CreateRotation(turn);

    public float Softness => softness;

    public float Distance(Vector2 point)
    {
        var local = Vector2.Abs(Vector2.Transform(point, _back)) - half;
        return Vector2.Max(local, Vector2.Zero).Length() + MathF.Min(MathF.Max(local.X, local.Y), 0);
    }

    /// <summary>How much of the light it takes away, from 0 to 1.</summary>
    public float ShadeAt(Vector2 point)
    {
        var way = isClump ? (Vector2.Transform(point, _back) / (half + new Vector2(softness))).LengthSquared() : MathF.Max(Distance(point), 0) / softness;
        return way < 1 ? 0.5f * (1 - way) * (1 - way) : 0;
    }
}
