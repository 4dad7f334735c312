using Game.Assets;
using Game.World;

namespace Game.Features.Maps;

/// <summary>The people of the scene, as they are when the window opens.</summary>
public sealed class ScenesNpcWinController : Component
{
    const string CellPath = "Prefabs/Module/ScenesNpc/NPCButtonCell";

    SceneObject? _template;

    [FromFile] public Grid npcGroup;

    /// <summary>Stands around this list and that of the players, where the screen has one.</summary>
    [FromFile] public Table? npcAndPlayerGroup;

    /// <summary>A small picture of the scene, and its name.</summary>
    [FromFile] public TextureWidget Land;
    [FromFile] public Label SceneName;

    public void AddNpcUnit(Npc npc)
    {
        if (_template is null)
            return;
        npcGroup.Node.AddChild(_template).Get<NPCButtonCell>()?.setData(npc);
        npcGroup.IsFlagged = true;
        OnGroupReposition();
    }

    public void OnGroupReposition() => npcAndPlayerGroup?.IsFlagged = true;

    protected override void OnCreated() => _template = ResourcePoolManager.Instance.SpawnUIPrefab(CellPath);

    protected override void OnStart()
    {
        var world = WorldManager.Instance;
        if (world.worldModel?.sceneDto is { } scene)
        {
            Land.Texture = ResourceLoader.Load<Texture>($"ArtResources/Land/{WorldModel.MapOf(scene)}/plan");
            SceneName.Text = I18nMessagesManager.gettext(scene.name);
        }
        var people = (world.GetNpcView()?.GetNpcs().Values ?? []).Where(static unit => unit.IsAlive() && unit.Node.Active).Select(static unit => unit.GetNpc()).ToList();
        foreach (var npc in people.OfType<NpcCycleMission>())
            AddNpcUnit(npc);
        foreach (var npc in people.OfType<NpcGeneral>().OrderByDescending(static npc => npc.npcFunctionId is [var first, ..] ? first : int.MinValue))
            AddNpcUnit(npc);
    }
}
