namespace PracticeServer;

/// <summary>
/// What the server says to whoever has started it. He may have closed his terminal or have no room left for what he keeps of it, and
/// his players go on all the same.
/// </summary>
static class Terminal
{
    public static void Say(object line) => Write(Console.Out, line);

    public static void Complain(object line) => Write(Console.Error, line);

    static void Write(TextWriter stream, object line)
    {
        try
        {
            stream.WriteLine(line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // There is nobody else to tell.
        }
    }
}
