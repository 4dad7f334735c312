/*
 * Asks a question while the seconds run down. Open shows the first number and, if there is time,
 * has Tick called every second. Tick lowers the count until StopTimer puts the closing text in
 * place of the question. Either button ends the calls, closes the dialog and passes on the seconds
 * left.
 */
using System.Globalization;

namespace Game.UI;

/// <summary>A question that counts down. When the time is over it says so and waits on.</summary>
public sealed class WindowTimerView : DialogView
{
    Action<int>? _callBack;
    Action<int>? _callBackCanel;
    string _timeCompleteMsg = "";
    int _time;

    [FromFile] public Label timeLabel;
    [FromFile] public Label okLabel;
    [FromFile] public Label cancelLabel;
    [FromFile] public Button okBtn;
    [FromFile] public Button cancelBtn;

    public void Open(
        int time, string msg, string timeCompleteMsg, Action<int>? callBack, Action<int>? callBackCanel, Action<bool> closeCallBack)
    {
        Open(msg, closeCallBack);
        _time = time;
        _timeCompleteMsg = timeCompleteMsg;
        _callBack = callBack;
        _callBackCanel = callBackCanel;
        ShowTime();
        if (time > 0)
            CallEverySecond(Tick);
        // With only the second callback given, its button stands alone at X 0; with neither, both
        // buttons stay.
        if (callBack is not null || callBackCanel is null)
            return;
        okBtn.Node.Active = false;
        cancelBtn.Node.LocalPosition = cancelBtn.Node.LocalPosition with { X = 0 };
    }

    /// <summary>Ends the countdown as if the time were over.</summary>
    public void StopTimer()
    {
        // The count itself is kept, so a button pressed after an early stop still passes the
        // seconds that were left.
        timeLabel.Text = "";
        infoLabel.Text = _timeCompleteMsg;
        EndTimer();
    }

    public override void OnCloseBtn()
    {
        EndTimer();
        base.OnCloseBtn();
    }

    public void OnOkBtn() => End(_callBack);

    public void OnCancelBtn() => End(_callBackCanel);

    /// <summary>The callback may start the next countdown.</summary>
    void End(Action<int>? callBack)
    {
        EndTimer();
        Answer(callBack, _time);
    }

    void Tick()
    {
        // From 2 the label goes to 1, then the closing text comes and the callbacks get 0.
        if (--_time <= 0)
            StopTimer();
        else
            ShowTime();
    }

    void ShowTime() => timeLabel.Text = _time.ToString(CultureInfo.InvariantCulture);

    void EndTimer() => CancelCalls();
}
