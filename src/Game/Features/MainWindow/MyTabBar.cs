using Game.Assets;

namespace Game.Features.MainWindow;

/// <summary>
/// The function buttons below the main window. One of them is chosen at any time; those that find no room in the strip
/// scroll.
/// </summary>
public sealed partial class MyTabBar : Component
{
    readonly List<TabItem> _items = [];
    readonly List<TabItem> _separate = [];
    int _current = -1;

    public string LeftTabButtonPrefab = "Prefabs/Module/MainView/TabButton_bottom";

    /// <summary>Gets the key of the function that has been chosen.</summary>
    [InFile("select"), Passes(typeof(string))]
    public Call? Receiver { get; set; }

    /// <summary>False until the bar's first frame: what is chosen until then is what it starts with.</summary>
    public bool IsStart => IsStarted;

    /// <summary>Adds a button at the end of the strip. The first one of all starts chosen.</summary>
    public void AddItem(string type)
    {
        if (Find(type) is not null)
        {
            Log.Error($"key:{type} is existed in mTypeToIndexMap!!!");
            return;
        }
        if (ResourcePoolManager.Instance.SpawnUIPrefab(LeftTabButtonPrefab) is not { } template)
        {
            Log.Error("prefab is not exist. name is " + LeftTabButtonPrefab);
            return;
        }
        var node = Node.AddChild(template);
        node.Name = type.Replace("Fun_", "", StringComparison.Ordinal) + "(Clone)";
        var item = node.Get<TabItem>()!;
        item.ScrolledBar = this;
        SetUp(item, type);
        _items.Add(item);
        Reposition();
    }

    /// <summary>Takes a button that stands outside the strip.</summary>
    public void AddSeparateItem(string type, TabItem item)
    {
        if (Find(type) is not null)
        {
            Log.Error($"key:{type} is existed in mSeparateTypeDict!!!");
            return;
        }
        SetUp(item, type);
        _separate.Add(item);
    }

    /// <summary>Chooses a function; nothing changes when it has no button.</summary>
    public bool jumpTab(string type)
    {
        if (Find(type) is not { } item)
            return false;
        _asked = IsStarted ? null : item;
        item.Box.IsTicked = true;
        return true;
    }

    /// <summary>Leaves only the backpack's button.</summary>
    public void HideAllTabBar()
    {
        foreach (var item in _items)
            item.Node.Active = item.TabType == UITabViewController.FUN_PACKET;
        foreach (var item in _separate)
            item.Node.Active = false;
    }

    TabItem? Find(string type) => _items.Find(item => item.TabType == type) ?? _separate.Find(item => item.TabType == type);

    void SetUp(TabItem item, string type)
    {
        item.SetData(type);
        item.OnTabItemSelected += OnTabItemSelected;
        item.Box.Group = Node.Parent;
        item.Box.StartsTicked = _items.Count + _separate.Count == 0;
    }

    void OnTabItemSelected(string type, bool isSelected)
    {
        if (!isSelected)
            return;
        var index = _items.FindIndex(item => item.TabType == type);
        if (index >= 0 && index == _current)
            return;
        _current = index;
        if (index >= 0)
            BringIntoView(index);
        Receiver?.Run(type);
    }
}
