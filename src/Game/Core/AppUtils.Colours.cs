namespace Game.Core;

public static partial class AppUtils
{
    /// <summary>The light tone of an item's quality for dialogs and tips, as "rrggbb".</summary>
    public static string GetColorByItemQualityToString(int quality) => quality switch
    {
        2 => "b4ffc4",
        3 => "4cadff",
        4 => "bc7bff",
        5 => "ffc939",
        6 => "ff4b4b",
        _ => "ffffff",
    };

    public static Colour GetColorByItemQuality(int quality) => Colour.Parse(GetColorByItemQualityToString(quality));

    public static string GetIconQualityName(int quality) => "ItemQuality_" + quality;

    public static string GetRarityUIAtlasName(int rarity) => rarity switch
    {
        1 => "rare",
        2 => "zhenpin",
        _ => "",
    };

    /// <summary>The sprite for an equipment's kind, null when it has none.</summary>
    public static string? GetEquipmentTypeSprite(int type) => type switch
    {
        0 => "ItemPhy",
        1 => "ItemMagic",
        _ => null,
    };

    /// <summary>The item quality that a growth hole stands for.</summary>
    public static int GetPetGrowQualityByIndex(int index) => index switch
    {
        1 => 2,
        2 => 3,
        3 => 4,
        4 => 6,
        _ => 1,
    };

    public static Colour GetPetGrowItemColorByIndex(int index) => GetColorByItemQuality(GetPetGrowQualityByIndex(index));
}
