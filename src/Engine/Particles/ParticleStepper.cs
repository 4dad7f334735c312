namespace Engine;

/// <summary>Moves all particle systems on, in game time.</summary>
sealed class ParticleStepper : ComponentSystem<ParticleSystem>
{
    public override FramePhase Phase => FramePhase.Particles;

    protected override void Step(ParticleSystem system)
    {
        if (GameLoop.Current.Clock.Delta is > 0 and var delta)
            system.Advance(delta);
    }
}
