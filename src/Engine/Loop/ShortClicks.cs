namespace Engine;

/// <summary>
/// Finds the clicks of one button that the window library has missed, since both their ends fell between two of its looks:
/// compares how often the button went down by its account and by the system's.
/// </summary>
public sealed class ShortClicks
{
    int _ahead;
    bool _heldInSystem, _wasAhead;

    /// <summary>The system says that the button went down or up.</summary>
    /// <param name="counts">The pointer is over the game's window.</param>
    public void Hear(bool isDown, bool counts)
    {
        _heldInSystem = isDown;
        if (isDown && counts)
            _ahead++;
    }

    /// <summary>After each look of the library: how many clicks are to be told now.</summary>
    /// <param name="pressed">The library has just seen the button go down.</param>
    public int Missed(bool pressed, bool isHeld)
    {
        if (pressed)
            _ahead--;
        // The two accounts don't come at once: who is behind may still catch up.
        var settled = !isHeld && !_heldInSystem && _ahead != 0;
        var missed = settled && _wasAhead ? Math.Max(_ahead, 0) : 0;
        if (settled && _wasAhead)
            _ahead = 0;
        _wasAhead = settled && !_wasAhead;
        return missed;
    }
}
