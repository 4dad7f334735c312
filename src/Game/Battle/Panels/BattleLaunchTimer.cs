using System.Globalization;
using System.Numerics;

namespace Game.Battle;

/// <summary>The seconds left for the player's commands.</summary>
public sealed class BattleLaunchTimer : Component
{
    const int MAX_INSTRUCTION_TIME = 30, LastSwitch = 3;

    /// <summary>How fast the ring turns.</summary>
    const float RadiansPerSecond = -5;

    Action? _finished, _changePet;
    float _timeCounter = MAX_INSTRUCTION_TIME, _wholeTime = MAX_INSTRUCTION_TIME;
    double _end;
    bool _isCounting;
    int _lastSecond;

    [FromFile] public Label timeLabel;

    /// <summary>The ring around the number.</summary>
    [FromFile] public Sprite sprite;

    /// <summary>How much of the time is left.</summary>
    [FromFile] public CircleProgressBar progress;

    /// <param name="time">In seconds; 0 for the usual time.</param>
    /// <param name="late">Seconds of it that have passed already; fewer than none when it has yet to begin.</param>
    public void LaunchTimer(int time, double late = 0)
    {
        ResetTimer(time);
        EnableTimer(true);
        _end -= late;
        TakeTime();
    }

    /// <inheritdoc cref="LaunchTimer"/>
    public void ResetTimer(int time)
    {
        _timeCounter = _wholeTime = time == 0 ? MAX_INSTRUCTION_TIME : time;
        SetEnd();
    }

    /// <param name="finished">The time is up.</param>
    /// <param name="changePet">It is too late to exchange pets.</param>
    public void SetFinishEvent(Action finished, Action changePet) => (_finished, _changePet) = (finished, changePet);

    /// <summary>Stands still, or goes on with the seconds that are left.</summary>
    public void EnableTimer(bool isEnabled)
    {
        if (isEnabled && !_isCounting)
            SetEnd();
        _isCounting = isEnabled;
    }

    public void StopTimer() => (_isCounting, _timeCounter) = (false, 0);

    public void DestroyIt() => (_finished, _changePet) = (null, null);

    public int GetSeconds() => (int)_timeCounter;

    protected override void OnUpdate()
    {
        if (_isCounting)
            Count();
        sprite.Node.LocalAngles += new Vector3(0, 0, RadiansPerSecond * 180 / MathF.PI * Clock.Delta);
        timeLabel.Text = GetSeconds().ToString(CultureInfo.InvariantCulture);
        progress.percent = _timeCounter / _wholeTime;
        progress.RecalculateMesh();
    }

    void SetEnd() => _end = Clock.RealNow + _timeCounter;

    /// <summary>The others' time runs on, however slow this device is.</summary>
    void TakeTime() => _timeCounter = (float)Math.Min(_wholeTime, _end - Clock.RealNow);

    void Count()
    {
        TakeTime();
        if (_timeCounter <= 0)
        {
            StopTimer();
            _finished?.Invoke();
        }
        if (GetSeconds() == _lastSecond)
            return;
        _lastSecond = GetSeconds();
        if (_lastSecond == LastSwitch)
            _changePet?.Invoke();
    }
}
