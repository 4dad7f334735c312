using System.Numerics;
using Game.Assets;
using Game.Goods;
using Game.UI;

namespace Game.Features.MainWindow;

/// <summary>
/// The window of the player's own affairs. Below it stand the functions; the chosen one fills the tabs on the left, and the
/// chosen tab loads its pane.
/// </summary>
public sealed partial class UITabViewController : UIViewController
{
    /// <summary>How many changes of function leave what they loaded in memory; the next one lets go of it.</summary>
    const int NeedUnloadSwitchTimes = 3;

    static readonly Vector2 HubPlace = new(-10, 36), HubSize = new(1550, 774);

    readonly Dictionary<string, SceneObject?> _panes = [];
    readonly Dictionary<string, MainTab> _tabs = [];
    UITabBar? _subTabBar;
    BaseTabContentView? _currTabView;
    string _currTabType = "", _nextSubTabName = "";
    (Vector3 Place, Vector2 Size) _sheet;
    int _switchTimes = -1;
    ForgedPiece _forged;

    [FromFile] public SceneObject ContentLocator;

    /// <summary>The window's ground; the frame around it follows.</summary>
    [FromFile] public Sprite panelBgSprite;

    [FromFile] public MyTabBar TabBar;

    /// <summary>The hub's own button.</summary>
    [FromFile] public TabItem Dongfu;

    /// <summary>Names the chosen function.</summary>
    [FromFile] public Label Title;

    IHoldsPiece? ForgingPane => _currTabView.IsAlive() ? _currTabView.Node.Get<IHoldsPiece>() : null;

    /// <summary>Chooses a function and one of its tabs. A function that is chosen already keeps its tab.</summary>
    public void OpenSubTab(string tabId, string subTabName)
    {
        _nextSubTabName = subTabName;
        TabBar.jumpTab(tabId);
        if (TabBar.IsStart)
            _nextSubTabName = "";
    }

    /// <summary>Turns to another tab of the chosen function.</summary>
    public void ShowTab(string type)
    {
        if (_subTabBar?.GetDefaultTabButton(type) is { } tab)
            _subTabBar.SetSelectTab(tab);
    }

    /// <summary>Says what the forge is to show when it is opened.</summary>
    public void SetIntensifyData(ForgedPiece piece) => _forged = piece;

    /// <summary>Offers the tabs that there are now. The player stays on his, unless it is gone.</summary>
    public void RenewTabs()
    {
        if (_subTabBar is null)
            return;
        OfferTabs(MainTabs.Current.Of(ProxyMainModule.CurrFunType));
        _subTabBar.SetSelectTab(_subTabBar.GetDefaultTabButton(_currTabType) ?? _subTabBar.GetDefaultTabButton(null));
    }

    public void HideAllMyTabBar() => TabBar.HideAllTabBar();

    /// <summary>Removes the pane that is shown.</summary>
    public void Destroy()
    {
        if (_currTabView.IsAlive())
            _currTabView.Destroy();
        _currTabView = null;
    }

    protected override void Init()
    {
        _sheet = (panelBgSprite.Node.LocalPosition, panelBgSprite.Size);
        TabBar.AddSeparateItem(FUN_DONGFU, Dongfu);
        foreach (var function in OpenFunctions())
            TabBar.AddItem(function);
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/MainView/TabBar_left") is { } template)
        {
            // At the place that its file gives.
            var bar = template.Copy(ContentLocator.Parent);
            bar.SetLayerBelow(ContentLocator.Layer);
            _subTabBar = bar.Get<UITabBar>();
            _subTabBar?.Init(OnTabSelectCallback);
        }
        foreach (var tab in MainTabs.Current.All)
            _tabs[tab.Type] = tab;
    }

    /// <summary>A function has been chosen.</summary>
    void OnTabItemChanged(string newType)
    {
        if (_subTabBar is null)
            return;
        if (ProxyMainModule.CurrFunType != FUN_INTENSIFY)
            _forged = default;
        ProxyMainModule.CurrFunType = newType;
        I18nMessagesManager.SetRuntimeLabelText(Title, TabItem.GetNameByType(newType));
        var offered = MainTabs.Current.Of(newType).ToList();
        OfferTabs(offered);
        // The hub has no other page to turn to.
        if (newType == FUN_DONGFU && _subTabBar.GetDefaultTabButton(null) is { } only)
            only.Node.Active = false;
        PlaceSheet(newType == FUN_DONGFU);
        _subTabBar.SetSelectTab(TabToOpen(newType, offered));
        CountSwitch();
    }

    void OfferTabs(IEnumerable<MainTab> tabs)
    {
        _subTabBar!.removeAllTab();
        foreach (var tab in tabs)
            _subTabBar.AddTab(tab.Name, tab.Type);
    }

    /// <summary>The tab that somebody has asked for, else the function's default; null when it is not offered.</summary>
    UITabButton? TabToOpen(string function, List<MainTab> offered)
    {
        var type = _tabs.ContainsKey(_nextSubTabName) && function != FUN_DONGFU ? _nextSubTabName : offered.Find(static tab => tab.Leads)?.Type;
        _nextSubTabName = "";
        return type is null ? null : _subTabBar!.GetDefaultTabButton(type);
    }

    void PlaceSheet(bool isHub)
    {
        var node = panelBgSprite.Node;
        node.LocalPosition = isHub ? new Vector3(HubPlace, node.LocalPosition.Z) : _sheet.Place;
        panelBgSprite.Size = isHub ? HubSize : _sheet.Size;
    }

    void CountSwitch()
    {
        if (++_switchTimes <= NeedUnloadSwitchTimes)
            return;
        _switchTimes = 0;
        Resources.UnloadUnused();
    }

    /// <summary>A tab has been chosen; "" for none.</summary>
    void OnTabSelectCallback(string tabType)
    {
        if (tabType != "" && tabType == _currTabType)
            return;
        if (ProxyMainModule.CurrFunType == FUN_INTENSIFY && ForgingPane is { } left)
            _forged = left.piece;
        Destroy();
        _currTabType = tabType;
        if (tabType == "")
            return;
        ProxyMainModule.CurrTabType = tabType;
        _currTabView = LoadTabContent(_tabs[tabType].Path, tabType);
        if (ProxyMainModule.CurrFunType == FUN_INTENSIFY && ForgingPane is { } pane)
            pane.piece = _forged.IsHeld ? _forged : ForgedPiece.First();
    }

    BaseTabContentView? LoadTabContent(string path, string tabType)
    {
        if (!_panes.TryGetValue(path, out var template))
            _panes[path] = template = ResourcePoolManager.Instance.SpawnUIPrefab(path);
        if (template is null)
            return null;
        var node = ContentLocator.AddChild(template);
        I18nMessagesManager.LocalizeLabels(node);
        var pane = node.GetOrAdd<BaseTabContentView>();
        pane.InitView(tabType);
        return pane;
    }

    void onCloseBtn() => ProxyMainModule.Close();
}
