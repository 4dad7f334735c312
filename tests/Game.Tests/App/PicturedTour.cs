using System.Numerics;
using System.Text.RegularExpressions;
using Game.App;
using Game.Features.Recharge;
using Game.Tests.I18n;
using PracticeServer.Modules;
using PracticeServer.Web;

namespace Game.Tests.App;

/// <summary>A player far ahead goes through all screens, talks, battlegrounds and maps, and keeps a picture of each.</summary>
sealed partial class PicturedTour : RoadTest
{
    static readonly (int Width, int Height)[] Sizes = [(1280, 720), (1024, 768), (2560, 1080)];

    readonly GameWindow _window;
    readonly string _folder;
    readonly Regex _wanted;
    readonly List<string> _kept = [];

    PicturedTour(string folder, int width, int height, string language, string wanted)
    {
        (_folder, _wanted) = (folder, new Regex(wanted, RegexOptions.IgnoreCase));
        Preferences.Set("I18n.Language", language);
        _window = new GameWindow(Loop, GameInfo.GameName, width, height, Painting.Light);
        WalksOn = true;
    }

    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    /// <summary>Opens the window, so it needs a process and a display of its own.</summary>
    /// <param name="wanted">Only pictures whose names it matches.</param>
    public static void Run(string folder, int width, int height, string language, string wanted)
    {
        using var tour = new PicturedTour(folder, width, height, language, wanted);
        tour.Go();
    }

    /// <summary>In windows of all shapes and in both languages, each in a folder of its own.</summary>
    /// <param name="wanted">Only pictures whose names it matches, as in "shop|battle 1".</param>
    /// <param name="kind">Only folders whose names it matches, as in "1280x720 en".</param>
    public static void RunAll(string wanted, string kind)
    {
        var tours = from size in Sizes
                    from language in (string[])["en", "zh-CN"]
                    let name = $"{size.Width}x{size.Height} {language}"
                    where name.Contains(kind)
                    select (name, size, language);
        Parallel.ForEach(tours, new ParallelOptions { MaxDegreeOfParallelism = 3 }, tour =>
        {
            var folder = Directory.CreateDirectory(Client.Pictures("tour/" + tour.name)).FullName;
            var fault = Client.RunProgram("Game.Tests.dll", TimeSpan.FromMinutes(5), "tour", folder, $"{tour.size.Width}", $"{tour.size.Height}", tour.language, wanted);
            Console.WriteLine(fault is null ? folder : $"{tour.name}: {fault}");
        });
    }

    public override void Dispose()
    {
        base.Dispose();
        _web.Dispose();
        _window.Dispose();
    }

    void Go()
    {
        _window.Step(draws: false);
        Begin(makesHeroes: true);
        Play.Server.IsEnglish = I18nMessagesManager.CurrentLanguage == I18nMessagesManager.EnglishLanguage;
        string[] folk = Play.Server.IsEnglish ? ["Skiff", "Barley", "Ripple", "Plum"] : ["云舟", "苏小满", "顾听澜", "江疏影"];
        _ = new Folk(Play.Server, folk);
        _ = new Society(Play.Server);
        _ = new Gossip(Play.Server, folk[1..]);
        ShowLogin();
        LogIn("百灵");
        AwaitHero();
        ServeFiles();
        ServiceProviderManager.ResetForRelogin();
        ServiceProviderManager.RequestPayconfig(PayInfoModel.instance.OnPayInfoGot);
        StepUntil(static () => PayInfoModel.instance.GetPayInfoVO() is not null);
        // What lies behind the screens has been seen by then.
        _window.Step();
        _window.Step(draws: false);
        Clear();
        Keep("main screen");
        ShowScreens();
        ShowMotions();
        ShowTalks();
        ShowRides();
        ShowBattles();
        ShowMaps();
        ShowBeginner();
        ShowNewcomer();
        foreach (var kind in _kept.GroupBy(static name => name.Split(' ')[0]))
            ContactSheet.Save([.. kind.Select(PathOf)], Path.Combine(_folder, $"all {kind.Key}s.png"));
    }

