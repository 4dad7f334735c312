using System.Numerics;

namespace ContentBuilder.Shapes;

/// <summary>Shapes melted into one closed body of one colour. Ink lines appear where parts meet.</summary>
record Part(Vector3 Colour, params Shape[] Shapes)
{
    public Part(string colour, params Shape[] shapes) : this(Tone.Of(colour), shapes) { }

    /// <summary>Over this difference of distance a second bone takes part in the movement.</summary>
    const float BoneReach = 0.1f;

    /// <summary>Fine enough for the narrow edges of belts and hems.</summary>
    const float StripGrid = 0.015f;

    /// <summary>The rounding where something is hollowed out.</summary>
    const float HollowEdge = 0.02f;

    /// <summary>How near to the surface of the whole body a corner lies on that, not on a cut.</summary>
    const float OnBody = 0.002f;

    /// <summary>How far apart shapes still flow together.</summary>
    public float Melt { get; init; } = 0.04f;

    /// <summary>How much thicker it is than its shapes: belts, hems and cuffs are the body again, thicker, between two planes.</summary>
    public float Thicker { get; init; }

    /// <summary>What lies in front of these planes is cut off.</summary>
    public Plane[] Cuts { get; init; } = [];

    /// <summary>What is taken out of the body, softly.</summary>
    public Shape[] Hollows { get; init; } = [];

    /// <summary>Soft colours on the surface, the last one on top.</summary>
    public Patch[] Patches { get; init; } = [];

    /// <summary>Shapes that are not seen but take part in the movement, such as legs under a skirt.</summary>
    public Shape[] Carriers { get; init; } = [];

    /// <summary>How far apart the corners stand; set it only where the thinnest shape tells nothing.</summary>
    public float Grid { get; init; }

    /// <summary>On heads light is softer, and a face is painted on their front.</summary>
    public bool IsHead { get; init; }

    /// <summary>Hides whatever is inside it, even what moves on its own, such as legs in a skirt.</summary>
    public bool Covers { get; init; }

    /// <summary>The same part, carried by one bone alone.</summary>
    public Part On(int bone) => this with { Shapes = [.. Shapes.Select(shape => shape with { Bone = bone })] };

    /// <summary>The same part on the other side, on the same bones.</summary>
    public Part Mirrored() => this with
    {
        Shapes = [.. Shapes.Select(static shape => shape.Mirrored)],
        Hollows = [.. Hollows.Select(static shape => shape.Mirrored)],
        Carriers = [.. Carriers.Select(static shape => shape.Mirrored)],
        Patches = [.. Patches.Select(static patch => patch with { Where = patch.Where.Mirrored })],
        Cuts = [.. Cuts.Select(static cut => cut with { Normal = cut.Normal with { X = -cut.Normal.X } })],
    };

    /// <summary>It and its mirror image on one bone.</summary>
    public Part[] BothSides(int bone) => [On(bone), Mirrored().On(bone)];

    /// <summary>What lies between two heights of the same part, a little thicker and of another colour.</summary>
    public Part Band(Vector3 colour, float low, float high, float thicker = 0.02f) =>
        Strip(colour, new Vector3(0, low, 0), new Vector3(0, high, 0), thicker);

    /// <summary>What lies between two points, cut across the way from one to the other.</summary>
    public Part Strip(Vector3 colour, Vector3 from, Vector3 to, float thicker = 0.02f)
    {
        var way = Vector3.Normalize(to - from);
        return this with
        {
            Colour = colour,
            Patches = [],
            Thicker = Thicker + thicker,
            Grid = StripGrid,
            Cuts = [.. Cuts, Cut.Beyond(way, to), Cut.Beyond(-way, from)],
        };
    }

    public float Distance(Vector3 point)
    {
        var distance = Uncut(point);
        foreach (var hollow in Hollows)
            distance = -Smooth(-distance, hollow.Distance(point), HollowEdge);
        foreach (var cut in Cuts)
            distance = MathF.Max(distance, Plane.DotCoordinate(cut, point));
        return distance;
    }

    /// <summary>The way out of the body.</summary>
    public Vector3 Slope(Vector3 point) => Slope(Distance, point);

