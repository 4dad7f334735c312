namespace Game.Core;

/// <summary>Settings that each character has of his own on this machine.</summary>
public static class PlayerPreferences
{
    const string LastPlayerKey = "lastPlayerId";

    /// <summary>Whose settings the next ones are. The player's record says it at login; until then they are the last player's.</summary>
    public static string LocalPlayerId
    {
        get => Preferences.GetText(LastPlayerKey);
        set => Preferences.Set(LastPlayerKey, value);
    }

    public static void SaveLocalString(string name, string value) => Preferences.Set(LocalKey(name), value);

    /// <summary>"" when there is none.</summary>
    public static string LoadLocalString(string name) => Preferences.GetText(LocalKey(name));

    public static void SaveLocalInt(string name, int value) => Preferences.Set(LocalKey(name), value);

    /// <summary>0 when there is none.</summary>
    public static int LoadLocalInt(string name) => Preferences.GetInt(LocalKey(name));

    public static bool HasKey(string key) => Preferences.Has(LocalKey(key));

    public static void DeletePlayerPrefsKey(string name) => Preferences.Delete(LocalKey(name));

    static string LocalKey(string name) => $"{LocalPlayerId}_{name}";
}
