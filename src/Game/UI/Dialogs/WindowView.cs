namespace Game.UI;

/// <summary>A question with two buttons.</summary>
public class WindowView : DialogView
{
    Action? _callBack;
    Action? _callBackCanel;

    [FromFile] public Label titleLabel;
    [FromFile] public Label okLabel;
    [FromFile] public Label cancelLabel;

    public void Open(string msg, Action? callBack, SecondButton callBackCanel, Action<bool> closeCallBack)
    {
        Open(msg, closeCallBack);
        (_callBack, _callBackCanel) = (callBack, callBackCanel.Run);
        cancelLabel.Node.Parent!.Get<WayOut>()!.TakesEscape = !callBackCanel.IsChoice;
    }

    /// <param name="okText">Null for what stands in the file.</param>
    /// <param name="cancelText">The same.</param>
    public void SetTexts(string title, string? okText, string? cancelText)
    {
        titleLabel.Text = title;
        okLabel.Text = okText ?? okLabel.Text;
        cancelLabel.Text = cancelText ?? cancelLabel.Text;
    }

    public void OnOkBtn() => Answer(_callBack);

    public void OnCancelBtn() => Answer(_callBackCanel);
}
