/*
 * Rebuilds a strip of quads from the subclass's world points whenever a camera is about to draw
 * it. Prepare must run before Mesh or WorldBounds are read, since both give what it built for the
 * last camera.
 */
using System.Numerics;

namespace Engine;

/// <summary>Draws a band through points that always shows its broad side to the eye.</summary>
public abstract class Ribbon : Renderer
{
    Mesh _mesh = new("ribbon");

    public float StartWidth { get; set; } = 0.1f;

    public float EndWidth { get; set; } = 0.1f;

    public Colour StartColour { get; set; } = Colour.White;

    public Colour EndColour { get; set; } = Colour.White;

    public override Mesh Mesh => _mesh;

    public override Bounds WorldBounds => _mesh.Bounds;

    public override ReadOnlySpan<Vector4> Rows => WorldRows;

    /// <summary>What both widths are multiplied with.</summary>
    private protected virtual float Scale => 1;

    /// <summary>In the world, from the start to the end.</summary>
    protected abstract ReadOnlySpan<Vector3> WorldPoints { get; }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        // A mesh of its own keeps Prepare on one ribbon from clearing the other's points.
        _mesh = new Mesh("ribbon");
    }

    internal override void Prepare(Camera camera)
    {
        _mesh.Clear();
        var points = WorldPoints;
        // One point has no direction, and share would divide by zero; the mesh stays empty.
        if (points.Length < 2)
            return;
        var scale = Scale / 2;
        for (var i = 0; i < points.Length; i++)
        {
            var share = i / (points.Length - 1f);
            var along = points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)];
            var look = camera.Orthographic ? camera.Node.Forward : points[i] - camera.Node.Position;
            var across = Vector3.Cross(look, along);
            // The floor avoids dividing by zero where the band runs straight along the view; both
            // edges then meet in the point.
            across *= float.Lerp(StartWidth, EndWidth, share) * scale / Math.Max(across.Length(), 1e-9f);
            Tint colour = Colour.Mix(StartColour, EndColour, share);
            _mesh.Add(points[i] - across, new Vector2(share, 0), colour);
            _mesh.Add(points[i] + across, new Vector2(share, 1), colour);
            // Each point adds two vertices, so i = 1 joins 0, 1, 3, 2.
            if (i > 0)
                _mesh.AddQuad(i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2);
        }
    }
}
