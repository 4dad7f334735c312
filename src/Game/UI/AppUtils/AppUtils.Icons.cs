using System.Globalization;

namespace Game.UI;

public static partial class AppUtils
{
    /// <summary>The icon of a row without its file ending; "0" when the row has none.</summary>
    public static string getItemIcon(string? icon) => string.IsNullOrEmpty(icon) ? "0" : icon.Split('.')[0];

    /// <summary>The atlas that holds an icon, by its number.</summary>
    public static string GetIconAtlasName(string icon) => IconKind(icon) + "IconAtlas";

    /// <summary>The same as a path below "Atlas/icon/".</summary>
    public static string GetIconAtlas(string icon)
    {
        var kind = IconKind(icon);
        return $"{kind.ToLowerInvariant()}Icon/{kind}IconAtlas";
    }

    static string IconKind(string icon)
    {
        int.TryParse(icon, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var number);
        return number switch
        {
            0 => "Base",
            < 3000 => "Pet",
            < 5000 => "Skill",
            _ => "Item",
        };
    }
}