    /// <summary>
    /// The place on the edge of a cut that lies nearest, or null without one in reach. Corners of a grid alone would leave teeth there.
    /// </summary>
    public Vector3? EdgeNear(Vector3 point, float reach)
    {
        foreach (var cut in Cuts)
        {
            if (MathF.Abs(Plane.DotCoordinate(cut, point)) > reach || MathF.Abs(Uncut(point)) > reach)
                continue;
            var edge = point;
            for (var i = 0; i < 3; i++)
            {
                var slope = Slope(Uncut, edge);
                var (above, outside) = (Plane.DotCoordinate(cut, edge), Uncut(edge));
                // The shortest way that leads onto the plane and onto the body at once.
                float steep = slope.LengthSquared(), common = Vector3.Dot(slope, cut.Normal), room = steep - common * common;
                if (room < 0.1f * steep)
                    break;
                edge -= slope * ((outside - common * above) / room) + cut.Normal * ((steep * above - common * outside) / room);
            }
            if (Vector3.Distance(edge, point) < reach && MathF.Abs(Uncut(edge)) < 0.1f * reach && Cuts.All(other => Plane.DotCoordinate(other, edge) < 0.1f * reach))
                return edge;
        }
        return null;
    }

    /// <summary>The distance before anything is taken away.</summary>
    float Uncut(Vector3 point)
    {
        var distance = Shapes[0].Distance(point);
        for (var i = 1; i < Shapes.Length; i++)
            distance = Smooth(distance, Shapes[i].Distance(point), Melt);
        return distance - Thicker;
    }

    static Vector3 Slope(Func<Vector3, float> distance, Vector3 point)
    {
        const float step = 0.002f;
        var slope = new Vector3(
            distance(point with { X = point.X + step }) - distance(point with { X = point.X - step }),
            distance(point with { Y = point.Y + step }) - distance(point with { Y = point.Y - step }),
            distance(point with { Z = point.Z + step }) - distance(point with { Z = point.Z - step })) / (2 * step);
        return slope.LengthSquared() > 1e-8f ? slope : Vector3.UnitY;
    }

    public Corner CornerAt(Vector3 point)
    {
        // A cloth is lit as one, up to where it is cut off.
        var outward = Vector3.Normalize(Cuts.Length > 0 && MathF.Abs(Uncut(point)) < OnBody ? Slope(Uncut, point) : Slope(point));
        // So is hair, whose edge around the face is too thin for a shade of its own.
        var normal = Hollows.Length > 0 ? Vector3.Normalize(Slope(Uncut, point)) : outward;
        var colour = Colour;
        foreach (var patch in Patches)
            colour = Vector3.Lerp(colour, patch.Colour, patch.Strength(point));
        return new Corner(point, normal, new Vector4(colour, IsHead ? 1 : 0)) { Outward = outward, Bones = BonesAt(point) };
    }

    public Box Bounds => Shapes.Select(static shape => shape.Bounds).Aggregate(static (all, box) => all.With(box)).Grown(Thicker + Melt / 2);

    public Bones BonesAt(Vector3 point)
    {
        var nearest = float.MaxValue;
        foreach (var shape in Shapes)
            nearest = MathF.Min(nearest, shape.Distance(point));
        var bones = new Bones();
        foreach (var shape in Shapes.Concat(Carriers))
        {
            var share = MathF.Max(0, 1 - (shape.Distance(point) - nearest) / BoneReach);
            bones = bones.With(shape.Bone, share * share);
        }
        return bones;
    }

    /// <summary>The smaller of two distances, rounded where they meet.</summary>
    static float Smooth(float a, float b, float melt)
    {
        var near = MathF.Max(melt - MathF.Abs(a - b), 0);
        return melt > 0 ? MathF.Min(a, b) - near * near / (4 * melt) : MathF.Min(a, b);
    }
}

/// <summary>A colour that fades out towards the edge of a shape.</summary>
/// <param name="Softness">How wide the edge is.</param>
record Patch(Vector3 Colour, Shape Where, float Softness = 0.04f, float Opacity = 1)
{
    public Patch(string colour, Shape where, float softness = 0.04f, float opacity = 1) : this(Tone.Of(colour), where, softness, opacity) { }

    public float Strength(Vector3 point)
    {
        var share = Math.Clamp(0.5f - Where.Distance(point) / Softness, 0, 1);
        return share * share * (3 - 2 * share) * Opacity;
    }
}

/// <summary>Where parts are cut off.</summary>
static class Cut
{
    public static Plane Below(float height) => new(-Vector3.UnitY, height);

    public static Plane Above(float height) => new(Vector3.UnitY, -height);

    public static Plane Behind(float depth) => new(-Vector3.UnitZ, depth);

    public static Plane InFront(float depth) => new(Vector3.UnitZ, -depth);

    /// <summary>Whoever goes on this way from a point is cut off.</summary>
    public static Plane Beyond(Vector3 way, Vector3 point) => new(way, -Vector3.Dot(way, point));
}

/// <summary>Colours as they are painted, red, green and blue from 0 to 1.</summary>
static class Tone
{
    public static Vector3 Of(string hex)
    {
        var number = Convert.ToInt32(hex, 16);
        return new Vector3(number >> 16, number >> 8 & 255, number & 255) / 255;
    }
}
