using Game.Model;

namespace Game.Goods;

/// <summary>Medicine, materials, and whatever has no description of its own.</summary>
class OtherTipGroup : ItemBaseTipGroup
{
    protected override void initUI(PackItemDto itemDto, QVItem item, PetDto? pet, bool needToShowRaritys)
    {
        AddHead(item);
        addSpaceHeight();
        addDesc(item);
        AddOwn(itemDto);
        addSpaceHeight();
        addPrice(item);
    }

    /// <summary>What only one kind of item has to say.</summary>
    protected virtual void AddOwn(PackItemDto itemDto) { }
}

/// <summary>A treasure map says where to dig.</summary>
sealed class TreasureTipGroup : OtherTipGroup
{
    /// <summary>The scene of a treasure, with the land that it belongs to.</summary>
    public static string GetTreasureDescription(Treasure treasure)
    {
        var scene = I18nMessagesManager.gettext(treasure.scene?.name) ?? "";
        if (treasure.scene?.provinceMap is not { } province)
            return scene;
        // Some lands are called like their scene, if only in translation.
        var land = I18nMessagesManager.gettext(province.name, "place");
        return land == scene ? scene : land + Translate("的") + scene;
    }

    protected override void AddOwn(PackItemDto itemDto)
    {
        if (string.IsNullOrEmpty(itemDto.uniqueId) || TreasureManager.Instance.TreasureOf(itemDto.uniqueId) is not { } treasure)
            return;
        addSpaceHeight();
        addRichText(Translate("藏宝点:"), White, GetTreasureDescription(treasure), Gold);
    }
}

/// <summary>A gem, with what it gives to equipment.</summary>
sealed class GemTipGroup : ItemBaseTipGroup
{
    protected override void initUI(PackItemDto itemDto, QVItem item, PetDto? pet, bool needToShowRaritys)
    {
        AddHead(item);
        addSpaceHeight();
        if (item is Gem gem)
            addMaterialTip(gem.mainPropertyId, gem.mainPropertyEffect);
        addSpaceHeight();
        addDesc(item);
        addSpaceHeight();
        addPrice(item);
    }
}
