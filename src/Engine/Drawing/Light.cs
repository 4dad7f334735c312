using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The sun, which shines along its node's forward axis, or a lamp, which lights what is near.</summary>
[InFile("light")]
public sealed class Light : Component
{
    /// <summary>How far a lantern reaches, in metres.</summary>
    public const float UsualRange = 5.4f;

    static readonly List<Light> All = [];

    /// <summary>Those that are enabled on active nodes.</summary>
    public static ReadOnlySpan<Light> Active => CollectionsMarshal.AsSpan(All);

    public bool IsSun { get; set; }

    /// <summary>Shines only as much as <see cref="SceneLook.Lamps"/> says, and has a halo.</summary>
    public bool IsLantern { get; set; }

    public Colour Colour { get; set; } = Colour.White;

    public float Intensity { get; set; } = 1;

    /// <summary>How far a lamp reaches, in metres.</summary>
    public float Range { get; set; } = UsualRange;

    internal Vector4 Shine => (Vector4)Colour * Intensity * (IsLantern ? SceneLook.Current.Lamps : 1);

    protected internal override void OnEnabled() => All.Add(this);

    protected internal override void OnDisabled() => All.Remove(this);
}
