using System.Globalization;

namespace Game.Features.Battles;

/// <summary>Counts down on the button of a report, and presses it in the end.</summary>
sealed class ReportCountdown(Label caption, Action press)
{
    RepeatTimer? _timer;
    int _closeTimer;

    public void Start(int seconds)
    {
        if (_timer is not null)
            return;
        _closeTimer = seconds;
        Write();
        _timer = TimerManager.GetTimer("BattleReportController");
        _timer.SetupSeconds(Tick);
        _timer.Play();
    }

    public void Stop()
    {
        if (_timer.IsAlive())
        {
            _timer.Stop();
            _timer.RemoveHandler(Tick);
            TimerManager.RemoveTimer(_timer);
        }
        _timer = null;
    }

    void Tick()
    {
        _closeTimer--;
        Write();
        if (_closeTimer <= 0)
            press();
    }

    void Write() => caption.Text = Texts.toText(I18nMessagesManager.gettext("确定({})"), _closeTimer.ToString(CultureInfo.InvariantCulture));
}
