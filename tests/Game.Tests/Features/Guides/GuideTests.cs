/*
 * Plays the guides of the single features as a player meets them: a call on Guides starts one,
 * frames pass, Tip is read, and the button under the pointer is tapped to reach the next step. A
 * guide that is on is a component of Root, so a null from Root.Get shows that it has ended.
 * Reminders are icons in Row, whose heights Places lists. The tests prepare bag, cage, missions
 * and grade directly in the shared models before they start a guide, and gifts and invitations
 * come from the practice server.
 */
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.Features;

public class GuideTests : GuideTest
{
    /// <summary>Two more of the tier of 笋尖儿, who has reached the end of it. There is one already.</summary>
    List<PetDto> FindFriends()
    {
        for (var i = 0; i < 2; i++)
            Server.Module<PetModule>().Give(Server.Player(Collector.Account), 1001, Trace.Start);
        // The gifts are made on the practice server, so a step passes before Cage is asked which
        // pets can be used up for this one.
        Step();
        return Cage.getMaterialPets(Named("笋尖儿"), isGod: false, isAdvance: true);
    }

    GodAltarController LeadToAltar()
    {
        // An altar left open from an earlier call is closed first, and the guide is started before
        // the altar opens again. The controller handed back belongs to the new opening, so callers
        // must not go on with an older one.
        ProxyGodAltarModule.Close();
        Guides.ActiveGuideGodAltarModule();
        ProxyGodAltarModule.Open();
        StepSeconds(1);
        return SceneObject.FindAny<GodAltarController>()!;
    }

    [Fact]
    public void A_feature_that_has_opened_is_shown_click_by_click()
    {
        // The main window opens where the player was last.
        ProxyMainModule.OpenPacket();
        Step();
        ProxyMainModule.Close();
        Guides.ActiveAcceptMissionGuide("1021608");
        // While a cover is held the guide has started but says nothing. Its first tip comes within
        // half a second after the cover has gone.
        using (UIManager.Instance.HudCover.Take("screen"))
            Step();
        Assert.Equal("", Tip);
        StepSeconds(0.5);
        Assert.Equal("【延维塔】功能开启!", Tip);
        Tap("PlayerInfoPane/HeadSprite");
        Assert.Equal("点击进入洞府", Tip);
        Tap("TabBarGroup/Dongfu");
        Assert.Equal("点击进入延维塔", Tip);
        // The last tip still stands on the screen, but the guide component has already finished.
        // Closing the window therefore brings no return to the first tip.
        Assert.Null(Root.Get<GuideOpenTower>());
        ProxyMainModule.Close();
        Step();
        Assert.Equal("", Tip);

        // Left on the way to a screen that goes on with the guide, it begins anew.
        Guides.ActiveAcceptMissionGuide("1010129");
        Step();
        Tap("PlayerInfoPane/HeadSprite");
        // Whoever leaves it again and again is left alone.
        for (var reminders = 1; reminders <= 4; reminders++)
        {
            Assert.Equal("点击进入乾坤斗阵", Tip);
            ProxyMainModule.Close();
            Step(10);
            Guides.CheckGuide();
            Step();
            Assert.Equal(reminders < 4 ? "【乾坤斗阵】功能已开启" : "", Tip);
            Tap("PlayerInfoPane/HeadSprite");
        }
    }

    /// <summary>Some only want him to see the tower, and others to go on from there.</summary>
    [Theory]
    [InlineData(true, "")]
    [InlineData(false, "【延维塔】功能开启!")]
    public void A_mission_leads_back_to_what_it_has_shown_only_if_it_leads_nowhere_else(bool hasGoal, string tip)
    {
        const int Tower = 1021608;
        // The two cases differ only in traceX. With 1 the mission has a place to lead to, and
        // asking again after the tower was seen shows nothing; with 0 the same question starts the
        // guide from its first tip.
        MissionManager.Instance.model.AddMission(new()
        {
            missionId = Tower,
            status = PlayerMissionDto.PlayerMissionStatus_Progress,
            mission = new Mission { id = Tower, traceX = hasGoal ? 1 : 0, submitConditions = new() { submitConditionArray = [new SubmitCondition_16 { count = 1 }] } },
        });
        Guides.ActiveAcceptMissionGuide($"{Tower}");
        Step(5);
        Assert.Equal("【延维塔】功能开启!", Tip);
        Tap("PlayerInfoPane/HeadSprite");
        Tap("TabBarGroup/Dongfu");
        ProxyMainModule.Close();
        Step(5);
        Assert.Equal("", Tip);
        Guides.ActiveGuideFromMissionGuide($"{Tower}");
        Step(5);
        Assert.Equal(tip, Tip);
    }

    [Fact]
    public void Who_asks_about_something_for_newcomers_finds_it_among_the_rest()
    {
        ProxyNewBiePanel.newGuyTabToggle = ProxyNewBiePanel.sevenDayTabToggle = true;
        // The button is made visible by hand so that the pointer has something to stand on. Behind
        // it, the tab is looked up by its function name, so its place among the others doesn't
        // matter.
        Button("TopRightAnchor/ActivityGroup/4_NewBieButton").Active = true;
        Guides.ActiveGuideNewGuySevenDay();
        Step(5);
        Assert.Equal("有可完成的目标奖励", Tip);
        Tap("ActivityGroup/4_NewBieButton");
        Assert.True(Pointer.IsAt(SceneObject.FindAll<UITabButton>().Find(static tab => tab.getFunName() == NewBiePanelController.Aims)!.Node));
    }

