/*
 * Keeps the picture of a picked-up item. Slots call the static Set and Clear, which pass on to the
 * cursor that registered itself in OnCreated and do nothing when none is alive. The item component
 * shows and hides its parts through their alpha alone.
 */
using System.Globalization;
using Game.UI;

namespace Game.Goods;

/// <summary>Shows beside the pointer what the player has picked up from a slot. A screen with slots has one.</summary>
public sealed class UIEquipmentCursor : Component
{
    /// <summary>
    /// The cursor created last takes this place.
    /// </summary>
    static UIEquipmentCursor? mInstance;

    [FromFile] public UIEquipmentCursorItem mCursorItem;

    public static void Set(Atlas? atlas, string iconSpriteName, int count, int quality)
    {
        if (mInstance.IsAlive())
            mInstance.mCursorItem.Set(atlas, iconSpriteName, count, quality);
    }

    public static void Clear()
    {
        if (mInstance.IsAlive())
            mInstance.mCursorItem.Clear();
    }

    protected override void OnCreated() => mInstance = this;

    protected override void OnDestroyed()
    {
        // When a new cursor is created before the old one is destroyed, the new one must stay
        // registered.
        if (mInstance == this)
            mInstance = null;
    }
}

/// <summary>The picture on the cursor.</summary>
public sealed class UIEquipmentCursorItem : Component
{
    [FromFile] public Sprite mIconSprite;
    [FromFile] public Sprite mQualitySprite;
    [FromFile] public Label mCountLabel;

    public void Set(Atlas? atlas, string name, int count, int quality)
    {
        (mIconSprite.Atlas, mIconSprite.SpriteName) = (atlas, name);
        SetCount(count);
        mQualitySprite.SpriteName = AppUtils.GetIconQualityName(quality);
        // Undoes Clear for the two sprites; SetCount has already decided about the number.
        mIconSprite.Alpha = mQualitySprite.Alpha = 1;
    }

    /// <summary>A single item has no number.</summary>
    public void SetCount(int count)
    {
        mCountLabel.Text = count.ToString(CultureInfo.InvariantCulture);
        mCountLabel.Alpha = count > 1 ? 1 : 0;
    }

    /// <summary>
    /// Sprite names and text stay as they were, merely invisible, until the next Set.
    /// </summary>
    public void Clear() => mIconSprite.Alpha = mQualitySprite.Alpha = mCountLabel.Alpha = 0;

    /// <summary>
    /// Keeps the cursor invisible until something is picked up.
    /// </summary>
    protected override void OnCreated() => Clear();
}
