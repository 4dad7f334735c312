/*
 * Answers requests with a bare SuccessResponse and checks which text the player gets to read. Each
 * row of Deeds names a request, the deed that sends it and the expected text; the theory scripts
 * the answer, runs the deed and steps once. The private methods walk through a screen up to the
 * tap or confirmation that sends the request.
 */
using PracticeServer;

namespace Game.Tests.Features;

/// <summary>What is done is done, whatever record says so. Here the server only says yes.</summary>
public class PlainSuccessTests : PetScreenTest
{
    /// <summary>
    /// The deeds take the running test as an argument because the rows are built statically,
    /// without an instance. Success is not the text in all rows: a pet draw cannot do without its
    /// PetCallResultDto, so there a bare yes is told as a data error.
    /// </summary>
    public static TheoryData<string, Action<PlainSuccessTests>, string> Deeds => new()
    {
        { "/backpack/applyToPet", static _ => PetFood.Give(PacketModel.Instance.getData()![0], 1, Named("灯芯猫"), static _ => { }), "成功增加妖灵经验" },
        { "/challenge/bought", static test => test.BuyChallenge(), "购买成功" },
        { "/draw/getHasBuffSkip", static _ => RewardAdManager.GoOnWithBlessing(static _ => { }, static () => { }), "此版本没有广告" },
        { "/maze/delay", static test => test.StayInMaze(), "已成功延长迷宫探索时间" },
        { "/mission/drop", static _ => MissionManager.Instance.GiveMission(new() { missionId = 1 }, null), "放弃任务" },
        { "/mission/submit", static _ => MissionManager.Instance.SubmitMission(new() { missionId = 1 }), "完成任务" },
        { "/pet/culture", static test => test.Devour(), "未知错误" },
        { "/petDraw/call", static test => test.Call(), "数据错误: PetCallResultDto == null" },
        { "/player/modify", static test => test.Rename(), "改名成功" },
        { "/tower/stopAuto", static test => test.StopClimbing(), "一键扫荡" },
    };

    [Theory]
    [MemberData(nameof(Deeds))]
    public void The_player_reads_what_came_of_it(string request, Action<PlainSuccessTests> deed, string told)
    {
        // Has to be scripted before the deed, which may send its request at once.
        Server.Script(request, Answers.Reply(static () => new SuccessResponse()));
        deed(this);
        Step();
        Assert.True(Reads(told));
    }

    void BuyChallenge()
    {
        ProxyChallengeModule.Open();
        Step();
        // Empties the client's own record, so that the player has no attempts left when he presses
        // the button for more.
        ChallengeUIInfoModel.Instance.Record!.challengeInfo!.remainCount = 0;
        Layer.GetBelow<ChallengeController>()!.Receive("OnAddCountBtn");
        Step();
        Confirm();
    }

    void StayInMaze()
    {
        PlayerModel.Instance.Scene = new MazeSceneDto { name = "", playerDtos = [] };
        // The pane is built straight from its prefab, so the maze scene has to be set by hand
        // first.
        var pane = Layer.AddChild(Resources.Load<SceneObject>("Prefabs/Module/PlayerMazePrefab/TopRightMaze")!).Get<MazeLeaveEvent>()!;
        pane.Receive("OnDelayedBtn");
        Step();
        Confirm();
    }

    void Call()
    {
        ProxyPetDrawModule.Open();
        Step();
        Tap("Lv1Button");
    }

    void Devour()
    {
        ProxyGodAltarModule.Open();
        Step();
        Tap("godBgSprite");
        TapPet("墨尾狸");
        Tap("Auto");
        Tap("Devour");
        Confirm();
    }

    void Rename()
    {
        ProxyPlayerChangeName.Open();
        Step();
        Layer.GetBelow<PlayerChangeName>()!.inputLbl.Value = "云中君";
        Tap("PlayerChangeName/Ok");
    }

    void StopClimbing()
    {
        // The tower starts in the sweeping state, which is why the button reads 停止扫荡 and a tap on
        // it stops the sweep.
        ProxyTowerModule.OpenChallengeViewName(new TowerDto { towerId = 1, difficultyType = 1, towerState = TowerDto.TowerState_AUTOGAME, historyTop = [9, 9] }, 1);
        Step();
        Assert.True(Reads("停止扫荡"));
        Tap("TowerChallengeView/automaticBtn");
        // A second tap right behind the first must not bring up the prompt for a new sweep.
        Tap("TowerChallengeView/automaticBtn");
        Assert.False(Reads("扫荡提示"));
    }
}
