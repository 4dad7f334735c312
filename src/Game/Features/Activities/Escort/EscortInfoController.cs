/*
 * Shows the goods on offer for an escort and lets the player draw better ones, insure them and set
 * out. ProxyEscortModule opens the screen and hands it the server's record through ShowEscortInfo,
 * which must happen before a button is used. A refresh replaces that record with the server's
 * answer. Two choices are kept here: whether gold may stand in for a missing item, which changes
 * prices and checks, and whether the load is insured, which is sent only with the start.
 */
using Game.Model;
using Game.Net;
using Game.UI;
using Game.World;

namespace Game.Features.Activities;

/// <summary>The goods that the player can bring to somebody far away, and what stands between him and better ones.</summary>
public sealed class EscortInfoController : Component
{
    /// <summary>
    /// The highest value of toolIds. At this tier no next row is looked up for the odds, and
    /// ClickRefresh refuses before it sends anything.
    /// </summary>
    const int Best = 5;

    /// <summary>
    /// Null until the first ShowEscortInfo. ShowPrices allows for that; the click handlers rely on
    /// it being set.
    /// </summary>
    EscortDto escortDto = null!;
    bool isSecure, IsUseGoldWhenPropsNotEnough;

    /// <summary>The box reports once by itself, when nobody has unticked anything yet.</summary>
    int openTheView;

    [FromFile] public Label goodLbl;
    [FromFile] public Label moneyLbl;
    [FromFile] public Label ExpLbl;
    [FromFile] public Label probabilityLbl;
    [FromFile] public Label refreshLbl;
    [FromFile] public Label buyLbl;

    /// <summary>Stands below the goods of now.</summary>
    [FromFile] public Label pointLbl;

    [FromFile] public Label AdditionTime;

    /// <summary>From the plainest goods to the best.</summary>
    [FromFile] public List<SceneObject> materialList;

    /// <summary>Marks the goods of now.</summary>
    [FromFile] public SceneObject effectPrefab;

    [FromFile] public CheckBox BuyBtnCheckbox;

    static string Failure => I18nMessagesManager.gettext("刷新失败，下级货物几率增加");

    /// <summary>
    /// Looked up anew at each use; null when the setting leads to no RealItem. The price is then
    /// left blank and ClickRefresh does nothing.
    /// </summary>
    static RealItem? RefreshItem => ItemOf(QVStaticConfigs.ESCORT_REFRESH_TOOLS_PROP);

    static RealItem? SecureItem => ItemOf(QVStaticConfigs.ESCORT_SECURE_PROP);

    /// <summary>
    /// Serves the first record, later renewals and the answer to a refresh alike. It leaves the
    /// insurance and the gold choice as they are.
    /// </summary>
    public void ShowEscortInfo(EscortDto dto)
    {
        escortDto = dto;
        var grade = PlayerModel.Instance.GetPlayerGrade();
        if (dto.tools is { } goods)
        {
            goodLbl.Text = I18nMessagesManager.gettext(goods.name);
            // A fixed part plus a part for each level: with sliverFactor2 at 1000 and
            // sliverFactor1 at 50, a player of level 40 sees 3000.
            moneyLbl.Text = Texts.Number(goods.sliverFactor2 + grade * goods.sliverFactor1);
            ExpLbl.Text = Texts.Number(PlayerModel.Instance.IsAtTopGrade ? 0 : goods.expFactor2 + grade * goods.expFactor1);
        }
        // toolIds counts from 1 and the list from 0, so tier 3 takes element 2. An id outside the
        // list yields null, and both markers stay where they were.
        if (materialList.ElementAtOrDefault(dto.toolIds - 1) is { } place)
        {
            // The label's height is read before Put moves it to another parent, so it keeps its
            // distance below the goods.
            Put(pointLbl.Node, place, pointLbl.Node.LocalPosition.Y);
            Put(effectPrefab, place, 0);
        }
        // The odds belong to the tier above, so its row is read. At tier 2, with a successRate of
        // 40 in row 3 and a failAddRate of 5, the label reads 40% followed by a green +5%. A bonus
        // of 0 is left out.
        probabilityLbl.Text = dto.toolIds == Best ? I18nMessagesManager.gettext("没有下级货物")
            : DataCache.getDtoByCls<EscortTools>(dto.toolIds + 1) is not { } better ? ""
            : $"{better.successRate}%" + (dto.failAddRate == 0 ? "" : $"+[00FF00]{dto.failAddRate}%[-]");
        AdditionTime.Text = BusyHours();
        ShowPrices();
    }

