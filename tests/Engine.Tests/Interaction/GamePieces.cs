namespace Engine.Tests;

/// <summary>The game puts it on its windows; here there is no main screen to hide.</summary>
public sealed class HidesMainScreen : Component
{
    public bool HidesChat { get; set; }

    public bool OnlyWhileSeen { get; set; }
}

/// <summary>The game puts it on buttons that Escape presses.</summary>
public sealed class WayOut : Component;

/// <summary>The game puts it on the sheets of its windows; here only one is open.</summary>
public sealed class CoversWindows : Component;
