namespace Game.UI;

/// <summary>The window in which a pet comes to understand a skill.</summary>
public static class ProxyUnderstandSkillModule
{
    const string NAME = "Prefabs/Module/MainView/TabView/TabPetContent/PetSkillContent/UnderstandPrefab";

    /// <param name="UpdatePetSkillPanel">Called when the pet's skills have changed.</param>
    public static void Open(Action? UpdatePetSkillPanel = null)
    {
        if (Screens.Open(NAME, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<IUnderstandSkillControl>() is { } window && UpdatePetSkillPanel is not null)
            window.callUpdatePetSkillPanel = UpdatePetSkillPanel;
    }

    public static void Close() => Screens.Close(NAME);
}

interface IUnderstandSkillControl
{
    Action? callUpdatePetSkillPanel { set; }
}
