namespace Game.Core;

/// <summary>Settings that each character has of his own on this machine.</summary>
public static class PlayerPreferences
{
    /// <summary>Whose settings the next ones are; the player's record says it at login.</summary>
    public static string LocalPlayerId
    {
        get => Lifetime.Get<LocalPlayer>().Id;
        set => Lifetime.Get<LocalPlayer>().Id = value;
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

    sealed class LocalPlayer
    {
        public string Id = "";
    }
}
