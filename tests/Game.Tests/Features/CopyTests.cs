/*
 * Plays through the gate of a dungeon, where the player picks one of three ways and goes in. Each
 * test scripts the server's answers, opens the gate, taps buttons, and then checks both the texts
 * on the screen and the requests in Asked. Reading Asked also empties it, so each check sees just
 * what was sent since the last one. Choose sets out from the list of dungeons, which leaves a wish
 * that the gate may follow when Open shows it.
 */
using PracticeServer;

namespace Game.Tests.Features;

public class CopyTests : PetScreenTest
{
    const int Blossoms = 1010, Mirror = 1055;

    static CopyController Gate => SceneObject.FindAny<CopyController>()!;

    [Fact]
    public void A_way_opens_with_the_easier_one_and_with_the_players_level()
    {
        // Having passed the base way opens the hard one, while hell stays locked until hard is
        // passed too.
        Open(new PlayerCopyDto { copyId = Blossoms, hasPassedBase = true, lastTimes = 3 });
        Assert.Equal((false, true), (Gate.HardBtn.Lock.Active, Gate.HellBtn.Lock.Active));
        Tap("HellBtn");
        Assert.True(Reads("您还未通关困难难度副本"));
        Tap("HardBtn");
        Assert.Equal((false, true), (Gate.CommonBtn.Chosen.Active, Gate.HardBtn.Chosen.Active));
        Assert.Contains("15/", Gate.RemainSumLbl.Text);
        // One level short of the 25 that the hard way asks for, so the same button that worked a
        // moment ago now refuses.
        PlayerModel.Instance.GetPlayer().grade = 24;
        Tap("HardBtn");
        Assert.True(Reads("需要25级开启困难副本"));
    }

    [Fact]
    public void Energy_is_needed_for_a_new_visit_but_not_to_go_on()
    {
        PlayerModel.Instance.GetWealth().point = 9;
        // The kept visit is to this very dungeon in the common way, so going in with 9 energy
        // continues it and the request is sent.
        Open(new PlayerCopyDto { copyId = Blossoms, keepCopyId = Blossoms, challengeType = 1, hasPassedBase = true, lastTimes = 1 });
        Server.Script("/copy/challenge", Answers.Error("门还关着"));
        Tap("ChallengeBtn");
        Assert.Equal(["/copy/challenge 1010 1"], Asked);
        Assert.True(Gate.ChallengeBtn.IsUsable);
        Tap("HardBtn");
        Tap("ChallengeBtn");
        // The hard way would be a new visit, so the lack of energy opens a window and nothing
        // reaches the server.
        Assert.Empty(Asked);
        Tap("WindowPrefab/Cancel");
        // With enough energy the next hurdle shows: the common visit that is still kept must be
        // given up first.
        PlayerModel.Instance.GetWealth().point = 15;
        Tap("ChallengeBtn");
        Assert.True(Reads("是否放弃桃花坞普通模式副本的进度"));
    }

    [Fact]
    public void What_waits_elsewhere_is_given_up_first()
    {
        Open(new PlayerCopyDto { copyId = Mirror, keepCopyId = Blossoms, challengeType = 3, lastTimes = 1 }, Mirror);
        Tap("ChallengeBtn");
        Assert.True(Reads("是否放弃桃花坞地狱模式副本的进度，进入新的副本"));
        Server.Script("/copy/quitCopySchedule", Answers.Reply(static () => new SuccessResponse()));
        Server.Script("/copy/test", Answers.Error("镜子蒙着布"));
        Confirm();
        // The old visit is quit, the list is asked for again, and then comes the request to enter.
        // The question named the kept dungeon and its way, not the one being opened.
        Assert.Equal(["/copy/quitCopySchedule", "/copy/copys", "/copy/test 1055 1"], Asked);
        Assert.True(Reads("镜子蒙着布"));
    }

