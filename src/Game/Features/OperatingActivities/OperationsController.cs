using System.Globalization;
using Game.Assets;
using Game.Model;
using Game.Net;
using Game.Platform;
using Game.UI;

namespace Game.Features.OperatingActivities;

/// <summary>The activities that run now: a tab for each kind, and the kind's own pane.</summary>
public sealed class OperationsController : Component
{
    const string Panes = "Prefabs/Module/OperatingActivities/Activites";

    BaseActivitesTabContentView? _currTabView;
    ActivityListDto? _dtos;
    List<ActivityLogicTypeVO> typeList = [];
    int _currentLogicId;

    /// <summary>The kind that the pane shows.</summary>
    int _paneLogicId;

    /// <summary>Each bears a mark while something of its kind can be claimed.</summary>
    readonly List<UITabButton> _tabs = [];

    [FromFile] public UITabBar tabBar;

    /// <summary>The pane's parent.</summary>
    [FromFile] public SceneObject contentLocator;

    /// <param name="activityTypeId">The kind that is shown first; 0 for the first of which something can be claimed.</param>
    public void Open(ActivityLogicTypeVOList vo, int activityTypeId)
    {
        tabBar.Init(OnTabSelectCallBack);
        (typeList, _currentLogicId) = (vo.list ?? [], activityTypeId);
        Ask("进入活动界面");
    }

    /// <summary>Something has been claimed, or can be: asks for all activities again and shows the chosen ones anew.</summary>
    public void RefreshActivities() => Ask("刷新活动");

    /// <summary>Tells the main screen whether there is anything here, and whether it can be claimed.</summary>
    public void SetActivetyViewState()
    {
        if (_dtos is not { } list)
            return;
        PlayerModel.Instance.TakeOffers(list.activities);
        foreach (var tab in _tabs)
            if (tab.IsAlive())
                tab.SetTipMarkActive(CanClaim(tab));
    }

    void Ask(string tip) => ServiceRequestAction.requestReadOnly(ActivityService.enter(), tip, list =>
    {
        _dtos = list;
        if (_currentLogicId == _paneLogicId && _tabs.Select(static tab => tab.getFunName()).SequenceEqual(Kinds.Select(static kind => KeyOf(kind.activityTypeId))))
            Fill();
        else
            ShowTabs(ActivitiesOf(_currentLogicId).Count > 0 ? _currentLogicId : 0);
        SetActivetyViewState();
    }, owner: this);

    /// <summary>Of which something runs. The first payment has a screen of its own.</summary>
    IEnumerable<ActivityLogicTypeVO> Kinds =>
        typeList.Where(kind => kind.activityTypeId != ActivityDto.ActivityLogicEnum_FIRST_PAY && ActivitiesOf(kind.activityTypeId).Count > 0);

    bool CanClaim(UITabButton tab) => _dtos?.activities.Exists(activity => KeyOf(activity.logicId) == tab.getFunName() && activity.rewardItemDto.Exists(IsClaimable)) is true;

    static bool IsClaimable(ActivityRewardItemDto reward) => reward.receiveState == ActivityRewardItemDto.ActivityRewardStateEnum_ABLE_RECEIVE;

    static string KeyOf(int logicId) => logicId.ToString(CultureInfo.InvariantCulture);

    void ShowTabs(int activityTypeId)
    {
        // The ranking leads back here while the window may still be open.
        tabBar.removeAllTab();
        _tabs.Clear();
        foreach (var kind in Kinds)
            if (tabBar.AddTab(kind.lable, KeyOf(kind.activityTypeId)) is { } tab)
                _tabs.Add(tab);
        var chosen = activityTypeId == 0 ? _tabs.Find(CanClaim) ?? _tabs.FirstOrDefault() : _tabs.Find(tab => tab.getFunName() == KeyOf(activityTypeId));
        if (chosen is not null)
            tabBar.SetSelectTab(chosen);
        else
            Show(0);
    }

    List<ActivityDto> ActivitiesOf(int logicId) => _dtos?.activities.FindAll(activity => activity.logicId == logicId) ?? [];

    void OnTabSelectCallBack(string tabType)
    {
        if (int.TryParse(tabType, CultureInfo.InvariantCulture, out var logicId))
            Show(logicId);
    }

    void Show(int logicId)
    {
        _currentLogicId = logicId;
        // The same kind keeps its pane, and with it what the player has chosen there.
        if (!_currTabView.IsAlive() || _paneLogicId != logicId)
        {
            if (_currTabView.IsAlive())
                _currTabView.Destroy();
            _currTabView = typeList.Find(kind => kind.activityTypeId == logicId) is { } kind ? LoadTabContent(kind) : null;
            _paneLogicId = logicId;
        }
        Fill();
    }

    void Fill()
    {
        if (_currTabView.IsAlive() && typeList.Find(kind => kind.activityTypeId == _currentLogicId) is { } kind)
            _currTabView.InitView(kind, ActivitiesOf(_currentLogicId));
    }

    BaseActivitesTabContentView? LoadTabContent(ActivityLogicTypeVO kind)
    {
        // The path comes from the web and may not lead elsewhere.
        if (Folders.Inside(Panes, kind.prefabPath) is null || ResourcePoolManager.Instance.SpawnUIPrefab($"{Panes}/{kind.prefabPath}") is not { } template)
            return null;
        var node = contentLocator.AddChild(template);
        node.LocalPosition = new(0, 0, -1);
        return node.Get<BaseActivitesTabContentView>() ?? node.Add<BaseActivitesTabContentView>();
    }

    void OnClose()
    {
        SetActivetyViewState();
        ProxyOperatingActivitiesModule.Close();
    }
}
