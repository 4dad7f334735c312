namespace Game.Core;

/// <summary>What developers switch on in their console, until the game ends.</summary>
public sealed class DeveloperSwitches
{
    bool _debug, _test, _skillConfig;

    /// <summary>Battles and levels tell more about themselves.</summary>
    public static bool DebugMode { get => Current._debug; set => Current._debug = value; }

    /// <summary>No monster of the world begins a battle by itself.</summary>
    public static bool TestMode { get => Current._test; set => Current._test = value; }

    /// <summary>Skills are shown as their configuration says and not as their rows do.</summary>
    public static bool SkillConfigMode { get => Current._skillConfig; set => Current._skillConfig = value; }

    static DeveloperSwitches Current => Lifetime.Get<DeveloperSwitches>();
}
