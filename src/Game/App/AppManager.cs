using Game.Assets;
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.App;

/// <summary>
/// The game's shell, from the end of a login to the logout. It lets each feature begin for the
/// player, and then the player into the world.
/// </summary>
public sealed partial class AppManager : Component
{
    const string AppManagerPrefabPath = "Prefabs/App/AppManager";

    /// <summary>In this order; one that fails keeps none of the others from running.</summary>
    static readonly (string Name, Action Run)[] LogoutSteps =
    [
        (nameof(PlayerService.logout), static () =>
        {
            if (XSocket.IsOnLink)
                ServiceRequestAction.requestServer(PlayerService.logout());
        }),
        (nameof(LoginManager), static () => LoginManager.Instance.destroy()),
        (nameof(WindowManager), WindowManager.CleanAllView),
        (nameof(ModuleManager), static () => ModuleManager.Instance.ClearAllModules()),
        (nameof(GameFeatures), GameFeatures.Leave),
        (nameof(AppManager), Remove),
        (nameof(CoolDownManager), static () => CoolDownManager.Instance.ClearAllCoolDownData()),
        (nameof(PlayerModel), PlayerModel.Forget),
        (nameof(DataManager), static () => DataManager.Instance.PreLoadDataCache()),
        (nameof(Login), Login.StartLogin),
        (nameof(AudioManager), static () => AudioManager.Instance.FadeTo("music_scenes/music_story_1")),
    ];

    /// <summary>Makes the shell, with the main screen below it, for the player who has just logged in.</summary>
    public static void InitAppManager()
    {
        Remove();
        try
        {
            if (LayerManager.AddScreen(AppManagerPrefabPath, 0) is null)
                throw new InvalidOperationException(AppManagerPrefabPath + " is missing");
        }
        catch (Exception error)
        {
            Log.Error("Login.NextScene: AppManager.InitAppManager 异常", error);
            GiveUp();
        }
    }

    /// <summary>Logs the player out, if he is in, and shows the login.</summary>
    public static void GotoLoginScene()
    {
        UIManager.Instance.UIMode = UIManager.UI_MODES.WORLD;
        foreach (var (name, run) in LogoutSteps)
            Guard.Run("Logout: " + name, run);
    }

    protected override void OnStart()
    {
        var player = PlayerModel.Instance;
        var hasHero = !player.NewPlayerMode;
        // Who has left before the end of the opening is as new as ever.
        player.NewPlayerMode |= player.GetPlayer().playerPlots is [Known.Plot.Opening];
        GameFeatures.Enter();
        player.CallBackWhenInitUserData();
        if (player.NewPlayerMode)
            BeginOpening(hasHero);
        else
            StartGame();
    }

    protected override void OnDestroyed()
    {
        if (_screen.IsAlive())
            _screen.Destroy();
    }

    static void Remove()
    {
        if (SceneObject.FindAny<AppManager>() is { } shell)
            shell.Node.DestroyNow();
    }

    static void StartGame()
    {
        try
        {
            WorldManager.Instance.Enter(0, -1, false);
        }
        catch (Exception error)
        {
            Log.Error("AppManager Init: GoStartGame() 异常——世界入口丢失", error);
            GiveUp();
        }
    }

    /// <summary>There is no way into the game, only back to the login.</summary>
    static void GiveUp()
    {
        ScreenFadeInOut.FadeInAtOnce();
        WindowManager.showMessageBox(I18nMessagesManager.gettext("游戏初始化异常，请重新登录"), ExitGameScript.Instance.HanderRelogin, isShowCloseBtn: false);
    }
}
