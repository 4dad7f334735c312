/*
 * Spreads a pet's skills over a half circle and turns them with the drag. SetupSkill stores the
 * skills, opens the wheel and has it show the common ones; the checkbox delegates then choose a
 * kind through OnSkillTypeSelected, which rebuilds the buttons. Fill gives a button its skill and
 * Place its position, both when building and when OnSkillDrag moves a button from one end to the
 * other. All of this relies on the button list running from the highest angle to the lowest, one
 * step apart.
 */
using System.Numerics;
using Game.Assets;
using Game.UI;

namespace Game.Battle;

/// <summary>The skills of the pet that acts, kind by kind on half a wheel. The player turns it where there are more than it shows.</summary>
public sealed class UISkillSelectionController : Component
{
    const int SKILLTYPE_COMMON_USED = -1, SKILLTYPE_HURT = 1, SKILLTYPE_REHABILITATE = 2, SKILLTYPE_AID = 3;
    const float HalfTurn = 180, Top = 90, FastestTurn = 8;

    /// <summary>From the top of the wheel on. When it turns without an end, one more waits at each of its ends.</summary>
    readonly List<UISkillButton> _buttons = [];

    List<Skill> _allSkills = [], _filteredSkills = [];
    float _perAngle;
    int _attackSkillId;

    [FromFile] public SceneObject _contentParentObject;
    [FromFile] public SceneObject _skillBgObject;

    /// <summary>Takes the drags between the skills.</summary>
    [FromFile] public SceneObject _colliderObject;
    [FromFile] public CheckBox _commonUsedCheckbox;
    [FromFile] public UISkillHolder _defenseSkillHolder;

    /// <summary>How many skills are seen at once.</summary>
    public int maxDisplayItem { get; set; } = 7;

    public float radius { get; set; } = 165;

    /// <summary>In degrees, counter-clockwise from the right.</summary>
    public float firstAngleOffset { get; set; } = 90;

    public bool IsOpen => _skillBgObject.Active;

    UILeftButtonPanel Panel => Node.GetAbove<UILeftButtonPanel>()!;

    /// <summary>
    /// An endless wheel needs a spare button at each end, and no skill may appear twice. With 7
    /// places that takes 9 skills; 8 can be turned too, but stop at the first and last.
    /// </summary>
    bool TurnsWithoutEnd => _filteredSkills.Count >= maxDisplayItem + 2;

    /// <summary>
    /// Half a step below the start, so that the slots lie evenly in the half turn: 3 skills are 60
    /// degrees apart and stand at 60, 0 and -60.
    /// </summary>
    float TopSlot => firstAngleOffset - _perAngle / 2;

    /// <summary>Opens the wheel with the skills that the player chooses most.</summary>
    public void SetupSkill(List<Skill> skills)
    {
        _allSkills = skills;
        // With no plain attack the id is 0, and CommonUsed leaves out whatever it can't find among
        // the skills.
        _attackSkillId = skills.Find(static skill => AppUtils.IsNormalAttackSkill(skill.id))?.id ?? 0;
        _defenseSkillHolder.skill = skills.Find(static skill => AppUtils.IsDefendSkill(skill.id));
        // Must come before the choice of a kind, which is ignored while the wheel is closed.
        Show(true);
        // Ticking the box is left to bring the skills through its delegate; a box that is ticked
        // already has them chosen directly.
        if (_commonUsedCheckbox.IsTicked)
            OnSkillTypeSelected(SKILLTYPE_COMMON_USED);
        else
            _commonUsedCheckbox.IsTicked = true;
    }

    public void DestroyAll()
    {
        RemoveButtons();
        _defenseSkillHolder.skill = null;
        Show(false);
    }

    public void OnDefenseButtonClicked()
    {
        if (_defenseSkillHolder.skill is { } skill)
            UILeftButtonPanel.Choose(skill);
    }

    public void OnCommonUsedCheckboxDelegate(bool state) => OnSkillTypeSelected(SKILLTYPE_COMMON_USED, state);

    public void OnHurtCheckboxDelegate(bool state) => OnSkillTypeSelected(SKILLTYPE_HURT, state);

    public void OnRehabilitateCheckboxDelegates(bool state) => OnSkillTypeSelected(SKILLTYPE_REHABILITATE, state);

    public void OnAidCheckboxDelegates(bool state) => OnSkillTypeSelected(SKILLTYPE_AID, state);

