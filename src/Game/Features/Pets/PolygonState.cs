using System.Numerics;

namespace Game.Features.Pets;

/// <summary>Draws the five attributes of a pet as a shape with five corners: the higher one is, the further out its corner.</summary>
public sealed class PolygonState : Component
{
    /// <summary>Where the corner of an attribute of 144 lies.</summary>
    const float _MaxQualificationLenght = 60;

    /// <summary>Around from the right, against the clock: intelligence, agility, power, endurance and spirit.</summary>
    static readonly Vector3[] Directions =
    [
        new(0.95105654f, 0.309017f, 0), new(0, 1, 0), new(-0.9510565f, 0.30901703f, 0), new(-0.5877854f, -0.8090168f, 0), new(0.58778507f, -0.8090171f, 0),
    ];

    static readonly Vector2[] Texels = [new(0.5f, 0.5f), new(0, 0), new(0, 1)];

    /// <summary>In the middle, and at the corners.</summary>
    public Colour InnerColour { get; set; } = Colour.White;

    public Colour OuterColour { get; set; } = Colour.White;

    public int Intelligence { get; set; }

    public int Agility { get; set; }

    public int Power { get; set; }

    public int Endurance { get; set; }

    public int Spirit { get; set; }

    /// <summary>Shows the attributes as they are now.</summary>
    public void UpdateView() => DrawPentagon([RadiusOf(Intelligence), RadiusOf(Agility), RadiusOf(Power), RadiusOf(Endurance), RadiusOf(Spirit)]);

    public static float RadiusOf(int value) => (int)(MathF.Sqrt(Math.Max(0, value)) + 0.5f) * _MaxQualificationLenght / 12;

    void DrawPentagon(ReadOnlySpan<float> radii)
    {
        var renderer = Node.GetOrAdd<MeshRenderer>();
        renderer.SharedMaterial ??= new Material(nameof(PolygonState), "Unlit/Transparent Colored");
        var mesh = renderer.OwnMesh;
        mesh.Clear();
        for (var i = 0; i < radii.Length; i++)
        {
            var next = (i + 1) % radii.Length;
            mesh.AddTriangle(
                mesh.Add(Vector3.Zero, Texels[0], InnerColour),
                mesh.Add(Directions[i] * radii[i], Texels[1], OuterColour),
                mesh.Add(Directions[next] * radii[next], Texels[2], OuterColour));
        }
        mesh.RecalculateNormals();
    }
}
