/*
 * Fills a one-button notice and, on OK, has the base class close it before the caller's callback
 * runs.
 */
namespace Game.UI;

/// <summary>Tells something, with one button.</summary>
public sealed class RoundWindowView : DialogView
{
    Action? _callBack;

    [FromFile] public Label titleLabel;
    [FromFile] public Label okLabel;
    [FromFile] public SceneObject closeBtn;

    public void Open(string title, string msg, Action? callBack, Action<bool> closeCallBack, bool isShowCloseBtn, bool isShowOkBtn)
    {
        Open(msg, closeCallBack);
        titleLabel.Text = title;
        _callBack = callBack;
        closeBtn.Active = isShowCloseBtn;
        // Switches the label's parent, so that what holds the text goes with it.
        okLabel.Node.Parent!.Active = isShowOkBtn;
    }

    public void OnOkBtn() => Answer(_callBack);
}
