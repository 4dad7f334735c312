namespace Game.Features.Activities;

/// <summary>Lets its label count down from some minutes to nothing. Only the gallery shows one.</summary>
public sealed class TowerTimer : Component
{
    int _seconds;

    public int MIX_TOWERMINUTE = 5;

    protected override void OnStart()
    {
        _seconds = 60 * MIX_TOWERMINUTE;
        Show();
        CallEverySecond(UpdateTime);
    }

    void UpdateTime()
    {
        if (_seconds > 0)
            _seconds--;
        else
            CancelCalls();
        Show();
    }

    void Show() => Node.Get<Label>()?.Text = $"{_seconds / 60:D2}:{_seconds % 60:D2}";
}
