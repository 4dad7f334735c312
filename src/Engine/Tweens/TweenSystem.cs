namespace Engine;

/// <summary>Moves all running tweens on.</summary>
sealed class TweenSystem : FrameSystem
{
    readonly List<Tween> _running = [];

    public override FramePhase Phase => FramePhase.Tweens;

    public void Add(Tween tween)
    {
        if (tween.InSystem)
            return;
        tween.InSystem = true;
        _running.Add(tween);
    }

    protected internal override void Step()
    {
        var clock = GameLoop.Current.Clock;
        var count = _running.Count;
        for (var i = 0; i < count; i++)
            if (_running[i].IsActive)
                _running[i].Advance(clock);
        _running.RemoveAll(static tween =>
        {
            if (tween.IsActive)
                return false;
            tween.InSystem = false;
            return true;
        });
    }
}