    /// <summary>They are claimed one after the other, and the stones are in the second.</summary>
    [Fact]
    public void Who_has_yet_to_claim_his_first_stones_is_led_to_them_before_the_forge()
    {
        const int Stone = 24105;
        // A refinement at star 0 costs one stone, and the bag is emptied of them below. Reward 40
        // holds another item and reward 45 the stone, so two claims must come before the forge.
        // The rows have to be in place before Load reads them.
        Rows(
            new EquipmentStar { id = 0, propsId = Stone, propsAmount = 1 },
            new GradeReward { id = 40, itemConfigId = 1 }, new GradeReward { id = 45, itemConfigId = 2 },
            new ItemConfig { id = 1, itemId = [20003], itemCount = [1] }, new ItemConfig { id = 2, itemId = [Stone], itemCount = [1] });
        PacketModel.Instance.getData()!.RemoveAll(static stack => stack.itemId == Stone);
        UpgradeRewardController.Instance.Load();
        Step();
        Guides.ActiveGuideOpenRefine();
        // The third text proves that the second claim has brought the stone: only then does the
        // guide turn from the reward to the portrait, and the tap follows it there.
        foreach (var said in (ReadOnlySpan<string>)["领取奖励", "领取奖励", "【装备强化】功能已开启"])
        {
            StepSeconds(1.5);
            Assert.Equal(said, Tip);
            Tap(said == "领取奖励" ? "UpgradeReward/Face" : "PlayerInfoPane/HeadSprite");
        }
        Assert.Equal("点击强化菜单栏", Tip);
    }

    [Fact]
    public void The_altar_is_explained_further_once_a_pet_lies_on_it()
    {
        // Without these two the altar guide would say nothing, as there would be too little to use
        // up.
        FindFriends();
        var altar = LeadToAltar();
        Assert.Equal("选择要进阶的妖灵", Tip);
        // It is one of the last of the list.
        var cell = altar.choices.Node.GetAllBelow<PetTextureCell>().Find(static cell => cell.getData()?.name == "笋尖儿")!;
        // Standing at the right cell is not enough, since a cell far down the list could be out of
        // sight. The list must also have been scrolled until it shows.
        Assert.True(Pointer.IsAt(cell.Node) && altar.choices.list.Panel.Shows(cell.Node.Position));
        Loop.Click(cell.Node);
        Step();
        Assert.Equal("选择消耗的材料", Tip);
    }

    [Fact]
    public void Nobody_is_led_to_give_away_pets_for_one_that_cannot_rise_now()
    {
        LeadToAltar();
        Assert.Equal("", Tip);
        TapPet("灯芯猫");
        Assert.Equal("", Tip);

        // Who wears something can't help.
        FindFriends()[0].equipmentDtos.Add(new());
        LeadToAltar();
        Assert.Equal("", Tip);

        // The player chooses another one than he was shown.
        Cage.getPets().ForEach(static pet => pet.equipmentDtos.Clear());
        var altar = LeadToAltar();
        Assert.Equal("选择要进阶的妖灵", Tip);
        // The guide has scrolled the list to its own choice near the end, so the list goes back to
        // its start before another pet is tapped.
        altar.choices.list.Reset();
        Step();
        TapPet("灯芯猫");
        StepSeconds(1);
        Assert.Equal("", Tip);
    }

