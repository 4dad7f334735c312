using Game.UI;

namespace Game.Features.Pets;

/// <summary>The windows in which the player picks pets: any of them, a god pet, or several as material.</summary>
public static class ProxyChosePet
{
    static readonly Screen<PetChosePanel> Any = new("Prefabs/Module/PetChosePrefab/PetChosePanel");
    static readonly Screen<GodChosePanel> God = new("Prefabs/Module/PetChosePrefab/GodChosePanel");
    static readonly Screen<MaterialChosePanel> Material = new("Prefabs/Module/PetChosePrefab/MaterialChosePanel", isLarge: true);

    /// <param name="selectDelegate">Gets the pet and the page that it was on; null when the player picks none.</param>
    /// <param name="page">The one to begin with.</param>
    public static void Open(
        List<PetDto> petDtoList, Action<PetDto?, int> selectDelegate, bool isShowCheckGroup = false, string tips = "", int page = 0, bool showSkillTipMark = false) =>
        Any.Open(LayerManager.Layer_SubModule, givesRoom: true)?.Show(petDtoList, selectDelegate, isShowCheckGroup, tips, page, showSkillTipMark);

    /// <summary>Marks what mixing with a pet would bring.</summary>
    public static void SetPetMixSelectTips(PetDto? petDto) => Any.Found?.SetPetMixSelectTips(petDto);

    public static void Close() => Any.Close();

    /// <inheritdoc cref="Open"/>
    public static void OpenGod(Action<PetDto?, int> selectDelegate, PetDto? currPet, int page) =>
        God.Open(LayerManager.Layer_SubModule, givesRoom: true)?.Show(selectDelegate, currPet, page);

    public static void CloseGod() => God.Close();

    /// <param name="selectDelegate">Gets the pets and the page that was shown.</param>
    /// <param name="withoutPet">Can't be picked.</param>
    public static void OpenMaterial(
        Action<List<PetDto>, int> selectDelegate, List<PetDto>? materialPetSelectList, PetDto withoutPet, bool isAdvance, int maxCount) =>
        Material.Open(LayerManager.Layer_SubModule, givesRoom: true)?.Show(selectDelegate, materialPetSelectList, withoutPet, isAdvance, maxCount);

    public static void CloseMaterial() => Material.Close();
}
