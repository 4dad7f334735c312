/*
 * Measures the battles that the story test meets and sums them up by chapter. Watch estimates the
 * chances when a battle is first seen, FightOn plays it to its end, and Remember joins the
 * estimate with the outcome in _fights. EndChapter then turns the fights since the last chapter
 * into a line, and TellBalance prints these lines. The order matters, since FightOn and Remember
 * rely on what Watch left in _watched and _before.
 */
using System.Globalization;
using Match = PracticeServer.Battles.Battle;

namespace Game.Tests.App;

/// <content>How hard the battles on the road are.</content>
public sealed partial class StoryRoadTests
{
    const int Tries = 40;

    readonly List<Fight> _fights = [];
    readonly List<string> _chapters = [];
    /// <summary>
    /// The battle judged last; null until the first, and compared in Watch so that a battle is
    /// judged once.
    /// </summary>
    Match? _watched;
    (Chances Chances, string Pets) _before;
    /// <summary>
    /// How many of _fights earlier chapters have told already.
    /// </summary>
    int _told;

    /// <param name="Health">What the pets had left of theirs.</param>
    sealed record Fight(string Enemy, int Level, Chances Chances, int Rounds, double Health, int Fallen, bool HasWon, string Pets);

    /// <summary>Those who have beaten him once: he doesn't leave them to his pets again.</summary>
    readonly HashSet<string> _respected = [];

    /// <summary>Fights to the end, by hand where he has to and it promises more.</summary>
    GameVideoRound FightOn()
    {
        var (battle, commander) = (Play.Server.Arena.Of(Player)!, new Commander(Play.Server.Tables));
        while (true)
        {
            // Commands need both: an earlier defeat by this enemy, and better chances by hand than
            // on Auto. The round to come is one more than those fought.
            if (_respected.Contains(battle.Other.Picture().nickname) && _before.Chances.Commanded > _before.Chances.Auto)
                commander.Command(battle.One, battle.Other, battle.Count + 1);
            if (Play.Server.Arena.Fight(battle) is { over: true } last)
                return last;
        }
    }

    void Watch()
    {
        // Enemies without a monster id aren't judged.
        if (Play.Server.Arena.Of(Player) is not { } battle || battle == _watched || battle.Other.All.Any(static enemy => enemy.Record.monsterId == 0))
            return;
        _watched = battle;
        _before = (Chances.Of(battle, Player, Play.Server.Tables, Tries), string.Join(' ', battle.One.All.Select(static pet => $"{pet.Record.name}{pet.Record.grade}")));
    }

    void Remember(bool hasWon)
    {
        // Counts unwatched battles too, so the total can exceed the number of _fights.
        _battles++;
        _defeats += hasWon ? 0 : 1;
        if (_watched is not { } battle)
            return;
        var pets = battle.One.All.ToList();
        // Health is summed over the team before dividing: 150 of 600 gives 0.25. Without the cast
        // it would be cut to 0.
        var fight = new Fight(battle.Other.Picture().nickname, battle.Other.All.Max(static enemy => enemy.Record.grade), _before.Chances, battle.Count,
            pets.Sum(static pet => pet.Record.hp) / (double)pets.Sum(static pet => pet.Record.maxHp), pets.Count(static pet => !pet.IsUp), hasWon, _before.Pets);
        _fights.Add(fight);
        if (!hasWon)
            _respected.Add(fight.Enemy);
        _report.Add($"        {(hasWon ? "won " : "LOST")} {fight.Enemy} ({fight.Level}) by {fight.Pets}: {fight.Chances}, {fight.Rounds} rounds, {fight.Health:P0} health, {fight.Fallen} fallen");
    }

    /// <summary>A chapter of the main line ends where the next one asks for a level.</summary>
    void EndChapter(int mission, string name)
    {
        // The chapter goes on if some main mission follows this one without asking for a level. It
        // ends when each follower asks for one, or when none follows.
        if (DataCache.getArrayByCls<Mission>()!.Exists(next => next.type == Mission.MissionType_Trunk
            && next.acceptConditions!.acceptConditionArray is var asked && asked.OfType<AcceptCondition_5>().Any(before => before.perMissionId == mission) && !asked.OfType<AcceptCondition_1>().Any()))
            return;
        // With 12 told and 15 fought, these are the last three.
        var fights = _fights[_told..];
        _told = _fights.Count;
        // Average and Min throw on an empty list, so a chapter without fights says none.
        var battles = fights.Count == 0 ? "none" : string.Create(CultureInfo.InvariantCulture,
            $"{fights.Count,4} | {fights.Average(static fight => fight.Rounds),6:F1} | {fights.Average(static fight => fight.Health),6:P0} | {fights.Min(static fight => fight.Health),5:P0} | {fights.Average(static fight => fight.Fallen),6:F1} | {fights.Count(static fight => !fight.HasWon),4}");
        var hardest = fights.MinBy(static fight => fight.Chances.Auto);
        _chapters.Add($"{Time} | {Grade,5} | {battles} | {name}{(hardest is null ? "" : $" | {hardest.Enemy}: {hardest.Chances}")}");
    }

    /// <summary>
    /// 3725 seconds read 1:02:05.
    /// </summary>
    string Time => $"{TimeSpan.FromSeconds(Loop.Clock.Now):h\\:mm\\:ss}";

    void TellBalance()
    {
        // The columns follow the order in which EndChapter joins them.
        _output.WriteLine("   time | level | battles, rounds, health left, least, fallen, lost | last mission of the chapter, and its hardest fight");
        _chapters.ForEach(_output.WriteLine);
    }
}
