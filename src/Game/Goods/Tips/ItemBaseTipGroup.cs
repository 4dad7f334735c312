/*
 * Holds the frame and the building blocks of item tips. A caller uses show, which empties the
 * buffer, lets the subclass fill it in initUI and hands the finished text to the label. The
 * helpers only append, so a subclass sets the layout by the order of its calls. Since the buffer
 * belongs to the instance, one tip must be finished before the same group starts another.
 */
using System.Text;
using Game.Model;

namespace Game.Goods;

/// <summary>The lines that the descriptions of all items are made of.</summary>
abstract class ItemBaseTipGroup
{
    protected const string White = "FFFFFF", Gold = "FED36A", Red = "FF0000";

    /// <summary>
    /// Outlives a single tip, because ItemTipManager keeps its groups and reuses them.
    /// </summary>
    readonly StringBuilder _text = new();

    public void show(PackItemDto itemDto, QVItem item, Label label, PetDto? pet, bool needToShowRaritys)
    {
        // Without this the new tip would follow the text of the last one.
        _text.Clear();
        initUI(itemDto, item, pet, needToShowRaritys);
        // Nobody scrolls to an empty line at its end.
        label.Text = _text.ToString().TrimEnd('\n');
    }

    protected static int Grade => PlayerModel.Instance.GetPlayerGrade();

    /// <summary>
    /// Called by show between clearing and reading the buffer; what is appended at other times
    /// doesn't reach a label.
    /// </summary>
    protected abstract void initUI(PackItemDto itemDto, QVItem item, PetDto? pet, bool needToShowRaritys);

    protected static string Translate(string text) => I18nMessagesManager.gettext(text);

    /// <summary>
    /// Adds no line break, so several colours can share a line; whoever ends the line appends it.
    /// </summary>
    protected void Add(string text) => _text.Append(text);

    /// <summary>A whole line in one colour.</summary>
    protected void addLabel(string label, string color) => Add(Texts.createColorText(label, color) + "\n");

    /// <summary>A line with what a value is called, and the value.</summary>
    protected void addRichText(string title, string titleColor, string context, string contextColor) =>
        Add(Texts.createColorText(title, titleColor) + Texts.createColorText(context, contextColor) + "\n");

    /// <summary>
    /// Gives an empty line only if the text before it has ended its own. Two calls with nothing
    /// between them give two empty lines.
    /// </summary>
    protected void addSpaceHeight() => Add("\n");

    protected void addName(QVItem item) => addLabel(I18nMessagesManager.gettext(item.name), PackItemUtils.getNameColorStr(item));

    protected void addType(QVItem item) => addRichText(Translate("物品类型:"), White, PackItemUtils.getTypeStr(item), Gold);

    /// <summary>Red while the player's level is not among those that the item is for.</summary>
    protected void addlevel(QVItem item)
    {
        // A lower limit of 0 or 1 drops the line, whatever the upper limit is.
        if (item.levelLowerLimit < 2 || item.itemType == QVItem.ItemType_Gem)
            return;
        // An upper limit of 0 means none. Limits 20 and 0 read 20 and fit from there on; 20 and 40
        // read 20~40 and turn red at level 41.
        var hasUpperLimit = item.levelUpperLimit != 0;
        var levels = hasUpperLimit ? $"{item.levelLowerLimit}~{item.levelUpperLimit}" : item.levelLowerLimit.ToString();
        var fits = Grade >= item.levelLowerLimit && (!hasUpperLimit || Grade <= item.levelUpperLimit);
        addRichText(Translate("等级需求: "), White, levels, fits ? Gold : Red);
    }

    protected void addoverlayTip(QVItem item)
    {
        if (item.maxOverlay > 1)
            addRichText(Translate("可堆叠: "), White, "1~" + item.maxOverlay, Gold);
    }

    protected void addDesc(QVItem item)
    {
        if (!string.IsNullOrEmpty(item.description))
            addLabel(I18nMessagesManager.gettext(item.description), "FF9900");
    }

    protected void addPrice(QVItem item)
    {
        // Only a negative price means unsellable; 0 is shown as a price.
        if (item.salePrice < 0)
            addLabel(Translate("无法出售"), Gold);
        else
            addRichText(Translate("出售价格: "), White, item.salePrice + I18nMessagesManager.gettext("铜贝", "sum"), Gold);
    }

    protected void addMaterialTip(int propertyId, int propertyValue)
    {
        const string colour = "5FFFC5";
        // An id of 0 or less, or one that the cache doesn't know, adds no line. For a percentage,
        // 250 reads +2.5%.
        if (propertyId > 0 && DataCache.getDtoByCls<QVProperty>(propertyId) is { } property)
            addRichText(I18nMessagesManager.gettext(property.name), colour, " +" + ValueOf(property, propertyValue), colour);
    }

    /// <summary>Percentages are kept in hundredths.</summary>
    protected static string ValueOf(QVProperty property, int value) => property.percent ? value / 100f + "%" : value.ToString();

    /// <summary>What most descriptions begin with.</summary>
    protected void AddHead(QVItem item)
    {
        // The level and stacking lines may be missing, so the head has no fixed height.
        addName(item);
        addSpaceHeight();
        addType(item);
        addlevel(item);
        addoverlayTip(item);
    }
}
