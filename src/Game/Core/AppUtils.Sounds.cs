namespace Game.Core;

public static partial class AppUtils
{
    /// <summary>Fades over to a piece of music and repeats it; the other one is played when there is no such music.</summary>
    public static void PlayMusic(string name, string defaultMusic = "")
    {
        var option = new AudioOption { fadeInTime = 3, fadeOutTime = 3, isLoop = true };
        if (!AudioManager.Instance.PlayMusic(name, option) && defaultMusic.Length > 0)
            AudioManager.Instance.PlayMusic(defaultMusic, option);
    }

    /// <param name="effectName">The effect's name, or its path.</param>
    public static void PlayEffectSound(string effectName) =>
        AudioManager.Instance.PlayEffectSound(effectName[(effectName.LastIndexOf('/') + 1)..]);
}
