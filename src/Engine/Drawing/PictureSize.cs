namespace Engine;

/// <summary>
/// How large the light painting makes the world's picture: as large as the screen, and smaller only while the machine
/// can't draw that 30 times a second. It grows back when the larger one would fit for a while.
/// </summary>
public sealed class PictureSize
{
    const int Steps = 3, FramesJudged = GameLoop.FramesPerSecond, Patience = 3, MostPatience = 300;
    const double FrameSeconds = 1.0 / GameLoop.FramesPerSecond;

    /// <summary>The share of a frame's time that the larger picture may take. With more, the next thing that happens would be too much.</summary>
    const double Room = 0.85;

    int _step, _patience = Patience;

    /// <summary>
    /// Of the frames since the last judgement: all, the late ones, and those that a larger picture would make late. Calm are the
    /// judgements on end that found hardly any of the last.
    /// </summary>
    int _seen, _late, _tight, _calm;

    float _least = 1;

    /// <summary>The picture's width as a share of the screen's.</summary>
    /// <param name="least">What every machine has to manage.</param>
    public float Choose(float least)
    {
        _least = least;
        return At(_step);
    }

    /// <summary>Hears how long the machine worked on a frame.</summary>
    public void Took(double seconds)
    {
        // Nothing grows faster than the number of pixels.
        var growth = At(Math.Max(_step - 1, 0)) / At(_step);
        _late += seconds > FrameSeconds ? 1 : 0;
        _tight += seconds * growth * growth > FrameSeconds * Room ? 1 : 0;
        if (++_seen < FramesJudged)
            return;
        _calm = _tight <= FramesJudged / 10 ? _calm + 1 : 0;
        if (_late > FramesJudged / 2 && _step < Steps && _least < 1)
        {
            // The more often it was too much, the longer it waits before it tries again.
            _step++;
            _calm = 0;
            _patience = Math.Min(_patience * 2, MostPatience);
        }
        else if (_calm >= _patience)
        {
            _patience = _step == 0 ? Patience : _patience;
            (_step, _calm) = (Math.Max(_step - 1, 0), 0);
        }
        _seen = 0;
        _late = 0;
        _tight = 0;
    }

    float At(int step) => 1 - (1 - _least) * step / Steps;
}
