using System.Globalization;
using Game.Assets;

namespace Game.Model;

/// <summary>What the player has chosen to see and hear, kept for each of his characters.</summary>
public sealed partial class SystemSetting
{
    const float UsualVolume = 0.7f;

    /// <summary>How fast developers let the game run.</summary>
    const float SpedUp = 3;

    bool _showsEffects = true, _showsPlayers = true, _showsFollowPets = true, _startsRounds;
    bool _isSpedUp;
    float _timeScale = 1;

    /// <summary>Effects are to be seen.</summary>
    public static bool ShowEffect { get => Current._showsEffects; set => Current._showsEffects = value; }

    /// <summary>Other players are to be seen.</summary>
    public static bool ShowPlayer { get => Current._showsPlayers; set => Current._showsPlayers = value; }

    /// <summary>Pets walk beside their masters.</summary>
    public static bool ShowFollowPet { get => Current._showsFollowPets; set => Current._showsFollowPets = value; }

    /// <summary>A developer has no time for the usual speed, neither of battles nor of the world.</summary>
    public static bool IsSpedUp
    {
        get => Current._isSpedUp;
        set
        {
            Current._isSpedUp = value;
            SetTimeScale(false, 1);
        }
    }

    /// <summary>How fast battles are played.</summary>
    public static float TimeScale { get => Current._timeScale; set => Current._timeScale = value; }

    /// <summary>A round begins by itself once every pet has its command.</summary>
    public static bool AutoBattle { get => Current._startsRounds; set => Current._startsRounds = value; }

    static SystemSetting Current => Lifetime.Get<SystemSetting>();

    /// <summary>Takes over what the player has chosen in earlier games.</summary>
    public static void Setup()
    {
        AudioManager.Instance.MusicVolume = ReadVolume("MusicVolume");
        AudioManager.Instance.SoundVolume = ReadVolume("SoundVolume");
        ShowEffect = ReadSwitch("ShowEffect", !LowMemory);
        ShowPlayer = ReadSwitch("ShowPlayer", !LowMemory);
        UsePool = ReadSwitch("UsePool", UsePool);
        ShowFollowPet = ReadSwitch("ShowFollowPet", !LowMemory);
        // These hold until the player logs out.
        (AutoBattle, TimeScale) = (false, 1);
    }

    /// <summary>Battles may run faster; everything else has the usual speed. A pause goes on until its holders end it.</summary>
    public static void SetTimeScale(bool inBattle, float timeScale)
    {
        if (!GamePauseController.Instance.IsPause())
            GameLoop.Current.Clock.Scale = IsSpedUp ? SpedUp : inBattle ? timeScale : 1;
    }

    /// <summary>A note that can't be read counts as none.</summary>
    static float ReadVolume(string name) =>
        float.TryParse(PlayerPreferences.LoadLocalString(name), NumberStyles.Float, CultureInfo.InvariantCulture, out var volume)
            ? Math.Clamp(volume, 0, 1)
            : UsualVolume;

    static bool ReadSwitch(string name, bool usual) => bool.TryParse(PlayerPreferences.LoadLocalString(name), out var isOn) ? isOn : usual;
}
