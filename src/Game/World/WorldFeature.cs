namespace Game.World;

/// <summary>The scene that the player walks in.</summary>
sealed class WorldFeature : IFeature
{
    static WorldManager World => WorldManager.Instance;

    public void GameStarts()
    {
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_SPECIFIC_SCENE_ENTER, static scene => World.Enter(scene, -1, true));
        LoginManager.Instance.sceneReturned += static scene => World.Return(scene);
        LinkLoss.Current.Lost += StopHero;
        Neighbours.Current.SpawnPet = SpawnPet;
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

    public void PlayerEnters() => WorldStage.Build();

    public void PlayerLeaves() => World.ForceDestroy();

    static void StopHero() => World.GetHeroView()?.Get<PlayerView>()?.StopAndIdle();

    static IEnumerable<SceneObject> Overhead(Func<NpcNameAndMissionMark, SceneObject?> part)
    {
        foreach (var unit in World.GetNpcView()?.GetNpcs().Values ?? [])
            if (unit.IsAlive() && unit.Node.Get<NpcNameAndMissionMark>() is { } marks && part(marks) is { } found)
                yield return found;
    }

    /// <summary>A pet that walks beside its master.</summary>
    static void SpawnPet(Pet pet, Action<SceneObject?> take) => ResourcePoolManager.Instance.Spawn(Utility.GetCharacterPrefabPath(pet.style), asset =>
    {
        if (asset is SceneObject model)
        {
            AppUtils.SetPetLook(model, pet.id, scale_: true, displayEff: false, battlePet: true);
            var size = pet.followScale == 0 ? 1 : pet.followScale / 10000f;
            model.LocalScale *= size;
            Utility.SetPetShadow(model, pet.population switch { 1 => 0.5f * size, 2 => 2 * size, 3 => 5 * size, _ => 0.5f });
            if (AppUtils.AnimationOf(model) is { } animation)
                foreach (var action in (ReadOnlySpan<string>)["run", "idle"])
                    AppUtils.PlayAnimation(animation, action);
        }
        take(asset as SceneObject);
    }, ResourcePoolManager.PoolType.DESTROY_CHANGE_SCENE);
}
