using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>A soft round shadow under a unit. The full painting leaves it out, since the sun's own shadows are there.</summary>
[InFile("blobShadow")]
public sealed class BlobShadow : Component
{
    const float StepUp = 0.6f, Depth = 6;

    static readonly List<BlobShadow> All = [];

    Vector3 _place = new(float.NaN);
    float _height;

    /// <summary>Those that are enabled on active nodes.</summary>
    public static ReadOnlySpan<BlobShadow> Active => CollectionsMarshal.AsSpan(All);

    /// <summary>The shadow's radius in metres.</summary>
    public float Girth { get; set; } = 0.5f;

    /// <summary>How far above the ground it lies.</summary>
    public float HoverHeight { get; set; } = 0.01f;

    /// <summary>What it is drawn with; a plain soft shade until it is set.</summary>
    public Material? Material { get; set; }

    /// <summary>What casts it where that isn't its own node, as with somebody who lies beside the place where he stood.</summary>
    public SceneObject? Caster { get; set; }

    /// <summary>Whether it turns with the node.</summary>
    public bool Turns { get; set; }

    /// <summary>The layers that it falls on; a unit that jumps leaves its shadow there.</summary>
    public int LayerMask { get; set; } = Layers.Mask("Terrain");

    /// <summary>Where the shadow's middle lies: below its caster on the ground, or at him when there is none.</summary>
    internal Vector3 OnGround()
    {
        var place = (Caster ?? Node).Position;
        if (_place != place)
        {
            var from = place + new Vector3(0, StepUp, 0);
            var isFound = Physics.Raycast(new Ray(from, -Vector3.UnitY), Depth, LayerMask, out var hit);
            (_place, _height) = (place, isFound ? hit.Point.Y : place.Y);
        }
        return place with { Y = _height + HoverHeight };
    }

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);
}
