/*
 * Draws this month's sign-in board from the shared check-in record that ProxySignBoardModule
 * holds. Refresh redraws the whole board from that record and from _chosenDay, so a handler
 * changes one of the two and then calls it. A tap on a day moves the choice; a tap on a box shows
 * its contents or, when it is due, asks the server for the reward and notes the answer in the
 * record. OnCreated must make both cell lists before it subscribes and loads, since Refresh fills
 * them.
 */
using System.Globalization;
using Game.Features.Recharge;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.Activities;

/// <summary>The month as a calendar in which the player signs in each day, and rewards for many days.</summary>
public sealed partial class SignBoardInfo : BaseTabContentView
{
    /// <summary>Where the boxes stand on the bar.</summary>
    static readonly float[] Marks = [0.153f, 0.364f, 0.576f, 0.788f, 1];

    CellList<SignDayItem> _days = null!;
    CellList<SignBoardBoxController> _boxes = null!;
    /// <summary>
    /// Day of the month, from 1; it is 0 until the first Refresh puts it on today.
    /// </summary>
    int _chosenDay;

    /// <summary>The board's; the next one turns it.</summary>
    DateTime _date;

    [FromFile] public Label CurrentMonthLbl;
    [FromFile] public Label AccumulativeInMonth;
    [FromFile] public Grid calendarPanel;

    /// <summary>What the chosen day brings.</summary>
    [FromFile] public Label rewardLbl;

    [FromFile] public ScrollView RewardView;

    /// <summary>For those who get less than a VIP.</summary>
    [FromFile] public SceneObject VipBtn;

    [FromFile] public Button DailyBtn;
    [FromFile] public Button ShareBtn;
    [FromFile] public SceneObject dailyBtnEff;
    [FromFile] public SceneObject shareBtnEff;
    [FromFile] public Grid accumulativeTable;
    [FromFile] public Sprite loadingSprite;
    [FromFile] public ShowItemTipController showTipController;

    /// <summary>
    /// Read anew at each use and possibly null, so callbacks that run later must check it again.
    /// </summary>
    static PlayerCheckInDto? Record => ProxySignBoardModule.checkInfoDto;

    /// <summary>
    /// Cut to the date, so that it differs from _date only when the day has changed.
    /// </summary>
    static DateTime Today => SystemTimeManager.GetDateTime().Date;

    /// <summary>The player looks at today.</summary>
    bool IsCurrentDay => _chosenDay == Today.Day;

    protected override void OnCreated()
    {
        _days = new(calendarPanel, "Prefabs/Module/SignBoardPrefab/dayItemPrefab");
        _boxes = new(accumulativeTable, "Prefabs/Module/SignBoardPrefab/BoxItem");
        HideTip();
        ProxySignBoardModule.Loaded += Refresh;
        ProxySignBoardModule.Load(onError: TipManager.ShowError);
        CallLater(Retry, RetryPause, RetryPause);
    }

    /// <summary>
    /// The event is reached through the module's type and outlives this view; without this it would
    /// go on calling a destroyed board.
    /// </summary>
    protected override void OnDestroyed() => ProxySignBoardModule.Loaded -= Refresh;

    void Refresh()
    {
        // A reward's answer calls this without a check of its own, and it may come after the view
        // has closed.
        if (IsDestroyed || Record is not { } record)
            return;
        // Sunday counts as 0, so the weekday of the first is also the number of blank cells before
        // it. A month of 30 days that begins on a Wednesday (3) fills the cells with -2 to 30:
        // three blanks, then day 1 in the fourth place.
        var (today, first) = (Today, new DateTime(Today.Year, Today.Month, 1));
        // On the first call, or once midnight has passed, the choice jumps to today; otherwise the
        // player's choice outlasts the redraw.
        if (_date != today)
            (_date, _chosenDay) = (today, today.Day);
        CurrentMonthLbl.Text = $"[ff7e3e]{today.Year}{I18nMessagesManager.gettext("年")}{today.Month}{I18nMessagesManager.gettext("月[-]")}";
        AccumulativeInMonth.Text = record.accumulateCount.ToString(CultureInfo.InvariantCulture);
        // Days of the last month keep the places before the first one.
        _days.Fill(Enumerable.Range(1 - (int)first.DayOfWeek, (int)first.DayOfWeek + DateTime.DaysInMonth(today.Year, today.Month)), (cell, day) =>
            cell.Show(day, record, day == _chosenDay, SetSignDayItem));
        var boxes = DataCache.getArrayByCls<CheckInAccumulate>() ?? [];
        _boxes.Fill(boxes, (box, row) => box.SetBoxData(row, record, CallBackSelectBoxItem));
        // A row's id is also its number of days, as the boxes print it, so it can be set against
        // accumulateCount.
        loadingSprite.FillAmount = BoxBar.Reach(record.accumulateCount, boxes.Select(static row => row.id), Marks);
        ShowRewards(record);
        ShowButtons(record);
    }

