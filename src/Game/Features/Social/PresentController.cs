/*
 * Lets the player give another player one of four amounts of an item. Open stores the receiver and
 * the item's id and labels the boxes; the donate button then compares the ticked amount with what
 * is held, and either refuses or sends a request. The window closes on a refusal at once,
 * otherwise in the callback of the request.
 */
using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>Flowers for another player, which make him more charming. Gold can pay for those that are missing.</summary>
public sealed class PresentController : Component
{
    /// <summary>
    /// Matched to checkboxList by position, both for the labels and for the choice, so the boxes
    /// must be in this order.
    /// </summary>
    static readonly int[] Amounts = [9, 99, 999, 9999];

    int itemId;
    FriendRelationDto? dto;

    /// <summary>One of them is ticked; each stands for an amount.</summary>
    [FromFile] public List<CheckBox> checkboxList;

    [FromFile] public CheckBox goldCheckbox;

    /// <summary>Who gets them.</summary>
    [FromFile] public Label nameLabel;

    /// <summary>
    /// Looked up anew at each read. It needs itemId, so Open has to come first.
    /// </summary>
    int Held => PacketModel.Instance.getPropNumByID(itemId);

    public void Open(FriendRelationDto _dto)
    {
        (dto, itemId) = (_dto, (int)GameRules.getBaseFactor(QVStaticConfigs.DONATE_PROP_ID, 0));
        nameLabel.Text = _dto.player?.nickname ?? "";
        foreach (var (box, amount) in checkboxList.Zip(Amounts))
        {
            var text = amount.ToString(CultureInfo.InvariantCulture);
            box.Node.GetBelow<Label>()!.Text = Held < Amounts[0] ? Texts.createColorText(text, "FF0000") : text;
        }
    }

    void OnDonateBtn()
    {
        var amount = Amounts[checkboxList.FindIndex(static box => box.IsTicked)];
        // With 50 held and 99 ticked this is false: without the gold box the gift is refused, with
        // it the request goes out with true as its last argument.
        var isEnough = Held >= amount;
        if (!isEnough && !goldCheckbox.IsTicked)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("物品不足,不能赠送"));
            OnClose();
        }
        else if (dto?.player is { } player)
            ServiceRequestAction.requestServer(FriendService.donate(player.id, amount, !isEnough), I18nMessagesManager.gettext("赠送物品"), _ =>
            {
                TipManager.AddGreenTip(Texts.toText(
                    I18nMessagesManager.gettext("送给{}{}朵玫瑰，你们的友谊天长地久"), player.nickname, amount.ToString(CultureInfo.InvariantCulture)));
                // The window may be gone by the time of the callback; the tip is shown regardless.
                if (!IsDestroyed)
                    OnClose();
            });
    }

    void OnClose() => ProxyFriendInfoModuel.ClosePresent();
}
