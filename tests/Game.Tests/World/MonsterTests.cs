/*
 * Checks when a meeting with a monster becomes a battle and what holds it back: a refusal, a rest,
 * another player's fight, a broken link, a full screen or incense. Each test starts from one moth
 * that the server has let appear in the village. Tests usually place the hero with StopWalk, call
 * Trigger on the monster and step the game, with the server's answer to /pve/ready scripted
 * beforehand where it matters. Asked, the number of those requests, tells whether the monster
 * really tried.
 */
using System.Numerics;
using Game.Tests.Server;
using PracticeServer;

namespace Game.Tests.World;

public class MonsterTests : WorldTest
{
    const int Moth = 13406001;

    /// <summary>
    /// The unit as it was when the test began. Once the server has let the moth vanish and come
    /// back, it has to be looked up anew.
    /// </summary>
    readonly MonsterUnit _monster;

    /// <summary>
    /// Runs anew for each test, as xUnit creates an instance per test. The two steps let the pushed
    /// moth become a unit, and clearing the list keeps the requests of entering out of what is
    /// counted.
    /// </summary>
    public MonsterTests()
    {
        EnterVillage();
        Play.Server.Push(new NpcAppearNotify { sceneId = 1340, npcState = new() { npcId = Moth } });
        Play.Step(2);
        _monster = (MonsterUnit)People.GetNpcUnit(Moth)!;
        Play.Asked.Clear();
    }

    int Asked => Play.Asked.Count(static request => request.action == "/pve/ready");

    [Fact]
    public void A_monster_that_may_not_be_fought_lets_the_hero_rest()
    {
        // Refuses both times, so neither request leads into a battle and the count alone tells
        // them apart.
        Play.Server.Script("/pve/ready", Answers.Error("它睡着了"), times: 2);
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        _monster.Trigger();
        Assert.False(NpcView.EnableTrigger);
        Play.Step(5);
        Assert.True(NpcView.EnableTrigger);
        _monster.Trigger();
        Play.Step(5);
        // The second trigger came too early. Triggers were enabled again, but this monster still
        // rests, and only after the 3 seconds below does it ask once more.
        Assert.Equal(1, Asked);
        StepSeconds(3);
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        _monster.Trigger();
        Play.Step(2);
        Assert.Equal(2, Asked);
    }

    [Fact]
    public void Who_comes_unseen_may_be_fought_already_when_he_is_seen()
    {
        // In battle mode the world is out of sight, so all three pieces of news arrive before the
        // new moth has been seen. Their order matters: the busy notice is for the one that has
        // just appeared.
        Game.UI.UIManager.Instance.EnterBattleMode();
        foreach (var news in (object[])[
            new NpcDisappearNotify { sceneId = 1340, npcId = Moth },
            new NpcAppearNotify { sceneId = 1340, npcState = new() { npcId = Moth } },
            new NpcBusyNotify { npcMonsterId = Moth, busy = true }])
            Play.Server.Push(news);
        Play.Step(2);
        Game.UI.UIManager.Instance.ExitBattleMode(true);
        // Looked up again, since the notices replaced the unit that the constructor found.
        Assert.True(((MonsterUnit)People.GetNpcUnit(Moth)!).IsBusy);
    }

    [Fact]
    public void Whom_a_monster_has_held_up_without_a_fight_goes_on_his_way()
    {
        const int OldTeaPicker = 13410002;
        Play.Server.Script("/pve/ready", Answers.Error("它睡着了"));
        MissionGuidePathFinder.Instance.FindNpcWithId(OldTeaPicker);
        Play.Step(5);
        // The hero is on his way to somebody else, and the monster is put in his path. The trigger
        // stops him, and after the refusal he must walk on by himself.
        _monster.Node.Position = Hero.Position;
        _monster.Trigger();
        Assert.True(Hero.Get<PlayerView>()!.IsStop());
        Play.Step(5);
        Assert.Equal((1, false), (Asked, Hero.Get<PlayerView>()!.IsStop()));
    }

    [Fact]
    public void Others_see_the_hero_fight_where_a_monster_has_caught_him()
    {
        // A second player in the same scene, who hears what the server tells others about the
        // hero.
        var friend = new Caller(Play, Loop, () => Play.Step());
        friend.LogIn("friend");
        friend.Ask(SceneService.enter(World.worldModel!.sceneDto!.id));
        Hero.Get<PlayerView>()!.WalkToPoint(Hero.Position + new Vector3(0, 0, -8));
        Play.Step(5);
        _monster.Node.Position = Hero.Position;
        _monster.Trigger();
        StepUntil(Game.Battle.BattleManager.IsBattlePlaying);
        Play.Step(5);
        var seen = friend.Heard<PlanWalkPointNotify>();
        // Caught after 5 steps of a walk of 8 units, he must be reported where he stands, not at
        // his goal. The notice carries the world's Z in its y.
        Assert.Equal((Hero.Position.X, Hero.Position.Z), (seen.x, seen.y));
    }

