using PracticeServer.Modules;

namespace Game.Tests.Server;

public class CrossServerTests : ServerTest
{
    [Theory]
    [InlineData(1_000_000, 1025, 20)]
    [InlineData(1, 975, 10)]
    public void A_battle_against_a_rival_changes_the_score(int strength, int score, int tokens)
    {
        var anna = Enter("安娜");
        // The shop asks for the stair, also of those who have not fought yet.
        Assert.Equal(1, Server.Player("安娜").Record.stairId);
        Server.Player("安娜").Record.lineupDto!.first.ForEach(place =>
            (place.petDto!.bpDto!.phyAttack, place.petDto.bpDto.maxHp) = (strength, strength));
        anna.Do(CrossService.signup());
        Assert.Equal("您已经报名了", anna.Refused(CrossService.signup()));
        // The machine's clock is set right meanwhile.
        Loop.Clock.Start = Loop.Clock.Start.AddHours(-8);
        StepSeconds(7);
        Play.Step();
        var battle = anna.Heard<CrossPvpGameVideo>();
        Assert.Equal((1000, 1), (battle.AContingent!.score, battle.AContingent.stairId));
        Assert.Equal(3, battle.BContingent!.first!.soldiers.Count);
        Assert.Equal("这场战斗不能逃跑", anna.Refused(CommandService.flee(battle.id)));

        // Whoever has lost the battle's picture signs up again and gets it.
        Assert.Equal(battle.id, anna.Ask<CrossPvpGameVideo>(CrossService.signup()).id);
        while (!anna.Pushes.OfType<GameVideoRound>().Any(static round => round.over))
            anna.Do(PvpService.start(battle.id));
        var report = Assert.IsType<GameReport>(anna.Heard<GameVideoRound>().actions[^1]);
        Assert.Equal(tokens, Assert.Single(Assert.Single(report.reports).items).itemCount);
        // No tip tells the end before it is seen.
        Assert.Equal(Known.TraceType.Arena, anna.Heard<WealthNotify>().traceTypeId);
        var lobby = anna.Ask<CrossLobby>(CrossService.enter());
        Assert.Equal((score, 1, false), (lobby.score, lobby.joinCount, lobby.crossStatus));
    }

    /// <summary>Somebody wants his place in the guilds' battle, where he has time to look for an opponent.</summary>
    [Fact]
    public void A_rival_waits_until_another_fight_is_over()
    {
        var anna = Enter("安娜");
        var (player, duels) = (Server.Player("安娜"), Server.Module<PvpModule>());
        anna.Do(CrossService.signup());
        Enter("波波");
        var duel = duels.Open(Server.Player("波波"), player, new GuildBattlePvpGameVideo(), static _ => new GameReport { reports = [], allTargetState = [] });
        StepSeconds(7);
        Play.Step();
        Assert.Equal(duel.id, Server.Arena.Of(player)!.Id);
        duels.GiveUp(player, Server.Arena.Of(player)!);
        StepSeconds(2);
        Play.Step();
        Assert.Equal(anna.Heard<CrossPvpGameVideo>().id, Server.Arena.Of(player)!.Id);
    }

    /// <summary>Whom the server plays never fights here, and would otherwise be gone from the second week on.</summary>
    [Fact]
    public void A_new_week_begins_with_the_neighbours_of_the_first_one()
    {
        _ = new Society(Server);
        var anna = Enter("安娜");
        var before = Ranking();
        Assert.Contains(before, id => Server.IsKnown(id));
        Loop.Clock.Start = Loop.Clock.Start.AddDays(7);
        Assert.Equal(before, Ranking());
        Assert.DoesNotContain(Server.Players.SelectMany(MailModule.Box), static letter => letter.subject == "凭虚舞周奖励");

        List<string> Ranking() => anna.Ask<CrossPlayerScoreRankList>(CrossService.scoreRank()).rankList.ConvertAll(static entry => entry.playerDto!.id);
    }
}