    /// <summary>Upwards is counter-clockwise, a degree for each pixel.</summary>
    public void OnSkillDrag(Vector2 delta)
    {
        if (_filteredSkills.Count <= maxDisplayItem)
            return;
        var angle = Math.Clamp(delta.Y, -FastestTurn, FastestTurn);
        if (!TurnsWithoutEnd)
        {
            // With 8 skills the last button starts one step below the lowest slot, at about -103
            // degrees, so the wheel can go up by about 26 degrees until that button reaches -77,
            // and back down until the first is in the top slot again.
            var bottomSlot = TopSlot - _perAngle * (maxDisplayItem - 1);
            angle = angle < 0 ? Math.Max(angle, TopSlot - _buttons[0].Angle) : Math.Min(angle, bottomSlot - _buttons[^1].Angle);
        }
        foreach (var button in _buttons)
            Place(button, button.Angle + angle);
        if (!TurnsWithoutEnd)
            return;
        var (first, last) = (_buttons[0], _buttons[^1]);
        // A spare has come into the half circle, so the button at the far end becomes the new
        // spare beyond it. One move is enough for each drag: FastestTurn is less than the 26
        // degrees between buttons when 7 are shown.
        if (first.Angle <= Top)
        {
            _buttons.RemoveAt(_buttons.Count - 1);
            _buttons.Insert(0, last);
            Fill(last, first.SkillIndex - 1);
            Place(last, first.Angle + _perAngle);
        }
        else if (last.Angle >= -Top)
        {
            _buttons.RemoveAt(0);
            _buttons.Add(first);
            Fill(first, last.SkillIndex + 1);
            Place(first, last.Angle - _perAngle);
        }
    }

    protected override void OnCreated() => Show(false);

    void Show(bool isShown) => _contentParentObject.Active = _skillBgObject.Active = _colliderObject.Active = isShown;

    void OnSkillTypeSelected(int type, bool isTicked = true)
    {
        // A box that loses its tick must not clear or refill what another one has chosen.
        if (!isTicked || !IsOpen)
            return;
        _filteredSkills = type == SKILLTYPE_COMMON_USED ? CommonUsed() : _allSkills.FindAll(skill => skill.clientSelectType == type);
        RemoveButtons();
        if (_filteredSkills.Count == 0 || ResourcePoolManager.Instance.SpawnUIPrefab(UISkillButton.Template) is not { } template)
            return;
        _perAngle = HalfTurn / Math.Min(_filteredSkills.Count, maxDisplayItem);
        // The endless wheel starts at index -1 and ends at 7, which makes 9 buttons for 7 places.
        var (first, end) = TurnsWithoutEnd ? (-1, maxDisplayItem + 1) : (0, _filteredSkills.Count);
        for (var i = first; i < end; i++)
        {
            var node = _contentParentObject.AddChild(template);
            var button = node.Get<UISkillButton>()!;
            _buttons.Add(button);
            (button.onSkillDrag, button.onSkillClick) = (OnSkillDrag, UILeftButtonPanel.Choose);
            Fill(button, i);
            Place(button, TopSlot - _perAngle * i);
        }
    }

    /// <summary>The plain attack stands before them.</summary>
    List<Skill> CommonUsed()
    {
        var ids = Panel.Unit is { } pet ? BattleManager.Instance.GetCommonUsedPetSkillList(pet.GetSoldierID()) ?? [] : [];
        // Ids that the pet's skills don't contain are dropped, and the order of the others is
        // kept.
        return [.. ids.Prepend(_attackSkillId).Select(id => _allSkills.Find(skill => skill.id == id)).OfType<Skill>()];
    }

    void RemoveButtons()
    {
        _buttons.ForEach(static button => button.Node.Destroy());
        _buttons.Clear();
    }

    /// <param name="index">Before the first skill comes the last.</param>
    void Fill(UISkillButton button, int index)
    {
        // Callers go at most one past either end: of 9 skills, -1 becomes 8 and 9 becomes 0. The
        // list must not be empty here.
        index = (index + _filteredSkills.Count) % _filteredSkills.Count;
        button.SetupSkill(_filteredSkills[index], index, Panel.Unit, isLastUsedSkill: false);
        // The name has to change with the skill, as a turning wheel uses its buttons again.
        button.Node.Name = "SkillButton_" + button.Skill.id;
    }

    void Place(UISkillButton button, float angle)
    {
        button.Angle = angle;
        var (sine, cosine) = MathF.SinCos(angle * MathF.PI / 180);
        button.Node.LocalPosition = new Vector3(radius * cosine, radius * sine, -1);
    }
}

/// <summary>Keeps a skill for the button beside the others.</summary>
public sealed class UISkillHolder : Component
{
    public Skill? skill { get; set; }
}

/// <summary>Lets the wheel or the dial be turned between its skills, too.</summary>
public sealed class UISkillDragArea : Component
{
    void OnDrag(Vector2 delta)
    {
        // Whichever of the two stands above this node gets the drag; one that isn't there is
        // passed over.
        Node.GetAbove<UISkillSelectionController>()?.OnSkillDrag(delta);
        Node.GetAbove<UISelectSkillPanel>()?.OnDrag(delta);
    }
}
