/*
 * Checks how a player commands a battle through its screen: choosing a pet, a skill and a target,
 * catching, fleeing, starting a round and ending the fight. Begin, from the base class, opens a
 * battle for a given video; a test then clicks nodes of the screen or calls the battle's Orders,
 * lets frames pass with Play.Step or StepUntil, and reads the state, the panels and the requests
 * that reached the server. Answers are scripted before the action that asks for them, and rounds
 * are pushed or handed to the network handler directly. OwnPets, OpponentStyle and LooksOn have to
 * be set before Begin.
 */
using System.Numerics;
using PracticeServer;

namespace Game.Tests.Battle;

public class BattleCommandTests : BattleInterfaceTest
{
    /// <summary>
    /// Claw is aimed at enemies and Dew at the player's own side, which decides whom a test may
    /// choose as a target.
    /// </summary>
    const int Claw = 1001, Dew = 1006, Forgotten = 1016;

    [Fact]
    public void A_pet_gets_its_command_by_portrait_skill_and_target()
    {
        Begin(new PveGameVideo(), 1, 5);
        BattleManager.Instance.UpdatePetLastSkills("1", Dew, Tables.Sample.Find<Skill>(Dew)!.clientSelectType);
        // Forgotten is remembered for the same kind as Claw. Claw must still take the first place
        // of its row, at X 0.
        BattleManager.Instance.UpdatePetLastSkills("1", Forgotten, Tables.Sample.Find<Skill>(Claw)!.clientSelectType);
        ClickOn("BattlePortraitButton-1005");
        Assert.Equal(0, Screen.FindBelow("SkillButton_" + Claw)!.LocalPosition.X);
        Assert.True(Battle.Panels.Skills!.Visible);
        Assert.Equal((Own(0), "参娃"), (Battle.Orders.GetChoosePet(), TextOf("petCard")));
        ClickOn("SkillButton_" + Dew);
        Assert.False(Battle.Panels.Skills.Visible);
        Assert.True(Shows("mSkillDescObject"));
        // Now the portraits are targets.
        ClickOn("BattlePortraitButton-1001");
        Assert.False(Shows("mSkillDescObject"));
        // The command ends in pet, skill and target: pet 1 uses 1006 on pet 2.
        Assert.Contains(Asked("/command/skillTarget"), static command => command.EndsWith("1:1006:2"));

        // What he uses in this battle stands first in the next one, though he has looked at something else since.
        Battle.Orders.ChoosePet(Own(0));
        // Claw is selected but gets no target, so it is merely looked at. Dew, which was really
        // ordered, must keep the mark.
        Battle.Orders.SelectSkill(Own(0).skillList.Find(static skill => skill.id == Claw)!);
        BattleManager.Instance.UpdateLastSkills();
        Battle.Orders.ChoosePet(Own(0));
        Play.Step(2);
        // The mark is read from the sprite's alpha, 1 for the skill used last and 0 for the other
        // one of the same battle.
        Assert.Equal((1, 0), (Marker(Dew), Marker(Claw)));
        Assert.Equal([Dew], BattleManager.Instance.GetCommonUsedPetSkillList("1")!);

        float Marker(int skill) => Screen.FindBelow("SkillButton_" + skill)!.Get<UISkillButton>()!.skillLastTimeUsedSprite.Alpha;
    }

    [Fact]
    public void An_opponent_does_not_stand_before_the_camera_that_looks_at_a_pet()
    {
        (OwnPets, OpponentStyle) = ([1003], "girl");
        Begin(new PvpGameVideo(), 1, 5);
        Assert.Equal((true, true), Seen());
        Battle.Orders.ChoosePet(Own(0));
        // Choosing a pet hides the opponent's hero but not the player's own, which rides along.
        // Giving up the choice must bring the opponent back.
        Assert.Equal((true, false), Seen());
        Battle.Orders.CancelChosenPet();
        Assert.Equal((true, true), Seen());

        (bool Rider, bool Opponent) Seen() => (IsSeen(MonsterController.MonsterSide.Player), IsSeen(MonsterController.MonsterSide.Enemy));
        bool IsSeen(MonsterController.MonsterSide side) => Battle.Units.GetHero(side)!.Node.ActiveInHierarchy;
    }

