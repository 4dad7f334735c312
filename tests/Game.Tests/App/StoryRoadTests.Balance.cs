using System.Globalization;
using PracticeServer.Battles;
using Match = PracticeServer.Battles.Battle;

namespace Game.Tests.App;

/// <content>How hard the battles on the road are.</content>
public sealed partial class StoryRoadTests
{
    readonly List<Fight> _fights = [];
    readonly List<string> _chapters = [];
    Match? _watched;
    (double Chance, string Pets) _before;
    int _told;

    /// <param name="Chance">How often somebody wins here who only looks on.</param>
    /// <param name="Health">What the pets had left of theirs.</param>
    sealed record Fight(string Enemy, int Level, double Chance, int Rounds, double Health, int Fallen, bool HasWon, string Pets);

    void Watch()
    {
        if (Play.Server.Arena.Of(Player) is not { } battle || battle == _watched || battle.Other.All.Any(static enemy => enemy.Record.monsterId == 0))
            return;
        _watched = battle;
        _before = (Chance(battle), string.Join(' ', battle.One.All.Select(static pet => $"{pet.Record.name}{pet.Record.grade}")));
    }

    double Chance(Match battle)
    {
        const int Tries = 40;
        var (tables, recruits) = (Play.Server.Tables, new Recruits(Play.Server.Tables));
        return Enumerable.Range(0, Tries).Count(seed =>
        {
            var own = recruits.TeamOf(Player);
            var enemies = new Team(new() { playerId = "0", benchs = [] }, null, Again(battle.Other.Front), Again(battle.Other.Bench));
            var game = new Match(new GameVideo { id = "", maxRound = battle.Record.maxRound }, own, enemies, tables, new Random(seed));
            while (!game.IsOver)
                game.Fight();
            return game.Winner == own;
        }) / (double)Tries;

        List<Fighter> Again(List<Fighter> row) => row.ConvertAll(fighter => recruits.Of(tables.Find<Monster>(fighter.Record.monsterId)!, fighter.Record.seat));
    }

    void Remember(bool hasWon)
    {
        _battles++;
        _defeats += hasWon ? 0 : 1;
        if (_watched is not { } battle)
            return;
        var pets = battle.One.All.ToList();
        var fight = new Fight(battle.Other.Picture().nickname, battle.Other.All.Max(static enemy => enemy.Record.grade), _before.Chance, battle.Count,
            pets.Sum(static pet => pet.Record.hp) / (double)pets.Sum(static pet => pet.Record.maxHp), pets.Count(static pet => !pet.IsUp), hasWon, _before.Pets);
        _fights.Add(fight);
        _report.Add($"        {(hasWon ? "won " : "LOST")} {fight.Enemy} ({fight.Level}) by {fight.Pets}: {fight.Chance:P0} chance, {fight.Rounds} rounds, {fight.Health:P0} health, {fight.Fallen} fallen");
    }

    /// <summary>A chapter of the main line ends where the next one asks for a level.</summary>
    void EndChapter(int mission, string name)
    {
        if (DataCache.getArrayByCls<Mission>()!.Exists(next => next.type == Mission.MissionType_Trunk
            && next.acceptConditions!.acceptConditionArray is var asked && asked.OfType<AcceptCondition_5>().Any(before => before.perMissionId == mission) && !asked.OfType<AcceptCondition_1>().Any()))
            return;
        var fights = _fights[_told..];
        _told = _fights.Count;
        var battles = fights.Count == 0 ? "none" : string.Create(CultureInfo.InvariantCulture,
            $"{fights.Count,4} | {fights.Average(static fight => fight.Rounds),6:F1} | {fights.Average(static fight => fight.Health),6:P0} | {fights.Min(static fight => fight.Health),5:P0} | {fights.Average(static fight => fight.Fallen),6:F1} | {fights.Count(static fight => !fight.HasWon),4}");
        _chapters.Add($"{Time} | {Grade,5} | {battles} | {name}");
    }

    string Time => $"{TimeSpan.FromSeconds(Loop.Clock.Now):h\\:mm\\:ss}";

    void TellBalance()
    {
        _output.WriteLine("   time | level | battles, rounds, health left, least, fallen, lost | last mission of the chapter");
        _chapters.ForEach(_output.WriteLine);
    }
}
