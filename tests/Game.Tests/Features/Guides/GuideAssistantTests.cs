/*
 * Checks which tips the little helper shows, in what order and for how long. Begin loads the rows
 * of Tips, sets the grade and runs Setup as a login would, and ReadAll reads the tips one after
 * the other until none is left. Make gives a row its id as subject, so an expected text such as "8
 * 1" lists ids in the order of showing. Player and HUD covers are shared singletons, and the grade
 * has to be set before Setup or UpdateGrade is called.
 */
namespace Game.Tests.Features;

public class GuideAssistantTests : GuideTest
{
    static readonly LittleHelper[] Tips =
    [
        Make(1, grade: 10, LittleHelper.LittleHelperType_Play),
        Make(8, grade: 10, LittleHelper.LittleHelperType_Function, times: 2, force: true),
        Make(40, grade: 6, LittleHelper.LittleHelperType_ComingSoon),
        Make(41, grade: 6, LittleHelper.LittleHelperType_Play),
    ];

    const string Leads = "点击任务名字开始寻路";

    /// <summary>The same where it can be seen.</summary>
    static string Seen => SceneObject.FindAny<BaseGuideAssistant>() is { UIFrame.ActiveInHierarchy: true } shown ? shown.Title.Text : "";

    /// <summary>What the little helper says now.</summary>
    static string Said => SceneObject.FindAny<BaseGuideAssistant>() is { UIFrame.Active: true } shown ? shown.Title.Text : "";

    /// <summary>
    /// At grade 10 both rows of that grade come, 8 ahead of 1 although it is listed after it. Grade
    /// 8 has no rows of its own, so only 40 is left from grade 6, while the Play row 41 is dropped.
    /// </summary>
    [Theory]
    [InlineData(10, "8 1")]
    [InlineData(8, "40")] // Of what is older only the outlook counts.
    [InlineData(11, "")]
    [InlineData(5, "")]
    public void A_login_brings_the_latest_tips(int grade, string said)
    {
        Begin(grade);
        Assert.Equal(said, ReadAll());
    }

    [Fact]
    public void A_tip_leads_to_what_it_is_about_and_does_not_come_too_often()
    {
        Begin(10);
        Assert.Equal(("8", "点击小助手引导"), (Said, GuideTest.Tip));
        Assert.Null(SceneObject.Find("GuideAssistantGeneric(Clone)/UIFrame/Close"));
        Tap("UIFrame/Text");
        Step(10);
        Assert.Equal(("1", "【装备强化】功能已开启"), (Said, GuideTest.Tip));

        // Row 8 has times: 2. The first login has shown it and this one shows it again, so the
        // third brings only 1, whose times of 0 set no such limit.
        Begin(10);
        Assert.Equal("8 1", ReadAll());
        Begin(10);
        Assert.Equal("1", ReadAll());
        PlayerModel.Instance.GetPlayer().grade = 6;
        PlayerModel.Instance.UpdateGrade(5);
        Step();
        Assert.Equal("41 40", ReadAll());
        // Who comes back after a month rises by several levels at once.
        PlayerModel.Instance.GetPlayer().grade = 10;
        PlayerModel.Instance.UpdateGrade(5);
        Step();
        // Between 5 and 10 lie row 41 of grade 6 and row 1 of grade 10. Row 8 has used up its two
        // times, and the outlook of 40 has been overtaken.
        Assert.Equal("41 1", ReadAll());
    }

    [Fact]
    public void What_was_still_to_come_is_announced_no_more_once_it_has()
    {
        Rows(Make(40, grade: 6, LittleHelper.LittleHelperType_ComingSoon));
        PlayerModel.Instance.GetPlayer().grade = 9;
        GuideAssistantManager.Instance.Setup();
        foreach (var (grade, said) in (ReadOnlySpan<(int, string)>)[(10, "40"), (11, "")])
        {
            PlayerModel.Instance.GetPlayer().grade = grade;
            PlayerModel.Instance.UpdateGrade(grade - 1);
            Step();
            Assert.Equal(said, Said);
        }
    }

    [Fact]
    public void A_tip_that_was_still_waiting_at_the_end_comes_again()
    {
        // Three logins would use up the two times of row 8 if they counted under a cover. It still
        // comes first afterwards.
        using (UIManager.Instance.HudCover.Take("talk"))
            for (var logins = 0; logins < 3; logins++)
                Begin(10);
        Begin(10);
        StepSeconds(1);
        Assert.Equal("8 1", ReadAll());
    }

