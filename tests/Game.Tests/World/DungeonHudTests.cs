/*
 * Follows a hero through a dungeon layer: beating monsters, being guided, losing the link and
 * leaving. The constructor enters the dungeon through the practice server and waits for the hero,
 * so each test starts in the first layer with three monsters and no recorded requests. Beat, Leave
 * and StayAway are the moves the tests share; Told and IsGateOpen read what the player would see.
 */
namespace Game.Tests.World;

/// <summary>A hero in the first layer of a dungeon, with what the main screen shows of it.</summary>
public class DungeonHudTests : WorldTest
{
    /// <summary>
    /// The monsters are numbered Guard - 2 to Guard, and the gate waits for the last of them alone.
    /// </summary>
    const int Blossoms = 1010, FirstLayer = 10101, Guard = 10101003, Gate = 10101009;

    readonly SceneObject _hud;

    public DungeonHudTests()
    {
        EnterVillage();
        _hud = Layer.FindBelow("MainUIObject")!;
        var player = Play.Server.Players[0].Record;
        // The grade is raised on both sides, in the client's model and in the server's record.
        PlayerModel.Instance.GetPlayer().grade = player.grade = 30;
        player.wealth!.point = 50;
        ServiceRequestAction.requestServer(CopyService.challenge(Blossoms, 1), "", static scene =>
        {
            // The model learns of the dungeon before the scene is entered.
            CopyModel.Instance.Enter(new PlayerCopyDto { copyId = Blossoms }, 1);
            World.EnterWithSceneDto((SceneDto)scene, -1);
        });
        StepUntil(static () => World.worldModel?.sceneDto?.id == FirstLayer);
        AwaitHero();
        Play.Asked.Clear();
    }

    static bool IsGateOpen => People.GetNpcUnit(Gate)!.Node.Active;

    string Told => _hud.FindBelow("RemainPetCountLbl")!.Get<Label>()!.Text;

    [Fact]
    public void The_gate_shows_when_nobody_guards_it_any_more()
    {
        Assert.Equal(("剩余怪物:3", false), (Told, IsGateOpen));
        Beat(Guard);
        // Two monsters are left and the gate is open already: it depends on the guard, not on the
        // count.
        Assert.Equal(("剩余怪物:2", true), (Told, IsGateOpen));
        Beat(Guard - 1);
        Beat(Guard - 2);
        Assert.Equal("[f8c460]可通往下一层[-]", Told);
        Play.Server.Push(new CopyPassNotify { items = [] });
        Play.Step(2);
        Assert.Equal("[f8c460]已通关[-]", Told);
    }

    [Fact]
    public void The_gate_shows_after_a_guard_has_gone_while_the_link_was_lost()
    {
        var scene = World.worldModel!.sceneDto!;
        Cut();
        StepUntil(() => Reconnect is not null);
        // The guard goes from the scene's own list without a notice, so the client can learn of it
        // only through the answer to the new login.
        scene.personalNpcStates.RemoveAll(static state => state.npcId == Guard);
        Play.Server.Script("/player/relogin", PracticeServer.Answers.Reply(() => scene));
        Assert.False(IsGateOpen);
        Reconnect!();
        StepUntil(static () => IsGateOpen);
        Assert.Equal("剩余怪物:2", Told);
    }

    [Fact]
    public void A_hunting_hero_goes_to_the_nearest_monster_and_then_to_the_gate()
    {
        // A double click begins it, too.
        for (var i = 0; i < 2; i++)
        {
            Loop.Tap(_hud.FindBelow("TopRightCopy")!.FindBelow("runBtn")!);
            Play.Step(3);
        }
        Assert.Equal(Guard - 2, MissionGuidePathFinder.Instance.GetNextNpc()!.id);
        for (var monster = Guard - 2; monster <= Guard; monster++)
            Beat(monster);
        // With the monsters gone, the next search has to settle on the gate.
        CopyModel.Instance.FindDoubleNpcWhenIsAutoHangUp();
        Assert.Equal(Gate, MissionGuidePathFinder.Instance.GetNextNpc()!.id);
    }

    [Fact]
    public void Who_leaves_for_now_finds_it_waiting()
    {
        // The refusal serves the first attempt only. After it the triggers must work again, or the
        // hero could not use the gate; the second attempt leads out.
        Play.Server.Script("/copy/pauseCopy", PracticeServer.Answers.Error("门卡住了"));
        Leave();
        Assert.True(NpcView.EnableTrigger);
        Leave();
        StepUntil(static () => World.worldModel?.sceneDto?.id == 1341);
        AwaitHero();
        Assert.Null(_hud.FindBelow("TopRightCopy"));
        Assert.True(_hud.FindBelow("TopRightAnchor")!.Active);
        Assert.Equal(Blossoms, DailyCopyUIInfoModel.Instance.Record!.keepCopyId);
    }

    [Fact]
    public void A_mission_that_goes_on_outside_leads_out_first()
    {
        const int TeaPicker = 13410002, Picking = 1010802;
        var mission = new PlayerMissionDto { missionId = Picking, status = PlayerMissionDto.PlayerMissionStatus_Acceptable };
        MissionGuidePathFinder.Instance.Lead(mission);
        Play.Step(5);
        // Leading to a mission outside opens the same window as leaving does, and the path goes on
        // once the village is loaded.
        StayAway();
        StepUntil(static () => World.worldModel?.sceneDto?.id == 1341);
        AwaitHero();
        StepUntil(static () => MissionGuidePathFinder.Instance.GetPathNpc()?.id == TeaPicker);
    }

    void Leave()
    {
        Loop.Click(_hud.FindBelow("LeaveBtn")!);
        Play.Step(5);
        StayAway();
    }

    /// <summary>For now.</summary>
    void StayAway()
    {
        // Copies of a prefab carry a suffix in their path, which is removed before comparing. The
        // last match is taken, and Last throws if no such window is open.
        Loop.Click(Layer.AllBelow().Last(static node => node.Path.Replace("(Clone)", "").EndsWith("WindowPrefabThreeBtn/Cancel", StringComparison.Ordinal)));
        Play.Step(5);
    }

    void Beat(int monster)
    {
        Play.Server.Push(new NpcDisappearNotify { sceneId = FirstLayer, npcId = monster });
        Play.Step(2);
        // The count is refreshed by hand, so the label can be read straight after.
        CopyModel.Instance.UpdatePetCount();
    }
}
