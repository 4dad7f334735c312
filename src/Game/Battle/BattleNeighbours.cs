namespace Game.Battle;

/// <summary>What battles ask of other areas, each of which hooks in when it starts.</summary>
public sealed class BattleNeighbours
{
    public static BattleNeighbours Current => Lifetime.Get<BattleNeighbours>();

    /// <summary>Monsters of a dungeon have been beaten, and fewer are left there.</summary>
    public Action? WonInDungeon;

    /// <summary>Prizes are drawn in a dungeon: when nobody is left there to be fought, the player leaves it for now.</summary>
    public Action? RestInDungeon;

    /// <summary>The blessings that the player carries against the world's boss.</summary>
    public Func<List<BuffDto>?>? OwnBossBuffs;

    // Tutorial.

    /// <summary>Shows what to do in a round of the opening battle.</summary>
    public Action<int>? GuideRound;

    /// <summary>Shows it again after a dialog stood before it.</summary>
    public Action<int>? KeepGuidingRound;

    public Action? GuideCatching;

    /// <summary>The tutorial's finger takes all taps now.</summary>
    public Func<bool>? TakesAllTaps;
}
