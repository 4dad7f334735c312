namespace Game.UI;

/// <summary>The windows in which the player picks pets: any of them, a god pet, or several as material.</summary>
public static class ProxyChosePet
{
    const string NAME = "Prefabs/Module/PetChosePrefab/PetChosePanel";
    const string NAME_GOD = "Prefabs/Module/PetChosePrefab/GodChosePanel";
    const string NAME_MATERIAL = "Prefabs/Module/PetChosePrefab/MaterialChosePanel";

    /// <param name="selectDelegate">Gets the pet and the page that it was on; null when the player picks none.</param>
    /// <param name="page">The one to begin with.</param>
    public static void Open(
        List<PetDto> petDtoList, Action<PetDto?, int> selectDelegate, bool isShowCheckGroup = false, string tips = "", int page = 0, bool showSkillTipMark = false) =>
        Screens.Open(NAME, LayerManager.Layer_SubModule)?.GetBelow<IPetChosePanel>()
            ?.Show(petDtoList, selectDelegate, isShowCheckGroup, tips, page, showSkillTipMark);

    /// <summary>Marks what mixing with a pet would bring.</summary>
    public static void SetPetMixSelectTips(PetDto? petDto) => Screens.Find<IPetChosePanel>(NAME)?.SetPetMixSelectTips(petDto);

    public static void Close() => Screens.Close(NAME);

    /// <inheritdoc cref="Open"/>
    public static void OpenGod(Action<PetDto?, int> selectDelegate, PetDto? currPet, int page) =>
        Screens.Open(NAME_GOD, LayerManager.Layer_SubModule)?.GetBelow<IGodChosePanel>()?.Show(selectDelegate, currPet, page);

    public static void CloseGod() => Screens.Close(NAME_GOD);

    /// <param name="selectDelegate">Gets the pets and the page that was shown.</param>
    /// <param name="withoutPet">Can't be picked.</param>
    public static void OpenMaterial(
        Action<List<PetDto>, int> selectDelegate, List<PetDto>? materialPetSelectList, PetDto withoutPet, bool isAdvance, int maxCount) =>
        Screens.Open(NAME_MATERIAL, LayerManager.Layer_SubModule, Screens.Large)?.GetBelow<IMaterialChosePanel>()
            ?.Show(selectDelegate, materialPetSelectList, withoutPet, isAdvance, maxCount);

    public static void CloseMaterial() => Screens.Close(NAME_MATERIAL);
}

interface IPetChosePanel
{
    void Show(List<PetDto> petDtoList, Action<PetDto?, int> selectDelegate, bool isShowCheckGroup, string tips, int page, bool showSkillTipMark);

    void SetPetMixSelectTips(PetDto? petDto);
}

interface IGodChosePanel
{
    void Show(Action<PetDto?, int> selectDelegate, PetDto? currPet, int page);
}

interface IMaterialChosePanel
{
    void Show(Action<List<PetDto>, int> selectDelegate, List<PetDto>? materialPetSelectList, PetDto withoutPet, bool isAdvance, int maxCount);
}
