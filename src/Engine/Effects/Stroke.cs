using System.Numerics;

namespace Engine;

public enum StrokeFacing { Camera, Ground }

/// <summary>
/// A stroke of a brush along an arc, with a straight picture of it bent round: it is painted from its start on, stays
/// for a while and goes. Shares of its time run from 0 to 1. Sizes follow the node's scale.
/// </summary>
[InFile("stroke")]
public sealed class Stroke : Renderer
{
    /// <summary>The most degrees that one piece of the arc takes.</summary>
    const float Piece = 6;

    Mesh _mesh = new("stroke");
    double _begin;

    public float Delay { get; set; }

    /// <summary>From the first touch of the brush until the stroke is gone, in seconds.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Upright before the eye, or around the node on its own ground.</summary>
    public StrokeFacing Facing { get; set; }

    /// <summary>Where the arc's centre lies from the node, to the right and up (or ahead): for strokes that are nearly straight.</summary>
    public Vector2 Shift { get; set; }

    public float Radius { get; set; } = 1;

    public float Width { get; set; } = 0.2f;

    /// <summary>How many metres nearer to the eye it is drawn, before the body that it is about.</summary>
    public float Ahead { get; set; }

    /// <summary>Where the brush begins, in degrees: 0 is to the right, 90 on top or ahead.</summary>
    public float From { get; set; }

    /// <summary>How far it runs from there; clockwise when negative.</summary>
    public float Sweep { get; set; } = 360;

    /// <summary>How deep a stroke on the ground is, as a share of its width.</summary>
    public float Depth { get; set; } = 1;

    /// <summary>How much higher a stroke around the ground ends than it begins.</summary>
    public float Rise { get; set; }

    /// <summary>Degrees a second by which the whole stroke turns on.</summary>
    public float Spin { get; set; }

    /// <summary>How far the brush has come, as a share of the arc.</summary>
    public Curve Head { get; set; } = Curve.Parse("0:0 0.4:1");

    /// <summary>From where on the stroke is still there.</summary>
    public Curve Tail { get; set; } = Curve.Constant(0);

    /// <summary>The size over time.</summary>
    public Curve Growth { get; set; } = Curve.Constant(1);

    public ColourRun Colours { get; set; } = new();

    public bool IsAlive => Loops || Age < Duration;

    public override Mesh Mesh => _mesh;

    public override Bounds WorldBounds => _mesh.Bounds;

    public override ReadOnlySpan<Vector4> Rows => WorldRows;

    float Age => (float)(Clock.Now - _begin) - Delay;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        _begin = Clock.Now;
    }

    protected internal override void OnCopied()
    {
        base.OnCopied();
        _mesh = new Mesh("stroke");
    }

    internal override void Prepare(Camera camera)
    {
        _mesh.Clear();
        if (Age < 0 || !IsAlive)
            return;
        var time = Age / Duration % 1;
        var (tail, head) = (Tail.At(time), Head.At(time));
        if (head <= tail)
            return;
        var (right, up, rise) = Facing == StrokeFacing.Ground
            ? (Node.Right, Node.Forward * Depth, Node.Up * Rise)
            : (camera.Node.Right, camera.Node.Up, Vector3.Zero);
        var scale = MathF.Abs(Node.WorldScale.X) * Growth.At(time);
        var centre = Node.Position + (right * Shift.X + up * Shift.Y) * MathF.Abs(Node.WorldScale.X);
        Tint colour = Colours.At(time);
        var near = new Nearness(camera, Node.Position, Ahead * scale);
        var pieces = Math.Max(1, (int)MathF.Ceiling(MathF.Abs(Sweep) * (head - tail) / Piece));
        for (var i = 0; i <= pieces; i++)
        {
            var share = tail + (head - tail) * i / pieces;
            var (sine, cosine) = MathF.SinCos((From + Sweep * share + Spin * Age) * MathF.PI / 180);
            var outward = (right * cosine + up * sine) * scale;
            var middle = centre + rise * share * scale;
            // The whole picture lies between both ends, so that the brush always sets down softly and runs dry.
            _mesh.Add(near.Of(middle + outward * (Radius + Width / 2)), new Vector2((float)i / pieces, 0), colour);
            _mesh.Add(near.Of(middle + outward * (Radius - Width / 2)), new Vector2((float)i / pieces, 1), colour);
            if (i > 0)
                _mesh.AddQuad(i * 2 - 2, i * 2 - 1, i * 2 + 1, i * 2);
        }
    }
}
