/*
 * Follows a player whose link to the gateway breaks during the game, from the question whether to
 * reconnect to the moment his scene is back. Each test logs in, scripts the practice server,
 * breaks the link and steps frames until Told holds the expected texts. Told gathers what the
 * player reads together with marks such as "scene" and "back to login", so its order shows the
 * course of the return. Buttons holds the choices of a question, so a test has to wait for the
 * question's text before it presses one.
 */
using PracticeServer;

namespace Game.Tests.Net;

public class LinkLossTests : SessionTest
{
    /// <summary>
    /// Told is compared with these texts letter by letter, so a change of wording in the game has
    /// to be made here too.
    /// </summary>
    const string Lost = "网络中断了，可尝试重新连接继续游戏";
    const string Trying = "正在尝试重新连接";
    /// <summary>
    /// Asks the player to look first whether what he was doing has already worked. Words is the
    /// milder form for speech, which perhaps nobody heard.
    /// </summary>
    const string Deed = "断线时您正在办的事可能已经办成了，请先看看再重来";
    const string Words = "刚才的话可能没有人听到";

    [Fact]
    public void The_player_comes_back_to_where_he_was()
    {
        LogIn();
        var reloads = 0;
        Session._callBackReLoginSuccess += () => reloads++;
        // Three rounds, because something left over from the first return could spoil the next
        // one.
        for (var i = 0; i < 3; i++)
        {
            Cut();
            StepUntil(() => Told.Count == 1);
            Assert.False(XSocket.IsOnLink);
            Buttons[0]();
            Assert.True(RequestLoadingTip.Current.IsShown);
            StepUntil(() => Told.Count == 4);
            Assert.Equal([Lost, Trying, "重新登录成功", "scene"], Told);
            // The waiting tip may take a few frames to go after the scene is back.
            Step(5);
            Assert.False(RequestLoadingTip.Current.IsShown);
            Assert.Equal("/player/logon", Play.Asked[^1].action);
            Told.Clear();
        }
        Assert.Equal(3, reloads);
    }

    /// <summary>
    /// Once and Repeatable lead to the same warning and Speech to its own. In the last row the kind
    /// is Once again, but the request goes out as read-only and so brings no warning.
    /// </summary>
    [Theory]
    [InlineData(DeedKind.Once, Deed)]
    [InlineData(DeedKind.Repeatable, Deed)]
    [InlineData(DeedKind.Speech, Words)]
    [InlineData(DeedKind.Once, null)]
    public void The_player_hears_when_he_is_back_what_may_have_worked(DeedKind kind, string? told)
    {
        LogIn();
        // The link breaks in place of the answer, so the player can't know whether the server has
        // carried out the request.
        Play.Server.Script("/test/test", Answers.CutLink);
        var request = new Request<GeneralResponse>(new GeneralRequest { action = "/test/test", xparams = [] }, kind);
        // Whoever has only looked has nothing to look after.
        if (told is null)
            ServiceRequestAction.requestReadOnly(request);
        else
            ServiceRequestAction.requestServer(request);
        StepUntil(() => Told.Count == 1);
        Buttons[0]();
        StepUntil(() => Told.Contains("scene"));
        // The warning comes between the new login and the scene. Without one, the spread adds
        // nothing.
        Assert.Equal([Lost, Trying, "重新登录成功", .. told is null ? (string[])[] : [told], "scene"], Told);
    }

    [Fact]
    public void What_a_screen_shows_is_asked_anew_as_long_as_it_is_there()
    {
        LogIn();
        List<string> answered = [];
        // The script has to last for the first question and for its repetition after each return.
        foreach (var action in (string[])["/test/list", "/test/shop", "/test/bag"])
            Play.Server.Script(action, Answers.Reply(static () => new SuccessResponse()), times: 99);
        var open = new SceneObject("open").Add<Grid>();
        var closed = new SceneObject("closed").Add<Grid>();
        // Page 2 replaces page 1, since both belong to the same action and screen. The shop
        // belongs to a screen that will be gone, and the bag to none.
        Ask("/test/list", 1, open);
        Ask("/test/list", 2, open);
        Ask("/test/shop", 0, closed);
        Ask("/test/bag", 0, null);
        Step(5);
        Assert.Equal(4, answered.Count);
        closed.Node.Destroy();
        Step();

        // Of four questions only "/test/list 2" is asked anew. The second return shows that a
        // repeated question is kept for the next time as well.
        Assert.Equal("/test/list 2", AfterReturn());
        Assert.Equal("/test/list 2", AfterReturn());
        // Without a newer answer the last one stays.
        Play.Server.Script("/test/list", Answers.Error("稍后再试"));
        // A repeated question that is refused calls neither done, undo nor refused, so the screen
        // keeps what it shows.
        Assert.Equal("", AfterReturn());

        string AfterReturn()
        {
            answered.Clear();
            Told.Clear();
            Cut();
            StepUntil(() => Told.Count == 1);
            Buttons[0]();
            StepUntil(() => Told.Contains("scene"));
            // The repeated answers may come after "scene", so they get 30 more frames.
            Step(30);
            return string.Join(", ", answered);
        }

        void Ask(string action, int page, Component? screen) => ServiceRequestAction.requestReadOnly(
            new Request<GeneralResponse>(new GeneralRequest { action = action, xparams = [page] }),
            done: _ => answered.Add($"{action} {page}"), undo: () => answered.Add("undone"), refused: error => answered.Add(error.message), owner: screen);
    }

