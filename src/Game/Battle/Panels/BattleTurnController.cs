namespace Game.Battle;

/// <summary>The number of the round.</summary>
public sealed class BattleTurnController : Component
{
    public void UpdateTurn(int currentTurn, int maxTurn) => throw new NotImplementedException();
}
