/*
 * Fills a window with the outcome of a series of gem mixes: successes, failures, silver spent and
 * one line for each entry gained. Open does all the work from a single record, and the close
 * button shuts the window through its proxy.
 */
using Game.Model;

namespace Game.Features.Forging;

/// <summary>Sums up many mixes at once.</summary>
public sealed class GemMixResultController : Component
{
    [FromFile] public Label successLabel;
    [FromFile] public Label failedLabel;
    [FromFile] public Label consumeTongBeiLabel;
    [FromFile] public Label gainItemsContentLabel;

    public void Open(GemAutoMixResultDto dto)
    {
        var times = I18nMessagesManager.gettext(" 次");
        successLabel.Text = I18nMessagesManager.gettext("[F8C460]成功[-]   ") + Texts.Number(dto.successTimes) + times;
        failedLabel.Text = I18nMessagesManager.gettext("[636363]失败[-]   ") + Texts.Number(dto.failTimes) + times;
        consumeTongBeiLabel.Text = Texts.Number(dto.silverConsume);
        // With nothing gained the label keeps the text it had.
        if (dto.items.Count > 0)
            gainItemsContentLabel.Text = string.Join('\n', dto.items.Select(Describe));
    }

    /// <summary>
    /// An item that is no QVItem gets a line without a name, in the colour of quality 0, and still
    /// shows its count.
    /// </summary>
    static string Describe(ItemDto gained)
    {
        var gem = gained.item as QVItem;
        var name = Texts.createColorText(I18nMessagesManager.gettext(gem?.name), PackItemUtils.GetColorByItemQualityToString(gem?.quality ?? 0));
        return I18nMessagesManager.gettext("[549686]获得[-]   ") + name + "  " + Texts.Number(gained.itemCount) + I18nMessagesManager.gettext("个");
    }

    void OnCloseButtonClicked() => ProxyGemMixResultModule.Close();
}