    [Fact]
    public void A_name_and_a_health_bar_stand_for_their_fighter()
    {
        Begin(new PveGameVideo(), 1, 5);
        // No command gets an answer, so the targets checked below are what the game notes by
        // itself.
        Play.Server.Script("/command/skillTarget", Answers.Silence, times: 4);
        Choose(0, Claw);
        // A friend is no target, nor is who has fallen.
        Enemy(2).monsterData.dead = true;
        // Neither attempt may be taken, so the pet still has no target and the click on Pet2
        // afterwards is its first valid one.
        Battle.Orders.ChooseTargetPet(Own(1));
        Battle.Orders.ChooseTargetPet(Enemy(2));
        Assert.Null(Own(0).target);
        Enemy(2).monsterData.dead = false;
        ClickOn("Pet2");
        Choose(1, Dew);
        Loop.Click(Battle.Panels.petHealth[Own(2)]);
        Play.Step(2);
        Assert.Equal([Enemy(1), Own(2)], new[] { Own(0).target, Own(1).target });
        // The arrow that points at an enemy has another texture than the one that points at a
        // friend.
        Assert.Equal(["ArrowBody1", "ArrowBody2"], new[] { Own(0), Own(1) }.Select(static pet => Path.GetFileName(pet.targetLine!.Body.Band.Material!.GetTexture("_MainTex")!.Name)));
        // Those who look alike say who they are.
        Choose(2, Claw);
        var cards = SceneObject.FindAll<UIBattleHeadUpHud>().ConvertAll(static marker => marker.Card);
        Assert.Equal([Enemy(0), Enemy(1), Enemy(2)], cards.Select(static card => card.Unit));
        var lefts = cards.Select(static card => card.Node.Position.X).Order().ToList();
        // Neighbouring cards must not overlap: the distance between their left edges has to exceed
        // a card's width, less one per cent for rounding.
        Assert.All(lefts.Zip(lefts.Skip(1)), pair => Assert.True(pair.Second - pair.First > cards[0].Ground.Node.WorldScale.X * 0.99f));
        ClickOn("Pet2");
        // Who changes a command then isn't asked again whether that is all.
        StepUntil(static () => SceneObject.FindAny<WindowCheckBoxView>() is not null);
        // The question appears once all three pets have their commands. The wait lets it settle
        // before Ok closes it.
        Play.Step(20);
        Loop.Click(SceneObject.FindAny<WindowCheckBoxView>()!.Node.FindChild("Ok")!);
        Choose(0, Claw);
        ClickOn("Pet1");
        Play.Step(30);
        // The new target has replaced the old one, and thirty frames later the question hasn't
        // come back.
        Assert.Equal((Enemy(0), null), (Own(0).target, SceneObject.FindAny<WindowCheckBoxView>()));

        // Goes by clicks, as the player does, unlike Tell, which speaks to Orders directly. The
        // frames before and after give the screen time to be ready for the next click.
        void Choose(int pet, int skill)
        {
            Play.Step(20);
            Loop.Click(Battle.Panels.petHealth[Own(pet)]);
            ClickOn("SkillButton_" + skill);
            Play.Step(20);
        }
    }

    [Fact]
    public void Beside_the_skills_of_one_pet_a_face_opens_those_of_another_and_both_keep_what_they_were_told()
    {
        Begin(new PveGameVideo(), 1, 5);
        Play.Server.Script("/command/skillTarget", Answers.Silence, times: 4);
        Tell(Own(0), Dew, Own(1));
        ClickOn("BattlePortraitButton-1005");
        // No skill has been selected for the first pet, so this face is no target and opens the
        // skills of its own pet.
        ClickOn("BattlePortraitButton-1004");
        Assert.Equal((Own(2), Own(2), true), (Battle.Orders.GetChoosePet(), Battle.Panels.Skills!.Monster, Own(2).Node.Active));
        // Opening another pet's skills changed nothing: the first command stands, and it was sent
        // a single time.
        Assert.Equal((Own(1), "1:1006:2"), (Own(0).target, Assert.Single(Asked("/command/skillTarget")).Split(' ')[^1]));
        // Who is to be healed may change his mind: the ring under him isn't his own.
        Tell(Own(1), Known.Skill.Defend);
        Tell(Own(1), Claw, Enemy(0));
        // Own(1) has turned from defending to attacking, yet the ring stays, because it marks the
        // target of Own(0), who still means to heal him.
        Assert.NotNull(Own(1).Node.GetBelow<BattleCircleAnimation>(withInactive: false));
        Tell(Own(0), Claw, Enemy(0));
        // Now that Own(0) aims at an enemy, nobody has Own(1) for a target and the ring goes.
        Assert.Null(Own(1).Node.GetBelow<BattleCircleAnimation>(withInactive: false));
    }

    [Fact]
    public void Whoever_goes_back_sees_again_who_waits_for_a_command_and_that_nobody_does()
    {
        Begin(new PveGameVideo(), 1, 5);
        Play.Server.Script("/command/skillTarget", Answers.Silence, times: 4);
        Tell(Own(0), Claw, Enemy(0));
        LookAtSkill();
        Battle.Orders.CancelChosenPet();
        Play.Step();
        // One of three pets has its command, so two marks must be back after the choice is given
        // up.
        Assert.Equal(2, SceneObject.FindAll<UIBattleHeadUpHud>().Count);
        Tell(Own(1), Claw, Enemy(0));
        Tell(Own(2), Claw, Enemy(0));
        LookAtSkill();
        // All three have their commands, but a skill is being looked at, so the button may blink
        // only after the choice is cancelled.
        Assert.False(Calls());
        Battle.Orders.CancelChosenPet();
        Assert.True(Calls());

        void LookAtSkill()
        {
            // Dew is selected without a target and taken back at once, so the command that Own(1)
            // had, or lacked, must stay as it was.
            Tell(Own(1), Dew);
            Battle.Orders.OnReturnButtonClicked();
            Play.Step();
        }
    }

    [Fact]
    public void Nobody_waits_for_the_command_of_a_pet_that_sleeps()
    {
        Begin(new PveGameVideo(), 1);
        SystemSetting.AutoBattle = true;
        Play.Server.Script("/command/skillTarget", Answers.Silence, times: 2);
        // The round puts the third pet to sleep, which is how the next choice comes to start with
        // two pets that can act.
        Battle.battleNetworkHandler!.ExcuteDto(new GameVideoRound
        {
            count = 1,
            winId = "",
            actions = [new GameVideoBuffAction { allTargetState = [new RoundBuffState { id = Own(2).GetSoldierID(), buffId = Known.Buffer.Asleep, round = 1 }] }],
        });
        StepUntil(() => Battle.battleState == BattleController.BattleSceneStat.BATTLE_READY);
        // Three pets less the sleeping one.
        Assert.Equal(2, SceneObject.FindAll<UIBattleHeadUpHud>().Count);
        // What he has only looked at is no command.
        Tell(Own(0), Claw);
        Battle.Orders.OnReturnButtonClicked();
        Battle.Orders.CancelChosenPet();
        Tell(Own(1), Known.Skill.Defend);
        // Own(0) went back before he named a target, so he still waits. After his Defend below,
        // both waking pets are done and the button blinks.
        Assert.False(Calls());
        Tell(Own(0), Known.Skill.Defend);
        Assert.True(Calls());
        // With AutoBattle on, the round starts without a click on the button.
        StepUntil(() => Asked("/pve/start").Count == 1);
    }

