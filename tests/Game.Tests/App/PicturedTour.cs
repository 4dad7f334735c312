using System.Text.RegularExpressions;
using Game.Tests.I18n;
using PracticeServer.Modules;

namespace Game.Tests.App;

/// <summary>A player far ahead goes through all screens, talks, battlegrounds and maps, and keeps a picture of each.</summary>
sealed class PicturedTour : RoadTest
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
        _window.Dispose();
    }

    void Go()
    {
        _window.Step(draws: false);
        Begin(makesHeroes: true);
        Play.Server.IsEnglish = I18nMessagesManager.CurrentLanguage == I18nMessagesManager.EnglishLanguage;
        _ = new Folk(Play.Server, Play.Server.IsEnglish ? ["Skiff", "Barley", "Ripple", "Plum"] : ["云舟", "苏小满", "顾听澜", "江疏影"]);
        _ = new Society(Play.Server);
        Keep("login");
        LogIn("百灵");
        AwaitHero();
        Clear();
        Keep("main screen");
        ShowScreens();
        ShowTalks();
        ShowBattles();
        ShowMaps();
        foreach (var kind in _kept.GroupBy(static name => name.Split(' ')[0]))
            ContactSheet.Save([.. kind.Select(PathOf)], Path.Combine(_folder, $"all {kind.Key}s.png"));
    }

    void ShowScreens()
    {
        foreach (var (name, open) in ScreenTextTests.Screens.Where(screen => IsWanted("screen " + screen.Name)))
        {
            open();
            Play.Step(45);
            Keep("screen " + name);
            Clear();
        }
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

    /// <summary>The first monster of each ground: before the commands, while a target is chosen, while they fight, and the report.</summary>
    void ShowBattles()
    {
        var (server, player) = (Play.Server, Play.Server.Player("百灵"));
        var monsters = server.Tables.All<NpcMonster>().Where(npc => server.Tables.Find<Tollgate>(npc.tollgateId) is not null).DistinctBy(npc => server.Tables.Find<Tollgate>(npc.tollgateId)!.gameMapId);
        foreach (var monster in monsters)
        {
            var name = $"battle {server.Tables.Find<Tollgate>(monster.tollgateId)!.gameMapId}";
            if (!IsWanted(name))
                continue;
            server.Push(server.Module<PveModule>().Begin(player, monster), player);
            AwaitCommands();
            Play.Step(60);
            Keep(name);
            Stage!.SkillButton();
            for (var moment = 1; moment < 5; moment++)
            {
                Play.Step(50);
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
    }

    void ShowMaps()
    {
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
            Keep($"map {scene.id}");
        }
    }

    static bool IsChoosing => Stage is { battleState: BattleController.BattleSceneStat.BATTLE_READY, isInBattle: false, battleNetworkHandler.instController.gameVideo: not null };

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

    void Keep(string name)
    {
        if (!IsWanted(name))
            return;
        // Pictures within the picture are there one frame later.
        _window.Step();
        _window.Step();
        _window.SaveScreenshot(PathOf(name));
        _window.Step(draws: false);
        _kept.Add(name);
        Console.WriteLine(name);
    }
}
