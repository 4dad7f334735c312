using System.Globalization;
using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.Battle;

/// <summary>The skills of the pet that acts, in a row for each kind and on pages of four.</summary>
public sealed class UISkillOperator : Component
{
    const int SKILLTYPE_HURT = 1, SKILLTYPE_REHABILITATE = 2, SKILLTYPE_AID = 3;
    const int ICON_WIDTH_UNIT = 64, PAGE_DISPLAY_NUM = 4, PAGE_WIDTH = 256, PageHeight = 240, PageGap = 68;

    /// <summary>The sheet's upper edge, and how high what stands on it is.</summary>
    const float SheetTop = 161, HeadHeight = 70, RowHeight = 78, PagerHeight = 18, PagerAbove = 17, Rim = 32, SealBelow = -4;

    static readonly (int Kind, float Y)[] Rows = [(SKILLTYPE_HURT, 84), (SKILLTYPE_REHABILITATE, 6), (SKILLTYPE_AID, -72)];

    readonly List<UISkillButton> _buttons = [];

    /// <summary>What each pet had used last when it got its first command here: no button changes its place during a battle.</summary>
    readonly Dictionary<string, int[]> _lastUsed = [];

    MonsterController? _monster;
    Skill? _attackSkill, _defendSkill;
    bool _needRestPage;

    [FromFile] public Label mLabPage;

    /// <summary>What turns the pages, when there are several.</summary>
    [FromFile] public SceneObject pager;

    [FromFile] public Button mBtnPageLeft;
    [FromFile] public Button mBtnPageRight;

    /// <summary>Holds the skills, and is dragged from page to page.</summary>
    [FromFile] public ScrollView mSkillPanel;

    [FromFile] public ScrollBar mPageScrollBar;

    /// <summary>Takes the drags between the skills.</summary>
    [FromFile] public BoxCollider mPageCollider;

    [FromFile] public UISkillPanelRegion mPageRegion;

    /// <summary>Says on whom the chosen skill can be used, while this panel is away.</summary>
    [FromFile] public SceneObject mSkillDescObject;

    [FromFile] public Label mSkillDescLabel;

    /// <summary>Hold the skills of each kind. They go up where there are none above them.</summary>
    [FromFile] public List<SceneObject> rows;

    /// <summary>Name the kinds, before their rows.</summary>
    [FromFile] public List<SceneObject> seals;

    /// <summary>As high as the rows on it.</summary>
    [FromFile] public Sprite sheet;

    [FromFile] public Sprite shadow;

    /// <summary>Between the pet and its skills.</summary>
    [FromFile] public SceneObject rule;

    /// <summary>Whose skills they are.</summary>
    [FromFile] public BattleUnitCard petCard;

    public bool Visible { get => Node.Active; set => Node.Active = value; }

    public int PageCount { get; private set; } = 1;

    /// <summary>From 0.</summary>
    public int PageIndex { get; private set; }

    /// <summary>The pet that acts; setting it lays its skills out anew.</summary>
    public MonsterController? Monster
    {
        get => _monster;
        set
        {
            foreach (var button in _buttons)
                button.Node.Destroy();
            _buttons.Clear();
            _monster = value;
            _attackSkill = null;
            _defendSkill = null;
            (PageIndex, PageCount) = (0, 1);
            (mPageCollider.Size, mPageCollider.Centre) = (Vector3.Zero, Vector3.Zero);
            if (value is null)
                return;
            petCard.Show(value);
            Build(value);
        }
    }

    public void ShowSkillDescription(Skill? skill)
    {
        if (skill is null)
            return;
        I18nMessagesManager.SetRuntimeLabelText(mSkillDescLabel, skill.clientSelectTip);
        mSkillDescObject.Active = !string.IsNullOrEmpty(skill.clientSelectTip);
    }

    public void HideSkillDescription() => mSkillDescObject.Active = false;

    protected override void OnUpdate()
    {
        if (_needRestPage)
        {
            _needRestPage = false;
            mSkillPanel.Reset();
            ShowPage(0);
            return;
        }
        // The middle between two pages belongs to the even one.
        var page = (int)MathF.Round(mPageScrollBar.Value * (PageCount - 1));
        if (page != PageIndex)
            ShowPage(page);
    }

