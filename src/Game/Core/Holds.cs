namespace Game.Core;

/// <summary>
/// Something that several can hold at once, such as the game's pause: it is held until the last of them has let go. Nobody
/// can switch off what another one still needs.
/// </summary>
public sealed class Holds
{
    readonly List<Hold> _holds = [];

    /// <summary>The first has taken hold, or the last has let go.</summary>
    public event Action<bool>? Changed;

    public bool IsHeld => _holds.Count > 0;

    /// <param name="holder">Names him in the log.</param>
    /// <returns>Lets go when it is disposed; twice does no harm.</returns>
    public IDisposable Take(string holder)
    {
        var hold = new Hold(this, holder);
        _holds.Add(hold);
        if (_holds.Count == 1)
            Tell(true);
        return hold;
    }

    /// <summary>Everybody has to let go, such as at a logout.</summary>
    public void End()
    {
        if (!IsHeld)
            return;
        _holds.Clear();
        Tell(false);
    }

    /// <summary>Who holds it.</summary>
    public override string ToString() => string.Join(", ", _holds.Select(static hold => hold.Holder));

    void Release(Hold hold)
    {
        if (_holds.Remove(hold) && !IsHeld)
            Tell(false);
    }

    void Tell(bool isHeld) => Guard.Run(nameof(Holds), Changed, isHeld);

    sealed class Hold(Holds holds, string holder) : IDisposable
    {
        public string Holder => holder;

        public void Dispose() => holds.Release(this);
    }
}
