namespace Engine;

/// <summary>Makes clicks on its node heard, at the one volume that all clicks share.</summary>
public sealed class ClickSound : Component
{
    public AudioClip? Sound { get; set; }

    void OnClick()
    {
        if (Enabled && Sound is not null)
            Audio.Current.Click(Sound);
    }
}
