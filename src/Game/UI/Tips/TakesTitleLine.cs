namespace Game.UI;

/// <summary>Belongs on a title that stands in the middle of the screen's upper edge: messages stay below it.</summary>
public sealed class TakesTitleLine : Component
{
    IDisposable? _hold;

    protected override void OnEnabled() => _hold = UIManager.Instance.TitleLine.Take(Node.Name);

    protected override void OnDisabled() => _hold?.Dispose();
}
