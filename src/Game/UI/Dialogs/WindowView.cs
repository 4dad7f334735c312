using System.Numerics;

namespace Game.UI;

/// <summary>A question with two buttons.</summary>
public class WindowView : DialogView
{
    /// <summary>So many lines have room on the sheet as it is in its file. For more it grows.</summary>
    const int UsualLines = 5;

    Action? _callBack;
    Action? _callBackCanel;

    [FromFile] public Label titleLabel;
    [FromFile] public Label okLabel;
    [FromFile] public Label cancelLabel;

    public void Open(string msg, Action? callBack, SecondButton callBackCanel, Action<bool> closeCallBack)
    {
        Open(msg, closeCallBack);
        MakeRoom();
        (_callBack, _callBackCanel) = (callBack, callBackCanel.Run);
        cancelLabel.Node.Parent!.Get<WayOut>()!.TakesEscape = !callBackCanel.IsChoice;
        if (callBackCanel.StandsOut)
            ExchangeButtons();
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

    /// <summary>A long question stays as legible as a short one. What scrolls has its room.</summary>
    void MakeRoom()
    {
        var lines = infoLabel.UnitSize.Y - (UsualLines + (UsualLines - 1) * infoLabel.LineSpacing);
        if (!infoLabel.Shrinks || lines <= 0 || Node.FindChild("Frame/Sheet")?.Get<Sprite>() is not { } sheet)
            return;
        var more = lines * infoLabel.TextHeight;
        sheet.Size += new Vector2(0, more);
        foreach (var button in (ReadOnlySpan<Label>)[okLabel, cancelLabel])
            button.Node.Parent!.LocalPosition -= new Vector3(0, more / 2, 0);
        Node.FindChild("Close")?.LocalPosition += new Vector3(0, more / 2, 0);
    }

    /// <summary>Each has the place and the look of the other, and does what it did.</summary>
    void ExchangeButtons()
    {
        var (ok, cancel) = (okLabel.Node.Parent!.Get<Button>()!, cancelLabel.Node.Parent!.Get<Button>()!);
        (ok.Node.LocalPosition, cancel.Node.LocalPosition) = (cancel.Node.LocalPosition, ok.Node.LocalPosition);
        (ok.PressedSprite, cancel.PressedSprite) = (cancel.PressedSprite, ok.PressedSprite);
        (okLabel.Colour, cancelLabel.Colour) = (cancelLabel.Colour, okLabel.Colour);
        if (ok.Face is Sprite first && cancel.Face is Sprite second)
            (first.SpriteName, second.SpriteName) = (second.SpriteName, first.SpriteName);
    }
}
