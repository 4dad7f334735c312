namespace Game.UI;

/// <summary>Base of what stands on a dialog's root.</summary>
public abstract class DialogView : Component
{
    Action<bool>? _closeCallBack;

    [FromFile] public Label infoLabel;

    /// <param name="onlyClosed">The player has not answered.</param>
    public void CloseWindow(bool onlyClosed) => _closeCallBack?.Invoke(onlyClosed);

    public virtual void OnCloseBtn() => CloseWindow(true);

    protected void Open(string msg, Action<bool> closeCallBack)
    {
        infoLabel.Text = msg;
        _closeCallBack = closeCallBack;
    }

    /// <summary>The dialog is gone when the callback runs, which may open the next one.</summary>
    protected void Answer(Action? callBack)
    {
        CloseWindow(false);
        callBack?.Invoke();
    }

    /// <inheritdoc cref="Answer(Action?)"/>
    protected void Answer(Action<int>? callBack, int value)
    {
        CloseWindow(false);
        callBack?.Invoke(value);
    }
}
