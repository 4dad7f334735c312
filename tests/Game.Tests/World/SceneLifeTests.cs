/*
 * Runs the whole world with the practice server and checks what happens without the player's hand:
 * hunting, patrols, sounds of the hour and the weather. The constructor enters the village, and
 * time passes through Play.Step and StepUntil. Tests of hunting add places to the scene's
 * randomTollgateInfo, switch the automatic hunt on and count the requests for "/pve/tollgate" in
 * Play.Asked. Tests of the weather push notices from the server and look for effects among the
 * children of the world camera.
 */
using System.Numerics;

namespace Game.Tests.World;

/// <summary>What goes on in a scene by itself.</summary>
public class SceneLifeTests : WorldTest
{
    public SceneLifeTests() => EnterVillage();

    [Fact]
    public void A_hero_who_hunts_walks_where_monsters_are_until_one_is_met()
    {
        // A circle on the ground around x -2.4 and z -3; the y of such a place is the z of the
        // world.
        World.worldModel!.randomTollgateInfo!.Add(new RandomTollgateInfo { x = -2.4f, y = -3, radius = 1.5f, distance = 0.8f });
        Play.Asked.Clear();
        PlayerModel.Instance.CallBackPlayerAutoHangUp(true);
        StepUntil(() => Play.Asked.Exists(static request => request.action == "/pve/tollgate"));
        Assert.Equal("0", Play.Asked.Last(static request => request.action == "/pve/tollgate").xparams[0].ToString());
        Play.Step(2);
        Assert.False(RandomTollgateTrigger.Waiting);
        PlayerModel.Instance.CallBackPlayerAutoHangUp(false);
        // Switching the hunt off has to stop the walk at once, without another frame.
        Assert.True(Hero.Get<PlayerView>()!.IsStop());
    }

    /// <summary>What he walks counts only as long as he stays in a place, and he just crosses it.</summary>
    [Fact]
    public void Who_hunts_by_himself_is_met_often_enough_in_every_land()
    {
        // Thirty requests within ten minutes of game time in a land. The loop below ends early as
        // soon as they are reached.
        const int Chances = 30, Seconds = 600;
        // He is so young that nobody who lies in wait shows himself.
        var me = Play.Server.Players.Single();
        // The pattern takes lands with at least one place to hunt in; a missing list fails it just
        // as an empty one does.
        foreach (var land in Play.Server.Tables.All<SceneMap>().Where(static scene => scene.randomTollgateInfo is [_, ..]))
        {
            // Bring moves the player on the server and returns the message that has to be pushed
            // to the client, or the client would stay in the old scene.
            Play.Server.Push(Play.Server.Module<PracticeServer.Modules.SceneModule>().Bring(me, land.id, land.x, land.y), me);
            StepUntil(() => World.worldModel?.sceneDto?.id == land.id);
            AwaitHero();
            // Requests from the land before must not count for this one.
            Play.Asked.Clear();
            PlayerModel.Instance.CallBackPlayerAutoHangUp(true);
            for (var second = 0; second < Seconds && Met() < Chances; second++)
                Play.Step(GameLoop.FramesPerSecond);
            PlayerModel.Instance.CallBackPlayerAutoHangUp(false);
            Assert.True(Met() >= Chances, $"{land.name}: {Met()}");
        }

        int Met() => Play.Asked.Count(static request => request.action == "/pve/tollgate");
    }

    [Fact]
    public void A_hunter_can_be_sent_all_around_a_place_and_only_where_he_can_walk()
    {
        var (hunter, places) = (Hero.Get<PlayerAutoFighting>()!, World.worldModel!.randomTollgateInfo!);
        // The first place is far outside the ground. The second has radius 0, so that its centre
        // is the one point he can be sent to and the target is known.
        places.AddRange([new() { x = 900, y = 900, radius = 1 }, new() { x = -2.4f, y = -3, radius = 0 }]);
        hunter.Runnew();
        // Five failed tries make a single error, and the hero stays where he is for this round.
        Assert.Equal("当前区域（index：0）重试 5 次仍未找到有效导航点，跳过本次寻路", Assert.Single(TakeErrors()));
        Assert.True(Hero.Get<PlayerView>()!.IsStop());
        // The next call goes on to the second place instead of trying the first again.
        hunter.Runnew();
        StepUntil(() => Vector2.Distance(new(Hero.Position.X, Hero.Position.Z), new(-2.4f, -3)) < 0.1f, seconds: 10);
    }

    [Fact]
    public void Who_lies_in_wait_leaves_the_player_time_to_close_his_bag()
    {
        // A fixed answer to the request, so that a battle is ready to start once nothing holds it
        // up.
        Play.Server.Script("/pve/tollgate", PracticeServer.Answers.Reply(static () => new GameVideo { id = "7" }));
        World.worldModel!.randomTollgateInfo!.Add(new RandomTollgateInfo { x = -2.4f, y = -3, radius = 1.5f, distance = 0.8f });
        PlayerModel.Instance.CallBackPlayerAutoHangUp(true);
        StepUntil(static () => RandomTollgateTrigger.Waiting);
        // As long as the full screen is taken, thirty frames pass without a battle. The end of
        // this block gives it back, and two frames later the battle runs.
        using (ModuleManager.Instance.FullScreens.Take("bag"))
        {
            Play.Step(30);
            Assert.False(Game.Battle.BattleManager.IsBattlePlaying());
        }
        Play.Step(2);
        Assert.True(Game.Battle.BattleManager.IsBattlePlaying());
    }

