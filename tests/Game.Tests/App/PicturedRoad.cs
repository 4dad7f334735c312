using Game.App;

namespace Game.Tests.App;

/// <summary>A new player's whole way in the real window, with a picture of each station.</summary>
sealed class PicturedRoad : RoadTest
{
    const int VillageElder = 13400001;

    public static readonly IReadOnlyList<string> Stations = ["start", "login", "hero", "pet", "battle", "round", "opening", "arrival", "village", "dialogue", "back in the village"];

    readonly GameWindow _window;
    readonly string _folder;

    PicturedRoad(string folder)
    {
        _folder = folder;
        _window = new GameWindow(() => Loop, GameInfo.GameName, 800, 450);
        WalksOn = Fights = true;
    }

    /// <summary>Opens the window, so it needs a process and a display of its own.</summary>
    public static void Run(string folder)
    {
        using var road = new PicturedRoad(folder);
        road.Go();
    }

    public override void Dispose()
    {
        base.Dispose();
        _window.Dispose();
    }

    void Go()
    {
        Begin(makesHeroes: false, whenStarted: () => Keep("start"));
        Keep("login");
        LogIn();
        StepUntil(() => SceneObject.FindAny<ChoseRole>()?.InputNameLbl.Value.Length > 1);
        var role = SceneObject.FindAny<ChoseRole>()!;
        role.InputNameLbl.Value = "顾晚舟";
        StepSeconds(1);
        Keep("hero");
        Click("HeroPanel/Card/BeginGameBtn");
        StepUntil(() => role.SelectPetPanel.Node.Active);
        SceneObject.FindAll<PetView>()[1].OnClick();
        StepSeconds(1);
        Keep("pet");
        Click("SelectPetPanel/BottomPlace/mBtnBeginGame");
        SkipStory();
        Fight();
        AwaitLine();
        Keep("opening");
        SkipStory();
        AwaitLine();
        Keep("arrival");
        SkipStory();
        AwaitHero();
        Keep("village");
        WorldManager.Instance.GetNpcView()!.GetNpcUnit(VillageElder)!.Trigger();
        StepUntil(() => NPCDialogue.IsNpcDialogueMode);
        Play.Step(45);
        Keep("dialogue");
        AppManager.GotoLoginScene();
        AwaitLogin();
        StepSeconds(1);
        LogIn();
        AwaitHero();
        Keep("back in the village");
    }

    /// <summary>The first battle, in which the pets choose for themselves.</summary>
    void Fight()
    {
        StepUntil(() => Stage is { isInBattle: false, battleNetworkHandler.instController.gameVideo: not null });
        StepSeconds(1);
        Keep("battle");
        Stage!.SkillButton();
        Play.Step(170);
        Keep("round");
        StepUntil(() =>
        {
            if (Stage is { isInBattle: false } stage)
            {
                stage.SkillButton();
                // On a busy machine all rounds together take longer than whoever waits for it has patience.
                Console.WriteLine($"round {stage.battleRound}");
            }
            return Stage is null;
        }, seconds: 300);
    }

    static BattleController? Stage => SceneObject.FindAny<BattleController>();

    void AwaitHero()
    {
        StepUntil(static () => IsInWorld);
        Play.Step(60);
    }

    /// <summary>Somebody in a story has something to say.</summary>
    void AwaitLine()
    {
        StepUntil(() => StoryNPCDialogue.CurrentNpcDialogue is { Node.ActiveInHierarchy: true });
        Play.Step(60);
    }

    void Keep(string station)
    {
        // Pictures within the picture are there one frame later.
        _window.Step();
        _window.Step();
        _window.SaveScreenshot(Path.Combine(_folder, $"{Stations.ToList().IndexOf(station) + 1} {station}.png"));
        Console.WriteLine(station);
    }
}
