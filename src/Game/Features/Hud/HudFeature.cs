/*
 * From the game's start, calls Tell on the current HudNews whenever a plot finishes.
 */
using Game.Net;
using Game.Story;
using Game.UI;

namespace Game.Features.Hud;

/// <summary>What the main screen tells.</summary>
sealed class HudFeature : IFeature
{
    public void GameStarts() => SceneStoryManager.Instance.OnPlotFinish += static _ => HudNews.Current.Tell();
}
