using System.Numerics;
using Game.App;
using PracticeServer;
using PracticeServer.Modules;
using PracticeServer.Storage;
using Xunit.Abstractions;

namespace Game.Tests.App;

/// <summary>
/// A new player's road from the making of his hero to the end of the main line, with every mission on the way. He goes where the
/// guide leads him and does what it says. The report tells where he was how strong, so that the balance can be seen.
/// </summary>
[Trait("Category", "Story")]
public sealed partial class StoryRoadTests : RoadTest
{
    const string Account = "road", Name = "顾晚舟";
    const int LastLevel = 30, MostHunts = 20, Patience = 1200, Courage = 8, MostThrows = 5;

    readonly ITestOutputHelper _output;
    readonly HashSet<string> _opened = [];
    readonly HashSet<int> _done = [];
    readonly List<string> _report = [];
    int _battles, _defeats, _hunts;
    BattleReportController? _lastDefeat;

    /// <summary>Whom the player wants to catch.</summary>
    Predicate<Pet>? _wanted;

    public StoryRoadTests(ITestOutputHelper output)
    {
        _output = output;
        WalksOn = Fights = Resources.KeepsUnused = true;
    }

    public override void Dispose()
    {
        Resources.KeepsUnused = false;
        base.Dispose();
    }

    /// <summary>Keeps the world as it is at each level, so that one can play on from there; it isn't kept unless this is set.</summary>
    static string? WorldsFolder => Environment.GetEnvironmentVariable("STORY_WORLDS");

    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    static int Grade => PlayerModel.Instance.GetPlayerGrade();

    /// <summary>The level, and how much of the next one he has.</summary>
    static double Progress => Grade + (double)PlayerModel.Instance.GetPlayer().exp / DataCache.getDtoByCls<ExpGrade>(Grade)!.needExp;

    static IEnumerable<PlayerMissionDto> Missions => MissionManager.Instance.model.GetPlayerMissionDic().Values
        .Where(static record => record.mission is not (null or CycleMission) && record != MissionManager.Instance.model.tempMissionDtoForForgeDto);

    static bool IsFree => UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD && !UIManager.UILOCK && Stage is null
        && WorldManager.Instance.GetHeroView()?.Get<PlayerView>() is { } hero && hero.IsSceneChangeVisualReady() && SceneChangeEffect.changeEffect is not { Node.Active: true };

    PracticeServer.Player Player => Play.Server.Players.First(static player => player.Record.nickname == Name);

    [StoryFact]
    public void The_story_leads_a_new_player_to_level_30_and_opens_everything_on_the_way()
    {
        try
        {
            BeginLife();
            while (Next() is { } mission)
                Complete(mission);
            Tell("The end");
            Assert.Empty(DataCache.getArrayByCls<Mission>()!.Where(mission => mission.type == Mission.MissionType_Trunk && !_done.Contains(mission.id)).Select(static mission => mission.name));
            Assert.Contains(MailModule.Box(Player), static letter => letter.subject == "明天的路");
            Assert.True(Grade >= LastLevel, $"The story is over at level {Grade}");
            Assert.InRange(_hunts, 0, MostHunts);
            var shut = DataCache.getArrayByCls<FunctionOpen>()!.Where(static function => !FunctionPermissionConst.checkFunctionPermission(function.id)).Select(static function => function.name);
            Assert.Empty(shut);
        }
        finally
        {
            _report.ForEach(_output.WriteLine);
            TellBalance();
        }
    }

