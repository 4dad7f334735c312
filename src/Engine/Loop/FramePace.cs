namespace Engine;

/// <summary>
/// When the game takes its steps, and which of them get a picture. It keeps its pace on a slow machine and shows fewer pictures there:
/// a step without one costs next to nothing.
/// </summary>
public sealed class FramePace
{
    const double StepSeconds = 1.0 / GameLoop.FramesPerSecond;
    const double BackgroundPictureSeconds = 1.0 / 5;

    /// <summary>Steps in a row that the game makes up for. Those that are missing then are dropped, as after a stall.</summary>
    const int MostLate = 3;

    /// <summary>The same while nobody sees the window: some systems let such a picture wait for a second.</summary>
    const int MostUnseen = 36;

    /// <summary>No screen that shows a picture lets it wait so long.</summary>
    const double LongWait = 0.5;

    double _last = -StepSeconds, _nextPicture;
    int _unseen, _longWaits;

    /// <summary>When the next step is to be taken.</summary>
    public double Due { get; private set; }

    /// <param name="now">Seconds since the start.</param>
    /// <param name="hasFocus">In the background fewer pictures are enough.</param>
    /// <returns>The real seconds since the last step and whether this one gets a picture; null when it is too early for it.</returns>
    public (float Seconds, bool Draws)? Take(double now, bool hasFocus)
    {
        if (now < Due)
            return null;
        // A sleeping screen takes no focus away. One such wait may be a stall.
        var isSeen = hasFocus && _longWaits < 2;
        var most = isSeen ? MostLate : MostUnseen;
        Due = Math.Max(Due, now - most * StepSeconds);
        var isLate = now >= Due + StepSeconds && _unseen < most;
        var draws = !isLate && (isSeen || now >= _nextPicture);
        if (draws)
            _nextPicture = now + BackgroundPictureSeconds;
        _unseen = draws ? 0 : _unseen + 1;
        var seconds = (float)(Due - _last);
        _last = Due;
        Due += StepSeconds;
        return (seconds, draws);
    }

    /// <summary>Hears how long the system let a picture wait.</summary>
    public void Waited(double seconds) => _longWaits = seconds > LongWait ? _longWaits + 1 : 0;
}
