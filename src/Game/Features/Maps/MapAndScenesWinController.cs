namespace Game.Features.Maps;

/// <summary>The window with the maps: the world and its regions on one page, the scene with its people and the ways out of it on the other.</summary>
public sealed class MapAndScenesWinController : Component
{
    const int World = 1, Area = 2, Scene = 3;

    [FromFile] public SceneObject WorldMapButton;
    [FromFile] public SceneObject AreaMapButton;
    [FromFile] public SceneObject CurrSceneButton;
    [FromFile] public WorldMapPanelController WorldMapPanel;
    [FromFile] public ScenesNpcWinController CurrScenesPanel;

    /// <summary>Of the captions on the tabs: the chosen one is of paper.</summary>
    public Colour ChosenCaption { get; set; }

    public Colour Caption { get; set; }

    static int Page { get => ProxyMapAndScenesModule.CurrTabType; set => ProxyMapAndScenesModule.CurrTabType = value; }

    public void setInvisible() => WorldMapPanel.Node.Active = CurrScenesPanel.Node.Active = false;

    public void OnWorldMapBtn()
    {
        if (TurnTo(World))
            WorldMapPanel.OpenWorldMap();
    }

    public void OnAreaMapBtn() => OpenAreaMap(0);

    /// <param name="id">0 for the region in which the player is.</param>
    public void OpenAreaMap(int id)
    {
        // Without a reply the world is still shown; then another click asks again.
        if (TurnTo(Area) || !WorldMapPanel.isInAreaMap)
            WorldMapPanel.OpenAreaMap(id);
    }

    /// <summary>Turns to the region's page, which somebody else fills.</summary>
    public void OpenAreaMap() => TurnTo(Area);

    public void OnSceneBtn()
    {
        Page = Scene;
        if (!CurrScenesPanel.Node.Active)
            Show(Scene);
    }

    public void OnClose() => ProxyMapAndScenesModule.Close();

    public void Distory() => WorldMapPanel.Distory();

    protected override void OnCreated() => WorldMapPanel.Init(this);

    protected override void OnDestroyed() => Distory();

    /// <returns>False when that map is open already.</returns>
    bool TurnTo(int page)
    {
        if (WorldMapPanel.Node.Active && Page == page)
            return false;
        Page = page;
        Show(page);
        return true;
    }

    void Show(int page)
    {
        foreach (var (tab, of) in new[] { (WorldMapButton, World), (AreaMapButton, Area), (CurrSceneButton, Scene) })
        {
            tab.GetBelow<Sprite>()?.SpriteName = of == page ? "button-a" : "button-b";
            tab.GetBelow<Label>()?.Colour = of == page ? ChosenCaption : Caption;
        }
        WorldMapPanel.Node.Active = page != Scene;
        CurrScenesPanel.Node.Active = page == Scene;
    }
}
