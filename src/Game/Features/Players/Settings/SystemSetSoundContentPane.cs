using System.Globalization;
using Game.Assets;
using Game.UI;

namespace Game.Features.Players;

/// <summary>How loud the game is.</summary>
public sealed class SystemSetSoundContentPane : BaseTabContentView
{
    /// <summary>Music.</summary>
    [FromFile] public Slider bgSlider;

    /// <summary>Everything else, also the click of a button.</summary>
    [FromFile] public Slider gameSlider;

    protected override void OnCreated() =>
        (bgSlider.Value, gameSlider.Value) = (AudioManager.Instance.MusicVolume, AudioManager.Instance.SoundVolume);

    void OnBGSliderChange(float volume)
    {
        // The slider also tells of the place where it begins.
        if (volume == AudioManager.Instance.MusicVolume)
            return;
        AudioManager.Instance.MusicVolume = volume;
        Save("MusicVolume", volume);
    }

    void OnGameSliderChange(float volume)
    {
        if (volume == AudioManager.Instance.SoundVolume)
            return;
        AudioManager.Instance.SoundVolume = volume;
        Save("SoundVolume", volume);
    }

    static void Save(string name, float volume) => PlayerPreferences.SaveLocalString(name, volume.ToString(CultureInfo.InvariantCulture));
}
