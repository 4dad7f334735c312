/*
 * Checks a new name while it is typed and again on confirmation, then asks the server to change
 * it. MyValidator filters single characters, ClickSureBtn tests the whole name and the means to
 * pay, and both report through Refuse. Once the server accepts or refuses, the window closes.
 */
using System.Globalization;
using Game.Features.Social;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Players;

/// <summary>Gives the player another name, for an item or for gold.</summary>
public sealed class PlayerChangeName : Component
{
    [FromFile] public TextInput inputLbl;
    [FromFile] public Label errortLbl;
    [FromFile] public Label buyPriceLbl;

    static RealItem? Price => DataCache.getDtoByCls<GeneralItem>(PriceId) as RealItem;

    static int PriceId => GameRules.GetStaticConfigValue(QVStaticConfigs.PLAYER_MODIFY_NICKNAME, 0);

    protected override void OnCreated()
    {
        inputLbl.Validating += MyValidator;
        buyPriceLbl.Text = Price is not { } item ? "" : I18nMessagesManager.gettext("改名需消耗") + I18nMessagesManager.gettext(item.name) + I18nMessagesManager.gettext("或")
            + item.buyPrice.ToString(CultureInfo.InvariantCulture) + I18nMessagesManager.gettext("元宝", "sum");
    }

    /// <summary>
    /// One item in the pack is enough, otherwise the gold must cover its price. Without a
    /// configured item this is false and no request goes out.
    /// </summary>
    static bool CanPay => Price is { } item && (PacketModel.Instance.getPropNumByID(item.id) > 0 || AppUtils.HasGold(item.buyPrice));

    /// <summary>
    /// Returns the character to accept it, or '\0' to drop it. The old message is cleared first, so
    /// it vanishes with the next accepted character.
    /// </summary>
    char MyValidator(string cutStr, char nextChar)
    {
        errortLbl.Text = "";
        // With no font at all the comparison is null == false, which does not hold, so the
        // character goes on to the next tests.
        if ((inputLbl.Label?.Font ?? Font.Default)?.Has(nextChar) == false)
            return '\0';
        if (!WritableText.IsChinese(nextChar) && !char.IsAsciiLetterOrDigit(nextChar))
            return Refuse(I18nMessagesManager.gettext("角色名称只能含有数字、字母和汉字"));
        return WritableText.WeightOf(cutStr + nextChar) > WritableText.LongestName ? Refuse(I18nMessagesManager.gettext("只能是4-8个字符")) : nextChar;
    }

    char Refuse(string reason)
    {
        errortLbl.Text = reason;
        return '\0';
    }

    void ClickSureBtn()
    {
        var name = inputLbl.Value;
        // Typing is checked against the longest name alone, so a name that is too short is caught
        // here.
        if (WritableText.WeightOf(name) is < WritableText.ShortestName or > WritableText.LongestName)
            Refuse(I18nMessagesManager.gettext("只能是4-8个字符"));
        else if (!CanPay)
            Refuse(I18nMessagesManager.gettext("没有花名册且元宝不足"));
        else
            ServiceRequestAction.requestServer(PlayerService.modify(name), I18nMessagesManager.gettext("修改角色名称中"), _ =>
            {
                PlayerModel.Instance.UpdatePlayerName(PlayerModel.Instance.GetPlayerId(), name);
                ClickCancle();
                TipManager.AddGreenTip(I18nMessagesManager.gettext("改名成功"));
            }, refused: error =>
            {
                TipManager.ShowError(error);
                ClickCancle();
            });
    }

    void ClickCancle() => ProxyPlayerChangeName.Close();
}
