using Game.UI;

namespace Game.Features.Pets;

/// <summary>The window in which a pet comes to understand a skill.</summary>
public static class ProxyUnderstandSkillModule
{
    static readonly Screen<UnderstandSkillControl> Window = new("Prefabs/Module/MainView/TabView/TabPetContent/PetSkillContent/UnderstandPrefab", isLarge: true);

    /// <param name="UpdatePetSkillPanel">Called when the pet's skills have changed.</param>
    public static void Open(Action UpdatePetSkillPanel) => Window.Open(LayerManager.Layer_SubModule, givesRoom: true)?.callUpdatePetSkillPanel = UpdatePetSkillPanel;

    public static void Close() => Window.Close();
}
