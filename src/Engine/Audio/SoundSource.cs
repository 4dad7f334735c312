using System.Numerics;

namespace Engine;

/// <summary>Sounds from its place in the world while it is enabled, the softer the farther away the player or, without one, the camera is.</summary>
public sealed class SoundSource : Sound
{
    /// <summary>Seconds until it is as loud as it gets: what surrounds the player comes unnoticed.</summary>
    const float Rise = 1.5f;

    AudioClip? _clip;
    float _heardFor;

    /// <summary>Begins anew with every clip.</summary>
    public AudioClip? Clip
    {
        get => _clip;
        set
        {
            Silence();
            _clip = value;
            Time = 0;
            _heardFor = 0;
        }
    }

    public bool Loops { get; set; } = true;

    public float Volume { get; set; } = 1;

    /// <summary>Where nothing is heard any more; the volume falls evenly up to there.</summary>
    public float Reach { get; set; } = 70;

    private protected override AudioClip? Heard => _clip;

    private protected override bool IsLooping => Loops;

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        _heardFor = 0;
        // Two brooks that began at the same moment would be one.
        if (Loops && _clip is not null && Time == 0)
            Time = Random.Shared.NextSingle() * _clip.Length;
    }

    private protected override float NextVolume(float seconds)
    {
        _heardFor += seconds;
        var cameras = Camera.Active;
        for (var i = 0; i < cameras.Count; i++)
            if (!cameras[i].Orthographic)
                return Volume * Audio.Current.SourceVolume * Math.Min(1, _heardFor / Rise)
                    * Math.Clamp(1 - Vector3.Distance(cameras[i].Focus ?? cameras[i].Node.Position, Node.Position) / Reach, 0, 1);
        return 0;
    }
}