    [Fact]
    public void A_tip_waits_for_the_end_of_a_story_and_of_a_hunt()
    {
        Begin(10);
        using (UIManager.Instance.HudCover.Take("story"))
            StepSeconds(90);
        Step();
        Assert.Equal("8", Seen);
        // A hunt hides the tip and lets go of HelperCorner as well. With the story before it, 180
        // seconds pass unseen, and the tip must still last another 50.
        Hunt(true);
        Assert.Equal(("", false), (Seen, UIManager.Instance.HelperCorner.IsHeld));
        StepSeconds(90);
        Hunt(false);
        Assert.Equal("8", Seen);
        // He has as much time for it as ever.
        StepSeconds(50);
        Tap("UIFrame/Text");
        Step(10);
        Assert.Equal("【装备强化】功能已开启", GuideTest.Tip);

        void Hunt(bool isOn)
        {
            PlayerModel.Instance.SetAutoHangUpActive(isOn);
            UIManager.Instance.Refresh();
            Step();
        }
    }

    /// <summary>It lies where a talk has its answers.</summary>
    [Fact]
    public void Whoever_was_clicking_through_a_talk_follows_no_tip()
    {
        Begin(6);
        PutWorld();
        using (UIManager.Instance.HudCover.Take("talk"))
            StepSeconds(1);
        // These presses come right after the cover has gone and must not act on the tip, so 41
        // stays. Half a second later its close button works.
        for (var i = 0; i < 3; i++)
            Hurry("UIFrame/Text");
        Assert.Equal("41", Seen);
        StepSeconds(0.5);
        Tap("UIFrame/Close");
        Assert.Equal("40", Seen);
    }

    [Fact]
    public void What_is_for_the_first_days_is_not_praised_after_them()
    {
        const int Bowl = 23, Aims = 24;
        Rows(
            Make(Bowl, grade: 5, LittleHelper.LittleHelperType_Function), Make(Aims, grade: 5, LittleHelper.LittleHelperType_Function),
            Make(25, grade: 5, LittleHelper.LittleHelperType_Play));
        PlayerModel.Instance.GetPlayer().grade = 5;
        foreach (var (isThere, said) in (ReadOnlySpan<(bool, string)>)[(true, "23 24 25"), (false, "25")])
        {
            // Both signs change together: the toggle goes off, and createPLayerTimes moves from 0
            // to three days, which is 259,200,000 milliseconds. Rows 23 and 24 then drop out.
            ProxyNewBiePanel.sevenDayTabToggle = isThere;
            PlayerModel.Instance.SetCornucopiaDto(new() { createPLayerTimes = isThere ? 0 : (long)TimeSpan.FromDays(3).TotalMilliseconds, bodyDto = [] });
            GuideAssistantManager.Instance.Setup();
            Step();
            Assert.Equal(said, ReadAll());
        }
    }

    [Fact]
    public void The_pointer_does_not_stand_on_a_tip()
    {
        Begin(6);
        MissionManager.Instance.model.AddMission(new()
        {
            missionId = 2,
            status = PlayerMissionDto.PlayerMissionStatus_Submitable,
            mission = new() { id = 2, name = "走", type = Mission.MissionType_Branch, submitNpc = new(), submitConditions = new() { submitConditionArray = [new SubmitCondition_4 { id = 4 }] } },
        });
        Guides.ActiveGuideMissionPathFinder(2);
        Step(15);
        Assert.Equal(("41", Leads), (Said, GuideTest.Tip));
        // The way goes on at the button below the tip.
        Tap("TitleGroup/AcceptableBtn");
        Step(15);
        Assert.Equal(("41", ""), (Said, GuideTest.Tip));
        ReadAll();
        Step(15);
        Assert.Equal(Leads, GuideTest.Tip);
    }

    static LittleHelper Make(int id, int grade, int type, int times = 0, bool force = false) =>
        new() { id = id, grade = grade, type = type, times = times, force = force, subject = id.ToString(), description = "", tip = "" };

    void Begin(int grade)
    {
        Rows(Tips);
        PlayerModel.Instance.GetPlayer().grade = grade;
        GuideAssistantManager.Instance.Setup();
        Step();
    }

    string ReadAll()
    {
        var said = new List<string>();
        while (SceneObject.FindAny<BaseGuideAssistant>() is { } shown)
        {
            // Said is noted before the click, because the click takes the tip away. A tip without
            // an active close button, such as 8, is left through its text.
            said.Add(Said);
            shown.Receive(shown.Close.Active ? "OnClose" : "OnClickText");
            Step();
        }
        return string.Join(' ', said);
    }
}
