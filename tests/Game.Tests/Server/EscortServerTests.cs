/*
 * Follows loads of goods through the mountains: how they are robbed, what a broken link does to
 * them, and what they bring. Most tests start from Rob, which puts a robber and a loaded carrier
 * on the same road and opens the fight between them. The clock only moves when a test steps or
 * passes time, so whatever the server does by itself must be given steps before it is checked. The
 * outcome is read from LoadOf, the arena, the mailbox and the messages each client has received.
 */
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class EscortServerTests : ServerTest
{
    [Fact]
    public void Who_waits_in_the_mountains_can_take_half_of_the_goods()
    {
        var robber = Enter("云舟");
        var (own, carrier) = (Server.Player("云舟").Record, Server.Player("苏小满"));
        (own.grade, carrier.Record.grade) = (40, 15);
        var road = Server.Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort).id;
        // The employed carrier sets out in his own time. Until he has a load a robbery is refused,
        // so the loop below gives him up to 3000 steps to take one.
        Server.Module<EscortModule>().Employ([carrier]);
        robber.Ask<SceneDto>(SceneService.enter(road));
        Assert.Equal("对方现在没有运送货物", robber.Refused(EscortService.rob(carrier.Id)));
        for (var i = 0; i < 3000 && EscortModule.LoadOf(carrier) == 0; i++)
            Play.Step();
        Play.Step(3);
        Assert.Equal(EscortModule.LoadOf(carrier), robber.Heard<EnterSceneNotify>().player!.escortId);
        // A load halves the pace. Whoever sees the end of it doubles it again.
        Assert.Equal(carrier.Record.moveSpeed / 2, robber.Heard<EnterSceneNotify>().player!.moveSpeed);

        // Carried out before the fight opens, so that the robber's pets are far above those of a
        // carrier of grade 15.
        foreach (var place in own.lineupDto!.first)
            Server.Module<PetModule>().SetGrade(Server.Player("云舟"), place.petDto!, 60);
        // The tuple is evaluated from left to right, so the silver is read before the robbery
        // begins.
        var (silver, id) = (own.wealth!.silver, robber.Ask<EscortRobPvpGameVideo>(EscortService.rob(carrier.Id)).id);
        // The arena gives null once the fight is over. The limit of 30 rounds keeps a fight that
        // never ends from hanging the test.
        for (var i = 0; i < 30 && Server.Arena.Of(Server.Player("云舟")) is not null; i++)
            robber.Do(PvpService.start(id));
        Assert.True(own.wealth.silver > silver);
        Assert.Equal(0, EscortModule.LoadOf(carrier));
        Assert.Equal("对方现在没有运送货物", robber.Refused(EscortService.rob(carrier.Id)));
    }

    [Fact]
    public void Who_is_robbed_of_his_load_reads_what_has_become_of_it()
    {
        var (robber, carrier, victim) = Rob();
        // Whoever leaves a fight has lost it, and his goods.
        carrier.Do(PlayerService.logout());
        // The robber is told of the end only after the server has taken a step.
        Play.Step();
        Assert.True(robber.Heard<GameVideoRound>().over);
        Assert.Equal(0, EscortModule.LoadOf(victim));
        Assert.StartsWith("您的货物在路上被人劫走了", Assert.Single(MailModule.Box(victim)).body);
    }

    /// <summary>He has run into a monster or come to the end of his way before he knew of the robber, who must not be left standing there.</summary>
    [Fact]
    public void Nothing_else_on_the_way_ends_a_robbery()
    {
        const int Cat = 15006001;
        var (_, carrier, victim) = Rob();
        // Each of these would otherwise end the journey or start another fight. All are refused
        // with the same words, and load and robbery remain as they were.
        foreach (var deed in (GeneralRequest[])[PveService.ready(Cat), EscortService.stopEscort(), EscortService.abandonEscort()])
            Assert.Equal("您正在战斗中", carrier.Refused(deed));
        Assert.True(EscortModule.LoadOf(victim) > 0);
        Assert.IsType<EscortRobPvpGameVideo>(Server.Arena.Of(victim)!.Record);
    }

    /// <summary>
    /// After 20 seconds the fight still waits for him. After 40 it is over: his goods are lost if
    /// the robber stayed, and kept if the robber's link broke as well.
    /// </summary>
    [Theory]
    [InlineData(20, false, true, true)]
    [InlineData(40, false, false, false)]
    [InlineData(40, true, false, true)]
    public void A_link_that_breaks_for_a_moment_costs_no_goods(int seconds, bool isRobberGone, bool isOn, bool hasGoods)
    {
        var (robber, _, victim) = Rob();
        victim.Client!.Cut();
        if (isRobberGone)
            Server.Player("云舟").Client!.Cut();
        Play.Step(seconds * GameLoop.FramesPerSecond);
        var back = Connect();
        back.Ask<SceneDto>(PlayerService.relogin("苏小满", "127.0.0.1"));
        back.Do(PlayerService.logon());
        Play.Step(2);
        Assert.Equal((isOn, hasGoods), (Server.Arena.Of(victim) is not null, EscortModule.LoadOf(victim) > 0));
        // Whoever returns in time gets the running fight sent again; whoever is late is told that
        // it is gone.
        Assert.Equal(isOn, back.Pushes.OfType<LogonPvpGameVideo>().Any());
        Assert.Equal(!isOn, back.Pushes.OfType<GameDestroyNotify>().Any());
        // The robber sees a last round only when the goods have been lost, since otherwise the
        // fight goes on or ends without a winner.
        Assert.Equal(!hasGoods, robber.Pushes.OfType<GameVideoRound>().Any(static round => round.over));
    }

    /// <summary>The better pay is for who sets out between twelve and half past.</summary>
    [Theory]
    [InlineData(11, 55, 2010)]
    [InlineData(12, 25, 3015)]
    public void The_hour_at_which_a_load_is_taken_decides_what_it_brings(int hour, int minute, int pay)
    {
        // The load taken at 11:55 is handed in after 12:03, within the better half hour, and still
        // brings 2010. The one taken at 12:25 arrives after half past and brings 3015, half as
        // much again. So only the start counts.
        const int Receiving = 7;
        var carrier = Enter("苏小满");
        var record = Server.Player("苏小满").Record;
        record.grade = 20;
        WaitUntil(new(hour, minute));
        carrier.Do(EscortService.startEscort(false));
        Pass(TimeSpan.FromMinutes(8));
        // Puts him straight into the scene of somebody who receives goods, which saves the walk.
        record.sceneId = Server.Tables.All<NpcGeneral>().Last(static npc => npc.npcFunctionId.Contains(Receiving)).sceneId;
        Assert.Equal(pay, carrier.Ask<EscortResultDto>(EscortService.stopEscort()).items.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_SLIVER)!.itemCount);
    }

    (Caller Robber, Caller Carrier, PracticeServer.Player Victim) Rob()
    {
        var (robber, carrier) = (Enter("云舟"), Enter("苏小满"));
        var (victim, road) = (Server.Player("苏小满"), Server.Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort).id);
        foreach (var player in Server.Players)
            player.Record.grade = 40;
        // The load is taken first, because without one the robbery would be refused.
        carrier.Do(EscortService.startEscort(false));
        carrier.Ask<SceneDto>(SceneService.enter(road));
        robber.Ask<SceneDto>(SceneService.enter(road));
        // Emptied just before the robbery, so that a single letter found later can only have come
        // after it.
        MailModule.Box(victim).Clear();
        robber.Ask<EscortRobPvpGameVideo>(EscortService.rob(victim.Id));
        return (robber, carrier, victim);
    }
}
