namespace Game.Battle;

/// <summary>Beside the skills of the pet that acts: lets it choose for itself, by one of the AIs.</summary>
public sealed class UILeftButtonPanel : Component
{
    /// <summary>Shown while there is a pet; the third one says its name.</summary>
    [FromFile] public List<SceneObject> UIRightPanel;

    [FromFile] public UISelectAIPanel AIPanel;

    public List<GameAi> GameAiList { get; private set; } = [];

    public MonsterController? Unit { get; private set; }

    public void InitPanel(string petName, List<GameAi> gameAiList, MonsterController mc)
    {
        (Unit, GameAiList) = (mc, gameAiList);
        UIRightPanel.ForEach(static piece => piece.Active = true);
        if (UIRightPanel.Count > 2 && UIRightPanel[2].GetBelow<Label>() is { } name)
            name.Text = petName;
    }

    public void Close()
    {
        Unit = null;
        UIRightPanel.ForEach(static piece => piece.Active = false);
        AIPanel.DestroyAll();
    }
}

/// <summary>Opens the list of AIs, and closes it.</summary>
public sealed class UIAIOnClick : Component
{
    void OnClick()
    {
        if (Node.GetAbove<UILeftButtonPanel>() is not { } panel)
            return;
        if (panel.AIPanel.IsOpen)
            panel.AIPanel.DestroyAll();
        else
            panel.AIPanel.Init(panel.GameAiList);
    }
}
