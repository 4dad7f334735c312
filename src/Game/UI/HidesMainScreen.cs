namespace Game.UI;

/// <summary>Belongs on a screen that needs the room of the main one, which is hidden until this one closes.</summary>
public sealed class HidesMainScreen : Component
{
    /// <summary>The main screen with all its guides.</summary>
    public bool HidesHud { get; set; } = true;

    /// <summary>The chat's corner.</summary>
    public bool HidesChat { get; set; }

    /// <summary>The little helper alone.</summary>
    public bool HidesAssistant { get; set; }

    protected override void OnCreated()
    {
        var main = UIManager.Instance;
        foreach (var (isMeant, cover) in (ReadOnlySpan<(bool, Holds)>)[(HidesHud, main.HudCover), (HidesChat, main.ChatCover), (HidesAssistant, main.AssistantCover)])
            if (isMeant)
                ScreenHold.Keep(Node, cover.Take(Node.Name));
    }
}
