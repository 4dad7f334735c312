namespace Game.UI;

/// <summary>
/// Holds the world still while a full screen covers it, and lets it go on. Each area hooks its own steps in when it
/// starts; they run in the order in which they stand here.
/// </summary>
public sealed class WorldHold
{
    public static WorldHold Current => Lifetime.Get<WorldHold>();

    public Action? HideGuide { get; set; }

    public Action? HideJoystick { get; set; }

    /// <summary>The way to a mission's place is given up for good.</summary>
    public Action? ClearNpcPath { get; set; }

    public Action? StopHero { get; set; }

    public Action? PauseAutoHangUp { get; set; }

    public Action? ShowJoystick { get; set; }

    /// <summary>The hero does something that he would leave if he moved; until then there is no joystick.</summary>
    public Func<bool>? IsHeroBound { get; set; }

    /// <summary>Whether people and monsters notice the hero.</summary>
    public Action<bool>? EnableTriggers { get; set; }

    public Action? CheckGuide { get; set; }

    /// <summary>Goes on only if the player had it on.</summary>
    public Action? ResumeAutoHangUp { get; set; }

    public void Begin()
    {
        Run(HideGuide);
        Run(HideJoystick);
        Run(ClearNpcPath);
        Run(StopHero);
        Guard.Run(nameof(WorldHold), EnableTriggers, false);
        Run(PauseAutoHangUp);
    }

    public void End()
    {
        Run(ShowJoystick);
        Guard.Run(nameof(WorldHold), EnableTriggers, true);
        Run(CheckGuide);
        Run(ResumeAutoHangUp);
    }

    static void Run(Action? step) => Guard.Run(nameof(WorldHold), step);
}
