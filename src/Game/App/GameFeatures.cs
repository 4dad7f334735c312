using Game.Battle;
using Game.Features.Activities;
using Game.Features.Battles;
using Game.Features.Chat;
using Game.Features.Downloads;
using Game.Features.Forging;
using Game.Features.Guides;
using Game.Features.Hud;
using Game.Features.Items;
using Game.Features.MainWindow;
using Game.Features.Maps;
using Game.Features.OperatingActivities;
using Game.Features.Pets;
using Game.Features.Players;
using Game.Features.Shop;
using Game.Features.Social;
using Game.Features.Welfare;
using Game.Model;
using Game.Net;
using Game.Story;
using Game.UI;
using Game.World;

namespace Game.App;

/// <summary>All parts of the game and their moments. One that fails is logged, and the others go on.</summary>
static class GameFeatures
{
    /// <summary>From the ground up: each may rely on those before it. They leave in the other direction.</summary>
    internal static readonly IFeature[] All =
    [
        new ShellFeature(),
        new WorldFeature(),
        new InterfaceFeature(),
        new BattleFeature(),
        new MissionFeature(),
        new StoryFeature(),
        new PlayerFeature(),
        new MainWindowFeature(),
        new DownloadFeature(),
        new SocialFeature(),
        new PublisherFeature(),
        new ShopFeature(),
        new PetFeature(),
        new ChatFeature(),
        new ForgingFeature(),
        new PlayerPagesFeature(),
        new MapFeature(),
        new ActivityFeature(),
        new BattleScreensFeature(),
        new WelfareFeature(),
        new ItemFeature(),
        new GuideFeature(),
        new HudFeature(),
    ];

    /// <summary>Once, on an interface that has just been built.</summary>
    public static void Start()
    {
        WorldManager.Instance.Began += LoadNews;
        // Some functions open with a story.
        SceneStoryManager.Instance.OnPlotFinish += static _ => AskSoon();
        foreach (var feature in All.OfType<IMainTabs>())
            MainTabs.Current.Add(feature);
        Lifetime.BeforePlayers(static () => Tell(nameof(IFeature.GameStarts), All, static feature => feature.GameStarts()));
        LoginManager.Instance.SessionBegins += static () => Tell(nameof(IFeature.SessionBegins), All, static feature => feature.SessionBegins());
        LoginManager.Instance._callBackReLoginSuccess += Renew;
    }

    /// <summary>From now on the server's pushes are heard.</summary>
    public static void Listen()
    {
        foreach (var listener in All.SelectMany(static feature => feature.Listeners))
            SocketManager.addMessageProcessor(listener);
    }

    /// <summary>A player has logged in.</summary>
    public static void Enter()
    {
        Listen();
        Tell(nameof(IFeature.PlayerEnters), All, static feature => feature.PlayerEnters());
        var player = PlayerModel.Instance;
        player.OnCallBackInitUserData += Load;
        // Each of these opens something, or brings more of it.
        player.OnPlayerUpgrade += static (_, _) => AskSoon();
        player.OnVipChanged += static _ => AskSoon();
        player.Paid += AskSoon;
    }

    /// <summary>He logs out.</summary>
    public static void Leave() => Tell(nameof(IFeature.PlayerLeaves), All.Reverse(), static feature => feature.PlayerLeaves());

    /// <summary>Once for all that comes within a second: several levels, or a payment with the VIP that it makes.</summary>
    static void AskSoon() => CoolDownManager.Instance.SetupCoolDown(nameof(LoadNews), 1000, onFinished: RenewNews);

    static void Renew()
    {
        Load();
        RenewNews();
    }

    /// <summary>Before his first scene they are still to come.</summary>
    static void RenewNews()
    {
        if (!WorldView.FirstEnter)
            LoadNews();
    }

    static void Load() => Tell(nameof(IFeature.Load), All, static feature => feature.Load());

    static void LoadNews() => Tell(nameof(IFeature.LoadNews), All, static feature => feature.LoadNews());

    static void Tell(string moment, IEnumerable<IFeature> features, Action<IFeature> tell)
    {
        foreach (var feature in features)
            Guard.Run($"{feature.GetType().Name}.{moment}", tell, feature);
    }
}
