using System.Numerics;

namespace Game.UI;

/// <summary>A coloured text with a line below it, which is a text too. Only the gallery shows one.</summary>
public sealed class LabelWithUnderLine : Component
{
    [FromFile] public Label contentLabel;
    [FromFile] public Label underLineLabel;

    /// <param name="labelColor">Six hex digits.</param>
    public void SetContent(string contentStr, string labelColor, float labelSize, Pivot pivot) =>
        SetContent(contentStr, Vector3.Zero, labelColor, labelSize, pivot);

    /// <inheritdoc cref="SetContent(string, string, float, Pivot)"/>
    public void SetContent(string contentStr, Vector3 localPosition, string labelColor, float labelSize, Pivot pivot)
    {
        contentLabel.Text = Texts.createColorText(contentStr, labelColor);
        // Two of them are as wide as a Chinese character.
        underLineLabel.Text = contentStr == "" ? "" : $"[{labelColor}]{new string('_', 2 * contentStr.Length)}";
        contentLabel.TextHeight = underLineLabel.TextHeight = labelSize;
        contentLabel.Pivot = underLineLabel.Pivot = pivot;
        Node.LocalPosition = localPosition;
    }
}
