/*
 * Plays out, through a logged-in caller, the deeds behind eight titles and checks that the title
 * comes with the last deed needed, is announced and can be hidden. A switch picks the deed by
 * title id, and private methods carry out the longer ones. The rounds share the server's clock and
 * the player's record, so days are passed where a daily limit would stop the next deed. A second
 * test checks that a missed day restarts the row of sign-ins.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Server;

public class TitleTests : ServerTest
{
    /// <summary>
    /// Title ids, compared with the record's titleIds. A new one needs an InlineData row and a case
    /// in the switch: without the case the loop does nothing and the check after it fails.
    /// </summary>
    const int Pets = 11, Payments = 13, Victories = 14, Robberies = 15, Deliveries = 16, Days = 17, Calls = 18, Box = 19;

    /// <summary>How often a day the road allows either.</summary>
    const int TradesOfDay = 3;

    /// <param name="times">How often it takes the deed that the title names.</param>
    [Theory]
    [InlineData(Pets, 15)]
    [InlineData(Payments, 7)]
    [InlineData(Victories, 10)]
    [InlineData(Robberies, 5)]
    [InlineData(Deliveries, 20)]
    [InlineData(Days, 28)]
    [InlineData(Calls, 1)]
    [InlineData(Box, 1)]
    public void Who_has_done_what_a_title_names_gets_it_and_may_hide_it(int title, int times)
    {
        var caller = Enter(Collector.Account);
        var hero = Server.Player(Collector.Account);
        Server.Player("苏小满");
        for (var i = 0; i < times; i++)
        {
            // Stands before the deed, so a title that comes even one deed too early fails here.
            Assert.DoesNotContain(title, hero.Record.titleIds);
            // With five robberies a day passes before the fourth (i = 3), with twenty deliveries
            // at i = 3, 6 and so on up to 18.
            if (title is Robberies or Deliveries && i > 0 && i % TradesOfDay == 0)
                Pass(TimeSpan.FromDays(1));
            switch (title)
            {
                case Pets: caller.Do(PetService.expandCapability(1)); caller.Do(PetService.call(1012)); break;
                case Payments: caller.Do(GmService.execute("#deposit 1 100")); break;
                case Victories: Win(caller); break;
                case Robberies: Rob(caller); break;
                case Deliveries: Deliver(caller); break;
                case Days: caller.Do(CheckInService.dailyReward()); Pass(TimeSpan.FromDays(1)); break;
                case Calls: Call(caller); break;
                case Box: Open(caller); break;
            }
        }
        Assert.Contains(title, hero.Record.titleIds);
        Assert.Contains(caller.Pushes.OfType<TitleNotify>(), news => news.titleId == title && news.playerId == hero.Id);
        caller.Do(PlayerService.hideTitle());
        Assert.Equal(0, caller.LogIn(Collector.Account).titleId);
    }

    [Fact]
    public void A_day_without_signing_in_begins_a_new_row()
    {
        var (caller, hero) = (Enter("安娜"), Server.Player("安娜"));
        // Days 0 to 2 are signed, 3 is missed and 4 is signed, so the row is 1 and not 4.
        for (var day = 0; day < 5; day++)
        {
            if (day != 3)
                caller.Do(CheckInService.dailyReward());
            Pass(TimeSpan.FromDays(1));
        }
        Assert.Equal(1, CheckInModule.DaysInARow(hero));
    }

    /// <summary>He is told when he comes back to the arena, and not while he still looks on.</summary>
    void Win(Caller caller)
    {
        caller.Ask<ChallengeLobby>(ChallengeService.enter());
        caller.Ask<ChallengeGameVideo>(ChallengeService.start(Server.Player("苏小满").Id));
        Pass(TimeSpan.FromMinutes(20));
        caller.Ask<ChallengeLobby>(ChallengeService.enter());
    }

    void Rob(Caller caller)
    {
        var (hero, carrier, road) = (Server.Player(Collector.Account), Server.Player("苏小满"), Server.Tables.All<SceneMap>().First(static scene => scene.sceneType == SceneMap.SceneType_Escort).id);
        // Needed once: rounds that find him still on the road skip it.
        if (hero.Record.sceneId != road)
        {
            carrier.Record.grade = 15;
            Server.Module<EscortModule>().Employ([carrier]);
            caller.Ask<SceneDto>(SceneService.enter(road));
        }
        // LoadOf gives 0 until the carrier has taken up a load, so the game is stepped on before
        // the robbery.
        while (EscortModule.LoadOf(carrier) == 0)
            Play.Step();
        hero.Record.wealth!.point = 100;
        var id = caller.Ask<EscortRobPvpGameVideo>(EscortService.rob(carrier.Id)).id;
        while (Server.Arena.Of(hero) is not null)
            caller.Do(PvpService.start(id));
    }

    void Deliver(Caller caller)
    {
        Server.Player(Collector.Account).Record.wealth!.point = 100;
        caller.Do(EscortService.startEscort(false));
        caller.Ask<SceneDto>(SceneService.enter(Server.Tables.All<NpcGeneral>().Last(static npc => npc.npcFunctionId.Contains(7)).sceneId));
        caller.Ask<EscortResultDto>(EscortService.stopEscort());
    }

    /// <summary>The last of the better stage is a god.</summary>
    void Call(Caller caller)
    {
        Server.Dice = new Fate(0.999);
        caller.Ask<PetCallResultDto>(PetDrawService.call(2));
        caller.Ask<PetCallResultDto>(PetDrawService.call(2));
    }

    void Open(Caller caller)
    {
        const int TreasureBox = 20043;
        // apply wants the place in the bag, not the item id, so the box is given first and then
        // looked up.
        Server.Module<BackpackModule>().Give(Server.Player(Collector.Account), [new() { itemId = TreasureBox, itemCount = 1 }], Trace.Present);
        caller.Do(BackpackService.apply(caller.Ask<BackpackDto>(BackpackService.getBackpack()).dtos.Find(static stack => stack.itemId == TreasureBox)!.index, 1));
    }
}
