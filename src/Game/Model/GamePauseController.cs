namespace Game.Model;

/// <summary>Holds the game and its sounds until the last who wanted that lets them go on.</summary>
public sealed class GamePauseController
{
    readonly Holds _holds = new();

    public GamePauseController() => _holds.Changed += Hold;

    public static GamePauseController Instance => Lifetime.Get<GamePauseController>();

    public bool IsPause() => _holds.IsHeld;

    /// <inheritdoc cref="Holds.Take"/>
    public IDisposable Pause(string holder) => _holds.Take(holder);

    static void Hold(bool isHeld)
    {
        if (isHeld)
        {
            GameLoop.Current.Clock.Scale = 0;
            Audio.Current.PauseAll();
            return;
        }
        SystemSetting.SetTimeScale(false, 1);
        Audio.Current.ResumeAll();
    }
}
