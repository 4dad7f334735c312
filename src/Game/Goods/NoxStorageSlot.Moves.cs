namespace Game.Goods;

/// <content>How items move between the slot and the cursor.</content>
public sealed partial class NoxStorageSlot
{
    public delegate void OnEquip(int id, NoxInvGameItem item);

    public delegate void OnUnequip(int id, NoxInvGameItem item);

    public delegate void OnGameItemCountChanged(int newCount_);

    public delegate bool CustomCondition(NoxInvGameItem? selfItem, NoxInvGameItem placeItem);

    public delegate bool CustomPickCondition(NoxInvGameItem item);

    public delegate object? OnCopyData(object? extraData);

    public delegate bool OnSameItem(NoxInvGameItem selfItem, NoxInvGameItem placeItem);

    public delegate int OnNumberOfPickItem();

    public delegate int OnNumberOfPutItem();

    /// <summary>An item has come into the slot.</summary>
    public OnEquip? onEquip;

    /// <summary>An item has left the slot.</summary>
    public OnUnequip? onUnequip;

    public OnGameItemCountChanged? onGameItemCountChanged;

    /// <summary>Whether an item may be put here.</summary>
    public CustomCondition? onCustomCondition;

    /// <summary>Whether the slot's item may be taken.</summary>
    public CustomPickCondition? onCustomPickCondition;

    /// <summary>Makes the screen's record for a part that is split off; the same one serves both when there is none.</summary>
    public OnCopyData? onCopyData;

    /// <summary>Whether two items make one stack; they don't when there is none.</summary>
    public OnSameItem? onSameItem;

    /// <summary>How many to take; 1 when there is none.</summary>
    public OnNumberOfPickItem? onNumberOfPickItem;

    /// <summary>How many to put; all when there is none.</summary>
    public OnNumberOfPutItem? onNumberOfPutItem;

    /// <summary>Gets moves of whole items as messages.</summary>
    public SceneObject? eventReceiver;

    public string equipMethodName = "OnEquipNotify", unequipMethodName = "OnUnequipNotify";

    /// <summary>Puts what the cursor holds into the slot or, with an empty cursor, picks the slot's item up.</summary>
    /// <returns>What the cursor holds afterwards; null when it is empty.</returns>
    public NoxInvSlotItem? Replace(NoxInvSlotItem? fromItem_)
    {
        if (fromItem_ is null)
            return gameItem is { } own ? Take(own) : null;
        if (fromItem_.SelfItem is not { } item)
            return null;
        if (mItem.SlotType != -1 && item.ItemType != -1 && mItem.SlotType != item.ItemType)
            return fromItem_;
        if (onCustomCondition?.Invoke(gameItem, item) == false)
        {
            var leavesCursor = item.CancelEmbed;
            item.CancelEmbed = false;
            return leavesCursor ? null : fromItem_;
        }
        return gameItem is { } held ? Join(held, item, fromItem_) : Put(item, fromItem_);
    }

    /// <summary>How many of the slot's items a pick takes.</summary>
    public int PressNumberOfPick(int num_)
    {
        var held = gameItem?.Count ?? 0;
        return num_ == PickAll ? held : Math.Clamp(num_, 0, held);
    }

    NoxInvSlotItem? Join(NoxInvGameItem held, NoxInvGameItem item, NoxInvSlotItem fromItem)
    {
        if (onSameItem?.Invoke(held, item) == true)
        {
            held.Count += item.Count;
            SendEquipNotify(item, sendGameObject: false);
            SendGameItemCountChangedNotify(held.Count);
            item.Data = null;
            fromItem.SelfItem = null;
            return null;
        }
        // What the slot doesn't give away leaves no room; the item stays in the player's hand.
        if (onCustomPickCondition?.Invoke(held) == false)
            return fromItem;
        gameItem = item;
        SendUnequipNotify(held, sendGameObject: true);
        SendEquipNotify(item, sendGameObject: true);
        SendGameItemCountChangedNotify(item.Count);
        return new NoxInvSlotItem { SelfItem = held };
    }

    NoxInvSlotItem? Put(NoxInvGameItem item, NoxInvSlotItem fromItem)
    {
        var count = onNumberOfPutItem?.Invoke() ?? PickAll;
        if (count == PickNone)
            return fromItem;
        var isWhole = count < 0 || count >= item.Count;
        var put = isWhole ? item : SplitOff(item, count);
        gameItem = put;
        SendEquipNotify(put, sendGameObject: true);
        SendGameItemCountChangedNotify(put.Count);
        return isWhole ? null : fromItem;
    }

    NoxInvSlotItem? Take(NoxInvGameItem held)
    {
        if (onCustomPickCondition?.Invoke(held) == false)
            return null;
        var count = PressNumberOfPick(onNumberOfPickItem?.Invoke() ?? PickNormal);
        if (count == 0)
            return null;
        if (count == held.Count)
        {
            SendUnequipNotify(held, sendGameObject: true);
            gameItem = null;
            SendGameItemCountChangedNotify(0);
            return new NoxInvSlotItem { SelfItem = held };
        }
        var part = SplitOff(held, count);
        SendUnequipNotify(part, sendGameObject: false);
        SendGameItemCountChangedNotify(held.Count);
        return new NoxInvSlotItem { SelfItem = part };
    }

    NoxInvGameItem SplitOff(NoxInvGameItem item, int count)
    {
        item.Count -= count;
        return new NoxInvGameItem
        {
            Data = onCopyData is null ? item.Data : onCopyData(item.Data),
            Count = count,
            Quality = item.Quality,
            IconAltas = item.IconAltas,
            IconName = item.IconName,
            ItemType = item.ItemType,
        };
    }

    void SendEquipNotify(NoxInvGameItem item, bool sendGameObject)
    {
        onEquip?.Invoke(mItem.ID, item);
        if (sendGameObject)
            Tell(equipMethodName, item);
    }

    void SendUnequipNotify(NoxInvGameItem item, bool sendGameObject)
    {
        onUnequip?.Invoke(mItem.ID, item);
        if (sendGameObject)
            Tell(unequipMethodName, item);
    }

    void Tell(string operation, NoxInvGameItem item)
    {
        if (eventReceiver.IsAlive() && operation != "")
            eventReceiver.Send(operation, item);
    }

    void SendGameItemCountChangedNotify(int newCount)
    {
        UpdateEquipmentCountLabel(newCount);
        onGameItemCountChanged?.Invoke(newCount);
    }
}
