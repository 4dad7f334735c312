using System.Numerics;

namespace Game.Battle;

/// <summary>Slides a figure to where its gesture is well seen.</summary>
public sealed class CharacterPortraitAnim : Component
{
    public const int SomebodyElse = 2;

    /// <summary>The share of the way that it covers in a frame.</summary>
    const float Glide = 0.3f;

    internal static readonly Vector3 Usual = new(-0.15f, -0.37f, 0.31f);

    static readonly Vector3 Crouched = new(0.21f, 0.35f, -0.08f);

    /// <summary>For each kind of figure.</summary>
    static readonly Vector3[] Near = [new(-0.15f, 0.28f, -0.6f), new(-0.03f, 0.09f, -0.27f), new(-0.21f, 0.09f, -1.25f)];

    /// <summary>A hero's gender, or somebody else.</summary>
    public int characterType { get; set; }

    public Vector3 targetPosition { get; set; } = Usual;

    internal void Follow(string action)
    {
        if (characterType is < 0 or > SomebodyElse)
            return;
        targetPosition = action switch
        {
            "SceneStandby" or "idle" => Usual,
            "fireStart" or "pant" => Near[characterType],
            "keepCrouch" => Crouched,
            _ => targetPosition,
        };
    }

    protected override void OnUpdate() => Node.LocalPosition = Vector3.Lerp(Node.LocalPosition, targetPosition, Glide);

    // Clips may call these.

    void DefaultAnimationPosition() => Follow("SceneStandby");

    void FireStartAnimationPosition() => Follow("fireStart");

    void CrouchStartAnimationPosition() => Follow("keepCrouch");
}