    protected override void OnCreated() => Purse.Tell(this, ShowPrices);

    /// <summary>
    /// Runs when the purse reports, when the gold choice changes and at the end of ShowEscortInfo.
    /// The stamina cost turns red only below the need; having exactly enough counts as enough.
    /// </summary>
    void ShowPrices()
    {
        (refreshLbl.Text, buyLbl.Text) = (PriceOf(RefreshItem), PriceOf(SecureItem));
        if (escortDto?.tools is { } goods)
            pointLbl.Text = (PlayerModel.Instance.GetWealth().point < goods.point ? "[ff4b4b]" : "[b4ffc4]") + Texts.toText(I18nMessagesManager.gettext("{}体力"), $"{goods.point}");
    }

    /// <summary>The thing, or the gold that goes in its place.</summary>
    string PriceOf(RealItem? item) => item is null ? ""
        : IsUseGoldWhenPropsNotEnough && !IsPlayerHas(item) ? AppUtils.PriceText(item.buyPrice, PlayerModel.Instance.GetWealth().gold) + I18nMessagesManager.gettext("元宝", "sum")
        : I18nMessagesManager.gettext(item.name);

    static void Put(SceneObject node, SceneObject place, float y)
    {
        node.SetParent(place, keepWorldPlace: false);
        node.LocalPosition = new(0, y, 0);
    }

    /// <summary>Two spans of the day, each from a full hour on, as "12-30&amp;19-30".</summary>
    static string BusyHours()
    {
        // "12-30&19-30" becomes 12:00 - 12:30 and 19:00 - 19:30. The hour is used for both ends,
        // so a span cannot reach into another hour. A missing row or any shape other than two
        // pairs gives an empty text.
        var spans = DataCache.getDtoByCls<StaticConfig>(QVStaticConfigs.ESCORT_START_ADDRATE_TIME)?.value.Split('&').Select(static span => span.Split('-')).ToList();
        return spans is [[var first, var firstEnd], [var second, var secondEnd]]
            ? $"{I18nMessagesManager.gettext("在每天")}{first}:00 - {first}:{firstEnd}{I18nMessagesManager.gettext("和")}{second}:00 - {second}:{secondEnd}{I18nMessagesManager.gettext("问途,奖励有加成")}"
            : "";
    }

    static RealItem? ItemOf(int rule) => DataCache.getDtoByCls<GeneralItem>(GameRules.GetStaticConfigValue(rule, 0)) as RealItem;

    static bool IsPlayerHas(RealItem item) => PacketModel.Instance.getPropNumByID(item.id) > 0;

    /// <summary>
    /// Checks the tier, then the item, then the gold if it may be used. The request itself does not
    /// say how it is paid.
    /// </summary>
    void ClickRefresh()
    {
        if (escortDto.toolIds >= Best)
        {
            TipManager.AddRedTip(I18nMessagesManager.gettext("问途已经是最高级了"));
            return;
        }
        if (RefreshItem is not { } item)
            return;
        if (!IsPlayerHas(item))
        {
            if (!IsUseGoldWhenPropsNotEnough)
            {
                TipManager.AddRedTip(I18nMessagesManager.gettext("需要一个") + I18nMessagesManager.gettext(item.name));
                return;
            }
            if (!CanPay(item))
                return;
        }
        // Kept before the request, because ShowEscortInfo replaces escortDto. An answer with the
        // same tier means the draw failed: from 2 to 2 shows the tip, from 2 to 3 shows only the
        // new goods.
        var old = escortDto.toolIds;
        ServiceRequestAction.requestServer(EscortService.refershTools(), I18nMessagesManager.gettext("刷新问途数据中"), dto =>
        {
            ShowEscortInfo(dto);
            if (dto.toolIds == old)
                TipManager.AddRedTip(Failure);
        }, owner: this, refused: static error => TipManager.AddRedTip(string.IsNullOrEmpty(error.message) ? Failure : error.message));
    }