    [Fact]
    public void A_hero_who_lost_his_link_before_a_battle_can_meet_monsters_again()
    {
        // The link breaks instead of an answer, so the request stays open. Unless that state is
        // cleared, no monster could be triggered again.
        Play.Server.Script("/pve/ready", Answers.CutLink);
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        _monster.Trigger();
        StepUntil(() => Reconnect is not null);
        Reconnect!();
        StepUntil(() => XSocket.IsOnLink);
        StepSeconds(3);
        Assert.True(NpcView.EnableTrigger);
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        _monster.Trigger();
        Play.Step(2);
        Assert.Equal(2, Asked);
    }

    [Fact]
    public void Who_sleeps_on_the_road_lies_there_at_first_sight()
    {
        const int Kunlun = 1500, Bear = 15006002;
        var me = Play.Server.Players.Single();
        me.Record.grade = 20;
        var place = Play.Server.Tables.Find<NpcMonster>(Bear)!;
        // Bring moves the hero on the server and returns the notice that the client needs to
        // follow him.
        Play.Server.Push(Play.Server.Module<PracticeServer.Modules.SceneModule>().Bring(me, Kunlun, place.x + 3, place.z), me);
        StepUntil(static () => World.worldModel?.sceneDto?.id == Kunlun);
        AwaitHero();
        StepUntil(static () => People.GetNpcUnit(Bear)?.GetNpcUnitGO() is { Active: true });
        var body = People.GetNpcUnit(Bear)!.GetNpcUnitGO()!.GetBelow<AnimationPlayer>()!;
        // The animation must already be at its end when the body is first seen; otherwise the bear
        // would fall down before the hero's eyes.
        Assert.Equal(("die", true), (body.Current, body.Progress >= 1));
    }

    [Fact]
    public void Who_lies_in_wait_makes_way_for_whom_the_hero_has_come_to()
    {
        var battles = new List<string?>();
        World.FightBegan += battle => battles.Add(battle?.id);
        Play.Server.Script("/pve/tollgate", Answers.Reply(static () => new GameVideo { id = "ambush" }));
        Play.Server.Script("/pve/ready", Answers.Reply(static () => new GameVideo { id = "moth" }));
        var place = _monster.Node.Position;
        // An ambush area of radius 9 around the moth, so the hero is inside it both 3 units away
        // and beside her.
        World.worldModel!.randomTollgateInfo!.Add(new RandomTollgateInfo { x = place.X, y = place.Z, radius = 9, distance = 0.5f });
        Hero.Get<PlayerView>()!.StopWalk(place + new Vector3(0, 0, -3));
        Play.Step();
        _monster.Trigger();
        Hero.Get<PlayerView>()!.StopWalk(place);
        StepUntil(() => battles.Count > 0);
        Play.Step(5);
        // Both requests go out, but only the battle with the moth may begin: the answer to the
        // ambush has to be dropped.
        Assert.Equal((1, 1), (Asked, Play.Asked.Count(static request => request.action == "/pve/tollgate")));
        Assert.Equal(["moth"], battles);
    }

    [Fact]
    public void A_monster_that_somebody_fights_is_left_alone()
    {
        Play.Server.Push(new NpcBusyNotify { npcMonsterId = Moth, busy = true });
        Play.Step(2);
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        _monster.Trigger();
        Play.Step(5);
        // The client knows that she is busy and doesn't even ask, and the hero is free for other
        // meetings at once.
        Assert.Equal(0, Asked);
        Assert.True(NpcView.EnableTrigger);
        // Its rest is over behind a screen that the player has opened meanwhile.
        using (ModuleManager.Instance.FullScreens.Take("window"))
        {
            StepSeconds(4);
            // The 4 seconds outlast her rest, so it is the open screen alone that keeps triggers
            // off here.
            Assert.False(NpcView.EnableTrigger);
        }
    }

