using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Counts how often each of the pointer's buttons went down anywhere on the display, as an X server tells it: every click,
/// however short. None elsewhere.
/// </summary>
sealed unsafe partial class SystemClicks : IDisposable
{
    const string X11 = "libX11.so.6", XInput = "libXi.so.6";
    const int GenericEvent = 35, AllMasterDevices = 1, RawPress = 15, RawRelease = 16;
    const int LongestMapping = 64;

    readonly nint _display;
    readonly int _extension;

    SystemClicks(nint display, int extension) => (_display, _extension) = (display, extension);

    /// <summary>Null where the system doesn't tell.</summary>
    public static SystemClicks? Open()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        try
        {
            // A connection of its own: what the window library asks for on its own one stays as it is.
            var display = XOpenDisplay(null);
            if (display == 0)
                return null;
            int major = 2, minor = 1;
            if (XQueryExtension(display, "XInputExtension", out var extension, out _, out _) != 0 && XIQueryVersion(display, ref major, ref minor) == 0)
            {
                var mask = stackalloc byte[3];
                mask[RawPress / 8] |= 1 << RawPress % 8;
                mask[RawRelease / 8] |= 1 << RawRelease % 8;
                var events = new EventMask { Device = AllMasterDevices, Length = 3, Mask = mask };
                _ = XISelectEvents(display, XDefaultRootWindow(display), &events, 1);
                _ = XFlush(display);
                return new SystemClicks(display, extension);
            }
            _ = XCloseDisplay(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning("Very short clicks may be lost: " + error.Message);
        }
        return null;
    }

    /// <summary>Takes what has happened since the last call.</summary>
    /// <param name="told">Is given the button, 1 for the first one, and whether it went down.</param>
    public void Take(Action<int, bool> told)
    {
        Event heard;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &heard);
            if (heard.Type != GenericEvent || heard.Extension != _extension || XGetEventData(_display, &heard) == 0)
                continue;
            if (heard.Kind is RawPress or RawRelease)
                told(Mapped(((RawEvent*)heard.Data)->Button), heard.Kind == RawPress);
            XFreeEventData(_display, &heard);
        }
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    /// <summary>Which button a player means who has exchanged them.</summary>
    int Mapped(int button)
    {
        var mapping = stackalloc byte[LongestMapping];
        var count = Math.Min(XGetPointerMapping(_display, mapping, LongestMapping), LongestMapping);
        return button >= 1 && button <= count ? mapping[button - 1] : button;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct EventMask
    {
        public int Device, Length;
        public byte* Mask;
    }

    /// <summary>As large as the largest that the library writes.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct Event
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public void* Data;
    }

    [StructLayout(LayoutKind.Sequential)]
    struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint XOpenDisplay(string? name);

    [LibraryImport(X11)]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport(X11)]
    private static partial nuint XDefaultRootWindow(nint display);

    [LibraryImport(X11, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport(X11)]
    private static partial int XFlush(nint display);

    [LibraryImport(X11)]
    private static partial int XPending(nint display);

    [LibraryImport(X11)]
    private static partial int XNextEvent(nint display, Event* heard);

    [LibraryImport(X11)]
    private static partial int XGetEventData(nint display, Event* heard);

    [LibraryImport(X11)]
    private static partial void XFreeEventData(nint display, Event* heard);

    [LibraryImport(X11)]
    private static partial int XGetPointerMapping(nint display, byte* mapping, int length);

    [LibraryImport(XInput)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(XInput)]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
