using System.Globalization;
using System.Numerics;
using Game.UI;

namespace Game.Battle;

/// <summary>A skill to choose: its icon, its name, what it costs and whom it hits.</summary>
public sealed class UISkillButton : Component
{
    public const string Template = "Prefabs/SkillAndAI/SkillButton";

    const float Faint = 0.5f;

    /// <summary>The frames of skills without an element, of ice, fire and thunder.</summary>
    static readonly string[] Frames = ["ItemQuality_2", "ItemQuality_3", "ItemQuality_5", "ItemQuality_4"];

    static readonly Colour Grey = new(127 / 255f, 127 / 255f, 127 / 255f), Red = new(243 / 255f, 50 / 255f, 68 / 255f);

    [FromFile] public Sprite Frame;
    [FromFile] public Label skillDescription;
    [FromFile] public IconAtlasSprite skillIcon;

    /// <summary>One target or a group.</summary>
    [FromFile] public Label skillType;

    /// <summary>Behind what it costs.</summary>
    [FromFile] public Sprite Cost;

    [FromFile] public Label skillNeedMpLbl;

    /// <summary>Marks the one that was used last.</summary>
    [FromFile] public Sprite skillLastTimeUsedSprite;

    /// <summary>Gets how far the pointer has moved, and 0 when it lets go.</summary>
    public Action<Vector2>? onSkillDrag { get; set; }

    public Action<Skill>? onSkillClick { get; set; }

    /// <summary>In the list that its owner shows.</summary>
    public int SkillIndex { get; private set; }

    /// <summary>Where it stands on a wheel, in degrees.</summary>
    public float Angle { get; set; }

    public Skill Skill { get; private set; } = null!;

    /// <param name="choosedPet">Who would use it; without one the button is faint.</param>
    public void SetupSkill(Skill? skill, int index, MonsterController? choosedPet, bool isLastUsedSkill)
    {
        SkillIndex = index;
        if (skill is null)
            return;
        Skill = skill;
        I18nMessagesManager.SetRuntimeLabelText(skillDescription, skill.name);
        var isAttack = AppUtils.IsNormalAttackSkill(skill.id);
        Frame.SpriteName = Frames[Math.Clamp(skill.elementType, 0, Frames.Length - 1)];
        Cost.Node.Active = !isAttack;
        var icon = skillIcon.Node.Get<Sprite>()!;
        if (isAttack)
            icon.SpriteName = "attack";
        else
        {
            skillIcon.UpdateIcon(skill.icon);
            skillType.Text = I18nMessagesManager.gettext(skill.targetCount > 1 ? "群" : "单");
            var cost = Math.Abs(skill.mp);
            var text = cost.ToString(CultureInfo.InvariantCulture);
            skillNeedMpLbl.Text = choosedPet is not null && choosedPet.GetMP() < cost ? Texts.createColorText(text, "FF0000") : text;
        }
        var isUsable = choosedPet is not null;
        Tint(skillNeedMpLbl, isUsable ? Colour.White : Red, isAttack ? 0 : 1);
        Tint(skillType, isUsable ? Colour.White : Grey, isAttack ? 0 : 1);
        Tint(skillDescription, isUsable ? Colour.White : Grey, skillDescription.Alpha);
        icon.Alpha = isUsable ? 1 : Faint;
        if (isUsable)
            skillLastTimeUsedSprite.Alpha = isLastUsedSkill ? 1 : 0;
    }

    static void Tint(Label label, Colour colour, float alpha) => label.Colour = colour with { A = alpha };

    void OnClick() => onSkillClick?.Invoke(Skill);

    void OnDrag(Vector2 delta) => onSkillDrag?.Invoke(delta);

    void OnPress(bool isDown)
    {
        if (!isDown)
            onSkillDrag?.Invoke(Vector2.Zero);
    }
}
