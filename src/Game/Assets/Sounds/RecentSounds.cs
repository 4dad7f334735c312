namespace Game.Assets;

/// <summary>Keeps the clips of the sounds that were played last at hand, and lets go of the others.</summary>
sealed class RecentSounds(int most)
{
    /// <summary>Seconds within which two beginnings are heard as one.</summary>
    const float Moment = 0.08f;

    readonly List<PlayingSound> _sounds = [];

    /// <summary>Null when it has to be loaded.</summary>
    public AudioClip? ClipOf(string name)
    {
        foreach (var sound in _sounds)
            if (sound.Item.Name == name)
                return sound.Item.Clip;
        return null;
    }

    /// <summary>One that begins at the same moment as another would which is started now with a delay.</summary>
    public PlayingSound? BegunAt(string name, float delay)
    {
        foreach (var sound in _sounds)
            if (sound.Item.Name == name && sound.IsAlive() && !sound.IsEnding && Math.Abs(sound.Time + delay) < Moment)
                return sound;
        return null;
    }

    public void Add(PlayingSound sound)
    {
        _sounds.RemoveAll(other => other.Item.Name == sound.Item.Name);
        _sounds.Add(sound);
        // What still sounds is not cut off.
        while (_sounds.Count > most && _sounds.Find(static other => !other.IsAlive()) is { } oldest)
            Remove(oldest.Item.Name);
    }

    public void Remove(string name)
    {
        if (_sounds.RemoveAll(sound => sound.Item.Name == name) > 0)
            Audio.Current.Remove(name);
    }

    public void StopLoops()
    {
        foreach (var sound in _sounds)
            if (sound.Item.Loops)
                Audio.Current.Stop(sound.Item.Name);
    }
}
