namespace Game.Battle;

/// <summary>The skills of the pet that acts.</summary>
public sealed class UISkillOperator : Component
{
    public bool Visible { get; set; }

    public MonsterController? Monster { get; set; }

    public void ShowSkillDescription(Skill? skill) => throw new NotImplementedException();

    public void HideSkillDescription() => throw new NotImplementedException();
}
