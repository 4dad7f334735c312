using Game.UI;

namespace Game.Features.Pets;

/// <summary>How the pets are to fight when they choose for themselves.</summary>
public static class ProxyBattleAIModule
{
    static readonly Screen<BattleAIController> Window = new("Prefabs/Module/BattleAIPrefab/BattleAIContainer");

    /// <param name="gameVideoId">The battle in which the choice counts; null outside of one.</param>
    public static void Open(string? gameVideoId) => Window.Open(LayerManager.Layer_ThreeModule, givesRoom: true)?.SetGameVideoId(gameVideoId);

    public static void Close() => Window.Close();
}
