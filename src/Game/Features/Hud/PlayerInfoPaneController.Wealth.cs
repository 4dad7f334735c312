/*
 * Shows silver, gold, stamina, pact and the VIP badge, and leads to where the player can get more.
 * OnWealthChanged does the drawing, both for the event and for ShowWealth, which first sets the
 * bar's translated name. A changed sum runs from the figure last shown, kept in _silver and _gold,
 * to the new one; the two bars are set at once.
 */
using Game.Features.Recharge;
using Game.Features.Shop;
using Game.Fx;
using Game.UI;

namespace Game.Features.Hud;

/// <content>What the player has, and where he gets more of it.</content>
public sealed partial class PlayerInfoPaneController
{
    const int Flashes = 7, SilverOnOffer = 1000;

    /// <summary>
    /// The sums last shown. 0 also stands for nothing shown yet, so a sum that follows it appears
    /// without counting up or blinking.
    /// </summary>
    int _silver, _gold;

    [FromFile] public Label PointLabel;

    [FromFile] public Slider PointSlider;

    /// <summary>What the bar is called. There is little room beside it.</summary>
    [FromFile] public Label Pact;

    [FromFile] public Label PactLabel;

    [FromFile] public Slider PactSlider;

    [FromFile] public Label SilverLabel;

    [FromFile] public Label GoldLabel;

    [FromFile] public Sprite VipSprite;

    Label IPurse.PointLabel => PointLabel;

    Label IPurse.GoldLabel => GoldLabel;

    void OnWealthChanged(WealthNotify notify)
    {
        ShowSum(SilverLabel, ref _silver, notify.silver);
        ShowSum(GoldLabel, ref _gold, notify.gold);
        ShowShare(PointLabel, PointSlider, notify.point, _player.MostPoint);
        ShowShare(PactLabel, PactSlider, notify.pact, _player.MostPact);
    }

    void OnVip(VipDto vip)
    {
        ShowVip();
        ShowWealth();
    }

    void ShowWealth()
    {
        Pact.Text = I18nMessagesManager.gettext("契印力", "bar");
        OnWealthChanged(_player.GetWealth());
    }

    void ShowVip()
    {
        // A missing VIP record counts as id 0, which gives "vip0"; "vip_off" is used only where
        // gold is sold.
        VipSprite.SpriteName = HudEntries.SellsGold && !_player.isVip() ? "vip_off" : "vip" + (_player.GetVip()?.vipId ?? 0);
        VipSprite.MakePixelPerfect();
    }

    static void ShowSum(Label label, ref int shown, int sum)
    {
        if (shown != 0 && shown != sum)
        {
            // The player sees the sum run to its new value and reads it before it blinks.
            var blinking = label.Node.GetOrAdd<SpriteFlickerEx>();
            // A blink from the change before may still be running and be stopped while the label
            // is hidden, so the label is switched on before the next blink.
            blinking.Stop();
            label.Node.Active = true;
            blinking.Play(Flashes, Pace.Count + blinking.repeatRate);
        }
        // With 500 shown and a new sum of 800 it counts from 500 to 800; with 0 shown it goes from
        // 800 to 800, which is no visible run.
        AppUtils.CountTo(label, shown == 0 ? sum : shown, sum);
        shown = sum;
    }

    static void ShowShare(Label label, Slider bar, int value, int most)
    {
        label.Text = $"{value}/{most}";
        // The cast comes before the division, or 30 of 120 would give 0 and not 0.25. Where the
        // most is 0, the bar is empty.
        bar.Value = most > 0 ? (float)value / most : 0;
    }

    void OnPointBtn() => StaminaForSale.OfferPowerPoint();

    void OnClickAddGold()
    {
        if (HudEntries.SellsGold)
            ProxyPayModule.Open(LayerManager.Layer_Module);
        else
            TipManager.AddRedTip(I18nMessagesManager.gettext("此版本暂不支持充值"));
    }

    void OnClickAddSilver() => ProxyShopModule.OpenBuySilver(SilverOnOffer);
}
