using System.Globalization;
using Game.Model;
using Game.Net;

namespace Game.Features.Social;

/// <summary>Flowers for another player, which make him more charming. Gold can pay for those that are missing.</summary>
public sealed class PresentController : Component
{
    static readonly int[] Amounts = [9, 99, 999, 9999];

    int itemId;
    FriendRelationDto? dto;

    /// <summary>One of them is ticked; each stands for an amount.</summary>
    [FromFile] public List<CheckBox> checkboxList;

    [FromFile] public CheckBox goldCheckbox;

    /// <summary>Says how many flowers are missing, and what they cost.</summary>
    [FromFile] public Label priceLabel;

    /// <summary>Who gets them.</summary>
    [FromFile] public Label nameLabel;

    int Amount => Amounts[checkboxList.FindIndex(static box => box.IsTicked)];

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
        ShowPrice();
    }

    /// <summary>The flowers may be paid although nobody says so. Who comes back sees what he has before he gives more.</summary>
    protected override void OnCreated() => LinkLoss.Current.Lost += OnClose;

    protected override void OnDestroyed() => LinkLoss.Current.Lost -= OnClose;

    void OnAmount(bool isTicked)
    {
        if (isTicked && dto is not null)
            ShowPrice();
    }

    void ShowPrice()
    {
        var missing = Amount - Held;
        var price = DataCache.getArrayByClsWithoutSort<MallItem>()?.Find(offer => offer.itemId == itemId)?.gold;
        priceLabel.Text = missing > 0 && price is not null
            ? Texts.toText(I18nMessagesManager.gettext("还差{}朵，共{}元宝"), Texts.Number(missing), Texts.Number(missing * price.Value))
            : "";
    }

    void OnDonateBtn()
    {
        var amount = Amount;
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
                if (!IsDestroyed)
                    OnClose();
            });
    }

    void OnClose() => ProxyFriendInfoModuel.ClosePresent();
}