    /// <summary>
    /// A guided mix goes through four stages: first pet, partner, wanted result and the skills to
    /// keep. The later parts of the test each take away what a useful mix needs and expect the
    /// guide to end, not just to fall silent.
    /// </summary>
    [Fact]
    public void The_mix_is_explained_until_all_skills_are_chosen_and_costs_nobody_who_fights()
    {
        var window = Open();
        Choose("丹羽鹤");
        Assert.Equal("选择阴属性或混元属性妖灵", Tip);
        Choose("负松龟");
        Assert.Equal("选择合成想要的妖灵", Tip);
        Loop.Click(window.resultList[0].Node);
        Step();
        // NextSkill names the next skill group without a choice and is null when none is left. The
        // pointer has to keep up with it, and only then does it move on to the mix button.
        while (window.NextSkill is { } skill)
        {
            Assert.Equal("选择要保留的技能系", Tip);
            Assert.True(Pointer.IsAt(skill));
            Loop.Click(skill);
            Step();
        }
        Assert.True(Pointer.IsAt(window.mixBtn));
        ProxyPetMixModule.Close();

        _ = Open();
        Choose("灯芯猫");
        Choose("梅角羊");
        Assert.Equal(("", null), (Tip, Root.Get<GuideOpenPetMix>()));

        // Two of one race and worth make nothing.
        var idle = Cage.getPets().ToHashSet();
        foreach (var kind in (ReadOnlySpan<int>)[1001, 1014])
            Server.Module<PetModule>().Give(Server.Player(Collector.Account), kind, Trace.Start);
        Step();
        idle.SymmetricExceptWith(Cage.getPets());
        Assert.Equal(2, idle.Count);
        // Grade and nature are made equal for the whole cage, and only the two new pets are fond
        // enough at 900. The one pair that could be mixed is thus of one race, and the guide must
        // not offer it.
        foreach (var pet in Cage.getPets())
            (pet.grade, pet.nature, pet.intimate) = (60, 3, idle.Contains(pet) ? 900 : 0);
        ProxyPetMixModule.Close();
        _ = Open();
        Choose("墨尾狸");
        Assert.Equal(("", null), (Tip, Root.Get<GuideOpenPetMix>()));

        // Nobody is led to buy their fondness.
        Cage.getPets().ForEach(static pet => pet.intimate = 0);
        ProxyPetMixModule.Close();
        _ = Open();
        Choose("丹羽鹤");
        Assert.Equal(("", null), (Tip, Root.Get<GuideOpenPetMix>()));

        PetMixController Open()
        {
            // The guide is started first and gets ten steps before the window opens, so that it is
            // there to take over when the window appears.
            Guides.ActiveGuideOpenPetMix();
            Step(10);
            ProxyPetMixModule.Open();
            Step();
            return SceneObject.FindAny<PetMixController>()!;
        }

        void Choose(string name)
        {
            // The click is sent to the cell itself and not to a point on the screen, so it doesn't
            // depend on how far the list is scrolled.
            SceneObject.FindAny<PetMixController>()!.choices.Node.GetAllBelow<PetTextureCell>().Find(cell => cell.getData()?.name == name)!.Node.Send("OnClick");
            Step();
        }
    }

    [Fact]
    public void Whoever_has_summoned_is_not_led_to_the_gate()
    {
        Guides.ActiveAcceptMissionGuide("1010604");
        StepSeconds(1);
        Assert.Equal("点击招募", Tip);
        // There is another way in.
        ProxyPetDrawModule.Open();
        Step();
        Tap("1_Lv1ButtonGroup/Lv1Button");
        ProxyPetDrawModule.Close();
        StepSeconds(1);
        Assert.Equal("", Tip);
        Guides.ActiveAcceptMissionGuide("1010604");
        StepSeconds(1);
        Assert.Equal("", Tip);
    }

    /// <summary>He has called already, so whether he wants to pay for more is up to him.</summary>
    [Theory]
    [InlineData(false, "TopRightFuncBtnGrid/PetDrawBtn")]
    [InlineData(true, "OpenGroup/BtnGroup/8/PetDraw")]
    public void Who_asks_for_the_gate_is_led_there_from_anywhere(bool isInDungeon, string button)
    {
        ProxyPetDrawModule.Open();
        Step();
        Tap("1_Lv1ButtonGroup/Lv1Button");
        ProxyPetDrawModule.Close();
        // In a dungeon the group at the top right is hidden, so the pointer has to choose the
        // button in the open menu. Unlike the mission guide, ActiveGuideOpenPetDraw leads there
        // although a summons has been made.
        Button("TopRightAnchor").Active = !isInDungeon;
        Guides.ActiveGuideOpenPetDraw();
        StepSeconds(1);
        Assert.Equal("点击招募", Tip);
        Tap(button);
        StepSeconds(1);
        Assert.Equal((true, ""), (SceneObject.FindAny<PetDrawEx2Controller>() is not null, Tip));
    }

    [Fact]
    public void The_book_opens_at_somebody_who_costs_no_gold()
    {
        IllustrationManager.Instance.SetUp();
        Step();
        // Only two of item 20004 are left while two beasts are marked as met, and the book has to
        // pick its page by what can be afforded. The sample bag must hold this item, or Find
        // returns null and the line throws.
        PacketModel.Instance.getData()!.Find(static stack => stack.itemId == 20004)!.count = 2;
        foreach (var beast in (int[])[1001, 1014])
            IllustrationModel.Instance.UpDatePetIllustration(new() { id = beast, status = PetIllustrationNotify.IllustrationStatus_Meet }, isNew: false);
        Guides.ActiveAcceptMissionGuide("1011422");
        Step(10);
        Assert.Equal("查看妖灵图鉴", Tip);
        Tap("BtnGroup/2/Illustrations");
        Assert.Equal("尝试召唤妖灵", Tip);
        Assert.Equal("柿子鸮", SceneObject.FindAny<PetHandBookController>()!._petNameLabel.Text);
    }

