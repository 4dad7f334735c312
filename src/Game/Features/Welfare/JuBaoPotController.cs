/*
 * Shows one of the treasure bowls at a time, with its price, its rebates and the time, and lets
 * the player buy it or claim from it. Choose sets the tier and loads its configuration row;
 * UpdateRebateBtnState then draws what the player's model knows of that bowl. Buying and claiming
 * go to the server, and on success the model is asked to update. Its event leads back to
 * UpdateRebateBtnState, while ShowTime also runs every second.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Game.Features.Recharge;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Welfare;

/// <summary>A bowl that gives back more gold than was put into it, some each day. There are three; newcomers can buy them.</summary>
public sealed partial class JuBaoPotController : Component
{
    CellList<RebateItem> _rebates = null!;
    Cornucopia? _row;
    /// <summary>
    /// Counts from 1: it is the id of the configuration row, and less one the index into the tabs
    /// and the VIP list.
    /// </summary>
    int curInvestType = 1;

    /// <summary>From the smallest bowl to the largest.</summary>
    [FromFile] public List<CheckBox> tabBar;

    [FromFile] public Button juBaoBtn;
    [FromFile] public Label investGoldLbl;
    [FromFile] public Label investTipsLbl;

    /// <summary>How long it is still on sale, or since when the player has it.</summary>
    [FromFile] public Label timeTipLbl;

    [FromFile] public SceneObject vipTipsLbl;
    [FromFile] public Grid rebateItemAnchor;

    static PlayerModel Player => PlayerModel.Instance;

    /// <summary>
    /// False too when the VIP data is missing or its list is too short for the tier.
    /// </summary>
    bool IsAllowed => Player.GetVip()?.vip?.cornucopia.ElementAtOrDefault(curInvestType - 1) is true;

    protected override void OnStart()
    {
        _rebates = new(rebateItemAnchor, "Prefabs/Module/JuBaoPot/RebateItem");
        CallEverySecond(ShowTime);
        // Starts at the bowl the model names, or at the first when there is no rebate or no tab
        // for that level.
        Choose(Player.HasRebateItem() && Player.CornucopiaRebateLevel <= tabBar.Count ? Player.CornucopiaRebateLevel : 1);
        Player.OnShowOrHideJuBaoBtnCallBack += UpdateRebateBtnState;
        Player.OnVipChanged += OnVipChanged;
    }

    protected override void OnDestroyed()
    {
        // Undoes the subscriptions of OnStart; otherwise the player's model would go on calling a
        // destroyed screen.
        Player.OnShowOrHideJuBaoBtnCallBack -= UpdateRebateBtnState;
        Player.OnVipChanged -= OnVipChanged;
    }

    void OnVipChanged(VipDto vip) => vipTipsLbl.Active = !IsAllowed;

    static string Text(string text) => I18nMessagesManager.gettext(text);

    /// <summary>The text leaves room for the time.</summary>
    [GeneratedRegex(" {3,}")]
    private static partial Regex Gap { get; }

    void OnPrimary() => Choose(1);

    void OnMiddle() => Choose(2);

    void OnSenior() => Choose(3);

    void Choose(int tier)
    {
        curInvestType = tier;
        tabBar[tier - 1].IsTicked = true;
        vipTipsLbl.Active = !IsAllowed;
        _row = DataCache.getDtoByCls<Cornucopia>(tier);
        if (_row is null)
        {
            Log.Error($"No cornucopia {tier}");
            return;
        }
        var unit = Text(" 元宝");
        investGoldLbl.Text = $"{_row.putGold}{unit}";
        investTipsLbl.Text = $"{_row.rate}%\n{_row.extraGold}{unit}";
        UpdateRebateBtnState();
    }

    /// <summary>Shows what the server has told about the player's bowls.</summary>
    void UpdateRebateBtnState()
    {
        // A server answer can arrive after the screen is destroyed, and without a configuration
        // row there is nothing to draw.
        if (IsDestroyed || _row is not { } row)
            return;
        var bowl = Player.GetPlayerCornucopiaBodyDto(curInvestType);
        juBaoBtn.IsUsable = bowl is null;
        juBaoBtn.Caption!.Text = Text(bowl is null ? "聚宝" : "已聚宝");
        ShowTime();
        // The three lists run in parallel and the shortest sets the number of cells. Days are
        // stored from 0 and shown from 1. Claimed is tested before ready, so a rebate found in
        // both lists counts as claimed.
        _rebates.Fill(row.daysID.Zip(row.days, row.takeGold), (item, rebate) => item.Show(
            rebate.First, rebate.Second + 1, rebate.Third,
            bowl?.finishs.Contains(rebate.First) is true ? RebateState.Claimed : bowl?.rewards.Contains(rebate.First) is true ? RebateState.Ready : RebateState.Ahead,
            ProcessRebateMessage));
    }

    void ShowTime()
    {
        // An owned bowl comes first, so its owner sees the days even after the sale has ended; a
        // stored day of 2 is shown as 3. Otherwise the text says that the sale is over or counts
        // down, never below zero.
        if (Player.GetPlayerCornucopiaBodyDto(curInvestType) is { } bowl)
            timeTipLbl.Text = Text("已聚宝 {0} 天").Replace("{0}", Texts.createColorText((bowl.activityDay + 1).ToString(CultureInfo.InvariantCulture), "00FF00"));
        else if (Player.IsCornucopiaOverdue)
            timeTipLbl.Text = Text("聚宝时间已过，无法聚宝");
        else
            timeTipLbl.Text = Gap.Replace(
                Text("如果没有宝物，聚宝盆将在                      后消失"),
                $" [FFC731]{DateUtil.getVipTime(Math.Max(0, CoolDownManager.Instance.GetRemainTime(PlayerModel.CornucopiaTimer) / 1000))}[-] ");
    }

    void OnJuBaoClick()
    {
        // The row is captured here, so the confirmed purchase is for the bowl that was on show
        // when the button was pressed.
        if (_row is not { } row)
            return;
        if (Player.IsCornucopiaOverdue)
            TipManager.AddRedTip(Text("聚宝时间已过，无法聚宝"));
        else if (IsAllowed)
            WindowManager.openConfirmWindowUserDefault(
                Text("聚宝"), Texts.toText(Text("本级别聚宝，需要花费{}元宝"), row.putGold.ToString(CultureInfo.InvariantCulture)), Text("聚宝"), () => Buy(row), Text("取消"));
        else
            WindowManager.openConfirmWindowUserDefault(
                Text("当前的权限不足,提升VIP等级可选择更优惠的聚宝盆"), Text("查看特权"), static () => ProxyVipModule.Open(LayerManager.Layer_FourModule));
    }

    void Buy(Cornucopia row)
    {
        // The request is sent only if the check finds enough gold; the last argument offers the
        // way to recharge.
        if (GoldCheck.Covers(row.putGold, Text("元宝不足，请先充值"), ProxyNewBiePanel.LeaveForRecharge))
            ServiceRequestAction.requestServer(CornucopiaService.cornucopia(row.id), Text("申请聚宝"), _ =>
            {
                TipManager.AddGreenTip(Text("聚宝成功,记得来收获奖励哦"));
                Player.UpdateCornucopia(isAwaited: true);
            }, refused: TipManager.ShowError);
    }

    void ProcessRebateMessage(RebateItem item)
    {
        // Bowl, rebate and amount are read before the request, since the player may change the tab
        // before the answer comes.
        var (bowl, rebate, gold) = (Player.GetPlayerCornucopiaBodyDto(curInvestType), item.itemId, item.goldLbl.Text);
        ServiceRequestAction.requestServer(CornucopiaService.reward(curInvestType, rebate), Text("领取聚宝返利"), _ =>
        {
            TipManager.AddGreenTip(Text("领取到") + gold);
            // Moves the rebate from ready to claimed in the local data, so the redraw is right
            // without waiting for the update requested below.
            bowl?.rewards.Remove(rebate);
            bowl?.finishs.Add(rebate);
            UpdateRebateBtnState();
            Player.UpdateCornucopia(isAwaited: true);
        }, refused: TipManager.ShowError);
    }

    void OnHelpClick() => AppUtils.ShowHelpWindow(Known.HelpDesc.Cornucopia);
}
