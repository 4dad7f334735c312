using System.Globalization;
using Game.UI;
using Game.World;

namespace Game.Story;

/// <summary>Tells a new player how it all began, on a land of its own and before he comes into the world.</summary>
sealed class OpeningStory
{
    const int Land = 800;

    Action? _whenTold;

    static WorldMapLoader Loader => SceneChangeEffect.Loader;

    /// <param name="whenTold">Called when the story is over, also when it could not begin.</param>
    /// <returns>False when there is no land for it.</returns>
    public bool Play(int plot, Action whenTold)
    {
        var land = Land.ToString(CultureInfo.InvariantCulture);
        if (MapLoader.Instance.loadData(land) is not { } data)
            return false;
        Stop();
        _whenTold = whenTold;
        SceneStoryManager.Instance.OnPlotFinish += End;
        if (ScreenFadeInOut.IsNotAllBlack())
            ScreenFadeInOut.FadeOut(null, "", 0);
        if (WorldStage.Current.Land is not null)
        {
            WorldManager.Instance.ShowLand();
            Begin(allFinish: true);
        }
        else
        {
            Loader.loadMapFinish = Begin;
            Loader.LoadMap(Land);
        }
        return true;

        void Begin(bool allFinish)
        {
            if (!allFinish)
                return;
            Loader.loadMapFinish = null;
            MapLook.SetMapFog(data, null);
            if (!SceneStoryManager.Instance.PlayStory(plot, testMode: true))
                End(plot);
        }
    }

    /// <summary>Nobody is called back any more.</summary>
    public void Stop()
    {
        if (_whenTold is null)
            return;
        _whenTold = null;
        SceneStoryManager.Instance.OnPlotFinish -= End;
        Loader.loadMapFinish = null;
    }

    void End(int plot)
    {
        if (_whenTold is not { } told)
            return;
        Stop();
        if (plot == Known.Plot.OpeningEnd)
        {
            // The screen stays black until the world is there, where the hero has to be seen.
            WorldStage.Current.RemoveLand();
            UIManager.Instance.ExitStoryMode();
        }
        told();
    }
}
