using Game.UI;

namespace Game.Features.Battles;

/// <summary>The panel in which pets take each other's places during a battle.</summary>
public static class ProxyBattleChangeModule
{
    static readonly Screen<BattleChangeController> Panel = new("Prefabs/BattleUIPrefab/BattleChangePrefab");

    public static void Open() => Panel.Open(givesRoom: true);

    public static void Close() => Panel.Close();
}
