using Game.UI;

namespace Game.Features.Developers;

/// <summary>The developers' editor for how skills look.</summary>
public sealed class ProxyBattleConfigTool
{
    static readonly Screen<BattleConfigController> Editor = new("Prefabs/Module/BattleConfig/BattleConfigPrefab");

    bool _showsTool;

    /// <summary>The editor of the battle's camera is there while this one is not.</summary>
    public static bool ShowTool
    {
        get => Lifetime.Get<ProxyBattleConfigTool>()._showsTool;
        private set => Lifetime.Get<ProxyBattleConfigTool>()._showsTool = value;
    }

    public static void Open()
    {
        Editor.Open();
        ShowTool = false;
    }

    public static void Close()
    {
        Editor.Hide();
        ShowTool = true;
    }
}
