namespace PracticeServer.Modules;

/// <content>One weather for the whole world. Where no road leads it is always fine, and in Wildgoose Town the snow of its stories falls.</content>
sealed partial class SceneModule
{
    const int FineWeather = 1, Snow = 3, WildgooseTown = 1801;

    int _weatherId = FineWeather;

    public void ChangeWeather(int weatherId)
    {
        _weatherId = weatherId;
        foreach (var player in Server.Players.Where(IsInWorld))
            if (Tables.Find<SceneMap>(player.Record.sceneId) is { } scene && !IsApart(scene))
                Server.Push(new SceneWeatherNotify { sceneId = scene.id, weatherId = WeatherOf(scene), addNpcStates = [], removeNpcStates = [] }, player);
    }

    int WeatherOf(SceneMap scene) => IsApart(scene) ? FineWeather : scene.id == WildgooseTown ? Snow : _weatherId;
}

/// <summary>Lets one kind of weather follow the other.</summary>
sealed class Sky
{
    int _kind, _minutes;

    public Sky(GameServer server)
    {
        List<SceneWeather> kinds = [.. server.Tables.All<SceneWeather>()];
        server.Every(TimeSpan.FromMinutes(1), () =>
        {
            if (TimeSpan.FromMinutes(++_minutes).TotalMilliseconds < kinds[_kind].time)
                return;
            (_kind, _minutes) = ((_kind + 1) % kinds.Count, 0);
            server.Module<SceneModule>().ChangeWeather(kinds[_kind].id);
        });
    }
}
