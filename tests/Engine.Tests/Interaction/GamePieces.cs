namespace Engine.Tests;

/// <summary>The game puts it on its windows; here there is no main screen to hide.</summary>
public sealed class HidesMainScreen : Component
{
    public bool HidesChat { get; set; }

    public bool OnlyWhileSeen { get; set; }
}

/// <summary>The game puts it on buttons that Escape presses.</summary>
public sealed class WayOut : Component;
