using System.Globalization;
using Game.Battle;
using Game.Features.Activities;
using Game.Features.MainWindow;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>
/// Prizes after a battle. The player sees them, then they are turned over and mixed, and he picks: the server says what lay
/// there. The first pick is free. When the screen goes, however that happens, the battle's stage goes with it.
/// </summary>
public sealed class MainPremiusView : Component
{
    const string Countdown = "premiusView";
    const long time = 120_000;
    const int NoWindow = -1, MostDraws = 3;

    /// <summary>Where the hint stands when another draw must be paid for, and when it is free or all is over.</summary>
    const float PaidHintY = 27, FreeHintY = 4.5f;

    DrawAction? drawAction;
    Action? CallBackDestroyBattleScene;

    [FromFile] public Label timeLbl;
    [FromFile] public Label needGold;
    [FromFile] public Button refreshBtn;
    [FromFile] public Label refreshLbl;
    [FromFile] public SceneObject beginBtn;
    [FromFile] public List<PremiusItem> premiumsArray;

    public string gameVideoId { get; private set; } = "";

    /// <summary>The number of the next draw.</summary>
    public int hadExtractCount { get; private set; } = 1;

    /// <summary>One prize is drawn at a time, whichever card the player clicks.</summary>
    public bool IsDrawing { get; set; }

    public void SetData(DrawAction drawAction, Action backDestroyBattle, string gameVideoId)
    {
        this.drawAction = drawAction;
        CallBackDestroyBattleScene = backDestroyBattle;
        this.gameVideoId = gameVideoId;
        if (drawAction.type == DrawAction.DrawType_COPY)
            CopyModel.Instance.Rest();
        (ProxyMainPremiusView.IsInPremiumState, ProxyMainPremiusView.premiumsWindowId) = (true, NoWindow);
        CoolDownManager.Instance.SetupCoolDown(Countdown, time, ShowTime, ClosePremiusView);
        FillCards();
        refreshBtn.Node.Active = drawAction.refreshable;
        if (!drawAction.refreshable)
            beginBtn.LocalPosition = beginBtn.LocalPosition with { X = 0 };
        refreshLbl.Text = drawAction.refreshFee.ToString(CultureInfo.InvariantCulture) + I18nMessagesManager.gettext("元宝刷新");
        needGold.Text = I18nMessagesManager.gettext(drawAction.refreshable ? "刷新奖励或开始领奖" : "请先点击开始领奖");
    }

    public void OnClickBeginBtn()
    {
        SetNeedGold();
        refreshBtn.Node.Active = beginBtn.Active = false;
        CoolDownManager.Instance.ResetCoolDownTime(Countdown, time);
        foreach (var card in premiumsArray)
            card.Begin();
    }

    /// <summary>The impatient see the cards mixed faster.</summary>
    public void OnClickChangeItemMoveSpeed()
    {
        foreach (var card in premiumsArray)
            card.HurryUp();
    }

    public void OnClickRefreshBtn()
    {
        if (drawAction is null)
            return;
        if (PlayerModel.Instance.GetWealth().gold < drawAction.refreshFee)
        {
            ProxyMainPremiusView.premiumsWindowId = WindowManager.openConfirmWindowUserDefault(
                I18nMessagesManager.gettext("元宝不足，是否确定前往充值"), I18nMessagesManager.gettext("确定"), static () => ProxyPayModule.Open(LayerManager.Layer_SubModule));
            return;
        }
        ServiceRequestAction.requestServer(DrawService.refresh(gameVideoId), "Refreshing", prizes =>
        {
            drawAction.items = [.. prizes.items.OfType<ItemDto>()];
            if (IsDestroyed)
                return;
            CoolDownManager.Instance.ResetCoolDownTime(Countdown, time);
            FillCards();
        }, refused: TipManager.ShowError);
    }

    /// <summary>Goes the whole way back to the world.</summary>
    public void ClosePremiusView()
    {
        ProxyMainPremiusView.Close();
        // A full bag may have been opened from here.
        ProxyMainModule.Close();
        TakeBattleDown();
    }

    /// <summary>Whatever he draws, it fits.</summary>
    internal bool HasRoom => drawAction!.items.TrueForAll(static prize => PacketModel.Instance.HasRoomFor((prize.itemId, prize.itemCount)));

    internal void CountDraw(List<ItemDto> drawn)
    {
        foreach (var prize in drawn)
            drawAction!.items.Remove(drawAction.items.Find(lying => (lying.itemId, lying.itemCount) == (prize.itemId, prize.itemCount))!);
        hadExtractCount++;
        SetNeedGold();
    }

    protected override void OnDestroyed()
    {
        CoolDownManager.Instance.CancelCoolDown(Countdown);
        WindowManager.CloseViewByWindowHandleID(ProxyMainPremiusView.premiumsWindowId);
        (ProxyMainPremiusView.IsInPremiumState, ProxyMainPremiusView.premiumsWindowId) = (false, NoWindow);
        if (drawAction is null)
            return;
        // Nobody loses his free draw by leaving early.
        if (hadExtractCount == 1 && !IsDrawing)
            ServiceRequestAction.requestServer(DrawService.receiveAd(gameVideoId), I18nMessagesManager.gettext("抽奖中"), refused: TipManager.ShowError);
        // Somebody else has closed the screen; a battle that has begun meanwhile must stay.
        if (BattleManager.Instance.GetCurrentGameVideo()?.id == gameVideoId)
            TakeBattleDown();
    }

    void TakeBattleDown()
    {
        var takeDown = CallBackDestroyBattleScene;
        CallBackDestroyBattleScene = null;
        takeDown?.Invoke();
    }

    void FillCards()
    {
        for (var i = 0; i < premiumsArray.Count; i++)
            premiumsArray[i].SetMainPremium(this, drawAction?.items.ElementAtOrDefault(i));
        refreshBtn.Node.Means(drawAction?.items);
    }

    void ShowTime(long left) =>
        timeLbl.Text = Texts.createColorText((left / 1000).ToString(CultureInfo.InvariantCulture), "2aff00") + I18nMessagesManager.gettext("s后自动关闭界面");

    void SetNeedGold()
    {
        var price = drawAction?.fallGroup?.drawPrices.ElementAtOrDefault(hadExtractCount - 1) ?? 0;
        needGold.Text = I18nMessagesManager.gettext((price, hadExtractCount) switch
        {
            (0, 1) => "点击图标获取一件宝物",
            (0, _) => "本次全部完成",
            (_, > MostDraws) => "奖励已达上限，请退出",
            _ when RewardAdManager.HasAdvertisements => "观看广告完成可获得一件宝物",
            _ => "还可以再翻一张",
        });
        needGold.Node.LocalPosition = needGold.Node.LocalPosition with { Y = price == 0 ? FreeHintY : PaidHintY };
    }
}
