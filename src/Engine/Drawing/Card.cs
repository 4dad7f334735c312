using System.Numerics;

namespace Engine;

/// <summary>A small piece of paper with a picture, bent along its length: one petal or leaf.</summary>
[InFile("card")]
public sealed class Card : MeshRenderer
{
    const int Pieces = 3;

    public Card() => Fold();

    public Vector2 Size { get; set { field = value; Fold(); } } = Vector2.One;

    /// <summary>How far the tip is turned up against the foot, in degrees.</summary>
    public float Bend { get; set { field = value; Fold(); } }

    void Fold()
    {
        Span<Vector3> spine = stackalloc Vector3[Pieces + 1];
        for (var i = 1; i <= Pieces; i++)
        {
            var (sine, cosine) = MathF.SinCos(Bend * ((i - 1f) / (Pieces - 1) - 0.5f) * MathF.PI / 180);
            spine[i] = spine[i - 1] + new Vector3(0, cosine, -sine) * Size.Y / Pieces;
        }
        var (middle, half) = (spine[^1] / 2, new Vector3(Size.X / 2, 0, 0));
        var mesh = new Mesh("card");
        for (var i = 0; i <= Pieces; i++)
        {
            mesh.Add(spine[i] - middle - half, new Vector2(0, 1 - (float)i / Pieces), Tint.White);
            mesh.Add(spine[i] - middle + half, new Vector2(1, 1 - (float)i / Pieces), Tint.White);
            if (i > 0)
                mesh.AddQuad(i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2);
        }
        SharedMesh = mesh;
    }
}
