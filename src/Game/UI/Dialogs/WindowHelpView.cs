using System.Numerics;

namespace Game.UI;

/// <summary>A text to read, on a sheet that is as high as the text needs.</summary>
public sealed class WindowHelpView : DialogView
{
    [FromFile] public Label Title;
    [FromFile] public Sprite Sheet;

    /// <summary>Shows the text, or as much of it as the window can hold.</summary>
    [FromFile] public Panel Text;

    public new void Open(string msg, Action<bool> closeCallBack)
    {
        base.Open(msg, closeCallBack);
        var height = infoLabel.UnitSize.Y * infoLabel.Size.Y + 2 * Text.ClipSoftness.Y;
        var spare = Math.Max(0, Text.ClipSize.Y - height);
        Sheet.Size -= new Vector2(0, spare);
        Text.ClipSize -= new Vector2(0, spare);
        infoLabel.Node.LocalPosition -= new Vector3(0, spare / 2, 0);
    }
}
