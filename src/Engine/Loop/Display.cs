using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Whether there is a display that a window can open on. Windows and macOS always have one.</summary>
static partial class Display
{
    public static bool IsThere
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return true;
            try
            {
                var display = XOpenDisplay(null);
                if (display != 0)
                    XCloseDisplay(display);
                return display != 0;
            }
            catch (DllNotFoundException)
            {
                return false;
            }
        }
    }

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);
}
