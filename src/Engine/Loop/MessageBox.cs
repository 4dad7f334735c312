using System.Runtime.InteropServices;

namespace Engine;

/// <summary>For what has to be said where the game can't draw.</summary>
public static partial class MessageBox
{
    /// <summary>Writes to the console, or shows a box on Windows, where a program started by a click has none.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
        {
            _ = MessageBoxW(0, text, title, 0);
            return;
        }
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Mostly the game is ending with an error, and that is the one to be told.
        }
    }

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
