using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A first connection to the display that a window is to open on. It is kept until the window has one of its own, since a
/// display may end or begin anew when nobody is left. Windows and macOS always have a display.
/// </summary>
sealed partial class Display : IDisposable
{
    readonly nint _connection;

    Display(nint connection) => _connection = connection;

    /// <returns>Null when there is no display, or it refuses.</returns>
    public static Display? Open()
    {
        if (!OperatingSystem.IsLinux())
            return new Display(0);
        try
        {
            var connection = XOpenDisplay(null);
            return connection == 0 ? null : new Display(connection);
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        if (_connection != 0)
            XCloseDisplay(_connection);
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
