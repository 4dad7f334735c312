namespace Game.App;

/// <summary>All parts of the game and their moments. One that fails is logged, and the others go on.</summary>
static class GameFeatures
{
    /// <summary>From the ground up: each may rely on those before it. They leave in the other direction.</summary>
    static readonly IFeature[] All =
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
        new BattleScreensFeature(),
        new HudFeature(),
        new PetFeature(),
        new PlayerPagesFeature(),
        new ShopFeature(),
        new ChatFeature(),
        new SocialFeature(),
        new MapFeature(),
        new ActivityFeature(),
        new PublisherFeature(),
        new WelfareFeature(),
        new GuideFeature(),
    ];

    /// <summary>Once, on an interface that has just been built.</summary>
    public static void Start()
    {
        Lifetime.BeforePlayers(static () => Tell(nameof(IFeature.GameStarts), All, static feature => feature.GameStarts()));
        LoginManager.Instance.SessionBegins += static () => Tell(nameof(IFeature.SessionBegins), All, static feature => feature.SessionBegins());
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
    }

    /// <summary>He logs out.</summary>
    public static void Leave() => Tell(nameof(IFeature.PlayerLeaves), All.Reverse(), static feature => feature.PlayerLeaves());

    static void Tell(string moment, IEnumerable<IFeature> features, Action<IFeature> tell)
    {
        foreach (var feature in features)
            Guard.Run($"{feature.GetType().Name}.{moment}", tell, feature);
    }
}
