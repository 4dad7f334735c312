namespace Game.Assets;

/// <summary>Sounds that tell the player how something has ended.</summary>
public static class Tunes
{
    public const string Victory = "sound_character/victory", Defeat = "sound_character/defeat",
        Forged = "sound_character/forged", Cracked = "sound_character/cracked";

    /// <summary>Something new is in the player's hands. It is no tune: it may come often.</summary>
    public const string Reward = "sound_character/reward";
}
