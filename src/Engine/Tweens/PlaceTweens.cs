using System.Numerics;

namespace Engine;

/// <summary>A tween between two values of a kind.</summary>
public abstract class ValueTween<T> : Tween
{
    public T From { get; set; } = default!;

    public T To { get; set; } = default!;

    /// <summary>The value as it stands on the node.</summary>
    protected abstract T Current { get; set; }

    /// <summary>Starts the node's tween of this kind from the present value.</summary>
    protected static TTween BeginTo<TTween>(SceneObject node, float duration, T to) where TTween : ValueTween<T>, new()
    {
        var tween = Begin<TTween>(node, duration);
        tween.From = tween.Current;
        tween.To = to;
        tween.PlayForward();
        return tween;
    }
}

/// <summary>Moves the node under its parent.</summary>
[InFile("moveTween")]
public sealed class PositionTween : ValueTween<Vector3>
{
    protected override Vector3 Current { get => Node.LocalPosition; set => Node.LocalPosition = value; }

    public static PositionTween Begin(SceneObject node, float duration, Vector3 to) => BeginTo<PositionTween>(node, duration, to);

    protected override void Apply(float factor, bool isFinished) => Current = Vector3.Lerp(From, To, factor);
}

[InFile("scaleTween")]
public sealed class ScaleTween : ValueTween<Vector3>
{
    protected override Vector3 Current { get => Node.LocalScale; set => Node.LocalScale = value; }

    public static ScaleTween Begin(SceneObject node, float duration, Vector3 to) => BeginTo<ScaleTween>(node, duration, to);

    protected override void Apply(float factor, bool isFinished) => Current = Vector3.Lerp(From, To, factor);
}

/// <summary>Turns the node through the angles between both values, so that it can go round more than once.</summary>
[InFile("turnTween")]
public sealed class RotationTween : ValueTween<Vector3>
{
    protected override Vector3 Current { get => Node.LocalAngles; set => Node.LocalAngles = value; }

    public static RotationTween Begin(SceneObject node, float duration, Vector3 to) => BeginTo<RotationTween>(node, duration, to);

    protected override void Apply(float factor, bool isFinished) => Current = Vector3.Lerp(From, To, factor);
}

/// <summary>Changes nothing by itself: it hands its factor to a callback.</summary>
public sealed class FactorTween : Tween
{
    public Action<float>? WhenChanged { get; set; }

    public static FactorTween Begin(SceneObject node, float duration, Action<float> whenChanged)
    {
        var tween = Begin<FactorTween>(node, duration);
        tween.WhenChanged = whenChanged;
        tween.PlayForward();
        return tween;
    }

    protected override void Apply(float factor, bool isFinished) => WhenChanged?.Invoke(factor);
}
