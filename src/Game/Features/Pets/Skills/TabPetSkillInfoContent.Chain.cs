using System.Globalization;
using System.Numerics;

namespace Game.Features.Pets;

/// <content>The skills of one series, each after the one that it needs, and what the chosen one does.</content>
public sealed partial class TabPetSkillInfoContent
{
    const float FirstColumn = 44, ColumnWidth = 180;

    static readonly Vector3 ArrowSize = new(30, 25, 1);

    SkillChain _chain = null!;
    SkillItemInfo? oldSkillItemInfo;
    int needSkillPoint;

    [FromFile] public SceneObject skillItemTable;
    [FromFile] public SceneObject skillArrowTable;
    [FromFile] public Label skillName;
    [FromFile] public Label skillDescribeLbl;

    /// <summary>What the skill is good for.</summary>
    [FromFile] public List<Label> skillIdio;

    [FromFile] public Label needSkillLabel;
    [FromFile] public Label needSkillPointLbl;

    /// <summary>Says which skill must come first, in place of the button.</summary>
    [FromFile] public Label canNotLearnSkillLbl;

    [FromFile] public Button learnBtn;

    /// <summary>Chooses a skill, except while another one is being learned.</summary>
    public void SetSkillItem(SkillItemInfo newSkillItemInfo)
    {
        if (!canSelectNextSkill)
            return;
        oldSkillItemInfo?.SetSelected(false);
        oldSkillItemInfo = newSkillItemInfo;
        newSkillItemInfo.SetSelected(true);
        SetSkillDescoribe(newSkillItemInfo);
    }

    /// <summary>Down the first column, up the second, and so on.</summary>
    static Vector3 PlaceOf(int i) => new(ColumnWidth * (i / 2) + FirstColumn, i % 2 == i / 2 % 2 ? -30 : -180, 0);

    static ArrowPlace ArrowAfter(int i)
    {
        var isDown = i / 2 % 2 == 0;
        return i % 2 == 0
            ? new(new(ColumnWidth * (i / 2) + FirstColumn, -9, 0), isDown ? 270 : 90, ArrowSize)
            : new(new(ColumnWidth * (i / 2 + 0.5f) + FirstColumn, isDown ? -80 : 70, 0), 0, ArrowSize);
    }

    void HideChain()
    {
        (oldSkillItemInfo, needSkillPoint) = (null, 0);
        _chain.Hide();
        skillName.Text = skillDescribeLbl.Text = needSkillPointLbl.Text = canNotLearnSkillLbl.Text = "";
        learnBtn.Node.Active = needSkillLabel.Node.Active = false;
        Idioms.Show(null, skillIdio, static row => row.name);
    }

    /// <param name="last">Stays chosen when everything has been learned; else the first one is.</param>
    void ShowChain(SkillItemInfo? last = null)
    {
        HideChain();
        if (oldSkillSeriesBtn?.skillSeriesDto is not { } series)
            return;
        var shown = _chain.Show(series, SetSkillItem, showsAllKnown: false);
        // In the middle, however many there are.
        var middle = FirstColumn + ColumnWidth * ((shown.Count + 1) / 2 - 1) / 2f;
        foreach (var table in (ReadOnlySpan<SceneObject>)[skillItemTable, skillArrowTable])
            table.LocalPosition = table.LocalPosition with { X = -middle };
        if ((shown.Find(static item => !item.skillIsLearn) ?? last ?? shown.FirstOrDefault()) is { } chosen)
            SetSkillItem(chosen);
    }

    void SetSkillDescoribe(SkillItemInfo item)
    {
        if (item.skill is not { } skill)
            return;
        skillDescribeLbl.Text = I18nMessagesManager.gettext(skill.description);
        skillName.Text = $"{Named}{I18nMessagesManager.gettext(skill.name)}[-]";
        Idioms.Show(skill.skillIdio, skillIdio, static row => row.name);
        var before = _chain[item.count - 1];
        needSkillPoint = item.skillPoint - (before?.skillPoint ?? 0);
        // The first skill shows its price in green whether the pet can pay or not.
        var isLacking = before is { skillIsLearn: true } && !item.skillIsLearn && remainSkillPoint < needSkillPoint;
        needSkillPointLbl.Text = (isLacking ? Lacking : Enough) + needSkillPoint.ToString(CultureInfo.InvariantCulture);
        if (item.skillIsLearn)
            SetLearnBtnType(false, I18nMessagesManager.gettext("已学习"));
        else if (before is null or { skillIsLearn: true })
        {
            SetLearnBtnType(true, I18nMessagesManager.gettext("学习"));
            // Pressed all the same, it says what is missing.
            learnBtn.LooksUsable = remainSkillPoint >= needSkillPoint;
        }
        else
        {
            canNotLearnSkillLbl.Text = Lacking + I18nMessagesManager.gettext("需要学习技能：") + I18nMessagesManager.gettext(before.skill?.name);
            learnBtn.Node.Active = false;
            needSkillLabel.Node.Active = needSkillPointLbl.Node.Active = true;
        }
    }

    void SetLearnBtnType(bool canLearn, string caption)
    {
        learnBtn.Node.Active = true;
        canNotLearnSkillLbl.Text = "";
        learnBtn.IsUsable = canLearn;
        learnBtn.Caption!.Text = caption;
        needSkillLabel.Node.Active = needSkillPointLbl.Node.Active = canLearn;
    }
}
