namespace Game.UI;

/// <summary>A text to read.</summary>
public sealed class WindowHelpView : DialogView
{
    public new void Open(string msg, Action<bool> closeCallBack) => base.Open(msg, closeCallBack);
}