    void ShowScreens()
    {
        foreach (var (name, open) in ScreenTextTests.Screens.Concat(States).Where(screen => IsWanted("screen " + screen.Name)))
        {
            Show(open);
            Keep("screen " + name);
            Clear();
        }
        foreach (var (name, screen, clicks) in Clicked.Where(state => IsWanted("screen " + state.Name)))
        {
            Show(ScreenTextTests.Screens.Single(other => other.Name == screen).Open);
            foreach (var click in clicks)
                ClickOn(click);
            Keep("screen " + name);
            Clear();
        }
    }

    /// <summary>Somebody who has next to nothing opens the screens that a player has from the start.</summary>
    void ShowNewcomer()
    {
        var screens = ScreenTextTests.Screens.Where(screen => IsWanted("newcomer " + screen.Name)
            && screen.Name is "Tab_Dongfu_Main" or "Tab_Player_Info" or "Tab_Pet_Cage" or "Tab_Pet_Attribute" or "Tab_Packet_All").ToList();
        if (screens.Count == 0)
            return;
        Leave();
        StepSeconds(1);
        Screen.OnAccountClick();
        StepSeconds(0.5);
        Screen.GmAccountInputGroup.nameInput.Value = "初来";
        StepSeconds(0.5);
        Click("GmAccountInputGroup/Ok");
        StepSeconds(0.5);
        LogIn();
        AwaitHero();
        Clear();
        foreach (var (name, open) in screens)
        {
            Show(open);
            Keep("newcomer " + name);
            Clear();
        }
    }

    void Show(Action open)
    {
        // Whoever wears something has more to show.
        PetCageModel.Instance.CurrPet = PetCageModel.Instance.getPets().MaxBy(static pet => pet.equipmentDtos.Count);
        open();
        Play.Step();
        // Some screens read files of the web first.
        StepUntil(static () => !RequestLoadingTip.Current.IsShown);
        Play.Step(45);
    }

    /// <summary>With all who have something to say in the village.</summary>
    void ShowTalks()
    {
        var scene = Play.Server.Player("百灵").Record.sceneId;
        foreach (var person in DataCache.getArrayByCls<Npc>()!.Where(npc => npc is NpcGeneral && npc.sceneId == scene && IsWanted($"talk {npc.id}")))
        {
            if (WorldManager.Instance.GetNpcView()!.GetNpcUnit(person.id) is not { } unit)
                continue;
            unit.Trigger();
            StepUntil(static () => NPCDialogue.IsNpcDialogueMode);
            Play.Step(45);
            Keep($"talk {person.id}");
            NPCDialogue.CloseDialogue();
            StepUntil(static () => !NPCDialogue.IsNpcDialogueMode);
            Clear();
        }
    }

    /// <summary>On each ground against somebody else: before the commands, while they fight, and the report.</summary>
    void ShowBattles()
    {
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        var monsters = server.Tables.All<NpcMonster>().Where(npc => server.Tables.Find<Tollgate>(npc.tollgateId) is not null).DistinctBy(static npc => npc.tollgateId).ToList();
        // The scene names the ground on which its people fight.
        var scene = WorldManager.Instance.worldModel!.sceneDto!.sceneMap!;
        var (usual, next) = (scene.gameMapId, 0);
        foreach (var ground in DataCache.getArrayByCls<SceneMap>()!.Select(static scene => scene.gameMapId).Where(static ground => ground > 0).Distinct().Order().ToList())
        {
            var name = $"battle {ground}";
            var monster = monsters[next++ % monsters.Count];
            var isWhole = IsWanted(name + " round 1") || IsWanted(name + " victory");
            if (!isWhole && !IsWanted(name))
                continue;
            scene.gameMapId = ground;
            server.Push(server.Module<PveModule>().Begin(player, monster), player);
            AwaitCommands();
            Play.Step(60);
            Keep(name);
            if (!isWhole)
            {
                BattleManager.Instance.Abandon();
                StepUntil(static () => Stage is null);
                AwaitHero();
                continue;
            }
            Stage!.SkillButton();
            for (var moment = 1; moment < 7; moment++)
            {
                Play.Step(35);
                if (Stage is not null)
                    Keep($"{name} round {moment}");
            }
            StepUntil(() =>
            {
                if (IsChoosing)
                    Stage!.SkillButton();
                return Stage is null or { battleState: BattleController.BattleSceneStat.GAME_OVER };
            }, seconds: 300);
            Play.Step(30);
            Keep(name + " victory");
            Play.Step(60);
            Keep(name + " spoils");
            StepUntil(static () => Stage is null, seconds: 300);
            AwaitHero();
            Clear();
        }
        scene.gameMapId = usual;
    }

