namespace Game.Battle;

/// <summary>What a battle's place tells the player, row by row.</summary>
public sealed class BattleDescribeTipPanel : Component
{
    public void SetText(string? text, bool isAIManagement) => throw new NotImplementedException();

    public void ClearAllDescribeStr() => throw new NotImplementedException();
}
