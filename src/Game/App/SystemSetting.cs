using System.Globalization;

namespace Game.App;

/// <summary>What the player has chosen to see and hear, kept for each of his characters.</summary>
public sealed class SystemSetting
{
    const float UsualVolume = 0.7f;

    bool _showsEffects = true, _showsPlayers = true, _showsFollowPets = true;

    /// <summary>Effects are to be seen.</summary>
    public static bool ShowEffect { get => Current._showsEffects; set => Current._showsEffects = value; }

    /// <summary>Other players are to be seen.</summary>
    public static bool ShowPlayer { get => Current._showsPlayers; set => Current._showsPlayers = value; }

    /// <summary>Pets walk beside their masters.</summary>
    public static bool ShowFollowPet { get => Current._showsFollowPets; set => Current._showsFollowPets = value; }

    static SystemSetting Current => Lifetime.Get<SystemSetting>();

    /// <summary>Takes over what the player has chosen in earlier games.</summary>
    public static void Setup()
    {
        AudioManager.Instance.MusicVolume = ReadVolume("MusicVolume");
        AudioManager.Instance.SoundVolume = Audio.Current.ClickVolume = ReadVolume("SoundVolume");
        ShowEffect = ReadSwitch("ShowEffect");
        ShowPlayer = ReadSwitch("ShowPlayer");
        ShowFollowPet = ReadSwitch("ShowFollowPet");
    }

    /// <summary>Battles may run faster; everything else has the usual speed.</summary>
    public static void SetTimeScale(bool inBattle, float timeScale) => GameLoop.Current.Clock.Scale = inBattle ? timeScale : 1;

    /// <summary>A note that can't be read counts as none.</summary>
    static float ReadVolume(string name) =>
        float.TryParse(AppUtils.LoadLocalString(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var volume)
            ? Math.Clamp(volume, 0, 1)
            : UsualVolume;

    static bool ReadSwitch(string name) => !bool.TryParse(AppUtils.LoadLocalString(name), out var isOn) || isOn;
}
