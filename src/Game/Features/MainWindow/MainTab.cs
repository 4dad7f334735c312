namespace Game.Features.MainWindow;

/// <summary>A tab of the main window, declared by the feature that fills it.</summary>
/// <param name="Function">The button below the window to which it belongs.</param>
/// <param name="Type">Its own key.</param>
/// <param name="Name">The key of its translation; what the server names is shown as it is.</param>
/// <param name="Pane">Its file, below the folder of all panes.</param>
/// <param name="IsOpen">Whether it is offered now; null for always.</param>
sealed record MainTab(string Function, string Type, string Name, string Pane, Func<bool>? IsOpen = null)
{
    /// <summary>The function may open with it: it does so with the first such tab.</summary>
    public bool Leads { get; init; } = true;

    public string Path => "Prefabs/Module/MainView/TabView/" + Pane;
}

/// <summary>A feature with tabs in the main window.</summary>
interface IMainTabs
{
    IEnumerable<MainTab> Tabs { get; }
}

/// <summary>The tabs of all features, in their order.</summary>
sealed class MainTabs
{
    readonly List<IMainTabs> _features = [];

    public static MainTabs Current => Lifetime.Get<MainTabs>();

    public IEnumerable<MainTab> All => _features.SelectMany(static feature => feature.Tabs);

    public void Add(IMainTabs feature) => _features.Add(feature);

    /// <summary>What a function offers now.</summary>
    public IEnumerable<MainTab> Of(string function) => All.Where(tab => tab.Function == function && tab.IsOpen?.Invoke() is not false);
}
