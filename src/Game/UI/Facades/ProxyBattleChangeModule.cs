namespace Game.UI;

/// <summary>The panel in which pets take each other's places during a battle.</summary>
public static class ProxyBattleChangeModule
{
    const string NAME = "Prefabs/BattleUIPrefab/BattleChangePrefab";

    public static void Open() => Screens.Open(NAME, scale: 1);

    public static void Close() => Screens.Close(NAME);
}