    [Fact]
    public void Cut_off_again_at_any_moment_the_player_is_asked_again()
    {
        LogIn();
        // The second cut comes one frame later in each round, from 0 to 19 frames after the
        // button, to hit the different stages of the return.
        for (var frames = 0; frames < 20; frames++)
        {
            Cut();
            StepUntil(() => Told.Count > 0);
            Buttons[0]();
            Step(frames);
            Cut();
            // "scene" may still come from the first return, so the link must be up as well. The
            // button is pressed while the question is the latest text; once the attempt is
            // announced, Told ends differently and it isn't pressed again.
            StepUntil(() =>
            {
                if (Told[^1] == Lost)
                    Buttons[0]();
                return Told.Contains("scene") && XSocket.IsOnLink;
            }, seconds: 10);
            Told.Clear();
        }
    }

    [Fact]
    public void A_server_that_no_longer_knows_the_player_sends_him_back()
    {
        LogIn();
        // An error as the answer to the relogin is final. The second question offers no further
        // attempt, and its button leads to the login.
        Play.Server.Script("/player/relogin", Answers.Error("who are you?"));
        Cut();
        StepUntil(() => Told.Count == 1);
        Buttons[0]();
        StepUntil(() => Told.Count == 3);
        Buttons[0]();
        Assert.Equal([Lost, Trying, "重新登陆失败， 请重新进入游戏", "back to login"], Told);
    }

