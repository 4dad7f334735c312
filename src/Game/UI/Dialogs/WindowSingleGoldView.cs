/*
 * Offers one price to take or turn down. Open keeps the price as a number beside its label, so
 * that a yes can pass it on once Answer has closed the dialog.
 */
using System.Globalization;

namespace Game.UI;

/// <summary>Asks whether the player pays a price.</summary>
public sealed class WindowSingleGoldView : DialogView
{
    Action<int>? _callBack;
    Action? _callBackCanel;
    int _price;

    [FromFile] public Label okLabel;
    [FromFile] public Label okCostLabel;
    [FromFile] public Label cancelLabel;

    public void Open(
        string msg, string btnOKLabel, int btnOKCost, Action<int>? callBack, string btnCancelLabel, Action? callBackCanel, Action<bool> closeCallBack)
    {
        Open(msg, closeCallBack);
        okLabel.Text = btnOKLabel;
        okCostLabel.Text = btnOKCost.ToString(CultureInfo.InvariantCulture);
        cancelLabel.Text = btnCancelLabel;
        _callBack = callBack;
        _callBackCanel = callBackCanel;
        _price = btnOKCost;
    }

    public void OnOkBtn() => Answer(_callBack, _price);

    /// <summary>
    /// A no is an answer too: the closer gets false, and this callback gets no price.
    /// </summary>
    public void OnCancelBtn() => Answer(_callBackCanel);
}
