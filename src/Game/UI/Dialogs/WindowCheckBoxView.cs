using System.Numerics;

namespace Game.UI;

/// <summary>A question with a check box, such as one that asks not to be asked again.</summary>
public sealed class WindowCheckBoxView : WindowView
{
    Action<bool>? _callBackIsChecked;

    [FromFile] public Label checkboxLabel;
    [FromFile] public CheckBox checkbox;

    public void Open(string msg, Action? callBack, SecondButton callBackCanel, Action<bool>? callBackIsChecked, Action<bool> closeCallBack)
    {
        if (callBackCanel.IsChoice)
            _callBackIsChecked = callBackIsChecked;
        else
            // The tick belongs to the yes. Whoever says no hasn't agreed for the next time either.
            callBack = (() => callBackIsChecked?.Invoke(checkbox.IsTicked)) + callBack;
        Open(msg, callBack, callBackCanel, closeCallBack);
    }

    /// <summary>The box and its text stand in the middle together.</summary>
    protected override void OnStart()
    {
        var room = checkbox.Node.BoundsOfWidgets(checkbox.Node.Parent);
        checkbox.Node.LocalPosition -= new Vector3((room.Min.X + room.Max.X) / 2, 0, 0);
    }

    void OnCheck(bool isChecked) => _callBackIsChecked?.Invoke(isChecked);
}