    /// <summary>Else he would see the old prices, and pay the new ones.</summary>
    [Theory]
    [InlineData("Pet", "later", true)]
    [InlineData("Pet", "", false)]
    [InlineData("Unknown", "later", false)]
    public void Who_comes_back_to_other_tables_begins_anew(string table, string edition, bool isSentBack)
    {
        const string Changed = "游戏内容更新了，请重新进入游戏";
        // A table that didn't come is no change, and neither is an edition that is named twice.
        Play.Server.Script("/staticData/monsters", Answers.Error("稍后再试"));
        Script(table, "first");
        LogIn();
        // An empty edition means that nothing has changed: the list names "first" again, and the
        // player may stay.
        Script(table, edition == "" ? "first" : edition);
        Cut();
        StepUntil(() => Told.Count == 1);
        Buttons[0]();
        StepUntil(() => Told.Contains("scene"));
        Step(30);
        // A new edition of Pet sends the player back, while one of a table called "Unknown"
        // doesn't.
        Assert.Equal(isSentBack, Told.Contains(Changed));
        if (isSentBack)
            Buttons[0]();
        Assert.Equal(isSentBack, Told.Contains("back to login"));

        // The table stands first with the given edition, then come the server's own versions, and
        // last the same table with a number that changes as requests are made. The first entry has
        // to win, else the player would be sent back even where the edition is the same.
        void Script(string type, string ver) => Play.Server.Script("/staticData/dataTableVersions", Answers.Reply(() => new DataList
        {
            items = [new DataListVersion { type = type, ver = ver }, .. Play.Server.Tables.All<DataListVersion>(), new DataListVersion { type = type, ver = $"{Play.Asked.Count}" }],
        }));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_comes_back_too_early_may_try_again(bool isReachable)
    {
        LogIn();
        // The return fails in one of two ways: the gateway can't be reached, or it can but leaves
        // the relogin unanswered. Both must bring the same question again.
        IsReachable = isReachable;
        if (isReachable)
            Play.Server.Script("/player/relogin", Answers.Silence);
        Cut();
        StepUntil(() => Told.Count == 1);
        Buttons[0]();
        StepUntil(() => Told.Count == 3);
        Step(5);
        Assert.Equal([Lost, Trying, Lost], Told);
        Assert.False(RequestLoadingTip.Current.IsShown);
        IsReachable = true;
        Buttons[0]();
        StepUntil(() => Told.Contains("scene"));
        // The first three texts belong to the failed attempt, so the second is compared from index
        // 3 on.
        Assert.Equal([Trying, "重新登录成功", "scene"], Told[3..]);
    }

    [Fact]
    public void A_lost_battle_is_named()
    {
        // Whether a battle is on decides the wording of the question. Its second button leaves the
        // game instead of reconnecting.
        LinkLoss.Current.IsInBattle = () => true;
        LogIn();
        Cut();
        StepUntil(() => Told.Count == 1);
        Buttons[1]();
        Assert.Equal(["网络中断了，可尝试重新连接继续战斗，直接退出游戏战斗", "back to login"], Told);
    }

    [Fact]
    public void During_an_advertisement_the_player_comes_back_without_a_question()
    {
        LogIn();
        XSocketMsgSyn.isPlayAd = true;
        Cut();
        // The question is missing from Told, so the return has begun without a button. It also
        // resets the flag, so that a later loss is asked about again.
        StepUntil(() => Told.Count == 3);
        Assert.Equal([Trying, "重新登录成功", "scene"], Told);
        Assert.False(XSocketMsgSyn.isPlayAd);
    }

    /// <summary>Only who comes back over a new link is told where his hero is, and nobody has asked the player for that.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("no gateway")]
    [InlineData("silent gateway")]
    [InlineData("no answer")]
    public void A_link_that_is_left_for_a_new_one_costs_no_game(string trouble)
    {
        LogIn();
        Play.Server.Script("/test/test", Answers.Silence);
        // The request moves the hero and gets no answer, so the game can't tell where he stands
        // until it logs in again.
        ServiceRequestAction.requestServer(new Request<GeneralResponse>(new GeneralRequest { action = "/test/test", xparams = [] }, movesHero: true));
        // In a battle he would miss something.
        LinkLoss.Current.IsInWorld = static () => false;
        // For a minute, well beyond the wait for an answer, nothing may happen while the player
        // isn't in the world.
        Step(60 * GameLoop.FramesPerSecond);
        Assert.Empty(Told);
        LinkLoss.Current.IsInWorld = static () => true;
        // An empty trouble lets the quiet return succeed at once. The other three make it fail at
        // the connection, at a gateway 300 seconds late, or at the relogin.
        IsReachable = trouble != "no gateway";
        if (trouble == "silent gateway")
            Play.Delay = 300 * GameLoop.FramesPerSecond;
        if (trouble == "no answer")
            Play.Server.Script("/player/relogin", Answers.Silence);
        if (trouble != "")
        {
            StepUntil(() => Told.Contains(Lost));
            (IsReachable, Play.Delay) = (true, 0);
            Step(10 * GameLoop.FramesPerSecond);
            // The attempt was made unasked, so the question comes only after it has failed.
            Assert.Equal([Trying, Lost], Told);
            Assert.False(RequestLoadingTip.Current.IsShown);
            // With the list cleared, the attempt by button gives the same three texts as the quiet
            // return, and one check serves all four cases.
            Told.Clear();
            Buttons[0]();
        }
        StepUntil(() => Told.Contains("scene"));
        Assert.Equal([Trying, "重新登录成功", "scene"], Told);
    }

    [Fact]
    public void Whoever_logs_in_elsewhere_ends_the_game_here()
    {
        LogIn();
        Play.Server.LogInElsewhere(Play.Server.Player(Token));
        StepUntil(() => Told.Count > 0);
        // The link ends with the message as well. The further 300 frames would show a question
        // about reconnecting if that end were taken for a loss.
        Step(300);
        Assert.Equal(["您的账号在其它地方登录了"], Told);
    }

    [Fact]
    public void A_gateway_that_sends_the_player_away_has_the_last_word()
    {
        LogIn();
        Play.Server.Player(Token).Client!.Dismiss("maintenance");
        StepUntil(() => Told.Count > 0);
        Step(300);
        Assert.Equal(["网络中断或使用了加速软件, 请重新进入游戏"], Told);
    }

    [Fact]
    public void A_server_that_says_nothing_for_three_minutes_counts_as_lost()
    {
        LogIn();
        // Ten minutes without any action by the player are no loss, as long as the server still
        // has him as its client.
        Step(600 * GameLoop.FramesPerSecond);
        Assert.Empty(Told);
        // The server drops the player without closing the link. Nothing is said after 150 seconds,
        // but after 210 the three minutes are over.
        Play.Server.Player(Token).Client = null;
        Step(150 * GameLoop.FramesPerSecond);
        Assert.Empty(Told);
        Step(60 * GameLoop.FramesPerSecond);
        Assert.Equal([Lost], Told);
    }

    [Fact]
    public void Replies_that_came_over_the_old_link_answer_nothing_on_the_new_one()
    {
        LogIn();
        // A mass of replies with one serial comes in, and a single frame passes before the cut.
        // What is left of them must not be taken for answers to the relogin.
        for (var i = 0; i < 400; i++)
            Play.Server.Player(Token).Client!.Reply(new GeneralRequest { serial = 1 }, new SuccessResponse());
        Step();
        Cut();
        StepUntil(() => Told.Count == 1);
        Buttons[0]();
        StepUntil(() => Told.Count == 4);
        Assert.Equal("scene", Told[^1]);
        for (var i = 0; i < 400; i++)
            Play.Server.Player(Token).Client!.Reply(new GeneralRequest { serial = 1 }, new SuccessResponse());
        Step();
        // After the second mass of replies a whole login still has to succeed.
        LogIn();
    }

    [Fact]
    public void Leaving_on_purpose_says_nothing()
    {
        LogIn();
        Session.destroy();
        Step(300);
        Assert.Empty(Told);
    }
}
