/*
 * Draws two things that move separately: the player's own standing and the privilege page he is
 * reading. OnStart subscribes to the player model, draws the standing and picks the first page.
 * Later payments and level changes redraw the standing through ShowOwn, while _showVip stays on
 * the page he turned to. Rows are looked up by level, and a missing row marks the end of the
 * levels.
 */
using Game.Model;
using Game.UI;

namespace Game.Features.Recharge;

/// <summary>The player's VIP level, what is missing for the next one, and the privileges of each level.</summary>
public sealed class VipModuleController : Component
{
    Vip? _showVip;

    [FromFile] public Sprite currVipLvSprite;
    [FromFile] public Sprite nextVipLvSprite;
    [FromFile] public SceneObject nextVipLvGroup;
    [FromFile] public Label goNextPayLbl;
    [FromFile] public Label maxVipLvTipLbl;
    [FromFile] public Label vipExpLbl;
    [FromFile] public Slider vipBarSprite;
    [FromFile] public Sprite vipLvSprite;
    [FromFile] public Label vipInfoLbl;
    [FromFile] public SceneObject preBtn;
    [FromFile] public SceneObject topPreBtn;
    [FromFile] public SceneObject nextBtn;
    [FromFile] public SceneObject topNextBtn;
    [FromFile] public Sprite preBtnLvSprite;
    [FromFile] public Sprite nextBtnLvSprite;

    static int Paid => PlayerModel.Instance.GetPlayer().newDepositTotal;

    static int Level => PlayerModel.Instance.GetVip()?.vipId ?? 0;

    protected override void OnStart()
    {
        // A payment may arrive long after the player has left the till.
        PlayerModel.Instance.Paid += ShowOwn;
        PlayerModel.Instance.OnVipChanged += OnVipChanged;
        ShowOwn();
        // Level 0 has no page, so a player without VIP starts on page 1.
        _showVip = RowOf(Math.Max(Level, 1));
        ShowVipInfoHandle();
    }

    protected override void OnDestroyed()
    {
        PlayerModel.Instance.Paid -= ShowOwn;
        PlayerModel.Instance.OnVipChanged -= OnVipChanged;
    }

    void OnVipChanged(VipDto vip) => ShowOwn();

    void ShowOwn()
    {
        var level = Level;
        var (own, next) = (RowOf(level), RowOf(level + 1));
        ShowLevel(currVipLvSprite, level);
        nextVipLvGroup.Active = next is not null;
        maxVipLvTipLbl.Text = next is null ? I18nMessagesManager.gettext("已达到最高的VIP等级") : "";
        if (next is not null)
        {
            ShowLevel(nextVipLvSprite, next.id);
            // The gold of the player's own row is the total that leads to the next level: with
            // 1000 there and 300 paid, 700 are missing. The lower bound keeps a total that has run
            // ahead of the level from showing a negative sum.
            goNextPayLbl.Text = Texts.toText(I18nMessagesManager.gettext("再充值{}"), Texts.Number(Math.Max(0, (own?.gold ?? 0) - Paid)));
        }
        handleBar(own);
    }

    void handleBar(Vip? own)
    {
        if (own is null)
            return;
        vipExpLbl.Text = own.IsHighest ? I18nMessagesManager.gettext("满级") : $"{Texts.Number(Paid)}/{Texts.Number(own.gold)}";
        // Without the cast, whole-number division would leave the bar at 0 until it is full.
        vipBarSprite.Value = own.IsHighest ? 1 : (float)Paid / own.gold;
    }

    void ShowVipInfoHandle()
    {
        if (_showVip is not { } page)
            return;
        var next = RowOf(page.id + 1);
        preBtn.Active = topPreBtn.Active = page.id != 1;
        nextBtn.Active = topNextBtn.Active = next is not null;
        ShowLevel(vipLvSprite, page.id);
        ShowLevel(preBtnLvSprite, page.id - 1);
        if (next is not null)
            ShowLevel(nextBtnLvSprite, next.id);
        vipInfoLbl.Text = I18nMessagesManager.gettext(page.description);
    }

    void OnPreBtn() => Turn(-1);

    void OnNextBtn() => Turn(1);

    /// <summary>Level 0 has no privileges and no page.</summary>
    void Turn(int pages)
    {
        // Turning past either end finds no row, or the row of level 0, and leaves the page as it
        // is.
        if (_showVip is null || RowOf(_showVip.id + pages) is not { id: > 0 } page)
            return;
        _showVip = page;
        ShowVipInfoHandle();
    }

    void OnPayBtn()
    {
        // Asked before closing, so that this window stays open when nothing is sold.
        if (!ProxyPayModule.CheckOpen())
            return;
        OnClose();
        ProxyPayModule.Open(LayerManager.Layer_FourModule);
    }

    void OnClose() => ProxyVipModule.Close();

    static Vip? RowOf(int level) => DataCache.getDtoByCls<Vip>(level);

    static void ShowLevel(Sprite sprite, int level)
    {
        sprite.SpriteName = "vip" + Texts.Number(level);
        sprite.MakePixelPerfect();
    }
}
