namespace Game.Features.Downloads;

/// <summary>Lets the player wait while a screen can't be used. However often it is switched, it counts as one wait.</summary>
/// <param name="screen">Says in the log who waits.</param>
sealed class ScreenLock(string screen) : IComponentPart
{
    public bool IsOn
    {
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
                RequestLoadingTip.Show(screen);
            else
                RequestLoadingTip.Stop();
        }
    }
}
