using Game.Assets;

namespace Game.UI;

/// <summary>Loads the pane of the chosen tab, in place of the one before.</summary>
/// <param name="place">Where the panes stand.</param>
/// <param name="made">May be left out. Gets the key of each tab and its pane, before the pane's first frame.</param>
public sealed class TabPanes(UITabBar bar, SceneObject place, Action<string, BaseTabContentView>? made = null)
{
    readonly Dictionary<string, string> _paths = [];
    string _shown = "";
    BaseTabContentView? _pane;

    /// <param name="name">The caption, translated or not.</param>
    public void Add(string type, string name, string path)
    {
        _paths[type] = path;
        bar.AddTab(name, type);
    }

    /// <summary>Takes the tabs away. The pane stays until another one is chosen.</summary>
    public void Clear()
    {
        bar.removeAllTab();
        _paths.Clear();
    }

    /// <summary>To be called when all tabs are there.</summary>
    public void ShowFirst() => Choose("");

    /// <summary>Changes nothing when there is no such tab.</summary>
    /// <param name="type">Empty for the first one.</param>
    public void Choose(string type)
    {
        bar.Init(Show);
        if (bar.GetDefaultTabButton(type) is { } tab)
            bar.SetSelectTab(tab);
    }

    void Show(string type)
    {
        if (type == _shown)
            return;
        if (_pane.IsAlive())
            _pane.Destroy();
        (_shown, _pane) = (type, null);
        if (!_paths.TryGetValue(type, out var path) || ResourcePoolManager.Instance.SpawnUIPrefab(path) is not { } template)
            return;
        var node = place.AddChild(template);
        I18nMessagesManager.LocalizeLabels(node);
        _pane = node.GetOrAdd<BaseTabContentView>();
        made?.Invoke(type, _pane);
        _pane.InitView(type);
    }
}
