namespace Game.Net;

/// <summary>
/// How the connection asks the player. Windows put themselves in place here; until then a question is answered with its
/// first button, so that nothing waits for ever.
/// </summary>
public sealed class SessionScreens
{
    public static SessionScreens Current => Lifetime.Get<SessionScreens>();

    /// <summary>A text with one button, above all other windows.</summary>
    public Action<string, Action> MessageBox { get; set; } = static (_, ok) => ok();

    /// <summary>A text with two buttons, each with its label.</summary>
    public Action<string, (string Label, Action Run), (string Label, Action Run)> Question { get; set; } = static (_, first, _) => first.Run();
}
