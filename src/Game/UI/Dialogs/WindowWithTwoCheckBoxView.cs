/*
 * SetData opens the dialog, fills in its texts and stores three callbacks, which the button and
 * the two boxes run later. The button's handler runs only its own callback; closing is reported
 * through closeCallBack, which goes to the base class with the content.
 */
namespace Game.UI;

/// <summary>A text with two check boxes and one button, which leaves the dialog open.</summary>
public sealed class WindowWithTwoCheckBoxView : DialogView
{
    Action? _callBack;
    Action<bool>? _callBackIsChecked;
    Action<bool>? _callBackIsChecked_2;

    [FromFile] public Label _titleLbl;
    [FromFile] public Label _sureBtnLbl;
    [FromFile] public Label _checkBoxLbl_1;
    [FromFile] public Label _checkBoxLbl_2;

    /// <param name="checkBoxLbl_1">Without a text the box is not shown.</param>
    /// <param name="checkBoxLbl_2">The same.</param>
    public void SetData(
        string title, string content, string sureBtn, Action? callBackOkHandler,
        string checkBoxLbl_1, Action<bool>? callBackCheckBox_1, string checkBoxLbl_2, Action<bool>? callBackCheckBox_2, Action<bool> closeCallBack)
    {
        Open(content, closeCallBack);
        _titleLbl.Text = title;
        _sureBtnLbl.Text = sureBtn;
        SetBox(_checkBoxLbl_1, checkBoxLbl_1);
        SetBox(_checkBoxLbl_2, checkBoxLbl_2);
        // Null is allowed for each of the three; the handler then does nothing.
        _callBack = callBackOkHandler;
        _callBackIsChecked = callBackCheckBox_1;
        _callBackIsChecked_2 = callBackCheckBox_2;
    }

    public void OnClickSureBtn() => _callBack?.Invoke();

    void OnCheck1(bool isChecked) => _callBackIsChecked?.Invoke(isChecked);

    void OnCheck2(bool isChecked) => _callBackIsChecked_2?.Invoke(isChecked);

    static void SetBox(Label label, string text)
    {
        label.Text = text;
        // Switching off the parent hides more than the words. It is set both ways, so a later text
        // brings the box back: "" has length 0 and hides it, "A" has length 1 and shows it. Null
        // is not allowed.
        label.Node.Parent!.Active = text.Length > 0;
    }
}
