namespace Game.UI;

/// <summary>How the pets are to fight when they choose for themselves.</summary>
public static class ProxyBattleAIModule
{
    const string NAME = "Prefabs/Module/BattleAIPrefab/BattleAIContainer";

    /// <param name="gameVideoId">The battle in which the choice counts; null outside of one.</param>
    public static void Open(string? gameVideoId) => Screens.Open(NAME, LayerManager.Layer_ThreeModule)?.GetBelow<IBattleAIWindow>()?.SetGameVideoId(gameVideoId);

    public static void Close() => Screens.Close(NAME);
}

interface IBattleAIWindow
{
    void SetGameVideoId(string? gameVideoId);
}
