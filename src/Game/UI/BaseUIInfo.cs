using Game.Net;

namespace Game.UI;

/// <summary>
/// What the server keeps of an activity for the player, and whether something waits for him there: then the buttons that
/// lead to it have a red mark.
/// </summary>
public abstract class BaseUIInfo : IPlayerState
{
    bool _isMarked;

    /// <summary>The answer to a deed was lost, and with it what the next one costs.</summary>
    public bool IsDoubtful { get; private protected set; }

    /// <summary>Tells whether there is a mark now.</summary>
    public event Action<bool>? callBackTipMarkState;

    public bool showTipMark
    {
        get => _isMarked;
        set
        {
            _isMarked = value && CanBeMarked;
            if (TabType is { } tab)
                TabMarks.Set(tab, _isMarked);
            HudNews.Current.Mark(Place, this, _isMarked);
            callBackTipMarkState?.Invoke(_isMarked);
        }
    }

    protected virtual bool CanBeMarked => true;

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
        // After a lost link the return asks.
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

    /// <summary>Sets the mark by the record.</summary>
    public abstract void Judge();

    protected abstract bool IsOpen(bool showTip);

    protected abstract Request<T> MakeRequest();

    protected virtual void WhenLoaded()
    {
    }

    protected virtual void WhenRefused()
    {
    }

    void Ask(Action? whenDone, Action<T>? callbackGetData, bool showTip, ILiving? owner)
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
            undo: WhenRefused,
            ended: whenDone,
            refused: showTip ? TipManager.ShowError : static _ => { });
    }
}
