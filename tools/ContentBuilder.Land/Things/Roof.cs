using System.Numerics;

namespace ContentBuilder.Land.Things;

/// <summary>A bent roof with four slopes, round tiles and ridges whose ends turn up.</summary>
/// <param name="Eave">The height of its lower edge.</param>
/// <param name="Ridge">Half the length of the ridge; 0 for a roof with a point.</param>
record Roof(float Length, float Depth, float Eave, float Top, float Ridge, Vector4 Tiles)
{
    const float TilePicture = 1.04f, TileRows = 2.1f, RidgeWidth = 0.11f;

    static readonly Vector4 EaveTiles = Colours.Of("4E618A"), Board = Colours.Of("D9D6DC");

    /// <summary>One of several over a gate, which needs fewer corners.</summary>
    public bool IsSmall { get; init; }

    /// <summary>Where lanterns hang at its front edge, along x. Further in, it would hide them from above.</summary>
    public float[] Lanterns { get; init; } = [];

    public void AddTo(Model model)
    {
        foreach (var x in Lanterns)
            Lantern.Hang(model, new Vector3(x, Eave - 0.08f, Depth / 2 - 0.04f), 0.8f);
        for (var side = 0; side < 4; side++)
            AddSlope(model, side);
        if (IsSmall)
            model.Plain.Tube([new(-Ridge - 0.22f, Top + 0.24f, 0, 0.03f), new(-Ridge - 0.12f, Top + 0.07f, 0, 0.06f), new(-Ridge, Top + 0.02f, 0, 0.08f),
                new(Ridge, Top + 0.02f, 0, 0.08f), new(Ridge + 0.12f, Top + 0.07f, 0, 0.06f), new(Ridge + 0.22f, Top + 0.24f, 0, 0.03f)], 4, Colours.Ridge);
        else if (Ridge > 0)
            model.Plain.Tube([new(-Ridge - 0.34f, Top + 0.34f, 0, 0.035f), new(-Ridge - 0.22f, Top + 0.12f, 0, 0.08f), new(-Ridge, Top + 0.03f, 0, RidgeWidth),
                new(0, Top - 0.02f, 0, RidgeWidth), new(Ridge, Top + 0.03f, 0, RidgeWidth), new(Ridge + 0.22f, Top + 0.12f, 0, 0.08f), new(Ridge + 0.34f, Top + 0.34f, 0, 0.035f)], 6, Colours.Ridge);
        else
            model.Plain.Lathe(new Vector3(0, Top - 0.06f, 0), [new(0.14f, 0), new(0.16f, 0.08f), new(0.07f, 0.14f), new(0.1f, 0.26f), new(0, 0.44f)], 8, Colours.Gold);
    }

    void AddSlope(Model model, int side)
    {
        var isLong = side % 2 == 0;
        var (columns, rows, steps, sides) = IsSmall ? (isLong ? 4 : 3, 3, 3, 4) : (isLong ? 10 : 6, 6, 6, 6);
        var reach = isLong ? Depth / 2 : Length / 2 - Ridge;
        model[Paints.Roof].Sheet(columns, rows, (u, v) => At(side, 2 * u - 1, 1 - v), (u, v) =>
        {
            var point = At(side, 2 * u - 1, 1 - v);
            return new Vector2((isLong ? point.X : point.Z) / TilePicture, (1 - v) * reach * 1.2f / TileRows);
        }, (_, v) => Vector4.Lerp(Tiles, EaveTiles, Math.Clamp(1.6f - v * 7, 0, 1)));
        model.Plain.Sheet(columns, 1, (u, v) => At(side, 2 * u - 1, 1) - new Vector3(0, 0.08f * (1 - v), 0), Board);
        model.Plain.Tube([.. Enumerable.Range(0, steps + 1).Select(step => Hip(side, (float)step / steps))], sides, Colours.Ridge);
    }

    /// <summary>A point of the roof: q runs from the ridge (0) to the eave (1), u from end to end of the slope.</summary>
    Vector3 At(int side, float u, float q)
    {
        float x = float.Lerp(Ridge, Length / 2, q), z = q * Depth / 2;
        var y = Eave + (Top - Eave) * MathF.Pow(1 - q, 1.45f) + 0.25f * MathF.Pow(MathF.Abs(u), 5) * q * q * q;
        return side switch
        {
            0 => new Vector3(u * x, y, z),
            1 => new Vector3(x, y, -u * z),
            2 => new Vector3(-u * x, y, -z),
            _ => new Vector3(-x, y, u * z),
        };
    }

    /// <summary>The tube on the edge between two slopes, which curls up beyond the eave.</summary>
    Vector4 Hip(int side, float share)
    {
        var q = share * 1.07f;
        var point = At(side, 1, MathF.Min(q, 1));
        if (q > 1)
            point += Vector3.Normalize(new Vector3(point.X, 0, point.Z)) * 0.16f + new Vector3(0, 0.13f, 0);
        return new Vector4(point + new Vector3(0, 0.03f, 0), q > 1 ? 0.035f : 0.075f);
    }
}
