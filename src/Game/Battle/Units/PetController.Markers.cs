using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.Battle;

/// <content>What the player sees of his commands: who can act, who is aimed at, and by whom.</content>
public abstract partial class PetController
{
    const float MarkerHeight = 20, WordHeight = 22, CircleHeight = 0.1f, CircleSize = 1.5f;

    /// <summary>A great enemy stands as high as the top row of the interface.</summary>
    const int BehindCommands = 30;

    BattleCircleAnimation? _circle;
    PetController? _aim;
    int _aims;

    /// <summary>At whom the unit's skill is aimed; itself for one without a target.</summary>
    public PetController? target { get; set; }

    /// <summary>The arrow to its target.</summary>
    public BattleDrawLine? targetLine { get => field.IsAlive() ? field : null; private set; }

    /// <summary>Over its head, while it can be chosen.</summary>
    protected UIBattleHeadUpHud? Marker { get => field.IsAlive() ? field : null; private set; }

    public SceneObject? GetMountHUD() => Mount("Mount_HUD");

    public SceneObject? GetMountFace() => Mount("Mount_Face");

    /// <summary>Marks a unit that can be chosen.</summary>
    public void AddTargetPrefab()
    {
        if (Marker is not null || IsDead() || BattleManager.Instance.isWatchMode() || GetMountHUD() is not { } head || Battle.Cameras.GetCurrentCamera() is not { } camera)
            return;
        if (LayerManager.AddScreen("Prefabs/Effect/BattleHeadUpHudPanel", BehindCommands)?.Get<UIBattleHeadUpHud>() is not { } marker)
            return;
        Marker = marker;
        // Where the player chooses whom to catch, a word says how likely that is.
        marker.Show(head.Position, camera, IsOwn, Battle.battleState == BattleController.BattleSceneStat.ON_CAPTURE ? MarkerHeight + WordHeight : MarkerHeight);
    }

    public void DestroyTargetPrefab()
    {
        Marker?.Node.Destroy();
        Marker = null;
    }

    /// <summary>Rings whom the unit aims at, and takes back only the ring that it gave before.</summary>
    /// <param name="unit">Null for a skill without a target.</param>
    public void AimAt(PetController? unit)
    {
        _aim?.RemoveCircleReference();
        _aim = unit;
        unit?.AddCircleReference();
    }

    /// <summary>One more of the player's pets aims at this unit.</summary>
    public void AddCircleReference()
    {
        _aims++;
        _circle?.Show(IsOwn);
    }

    public void RemoveCircleReference()
    {
        if (_aims > 0 && --_aims == 0)
            _circle?.Hide();
    }

    public void ClearCircleEffect()
    {
        (target, _aim, _aims) = (null, null, 0);
        _circle?.Hide();
    }

    void AddMarkers()
    {
        if (!_circle.IsAlive() && ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Effect/CirclePlane") is { } circle)
        {
            var node = Node.AddChild(circle);
            node.LocalPosition = new Vector3(0, CircleHeight, 0);
            node.LocalAngles = new Vector3(270, 0, 0);
            node.LocalScale = new Vector3(CircleSize);
            _circle = node.GetOrAdd<BattleCircleAnimation>();
            _circle.Hide();
        }
        if (targetLine is null && ResourcePoolManager.Instance.SpawnUIPrefab("Prefabs/Effect/BattleLineRenderer") is { } arrow)
        {
            var node = Node.AddChild(arrow);
            node.LocalPosition = Vector3.Zero;
            targetLine = node.GetOrAdd<BattleDrawLine>();
        }
    }
}
