/*
 * Ticks the box of the current display level and applies another when a box is ticked.
 */
using Game.UI;

namespace Game.Features.Players;

/// <summary>How much the device can show.</summary>
public sealed class SystemSetDisplayContentPane : BaseTabContentView
{
    [FromFile] public CheckBox low;
    [FromFile] public CheckBox mid;
    [FromFile] public CheckBox high;

    /// <summary>
    /// Whatever is neither LOW nor MID ticks the high box.
    /// </summary>
    protected override void OnCreated() =>
        (GameDisplayManager.Instance.GetDisplayLevel() switch { DisplayLevel.LOW => low, DisplayLevel.MID => mid, _ => high }).IsTicked = true;

    void onLow(bool isOn) => Choose(isOn, DisplayLevel.LOW);

    void onMid(bool isOn) => Choose(isOn, DisplayLevel.MID);

    void onHigh(bool isOn) => Choose(isOn, DisplayLevel.HIGH);

    static void Choose(bool isOn, DisplayLevel level)
    {
        // A box that loses its tick reports too, and must not set its own level again.
        if (!isOn)
            return;
        GameDisplayManager.Instance.SetDisplayLevel(level);
        // Vertical sync goes with HIGH alone.
        GameLoop.Current.Host.VerticalSync = level == DisplayLevel.HIGH;
    }
}
