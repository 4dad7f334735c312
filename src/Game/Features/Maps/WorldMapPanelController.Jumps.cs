using Game.Model;

namespace Game.Features.Maps;

/// <content>How many jumps by the map the player has left today, and what the next one costs.</content>
public sealed partial class WorldMapPanelController
{
    [FromFile] public SceneObject transmitPanel;
    [FromFile] public Label transmitTip;
    [FromFile] public Label transmitCd;

    /// <summary>A day's jumps without a fee; below 0 for any number.</summary>
    internal static int FreeJumps => PlayerModel.Instance.GetPlayer().vip?.vip?.freeTransmitTimes ?? 0;

    /// <summary>In silver.</summary>
    internal static int FeeOfJump => GameRules.GetStaticConfigValue(QVStaticConfigs.TRANSMIT_FEE, 0);

    void OnVipChanged(VipDto vip) => handleTransmitCd();

    void handleTransmitCd()
    {
        transmitPanel.Active = dto is { showTransmit: true };
        if (dto is not { } region)
            return;
        var free = FreeJumps;
        var left = Math.Max(0, free - region.transimitTimes);
        (transmitTip.Text, transmitCd.Text) = (region.showTransmit, free) switch
        {
            (false, _) => (I18nMessagesManager.gettext("当前尚未学会遁地术"), ""),
            (_, < 0) => (I18nMessagesManager.gettext("今天免费次数： 无限"), I18nMessagesManager.gettext("免费")),
            _ when left > 0 => (Texts.toText(I18nMessagesManager.gettext("今天免费次数： {}/{}"), $"{left}", $"{free}"), I18nMessagesManager.gettext("免费")),
            _ => (Texts.toText(I18nMessagesManager.gettext("[FF0000]今天免费次数： {}/{}[-]"), $"{left}", $"{free}"), $"{FeeOfJump}"),
        };
    }
}
