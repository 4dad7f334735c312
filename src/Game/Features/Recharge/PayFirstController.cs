using System.Globalization;
using Game.Goods;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;
using static com.zevazozadu.qv.modules.receive.dto.ActivityRewardItemDto;

namespace Game.Features.Recharge;

/// <summary>What a player gets on top for the first gold that he buys, in steps.</summary>
public sealed class PayFirstController : Component
{
    /// <summary>Steps that do not exist yet have a cell too, up to so many.</summary>
    const int CELL_COUNT = 3;

    CellList<PayFirstCellController> m_CellList = null!;
    ActivityLogicTypeVOList? _ActivityLogicTypeVOList;
    ActivityDto? m_ActivityDto;
    int m_Gold, _asked;
    bool m_Closed;

    [FromFile] public Grid cellGroup;
    [FromFile] public Label infoLabel;

    public void Open(ActivityLogicTypeVOList vo)
    {
        _ActivityLogicTypeVOList = vo;
        Ask();
    }

    /// <summary>Claims what the server has for the player.</summary>
    public void GetReward()
    {
        if (m_ActivityDto is { } activity)
            ActivityRewards.Claim(activity, () =>
            {
                PlayerModel.Instance.setFistPayActivety(false);
                // There may be another step.
                PlayerModel.Instance.upDateActivity();
                PlayerModel.Instance.TellFirstPay();
                if (!IsDestroyed)
                    OnClose();
            }, TipManager.ShowError);
    }

    protected override void OnCreated()
    {
        m_CellList = new(cellGroup, "Prefabs/Module/OperatingActivities/ItemCell/FirstPayCellPrefab");
        PlayerModel.Instance.OnWealthChanged += OnWealthChanged;
    }

    protected override void OnDestroyed() => PlayerModel.Instance.OnWealthChanged -= OnWealthChanged;

    /// <summary>The player may just have paid.</summary>
    void OnWealthChanged(WealthNotify wealth)
    {
        if (m_Gold == wealth.gold)
            return;
        m_Gold = wealth.gold;
        if (!m_Closed)
            Ask();
    }

    /// <summary>Only the latest answer counts.</summary>
    void Ask()
    {
        var asked = ++_asked;
        ServiceRequestAction.requestReadOnly(ActivityService.enter(), "进入活动界面", list =>
        {
            if (asked == _asked)
                Show(list.activities);
        }, owner: this);
    }

    void Show(List<ActivityDto> activities)
    {
        if (_ActivityLogicTypeVOList?.list?.Find(static kind => kind.activityTypeId == ActivityDto.ActivityLogicEnum_FIRST_PAY) is not { } kind)
            return;
        infoLabel.Text = I18nMessagesManager.gettext(kind.summary);
        m_ActivityDto = activities.Find(static activity => activity.logicId == ActivityDto.ActivityLogicEnum_FIRST_PAY);
        if (m_ActivityDto is not { } activity)
        {
            m_CellList.Fill<ActivityRewardItemDto>([], static (_, _) => { });
            return;
        }
        var values = ValuesOf(activity.remarks);
        if (values.Count < activity.rewardItemDto.Count)
            Log.Warning($"The first payment gives {activity.rewardItemDto.Count} things and names the value of {values.Count}");
        m_CellList.Fill(Enumerable.Range(0, Math.Max(CELL_COUNT, activity.rewardItemDto.Count)),
            (cell, i) => cell.InitView(activity.rewardItemDto.ElementAtOrDefault(i), this, i < values.Count ? values[i] : 0));
    }

    /// <summary>What has to be reached for each step.</summary>
    static List<int> ValuesOf(string remarks) =>
        [.. remarks.Split(',').Select(static part => int.TryParse(part, CultureInfo.InvariantCulture, out var value) ? value : (int?)null).OfType<int>()];

    void OnClose()
    {
        m_Closed = true;
        ProxyPayModule.CloseFirstPay();
    }
}

/// <summary>One step; an empty one says that there is more to come.</summary>
public sealed class PayFirstCellController : Component
{
    PayFirstController _screen = null!;
    ActivityRewardItemDto? _step;

    [FromFile] public SceneObject payPanel;
    [FromFile] public SceneObject emptyPanel;

    /// <summary>Of the best thing, which a step names first.</summary>
    [FromFile] public TextureWidget Painting;

    [FromFile] public Label valueLabel;
    [FromFile] public Button button;

    /// <summary>In its place while there is nothing to claim yet.</summary>
    [FromFile] public Button buyButton;
    [FromFile] public Grid itemGroup;

    /// <param name="step">Null for none.</param>
    /// <param name="value">What has to be reached for it.</param>
    public void InitView(ActivityRewardItemDto? step, PayFirstController screen, int value)
    {
        (_step, _screen) = (step, screen);
        payPanel.Active = step is not null;
        emptyPanel.Active = step is null;
        if (step is null)
            return;
        Painting.Texture = ActivityRewards.PaintingOf(step.itemId.FirstOrDefault());
        valueLabel.Text = Math.Max(0, value).ToString(CultureInfo.InvariantCulture);
        button.Node.Active = step.receiveState is not (ActivityRewardStateEnum_RECEIVED or ActivityRewardStateEnum_NULL);
        buyButton.Node.Active = step.receiveState == ActivityRewardStateEnum_NULL;
        button.ShowState(step.receiveState, ActivityRewards.Pay);
        buyButton.ShowState(step.receiveState, ActivityRewards.Pay);
        itemGroup.ShowItems(step);
    }

    void OnRewardButtonClick()
    {
        if (_step is { receiveState: ActivityRewardStateEnum_ABLE_RECEIVE })
            _screen.GetReward();
        else if (ProxyPayModule.CheckOpen())
            ProxyPayModule.Open(LayerManager.Layer_SubModule);
    }
}
