using Game.Model;

namespace Game.UI;

public static partial class AppUtils
{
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

    public static Colour GetPetGrowItemColorByIndex(int index) => PackItemUtils.GetColorByItemQuality(GetPetGrowQualityByIndex(index));
}
