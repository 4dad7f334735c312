using Game.Goods;
using Game.Model;
using Game.UI;

namespace Game.Features.Forging;

/// <summary>Melts gems of one grade into one of the next. The player drags stacks from the list into three slots.</summary>
public sealed partial class BlendController : FurnacePane
{
    const int UsualNeed = 3;

    int mNeedGemPerCount, mUpgradeSilverConsume;
    bool mBlendRequesting;

    [FromFile] public BlendAnimate Fire;

    /// <summary>All gems of a kind are one stack, wherever they lie in the backpack.</summary>
    protected override IEnumerable<NoxInvGameItem> Goods =>
        from stack in PacketModel.Instance.getPacketItemListByItemType(QVItem.ItemType_Gem) ?? []
        group stack by stack.itemId into gems
        select ForgeGoods.Make(gems.First().item!, new GemData(gems.Key), gems.Sum(static stack => stack.count));

    IEnumerable<Gem> Slotted => _slots.Select(static slot => ForgeGoods.RowOf(slot.gameItem)).OfType<Gem>();

    protected override void ViewWillAppear(bool animated)
    {
        mNeedGemPerCount = GameRules.GetStaticConfigValue(QVStaticConfigs.GEN_MIX_NEED_COUNT, UsualNeed);
        foreach (var slot in _slots)
        {
            slot.onNumberOfPickItem = static () => NoxStorageSlot.PickAll;
            slot.onCustomCondition = PutSlotConditionForBlendSlots;
            // What is in the fire is taken from the slots.
            slot.onCustomPickCondition = _ => !mBlendRequesting;
            slot.onGameItemCountChanged = _ => ShowResult();
        }
        base.ViewWillAppear(animated);
    }

    protected override void Renew() => ShowResult();

    protected override void Follow()
    {
        base.Follow();
        ShowResult();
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