    void SetSignDayItem(int day)
    {
        _chosenDay = day;
        RewardView.Reset();
        HideTip();
        Refresh();
    }

    void ShowRewards(PlayerCheckInDto record)
    {
        // The three receive flags speak of today alone, so lines are ticked only while today is
        // the chosen day.
        if (DataCache.getDtoByCls<CheckInDaily>(_chosenDay) is not { } row)
            return;
        rewardLbl.Text = string.Concat(
            Lines(row.itemConfigId, IsCurrentDay && record.receiveDaily, "\n"),
            Lines(row.vipItemConfigId, IsCurrentDay && record.receiveVip, I18nMessagesManager.gettext(" ([ffc939]vip奖励[-])\n")),
            Lines(row.shareItemConfigId, IsCurrentDay && record.receiveShare, I18nMessagesManager.gettext(" ([ffc939]额外奖励[-])\n")));

        // Pairs ids with counts by position and stops at the shorter list: ids 7 and 8 with counts
        // 2 and 5 give two lines, ending in 2 and 5. An unknown config gives an empty text, and an
        // unknown item is left out.
        static string Lines(int config, bool isTaken, string end)
        {
            var text = "";
            if (DataCache.getDtoByCls<ItemConfig>(config) is { } rewards)
                foreach (var (id, count) in rewards.itemId.Zip(rewards.itemCount))
                    if (DataCache.getDtoByCls<GeneralItem>(id) is { } item)
                        text += Mark(isTaken) + I18nMessagesManager.gettext(item.name) + I18nMessagesManager.gettext(" [-]x ", "times") + count + end;
            return text;
        }

        // Leaves its last colour open; the [-] that Lines puts after the item's name closes it, so
        // the two must change together.
        static string Mark(bool isTaken) => isTaken ? "[2aff00]√[-][b4ffc4] " : "   [b4ffc4]";
    }

    void ShowButtons(PlayerCheckInDto record)
    {
        var isVip = PlayerModel.Instance.isVip();
        VipBtn.Active = !isVip;
        // A VIP signs twice: with the daily reward taken and the VIP one not, this is still true
        // and the caption names the VIP reward. For others the daily reward alone decides.
        var canSign = !record.receiveDaily || isVip && !record.receiveVip;
        Show(DailyBtn, dailyBtnEff, canSign, !canSign ? "已领取" : record.receiveDaily ? "VIP奖励" : "签到领奖");
        Show(ShareBtn, shareBtnEff, !record.receiveShare, record.receiveShare ? "已领取" : RewardAdManager.HasAdvertisements ? "看广告领奖" : "额外奖励");

        void Show(Button button, SceneObject glow, bool isUsable, string text)
        {
            button.Node.Active = IsCurrentDay;
            button.Caption!.Text = I18nMessagesManager.gettext(text);
            // Nothing can be pressed while a request is in _sent. The glow reads IsUsable back, so
            // it must be set after it.
            button.IsUsable = isUsable && !_sent.Any();
            glow.Active = IsCurrentDay && button.IsUsable;
        }
    }

    void CallBackSelectBoxItem(SignBoardBoxController box)
    {
        if (Record is not { } record || box.Row is not { } row)
            return;
        if (!ProxySignBoardModule.IsDue(record, row))
        {
            showTipController.SetData(DataCache.getDtoByCls<ItemConfig>(row.itemConfigId));
            showTipController.StandBeside(box.Node);
            return;
        }
        ServiceRequestAction.requestServer(CheckInService.accumulateReward(row.id), "dailyReward", _ =>
        {
            // The record may have been replaced while the request was under way, so it is looked
            // up again. The id goes in before Refresh, which then draws the box as received
            // without another load.
            Record?.receiveAccumulateDays.Add(row.id);
            ProxySignBoardModule.JudgeIsNeedToShowSignBtnSprite();
            Refresh();
        });
    }

    void BecomeVip() => WindowManager.openConfirmWindowUserDefault(
        I18nMessagesManager.gettext("您当前还不是VIP,是否前往购买VIP？"), I18nMessagesManager.gettext("前往"), static () =>
        {
            ProxySingleDailyMissionContent.Close();
            ProxyVipModule.Open(LayerManager.Layer_Module);
        });

    void HideTip() => showTipController.SetSelect(false);
}
