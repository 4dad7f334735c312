namespace Engine;

/// <summary>Moves all particle systems on, in game time.</summary>
sealed class ParticleStepper : ComponentSystem<ParticleSystem>
{
    public override FramePhase Phase => FramePhase.Particles;

    protected override void Step(ParticleSystem system) => system.Advance(GameLoop.Current.Clock.Delta);
}