    [Fact]
    public void Nothing_is_given_up_and_no_energy_is_sold_for_a_dungeon_whose_visits_are_over()
    {
        PlayerModel.Instance.GetWealth().point = 0;
        // lastTimes is left at 0. That is checked before the kept visit and the energy, so neither
        // question comes up.
        Open(new PlayerCopyDto { copyId = Mirror, keepCopyId = Blossoms, challengeType = 3 }, Mirror);
        Tap("ChallengeBtn");
        Assert.True(Reads("今日挑战次数已用完"));
        Assert.Equal((null, 0), (Layer.GetBelow<WindowView>(), Asked.Count));
    }

    /// <summary>
    /// The hard tab is followed if the base way has been passed. Hell is not open here, and a kept
    /// common visit outweighs the wish, so both of those fall back to the common way.
    /// </summary>
    [Theory]
    [InlineData("knTab", true, 0, "HardBtn")]
    [InlineData("knTab", false, 0, "CommonBtn")]
    [InlineData("dyTab", true, 0, "CommonBtn")]
    [InlineData("knTab", true, Blossoms, "CommonBtn")]
    public void The_gate_opens_with_the_way_that_was_chosen_in_the_list_if_it_is_open(string tab, bool hasPassed, int kept, string expected)
    {
        Choose(tab);
        Open(new PlayerCopyDto { copyId = Blossoms, hasPassedBase = hasPassed, keepCopyId = kept, challengeType = 1, lastTimes = 1 });
        Assert.Equal(expected, ChosenWay);
    }

    [Fact]
    public void What_was_chosen_in_the_list_counts_until_he_is_let_in_or_chooses_anew()
    {
        var visit = new PlayerCopyDto { copyId = Blossoms, hasPassedBase = true, lastTimes = 3 };
        Choose("knTab");
        // Another gate is on his way, and then he goes away once more to feed his pets.
        AssertOpens("CommonBtn", Mirror);
        // The wish outlived the opening of another gate, and it also outlives being used here,
        // until something replaces or ends it.
        AssertOpens("HardBtn");
        Tap("CommonBtn");
        AssertOpens("CommonBtn");
        Tap("HardBtn");
        AssertOpens("HardBtn");
        Choose("ptTab");
        AssertOpens("CommonBtn");

        Choose("knTab");
        // A new day ends the wish, and so does entering the dungeon further down.
        SystemTimeManager.BeginDay();
        AssertOpens("CommonBtn");
        Choose("knTab");
        CopyModel.Instance.Enter(visit, Copy.CopyDifficultyType_Hard);
        AssertOpens("CommonBtn");
        Choose("knTab");
        PlayerModel.Forget();
        Assert.Null(ProxyCopyModule.Wish);

        void AssertOpens(string way, int copy = Blossoms)
        {
            // The gate is closed and a step taken first, so that the way is chosen afresh and not
            // left over from the last opening.
            ProxyCopyModule.Close();
            Step();
            Open(visit, copy);
            Assert.Equal(way, ChosenWay);
        }
    }

    /// <summary>
    /// Single throws unless exactly one way is lit, so this also checks that two are never chosen
    /// together.
    /// </summary>
    static string ChosenWay => new[] { Gate.CommonBtn, Gate.HardBtn, Gate.HellBtn }.Single(static way => way.Chosen.Active).Node.Name;

    /// <summary>In the list of dungeons, from where he sets out for the first one.</summary>
    void Choose(string tab)
    {
        ProxySingleDailyMissionContent.OpenDailyContent(ProxySingleDailyMissionContent.type_dailyMission);
        Step();
        Tap(tab);
        // The refused journey keeps the player where he is; pressing the button is all that the
        // wish needs.
        Server.Script("/scene/transmit", Answers.Error("遁地失败"));
        Loop.Click(SceneObject.FindAny<TabCopyInfoController>()!.itemTable.Node.GetAllBelow<CopyItem>()[0].MoveBtn.Node);
        Step();
    }

    void Open(PlayerCopyDto dto, int copy = Blossoms)
    {
        Server.Script("/copy/openCopy", Answers.Reply(() => dto));
        ProxyCopyModule.Open(copy);
        Step();
        // Drops the requests made by opening, so that tests count just their own.
        _ = Asked;
    }
}
