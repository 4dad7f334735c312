using System.Globalization;
using System.Numerics;
using Game.UI;

namespace Game.Goods;

/// <summary>
/// A slot from which the player picks items up and into which he puts them, by taps or by dragging. What he has picked up is
/// on the cursor, which all slots share; the screen says what may go where and hears of every change.
/// </summary>
public sealed partial class NoxStorageSlot : Component, IToggles
{
    /// <summary>How many a pick takes.</summary>
    public const int PickAll = -1, PickNormal = 1, PickNone = 0;

    NoxInvSlotItem mItem = new();
    bool mChanged;
    bool _mayPickByDrag, _hasPickedByDrag;

    [FromFile] public Sprite iconSprite;

    /// <summary>May be left out.</summary>
    [FromFile] public Sprite? qualitySprite;

    /// <inheritdoc cref="qualitySprite"/>
    [FromFile] public Label? iconLabel;

    /// <summary>What the player has picked up, on its way between slots.</summary>
    public static NoxInvSlotItem? mDraggedItem
    {
        get => Lifetime.Get<Hand>().Item;
        set => Lifetime.Get<Hand>().Item = value;
    }

    public NoxInvSlotItem observedItem => mItem;

    public bool IsEmpty => mItem.SelfItem is null;

    /// <summary>Setting it tells nobody.</summary>
    public NoxInvGameItem? gameItem
    {
        get => mItem.SelfItem;
        set
        {
            if (mItem.SelfItem == value)
                return;
            mItem.SelfItem = value;
            mChanged = true;
        }
    }

    /// <summary>Puts an item in from code, in place of what the slot holds.</summary>
    public void Equip(NoxInvGameItem item_)
    {
        gameItem = null;
        EquipOverlay(item_);
    }

    /// <summary>The same on top of what the slot holds, which it joins or replaces.</summary>
    public void EquipOverlay(NoxInvGameItem item_)
    {
        item_.ItemType = -1;
        item_.IconAltas ??= iconSprite.Atlas;
        Replace(new NoxInvSlotItem { SelfItem = item_ });
    }

    /// <summary>Takes some away from code; the screen hears only the new count.</summary>
    public void Unequip(int num_)
    {
        if (gameItem is not { } item)
            return;
        item.Count = Math.Max(0, item.Count - num_);
        if (item.Count == 0)
        {
            item.Data = null;
            gameItem = null;
        }
        SendGameItemCountChangedNotify(item.Count);
    }

    /// <summary>Every screen with slots calls it when it closes.</summary>
    public static void ClearAll()
    {
        mDraggedItem = null;
        UIEquipmentCursor.Clear();
    }

    public static void UpdateCursor()
    {
        if (mDraggedItem?.SelfItem is { } item)
            UIEquipmentCursor.Set(item.IconAltas, item.IconName, item.Count, item.Quality);
        else
            UIEquipmentCursor.Clear();
    }

    public void UpdateEquipmentCountLabel(int newCount_)
    {
        if (!iconLabel.IsAlive())
            return;
        iconLabel.Alpha = newCount_ > 0 ? 1 : 0;
        if (newCount_ > 0)
            iconLabel.Text = newCount_.ToString(CultureInfo.InvariantCulture);
    }

    protected override void OnCopied() => mItem = new();

    protected override void OnStart()
    {
        if (gameItem is not { } item)
        {
            mChanged = true;
            return;
        }
        item.IconAltas ??= iconSprite.Atlas;
        if (item.IconName == "")
            item.IconName = iconSprite.SpriteName;
        if (item.Count == 0)
            Log.Error("count == 0");
        else
            mChanged = true;
    }

    protected override void OnUpdate()
    {
        if (!mChanged)
            return;
        mChanged = false;
        UpdateEquipmentCountLabel(gameItem?.Count ?? 0);
        UpdateSprite();
    }

    void UpdateSprite()
    {
        var item = gameItem;
        if (item is not null)
            (iconSprite.Atlas, iconSprite.SpriteName) = (item.IconAltas, item.IconName);
        iconSprite.Alpha = item is null ? 0 : 1;
        if (!qualitySprite.IsAlive())
            return;
        if (item is not null)
            qualitySprite.SpriteName = AppUtils.GetIconQualityName(item.Quality);
        qualitySprite.Alpha = item is null ? 0 : 1;
    }

    void OnClick()
    {
        if (mDraggedItem is not null)
            OnDrop();
        else if (!IsEmpty)
            Pick();
    }

    void OnDrop()
    {
        mDraggedItem = mDraggedItem is { SelfItem: not null } held ? Replace(held) : null;
        UpdateCursor();
    }

    void OnPress(bool isDown)
    {
        // Let go where it was picked up: nothing lies in between that could take it.
        if (!isDown && _hasPickedByDrag && InterfaceInput.Current.UnderPointer == Node && mDraggedItem is not null)
            OnDrop();
        (_mayPickByDrag, _hasPickedByDrag) = (isDown, false);
    }

    /// <summary>The first movement picks the item up, unless it scrolls the list in which the slot stands.</summary>
    void OnDrag(Vector2 pixels)
    {
        if (!_mayPickByDrag)
            return;
        _mayPickByDrag = false;
        if (IsEmpty || mDraggedItem is not null || Scrolls(pixels))
            return;
        Pick();
        _hasPickedByDrag = mDraggedItem is not null;
        // It goes on alone.
        if (_hasPickedByDrag)
            Node.Get<DragScroll>()?.View?.Press(false);
    }

    void Pick()
    {
        mDraggedItem = Replace(null);
        UpdateCursor();
    }

    bool Scrolls(Vector2 pixels) => Node.Get<DragScroll>()?.View is { } view
        && (MathF.Abs(pixels.X) > MathF.Abs(pixels.Y) ? view.ScrollsX : view.ScrollsY);

    sealed class Hand : IPlayerState
    {
        public NoxInvSlotItem? Item;
    }
}
