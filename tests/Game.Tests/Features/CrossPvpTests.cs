/*
 * Covers the battles between servers from the lobby to the fight: score and rank, the search for
 * an opponent, the window that shows both fighters, and the ranking with its pages. Most tests
 * open the lobby through Open and read it through Lobby, while some start at the ready window with
 * a battle of their own. A found battle waits in tempGameVideo while that window counts down, and
 * becomes the current one when it ends. Several tests disturb this handover with a closed window,
 * an early round or a new link.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class CrossPvpTests : PetScreenTest
{
    CrossPvpController Lobby => Layer.GetBelow<CrossPvpController>()!;

    /// <summary>
    /// Three battles fill the week, so 2 joined leave 1 and 3 leave none. Rank 0 stands for not
    /// ranked.
    /// </summary>
    [Theory]
    [InlineData(0, 2, 1000, "未进入排名", "再打[ffffff]1[-]场", "20")]
    [InlineData(1, 3, 1001, "第1名", "本周已打满[ffffff]3[-]场", "0")]
    public void The_lobby_tells_what_the_score_has_brought(int rank, int joined, int score, string ranking, string week, string reward)
    {
        Server.Script("/cross/enter", Answers.Reply(() => new CrossLobby { stairId = 1, localRank = rank, joinCount = joined, score = score }));
        Open();
        Assert.Equal((ranking, reward, "青铜契印"), (Lobby.rankingLbl.Text, Lobby.rewardLbl.Text, Lobby.pvpLvLbl.Text));
        Assert.StartsWith(week, Lobby.weeklyTipsLbl.Text, StringComparison.Ordinal);
        Tap("lhsGroup/Stairs");
        // The stair that the player stands on, 1 here, is coloured; the next one is plain.
        Assert.Equal(["[1eff2e]1阶[-]", "2阶"], Layer.GetAllBelow<StairCell>().Take(2).Select(static cell => cell.lvLbl.Text));
    }

    [Fact]
    public void The_search_ends_when_the_player_or_the_server_wants_it()
    {
        Open();
        Server.Script("/cross/signup", Answers.Error("报名已经结束"));
        Tap("signupBtn");
        // A refused signup must not leave the clock running.
        Assert.Equal("", Lobby.timelbl.Text);
        Tap("signupBtn");
        Tap("signupBtn");
        // The second of two quick taps is ignored; otherwise it would have cancelled the search
        // that the first began.
        Assert.StartsWith("匹配中 00:0", Lobby.timelbl.Text, StringComparison.Ordinal);
        Tap("Frame/CloseButton");
        Assert.True(Reads("需要取消匹配才能关闭界面"));
        // The button takes a new press after this pause. The next pair of taps shows the same
        // guard for cancelling.
        StepSeconds(0.5);
        Tap("signupBtn");
        Tap("signupBtn");
        Assert.Equal(("", true), (Lobby.timelbl.Text, Lobby.tipsGroup.Active));
        StepSeconds(0.5);

        // Who is signed up already waits on.
        Server.Script("/cross/signup", Answers.Error("您已经报名了", 19));
        // Error 19 counts as success here: the clock runs although the server refused the signup.
        Tap("signupBtn");
        Assert.NotEqual("", Lobby.timelbl.Text);
        Server.Script("/cross/cancel", Answers.Error("您还没有报名"));
        Server.Push(new CancelCrossSignupNotify());
        Step();
        Assert.True(Reads("寻找对手出错,请重新尝试"));
        Tap("Frame/CloseButton");
        // The window closes now, which it refused to do while searching, so the server's notice
        // has really ended the search.
        Assert.Null(Layer.GetBelow<CrossPvpController>());
    }

    [Fact]
    public void A_lost_link_ends_the_search()
    {
        Open();
        Tap("signupBtn");
        Assert.NotEqual("", Lobby.timelbl.Text);
        LinkLoss.Current.TakeLoss(canReconnect: true);
        // No step comes between the loss and this check, so the search must end within the call
        // itself.
        Assert.Equal(("", true), (Lobby.timelbl.Text, Lobby.tipsGroup.Active));
    }

    [Fact]
    public void Both_are_shown_before_the_battle_begins()
    {
        Open();
        Tap("signupBtn");
        // Gives the server up to ten seconds to find an opponent and looks once a second, so the
        // countdown is caught near its start.
        for (var second = 0; second < 10 && Layer.GetBelow<CrossGameReadyPrefabController>() is null; second++)
            Step(GameLoop.FramesPerSecond);
        var ready = Layer.GetBelow<CrossGameReadyPrefabController>()!;
        Assert.Null(Layer.GetBelow<CrossPvpController>());
        Assert.Equal(("百灵", "1000", "青铜契印"), (ready.lhsNamelbl.Text, ready.lhsScoreLabel.Text, ready.lhsTitleLabel.Text));
        Assert.NotEqual("0", ready.rhsScoreLabel.Text);
        List<string> counts = [];
        for (var frame = 0; frame < 6 * GameLoop.FramesPerSecond && !ready.IsDestroyed; frame++)
        {
            // Notes a sprite just when it differs from the last one, which turns many frames of
            // each number into a single entry.
            if (ready.countSprite.Node.Active && counts.LastOrDefault() != ready.countSprite.SpriteName)
                counts.Add(ready.countSprite.SpriteName);
            Step(1);
        }
        Assert.Equal(["3", "2", "1"], counts);
        Assert.IsType<CrossPvpGameVideo>(BattleManager.Instance.GetCurrentGameVideo());
    }

    [Fact]
    public void A_battle_between_servers_waits_for_what_begins_before_it()
    {
        ProxyCrossPvPModuel.OpenGameReady(new CrossPvpGameVideo { id = "7" });
        Step();
        // The lock is held while the other windows are closed, as when a story begins, and is
        // given back right after.
        using (UIManager.Instance.Lock.Take("story"))
            UIManager.Instance.CloseOtherModule();
        Step();
        Assert.Null(Layer.GetBelow<CrossGameReadyPrefabController>());
        // The ready window is gone but the battle is not lost: it still waits and has not become
        // the current one.
        Assert.Equal((null, "7"), (BattleManager.Instance.GetCurrentGameVideo(), BattleManager.Instance.tempGameVideo?.id));
    }

    [Fact]
    public void What_is_told_of_the_battle_while_both_are_shown_belongs_to_it()
    {
        ProxyCrossPvPModuel.OpenGameReady(new CrossPvpGameVideo { id = "7" });
        // This round arrives before the battle is the current one. Six seconds later the countdown
        // is over, and the round must be found in the battle's record.
        Server.Push(new GameVideoRound { count = 1, over = true, winId = "", actions = [] });
        StepSeconds(6);
        Assert.Equal(1, BattleManager.Instance.GetCurrentGameVideo()?.proccess?.gameVideoRounds.Count);
    }

    [Fact]
    public void A_battle_that_a_new_link_brings_while_both_are_shown_is_fought_once()
    {
        ProxyCrossPvPModuel.OpenGameReady(new CrossPvpGameVideo { id = "7" });
        Step();
        BattleManager.Instance.ResetBattle(new CrossPvpGameVideo { id = "7" });
        Step();
        // The reset makes the battle current at once, so the waiting copy and the ready window
        // must both go, or it would begin a second time.
        Assert.Equal(("7", null, null), (BattleManager.Instance.GetCurrentGameVideo()?.id, BattleManager.Instance.tempGameVideo, Layer.GetBelow<CrossGameReadyPrefabController>()));
    }

    [Fact]
    public void The_ranking_turns_its_pages()
    {
        Open();
        Server.Script("/cross/scoreRank", Answers.Reply(static () => new CrossPlayerScoreRankList { rankList = [] }));
        Tap("Ranking");
        // An empty ranking still has one page, not none.
        Assert.Equal(("1/1", 0), (Page, Ranking.Count));
        Tap("crossPvpRankingController/Frame/CloseButton");
        // At 20 rows a page, 45 players make three pages, and the last holds ranks 41 to 45. The
        // answer is scripted twice because the ranking is still to be filled after the new login.
        Server.Script("/cross/scoreRank", Answers.Reply(static () => new CrossPlayerScoreRankList
        {
            rankList = [.. Enumerable.Range(1, 45).Select(static rank => new CrossPlayerScoreRankDto { rank = rank, score = 1000, playerDto = new() { id = "", nickname = $"第{rank}" } })],
        }), times: 2);
        Tap("Ranking");
        Assert.Equal(("1/3", 20, "[FFC939]第1[-]", "20"), (Page, Ranking.Count, Ranking[0].nameLbl.Text, Ranking[0].rewardLbl.Text));
        Tap("crossPvpRankingController/Back");
        Tap("crossPvpRankingController/On");
        Tap("crossPvpRankingController/On");
        Tap("crossPvpRankingController/On");
        // Back on the first page does nothing, and the third press of On stops at the last page.
        Assert.Equal(("3/3", 5, "第41"), (Page, Ranking.Count, Ranking[0].nameLbl.Text));
        // Dragging to the right turns back a page, and dragging to the left turns forward.
        Swipe(Ranking[1].Node, 60);
        Assert.Equal("2/3", Page);
        Swipe(Ranking[1].Node, -60);
        Assert.Equal("3/3", Page);
        // The player was away, and reads on.
        LoginManager.Instance.CallBackReLogin();
        Step();
        Assert.Equal(("3/3", 5), (Page, Ranking.Count));
    }

    void Swipe(SceneObject row, float pixels)
    {
        // Input is queued in screen pixels, so the row's place is first put through the camera
        // that draws it. Press, move and release each get a frame of their own, to be seen as a
        // drag and not as a click.
        var middle = row.InterfaceCamera()!.ToScreen(row.Position);
        Loop.Input.Queue(new InputEvent(InputKind.Press, new(middle.X, middle.Y)));
        Step(1);
        Loop.Input.Queue(new InputEvent(InputKind.Move, new(middle.X + pixels, middle.Y)));
        Step(1);
        Loop.Input.Queue(new InputEvent(InputKind.Release, new(middle.X + pixels, middle.Y)));
        Step();
    }

    string Page => Lobby.crossPvpRankingController.pageLbl.Text;

    /// <summary>
    /// Inactive cells are left out, so the count is that of the rows on the page.
    /// </summary>
    List<CrossPvPRinkingCell> Ranking => Layer.GetAllBelow<CrossPvPRinkingCell>(withInactive: false);

    void Open()
    {
        ProxyCrossPvPModuel.Open();
        Step();
    }
}
