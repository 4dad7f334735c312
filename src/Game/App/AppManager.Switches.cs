namespace Game.App;

/// <content>What developers switch on in their console, until the game ends.</content>
public sealed partial class AppManager
{
    /// <summary>Battles and levels tell more about themselves.</summary>
    public static bool DebugMode { get => Lifetime.Get<Switches>().Debug; set => Lifetime.Get<Switches>().Debug = value; }

    /// <summary>No monster of the world begins a battle by itself.</summary>
    public static bool TestMode { get => Lifetime.Get<Switches>().Test; set => Lifetime.Get<Switches>().Test = value; }

    /// <summary>Skills are shown as their configuration says and not as their rows do.</summary>
    public static bool SkillConfigMode { get => Lifetime.Get<Switches>().Skill; set => Lifetime.Get<Switches>().Skill = value; }

    sealed class Switches
    {
        public bool Debug, Test, Skill;
    }
}
