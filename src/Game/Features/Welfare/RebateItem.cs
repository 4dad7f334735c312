/*
 * Shows one day's gold in the state it is given, and on a touch hands itself to the claim
 * callback, so that the receiver can read itemId.
 */
using System.Globalization;

namespace Game.Features.Welfare;

/// <summary>
/// Ready shows the button and Claimed the line across; Ahead shows neither, so a day to come has
/// just its texts.
/// </summary>
enum RebateState { Ahead, Ready, Claimed }

/// <summary>What the bowl gives on one of the days.</summary>
public sealed class RebateItem : Component
{
    Action<RebateItem>? _claim;

    [FromFile] public Label dayLbl;
    [FromFile] public Label goldLbl;
    [FromFile] public Button getButtonGO;

    /// <summary>Over what has been claimed.</summary>
    [FromFile] public SceneObject cutline;

    public int itemId { get; private set; }

    internal void Show(int id, int day, int gold, RebateState state, Action<RebateItem> claim)
    {
        (itemId, _claim) = (id, claim);
        dayLbl.Text = Texts.toText(I18nMessagesManager.gettext("第 {} 天"), day.ToString(CultureInfo.InvariantCulture));
        goldLbl.Text = gold.ToString(CultureInfo.InvariantCulture) + I18nMessagesManager.gettext(" 元宝");
        getButtonGO.Node.Active = state == RebateState.Ready;
        cutline.Active = state == RebateState.Claimed;
    }

    void OnGetClick() => _claim?.Invoke(this);
}
