using Game.Assets;

namespace Game.UI;

/// <summary>Shows the icon of an item, skill or pet on its node's sprite, from whichever atlas holds it.</summary>
public sealed class IconAtlasSprite : Component
{
    /// <param name="icon">As in the row, with or without a file ending.</param>
    public void UpdateIcon(string? icon)
    {
        if (Node.Get<Sprite>() is not { } sprite)
            return;
        var name = AppUtils.getItemIcon(icon);
        if (sprite.Atlas?.Name != AppUtils.GetIconAtlasName(name)
            && ResourceLoader.Load("Atlas/icon/" + AppUtils.GetIconAtlas(name)) is Atlas atlas)
            sprite.Atlas = atlas;
        sprite.SpriteName = name;
    }

    public void CleanIcon()
    {
        if (Node.Get<Sprite>() is { } sprite)
            sprite.Picture = null;
    }
}
