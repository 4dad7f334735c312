namespace Game.Fx;

/// <summary>Hides its node some time after it was made; an effect that is used again shows it again.</summary>
public sealed class TimedObjectDestructor : Component
{
    /// <summary>In seconds.</summary>
    public float timeOut = 1;

    public void DestroyNow() => Node.Active = false;

    public void Reset() => Node.Active = true;

    protected override void OnCreated() => CallLater(DestroyNow, timeOut);
}
