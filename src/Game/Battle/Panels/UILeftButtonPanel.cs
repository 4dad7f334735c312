namespace Game.Battle;

/// <summary>
/// Stands across from the skills of the pet that acts: lets it choose for itself, by one of the AIs, and has its skills once
/// more for those who like to turn through them.
/// </summary>
public sealed class UILeftButtonPanel : Component
{
    /// <summary>Shown while there is a pet; the third one says its name.</summary>
    [FromFile] public List<SceneObject> UIRightPanel;

    /// <summary>Make room for the wheel and the dial.</summary>
    [FromFile] public List<SceneObject> neighbours;
    [FromFile] public SceneObject ground;
    [FromFile] public UISelectAIPanel AIPanel;
    [FromFile] public UISkillSelectionController SkillPanel;
    [FromFile] public UISelectSkillPanel Dial;

    public List<Skill> SkillList { get; private set; } = [];

    public List<GameAi> GameAiList { get; private set; } = [];

    public MonsterController? Unit { get; private set; }

    public void InitPanel(List<Skill> skillList, string petName, List<GameAi> gameAiList, MonsterController mc)
    {
        Unit = mc;
        SkillList = skillList;
        GameAiList = gameAiList;
        UIRightPanel.ForEach(static piece => piece.Active = true);
        if (UIRightPanel.Count > 2 && UIRightPanel[2].GetBelow<Label>() is { } name)
            name.Text = petName;
    }

    public void Close()
    {
        Unit = null;
        UIRightPanel.ForEach(static piece => piece.Active = false);
        CloseLists();
    }

    /// <summary>The pet is to use this skill.</summary>
    public static void Choose(Skill skill) => BattleController.Current?.Orders.SelectSkill(skill);

    /// <summary>They share their place.</summary>
    public void CloseLists()
    {
        AIPanel.DestroyAll();
        SkillPanel.DestroyAll();
        Dial.DestroyAll();
        MakeRoom(false);
    }

    public void OpenWheel()
    {
        MakeRoom(true);
        SkillPanel.SetupSkill(SkillList);
    }

    void OnDialClick()
    {
        var isOpen = Dial.IsOpen;
        CloseLists();
        if (isOpen)
            return;
        MakeRoom(true);
        Dial.Init(SkillList);
    }

    void MakeRoom(bool isNeeded)
    {
        ground.Active = isNeeded;
        neighbours.ForEach(piece => piece.Active = !isNeeded);
    }
}

/// <summary>Opens the wheel of skills, and closes it.</summary>
public sealed class UISkillOnClick : Component
{
    void OnClick()
    {
        if (Node.GetAbove<UILeftButtonPanel>() is not { } panel)
            return;
        var isOpen = panel.SkillPanel.IsOpen;
        panel.CloseLists();
        if (!isOpen)
            panel.OpenWheel();
    }
}

/// <summary>Opens the list of AIs, and closes it.</summary>
public sealed class UIAIOnClick : Component
{
    void OnClick()
    {
        if (Node.GetAbove<UILeftButtonPanel>() is not { } panel)
            return;
        var isOpen = panel.AIPanel.IsOpen;
        panel.CloseLists();
        if (!isOpen)
            panel.AIPanel.Init(panel.GameAiList);
    }
}