    /// <summary>Somebody else fights it, or has beaten it before he is there.</summary>
    [Theory]
    [InlineData(true, "已有大侠在降服该妖灵，暂时围观一下吧")]
    [InlineData(false, "该Npc还未刷新")]
    public void Who_is_led_to_a_monster_in_vain_reads_it_and_is_led_no_longer(bool isThere, string told)
    {
        List<string> tips = [];
        TipManager.Current.Told += (text, _, _) => tips.Add(text);
        // Six units away, so that he is still walking when the news reaches him 5 steps later.
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position + new Vector3(0, 0, -6));
        _monster.GetNpc().x = 1;
        MissionGuidePathFinder.Instance.FindNpcWithId(Moth);
        Play.Step(5);
        Assert.True(MissionGuidePathFinder.Instance.InMissionMark);
        Play.Server.Push(isThere ? new NpcBusyNotify { npcMonsterId = Moth, busy = true } : new NpcDisappearNotify { sceneId = 1340, npcId = Moth });
        StepUntil(static () => !MissionGuidePathFinder.Instance.InMissionMark, 5);
        Assert.Contains(told, tips);
    }

    [Fact]
    public void A_monster_stands_as_long_as_the_hero_comes_for_it_or_another_one_fights_it()
    {
        _monster.RemoveNpcGO();
        Still();
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position + new Vector3(0, 0, -6));
        // Triggered from afar, she waits for the hero to arrive, and the body loaded next must
        // take that over and stand still.
        _monster.Trigger();
        _monster.LoadNpcGO();
        StepUntil(() => _monster.Node.Get<NpcWalkAI>() is not null);
        Assert.False(Walks());
        Play.Server.Push(new NpcBusyNotify { npcMonsterId = Moth, busy = true });
        Play.Step(2);
        // Ends the waiting for the hero. The other player's fight still holds her, so each of the
        // two reasons has to keep her standing by itself.
        People.ResetWaitingTrigger();
        Assert.False(Walks());
        Play.Server.Push(new NpcBusyNotify { npcMonsterId = Moth });
        Play.Step(2);
        Assert.True(Walks());

        bool Walks() => _monster.Node.Get<NpcWalkAI>()!.Enabled;
    }

    [Fact]
    public void A_hunting_monster_waits_until_the_hero_has_come_back_to_the_world()
    {
        Hunt();
        Hero.Get<PlayerView>()!.StopWalk(_monster.Node.Position);
        // Stays 2.5 seconds at a time, 7.5 in all with the stretch after the loop, without a
        // request. Time spent before a stop must not count after it.
        for (var i = 0; i < 2; i++)
        {
            StepSeconds(2.5);
            // As for a battle.
            WorldManager.Stop();
            Play.Step();
            WorldManager.Start();
        }
        StepSeconds(2.5);
        Assert.Equal(0, Asked);
        Hero.Get<PlayerView>()!.WalkToPoint(Hero.Position + new Vector3(0, 0, -3));
        StepUntil(() => Asked == 1, 3);
        // The request is never answered, so the hero stays halted and bound while it is open.
        Assert.Equal((true, true), (Hero.Get<PlayerView>()!.IsStop(), UIManager.Instance.HeroBound.IsHeld));
    }

    [Fact]
    public void Incense_keeps_a_hunting_monster_away_from_a_hero_who_does_not_come_for_it()
    {
        var (home, incense) = (_monster.Node.Position, new PlayerBuffNotify { buffId = Known.Buffer.Incense, opType = PlayerBuffNotify.PlayerBuffOpType_AddOrUpdate });
        Hunt();
        Hero.Get<PlayerView>()!.StopWalk(home + new Vector3(0, 0, -3.5f));
        // Shows first that she does leave her place for the hero, as otherwise finding her at home
        // later would prove nothing.
        StepUntil(() => Vector3.Distance(home, _monster.Node.Position) > 1, 5);
        PlayerModel.Instance.UpdateBuff(incense);
        StepSeconds(2);
        Assert.InRange(Vector3.Distance(home, _monster.Node.Position), 0, 0.1f);
        Assert.Equal(0, Asked);
        // Incense holds off only her own hunt; when the hero comes for her himself, she still asks
        // for the battle.
        _monster.Trigger();
        StepUntil(() => Asked == 1, 5);
    }

    /// <summary>
    /// Makes the moth hunt by herself. Silence leaves each request open, so it is counted but leads
    /// to no battle. Strolling has to go first, as it would move her too.
    /// </summary>
    void Hunt()
    {
        Play.Server.Script("/pve/ready", Answers.Silence);
        Still();
        _monster.Node.Add(new MonsterUnitAotuAttackAI { Monster = _monster });
    }

    /// <summary>Takes its way to walk from it.</summary>
    void Still()
    {
        // Copied into a list first, because destroying a part changes the components that are
        // being gone through.
        foreach (var stroll in _monster.Node.Components.Where(static part => part is NpcWalkAI or NavigationAgent).ToList())
            _monster.Node.DestroyNow(stroll);
    }

    /// <summary>
    /// Hides the inherited method for calls in this class only. The cast cuts off a fraction of a
    /// frame and the added one makes up for it: at 30 frames a second, 2.5 seconds would be 76
    /// steps.
    /// </summary>
    protected new void StepSeconds(double seconds) => Play.Step((int)(seconds * GameLoop.FramesPerSecond) + 1);
}