    [Fact]
    public void One_hears_the_river_all_day_the_birds_by_day_and_the_crickets_at_night()
    {
        Assert.Equal("birds stream stream", HeardAt(0));
        Assert.Equal("music_scenes/music_country_1", Music());
        Assert.Equal("crickets stream stream", HeardAt(2));
        Assert.Equal("music_scenes/music_night_1", Music());
        // With the land hidden its sounds are silent too, though the hour is one at which birds
        // were heard before.
        WorldStage.Current.IsLandHidden = true;
        Assert.Equal("", HeardAt(0));

        // Leaves out music that is fading away, and fails unless exactly one other piece is
        // playing.
        static string Music() => SceneObject.FindAll<PlayingSound>().Single(static sound => !sound.IsEnding && sound.Item.Name.StartsWith("music", StringComparison.Ordinal)).Item.Name;

        // Sets the hour and lists the active sources at once. The names are sorted, so the order
        // in which they are found doesn't matter.
        static string HeardAt(int phase)
        {
            PlayerModel.Instance.UpdateDayNightIndex(phase);
            return string.Join(' ', SceneObject.FindAll<SoundSource>().Where(static sound => sound.Node.ActiveInHierarchy).Select(static sound => sound.Node.Name).Order());
        }
    }

    [Fact]
    public void Somebody_on_patrol_comes_back_by_the_same_points()
    {
        var guard = new SceneObject("guard", LayerManager.getWorldLayer()) { Position = new Vector3(-2.4f, 0, -1) };
        FindPathPoint[] points = [new() { x = -2.4f, z = -2, stopTime = 0.2f }, new() { x = -2.4f, z = -3, stopTime = 0.2f }];
        guard.Add(new AssignationFindPathingAI { Config = new() { findPathPoints = [.. points], assignRunBackType = 1, assignFindPathAIDelay = 0.2f } });
        List<float> rests = [];
        for (var frame = 0; frame < 150; frame++)
        {
            Play.Step();
            // A stop is noted once, however many frames it lasts: he must have no path, and his
            // rounded place must differ from the one noted last.
            if (!guard.Get<NavigationAgent>()!.HasPath && rests.LastOrDefault() != MathF.Round(guard.Position.Z, 1))
                rests.Add(MathF.Round(guard.Position.Z, 1));
        }
        // Out to -2 and -3, back over -2 to the start at -1, and then the round begins again.
        Assert.Equal([-2, -3, -2, -1, -2], rests.Take(5));
    }

    [Fact]
    public void Who_comes_into_another_scene_finds_the_same_weather_there()
    {
        Play.Server.Module<PracticeServer.Modules.SceneModule>().ChangeWeather(4);
        Play.Step(2);
        Assert.Equal(4, World.worldModel!.sceneDto!.weatherId);
        World.Enter(1341, -1, false);
        StepUntil(() => World.worldModel?.sceneDto?.id == 1341);
        // The number alone would not be enough: the scene has to carry the weather's own row, from
        // which the name comes.
        Assert.Equal(("雾", 4), (World.worldModel!.sceneDto!.weather!.name, World.worldModel.sceneDto.weatherId));
    }

    /// <summary>Of a weather without a picture the client takes no notice: the last one stays.</summary>
    [Fact]
    public void Each_weather_has_its_own_picture_and_a_chance_on_each_land()
    {
        List<SceneWeather> kinds = [.. Play.Server.Tables.All<SceneWeather>()];
        List<string?> seen = [];
        foreach (var weather in kinds)
        {
            Play.Server.Push(new SceneWeatherNotify { weatherId = weather.id, sceneId = 1340, addNpcStates = [], removeNpcStates = [] });
            Play.Step(2);
            seen.Add(LayerManager.getWorldCamera()!.Node.Children.FirstOrDefault(static child => child.Name.StartsWith("eff_game_") && child.IsAlive())?.Name);
        }
        // Equal to its own distinct values means that nothing occurs twice. A weather without a
        // picture would repeat the name before it and fail here.
        Assert.Equal(seen.Distinct(), seen);
        // A land needs as many chances as there are kinds of weather, and they have to add up to
        // 100.
        Assert.All(Play.Server.Tables.All<SceneWeatherPercent>(), land => Assert.Equal((kinds.Count, 100), (land.percent.Count, land.percent.Sum())));
    }

    [Fact]
    public void The_weather_changes_and_stays_away_where_it_is_not_wanted()
    {
        Push(2);
        Assert.True(IsSeen("eff_game_Rain"));
        var weather = WeatherController.Instance!;
        weather.IgnoreWeather(true);
        // This weather comes in while it is being ignored. It isn't shown, but it has to be
        // remembered, because it appears below without another notice.
        Push(3);
        Assert.False(IsSeen("eff_game_Rain") || IsSeen("eff_game_Snow"));
        weather.IgnoreWeather(false);
        Play.Step();
        Assert.True(IsSeen("eff_game_Snow"));
        // It has changed again while the link was gone.
        var scene = World.worldModel!.sceneDto!;
        scene.weatherId = 2;
        // No notice this time: the weather has to follow from the renewed scene alone.
        World.UpdateSceneDto(scene);
        Play.Step(2);
        Assert.True(IsSeen("eff_game_Rain"));

        void Push(int weatherId)
        {
            Play.Server.Push(new SceneWeatherNotify { weatherId = weatherId, sceneId = 1340, addNpcStates = [], removeNpcStates = [] });
            Play.Step(2);
        }

        static bool IsSeen(string effect) => LayerManager.getWorldCamera()!.Node.Children.Any(child => child.Name.StartsWith(effect) && child.IsAlive());
    }
}
