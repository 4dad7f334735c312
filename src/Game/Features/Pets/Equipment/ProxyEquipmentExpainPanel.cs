using Game.UI;

namespace Game.Features.Pets;

/// <summary>Explains a piece of equipment, with buttons to take it off, change or forge it.</summary>
public static class ProxyEquipmentExpainPanel
{
    /// <summary>Where the panes of the main window put it.</summary>
    public const int defaultLayerDepath = LayerManager.Layer_UI_EFFECT;

    static readonly Screen<PetEquipmentExplain> Panel = new("Prefabs/Module/MainView/TabView/TabPetContent/PetEquipment/EuipmentExplainPanel");

    /// <param name="hideAllBtn">Only explains.</param>
    public static void OpenExplainPanel(
        PackItemDto packItemDto_, Action<PackItemDto>? takeOffCallBack_, Action<PackItemDto>? changeCallBack_, int depth = defaultLayerDepath,
        Action<PackItemDto>? intensifyCallBack_ = null, Action? closeViewCallBack_ = null, string? takeoffStr_ = null, string? changeStr_ = null,
        PetDto? petDto_ = null, bool hideAllBtn = false) =>
        Panel.Open(depth, givesRoom: true)?.UpdateView(
            packItemDto_, takeOffCallBack_, changeCallBack_, intensifyCallBack_, closeViewCallBack_, takeoffStr_, changeStr_, petDto_, hideAllBtn);

    public static void CloseExplainPanel() => Panel.Close();
}
