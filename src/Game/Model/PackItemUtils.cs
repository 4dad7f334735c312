namespace Game.Model;

/// <summary>Names and colours of items, and the records that their cells show.</summary>
public static class PackItemUtils
{
    /// <summary>The dark tone of an item's quality for the backpack and the shops, as "rrggbb".</summary>
    public static string getItemNameColorStr(int quality) => quality switch
    {
        2 => "62cc67",
        3 => "00b7e8",
        4 => "e864b7",
        5 => "f8b700",
        6 => "ff0000",
        _ => "ffffff",
    };

    /// <summary>The same as 0xRRGGBB.</summary>
    public static int getItemNameColorInt(int quality) => Convert.ToInt32(getItemNameColorStr(quality), 16);

    public static string getItemNameColorName(int quality) => I18nMessagesManager.gettext(quality switch
    {
        2 => "绿色",
        3 => "蓝色",
        4 => "紫色",
        5 => "橙色",
        6 => "赤色",
        _ => "白色",
    });

    public static string getNameColorStr(QVItem data) => getItemNameColorStr(data.quality);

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

    public static string getTypeStr(QVItem propData) => I18nMessagesManager.gettext(propData.itemType switch
    {
        QVItem.ItemType_Equipment => "装备",
        QVItem.ItemType_Medicine => "药品",
        QVItem.ItemType_Material => "材料",
        QVItem.ItemType_Props => "道具",
        QVItem.ItemType_Gem => "宝石",
        QVItem.ItemType_Dress => "时装",
        _ => "其它",
    });

    /// <summary>Where a piece of equipment can be worn, such as 武器,仙石.</summary>
    public static string getEquipmentPosName(Equipment? propData)
    {
        if (propData is null)
            return I18nMessagesManager.gettext("不是装备");
        var names = propData.partType.Split(',').Select(part => NameOf(int.Parse(part)));
        return string.Concat(names)[..^1];
    }

    /// <summary>One of an item.</summary>
    public static PackItemDto getPackitemDto(int propid) => new() { count = 1, itemId = propid };

    /// <inheritdoc cref="getPackitemDto(int)"/>
    public static PackItemDto? getPackitemDto(QVItem? item) =>
        item is null ? null : new PackItemDto { count = 1, itemId = item.id, item = item };

    /// <summary>A piece that somebody owns, with its stars, holes and values.</summary>
    public static PackItemDto? getPackitemDto(EquipmentDto? equipmentDto)
    {
        var item = getPackitemDto(equipmentDto?.equipment);
        if (item is not null)
            item.extra = equipmentDto;
        return item;
    }

    /// <summary>With a comma, which belongs to the text that is translated.</summary>
    static string NameOf(int part) => I18nMessagesManager.gettext(part switch
    {
        Equipment.PartType_Weapon => "武器,",
        Equipment.PartType_GreenDragon => "仙石,",
        Equipment.PartType_WhiteTiger => "盔甲,",
        Equipment.PartType_Suzaku => "披风,",
        Equipment.PartType_Basaltic => "护镜,",
        Equipment.PartType_Chain => "链,",
        Equipment.PartType_Ring => "环,",
        Equipment.PartType_Kun => "坤,",
        Equipment.PartType_Dry => "乾,",
        _ => "其他,",
    });
}
