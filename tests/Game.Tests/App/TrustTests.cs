using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;
using Xunit.Abstractions;

namespace Game.Tests.App;

/// <summary>
/// Whoever trusts the game: whatever a tip, a function that opens, an errand or a mission first sends him to, he can use, win and pay
/// for then, and is better off afterwards. He does it by the client's own requests, on the day on which it opens. One player has only
/// the pets of the story, another one has called all who come for nothing. The tables tell how they fared.
/// </summary>
public sealed partial class TrustTests(ITestOutputHelper output) : ServerTest
{
    /// <summary>Who is sent into a fight wins so often at least, if he is careful.</summary>
    const double Sure = 0.85;

    /// <summary>Whoever ends a dungeon is among the hardest of his level, and who stands beside the player is a matter of luck, too.</summary>
    const double Hard = 0.35;

    /// <summary>Against another player, who is his equal. Whoever loses there is paid, too.</summary>
    const double Fair = 0.4;

    /// <summary>Who is so much weaker is as strong as before, and so many more fights are lost by chance.</summary>
    const double Grain = 0.05, Luck = 0.15;

    const int LastLevel = 30;

    /// <summary>Something to try. Equal ones that open at once are tried once.</summary>
    delegate Tried Deed();

    /// <param name="Lacks">Why he can't use it; null if he can.</param>
    /// <param name="Wins">How often he wins there.</param>
    /// <param name="Least">How often he should.</param>
    /// <param name="IsLuck">What comes of it may be worse, and that is said.</param>
    /// <param name="IsBetter">He has gained something that his first row doesn't show.</param>
    /// <param name="Note">What there is to know about it.</param>
    readonly record struct Tried(string? Lacks = null, double? Wins = null, double Least = Sure, bool IsLuck = false, bool IsBetter = false, string Note = "");

    readonly List<string> _wrong = [];
    readonly HashSet<string> _known = [];
    DiligentPlayer _life = null!;
    bool _callsOthers;

    Player Player => _life.Player;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whatever_opens_does_good_to_who_trusts_it(bool callsOthers)
    {
        MakesHeroes = false;
        Loop.Clock.Start = new(2026, 3, 2, 9, 0, 0, TimeSpan.Zero);
        DataCache.setup(Server.Tables.Classes.ToDictionary(static row => row.FullName!, row => new DataList { items = [.. Server.Tables.All(row)] }));
        Server.Dice = new Random(1);
        _ = new Society(Server);
        _callsOthers = callsOthers;
        output.WriteLine(callsOthers ? "A player who has called all who come for nothing" : "A player with the pets of the story alone");
        output.WriteLine("level | what opens | can he use it | does he win | what it costs | is he better off");
        _life = new(Server, Connect(), "1", starter: 0) { NeedsHelp = () => callsOthers && Server.Module<PetModule>().HasRoom(Player) };
        _life.Grown += Grow;
        _life.Asked += (mission, condition) =>
        {
            if (Player.Record.grade <= LastLevel && DeedOf(condition) is { } deed)
                Try(Player.Record.grade, [($"任务“{mission.name}”", deed)]);
        };
        // Who comes into the world stands at the foot of the arena's ladder.
        Assert.Null(Refusal(PlayerService.logon()));
        _life.Live();
        Assert.True(_wrong.Count == 0, string.Join('\n', _wrong));
    }

    void Grow(int grade)
    {
        if (grade > LastLevel)
            return;
        TakeGifts(grade);
        var opens = Opening(grade).ToLookup(static opening => PlaceOf(opening.Deed));
        Try(grade, opens[-1]);
        Care.Tend();
        Try(grade, opens[0]);
        Try(grade, opens[1]);
        if (_callsOthers)
            CallAll();
    }

    /// <summary>All rows of the tables that open something at this level.</summary>
    IEnumerable<(string Name, Deed? Deed)> Opening(int grade)
    {
        var tables = Server.Tables;
        foreach (var row in tables.All<FunctionOpen>().Where(row => row.grade == grade))
            yield return (row.name, Answer(Functions, row.id, $"FunctionOpen {row.id} {row.name}", nameof(Functions)));
        foreach (var row in tables.All<LittleHelper>().Where(row => row.grade == grade && row.type != LittleHelper.LittleHelperType_ComingSoon))
            yield return ($"提示“{row.subject}”", Answer(Tips, row.id, $"LittleHelper {row.id} {row.subject}", nameof(Tips)));
        foreach (var row in tables.All<Copy>().Where(row => row.minGrade == grade))
            yield return ($"副本“{row.name}”", () => Explore(row));
        foreach (var row in tables.All<CycleMissionType>().Where(row => row.minGrade == grade))
            foreach (var errand in tables.All<CycleMission>().Where(errand => errand.cycleMissionTypeId == row.id))
                yield return ($"{row.name}“{errand.name}”", DeedOf(errand));
    }

    Deed? Answer(Dictionary<int, Deed?> deeds, int id, string row, string table)
    {
        if (deeds.TryGetValue(id, out var deed))
            return deed;
        _wrong.Add($"{row} is new: say in {nameof(TrustTests)}.{table} what a player does with it first, or null if he only looks at it");
        return null;
    }

    void Try(int grade, IEnumerable<(string Name, Deed? Deed)> openings)
    {
        var all = openings.ToList();
        foreach (var group in all.Where(static opening => opening.Deed is not null).GroupBy(static opening => opening.Deed!, static opening => opening.Name))
        {
            var before = Look();
            var tried = group.Key();
            var after = Look();
            var (name, cost, gain, faults) = (string.Join("、", group), Less(before, after), Less(after, before), FaultsOf(tried, before, after).ToList());
            // Whoever is only sent to talk to somebody has seen the same land before.
            if (group.Key.Target != this && faults.Count == 0 && (cost, gain) == ("", "") && (tried is { Wins: null, Note: null or "" } || !_known.Add(tried.Note ?? "")))
                continue;
            var better = faults.Count > 0 ? $"NO: {string.Join("; ", faults)}"
                : after.Strength != before.Strength ? $"strength {before.Strength} → {after.Strength} {gain}"
                : gain != "" ? gain
                : tried.IsLuck ? "by luck"
                : tried.Wins is null ? "–" : "spoils";
            output.WriteLine($"{grade} | {name} | {tried.Lacks ?? "yes"} | {(tried.Wins is { } wins ? $"{wins:P0}" : "–")} | {(cost == "" ? "–" : cost)} | {better}{tried.Note}");
            _wrong.AddRange(faults.Select(fault => $"level {grade}, {name}: {fault}"));
        }
        if (all.FindAll(static opening => opening.Deed is null) is [_, ..] looks)
            output.WriteLine($"{grade} | {string.Join("、", looks.Select(static opening => opening.Name))} | yes | – | – | –");
    }

    static IEnumerable<string> FaultsOf(Tried tried, Picture before, Picture after)
    {
        if (tried.Lacks is { } lack)
            yield return $"he can't use it: {lack}";
        if (tried.Wins < tried.Least)
            yield return $"he wins {tried.Wins:P0}";
        if (tried.IsLuck)
            yield break;
        if (after.Strength < before.Strength * (1 - Grain) || after.Chance < before.Chance - Luck)
            yield return $"he is weaker: {before.Strength} → {after.Strength}, his next fights {before.Chance:P0} → {after.Chance:P0}";
        if (tried is { Wins: null, IsBetter: false } && after.Strength <= before.Strength && Less(before, after) is { Length: > 0 } cost && Less(after, before) == "")
            yield return $"he pays for nothing: {cost}";
    }
}