    [Fact]
    public void Icons_open_what_waits_and_keep_their_places()
    {
        Guides.CleanGuideIcon();
        // A newcomer can't read letters yet.
        var grade = PlayerModel.Instance.GetPlayerGrade();
        // Mail that comes at grade 1 brings no icon but is remembered. The call of
        // ActiveHeroLevelUp below, with the grade restored, makes up for it.
        PlayerModel.Instance.GetPlayer().grade = 1;
        MailModel.Instance.TellNewMail(1);
        Assert.Empty(Places);
        PlayerModel.Instance.GetPlayer().grade = grade;
        Guides.ActiveHeroLevelUp(grade, grade);
        Fill(freeSlots: 1);
        Fill(freeSlots: 0);
        StepSeconds(2.5);
        // Letters stand at 0 and the full bag at 60. Calling Fill twice, with one slot and with
        // none, has still made only one icon.
        Assert.Equal([0, 60], Places);
        PlayerModel.Instance.SetAutoHangUpActive(true);
        // During a hunt the tap must leave the icon in place. After the hunt the same tap opens
        // the system mail and removes the icon, while the bag stays at 60 instead of sliding down
        // under the finger.
        Tap("GuideNewMailButton");
        Assert.Equal([0, 60], Places);
        PlayerModel.Instance.SetAutoHangUpActive(false);
        Tap("GuideNewMailButton");
        Assert.Equal((1, UITabViewController.Tab_Mail_System), (Places.Count, ProxyMainModule.CurrTabType));
        Assert.Equal([60], Places);
        Guides.ActiveGuideSign(true);
        Guides.ActiveGuideNewMail(true, 1);
        StepSeconds(2.5);
        // Places follows the order in Row, not the height. The bag has kept 60, the sign-in has
        // gone to 120, and the new letters have taken the gap at 0, as their removal shows next.
        // Only UpdateGuideIconPosition closes gaps, turning 60 and 120 into 0 and 60.
        Assert.Equal([60, 120, 0], Places);
        Guides.ActiveGuideNewMail(false, 1);
        Assert.Equal([60, 120], Places);
        Guides.UpdateGuideIconPosition();
        Assert.Equal([0, 60], Places);
        Guides.ActiveGuideSign(false);
        Fill(freeSlots: 9);
        Assert.Empty(Places);

        // What waits for one player is no news for the next.
        PlayerModel.Instance.GetPlayer().grade = 1;
        MailModel.Instance.TellNewMail(1);
        PlayerModel.Instance.GetPlayer().grade = grade;
        // Setup has to forget the letters remembered at grade 1. Otherwise the level-up call below
        // would show them, as it did at the start.
        Guides.Setup();
        Guides.ActiveHeroLevelUp(grade, grade);
        Assert.Empty(Places);
    }

    /// <summary>To a full star, and to the battles between servers.</summary>
    [Theory]
    [InlineData(11, 12, true, false)]
    [InlineData(11, 31, true, true)]
    [InlineData(12, 29, false, false)]
    [InlineData(30, 31, false, false)]
    public void Who_rises_is_led_to_what_any_of_the_new_levels_has_opened(int from, int to, bool star, bool battles)
    {
        // The rise covers the levels after the old one up to and including the new one. The four
        // cases pin the star to 12, since 11 to 12 opens it and 12 to 29 does not, and the battles
        // to 30, since neither 12 to 29 nor 30 to 31 opens them.
        Guides.CleanGuideIcon();
        Step();
        PlayerModel.Instance.GetPlayer().grade = to;
        PlayerModel.Instance.UpdateGrade(from);
        Assert.Equal((star, battles), (Root.Get<GuideLingxiBeidouTip>() is not null, Root.Get<GuideCrossPVP>() is not null));
    }

    [Fact]
    public void The_pointer_stands_beside_the_mission_to_go_on_with()
    {
        var (book, tracker, button) = (MissionManager.Instance.model, Hud.GetBelow<MissionGuideController>()!, Button("BottomRight/MissionGuideButton/missionGO"));
        // ToList takes a copy, because removing missions while walking through the book's own
        // collection could break the loop.
        foreach (var mission in book.GetAcceptedmissions().ToList())
            book.RemoveMission(mission.missionId);
        PlayerModel.Instance.GetPlayer().grade = 7;
        // A story mission in progress with traceX 0 leads nowhere, so the pointer stays away until
        // a mission is there that can be handed in.
        Add(1, "等", Mission.MissionType_Trunk);
        Guides.ActiveGuideMissionPathFinder();
        StepSeconds(4);
        Assert.Equal("", Tip);
        Add(2, "走", Mission.MissionType_Branch, PlayerMissionDto.PlayerMissionStatus_Submitable);
        // The component removes its own node when it closes the hint. The pointer is expected to
        // appear only after that.
        Layer.AddChild("Hint").Add<GuideCloseMove>().CloseGuildeMove();
        Assert.Null(Layer.FindChild("Hint"));
        Step(10);
        Assert.Equal("点击任务名字开始寻路", Tip);
        StandsAt(2);

        // Those that are done stand above the story.
        book.RemoveMission(1);
        // With traceX 5 the story leads somewhere and gets the pointer, ahead of mission 2, which
        // is done. Mission 4 doesn't take it away either; that needs a call with its number.
        Add(3, "故事", Mission.MissionType_Trunk, traceX: 5);
        Step(15);
        StandsAt(3);
        Add(4, "也走", Mission.MissionType_Branch, PlayerMissionDto.PlayerMissionStatus_Submitable);
        Step(15);
        StandsAt(3);
        Guides.ActiveGuideMissionPathFinder(4);
        Step(15);
        StandsAt(4);

        // This button folds the list away, so there is no line to stand at, and the pointer must
        // fall back to the go button.
        Tap("TitleGroup/AcceptableBtn");
        Step(15);
        Guides.ActiveGuideMissionPathFinder();
        Step(15);
        Assert.True(Pointer.IsAt(button));

        void Add(int id, string name, int type, int status = PlayerMissionDto.PlayerMissionStatus_Progress, float traceX = 0) => book.AddMission(new()
        {
            missionId = id,
            status = status,
            mission = new() { id = id, name = name, type = type, traceX = traceX, submitNpc = new(), submitConditions = new() { submitConditionArray = [new SubmitCondition_4 { id = 4 }] } },
        });

        void StandsAt(int mission)
        {
            var line = tracker.LineOf(book.GetPlayerMissionDto(mission)!)!.Node;
            Assert.True(Pointer.IsAt(line));
            var (place, list, tip) = (line.BoundsOfWidgets(Hud), tracker.ground.Node.BoundsOfWidgets(Hud), Pointer.GuideTip);
            // The upper edge of the arrow has to lie within the height of the mission's line. The
            // frame of the tip has to begin to the right of the list, so that it covers no other
            // mission, and left of 0 in the space of Hud.
            Assert.InRange(tip.arbowSprite.Node.BoundsOfWidgets(Hud).Max.Y, place.Min.Y, place.Max.Y);
            Assert.InRange(tip.borderSprite.Node.BoundsOfWidgets(Hud).Min.X, list.Max.X, 0);
        }
    }

