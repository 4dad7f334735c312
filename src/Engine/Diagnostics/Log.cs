namespace Engine;

public enum LogKind { Info, Warning, Error }

/// <param name="Stack">Where it happened; only errors carry one.</param>
public readonly record struct LogEntry(LogKind Kind, string Text, string? Stack)
{
    public override string ToString() => Stack is null ? $"{Kind}: {Text}" : $"{Kind}: {Text}\n{Stack}";
}

/// <summary>The engine's log. Any thread may write to it.</summary>
public static class Log
{
    [ThreadStatic] static bool _inHook;

    /// <summary>Sees every entry; what it logs itself is written but not handed to it again.</summary>
    public static event Action<LogEntry>? Written;

    /// <summary>Where entries go besides the hook; null for nowhere.</summary>
    public static TextWriter? Output { get; set => field = value is null ? null : TextWriter.Synchronized(value); } = new TerminalWriter();

    public static void Info(string text) => Write(new LogEntry(LogKind.Info, text, null));

    public static void Warning(string text) => Write(new LogEntry(LogKind.Warning, text, null));

    public static void Error(string text, Exception? cause = null) =>
        Write(cause is null
            ? new LogEntry(LogKind.Error, text, null)
            : new LogEntry(LogKind.Error, $"{text}: {cause.GetType().Name}: {cause.Message}", cause.ToString()));

    static void Write(LogEntry entry)
    {
        Output?.WriteLine(entry.ToString());
        if (_inHook || Written is not { } hook)
            return;
        _inHook = true;
        try
        {
            hook(entry);
        }
        catch (Exception error)
        {
            // Whoever logs is often in the middle of handling another failure.
            Output?.WriteLine(error);
        }
        finally
        {
            _inHook = false;
        }
    }
}
