/*
 * Plays the battle that teaches how to catch a pet, with the practice server run by the test.
 * Enter brings the hero into the world with the lamb's mission accepted and his pets on Auto, Meet
 * lets the server push the battle, Throw makes one attempt at catching, and AwaitWorld waits until
 * the battle is gone. Luck comes from Play.Server.Dice, so it has to be set before the throw or
 * battle that it decides.
 */
using Game.Tests.Server;
using PracticeServer;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>The lost lamb, which the story wants to be caught, and whom the player meets again.</summary>
public class CatchingLessonTests : RoadTest
{
    const int Lamb = 1006, Lesson = 13406003;

    public CatchingLessonTests() => WalksOn = true;

    /// <summary>
    /// Empty both without a pointer and with one that points to nothing, so an empty Tip means that
    /// no guide is shown.
    /// </summary>
    static string Tip => PointToGameObject.Instance is { } pointer && pointer.HasPointTo() ? pointer.GuideTip.tipLabel.Text : "";

    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    /// <summary>
    /// The ready state alone is not enough: the battle's video must have arrived too. Without a
    /// battle this is false.
    /// </summary>
    static bool IsChoosing => Stage is { battleState: BattleController.BattleSceneStat.BATTLE_READY, battleNetworkHandler.instController.gameVideo: not null };

    Player Player => Play.Server.Player("云舟");

    [Fact]
    public void Whoever_leaves_his_battles_to_his_pets_is_shown_how_to_catch_the_lamb_once()
    {
        Enter();
        // His pet has had something to learn for a while, and will be taught now.
        Play.Server.Module<BackpackModule>().Give(Player, [new() { itemId = QVVirtualItem.VirtualItemEnum_PETEXP, itemCount = 3000 }], Trace.Present);
        StepUntil(static () => SceneObject.Find("PetLearnSKillGuideButton(Clone)") is not null);
        // This luck lets the first throw fail; with 0, further down, the second one succeeds.
        Play.Server.Dice = new Fate(0.99);
        Meet();
        StepUntil(static () => Tip == "消耗契印力,[捕捉]妖灵");
        // Auto is on since Enter, yet the lesson must not offer to let the pets fight. A missing
        // button passes as well as a hidden one.
        Assert.False(SceneObject.Find(GuideTargets.Buttons.FightByThemselves) is { ActiveInHierarchy: true });
        Throw();
        // It has broken free, and the next throw is his too.
        StepUntil(static () => IsChoosing && Stage!.battleRound == 1);
        Play.Server.Dice = new Fate(0);
        Throw();
        StepUntil(static () => IsInWorld && Tip == "点击给妖灵学习技能", seconds: 60);
        GuideManager.Instance.CleanGuideIcon();
        AwaitWorld();
        Assert.Equal((1, PlayerMissionDto.PlayerMissionStatus_Submitable), (PetCageModel.Instance.GetPetCount(Lamb), MissionManager.Instance.model.GetPlayerMissionDto(Known.Mission.LostLamb)!.status));

        Play.Server.Dice = new Random(5);
        Meet();
        // A round that goes by without a throw shows that the pets fight by themselves again.
        StepUntil(static () => Stage is { battleRound: > 0 });
        Assert.Equal("", Tip);
        Assert.True(BattleController.isAIManagement);
        AwaitWorld();
    }

    [Fact]
    public void A_full_cage_is_told_of_and_the_lesson_begins_anew_in_the_next_battle()
    {
        Enter();
        List<string> told = [];
        TipManager.Current.Told += (text, _, _) => told.Add(text);
        var cage = PetCageModel.Instance;
        var room = cage.getCapability();
        // Room for just as many pets as there are makes the cage full. The old value is put back
        // before the last battle.
        cage.setCapability(cage.GetPetsCount());
        MissionGuidePathFinder.Instance.Lead(MissionManager.Instance.model.GetPlayerMissionDto(Known.Mission.LostLamb)!);
        Assert.Contains("妖笼已满无法捕捉", told);
        // Forgets the warning given on the way, so that the count of 1 below is the battle's own.
        told.Clear();
        Meet();
        StepUntil(static () => IsChoosing);
        Play.Step(10);
        Assert.Equal(("", 1), (Tip, told.Count(static text => text == "妖笼已满无法捕捉")));
        Play.Server.Dice = new Fate(0);
        // Ends the battle without a catch, so the lesson is still due at the next meeting.
        Stage!.Node.Get<EarlyEnds>()!.Escape();
        AwaitWorld();
        cage.setCapability(room);
        Meet();
        StepUntil(static () => Tip == "消耗契印力,[捕捉]妖灵");
    }

    void Enter()
    {
        Begin(makesHeroes: true);
        LogIn();
        StepUntil(static () => IsInWorld && !UIManager.UILOCK);
        // The server has to bring the player as far as this mission before the client can accept
        // it.
        Play.Server.Module<MissionModule>().Reach(Player, Known.Mission.LostLamb);
        MissionManager.Instance.AcceptMission(Known.Mission.LostLamb);
        StepUntil(static () => MissionManager.Instance.model.GetPlayerMissionDto(Known.Mission.LostLamb) is { status: PlayerMissionDto.PlayerMissionStatus_Progress });
        BattleController.isAIManagement = true;
    }

    void Meet() => Play.Server.Push(Play.Server.Module<PveModule>().Begin(Player, Play.Server.Tables.Find<NpcMonster>(Lesson)!), Player);

    void Throw()
    {
        Stage!.Catching.OnCatchPet();
        Play.Step(30);
        // Takes the first enemy, so a battle must be on and have one.
        Stage.Catching.Catch(Stage.Units.GetMonsterList(MonsterController.MonsterSide.Enemy, true)[0]);
    }

    void AwaitWorld() => StepUntil(static () => Stage is null && !BattleManager.IsBattlePlaying() && IsInWorld && !UIManager.UILOCK, seconds: 300);
}
