/*
 * Shows the holy tree of the guild and keeps it up to date. Open takes a full record and draws it;
 * after that, pushed notices reach ExcuteDto, which changes single fields of the same _treeDto and
 * redraws what depends on them. Raising the tree only sends a request: the new level appears when
 * its notice arrives, as it does for a change made by another member. OnCreated and OnDestroyed
 * pair the subscriptions.
 */
using System.Globalization;
using Game.Model;
using Game.Net;
using Game.UI;

namespace Game.Features.Social;

/// <summary>The holy tree of the player's guild: its members water it, pick its fruit and raise it.</summary>
public sealed partial class GuildTreeController : Component, IDtoListenerExcute
{
    /// <summary>
    /// These numbers are also the keys of the growth rows and what the server is sent when the tree
    /// is watered.
    /// </summary>
    const int Gold = 1, Silver = 2;
    /// <summary>
    /// The size of the full bar. Ripeness answers in these units, and the watering effect is placed
    /// by them.
    /// </summary>
    const float BarWidth = 246, BarHeight = 22;
    const string Marked = "1eff38";

    readonly MultipleNotifyListener _listener = new();

    /// <summary>As the player sees the tree; it changes only here.</summary>
    GuildHolyTreeDto _treeDto = new();

    /// <summary>Of which the record is.</summary>
    DateTime _day;

    [FromFile] public Label treeLvLabel;
    [FromFile] public Label ExpLal;
    [FromFile] public Sprite ExpBarSprite;

    /// <summary>How often the player may still water it.</summary>
    [FromFile] public Label timeslbl;

    [FromFile] public Label tipslbl;

    /// <summary>The fruit that waits to be picked.</summary>
    [FromFile] public Label seedlbl;

    [FromFile] public Label clickTipslbl;
    [FromFile] public Button UpgradeButton;

