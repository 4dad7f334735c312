namespace Engine;

/// <summary>Moves all players on, in game time.</summary>
sealed class AnimationSystem : ComponentSystem<AnimationPlayer>
{
    public override FramePhase Phase => FramePhase.Animation;

    protected override void Step(AnimationPlayer player)
    {
        if (player.IsPlaying)
            player.Advance(GameLoop.Current.Clock.Delta);
    }
}