    /// <summary>The player wants an insurance, or none after all.</summary>
    void ClickBuy(bool ticked)
    {
        // Cleared first, so each early way out leaves the load uninsured. Only owning the item, or
        // a confirmed and affordable purchase, sets it again.
        isSecure = false;
        if (SecureItem is not { } item)
            return;
        var hasItem = IsPlayerHas(item);
        if (!ticked)
        {
            // The first untick after the screen is made or after Untick finds 0 and stays silent;
            // the next finds 1 and may speak.
            if (openTheView++ > 0 && !hasItem)
                Refuse(", 无法购买保险");
        }
        else if (hasItem)
            isSecure = true;
        else if (!IsUseGoldWhenPropsNotEnough)
        {
            Untick();
            // He may have the gold, and not have ticked that it may be used.
            Refuse(AppUtils.HasGold(item.buyPrice) ? ", 无法购买保险" : "且元宝不足, 无法购买保险");
        }
        else
            WindowManager.openConfirmWindowUserDefault(
                $"{I18nMessagesManager.gettext("购买保险将消耗")}{item.buyPrice}{I18nMessagesManager.gettext("个元宝，是否购买问途")}",
                callBack: () =>
                {
                    // Gold is checked on confirmation, not when the question appears. Until then
                    // isSecure stays false, and a start would go out uninsured.
                    isSecure = CanPay(item);
                    if (!isSecure)
                        Untick();
                },
                callBackCanel: SecondButton.Leaves(Untick));

        void Refuse(string why) =>
            TipManager.AddRedTip(I18nMessagesManager.gettext("抱歉,您没有 ") + I18nMessagesManager.gettext(item.name) + I18nMessagesManager.gettext(why));
    }

    /// <summary>The box shows what the player will get. This is no wish of his, so nothing is said to it.</summary>
    void Untick()
    {
        // The counter has to be 0 before the box changes, or the report that follows would be
        // taken for the player's own and bring up a tip.
        openTheView = 0;
        BuyBtnCheckbox.IsTicked = false;
    }

    static bool CanPay(RealItem item) => GoldCheck.Covers(item.buyPrice);

    void UseGoldWhenPropsNotEnough(bool isOn)
    {
        IsUseGoldWhenPropsNotEnough = isOn;
        ShowPrices();
    }

    void ClickBegin()
    {
        // lastEscortTimes is what is left for today, so 1 still allows a start.
        if (escortDto.lastEscortTimes < 1)
            TipManager.AddRedTip(I18nMessagesManager.gettext("今天的问途次数已用完"));
        else if (ProxyEscortModule.GetEscortNpc() is { } receiver)
        {
            // Keeps the load as it was at the click; a renewal may replace escortDto before the
            // answer comes.
            var dto = escortDto;
            ServiceRequestAction.requestServer(EscortService.startEscort(isSecure), I18nMessagesManager.gettext("开始问途"), _ =>
            {
                // All this waits for the server's consent. After a refusal the screen stays open
                // and no escort is recorded.
                ProxyEscortModule.MyEscortDto = dto;
                MissionGuidePathFinder.Instance.InEscortMark = true;
                MissionGuidePathFinder.Instance.FindNpc(receiver, false);
                MissionGuidePathFinder.Instance.JudgeMissionOrEscort(true);
                ProxyEscortModule.Close();
            }, refused: TipManager.ShowError);
        }
    }

    void ClickClose() => ProxyEscortModule.Close();
}
