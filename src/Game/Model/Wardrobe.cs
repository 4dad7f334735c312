namespace Game.Model;

/// <summary>Puts on and takes off what players wear.</summary>
public static class Wardrobe
{
    /// <summary>Puts clothes on another player, in place of those on the same part of his body.</summary>
    public static void UpdatePlayerDressDtoByDressDtoWhenDressOn(SimpleQVPlayerDto? player, DressDto dress)
    {
        if (player is not null)
            PutOn(player.dress ??= new PlayerDressDto { dress = [] }, dress);
    }

    public static void UpdatePlayerDressDtoByDressDtoWhenDressOff(SimpleQVPlayerDto? player, DressDto dress) =>
        player?.dress?.dress.RemoveAll(worn => worn.part == dress.part);

    internal static void PutOn(PlayerDressDto wardrobe, DressDto dress)
    {
        if (wardrobe.dress.FindIndex(worn => worn.part == dress.part) is >= 0 and var place)
            wardrobe.dress[place] = dress;
        else
            wardrobe.dress.Add(dress);
    }
}
