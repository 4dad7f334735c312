namespace Game.UI;

/// <summary>Belongs on what the player has to see by itself: whatever he has been told waits until it has gone.</summary>
public sealed class TakesCurtain : Component
{
    IDisposable? _hold;

    protected override void OnEnabled() => _hold = UIManager.Instance.Curtain.Take(Node.Name);

    protected override void OnDisabled() => _hold?.Dispose();
}
