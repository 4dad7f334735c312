using Game.Model;

namespace Game.World;

/// <summary>
/// Lets Escape hold the game and go on, with a screen over it meanwhile. For scenes that nobody else plays in: servers don't
/// wait for a player. No scene of this client has it.
/// </summary>
public sealed class PauseSystem : Component
{
    /// <summary>The screen that shows during the pause.</summary>
    [FromFile] public SceneObject _canvas;

    IDisposable? _pause;

    protected override void OnCreated()
    {
        _canvas.Active = false;
        Node.SurvivesSceneLoads = true;
    }

    protected override void OnUpdate()
    {
        if (!GameLoop.Current.Input.WentDown(Key.Escape))
            return;
        _canvas.Active = !_canvas.Active;
        if (_canvas.Active)
            _pause = GamePauseController.Instance.Pause(nameof(PauseSystem));
        else
            _pause?.Dispose();
    }

    protected override void OnDestroyed() => _pause?.Dispose();
}