    /// <summary>It may stand there for a minute, and over the gift nobody could read from which level on that is for him.</summary>
    [Theory]
    [InlineData("zh-CN")]
    [InlineData("en")]
    public void Beside_the_portrait_the_pointer_leaves_the_gift_free(string language)
    {
        Assert.True(I18nMessagesManager.SetLanguage(language));
        var gift = Button("TopLeftAnchor/UpgradeReward/Face");
        gift.Active = gift.Parent!.Active = true;
        // The left edge of the gift is the limit for the right edge of each tip's frame. It is
        // measured after the gift has been made visible and the language set, because the texts
        // differ in width.
        var edge = gift.BoundsOfWidgets(Hud).Min.X;
        foreach (var tip in (string[])["【延维塔】功能开启!", "【乾坤斗阵】功能已开启", "【灵神枢】功能已开启", "【灵息北斗】功能已开启", "【妖灵合成】功能开启！", "【装备强化】功能已开启", "点击打开菜单栏"])
        {
            Guides.ActiveGuideHeroHead(tip);
            Step(5);
            Assert.True(Pointer.IsAt(Button("TopLeftAnchor/PlayerInfoPane/HeadSprite")));
            Assert.InRange(Pointer.GuideTip.borderSprite.Node.BoundsOfWidgets(Hud).Max.X, -1000, edge);
            // Pointer and guide are both cleared, or the guide of one text would still be on when
            // the next one starts. The guide may have ended by itself, hence the question mark.
            Pointer.PointTo(null);
            Root.Get<GuideHeroHeadSprite>()?.Finish();
        }
    }

    [Fact]
    public void In_a_talk_the_pointer_stands_only_beside_a_mission_that_can_be_handed_in()
    {
        var (record, button) = (new PlayerMissionDto { missionId = Known.Mission.LostPage, status = PlayerMissionDto.PlayerMissionStatus_Acceptable }, Button("BottomRight/MissionGuideButton/missionGO"));
        MissionManager.Instance.model.AddMission(record);
        MissionManager.Instance.Offer(record.missionId, button);
        Step();
        Assert.Equal("", Tip);
        // The status changes on the record that is already in the book, and Offer is called again
        // so that the talk looks at it anew.
        record.status = PlayerMissionDto.PlayerMissionStatus_Submitable;
        MissionManager.Instance.Offer(record.missionId, button);
        Step();
        Assert.Equal("点击提交任务", Tip);
    }

    [Fact]
    public void Rewards_that_wait_together_tell_themselves_apart()
    {
        Guides.CleanGuideIcon();
        Guides.ActiveGuideOpenActive(true);
        Guides.ActiveChallengeAwards(true);
        Step();
        // Two rewards side by side must differ in both picture and label, and they stand in the
        // order in which they were reported. TellReward then leaves one icon of the two.
        Assert.Equal([("6013", "活跃度"), ("arena", "斗阵")], Row.Children.Select(static icon =>
            (icon.FindChild("IconSprite")!.Get<Sprite>()!.Picture!.Name, icon.FindChild("Label")!.Get<Label>()!.Text)));
        ChallengeUIInfoModel.Instance.TellReward();
        Assert.Single(Places);
    }

