using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.World;

/// <summary>The scene that the player walks in.</summary>
sealed class WorldFeature : IFeature
{
    static WorldManager World => WorldManager.Instance;

    static HeroView? Hero => World.GetHeroView()?.Get<HeroView>();

    public IEnumerable<BaseDtoListener> Listeners =>
    [
        new PlayerDressUpdateNotifyListener(),
        new PetFollowNotifyListener(),
        new MountNotifyListener(),
        .. WorldNotifyListener.ForSession(),
    ];

    public void GameStarts()
    {
        NpcFunctions.Current.Add(NpcFunction.NpcFunctionType_SPECIFIC_SCENE_ENTER, static scene => World.Enter(scene, -1, true));
        LoginManager.Instance.sceneReturned += static scene =>
        {
            World.Return(scene);
            GoOn();
        };
        LinkLoss.Current.Lost += Wait;
        var main = UIManager.Instance;
        main.RoomNeeded += NPCDialogue.CloseDialogue;
        main.WorldLeft += Leave;
        main.WorldReturned += Return;
        ModuleManager.Instance.FullScreens.Changed += HoldHero;
        WorldStage.Current.Cover.Changed += static isCovered =>
        {
            if (isCovered)
                WorldManager.Stop();
            else if (!WorldStage.Current.IsLeft)
                WorldManager.Start();
        };
    }

    public void PlayerEnters()
    {
        WorldStage.Build();
        PetFollowModel.Instance.FollowerChanged += PetFollowers.Instance.ChangeOwn;
        PlayerModel.Instance.OnPlayerUpgrade += static (_, _) => PlayerUpgradeEffect.NeedEffect = true;
        PlayerModel.Instance.BuffChanged += HeroView.FollowBuff;
        PlayerModel.Instance.CaughtUp += static player =>
        {
            // The record may be that of the next scene, in which he has no figure yet.
            if (Hero?.GetSimpleQVPlayerDto() == player)
                Hero.Renew(player);
        };
        PlayerModel.Instance.OnDayNightIndexChanged += static _ => FollowHour();
    }

    public void PlayerLeaves()
    {
        PetFollowers.Instance.ShowOrHideAllFollowPet(false);
        World.ForceDestroy();
    }

    static void Leave()
    {
        WorldStage.Current.IsLeft = true;
        WorldManager.Stop();
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
            WeatherController.Instance?.IgnoreWeather(false);
    }

    static void Return(bool isLive)
    {
        WorldStage.Current.IsLeft = false;
        // A screen may have come back with it, and cover it.
        if (isLive && !WorldStage.Current.Cover.IsHeld)
            WorldManager.Start();
        World.LoadWorldSceneMusic();
    }

    static void FollowHour()
    {
        MapLook.FollowHour();
        // A battle or a story has its own music, and the world's comes after it.
        if (UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD)
            World.LoadWorldSceneMusic();
    }

    /// <summary>The hero stands still until the link is back.</summary>
    static void Wait()
    {
        Hero?.HoldUp();
        PlayerModel.Instance.PauseAutoHangUp();
    }

    /// <summary>He goes on with his hunt, or on his way. In a battle neither is called for, and he may have taken the command himself.</summary>
    static void GoOn()
    {
        var player = PlayerModel.Instance;
        if (ModuleManager.Instance.FullScreens.IsHeld || World.SceneToCome is not null || UIManager.Instance.UIMode == UIManager.UI_MODES.BATTLE)
            return;
        if (player.IsAutoHangUp())
            player.SetAutoHangUp(true);
        else if (UIManager.Instance.UIMode == UIManager.UI_MODES.WORLD)
            Hero?.GoOn();
    }

    /// <summary>The hero stands behind a full screen, and goes on with his hunt after it.</summary>
    static void HoldHero(bool isCovered)
    {
        var player = PlayerModel.Instance;
        if (isCovered)
        {
            World.GiveUpWay();
            World.StopHero();
            player.PauseAutoHangUp();
        }
        else if (player.IsAutoHangUp())
            player.SetAutoHangUp(true);
    }
}
