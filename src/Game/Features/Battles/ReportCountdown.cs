using System.Globalization;

namespace Game.Features.Battles;

/// <summary>Counts down on the button of a report, and presses it in the end.</summary>
sealed class ReportCountdown(Label caption, Action press)
{
    int _closeTimer;

    public void Start(int seconds)
    {
        if (caption.IsCallPending(nameof(Tick)))
            return;
        _closeTimer = seconds;
        Write();
        caption.CallEverySecond(Tick);
    }

    public void Stop() => caption.CancelCalls(nameof(Tick));

    void Tick()
    {
        _closeTimer--;
        Write();
        if (_closeTimer <= 0)
            press();
    }

    void Write() => caption.Text = Texts.toText(I18nMessagesManager.gettext("确定({})"), _closeTimer.ToString(CultureInfo.InvariantCulture));
}