    /// <summary>By day and by night, the first two in rain and snow as well.</summary>
    void ShowMaps()
    {
        var weather = new Queue<(int Id, string Name)>([(2, "rain"), (3, "snow")]);
        foreach (var scene in DataCache.getArrayByCls<SceneMap>()!.Where(scene => IsWanted($"map {scene.id}")))
        {
            try
            {
                WorldManager.Instance.EnterWithSceneDto(Play.Server.Module<SceneModule>().Bring(Play.Server.Player("百灵"), scene.id, scene.x, scene.y), 0);
            }
            catch (PracticeServer.Refusal refusal)
            {
                Console.WriteLine($"map {scene.id}: {refusal.Message}");
                continue;
            }
            Play.Step(30);
            AwaitHero();
            Clear();
            Keep($"map {scene.id} night", 2);
            Keep($"map {scene.id} day", 0);
            if (!weather.TryDequeue(out var sky))
                continue;
            Play.Server.Module<SceneModule>().ChangeWeather(sky.Id);
            Play.Step(120);
            Keep($"map {scene.id} {sky.Name}", 0);
            Play.Server.Module<SceneModule>().ChangeWeather(1);
        }
    }

    /// <summary>The hero on each of his mounts, standing and on his way.</summary>
    void ShowRides()
    {
        var hero = WorldManager.Instance.GetHeroView()!.Get<PlayerView>()!;
        var home = hero.Node.Position;
        foreach (var mount in DataCache.getArrayByCls<PetMount>()!.Where(mount => IsWanted($"ride {mount.id}")))
        {
            hero.SwitchToRidingState(mount.id);
            Play.Step(60);
            Keep($"ride {mount.id}");
            hero.WalkToPoint(home + new Vector3(5, 0, 1));
            Play.Step(22);
            Keep($"ride {mount.id} walking");
            hero.WalkToPoint(home);
            Play.Step(90);
        }
        hero.SwitchToPlayerState();
    }

    static bool IsChoosing => Stage is
    {
        battleState: BattleController.BattleSceneStat.BATTLE_READY, isInBattle: false,
        battleNetworkHandler.instController.gameVideo: not null
    };

    void AwaitCommands() => StepUntil(static () => IsChoosing, seconds: 300);

    void AwaitHero()
    {
        StepUntil(static () => IsInWorld);
        Play.Step(60);
    }

    void Clear()
    {
        UIManager.Instance.CloseOtherModule();
        ModuleManager.Instance.ClearAllModules();
        WindowManager.ClostAllTheConfirmView();
        Play.Step(45);
    }

    bool IsWanted(string name) => _wanted.IsMatch(name);

    string PathOf(string name) => Path.Combine(_folder, name + ".png");

    /// <param name="hour">Day (0), dusk or night (2); as it is when left out.</param>
    void Keep(string name, int? hour = null)
    {
        if (!IsWanted(name))
            return;
        if (hour is { } index)
        {
            PlayerModel.Instance.UpdateDayNightIndex(index);
            Play.Step(10);
        }
        // Pictures within the picture are there one frame later.
        _window.Step();
        _window.Step();
        _window.SaveScreenshot(PathOf(name));
        _window.Step(draws: false);
        _kept.Add(name);
        Console.WriteLine(name);
    }
}
