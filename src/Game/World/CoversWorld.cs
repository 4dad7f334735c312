namespace Game.World;

/// <summary>Belongs on a screen behind which nothing of the world is to be seen but its last picture.</summary>
public sealed class CoversWorld : Component
{
    IDisposable? _cover;

    protected override void OnEnabled() => _cover = WorldStage.Current.Cover.Take(Node.Name);

    protected override void OnDisabled() => _cover?.Dispose();
}
