using Game.Net;

namespace Game.UI;

/// <summary>
/// What the server keeps of an activity for the player, and whether something waits for him there: then the buttons that
/// lead to it have a red mark.
/// </summary>
public abstract class BaseUIInfo : IPlayerState
{
    /// <summary>The answer to a deed was lost, and with it what the next one costs.</summary>
    public bool IsDoubtful { get; private protected set; }

    /// <summary>Tells whether there is a mark now.</summary>
    public event Action<bool>? callBackTipMarkState;

    public bool showTipMark
    {
        get;
        private protected set
        {
            field = value;
            if (TabType is { } tab)
                TabMarks.Set(tab, value);
            HudNews.Current.Mark(Place, this, value);
            callBackTipMarkState?.Invoke(value);
        }
    }

    /// <summary>Where the main screen shows the mark.</summary>
    protected virtual HudPlace Place => HudPlace.Hub;

    /// <summary>The tab that bears the mark too.</summary>
    protected virtual string? TabType => null;

    /// <summary>Asks for the record, if the activity is open to the player.</summary>
    /// <param name="whenDone">Called once, whatever comes of it.</param>
    public abstract void GetDataByService(Action whenDone);
}

/// <inheritdoc/>
/// <typeparam name="T">The record.</typeparam>
public abstract class BaseUIInfo<T> : BaseUIInfo where T : GeneralResponse
{
    /// <summary>Seconds until what got no answer is asked once more: no mark may hang on a single one.</summary>
    const int Patience = 30;

    /// <summary>The record is new.</summary>
    public event Action<T>? Loaded;

    /// <summary>As the server sent it last; the activity's screens keep it up to date.</summary>
    public T? Record { get; set; }

    /// <summary>Says what the player waits for.</summary>
    protected abstract string WaitText { get; }

    public override void GetDataByService(Action whenDone) => Ask(whenDone, null, false, null);

    /// <summary>Asks for the record on behalf of a screen. When it can't be had, nobody is called.</summary>
    /// <param name="showTip">The player has asked for the screen: he waits, and is told why it stays closed.</param>
    /// <param name="owner">Once it is gone the callback doesn't run; the record is kept all the same.</param>
    public void SendRequestToService(Action<T>? callbackGetData, bool showTip, ILiving? owner = null) => Ask(null, callbackGetData, showTip, owner);

    /// <summary>For deeds that are free at first, or get dearer: one of them has ended without its answer.</summary>
    public void Doubt()
    {
        IsDoubtful = true;
        AskAnew();
    }

    /// <summary>The server may have another record by now. After a lost link the return asks.</summary>
    public void AskAnew()
    {
        if (XSocket.IsOnLink)
            SendRequestToService(null, showTip: false);
    }

    /// <summary>Before a price is named, or taken.</summary>
    /// <param name="shown">The record by which a screen would name it.</param>
    /// <returns>False when there is none, or it is doubtful. Then the player waits for the new one, and looks at it before he clicks again.</returns>
    public bool IsSure(T? shown)
    {
        if (shown is not null && !IsDoubtful)
            return true;
        SendRequestToService(null, showTip: true);
        return false;
    }

    /// <summary>Sets the mark by the record, and asks for the next one when time alone will have brought more.</summary>
    public void Judge()
    {
        showTipMark = Record is not null && Waits(Record);
        // Servers may round down.
        if (Record is not null && SecondsToNext(Record) is > 0 and var seconds)
            AskIn(seconds + 1, isLast: false);
    }

    /// <summary>Something waits for the player there.</summary>
    protected abstract bool Waits(T record);

    /// <summary>In how many seconds something will wait though nobody does anything; 0 for never.</summary>
    protected virtual int SecondsToNext(T record) => 0;

    protected abstract bool IsOpen(bool showTip);

    protected abstract Request<T> MakeRequest();

    protected virtual void WhenLoaded()
    {
    }

    void AskIn(int seconds, bool isLast)
    {
        var countdown = GetType().Name;
        CoolDownManager.Instance.CancelCoolDown(countdown);
        CoolDownManager.Instance.SetupCoolDown(countdown, seconds * 1000L, onFinished: () =>
        {
            if (XSocket.IsOnLink)
                Ask(null, null, false, null, isLast);
        });
    }

    void Ask(Action? whenDone, Action<T>? callbackGetData, bool showTip, ILiving? owner, bool isLast = false)
    {
        if (!IsOpen(showTip))
        {
            whenDone?.Invoke();
            return;
        }
        ServiceRequestAction.requestReadOnly(
            MakeRequest(),
            showTip ? I18nMessagesManager.gettext(WaitText) : "",
            reply =>
            {
                (Record, IsDoubtful) = (reply, false);
                Judge();
                WhenLoaded();
                Loaded?.Invoke(reply);
                if (owner is not { IsDestroyed: true })
                    callbackGetData?.Invoke(reply);
            },
            ended: whenDone,
            refused: error =>
            {
                if (showTip)
                    TipManager.ShowError(error);
                else if (error is NoAnswer && !isLast)
                    AskIn(Patience, isLast: true);
            });
    }
}
