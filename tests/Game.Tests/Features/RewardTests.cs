/*
 * Plays through the level gift button, experience for time away, giving up a state, question
 * rounds and the progress bar, against a practice server. A test first lays rows into the client's
 * tables with Rows or changes the player's record, then opens the screen, steps the loop and taps
 * nodes by their path. Results are read from the screen's texts, the models and Asked, the list of
 * requests sent. Reading Asked also empties it, so a bare read marks the point from which requests
 * count.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class RewardTests : PetScreenTest
{
    static PlayerModel Me => PlayerModel.Instance;

    [Fact]
    public void The_reward_for_a_level_waits_until_the_player_has_reached_it()
    {
        // The player starts with the gifts for 40 and 45 open to him, so two taps claim them and
        // the button moves on to 50. The third tap is answered by the client alone, with a message
        // and no request.
        var button = ShowLevelReward();
        Assert.Equal((true, true, false), (button.Visible, button.Glow.Active, button.Info.Active));
        Tap("Face");
        Tap("Face");
        Assert.Equal(["/gradeReward/myGradeRewardDto", "/gradeReward/gradeReward 40", "/gradeReward/gradeReward 45"], Asked);
        Assert.Equal(("50级", false), (button.RewardInfo.Text, button.Glow.Active));
        Tap("Face");
        Assert.True(Reads("达到50级可领取"));
        Assert.Empty(Asked);
        // The grade is written straight into the model, and UpdateGrade then announces the step
        // from 49 to 50 that makes the button glow again.
        Me.GetPlayer().grade = 50;
        Me.UpdateGrade(oldGrade: 49);
        Assert.True(button.Glow.Active);
    }

    /// <summary>Servers may know things that this client doesn't, and the next gift comes only after this one.</summary>
    [Fact]
    public void A_reward_of_something_unknown_can_be_claimed()
    {
        // Item 99999 is in no table, so the icon for grade 40 stays hidden while the claim still
        // works. After it the button shows 45 with item 20003, whose icon is known.
        Rows(Package(40, 99999), Package(45, 20003));
        var button = ShowLevelReward();
        Assert.False(button.ItemIcon.Node.Active);
        Tap("Face");
        Assert.Equal("/gradeReward/gradeReward 40", Asked[^1]);
        Assert.True(button.ItemIcon.Node.Active);

        // The config takes the id that the grade's reward refers to, so the button finds this item
        // instead of the usual one.
        static ItemConfig Package(int grade, int item) => new() { id = DataCache.getDtoByCls<GradeReward>(grade)!.itemConfigId, itemId = [item], itemCount = [1] };
    }

    [Fact]
    public void Without_the_function_there_is_no_reward_for_levels()
    {
        // A closed function 66 hides the button and also keeps the client from asking for the
        // rewards at all.
        Rows(new FunctionOpen { id = 66, close = true });
        Assert.False(ShowLevelReward().Visible);
        Assert.Empty(Asked);
    }

    /// <summary>With settings that make a grade worth 20 at first and 60 after ten levels.</summary>
    [Theory]
    [InlineData(1, 3, 20 * 24 * 3, 2)]
    [InlineData(11, 3, 60 * 24 * 3, 3)]
    [InlineData(11, 90, 60 * 24 * 90, 10)]
    [InlineData(1, -5, 0, 0)]
    [InlineData(1, 10_000_000, int.MaxValue, 5)]
    public void Time_away_is_worth_experience(int grade, int time, int exp, int gold)
    {
        // At grade 1 a time of 3 gives 20 * 24 * 3 = 1440, at grade 11 the rate is 60. A negative
        // time gives nothing, and 20 * 24 * 10,000,000 = 4,800,000,000 exceeds an int, so the
        // result stops at int.MaxValue.
        Rows(Setting(1475, 20), Setting(1476, 60), Setting(1477, 1), Setting(1478, 60), Setting(1479, 60), Setting(1480, 2), Setting(1481, 10), Setting(1482, 4), Setting(1484, 10));
        Assert.Equal((exp, gold), OfflineExp.Reckon(grade, time));
        // Rows replaces what the table held before. With setting 1475 alone the others are
        // missing, and the reckoning must yield zeros instead of failing.
        Rows(Setting(1475, 20));
        Assert.Equal((0, 0), OfflineExp.Reckon(grade, time));

        static StaticConfig Setting(int id, int value) => new() { id = id, value = $"{value}" };
    }

    [Theory]
    [InlineData("Free/Take", 1, 0)]
    [InlineData("Triple/TripleTake", 3, 5)]
    public void Experience_for_hours_away_is_claimed_once(string button, int times, int price)
    {
        // Server and client get the same time away, since the window's number is compared below
        // with what the claim really adds.
        Server.Players[^1].Record.offlineTime = Me.GetPlayer().offlineTime = 2;
        ProxyOfflineExpModule.Open(-10);
        Step();
        // The gold is put aside and set to 0 in one assignment, so that the first triple claim
        // fails for want of it. Afterwards it is given back, and the price can be measured.
        var (shown, before) = (int.Parse(SceneObject.FindAny<OfflineExp>()!.mLabExp.Text), Me.GetPlayer().exp);
        (var gold, Me.GetWealth().gold) = (Me.GetWealth().gold, 0);
        Tap("Triple/TripleTake");
        Assert.True(Reads("元宝不足"));
        Me.GetWealth().gold = gold;
        StepSeconds(0.5);
        Tap(button);
        Assert.Equal((before + times * shown, gold - price, null), (Me.GetPlayer().exp, Me.GetWealth().gold, SceneObject.FindAny<OfflineExp>()));
        // The second opening finds the time used up: even the triple claim, with gold at hand,
        // only brings a message.
        ProxyOfflineExpModule.Open(-10);
        StepSeconds(0.5);
        Tap("Triple/TripleTake");
        Assert.True(Reads("没有可以领取的离线经验"));
    }

    [Fact]
    public void A_state_can_be_given_up_but_not_goods_on_their_way()
    {
        const int Escort = 1001, Haste = 32;
        var record = Server.Players[^1].Record;
        record.buffs = [new() { buffId = Escort }, new() { buffId = Haste }];
        // Both requests go out before the step. Haste is dropped, while the server refuses to drop
        // the escort and its message reaches the screen.
        ServiceRequestAction.requestServer(PlayerService.removeBuff(Haste));
        ServiceRequestAction.requestServer(PlayerService.removeBuff(Escort));
        Step();
        Assert.Equal(Escort, Assert.Single(record.buffs).buffId);
        Assert.True(Reads("现在不能取消这个状态"));
    }

    [Fact]
    public void A_round_of_questions_ends_when_enough_answers_are_right()
    {
        // Two right answers in a row end the round. Question 9 belongs to type 5 and must not turn
        // up among those of type 1, which come in the order of their ids.
        Rows(
            new QuestionType { id = 1, rightNum = 2, chooesType = QuestionType.QuestionChooesEnum_SEQUENCE },
            Question(1), Question(2), Question(3), new Question { id = 9, typeId = 5 });
        PutWorld();
        ProxyQuizModule.Open(1);
        Step();
        var quiz = SceneObject.FindAny<QuestionController>()!;
        _ = Asked;
        // A tap in the very moment the window opens must not count as an answer.
        Hurry("A/Row");
        Assert.Empty(Asked);
        Assert.Equal("甲乙丙丁", string.Concat("ABCD".Select(row => quiz.Node.FindChild($"Answers/{row}/Text")!.Get<Label>()!.Text)));
        Reply(right: true);
        // He hasn't read the next one yet.
        _ = Asked;
        Tap("A/Row");
        Tap("B/Row");
        Assert.Empty(Asked);
        Assert.Equal(("2?", "正确题数: 1"), (quiz.QuestionLabel.Text, quiz.RightTotalLabel.Text));
        // A wrong answer sets the count back to 0 and the sequence back to question 1.
        Reply(right: false);
        Assert.Equal(("1?", "正确题数: 0"), (quiz.QuestionLabel.Text, quiz.RightTotalLabel.Text));
        Reply(right: true);
        StepSeconds(0.5);
        // An error is neither right nor wrong: the same question stays and can be answered again.
        Server.Script("/question/answer", Answers.Error("先生走神了"));
        Tap("A/Row");
        Assert.Equal((true, "2?"), (Reads("先生走神了"), quiz.QuestionLabel.Text));
        // One error is prepared for each row, so that all four can be tapped on the same question.
        // The requests end in 1 to 4 for A to D.
        Server.Script("/question/answer", Answers.Error("先生走神了"), times: 4);
        _ = Asked;
        foreach (var row in "ABCD")
            Tap($"{row}/Row");
        Assert.Equal("1234", string.Concat(Asked.Select(static request => request[^1])));
        Reply(right: true);
        Assert.False(quiz.Node.ActiveInHierarchy);

        static Question Question(int id) => new() { id = id, typeId = 1, questionDesc = id + "?", answerOfA = "甲", answerOfB = "乙", answerOfC = "丙", answerOfD = "丁" };

        // Waits half a second, because taps right after a new question are ignored. The prepared
        // reply decides whether the answer is right, so tapping A serves for both.
        void Reply(bool right)
        {
            StepSeconds(0.5);
            Server.Script("/question/answer", Answers.Reply(() => new QuestionAnswerResultDto { right = right }));
            Tap("A/Row");
        }
    }

    [Fact]
    public void Who_taps_beside_the_bar_stops_what_he_was_doing()
    {
        var ends = 0;
        PutWorld();
        ProxyInitProgressBar.Open(1, "采集中", () => ends++);
        // He was pressing something else when it came.
        Hurry("NewProgressBar/Veil");
        Assert.NotNull(SceneObject.FindAny<NewProgressBar>());
        Step(15);
        Tap("NewProgressBar/Veil");
        // These steps give the bar time to finish, so that a callback wrongly left alive would
        // show in ends.
        Step(40);
        Assert.Equal((0, null), (ends, SceneObject.FindAny<NewProgressBar>()));
        // So does whoever attacks him.
        ProxyInitProgressBar.Open(1, "", () => ends++);
        UIManager.Instance.CloseOtherModule();
        Step(40);
        Assert.Equal(0, ends);
        // When he has done it, his next click is for what lies beneath.
        ProxyInitProgressBar.Open(1, "", () =>
        {
            ends++;
            ProxyInitProgressBar.Close();
        });
        // Stops at the very step in which the bar ends, at most after 40, so that the press comes
        // straight after its closing and would still hit a veil left behind.
        for (var i = 0; i < 40 && ends == 0; i++)
            Step(1);
        Loop.Input.Queue(new InputEvent(InputKind.Press, new(400, 300)));
        Step(1);
        Assert.Equal("VirtualJoystick", InterfaceInput.Current.Pressed?.Name);
    }

    /// <summary>
    /// The button is put on the screen before the controller is set up and loads, and the step lets
    /// the state arrive before a test looks at it.
    /// </summary>
    UpgradeRewardButton ShowLevelReward()
    {
        var button = LayerManager.AddScreen("Prefabs/App/UpgradeRewardButton", 0)!.Get<UpgradeRewardButton>()!;
        UpgradeRewardController.Instance.Setup();
        UpgradeRewardController.Instance.Load();
        Step();
        return button;
    }
}