    /// <summary>
    /// Gives a command through Orders, without clicks. Without a target it completes skills that
    /// need none, such as Defend, and leaves others merely selected, which some tests want.
    /// </summary>
    void Tell(MonsterController pet, int id, MonsterController? target = null)
    {
        Battle.Orders.ChoosePet(pet);
        Battle.Orders.SelectSkill(pet.skillList.Find(skill => skill.id == id)!);
        if (target is not null)
            Battle.Orders.ChooseTargetPet(target);
    }

    /// <summary>The button that begins the round blinks.</summary>
    bool Calls()
    {
        // Samples up to 15 frames and stops at the first one where the button is not fully opaque.
        // An answer of false therefore costs the full 15 frames.
        var face = Screen.FindBelow("BattleButton")!.GetBelow<Sprite>()!;
        return Enumerable.Range(0, 15).Any(_ =>
        {
            Play.Step();
            return face.Alpha < 1;
        });
    }

    /// <summary>
    /// The battle has seven rounds. After two, 7 - 2 = 5 are left and the player is told; after
    /// six, one is left; after the first, six are left and nothing is said yet.
    /// </summary>
    [Theory]
    [InlineData(1, "")]
    [InlineData(2, "剩余回合：5")]
    [InlineData(6, "剩余回合：1")]
    public void The_player_is_told_when_a_battle_nears_its_last_round(int fought, string told)
    {
        Begin(new PveGameVideo { maxRound = 7 });
        // The round sets the count from which the message is worked out, so it has to begin before
        // the ready state is set.
        Battle.BeginRound(new GameVideoRound { count = fought, actions = [] });
        Battle.SetReadyState();
        Play.Step(2);
        Assert.Equal((told != "", told), (Battle.Panels.Describing!.IsVisible, Battle.Panels.Describing.describeLbl.Text));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    [InlineData(false, true)]
    public void A_place_gives_its_advice_before_the_fight_and_not_after_it_nor_to_who_looks_on(bool isOver, bool looksOn = false)
    {
        const int MountainBear = 13416003;
        // Begin decides what an onlooker gets to see, so this has to be set first.
        LooksOn = looksOn;
        Begin(new PveGameVideo { npcMonsterId = MountainBear });
        var words = Battle.Panels.Describing!;
        Assert.Equal(!looksOn, words.IsVisible);
        // Puts away the advice that the opening gave, so that the check below sees only what
        // JudgePveTollgate shows.
        words.Hide();
        if (isOver)
        {
            // The winner "8" is not the player, so this battle is lost.
            Battle.Ending.Decide("8");
            Battle.SetBattleStat(BattleController.BattleSceneStat.GAME_OVER);
        }
        Battle.Words.JudgePveTollgate();
        Play.Step(2);
        // Who has lost reads in the report what would help.
        Assert.Equal((!isOver && !looksOn, isOver), (words.IsVisible, Battle.Words.ForReport != ""));
    }

    /// <summary>Its rate of 5000 falls by a hundredth for three of its kind, and its wounds bring just that back.</summary>
    [Fact]
    public void How_likely_a_catch_is_depends_on_the_last_point()
    {
        // A hundredth off 5000 leaves 4950. At 2870 of 2970 health, the 100 lost points lift it to
        // exactly 5000 again and the first text appears. With one point more of health only 99 are
        // lost, the rate stays just below 5000, and the text changes.
        const int Moth = 1001, LanternThief = 13406001;
        Begin(new PveGameVideo { npcMonsterId = LanternThief });
        // Three pets of the monster's kind, which cost the hundredth.
        PetCageModel.Instance.addPet([.. Enumerable.Range(1, 3).Select(static number => new PetDto { id = "moth" + number, petId = 1007 })]);
        var monster = Enemy(0).monsterData;
        monster.monsterId = Moth;
        monster.hp = 2870;
        monster.maxHp = 2970;
        Assert.Equal("平和", Enemy(0).GetCatchStatusTip());
        monster.hp++;
        Assert.Equal("中立", Enemy(0).GetCatchStatusTip());
        // Without a pact catching can't begin, so the battle stays in the ready state.
        PlayerModel.Instance.GetWealth().pact = 0;
        Battle.Catching.OnCatchPet();
        Assert.Equal(BattleController.BattleSceneStat.BATTLE_READY, Battle.battleState);
        // After ten tries in vain they are all on their guard.
        for (var tries = 1; tries <= 10; tries++)
        {
            // Null stands for a catch that failed. The button is there after each of the first
            // nine failures and gone after the tenth.
            Battle.Catching.SetCatchPetResult(null);
            Battle.SetReadyState();
            Assert.Equal(tries < 10, Shows("CatchPetButton"));
        }
    }

    [Fact]
    public void A_click_on_the_feet_chooses_a_pet_too()
    {
        Begin(new PveGameVideo());
        // The point is just above the ground on which the pet stands, well away from the middle of
        // its box.
        Tap(Own(1).Node.Position + new Vector3(0, 0.08f, 0));
        Assert.Equal(Own(1), Battle.Orders.GetChoosePet());
    }

    /// <summary>The camera rides for 0.3 seconds, and the player sees whom he will meet there.</summary>
    [Fact]
    public void A_target_is_taken_as_soon_as_the_camera_stands()
    {
        Begin(new PveGameVideo(), 1, 5);
        Play.Server.Script("/command/skillTarget", Answers.Silence);
        ClickOn("BattlePortraitButton-1005");
        ClickOn("SkillButton_" + Claw);
        // Makes sure that the camera is really on its way, or the wait below would prove nothing.
        Assert.True(Battle.Cameras.IsZooming);
        StepUntil(() => !Battle.Cameras.IsZooming);
        // A single frame after the camera has come to rest, the tap must already count.
        Play.Step();
        Tap(Enemy(1).petCollider!.Box.Centre);
        Assert.Equal(Enemy(1), Own(0).target);
    }

    /// <summary>The great one's box may be met first.</summary>
    [Theory]
    [InlineData(1007, 1009)]
    [InlineData(1012, 1009)]
    [InlineData(1012, 1003)]
    [InlineData(1003, 1012)]
    public void Whoever_is_clicked_is_chosen_however_great_the_other_one_is(params int[] pets)
    {
        // The order of the pets decides who stands where, so the cases try a great one on either
        // side of a smaller one.
        OwnPets = pets;
        Begin(new PveGameVideo());
        foreach (var pet in (MonsterController[])[Own(0), Own(1)])
        {
            Tap(pet.petCollider!.Box.Centre);
            Assert.Equal(pet, Battle.Orders.GetChoosePet());
            // Gives up the choice and lets 60 frames pass, so that the second tap starts from the
            // same view as the first.
            Battle.Orders.CancelChosenPet();
            Play.Step(60);
        }
    }

    [Theory]
    [InlineData(1001, true)]
    [InlineData(1003, false)]
    public void The_hero_watches_from_his_corner_unless_he_rides(int pet, bool isThere)
    {
        OwnPets = [pet];
        Begin(new PveGameVideo());
        // With pet 1003 the hero rides, so the picture in the corner must be empty.
        Assert.Equal(isThere, Screen.FindBelow("Hero")!.Get<TextureWidget>()!.Texture is not null);
    }

    [Fact]
    public void A_pet_that_has_risen_is_framed_by_its_own_tier()
    {
        Begin(new PveGameVideo());
        // The new data covers the first pet only. Its ring takes the colour of its tier, and the
        // second pet, which isn't listed, stays white.
        PetCageModel.Instance.OnUpDate(new PetCageDto { pets = [new() { id = Own(0).GetSoldierID(), petId = Own(0).GetPetID(), name = "", level = 6 }], capability = 9 });
        Battle.Panels.FreshMonsterStateUI();
        Assert.Equal(["puple", "white"], SceneObject.FindAll<BattlePortraitButton>().OrderBy(static face => face.SoldierId).Take(2).Select(static face => face.ring.SpriteName));
    }

    /// <summary>Several features put theirs into the battle's screen.</summary>
    [Fact]
    public void No_button_covers_another()
    {
        Begin(new PveGameVideo(), 1, 5);
        Play.Step(40);
        var buttons = SceneObject.FindAll<ClickSound>().ConvertAll(static sound => sound.Node).FindAll(static button => button.ActiveInHierarchy);
        // Guards the test itself: without the chat's button in the list, the check below would
        // pass without having looked at the other features.
        Assert.Contains(buttons, static button => button.Path.Contains("Chat"));
        Assert.All(buttons, button =>
        {
            // Moves the pointer to the middle of the button and asks what lies there. Another path
            // means that something covers it. The frame in between lets the input be handled.
            var middle = button.InterfaceCamera()!.ToScreen(button.Position);
            Loop.Input.Queue(new InputEvent(InputKind.Move, new(middle.X, middle.Y)));
            Play.Step();
            Assert.Equal(button.Path, InterfaceInput.Current.UnderPointer?.Path);
        });
    }

    [Fact]
    public void A_pet_may_choose_for_itself()
    {
        Begin(new PveGameVideo());
        Battle.Orders.ChoosePet(Own(1));
        Play.Step(2);
        Assert.Equal("墨尾狸", TextOf("Name"));
        // The tactics open from within the skills panel, so a pet has to be chosen first.
        Loop.Click(SceneObject.FindAny<UIAIOnClick>()!.Node);
        Play.Step(3);
        var choices = SceneObject.FindAll<UIAIButton>();
        Assert.Equal(["猛攻", "守护", "治疗"], choices.Select(static choice => choice.label.Text));
        Loop.Click(choices[1].Node);
        Play.Step(2);
        Assert.Equal(["b1 1 2 2"], Asked("/command/ai"));
        // One choice closes both the list of tactics and the skills behind it.
        Assert.Equal((false, 0), (Battle.Panels.Skills!.Visible, SceneObject.FindAll<UIAIButton>().Count));
    }

    [Fact]
    public void Skills_stand_in_a_row_for_each_kind_on_pages_of_four()
    {
        Begin(new PveGameVideo(), 1, 2, 3, 5, 6);
        Battle.Orders.ChoosePet(Own(0));
        Play.Step(3);
        var skills = Battle.Panels.Skills!;
        // Counts the skills of the first kind, leaving out the lowest ids. Nine to twelve of them
        // at four to a page make three pages.
        var hurting = skills.Monster!.skillList.Count(static skill => skill.clientSelectType == 1 && skill.id > 3);
        // Checks the sample data and not the panel: with fewer or more skills, the three pages
        // expected below would be wrong.
        Assert.InRange(hurting, 9, 12);
        Assert.Equal((3, 0, "1 / 3"), (skills.PageCount, skills.PageIndex, skills.mLabPage.Text));
        Assert.Equal((false, true), (skills.mBtnPageLeft.IsUsable, skills.mBtnPageRight.IsUsable));
        Assert.Equal((700, 384), (skills.mPageCollider.Size.X, skills.mPageRegion.Node.LocalPosition.X));
        ClickOn("mBtnPageRight");
        Assert.Equal("2 / 3", skills.mLabPage.Text);
        ClickOn("mBtnPageRight");
        // One click more than there are pages. The panel must stay on the last one, with the bar
        // at its end.
        ClickOn("mBtnPageRight");
        Assert.Equal(1, skills.mPageScrollBar.Value, 0.01f);
        Assert.Equal((true, false), (skills.mBtnPageLeft.IsUsable, skills.mBtnPageRight.IsUsable));
        ClickOn("mBtnPageLeft");
        ClickOn("mBtnPageLeft");
        Assert.Equal((0, "1 / 3"), (skills.PageIndex, skills.mLabPage.Text));
        ClickOn("mBtnClose");
        Assert.False(skills.Visible);
    }

    /// <summary>
    /// Holds functions instead of nodes, because the nodes exist only after the test has begun its
    /// battle and opened the panel in question.
    /// </summary>
    public static TheoryData<string, Func<BattleCommandTests, SceneObject>> Closing => new()
    {
        { "skills", static test => test.OpenSkills().FindBelow("mBtnClose")! },
        { "tactics", static test => test.OpenTactics() },
        { "question", static _ => OpenQuestion() },
    };

    [Theory]
    [MemberData(nameof(Closing))]
    public void A_click_that_closes_something_is_not_for_the_pet_behind_it(string what, Func<BattleCommandTests, SceneObject> open)
    {
        Begin(new PveGameVideo(), 1, 5);
        // Measured before the panel opens, because choosing a pet moves the camera.
        var behind = LayerManager.getWorldCamera()!.ToScreen(Own(0).Mount("Mount_Hit")!.Position);
        var button = open(this);
        Play.Step(40);
        // Brings the closing button in front of the pet and keeps its depth, so a click that
        // passes through it would hit the pet.
        button.LocalPosition = new Vector3(button.Parent!.FromScreen(new Vector2(behind.X, behind.Y)), button.LocalPosition.Z);
        Loop.Click(button);
        Play.Step(2);
        // Closed may mean destroyed or merely switched off; either will do.
        Assert.False(button is { IsDestroyed: false, ActiveInHierarchy: true }, what);
        // Had the click reached the pet as well, its skills would be open now.
        Assert.False(Battle.Panels.Skills!.Visible);
    }

    SceneObject OpenSkills()
    {
        Battle.Orders.ChoosePet(Own(0));
        Play.Step(2);
        return Screen;
    }

    SceneObject OpenTactics()
    {
        OpenSkills();
        Loop.Click(SceneObject.FindAny<UIAIOnClick>()!.Node);
        Play.Step(3);
        return SceneObject.FindAny<UIAIButton>()!.Node;
    }

    static SceneObject OpenQuestion()
    {
        WindowManager.openConfirmCheckBoxWindowUserDefault("指令已下达完毕", "重下指令", static () => { }, "开  战", default, "", static _ => { });
        return SceneObject.FindAny<WindowCheckBoxView>()!.Node.FindBelow("Ok")!;
    }

    [Fact]
    public void The_ring_of_a_portrait_outlives_it()
    {
        Begin(new PveGameVideo(), 1, 5);
        ClickOn("BattlePortraitButton-1005");
        Play.Step(5);
        var ring = Screen.FindBelow("BattlePortraitButton-1005")!.GetBelow<ParticleScaler>()!.Node;
        // Refreshing renews the portraits. The ring hangs below one of them and has to be moved
        // out first, or it would be destroyed along with it.
        Battle.Panels.FreshMonsterStateUI();
        Play.Step(5);
        Assert.False(ring.IsDestroyed);
    }

    [Fact]
    public void A_hit_shows_on_the_bar_and_the_portrait()
    {
        Begin(new PveGameVideo());
        var (pet, bar) = (Own(0), Battle.Panels.petHealth[Own(0)].Get<PetBloodCell>()!);
        var portrait = Screen.FindBelow("BattlePortraitButton-1005")!.Get<BattlePortraitButton>()!;
        // 50 of 200 fills a quarter of the bar.
        Assert.Equal((-220, "50/200", 0.25f), (bar.Node.LocalPosition.X, bar.HPLabel.Text, bar.HPFilledSprite.FillAmount));
        // Both changes go far beyond the limits. Health stops at its maximum of 200 and magic at
        // 0, and the portrait's sign changes as the magic runs out.
        PetHealthControl.ControllerBar(pet, Battle, 500, -500);
        Assert.Equal(("200/200", "0/100", "type_fa_t"), (bar.HPLabel.Text, bar.MPLabel.Text, portrait.typeSprite.SpriteName));
        // Another overshoot, now downwards: health ends at 0 and not below, and the pet counts as
        // dead.
        PetHealthControl.ControllerBar(pet, Battle, -500, 0);
        Assert.Equal((0, true), (pet.monsterData.hp, pet.monsterData.dead));
        Assert.Equal(("type_fa_f", "RGB/Grey Texture"), (portrait.typeSprite.SpriteName, portrait.portraitTexture.Shader!.Name));
        // Whoever is dead has no health, whatever came later.
        PetHealthControl.ControllerBar(pet, Battle, 30, 0);
        Assert.Equal(0, pet.monsterData.hp);
    }

    [Fact]
    public void Enemies_show_their_health_and_states_until_they_fall()
    {
        Begin(new PvpGameVideo { commandTime = 40 });
        var entry = Screen.FindBelow("Pet1")!.Get<BattleEnemyPet>()!;
        Assert.Equal(("听澜", "Lv31"), (TextOf("enenyNamelbl"), TextOf("enemyLvlbl")));
        Assert.Equal((37, 22), (entry.hpBar.Node.LocalScale.X, entry.hpBar.Node.LocalScale.Y));
        // Round 0 means that this state ends at the next check, while the second one, with 4
        // rounds to go, outlasts it.
        Enemy(0).AddBuffState(new RoundBuffState { buffId = 3, round = 0 }, tip: false);
        Enemy(0).AddBuffState(new RoundBuffState { buffId = Known.Buffer.Guarded, round = 4 }, tip: false);
        Battle.Panels.UpdateEnemyPetStatus(Enemy(0));
        Assert.Equal(["harms", "helps"], States());
        Battle.CheckGameState();
        // CheckGameState must take the ended state away from both the icons and the fighter's own
        // map.
        Assert.Equal(["helps"], States());
        Assert.DoesNotContain(3, Enemy(0).buffStateMaps.Keys);
        Enemy(0).monsterData.hp = 0;
        Battle.Panels.setEnemyPetDie(Enemy(0));
        // A fallen enemy shows no states, even though the one with rounds left was still running.
        Assert.Empty(States());
        Assert.Equal((false, "荷盖蛙 Lv20"), (entry.hpBar.Node.Active, entry.nameLabel.Text));
        // Fewer may come out for them, and fall too.
        entry.Node.GetAbove<BattleEnemyPetPanel>()!.setData([]);
        // The panel no longer has an entry for this fighter. The call must pass without an
        // exception and must not switch the old entry on.
        Battle.Panels.setEnemyPetDie(Enemy(0));
        Assert.False(entry.Node.Active);

        // Icons are reused and switched off when not needed, so only the active ones are read.
        IEnumerable<string> States() => entry.buffs.Node.Children.Where(static icon => icon.Active).Select(static icon => icon.Get<BattleBuffItem>()!.Sign.SpriteName);
    }

    [Fact]
    public void Buttons_that_have_gone_take_no_clicks()
    {
        Begin(new PveGameVideo());
        var commands = Battle.Panels.Commands!;
        Assert.True(Shows("SwitchPetButton"));
        Assert.Equal(1, commands.circleSprite!.Alpha);
        commands.HideAndMove();
        ClickOn("BattleButton");
        // The click came in the very moment of hiding, while the buttons were still fading, and
        // must have no effect.
        Assert.False(Battle.isInBattle);
        Play.Step(15);
        Assert.Equal(0, commands.circleSprite.Alpha);
        commands.ShowUP();
        ClickOn("CatchPetButton");
        Assert.Equal(BattleController.BattleSceneStat.ON_CAPTURE, Battle.battleState);
        ClickOn("ReturnButton");
        // The second half of a double click isn't an order to fight.
        Loop.Tap(Screen.FindBelow("BattleButton")!);
        // The tap landed where ReturnButton had been pressed a moment ago. It is ignored, and
        // after a further 15 frames the same button works.
        Play.Step(2);
        Assert.Equal((BattleController.BattleSceneStat.BATTLE_READY, false), (Battle.battleState, Battle.isInBattle));
        Play.Step(15);
        ClickOn("BattleButton");
        StepUntil(() => Asked("/pve/start").Count == 1);
    }

    [Fact]
    public void A_command_that_the_server_has_yet_to_answer_leaves_the_buttons_grey()
    {
        Begin(new PveGameVideo());
        Play.Server.Script("/pve/start", Answers.Error("再想想"));
        Play.Step();
        // Holds the answer back long enough for the loading circle to appear, so that the look
        // before, during and after the wait can be told apart.
        Play.Delay = 90;
        Loop.Click(Screen.FindBelow("BattleButton")!);
        Play.Step(2);
        // The buttons turn grey at once, while the circle comes only when the answer takes its
        // time.
        Assert.Equal(("BattleStart4", false, false), (Look(), Escapes(), RequestLoadingTip.Current.HasCircle));
        StepUntil(static () => RequestLoadingTip.Current.HasCircle);
        Assert.Equal(("BattleStart4", false), (Look(), Escapes()));
        StepUntil(() => Asked("/pve/start").Count == 1);
        Play.Step();
        // The server answered with an error, so no round begins and the buttons must be usable
        // again.
        Assert.Equal(("BattleStart2", true, false), (Look(), Escapes(), RequestLoadingTip.Current.HasCircle));

        // All buttons are gone while somebody is being caught.
        Play.Delay = 60;
        Battle.Catching.Catch(Own(0));
        // One's own pet can't be caught, so the request isn't made and the player is still
        // choosing.
        Assert.True(Battle.IsChoosing);
        Battle.Catching.Catch(Enemy(0));
        StepUntil(static () => RequestLoadingTip.Current.HasCircle);

        bool Escapes() => Screen.FindBelow("EscapeButton")!.Get<Button>()!.LooksUsable;

        string Look() => Screen.FindBelow("BattleButton")!.GetBelow<Sprite>()!.SpriteName;
    }

    [Fact]
    public void Nobody_reads_that_he_waits_for_an_opponent_whose_round_has_begun()
    {
        Begin(new PvpInviteGameVideo());
        // Sets up the tips before the request, since the text that is looked for below is shown
        // through the interface.
        FloatingTips.Setup();
        Play.Server.Script("/pvp/start", Answers.Reply(static () => new SuccessResponse()));
        Battle.SkillButton();
        StepUntil(Waits);
        // The round comes by push, not as the answer to the request, and must take the waiting
        // text away by itself.
        Play.Server.Push(Round(1));
        Play.Step(2);
        Assert.False(Waits());

        static bool Waits() => SceneObject.FindAll<Label>().Exists(static label => label.Text == "等待对方开战准备" && label.Node.ActiveInHierarchy);
    }

    [Fact]
    public void Going_back_from_the_targets_opens_the_skills_again()
    {
        Begin(new PveGameVideo(), 1, 5);
        ClickOn("BattlePortraitButton-1005");
        ClickOn("SkillButton_" + Claw);
        Assert.NotNull(SceneObject.Find("BattleTargetHUD_Enemy"));
        // One step back leads from the targets to the skills and not to the commands, which is why
        // the circle of buttons stays invisible.
        ClickOn("ReturnButton");
        Play.Step(20);
        Assert.True(Battle.Panels.Skills!.Visible);
        Assert.Equal(0, Battle.Panels.Commands!.circleSprite!.Alpha);
        // The marks over the enemies belong to choosing a target and must go with it.
        Assert.Null(SceneObject.Find("BattleTargetHUD_Enemy"));
    }

    [Fact]
    public void A_round_that_is_granted_may_come_later()
    {
        Begin(new PveGameVideo());
        // The server agrees twice but sends no round, so the battle has to wait for one and then
        // ask again.
        Play.Server.Script("/pve/start", Answers.Reply(static () => new SuccessResponse()), times: 2);
        BattleController.isAIManagement = true;
        Battle.FightByItself();
        StepUntil(() => Asked("/pve/start").Count == 1);
        Play.Step(5);
        // Still waiting for the server, and the pets still choose for themselves: a granted
        // request that brings no round yet is no failure.
        Assert.Equal((BattleController.BattleSceneStat.SERVER_RESPONSE, true), (Battle.battleState, BattleController.isAIManagement));
        // It is asked for again where it doesn't come.
        StepUntil(() => Asked("/pve/start").Count == 2, seconds: 41);
        Play.Server.Push(Round(1));
        Play.Step(2);
        // A round that comes after the second request is played like any other.
        Assert.Equal(BattleController.BattleSceneStat.ON_PROGRESS, Battle.battleState);
    }

    [Fact]
    public void A_round_that_is_asked_for_in_vain_gives_the_commands_back_for_good()
    {
        Begin(new PveGameVideo());
        var told = "";
        // Texts are added to one another, so a message that is told twice would show in the
        // comparison at the end.
        TipManager.Current.Told += (text, _, _) => told += text;
        Play.Server.Script("/pve/start", Answers.Silence, times: 9);
        Battle.SkillButton();
        StepUntil(() => Asked("/pve/start").Count == 1);
        // A second for each frame.
        Play.Slowness = GameLoop.FramesPerSecond;
        // At one second for each frame, these 50 frames are long enough for the request to time
        // out.
        Play.Step(50);
        // The player is choosing again after the timeout. Another 50 seconds must neither repeat
        // the message nor throw him out of his choice.
        Battle.Orders.ChoosePet(Own(0));
        Play.Step(50);
        Assert.Equal(("请求超时", BattleController.BattleSceneStat.ON_SELECT_TARGET), (told, Battle.battleState));
    }

    [Theory]
    [InlineData(false, BattleController.BattleSceneStat.BATTLE_READY)]
    [InlineData(true, BattleController.BattleSceneStat.ON_PROGRESS)]
    public void A_flight_of_which_nothing_is_said_gives_the_commands_back_unless_a_round_has_come(bool roundComes, BattleController.BattleSceneStat then)
    {
        Begin(new PveGameVideo());
        var told = "";
        TipManager.Current.Told += (text, _, _) => told += text;
        // The reply is a plain success and not the FleeDto that the other test answers with, so
        // the game can't tell how the flight went.
        Play.Server.Script("/command/flee", (client, request) =>
        {
            // Pushed ahead of the reply, so the round is already under way when the answer comes
            // and must not be interrupted by it.
            if (roundComes)
                Play.Server.Push(Round(1));
            client.Reply(request, new SuccessResponse());
        });
        Battle.Node.Get<EarlyEnds>()!.Escape();
        Play.Step(2);
        Assert.Equal(("逃跑返回信息错误", then), (told, Battle.battleState));
    }

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 0)]
    public void A_flight_that_fails_costs_the_turn_unless_a_round_has_come(bool roundComes, int asked)
    {
        Begin(new PveGameVideo());
        Play.Server.Script("/pve/start", Answers.Silence);
        // An empty FleeDto means that the flight failed. Normally the turn is lost and the round
        // starts, but not if one was pushed just before.
        Play.Server.Script("/command/flee", (client, request) =>
        {
            if (roundComes)
                Play.Server.Push(Round(1));
            client.Reply(request, new FleeDto());
        });
        Battle.Node.Get<EarlyEnds>()!.Escape();
        StepUntil(static () => SceneObject.Find("EscapeFailed(Clone)") is not null);
        // Either the lost turn starts a round or the pushed one has been played and the player
        // chooses again.
        StepUntil(() => Asked("/pve/start").Count == 1 || Battle.IsChoosing);
        // Five seconds more, so that a start that is asked for late, or twice, would be counted
        // too.
        Play.Step(5 * GameLoop.FramesPerSecond);
        Assert.Equal(asked, Asked("/pve/start").Count);
    }

    [Fact]
    public void An_end_that_the_server_refuses_gives_back_what_it_took()
    {
        const int OldTurtle = 13416004;
        Begin(new PveGameVideo { npcMonsterId = OldTurtle });
        Play.Server.Script("/pve/over", Answers.Error("再想想"));
        var me = PlayerModel.Instance.GetPlayer();
        me.vip = null;
        // Set by hand to see that giving the buttons back doesn't bring out one that is meant to
        // stay hidden.
        Battle.Panels.Commands!.AlwaysHideTacticsButton = true;
        ClickOn("EndButton");
        StepUntil(() => Shows("EndButton"));
        // The refused end must not use up one of the player's daily chances, so the count is 0
        // again.
        Assert.Equal((true, false, 0), (Shows("Trusteeship_btn"), Shows("TacticsButton"), me.gameOverTimes));
        // Nobody is caught there.
        Assert.Equal((true, false), (Shows("SwitchPetButton"), Shows("CatchPetButton")));

        // He has none left for today.
        me.vip = new() { vip = new() };
        Play.Step(15);
        ClickOn("EndButton");
        // This level allows no more ends today, so the question isn't even put.
        Assert.Null(SceneObject.FindAny<WindowView>());
        // A higher level has more.
        me.vip.vip.gold = 60;
        Play.Step(15);
        ClickOn("EndButton");
        // With the higher level the question comes up and names the ends already used, which are 0
        // because the refused one didn't count.
        Assert.StartsWith("今日已使用一键结束功能0次", SceneObject.FindAny<WindowView>()?.infoLabel.Text, StringComparison.Ordinal);
        // The single request is the refused one from the beginning; neither of the later clicks
        // got as far as the server.
        Assert.Single(Asked("/pve/over"));
        // The question goes with the battle.
        BattleManager.Instance.Abandon();
        Play.Step();
        Assert.Null(SceneObject.FindAny<WindowView>());
    }

    /// <summary>He presses the button, or his hunt ends.</summary>
    [Fact]
    public void Whoever_decides_that_pets_choose_for_themselves_the_button_tells()
    {
        Begin(new PveGameVideo());
        foreach (var isOn in (bool[])[true, false])
        {
            // The value is set from outside and not by a click on the button, which has to follow
            // it without a frame in between.
            BattleController.isAIManagement = isOn;
            Assert.Equal(isOn ? "ConsignmentDeactive" : "ConsignmentActive", Screen.FindBelow("Trusteeship")!.Get<Sprite>()!.SpriteName);
        }
    }

    [Theory]
    [InlineData("", Outcome.Drawn)]
    [InlineData("8", Outcome.Lost)]
    public void A_decided_battle_is_not_decided_again(string winner, Outcome outcome)
    {
        Begin(new PvpGameVideo { commandTime = 30 });
        var link = Battle.battleNetworkHandler!;
        // This round carries both the mark that the battle is over and the winner, and decides the
        // outcome right away.
        link.ExcuteDto(new GameVideoRound { count = 1, over = true, winId = winner, actions = [] });
        Assert.Equal((BattleController.BattleSceneStat.GAME_OVER, outcome), (Battle.battleState, Battle.Ending.Outcome));
        link.instController!.CheckNextRound();
        Assert.All(["BattleTimeCounterPanel", "EnemyPetGroup", "Anchor-Blood"], name => Assert.False(Shows(name)));
        // A report and another end arrive after the decision. State and round count must stay as
        // the first decision left them.
        link.ExcuteDto(new GameReport { reports = [], allTargetState = [] });
        Battle.BattleEnd();
        Assert.Equal((BattleController.BattleSceneStat.GAME_OVER, 1), (Battle.battleState, Battle.battleRound));
    }

    [Fact]
    public void A_round_that_comes_while_the_player_chooses_shows_everybody()
    {
        Begin(new PvpGameVideo { commandTime = 40 });
        ClickOn("BattlePortraitButton-1005");
        // The enemies are hidden while the camera looks at the chosen pet.
        Assert.False(Enemy(0).Node.Active);
        Battle.battleNetworkHandler!.ExcuteDto(Round(1));
        Play.Step(2);
        // The round must undo the choice first: the enemies are back and the skills closed, or the
        // fight would run without being seen.
        Assert.Equal((true, false), (Enemy(0).Node.Active, Battle.Panels.Skills!.Visible));
        Assert.Equal(BattleController.BattleSceneStat.ON_PROGRESS, Battle.battleState);
    }

    /// <summary>
    /// The smallest round that can be played: no winner, and one action that touches nobody.
    /// </summary>
    static GameVideoRound Round(int count) => new() { count = count, winId = "", actions = [new GameVideoStopAction { allTargetState = [] }] };
}
