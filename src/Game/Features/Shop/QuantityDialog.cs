using System.Globalization;
using Game.UI;

namespace Game.Features.Shop;

/// <summary>
/// Base of the windows in which the player says how many. The number stays between 1 and the bound, and the cost follows it.
/// </summary>
public abstract class QuantityDialog : Component
{
    /// <summary>The number, to be typed or stepped.</summary>
    [FromFile] public TextInput countLabel;

    [FromFile] public Label tipLabel;
    [FromFile] public Label okLabel;
    [FromFile] public Sprite CostSprite;
    [FromFile] public Label CostLabel;

    /// <summary>The bound.</summary>
    protected int _maxCount;

    protected int Count
    {
        get => int.TryParse(countLabel.Value, NumberStyles.Integer, CultureInfo.InvariantCulture, out var count) ? count : 0;
        set => countLabel.Value = value.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnUpdate()
    {
        if (!countLabel.IsSelected || countLabel.Value != "")
            Correct();
        // Who comes back to the number types a new one.
        if (!countLabel.IsSelected)
            countLabel.Propose(countLabel.Value);
    }

    protected abstract long CostOf(int count);

    protected static string Translate(string text) => I18nMessagesManager.gettext(text);

    protected virtual void OnAddBtn()
    {
        Count = Math.Min(_maxCount, Math.Max(1, Count) + 1);
        Correct();
    }

    protected virtual void OnSubBtn()
    {
        Count = Math.Max(1, Count - 1);
        Correct();
    }

    /// <summary>Where nothing is possible the number is 0.</summary>
    protected void Correct()
    {
        // A number too long to read is too large, not wrong.
        var typed = countLabel.Value.Length > 9 && countLabel.Value.All(char.IsAsciiDigit) ? int.MaxValue : Count;
        Count = Math.Min(_maxCount, Math.Max(1, typed));
        CostLabel.Text = AppUtils.SumText(CostOf(Count));
    }
}
