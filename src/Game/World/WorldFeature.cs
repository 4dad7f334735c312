namespace Game.World;

/// <summary>The scene that the player walks in.</summary>
sealed class WorldFeature : IFeature
{
    static WorldManager World => WorldManager.Instance;

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PlayerDressUpdateNotifyListener(),
        new PetFollowNotifyListener(),
        new MountNotifyListener(),
    ];

    public void GameStarts()
    {
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_SPECIFIC_SCENE_ENTER, static scene => World.Enter(scene, -1, true));
        LoginManager.Instance.sceneReturned += static scene => World.Return(scene);
        LinkLoss.Current.Lost += StopHero;
        var hold = WorldHold.Current;
        hold.StopHero = StopHero;
        hold.EnableTriggers = static isOn => NpcView.EnableTrigger = isOn;
        var screens = Surroundings.Current;
        screens.RunWorld = static runs =>
        {
            if (runs)
                WorldManager.Start();
            else
                WorldManager.Stop();
        };
        screens.PlaySceneMusic = static () => World.LoadWorldSceneMusic();
        screens.ShowWeather = static () => WeatherController.Instance?.IgnoreWeather(false);
        screens.ShowBubbles = static isShown => PopoTrigger.CanShowPopo = isShown;
        screens.CloseNpcDialogue = NPCDialogue.CloseDialogue;
        screens.Follow = static (target, _, caughtUp) => World.GetHeroView()?.Get<HeroView>()?.SetFollowTarget(target, caughtUp);
        screens.IsInOpening = static () => WorldManager.GameStartPlotMode;
        screens.MissionMarks = static () => Overhead(static marks => marks.Mark);
        screens.NpcNames = static () => Overhead(static marks => marks.Name);
        screens.NpcBubbles = static () => Overhead(static marks => marks.Bubble);
    }

    public void PlayerEnters()
    {
        WorldStage.Build();
        PetFollowModel.Instance.FollowerChanged += PetFollowers.Instance.ChangeOwn;
        PlayerModel.Instance.OnPlayerUpgrade += static (_, _) => PlayerUpgradeEffect.NeedEffect = true;
        PlayerModel.Instance.BuffChanged += HeroView.FollowBuff;
    }

    public void PlayerLeaves()
    {
        PetFollowers.Instance.ShowOrHideAllFollowPet(false);
        World.ForceDestroy();
    }

    static void StopHero() => World.GetHeroView()?.Get<PlayerView>()?.StopAndIdle();

    static IEnumerable<SceneObject> Overhead(Func<NpcNameAndMissionMark, SceneObject?> part)
    {
        foreach (var unit in World.GetNpcView()?.GetNpcs().Values ?? [])
            if (unit.IsAlive() && unit.Node.Get<NpcNameAndMissionMark>() is { } marks && part(marks) is { } found)
                yield return found;
    }
}
