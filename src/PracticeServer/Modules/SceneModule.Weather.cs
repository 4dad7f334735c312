namespace PracticeServer.Modules;

/// <content>Lands that share a row of <see cref="SceneWeatherPercent"/> share their sky. Where none is named it is always fine.</content>
sealed partial class SceneModule
{
    const int FineWeather = 1;

    readonly Dictionary<SceneWeatherPercent, int> _weathers = [];

    /// <summary>The same weather wherever it can come.</summary>
    public void ChangeWeather(int weatherId)
    {
        foreach (var sky in Tables.All<SceneWeatherPercent>())
            if (sky.percent[KindsOfWeather.FindIndex(kind => kind.id == weatherId)] > 0)
                ChangeWeather(sky, weatherId);
    }

    public void ChangeWeather(SceneWeatherPercent sky, int weatherId)
    {
        _weathers[sky] = weatherId;
        foreach (var player in Server.Players.Where(IsInWorld))
            if (Tables.Find<SceneMap>(player.Record.sceneId) is { } scene && scene.weatherPercentId == sky.id)
                Server.Push(new SceneWeatherNotify { sceneId = scene.id, weatherId = weatherId, addNpcStates = [], removeNpcStates = [] }, player);
    }

    /// <summary>It begins with the first that can come.</summary>
    public int WeatherOf(SceneWeatherPercent sky) => _weathers.TryGetValue(sky, out var weather) ? weather : KindsOfWeather[sky.percent.FindIndex(static percent => percent > 0)].id;

    int WeatherOf(SceneMap scene) => Tables.Find<SceneWeatherPercent>(scene.weatherPercentId) is { } sky ? WeatherOf(sky) : FineWeather;

    /// <summary>In the order in which lands give their chances.</summary>
    List<SceneWeather> KindsOfWeather => field ??= [.. Tables.All<SceneWeather>()];
}

/// <summary>Lets one weather follow the other, each for its time.</summary>
sealed class Sky
{
    readonly Dictionary<SceneWeatherPercent, int> _minutes = [];

    public Sky(GameServer server) => server.Every(TimeSpan.FromMinutes(1), () =>
    {
        var scenes = server.Module<SceneModule>();
        foreach (var sky in server.Tables.All<SceneWeatherPercent>())
        {
            _minutes[sky] = _minutes.GetValueOrDefault(sky) + 1;
            if (TimeSpan.FromMinutes(_minutes[sky]).TotalMilliseconds < server.Tables.Find<SceneWeather>(scenes.WeatherOf(sky))!.time)
                continue;
            _minutes[sky] = 0;
            scenes.ChangeWeather(sky, server.Dice.Pick([.. server.Tables.All<SceneWeather>()], sky.percent).id);
        }
    });
}
