using System.Numerics;

namespace Game.UI;

/// <summary>
/// Brings a banner in by the steps that stand beside it on the node, one after the other. Hiding the node ends them
/// without a callback.
/// </summary>
public sealed class UIShowUp : Component
{
    const float LeastTime = 0.01f;

    Routine? _running;

    public Vector3 StartScale = Vector3.One;

    public bool destroyWhenFinished = true;

    /// <summary>Begins with the first step, also when it is running already.</summary>
    public void Show(Action? finishedEvent)
    {
        StopRoutine(_running);
        Node.LocalScale = StartScale;
        _running = StartRoutine(Play(finishedEvent));
    }

    IEnumerator<Wait?> Play(Action? finished)
    {
        foreach (var step in Node.Components.OfType<TweenNode>())
        {
            var time = Math.Max(step.time, LeastTime);
            for (var elapsed = Clock.Delta; elapsed < time; elapsed += Clock.Delta)
            {
                step.Apply(elapsed / time);
                yield return null;
            }
            step.Apply(1);
        }
        finished?.Invoke();
        if (destroyWhenFinished)
            Node.Destroy();
    }
}

/// <summary>One step of a <see cref="UIShowUp"/>.</summary>
public sealed class TweenNode : Component
{
    public enum TweenType { SCALE, MOVE }

    public TweenType type;
    public Vector3 from;
    public Vector3 to;
    public float time = 2;
    public Easing easeType;

    internal void Apply(float share)
    {
        var value = Vector3.Lerp(from, to, easeType.At(share));
        if (type == TweenType.MOVE)
            Node.LocalPosition = value;
        else
            Node.LocalScale = value;
    }
}
