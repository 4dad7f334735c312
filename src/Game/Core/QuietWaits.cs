namespace Game.Core;

/// <summary>
/// What the player waits for while he may go on. What he has clicked for it looks pressed until it is there, and a circle appears
/// when that takes long.
/// </summary>
public sealed class QuietWaits
{
    const double CircleDelay = 1;

    readonly List<Wait> _waits = [];

    public static bool AreAny => Lifetime.Find<QuietWaits>()?._waits.Count > 0;

    /// <summary>One of them takes long.</summary>
    public static bool HasCircle => Lifetime.Find<QuietWaits>()?._waits.Exists(static wait => wait.IsLong) is true;

    static double Now => GameLoop.Current.Clock.RealNow;

    /// <param name="screen">Without it nobody waits any more.</param>
    /// <returns>Ends the wait when it is disposed; twice does no harm.</returns>
    public static IDisposable Begin(ILiving? screen = null)
    {
        // Where the click has closed the screen there is no button left to show it.
        var button = InterfaceInput.Current.Clicked is { ActiveInHierarchy: true } clicked && clicked.IsAlive() ? clicked : null;
        var wait = new Wait(Now, screen, button?.GetOrAdd<ClickedNode>().Waits.Take(nameof(QuietWaits)));
        Lifetime.Get<QuietWaits>()._waits.Add(wait);
        return wait;
    }

    /// <returns>Null unless the player is just clicking, or has just opened the screen: what is asked by itself shows nothing.</returns>
    /// <inheritdoc cref="Begin"/>
    public static IDisposable? BeginClicked(ILiving? screen = null) =>
        InterfaceInput.Current.Clicked is not null || screen is Component opened && InterfaceInput.Current.HasOpened(opened) ? Begin(screen) : null;

    /// <summary>The cell shows something else now, for which the player has not clicked.</summary>
    public static void Forget(SceneObject cell)
    {
        foreach (var clicked in cell.GetAllBelow<ClickedNode>())
            clicked.Waits.End();
    }

    sealed class Wait(double since, ILiving? screen, IDisposable? press) : IDisposable
    {
        public bool IsLong => Now >= since + CircleDelay && screen is not { IsDestroyed: true };

        public void Dispose()
        {
            Lifetime.Find<QuietWaits>()?._waits.Remove(this);
            press?.Dispose();
        }
    }

    /// <summary>Tells its node by OnAwait(bool) whether what was clicked there is still under way.</summary>
    sealed class ClickedNode : Component
    {
        public ClickedNode() => Waits.Changed += isHeld =>
        {
            if (Node.IsAlive())
                Node.Send("OnAwait", isHeld);
        };

        public Holds Waits { get; } = new();

        protected override void OnDisabled() => Waits.End();
    }
}
