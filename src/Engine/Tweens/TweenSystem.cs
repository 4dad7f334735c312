namespace Engine;

/// <summary>Moves all running tweens on.</summary>
sealed class TweenSystem : ComponentSystem<Tween>
{
    public override FramePhase Phase => FramePhase.Tweens;

    protected override void Step(Tween tween) => tween.Advance(GameLoop.Current.Clock);
}