    void Build(MonsterController pet)
    {
        if (!_lastUsed.TryGetValue(pet.GetSoldierID(), out var lastUsed))
            _lastUsed[pet.GetSoldierID()] = lastUsed = [.. BattleManager.Instance.GetPetLastSkills(pet.GetSoldierID()) ?? new int[Rows.Length + 1]];
        var (columns, empty) = (0, 0);
        foreach (var skill in pet.skillList)
            if (AppUtils.IsNormalAttackSkill(skill.id))
                _attackSkill = skill;
            else if (AppUtils.IsDefendSkill(skill.id))
                _defendSkill = skill;
        if (ResourcePoolManager.Instance.SpawnUIPrefab(UISkillButton.Template) is { } template)
            for (var i = 0; i < Rows.Length; i++)
            {
                var (kind, y) = Rows[i];
                var count = AddRow(pet, template, rows[i], kind, y, lastUsed[kind]);
                columns = Math.Max(columns, count);
                seals[i].Active = count > 0;
                rows[i].LocalPosition = new Vector3(0, empty * RowHeight, 0);
                seals[i].LocalPosition = seals[i].LocalPosition with { Y = y + SealBelow + empty * RowHeight };
                if (count == 0)
                    empty++;
            }
        PageCount = Math.Max(1, (columns + PAGE_DISPLAY_NUM - 1) / PAGE_DISPLAY_NUM);
        mPageRegion.RelativeSize = new Vector2(PageCount * PAGE_WIDTH - PageGap, PageHeight);
        mPageRegion.Node.LocalPosition = new Vector3(PageCount * PAGE_WIDTH / 2, 0, 0);
        mPageCollider.Size = new Vector3(mPageRegion.RelativeSize, 1);
        pager.Active = PageCount > 1;
        rule.Active = columns > 0;
        LayOut(HeadHeight + (Rows.Length - empty) * RowHeight + (pager.Active ? PagerHeight : 0));
        _needRestPage = true;
    }

    void LayOut(float height)
    {
        (sheet.Size, shadow.Size) = (sheet.Size with { Y = height }, shadow.Size with { Y = height + Rim });
        sheet.Node.LocalPosition = shadow.Node.LocalPosition = sheet.Node.LocalPosition with { Y = SheetTop - height / 2 };
        pager.LocalPosition = pager.LocalPosition with { Y = SheetTop - height + PagerAbove };
    }

    /// <summary>The skill of this kind that was used last stands first.</summary>
    /// <returns>How many skills the row has.</returns>
    int AddRow(MonsterController pet, SceneObject template, SceneObject row, int kind, float y, int lastUsed)
    {
        // It may have been forgotten since.
        var (count, x) = (0, pet.skillList.Exists(skill => skill.id == lastUsed) ? ICON_WIDTH_UNIT : 0);
        foreach (var skill in pet.skillList)
        {
            if (skill.clientSelectType != kind || AppUtils.IsNormalAttackSkill(skill.id) || AppUtils.IsDefendSkill(skill.id))
                continue;
            var isLastUsed = skill.id == lastUsed;
            var node = row.AddChild(template);
            // The tutorial points to it by this name.
            node.Name = "SkillButton_" + skill.id;
            node.LocalPosition = new Vector3(isLastUsed ? 0 : x, y, -1);
            node.GetOrAdd<DragScroll>().View = mSkillPanel;
            if (!isLastUsed)
                x += ICON_WIDTH_UNIT;
            count++;
            if (node.Get<UISkillButton>() is not { } button)
                continue;
            button.SetupSkill(skill, 0, pet, isLastUsed);
            button.onSkillClick = OnSkillClick;
            _buttons.Add(button);
        }
        return count;
    }

    void OnSkillClick(Skill? skill)
    {
        if (skill is not null)
            BattleController.Current?.Orders.SelectSkill(skill);
    }

    void OnClickBtnAttack() => OnSkillClick(_attackSkill);

    void OnClickBtnDefend() => OnSkillClick(_defendSkill);

    void OnClickBtnClose() => BattleController.Current?.Orders.CancelChosenPet();

    void OnClickBtnTurnLeft() => Turn(Math.Max(PageIndex - 1, 0));

    void OnClickBtnTurnRight() => Turn(Math.Min(PageIndex + 1, PageCount - 1));

    void Turn(int page)
    {
        mSkillPanel.Reset();
        mSkillPanel.Move(new Vector2(-page * PAGE_WIDTH, 0));
    }

    void ShowPage(int page)
    {
        PageIndex = page;
        (mBtnPageLeft.IsUsable, mBtnPageRight.IsUsable) = (page > 0, page < PageCount - 1);
        mLabPage.Text = string.Create(CultureInfo.InvariantCulture, $"{page + 1} / {PageCount}");
    }
}
