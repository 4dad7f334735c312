/*
 * Shows the VIP star and decides from the player's VIP row, not from the manager's record, whether
 * it is open. RefreshStatus repaints on each call and reports a full hole itself when no countdown
 * runs. A click checks the VIP row again, then either passes the hole on or offers a recharge.
 */
using Game.Features.Recharge;
using Game.Model;
using Game.UI;

namespace Game.Features.Pets;

/// <summary>The star for VIPs, under which pets grow faster.</summary>
public sealed class LingxiBeidouVipHole : LingxiBeidouHole
{
    static readonly Colour Grey = new(0.5f, 0.5f, 0.5f);

    [FromFile] public Sprite vipSprite;
    [FromFile] public Sprite additionUpSprite;
    [FromFile] public Label additionTipLabel;

    static bool isFunOpen => PlayerModel.Instance.GetVip()?.vip is { openVipHole: true };

    public override void RefreshStatus()
    {
        var isOpen = isFunOpen;
        // Fixed text, not computed from the hole's addRateMulit; it matches the 1.5 times named in
        // the question below.
        additionTipLabel.Text = "50%";
        (vipSprite.SpriteName, additionUpSprite.SpriteName) = isOpen ? ("vip", "addition") : ("vipGray", "additionGray");
        holeNameLabel.Colour = additionTipLabel.Colour = isOpen ? Colour.White : Grey;
        msgbox.Active = isOpen;
        if (isOpen && !isCoolDowning)
            OnFinished();
    }

    protected override void OnHoldButtonClicked()
    {
        if (isFunOpen)
            onOpenedHoleClicked?.Invoke(HoleID);
        else
            WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("[FFCC33]帝星[-]需要VIP2才可以开启，可以获得[00CC33]1.5倍[-]的收益，是否现在充值成为[00CC33]VIP2[-]?"),
                I18nMessagesManager.gettext("充值"), static () =>
                {
                    if (ProxyPayModule.CheckOpen())
                        ProxyPayModule.Open(LayerManager.Layer_SubModule);
                });
    }
}
