/*
 * Prices a count of one item at a fixed sum per piece and shows its icon, coloured name and bound.
 */
using Game.Goods;
using Game.Model;

namespace Game.Features.Shop;

/// <summary>Base of those windows that are about one item.</summary>
public abstract class ItemQuantityDialog : QuantityDialog
{
    [FromFile] public ItemCell itemCell;
    [FromFile] public Label nameLabel;

    /// <summary>Of one piece.</summary>
    protected int _cost;

    /// <summary>
    /// Widened before multiplying: 999 pieces at 3,000,000 each would overflow an int.
    /// </summary>
    protected override long CostOf(int count) => (long)count * _cost;

    protected void ShowItem(PackItemDto? stack)
    {
        itemCell.setData(stack);
        nameLabel.Text = stack?.item is { } item ? Texts.createColorText(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(item)) : "";
    }

    protected void Offer(string tip, int bound) => tipLabel.Text = Texts.toText(Translate(tip), bound.ToString());
}
