using Game.Assets;

namespace Game.App;

/// <summary>Opens the login when the game's own scene has loaded.</summary>
public sealed class InitGameScene : Component
{
    protected override void OnStart()
    {
        Login.StartLogin();
        AudioManager.Instance.FadeTo("music_scenes/music_story_1");
    }
}
