using Game.UI;

namespace Game.Features.Pets;

/// <summary>A skill in a chain of them, or a trick that is shown like one.</summary>
public sealed class SkillItemInfo : Component
{
    const float FaintIcon = 0.6f, FaintName = 0.4f;

    [FromFile] public Sprite skillSprite;
    [FromFile] public Label skillNameLbl;

    /// <summary>The highlight of the chosen one.</summary>
    [FromFile] public Sprite bgSprite;

    public Skill? skill { get; private set; }

    /// <summary>What the series must have in it for the pet to know the skill.</summary>
    public int skillPoint { get; private set; }

    public SkillSeriesDto? skillSeriesDto { get; private set; }

    public bool skillIsLearn { get; private set; }

    public bool isTrick { get; private set; }

    /// <summary>Its place in the chain.</summary>
    public int count { get; private set; }

    public Action<SkillItemInfo>? onClickCallBack { get; set; }

    public void SetData(int skillPoint, Skill? skill, SkillSeriesDto skillSeriesDto, Action<SkillItemInfo>? onClickCallBack, bool isLearn, int count)
    {
        this.skillPoint = skillPoint;
        this.skill = skill;
        this.skillSeriesDto = skillSeriesDto;
        this.onClickCallBack = onClickCallBack;
        skillIsLearn = isLearn;
        this.count = count;
        isTrick = false;
        JudgeHowToShowTheItem(isLearn);
    }

    /// <summary>Shows a trick.</summary>
    public void SetData(string icon, string name, string desc, Action<SkillItemInfo>? onClickCallBack)
    {
        skill = new Skill { name = name, icon = icon, description = desc };
        this.onClickCallBack = onClickCallBack;
        count = 0;
        isTrick = true;
        JudgeHowToShowTheItem(false);
    }

    public void JudgeHowToShowTheItem(bool isLearn)
    {
        if (skill is null)
            return;
        skillSprite.Node.GetOrAdd<IconAtlasSprite>().UpdateIcon(skill.icon);
        I18nMessagesManager.SetPlayerRuntimeLabelText(skillNameLbl, skill.name);
        (skillSprite.Alpha, skillNameLbl.Alpha) = isLearn ? (1, 1) : (FaintIcon, FaintName);
    }

    public void SetSelected(bool b) => bgSprite.Node.Active = b;

    void OnClick() => onClickCallBack?.Invoke(this);
}
