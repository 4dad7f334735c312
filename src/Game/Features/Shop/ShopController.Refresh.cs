using System.Globalization;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Shop;

/// <content>New goods before their time. Whoever carries the right blessing gets them without watching an advertisement.</content>
public sealed partial class ShopController
{
    const int AD_COOLDOWN_TIME = 300;
    const string CooldownKey = "ShopAdCooldown", SavedAtKey = "ShopAdLastTime";

    /// <summary>Tells how long it has to wait.</summary>
    [FromFile] public Button refreshBtn;

    /// <summary>Seconds until the player may ask again, also after a new start of the game.</summary>
    static int Cooldown => long.TryParse(Preferences.GetText(SavedAtKey), CultureInfo.InvariantCulture, out var savedAt)
        ? DeviceWait.Left(savedAt + Preferences.GetInt(CooldownKey), CurrentTimestamp, AD_COOLDOWN_TIME) : 0;

    static long CurrentTimestamp => GameLoop.Current.Clock.GetUtcNow().ToUnixTimeSeconds();

    static void SaveCooldown(int seconds)
    {
        Preferences.Set(CooldownKey, seconds);
        Preferences.Set(SavedAtKey, CurrentTimestamp.ToString(CultureInfo.InvariantCulture));
        Preferences.Flush();
    }

    void ShowCooldown()
    {
        var seconds = Cooldown;
        refreshBtn.Caption!.Text = seconds > 0
            ? string.Create(CultureInfo.InvariantCulture, $"{seconds / 60:00}:{seconds % 60:00}")
            : I18nMessagesManager.gettext(RewardAdManager.HasAdvertisements ? "看广告刷新" : "刷新");
    }

    void OnRefreshBtn()
    {
        if (Cooldown > 0)
            TipManager.AddRedTip(I18nMessagesManager.gettext(RewardAdManager.HasAdvertisements ? "广告冷却中，请等待" : "刷新冷却中，请等待"));
        else if (ShopModel.Instance.getGoods().Exists(static item => item is RandomShopItemDto { remainBuyTimes: > 0, shopItem: RandomShopItem { valueable: true } }))
            WindowManager.openConfirmWindowUserDefault(I18nMessagesManager.gettext("提示", "question"),
                I18nMessagesManager.gettext("商店中有贵重物品尚未购买，是否确定刷新？"), I18nMessagesManager.gettext("刷新"), Refresh);
        else
            Refresh();
    }

    void Refresh()
    {
        if (_shopInfo is not { } shop)
            return;
        RewardAdManager.GoOnWithBlessing(isWatched =>
        {
            // From now on: the answer may be lost, and the new goods are there all the same.
            Wait(AD_COOLDOWN_TIME);
            ShopModel.Instance.refreshRandomShop(shop.id, isWatched, ShowRandomItem, wait =>
            {
                if (wait < 0)
                    TipManager.AddWhiteTip(I18nMessagesManager.gettext("商店刷新成功！"));
                else
                    Wait(AD_COOLDOWN_TIME - wait);
            }, error =>
            {
                if (error is not NoAnswer)
                    Wait(0);
                TipManager.ShowError(error);
            });
        }, static () => { });

        void Wait(int seconds)
        {
            SaveCooldown(seconds);
            if (!IsDestroyed)
                ShowCooldown();
        }
    }
}
