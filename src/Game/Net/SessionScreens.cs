namespace Game.Net;

public enum TipKind { White, Green, Red }

/// <summary>
/// How the connection talks to the player. Windows and tips put themselves in place here; until then a question is
/// answered with its first button, so that nothing waits for ever.
/// </summary>
public sealed class SessionScreens
{
    public static SessionScreens Current => Lifetime.Get<SessionScreens>();

    public Action<string, TipKind> Tip { get; set; } = static (text, _) => GameDebuger.Log(text);

    /// <summary>A text with one button, above all other windows.</summary>
    public Action<string, Action> MessageBox { get; set; } = static (_, ok) => ok();

    /// <summary>A text with two buttons, each with its label.</summary>
    public Action<string, (string Label, Action Run), (string Label, Action Run)> Question { get; set; } = static (_, first, _) => first.Run();
}
