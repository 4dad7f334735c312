/*
 * Shows two offers, each with its own label, price and callback. Open keeps each callback paired
 * with its price. The button pressed hands its pair to Answer, which closes the dialog before the
 * callback gets the price.
 */
using System.Globalization;

namespace Game.UI;

/// <summary>Offers two ways to pay.</summary>
public sealed class WindowGoldView : DialogView
{
    (Action<int>? CallBack, int Price) _ok, _cancel;

    [FromFile] public Label okLabel;
    [FromFile] public Label okCostLabel;
    [FromFile] public Label cancelLabel;
    [FromFile] public Label cancelCostLabel;

    public void Open(
        string msg, string btnOKLabel, int btnOKCost, Action<int>? callBack, string btnCancelLabel, int btnCancelCost, Action<int>? callBackCanel,
        Action<bool> closeCallBack)
    {
        Open(msg, closeCallBack);
        okLabel.Text = btnOKLabel;
        okCostLabel.Text = btnOKCost.ToString(CultureInfo.InvariantCulture);
        cancelLabel.Text = btnCancelLabel;
        cancelCostLabel.Text = btnCancelCost.ToString(CultureInfo.InvariantCulture);
        (_ok, _cancel) = ((callBack, btnOKCost), (callBackCanel, btnCancelCost));
    }

    public void OnOkBtn() => Answer(_ok.CallBack, _ok.Price);

    /// <summary>
    /// Counts as an answer like the other button, so the closer gets false.
    /// </summary>
    public void OnCancelBtn() => Answer(_cancel.CallBack, _cancel.Price);
}
