using System.Numerics;
using Game.UI;

namespace Game.Features.Battles;

/// <summary>The panel in which the player prepares his pets for a battle.</summary>
public static class ProxyBattleReady
{
    const float Size = 0.65f;

    static readonly Screen<BattleReadyController> Panel = new("Prefabs/Module/BattleReady/BattleReadyPrefab");

    public static void Open() => Panel.Open()?.Node.LocalScale = new Vector3(Size);

    public static void Close() => Panel.Hide();
}
