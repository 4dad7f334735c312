using System.Numerics;

namespace Game.UI;

/// <summary>The panel in which the player prepares his pets for a battle.</summary>
public static class ProxyBattleReady
{
    const string NAME = "Prefabs/Module/BattleReady/BattleReadyPrefab";
    const float Size = 0.65f;

    public static void Open()
    {
        if (Screens.Open(NAME) is { } panel)
            panel.LocalScale = new Vector3(Size);
    }

    public static void Close() => ModuleManager.Instance.HideModule(NAME);
}