    [Fact]
    public void An_invitation_counts_down_and_is_answered()
    {
        Guides.CleanGuideIcon();
        // The first invitation lasts 3 seconds and the second, from somebody else, 30. By the
        // first tap 1 + 1.5 + 1 = 3.5 seconds have passed and the icon is still there, so the
        // second has replaced the first along with its time.
        Guides.ActiveLearn(true, new PvpInviteNotify { inviter = new() { id = "87", nickname = "沈括" }, remainTime = 3 });
        Server.Push(new PvpInviteNotify { inviter = new() { id = "88", nickname = "陆九渊", grade = 40 }, remainTime = 30 }, Server.Players[^1]);
        StepSeconds(1);
        Assert.True(Reads("你收到了一条切磋邀请，快去应战吧！"));
        StepSeconds(1.5);
        var picture = Row.FindBelow("IconSprite")!.Get<Sprite>()!;
        MissionGuidePathFinder.Instance.InEscortMark = true;
        StepSeconds(1);
        Tap("GuideLearnButton");
        // On an escort the tap is refused: the picture turns grey, a message gives the reason, and
        // the icon stays so that the invitation can be answered later.
        Assert.Equal(("guide_learn_gray", true, 1), (picture.SpriteName, Reads("问途中无法参战"), Places.Count));
        MissionGuidePathFinder.Instance.InEscortMark = false;
        _ = Asked;
        Tap("GuideLearnButton");
        Assert.True(Reads("陆九渊向你发出了切磋申请,是否迎战？"));
        Confirm();
        Assert.Contains("/pvp/echoInvite 88 True", Asked);

        // Whoever reads something else hears of it in time.
        using (UIManager.Instance.HudCover.Take("book"))
        {
            Server.Push(new ChallengeInviteNotify { inviter = new() { id = "88" }, remainTime = 3 }, Server.Players[^1]);
            StepSeconds(0.5);
            Assert.True(Reads("你收到了一条手动挑战邀请，快去应战吧！"));
        }
        StepSeconds(2);
        Assert.Single(Places);
        StepSeconds(1);
        Assert.Empty(Places);
    }

    [Fact]
    public void New_equipment_is_offered_to_the_pet_that_gains_most()
    {
        var lineup = PlayerModel.Instance.GetPlayer().lineupDto!;
        var (first, second) = (Cage.GetPetDto(lineup.first[0].petDto!.id)!, Cage.GetPetDto(lineup.first[1].petDto!.id)!);
        // Takes a part of which there are at least two pieces and sorts them by level and then
        // quality. The last is therefore the best piece and the first the weakest; rows[^2]
        // further down relies on there being two.
        var rows = Tables.Sample.All<Equipment>().GroupBy(static row => row.partType)
            .First(static part => part.Count() > 1).OrderBy(static row => (row.levelLowerLimit, row.quality)).ToList();
        var better = new PackItemDto { itemId = rows[^1].id, count = 1 };
        foreach (var pet in Cage.getPets())
            pet.equipmentDtos = [new() { equipmentId = rows[^1].id }];
        // The whole cage wears this very piece, so nobody gains by it and the answer is null. From
        // here on one change at a time makes a pet eligible.
        Assert.Null(GuideChangeNewEquip.GetGuidePetDto(better));
        second.equipmentDtos = [new() { equipmentId = rows[0].id }];
        Assert.Equal(second, GuideChangeNewEquip.GetGuidePetDto(better));
        first.equipmentDtos = [];
        // The first pet now wears nothing and would gain more, but the second is still chosen.
        // Only when both have the same grade does the bare one win.
        Assert.Equal(second, GuideChangeNewEquip.GetGuidePetDto(better));
        first.grade = second.grade;
        Assert.Equal(first, GuideChangeNewEquip.GetGuidePetDto(better));

        Guides.CleanGuideIcon();
        // The reminder begins at grade 35. At 34 the call must leave no guide behind.
        PlayerModel.Instance.GetPlayer().grade = 34;
        Guides.ActiveGuideChangeNewEquip(better);
        Assert.Null(Root.Get<GuideChangeNewEquip>());
        PlayerModel.Instance.GetPlayer().grade = 35;
        Guides.ActiveGuideChangeNewEquip(better);
        StepSeconds(2.5);
        // He has sold that one, has another like it, and some that nobody can wear.
        var useless = Tables.Sample.All<Equipment>().Select(static row => new PackItemDto { itemId = row.id, count = 1 }).First(static piece => GuideChangeNewEquip.GetGuidePetDto(piece) is null);
        // The piece that nobody can wear goes in front, so that a guide which simply took the
        // first equipment in the bag would fail. It has to pass over that and find the second-best
        // piece for the first pet.
        PacketModel.Instance.getData()!.InsertRange(0, [useless, new() { itemId = rows[^2].id, count = 1 }]);
        Tap("GuideChangeEquipButton");
        Step(10);
        Assert.Equal(("点击更换更好的装备", first), (Tip, Cage.CurrPet));
        Assert.Null(Root.Get<GuideChangeNewEquip>());
    }

    [Theory]
    [InlineData(Pet.PetType_Phy)]
    [InlineData(Pet.PetType_Magic)]
    public void A_weapon_is_offered_to_who_can_wield_it(int type)
    {
        // Equal grades and empty slots leave the type as what tells the pets apart. Had nobody
        // been found, the null below would not equal the type and the test would fail.
        foreach (var pet in Cage.getPets())
            (pet.grade, pet.equipmentDtos) = (60, []);
        var weapon = Tables.Sample.All<Equipment>().First(row => row.partType == "0" && row.type == type);
        Assert.Equal(type, GuideChangeNewEquip.GetGuidePetDto(new() { itemId = weapon.id, count = 1 })?.pet?.type);
    }

