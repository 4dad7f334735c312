using System.Numerics;
using System.Runtime.InteropServices;

namespace ContentBuilder.Shapes;

/// <summary>A corner as models hold it.</summary>
/// <param name="Colour">As it is painted; the fourth number is 1 on heads.</param>
record struct Corner(Vector3 Position, Vector3 Normal, Vector4 Colour)
{
    /// <summary>Off every picture.</summary>
    public static readonly Vector2 Nowhere = new(-1, -1);

    /// <summary>The normal averaged over hard edges, for the ink line.</summary>
    public Vector3 Outward = Normal;

    /// <summary>The place in the picture that its material has, if any.</summary>
    public Vector2 Place = Nowhere;

    /// <summary>The way to its second place, for what moves by itself.</summary>
    public Vector2 Sway;

    /// <summary>The middle of the crown it belongs to, if any: the game shows a crown right before the eye as a whole or not at all.</summary>
    public Vector3? Middle;

    public Bones Bones;

    /// <summary>The number of the part it belongs to, kept when a mesh gets smaller.</summary>
    public int Part;

    public static Corner Mix(in Corner a, in Corner b, float share) => new(
        Vector3.Lerp(a.Position, b.Position, share), Direction(a.Normal, b.Normal, share), Vector4.Lerp(a.Colour, b.Colour, share))
    {
        Outward = Direction(a.Outward, b.Outward, share),
        Place = Vector2.Lerp(a.Place, b.Place, share),
        Part = a.Part,
        Bones = new Bones().With(a.Bones, 1 - share).With(b.Bones, share),
    };

    static Vector3 Direction(Vector3 a, Vector3 b, float share)
    {
        var way = Vector3.Lerp(a, b, share);
        return way.LengthSquared() > 1e-6f ? Vector3.Normalize(way) : a;
    }
}

/// <summary>The two bones that carry a corner.</summary>
record struct Bones(int First, int Second, float FirstWeight, float SecondWeight)
{
    /// <summary>How much of the corner the first bone carries.</summary>
    public readonly float FirstShare => FirstWeight + SecondWeight > 0 ? FirstWeight / (FirstWeight + SecondWeight) : 1;

    /// <summary>A third bone replaces the weaker one if it carries more.</summary>
    public readonly Bones With(int bone, float weight) =>
        weight <= 0 ? this
        : bone == First && FirstWeight > 0 ? this with { FirstWeight = MathF.Max(FirstWeight, weight) }
        : bone == Second && SecondWeight > 0 ? new Bones(First, Second, FirstWeight, MathF.Max(SecondWeight, weight)).Sorted()
        : weight > FirstWeight ? new Bones(bone, First, weight, FirstWeight)
        : weight > SecondWeight ? this with { Second = bone, SecondWeight = weight }
        : this;

    public readonly Bones With(Bones other, float share) =>
        With(other.First, other.FirstShare * share).With(other.Second, (1 - other.FirstShare) * share);

    readonly Bones Sorted() => SecondWeight > FirstWeight ? new Bones(Second, First, SecondWeight, FirstWeight) : this;
}

/// <summary>Triangles of one material in glTF's space: right-handed, y up, counter-clockwise from outside.</summary>
class SolidMesh
{
    public List<Corner> Corners { get; } = [];

    public List<int> Indices { get; } = [];

    public int Triangles => Indices.Count / 3;

    public int Add(in Corner corner)
    {
        Corners.Add(corner);
        return Corners.Count - 1;
    }

    public void Triangle(int a, int b, int c) => Indices.AddRange([a, b, c]);

    public void Quad(int a, int b, int c, int d)
    {
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    public void Add(SolidMesh other) => Add(other, Matrix4x4.Identity);

    public void Add(SolidMesh other, in Matrix4x4 place)
    {
        var first = Corners.Count;
        Matrix4x4.Invert(place, out var back);
        var turn = Matrix4x4.Transpose(back);
        foreach (var corner in other.Corners)
            Corners.Add(corner with
            {
                Position = Vector3.Transform(corner.Position, place),
                Normal = Vector3.Normalize(Vector3.TransformNormal(corner.Normal, turn)),
                Outward = Vector3.Normalize(Vector3.TransformNormal(corner.Outward, turn)),
                Middle = corner.Middle is { } middle ? Vector3.Transform(middle, place) : null,
            });
        foreach (var index in other.Indices)
            Indices.Add(first + index);
    }

    /// <summary>
    /// The same without triangles that lie upside down between their neighbours, as some do at sharp edges: of those the ink line's
    /// inside would be seen, a black speck.
    /// </summary>
    public SolidMesh WithoutFolds()
    {
        var normals = new Vector3[Triangles];
        var sides = new Dictionary<(int, int), int>();
        for (var i = 0; i < Indices.Count; i++)
            sides[(Indices[i], Indices[Next(i)])] = i / 3;
        for (var triangle = 0; triangle < normals.Length; triangle++)
        {
            var (a, b, c) = (At(triangle * 3), At(triangle * 3 + 1), At(triangle * 3 + 2));
            normals[triangle] = Vector3.Normalize(Vector3.Cross(b - a, c - a));
        }
        var mesh = new SolidMesh();
        mesh.Corners.AddRange(Corners);
        for (var triangle = 0; triangle < normals.Length; triangle++)
        {
            var (against, outwards) = (0f, Vector3.Zero);
            for (var i = triangle * 3; i < triangle * 3 + 3; i++)
            {
                if (sides.TryGetValue((Indices[Next(i)], Indices[i]), out var beside) && Vector3.Dot(normals[triangle], normals[beside]) is < -0.1f and var turned)
                    against -= turned;
                outwards += Corners[Indices[i]].Normal;
            }
            // The sides of a thin pole are turned away from each other, too, but not as far.
            if (against < 1.2f && (against == 0 || Vector3.Dot(normals[triangle], outwards) > -0.1f))
                mesh.Indices.AddRange(Indices.GetRange(triangle * 3, 3));
        }
        return mesh;

        static int Next(int index) => index % 3 == 2 ? index - 2 : index + 1;

        Vector3 At(int index) => Corners[Indices[index]].Position;
    }

    /// <summary>Corners at the same place get the same way outwards, or the ink line would tear at hard edges.</summary>
    public void AverageOutwards()
    {
        var sums = new Dictionary<(int, int, int), Vector3>();
        var corners = CollectionsMarshal.AsSpan(Corners);
        foreach (ref var corner in corners)
            CollectionsMarshal.GetValueRefOrAddDefault(sums, Cell(corner), out _) += corner.Normal;
        foreach (ref var corner in corners)
        {
            var sum = sums[Cell(corner)];
            corner.Outward = sum.LengthSquared() > 1e-4f ? Vector3.Normalize(sum) : corner.Normal;
        }

        static (int, int, int) Cell(in Corner corner)
        {
            var cell = corner.Position * 2000;
            return ((int)MathF.Round(cell.X), (int)MathF.Round(cell.Y), (int)MathF.Round(cell.Z));
        }
    }
}
