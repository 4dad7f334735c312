using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What presses do where that changes though everything stays in its place.</summary>
public static class Meanings
{
    /// <summary>For what means something else with each click: one clicks through a talk faster than one reads.</summary>
    public const double PageTurn = 0.15;

    static readonly ConditionalWeakTable<SceneObject, Meaning> All = [];

    /// <summary>
    /// Says what a press on the node, or on anything below it, does now, or whom it reaches; null while there is nothing to press.
    /// The player has to see a change before he can press there, unless he has just clicked something else for it.
    /// </summary>
    /// <param name="seconds">How long that takes him.</param>
    public static void Means(this SceneObject node, object? meaning, double seconds = InterfaceInput.Blink)
    {
        if (!All.TryGetValue(node, out var known))
            All.Add(node, known = new());
        if (known.Now is { } before && meaning is not null && !before.Equals(meaning) && InterfaceInput.Current.Clicked?.IsWithin(node) is not false)
            (known.ChangedAt, known.Seconds) = (GameLoop.Current.Clock.RealNow, seconds);
        known.Now = meaning;
    }

    /// <summary>Whether the node, or one above it, has come to mean something else, which the player has yet to see.</summary>
    internal static bool IsNews(SceneObject node)
    {
        for (var above = node; above is not null; above = above.Parent)
            if (All.TryGetValue(above, out var meaning) && meaning.ChangedAt > GameLoop.Current.Clock.Seen - meaning.Seconds)
                return true;
        return false;
    }

    sealed class Meaning
    {
        public object? Now { get; set; }

        public double ChangedAt { get; set; } = double.NegativeInfinity;

        public double Seconds { get; set; }
    }
}
