using Game.Assets;

namespace Game.UI;

/// <summary>The tabs beside a window. The window names them and is told the key of each one that is chosen.</summary>
public sealed class UITabBar : Component
{
    readonly List<UITabButton> _tabs = [];
    Action<string>? _onSelect;
    float _pitch;

    [FromFile] public Grid btnsGrid;

    /// <summary>From the first to the last tab there is so much room; many move closer together.</summary>
    [Length] public float Room = float.MaxValue;

    /// <param name="onSelectCallBack">Gets "" when nothing is chosen.</param>
    public void Init(Action<string> onSelectCallBack) => _onSelect = onSelectCallBack;

    /// <param name="name">The caption, translated or not.</param>
    /// <returns>Null, and a line in the log, when the tab's file is missing.</returns>
    public UITabButton? AddTab(string name, string type)
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Module/MainView/TabButton_left") is not { } template)
            return null;
        var node = btnsGrid.Node.AddChild(template);
        node.Name = $"{btnsGrid.Node.ChildCount}_TabButton_{type}";
        var tab = node.Get<UITabButton>()!;
        tab.Init(name, this, type);
        _tabs.Add(tab);
        FitCaptions();
        Reposition();
        return tab;
    }

    public void Reposition()
    {
        btnsGrid.CellSize = btnsGrid.CellSize with { Y = Math.Min(_pitch, Room / Math.Max(1, _tabs.Count - 1)) };
        btnsGrid.IsFlagged = true;
    }

    /// <summary>Tells the window about it, also when it is the chosen one already.</summary>
    public void SetSelectTab(UITabButton? selectBtn)
    {
        if (!selectBtn.IsAlive())
        {
            _onSelect?.Invoke("");
            return;
        }
        foreach (var tab in _tabs.ToArray())
        {
            tab.setSelect(tab == selectBtn);
            if (tab == selectBtn)
                _onSelect?.Invoke(tab.getFunName());
        }
    }

    /// <param name="type">Empty for the first one.</param>
    public UITabButton? GetDefaultTabButton(string? type) =>
        string.IsNullOrEmpty(type) ? _tabs.FirstOrDefault() : _tabs.Find(tab => tab.getFunName() == type);

    public void removeAllTab()
    {
        foreach (var tab in _tabs)
            tab.Node.Destroy();
        _tabs.Clear();
    }

    protected override void OnCreated()
    {
        _pitch = btnsGrid.CellSize.Y;
        I18nMessagesManager.LabelsTranslated += TranslateCaptions;
    }

    protected override void OnDestroyed() => I18nMessagesManager.LabelsTranslated -= TranslateCaptions;

    void TranslateCaptions()
    {
        _tabs.ForEach(static tab => tab.ShowCaption());
        FitCaptions();
    }

    /// <summary>The longest caption sets the size of all.</summary>
    void FitCaptions()
    {
        if (_tabs.Count == 0)
            return;
        var size = _tabs.Min(static tab => tab.LargestCaption);
        _tabs.ForEach(tab => tab.Label.TextHeight = size);
    }
}