    void BeginLife()
    {
        // What lasts for some days has just begun for who plays on from there.
        if (WorldsFolder is not null)
            Loop.Clock.Start = DateTime.Today.AddHours(12);
        Begin(makesHeroes: false, world: WorldsFolder is null ? null : Database.Open(WorldsFolder, isFresh: true, _output.WriteLine));
        _ = new Society(Play.Server);
        LogIn(Account);
        StepUntil(static () => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        SceneObject.FindAny<ChoseRole>()!.InputNameLbl.Value = Name;
        StepSeconds(1);
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(static () => SceneObject.FindAny<ChoseRole>()!.SelectPetPanel.Node.Active);
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(1);
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
        BattleManager.Instance.OnBattleResult += (_, hasWon) =>
        {
            if (hasWon)
                Remember(hasWon);
        };
        Live(static () => Missions.Any() && IsFree, "to come into the village");
    }

    /// <summary>What is done comes first, then what he has begun, then the smallest task. Where that needs a higher level he hunts.</summary>
    PlayerMissionDto? Next()
    {
        while (true)
        {
            // The next mission follows the reward of the last one.
            StepSeconds(0.5);
            var open = Missions.ToList();
            if (open.FindAll(static record => !IsForLevel(record)).OrderByDescending(static record => record.status).ThenBy(static record => ExpOf(record.mission!)).FirstOrDefault() is { } next)
                return next;
            if (open.Count == 0 && MissionManager.Instance.model.tempMissionDtoForForgeDto is null)
                return null;
            Hunt();
        }
    }

    internal static int ExpOf(Mission mission) => mission.submitRewards?.rewardArray.Find(static item => item.itemId == QVVirtualItem.VirtualItemEnum_EXP)?.itemCount ?? 0;

    static bool IsForLevel(PlayerMissionDto record) => record.status == PlayerMissionDto.PlayerMissionStatus_Progress && record.mission!.submitConditions?.submitConditionArray is [SubmitCondition_3];

    void Complete(PlayerMissionDto mission)
    {
        var (id, status, name) = (mission.missionId, mission.status, mission.mission!.name);
        _wanted = null;
        var step = status switch { PlayerMissionDto.PlayerMissionStatus_Acceptable => "take", PlayerMissionDto.PlayerMissionStatus_Submitable => "hand in", _ => "do" };
        for (var lost = 0; !IsOver(); lost++)
        {
            if (lost > 0)
                Train();
            if (lost == Courage)
                Assert.Fail($"The player loses again and again at level {Grade}: he wants to {step} {id} {name}. His pets: {string.Join(", ", Player.Record.lineupDto!.first.Select(static place => $"{place.petDto!.name} {place.petDto.grade}"))}");
            var defeats = _defeats;
            Live(() => IsOver() || _defeats > defeats, $"to {step} {id} {name}", mission);
        }
        if (status == PlayerMissionDto.PlayerMissionStatus_Submitable || MissionManager.Instance.model.GetPlayerMissionDto(id) is null)
        {
            _done.Add(id);
            if (mission.mission.type == Mission.MissionType_Trunk)
                EndChapter(id, name);
            Tell($"{id} {name}");
            CareForPets();
        }

        bool IsOver() => MissionManager.Instance.model.GetPlayerMissionDto(id) is not { } now || now.status != status;
    }

    /// <summary>Whoever has lost lets his pets win an easier fight, and looks after them.</summary>
    void Train()
    {
        const int Calls = 3;
        Hunt();
        for (var call = 0; call < Calls && Pets.Count < Company && !Fighters.TrueForAll(Care.CanGrow); call++)
            Ask(PetDrawService.call(Plain));
        BuyFood();
        CareForPets();
    }

    /// <summary>Fights in turn those who pay best and can be beaten.</summary>
    void Hunt()
    {
        const int Kinds = 6, Caution = 3;
        _hunts++;
        var tables = Play.Server.Tables;
        var prey = tables.All<NpcMonster>().Where(monster => monster is { variableType: NpcVariable.VariableType_Personal, sceneId: > 0 } && monster.grade <= Grade - Caution
            && tables.Find<SceneMap>(monster.sceneId) is { sceneType: not (SceneMap.SceneType_Duplication or SceneMap.SceneType_Maze) } scene && scene.grade <= Grade)
            .OrderByDescending(static monster => monster.grade).Take(Kinds).ToList();
        var goal = DataCache.getDtoByCls<Npc>(prey[_hunts % prey.Count].id)!;
        var battles = _battles;
        Live(() => _battles > battles, $"to hunt {goal.name}", null, () => MissionGuidePathFinder.Instance.FindNpc(goal, true));
    }

    /// <summary>Plays on: fights, listens and looks at whatever shows up, and goes on where the guide leads when nothing does.</summary>
    void Live(Func<bool> until, string wish, PlayerMissionDto? mission = null, Action? go = null)
    {
        var (idle, place) = (0, Vector3.Zero);
        for (var frame = 0; !until() || !IsFree; frame++)
        {
            if (frame > Patience * GameLoop.FramesPerSecond)
                Assert.Fail($"The player is stuck at level {Grade}: he wants {wish}, in {WorldManager.Instance.worldModel?.sceneDto?.name}\n{(mission is null ? "" : MissionConditionUtil.GetConditionsHtml(mission))}\n{string.Join("\n", Lines.Where(static line => !line.Contains("planWalk")).TakeLast(25))}");
            Play.Step();
            if (frame % 5 != 0)
                continue;
            Thread.Yield();
            FollowGuides();
            if (Act(mission))
                idle = 0;
            else if (IsFree && WorldManager.Instance.GetHeroView()!.Position is var here && (here == place ? ++idle : idle = 0) is 6)
            {
                idle = -12;
                if (WorldManager.Instance.worldModel!.sceneDto!.sceneMap!.sceneType == SceneMap.SceneType_Duplication && !IsInside(mission))
                    ServiceRequestAction.requestServer(CopyService.pauseCopy(), "", static reply => WorldManager.Instance.EnterWithSceneDto(reply as SceneDto, -1));
                else if (go is not null)
                    go();
                else if (mission is not null && !Do(mission))
                    MissionGuidePathFinder.Instance.Lead(mission);
            }
            place = WorldManager.Instance.GetHeroView()?.Position ?? place;
        }
    }

    /// <returns>Whether there was something to click.</returns>
    bool Act(PlayerMissionDto? mission)
    {
        if (SceneObject.Find("StoryExitButton") is { ActiveInHierarchy: true } && SceneStoryManager.Instance.IsPlaying && ScreenFadeInOut.Current.Alpha == 0)
        {
            Click("StoryAnchor/StoryExitButton/Button");
            return true;
        }
        if (SceneObject.FindAny<PvPGameReportController>() is not null)
            return WayOut.Leave();
        if (Stage is { } stage)
        {
            if (stage is { IsChoosing: true, battleNetworkHandler.instController.gameVideo: not null })
            {
                Watch();
                FightOut(stage);
            }
            return true;
        }
        if (SceneObject.FindAny<BattleReportController>() is { } report)
        {
            if (_lastDefeat != report)
            {
                _lastDefeat = report;
                Remember(hasWon: false);
            }
            Loop.Click(report.exitBtn_failed.Active ? report.exitBtn_failed : report.resurrectionButton.Node);
            return true;
        }
        if (SceneObject.FindAny<WindowView>() is not null)
        {
            Click("Ok");
            return true;
        }
        if (SceneObject.FindAny<NPCDialogue>() is { } talk)
        {
            // The record may have come anew since he has set out.
            if (mission is not null && talk.missionCellAnchor.Children.FirstOrDefault(cell => (cell.GetBelow<ButtonMessage>()?.Argument as PlayerMissionDto)?.missionId == mission.missionId || talk.missionCellAnchor.ChildCount == 1) is { } cell)
                Loop.Click(cell.FindChild("Sprite (missionCell)")!);
            else
                NPCDialogue.CloseDialogue();
            return true;
        }
        // A new pet shows itself, and goes by itself.
        return SceneObject.FindAny<PetReveal>() is not null;
    }

    /// <summary>Only the end is shown.</summary>
    void FightOut(BattleController stage)
    {
        if (WorldManager.GameStartPlotMode || stage.gameVideo is not PveGameVideo)
        {
            stage.SkillButton();
            return;
        }
        // Whoever has broken free too often is on his guard.
        if (_wanted is { } fits && stage.battleRound < MostThrows && stage.Units.GetMonsterList(true, MonsterController.MonsterSide.Enemy, false).Find(enemy => fits(Play.Server.Tables.Find<Pet>(enemy.GetPetID())!)) is { } target)
        {
            stage.Catching.OnCatchPet();
            stage.Catching.Catch(target);
            return;
        }
        (Player.Record.gameOverTimes, PlayerModel.Instance.GetPlayer().gameOverTimes) = (0, 0);
        Play.Server.Script("/pve/over", Answers.Reply(FightOn));
        stage.Node.Get<EarlyEnds>()!.OnEndButtonClicked();
    }

    void Tell(string chapter)
    {
        KeepWorld();
        var now = DataCache.getArrayByCls<FunctionOpen>()!.Where(static function => FunctionPermissionConst.checkFunctionPermission(function.id)).Select(static function => function.name).Where(_opened.Add).ToList();
        _report.Add($"{Time} level {Progress:F1}, {_battles,3} battles ({_defeats} lost, {_hunts} hunts): {chapter}{(now.Count == 0 ? "" : "  + " + string.Join(' ', now))}");
    }

    /// <summary>Whoever wants to play on from here starts the game with the folder of this level as its data.</summary>
    void KeepWorld()
    {
        if (WorldsFolder is null || Directory.Exists(Path.Combine(WorldsFolder, $"level {Grade}")))
            return;
        Play.Server.Save();
        var folder = Directory.CreateDirectory(Path.Combine(WorldsFolder, $"level {Grade}", "server"));
        // What was written last is in a file beside it.
        foreach (var file in Directory.EnumerateFiles(WorldsFolder, "world.db*"))
            File.Copy(file, Path.Combine(folder.FullName, Path.GetFileName(file)));
    }

    /// <summary>Some minutes long, so only where there is time for it.</summary>
    sealed class StoryFactAttribute : FactAttribute
    {
        public StoryFactAttribute()
        {
            if (Environment.GetEnvironmentVariable("CI") is null or "")
                Skip = "Runs where CI is set";
        }
    }
}