    /// <summary>The tree's day begins some hours after midnight.</summary>
    static DateTime Today => SystemTimeManager.GetDateTime().AddHours(-GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_HOLY_TREE_WATER_DAY_NUM, 0)).Date;

    static Vip? VipRow => PlayerModel.Instance.GetVip()?.vip;

    /// <summary>
    /// Can be called again on an open window, with a newer record: OpenTree hands it on for
    /// renewal, and OnWater uses it when a new day has begun.
    /// </summary>
    public void Open(GuildHolyTreeDto dto)
    {
        // Remembers the tree's day for OnWater. If the day begins at 5, 04:00 on the 2nd still
        // counts as the 1st, and from 05:00 on the stored day no longer equals Today.
        _day = Today;
        SetDate(dto);
        // Must follow SetDate, because the button depends on the tree's row in the new record as
        // well as on the player's rank.
        ShowUpgrade();
        ShowWay();
    }

    protected override void OnCreated()
    {
        _listener.AddNotify(typeof(GuildHolyTreeUpGradeNotify));
        _listener.AddNotify(typeof(GuildHolyTreeMatureNotify));
        _listener.AddNotify(typeof(GuildHolytreeNofity));
        _listener.Start(this);
        GuildModel.Instance.Inquiry.Tell(this, ShowUpgrade);
        PlayerModel.Instance.OnPlayerUpgrade += OnPlayerUpgrade;
    }

    /// <summary>
    /// Notices may come before Open has run; they then change the empty record that _treeDto starts
    /// with, which has no fruit and is replaced by Open.
    /// </summary>
    public void ExcuteDto(object dto)
    {
        switch (dto)
        {
            case GuildHolyTreeUpGradeNotify grown:
                TellGreen("圣树升级");
                _treeDto.treeGrade = grown.newGrade;
                // The row belongs to the old level, and its ripeness, price and store must not be
                // used for the new one. Code that reads treeId copes with null: the bar is empty,
                // the upgrade button hidden and the fruit without a limit.
                _treeDto.treeId = null;
                _treeDto.currMaturity = 0;
                SetDate(_treeDto);
                ShowUpgrade();
                ShowWay();
                break;
            case GuildHolyTreeMatureNotify ripe:
                // The notice carries an addition, limited by what the tree can store: 8 fruits and
                // 3 new ones with room for 10 make 10.
                _treeDto.fruitCount = Math.Min(_treeDto.fruitCount + ripe.addFruitCount, _treeDto.treeId?.storageFruitCount ?? int.MaxValue);
                setSeed();
                break;
            case GuildHolytreeNofity watered:
                // Here the notice carries the new total, so it replaces the old value.
                _treeDto.currMaturity = watered.currMaturity;
                upDateExp();
                break;
        }
    }

    protected override void OnDestroyed()
    {
        _listener.Stop();
        // PlayerModel outlives this window; without this a later level-up would still call ShowWay
        // on destroyed labels.
        PlayerModel.Instance.OnPlayerUpgrade -= OnPlayerUpgrade;
    }

    static void TellGreen(string text) => TipManager.AddGreenTip(I18nMessagesManager.gettext(text));

    static string Text(string text, params ReadOnlySpan<int> numbers)
    {
        text = I18nMessagesManager.gettext(text);
        // Each number fills one "{}", in order: "{}/{}" with 2 and 5 becomes "2/5". The text is
        // translated first, so a translation needs the same places in the same order.
        foreach (var number in numbers)
            text = Texts.toText(text, number.ToString(CultureInfo.InvariantCulture));
        return text;
    }

    void SetDate(GuildHolyTreeDto dto)
    {
        _treeDto = dto;
        upDateExp();
        setSeed();
        ShowTimes(VipRow?.maxWaterCount ?? 0);
        tipslbl.Text = Text("(每天{}点恢复{}次)",
            GameRules.GetStaticConfigValue(QVStaticConfigs.GUILD_HOLY_TREE_WATER_DAY_NUM, 0), VipRow?.restoreWaterCount ?? 0);
    }

    /// <summary>The player's rank decides.</summary>
    void ShowUpgrade() =>
        UpgradeButton.Node.Active = GuildModel.Instance.getSelf()?.playerPosition is { isHolyTreeUpGrade: 1 } && _treeDto.treeId is { assets: > 0 };

    void ShowTimes(int most) => timeslbl.Text = Text("次数：[1eff38]{}/{}[-]", _treeDto.waterCount, most);

    void upDateExp()
    {
        treeLvLabel.Text = AppUtils.LevelOf(_treeDto.treeGrade);
        ExpLal.Text = $"{_treeDto.currMaturity}/{_treeDto.treeId?.maturity ?? 0}";
        // 50 of 200 gives 50 * 246 / 200 = 61.5. More than ripe stops at 246, and without a row or
        // with a maturity of 0 the width is 0, which hides the bar.
        var width = Ripeness();
        ExpBarSprite.Node.Active = width > 0;
        if (width > 0)
            ExpBarSprite.Node.LocalScale = new(width, BarHeight, 1);
    }

    /// <summary>How far the bar reaches.</summary>
    float Ripeness() => _treeDto.treeId is { maturity: > 0 and var whole } ? Math.Min(BarWidth, _treeDto.currMaturity * BarWidth / whole) : 0;

    void setSeed()
    {
        var isRipe = _treeDto.fruitCount > 0;
        seedlbl.Text = I18nMessagesManager.Times(_treeDto.fruitCount).TrimStart();
        effect_mature.Active = isRipe;
        I18nMessagesManager.SetRuntimeLabelText(clickTipslbl, isRipe ? "点击圣树进行采集" : "圣树还没有成熟");
    }

    void OnUpgrade()
    {
        // No row or no price means that the tree can't be raised, the same condition under which
        // the button is hidden.
        if (_treeDto.treeId is not { assets: > 0 and var price })
            return;
        // Kept for the confirmation, which may be answered much later: if the level has changed by
        // then, the question is asked again with the new price.
        var grade = _treeDto.treeGrade;
        // A price above the funds is shown in red but the question still opens; the funds are
        // checked when the player agrees, since they may have changed by then.
        WindowManager.openConfirmWindowUserDefault(
            Text(price <= Assets() ? "升级圣树需要{}帮会资金,您现在拥有{}帮会资金" : "升级圣树需要[FF0000]{}[-]帮会资金,您现在拥有{}帮会资金", price, Assets())
                + "\n" + I18nMessagesManager.gettext("升级后，成熟度从头算起"),
            I18nMessagesManager.gettext("升级"), () =>
            {
                // Somebody else may have raised it meanwhile, and the next level has another price.
                if (_treeDto.treeGrade != grade)
                    OnUpgrade();
                else if (Assets() < price)
                    TellGreen("帮会资金不足");
                else
                    ServiceRequestAction.requestServer(GuildService.holyTreeUpGrade(), I18nMessagesManager.gettext("圣树升级"));
            }, I18nMessagesManager.gettext("取消"));

        // Reads the funds at every call, so the confirmed action sees the current amount, not the
        // one in the text. Without guild information it is 0.
        static int Assets() => GuildModel.Instance.getMyGuildInfo()?.assets ?? 0;
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.GuildTree);

    void OnClose() => ProxyGuildModule.CloseTree();
}
