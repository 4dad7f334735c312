namespace Game.UI;

/// <summary>Belongs on a screen that needs the room of the main one, which is hidden until this one closes.</summary>
public sealed class HidesMainScreen : Component
{
    readonly List<IDisposable> _holds = [];

    /// <summary>The main screen with all its guides.</summary>
    public bool HidesHud { get; set; } = true;

    /// <summary>The chat's corner.</summary>
    public bool HidesChat { get; set; }

    /// <summary>The little helper alone.</summary>
    public bool HidesAssistant { get; set; }

    /// <summary>The main screen is back while this one is put aside.</summary>
    public bool OnlyWhileSeen { get; set; }

    protected override void OnCreated() => Hold();

    /// <summary>Until the screen closes or is hidden.</summary>
    internal void Hold()
    {
        if (!OnlyWhileSeen)
            Take(hold => ScreenHold.Keep(Node, hold));
    }

    protected override void OnEnabled()
    {
        if (OnlyWhileSeen)
            Take(_holds.Add);
    }

    protected override void OnDisabled()
    {
        _holds.ForEach(static hold => hold.Dispose());
        _holds.Clear();
    }

    void Take(Action<IDisposable> keep)
    {
        var main = UIManager.Instance;
        foreach (var (isMeant, cover) in (ReadOnlySpan<(bool, Holds)>)[(HidesHud, main.HudCover), (HidesChat, main.ChatCover), (HidesAssistant, main.AssistantCover)])
            if (isMeant)
                keep(cover.Take(Node.Path));
    }
}