    [Fact]
    public void Who_stands_about_in_a_dungeon_is_shown_the_way_to_the_next_monster()
    {
        // The scene is marked as a dungeon, where the same call leads to the count of remaining
        // monsters and not to the hunting button. The tip is still there after thirty seconds of
        // standing about and goes with the tap.
        SceneHud.Show(new() { playerDtos = [], sceneMap = new() { sceneType = SceneMap.SceneType_Duplication } });
        Step();
        Guides.ActiveGuideAutoHangUp();
        StepSeconds(30);
        Assert.Equal("点击这里寻找妖灵", Tip);
        Tap("Remainder/RemainPetCountLbl");
        Assert.Equal("", Tip);
    }

    [Fact]
    public void Who_goes_on_hunting_is_not_shown_how()
    {
        // Three starts, of which only the last may speak. The first is overtaken by a hunt, the
        // second happens outside the hunting ground, and the third has InHuntingGround set.
        Guides.ActiveGuideAutoHangUp();
        PlayerModel.Instance.SetAutoHangUpActive(true);
        StepSeconds(2);
        Assert.Equal("", Tip);
        PlayerModel.Instance.SetAutoHangUpActive(false);
        Guides.ActiveGuideAutoHangUp();
        StepSeconds(2);
        Assert.Equal("", Tip);
        PlayerModel.Instance.InHuntingGround = true;
        Guides.ActiveGuideAutoHangUp();
        StepSeconds(2);
        Assert.Equal("野外点挂机可自动遇敌", Tip);
    }

    [Fact]
    public void What_a_hunter_can_not_do_waits_for_the_end_of_his_hunt()
    {
        PlayerModel.Instance.SetAutoHangUpActive(true);
        // The guide is started during the hunt and must wait instead of being lost. It isn't
        // started again: its first tip comes within two seconds after the hunt has ended.
        Guides.ActiveGuideCrossPVP();
        StepSeconds(3);
        Assert.Equal("", Tip);
        PlayerModel.Instance.SetAutoHangUpActive(false);
        StepSeconds(2);
        // The menu is open, so this is the first that he hears of it.
        Assert.Equal("【凭虚舞】功能开启", Tip);

        // One may also begin on the way.
        PlayerModel.Instance.SetAutoHangUpActive(true);
        // The tap would take the guide a step further, but a hunt has begun in between. Afterwards
        // the guide speaks its first tip again and does not go on from the middle.
        Tap("BtnGroup/1/1_Dongfu");
        StepSeconds(5);
        Assert.Equal("", Tip);
        PlayerModel.Instance.SetAutoHangUpActive(false);
        StepSeconds(2);
        Assert.Equal("【凭虚舞】功能开启", Tip);
    }

    [Fact]
    public void Who_brings_a_load_home_is_shown_the_ways_through_the_earth_afterwards()
    {
        // The list is changed in place, so the guide sees the escort come and go without being
        // told. It is started only once, during the escort, and speaks within a second after the
        // load is gone.
        var buffs = PlayerModel.Instance.GetBuffs();
        buffs.Add(new() { buffId = Known.Buffer.Escort });
        Guides.ActiveAcceptMissionGuide($"{Known.Mission.TravelPearl}");
        StepSeconds(2);
        Assert.Equal("", Tip);
        buffs.Clear();
        StepSeconds(1);
        Assert.Equal("打开寻路界面", Tip);
    }

    [Theory]
    [InlineData(Known.Mission.FirstCall, "点击招募", "")]
    [InlineData(Known.Mission.Clothes, "点击打开【角色-时装】界面", "")]
    [InlineData(Known.Mission.Riding, "使用【坐骑】功能", "")]
    [InlineData(Known.Mission.TravelPearl, "点击打开物品栏", "打开寻路界面")]
    public void Nobody_is_led_to_what_he_can_not_do(int mission, string usually, string now)
    {
        IllustrationManager.Instance.SetUp();
        PlayerModel.Instance.GetWealth().gold = 260;
        var bag = PacketModel.Instance.getData()!;
        // Looks for a garment of part 1 made for the player's own gender, since another one could
        // not be worn. First throws if the sample tables hold none.
        var clothes = Tables.Sample.All<DressProp>().First(row => Tables.Sample.Find<Dress>(row.dressId) is { part: 1 } dress && dress.sex == PlayerModel.Instance.GetPlayer().gender);
        bag.AddRange([new() { itemId = clothes.id, count = 1 }, new() { itemId = Known.GeneralItem.TravelPearl, count = 1 }]);
        Guides.ActiveAcceptMissionGuide($"{mission}");
        StepSeconds(1);
        Assert.Equal(usually, Tip);

        // ToList copies the guides because Finish may take them out of the components being walked
        // through. The pointer is cleared as well, so that the second start begins with an empty
        // screen.
        Root.Components.OfType<FeatureGuide>().ToList().ForEach(static guide => guide.Finish());
        Pointer.PointTo(null);
        // He has sold his things, his cage is full, and he rides.
        bag.Clear();
        // Setting the capacity to the present number of pets leaves no room for another. Only the
        // guide of the pearl then has another way to show; the other three stay silent.
        Cage.setCapability(Cage.GetPetsCount());
        PetRidingModel.Instance.Mount(1006);
        Guides.ActiveAcceptMissionGuide($"{mission}");
        StepSeconds(1);
        Assert.Equal(now, Tip);
    }

