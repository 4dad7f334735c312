namespace Game.Battle;

/// <summary>The name of the skill that is being used. It fades by itself.</summary>
public sealed class BattleSkillDisplayPanel : Component
{
    const float FadeSpeed = 0.25f;

    [FromFile] public Label skillLabel;

    Panel Panel => Node.GetOrAdd<Panel>();

    public void SetText(string? text)
    {
        if (text is null)
            return;
        I18nMessagesManager.SetRuntimeLabelText(skillLabel, text);
        Panel.Alpha = text == "" ? 0 : 1;
    }

    protected override void OnCreated() => Panel.Alpha = 0;

    protected override void OnUpdate()
    {
        if (Panel.Alpha > 0)
            Panel.Alpha = Math.Max(0, Panel.Alpha - FadeSpeed * Clock.Delta);
    }
}
