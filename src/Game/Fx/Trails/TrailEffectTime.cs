namespace Game.Fx;

/// <summary>Ends a weapon's trail after some time.</summary>
public sealed class TrailEffectTime : Component
{
    public MeleeWeaponTrail? mWeaponTrail;

    public void Init(MeleeWeaponTrail mwt) => mWeaponTrail = mwt;

    /// <param name="delayTime">In seconds; an earlier call still ends the trail at its own time.</param>
    public void Play(float delayTime) => CallLater(StopTrail, delayTime);

    void StopTrail() => mWeaponTrail?.StopTrail();
}
