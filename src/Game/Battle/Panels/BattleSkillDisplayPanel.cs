namespace Game.Battle;

/// <summary>The name of the skill that is being used.</summary>
public sealed class BattleSkillDisplayPanel : Component
{
    public void SetText(string? text) => throw new NotImplementedException();
}