    [Theory]
    [InlineData(9000, "丹羽鹤")]
    [InlineData(260, "丹羽鹤")]
    [InlineData(60, "梅角羊")]
    public void The_first_saddle_is_for_a_pet_that_he_can_pay_for(int gold, string name)
    {
        IllustrationManager.Instance.SetUp();
        // With 260 gold the choice is the same as with 9000, so more money does not change it.
        // With 60 that pet is out of reach, and the page has to open at 梅角羊.
        PlayerModel.Instance.GetWealth().gold = gold;
        Guides.ActiveAcceptMissionGuide($"{Known.Mission.Riding}");
        StepSeconds(1);
        Tap("BtnGroup/3/4_Player");
        Tap("Tab_Player_Mount");
        StepSeconds(1);
        Assert.Equal(("尝试召唤坐骑", name), (Tip, SceneObject.FindAny<PlayerPetMountContent>()!._petNameLabel.Text));
    }

    [Fact]
    public void The_way_to_the_skills_leads_to_a_pet_that_can_learn()
    {
        // One of the team before others.
        foreach (var pet in Cage.getPets())
            pet.skillPoint = pet.name is "灯芯猫" or "绒灯蛾" ? 99 : 0;
        Cage.CurrPet = Named("墨尾狸");
        Guides.ActivePetLearnSkillGuide(true, false);
        StepSeconds(4);
        Tap("PetLearnSKillGuideButton");
        Assert.Equal("绒灯蛾", Cage.CurrPet.name);

        // But first the one that has just grown, whatever the player was looking at.
        ProxyMainModule.Close();
        using (Cage.Viewers.Take("page"))
            Cage.TellSkillInReach(Named("灯芯猫"));
        StepSeconds(4);
        Tap("PetLearnSKillGuideButton");
        Assert.Equal("灯芯猫", Cage.CurrPet.name);
    }

    /// <param name="turns">He finds the next pet by the arrows beside the first one.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_his_first_catch_the_player_is_led_to_the_skills(bool turns)
    {
        Guides.CleanGuideIcon();
        // Not the one at which he has looked last.
        Cage.CurrPet = Cage.getPets()[^1];
        Cage.CurrPet.skillPoint = 0;
        // The battle is reported as lost, and the guide starts all the same: what counts is
        // against whom it was fought.
        Guides.OnBattleResult(new PveGameVideo { npcMonsterId = FirstCatch.id }, win: false);
        Step();
        // He may take his time.
        StepSeconds(4);
        Assert.Equal(("点击给妖灵学习技能", true), (Tip, Pointer.IsForceMode()));
        Tap("PetLearnSKillGuideButton");
        StepSeconds(4);
        Assert.Equal("点击学习技能", Tip);
        Tap("LearnSkill/LearnBtn");
        StepSeconds(4);
        // While the question is open the pointer says nothing. The next step comes only after the
        // player has confirmed and the skill is learned.
        Assert.Equal("", Tip);
        Confirm();
        StepSeconds(1);
        Assert.Equal("选择其它妖灵", Tip);
        if (turns)
        {
            // Points for the whole cage make sure that whichever pet the arrow brings up can
            // learn. The guide accepts this way round the chooser, no longer forces its target,
            // and ends at closing the window.
            Cage.getPets().ForEach(static pet => pet.skillPoint = 99);
            Tap("arrows/Next");
            StepSeconds(1);
            Assert.Equal(("点击学习技能", false), (Tip, Pointer.IsForceMode()));
            Tap("LearnSkill/LearnBtn");
            Confirm();
            StepSeconds(1);
            Assert.Equal("关闭技能界面", Tip);
            return;
        }
        Tap("PetFaceAndName/PetTextureCellPrefab");
        StepSeconds(4);
        Assert.Equal("选择妖灵", Tip);

        // The chooser goes without a choice.
        ProxyChosePet.Close();
        Step();
        // Closing the chooser without a pet ends the guide for good. Force has to go with it, or
        // the player would be held at a target that is no longer there.
        Assert.Equal(("", false), (Tip, Pointer.IsForceMode()));
        Assert.Null(Root.Get<GuidePetLearnSkill>());
    }

    static void Fill(int freeSlots)
    {
        var bag = PacketModel.Instance.GetBackpackDto()!;
        // The capacity is set from what the bag holds now, so 0 means full and 9 leaves nine slots
        // free. Handing the same bag to setDto again lets the model notice the change.
        bag.capability = PacketModel.Instance.getItemCount() + freeSlots;
        PacketModel.Instance.setDto(bag);
    }

    static NpcMonster FirstCatch => Tables.Sample.All<NpcMonster>().First(static monster => monster.tollgateId == 31340003);

    /// <summary>
    /// The heights come in the order of the icons in Row, with fractions cut off. A list such as
    /// 60, 120, 0 is therefore possible and must not be sorted.
    /// </summary>
    List<int> Places => [.. Row.Children.Select(static icon => (int)icon.LocalPosition.Y)];
}
