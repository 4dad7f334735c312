using Game.Assets;
using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Melts gems of one grade into one of the next. The player drags stacks from the list into three slots.</summary>
public sealed partial class BlendController : IntensifyBaseController
{
    const string RowTemplate = "Prefabs/Module/MainView/TabView/TabIntensifyContent/BlendItem";
    const int UsualNeed = 3;

    readonly List<NoxStorageSlot> _rows = [];
    int mNeedGemPerCount, mUpgradeSilverConsume;
    bool mBlendRequesting;

    [FromFile] public List<NoxStorageSlot> Slots;
    [FromFile] public Grid _leftGridObj;
    [FromFile] public BlendAnimate Fire;

    IEnumerable<Gem> Slotted => Slots.Select(static slot => ForgeGoods.RowOf(slot.gameItem)).OfType<Gem>();

    protected override void ViewWillAppear(bool animated)
    {
        mNeedGemPerCount = GameRules.GetStaticConfigValue(QVStaticConfigs.GEN_MIX_NEED_COUNT, UsualNeed);
        foreach (var slot in Slots)
        {
            Prepare(slot);
            slot.onCustomCondition = PutSlotConditionForBlendSlots;
            // What is in the fire is taken from the slots.
            slot.onCustomPickCondition = _ => !mBlendRequesting;
            slot.onGameItemCountChanged = _ => ShowResult();
        }
        foreach (var stack in PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Gem) ?? [])
            Gain(stack.itemId, stack.count);
        ShowResult();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        UnregisterPacketUpdateCallback();
        NoxStorageSlot.ClearAll();
    }

    /// <summary>Stacks move as a whole, and join others of the same gem.</summary>
    static void Prepare(NoxStorageSlot slot)
    {
        slot.onNumberOfPickItem = static () => NoxStorageSlot.PickAll;
        slot.onSameItem = static (held, put) => IdOf(held) == IdOf(put);
    }

    static int IdOf(NoxInvGameItem? item) => (item?.Data as GemData)?.ItemId ?? 0;

    /// <summary>
    /// Adds gems to the list: to those of their kind, else in a row that is free, else in a new one. Each stack that is out of
    /// the list keeps a free row to come back to.
    /// </summary>
    void Gain(int itemId, int count)
    {
        if (count <= 0 || DataCache.getDtoByCls<GeneralItem>(itemId) is not Gem gem)
            return;
        var away = Slots.Count(static slot => !slot.IsEmpty) + (NoxStorageSlot.mDraggedItem is null ? 0 : 1);
        var row = _rows.Find(row => IdOf(row.gameItem) == itemId) ?? _rows.Where(static row => row.IsEmpty).Skip(away).FirstOrDefault() ?? AddRow();
        row?.EquipOverlay(ForgeGoods.Make(gem, new GemData(itemId), count));
    }

    NoxStorageSlot? AddRow()
    {
        if (ResourcePoolManager.Instance.SpawnUIPrefab(RowTemplate) is not { } template)
            return null;
        var row = _leftGridObj.Node.AddChild(template).Get<NoxStorageSlot>()!;
        Prepare(row);
        _rows.Add(row);
        _leftGridObj.IsFlagged = true;
        return row;
    }

    bool PutSlotConditionForBlendSlots(NoxInvGameItem? selfItem, NoxInvGameItem placeItem)
    {
        var gem = ForgeGoods.RowOf(placeItem) as Gem;
        var refusal = selfItem is not null ? "请先取出此处的宝石"
            : gem is null || DataCache.getDtoByCls<GemGradeData>(gem.grade) is not { nextGrade: not 0 } ? "宝石已达到最大等级"
            : Slotted.Any(other => other.grade != gem.grade) ? "只能合成相同等级的宝石"
            : null;
        if (refusal is not null)
            TipManager.AddRedTip(I18nMessagesManager.gettext(refusal));
        return refusal is null;
    }

    void OnShowHelp() => AppUtils.ShowHelpWindow(Known.HelpDesc.Blending);

    /// <summary>The gem behind what a slot holds.</summary>
    sealed record GemData(int ItemId) : IForgeGood;
}
