using System.Runtime.InteropServices;

namespace Engine;

/// <summary>For what has to be said where the game can't draw.</summary>
public static partial class MessageBox
{
    /// <summary>Writes to the console, or shows a box on Windows, where a program started by a click has none.</summary>
    public static void Show(string title, string text)
    {
        if (OperatingSystem.IsWindows() && GetConsoleWindow() == 0)
            _ = MessageBoxW(0, text, title, 0);
        else
            Console.Error.WriteLine(text);
    }

    [LibraryImport("kernel32")]
    private static partial nint GetConsoleWindow();

    [LibraryImport("user32", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int MessageBoxW(nint owner, string text, string title, uint kind);
}
