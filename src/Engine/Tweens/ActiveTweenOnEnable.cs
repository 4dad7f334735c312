namespace Engine;

/// <summary>Plays its node's tween from the start whenever the node is shown.</summary>
public sealed class ActiveTweenOnEnable : Component
{
    protected internal override void OnEnabled()
    {
        if (Node.Get<Tween>() is not { } tween)
            return;
        tween.PlayForward();
        tween.Restart();
    }
}
