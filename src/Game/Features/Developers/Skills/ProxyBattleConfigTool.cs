using Game.UI;

namespace Game.Features.Developers;

/// <summary>The developers' editor for how skills look.</summary>
public static class ProxyBattleConfigTool
{
    static readonly Screen<BattleConfigController> Editor = new("Prefabs/Module/BattleConfig/BattleConfigPrefab");

    public static void Open() => Editor.Open();

    public static void Close() => Editor.Hide();
}
