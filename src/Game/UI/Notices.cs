namespace Game.UI;

/// <summary>Hears whatever the player is told or asked, also where no screen can show it.</summary>
sealed class Notices
{
    /// <summary>The text, and whether it refuses something.</summary>
    public event Action<string, bool>? Told;

    /// <summary>The question, and what a yes does.</summary>
    public event Action<string, Action?>? Asked;

    public static Notices Current => Lifetime.Get<Notices>();

    public void Tell(string text, bool isRefusal = false) => Told?.Invoke(text, isRefusal);

    public void Ask(string text, Action? yes) => Asked?.Invoke(text, yes);
}
