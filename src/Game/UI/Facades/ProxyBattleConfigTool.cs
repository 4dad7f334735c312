namespace Game.UI;

/// <summary>The developers' editor for how skills look.</summary>
public sealed class ProxyBattleConfigTool
{
    const string NAME = "Prefabs/Module/BattleConfig/BattleConfigPrefab";

    bool _showsTool;

    /// <summary>The editor of the battle's camera is there while this one is not.</summary>
    public static bool ShowTool
    {
        get => Lifetime.Get<ProxyBattleConfigTool>()._showsTool;
        private set => Lifetime.Get<ProxyBattleConfigTool>()._showsTool = value;
    }

    public static void Open()
    {
        Screens.Open(NAME);
        ShowTool = false;
    }

    public static void Close()
    {
        ModuleManager.Instance.HideModule(NAME);
        ShowTool = true;
    }
}
