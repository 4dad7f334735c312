using System.Runtime.InteropServices;
using Raylib_cs;
using static Engine.X11;

namespace Engine;

/// <summary>What an X server tells of the pointer's buttons, anywhere on the display.</summary>
sealed unsafe partial class X11Clicks : SystemClicks
{
    const string XInput = "libXi.so.6";
    const int GenericEvent = 35, AllMasterDevices = 1, RawPress = 15, RawRelease = 16;
    const int LongestMapping = 64;

    /// <summary>As the server numbers them, from 1.</summary>
    static readonly MouseButton[] Buttons = [MouseButton.Left, MouseButton.Middle, MouseButton.Right];

    readonly nint _display;
    readonly int _extension;

    X11Clicks(nint display, int extension) => (_display, _extension) = (display, extension);

    /// <summary>Null where the system doesn't tell.</summary>
    public static X11Clicks? Connect()
    {
        try
        {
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
                return new X11Clicks(display, extension);
            }
            _ = XCloseDisplay(display);
        }
        catch (Exception error) when (error is DllNotFoundException or EntryPointNotFoundException)
        {
            Log.Warning("Very short clicks may be lost: " + error.Message);
        }
        return null;
    }

    public override void Take(Action<MouseButton, bool, bool> told)
    {
        Event heard;
        while (XPending(_display) > 0)
        {
            _ = XNextEvent(_display, &heard);
            if (heard.Type != GenericEvent || heard.Extension != _extension || XGetEventData(_display, &heard) == 0)
                continue;
            if (heard.Kind is RawPress or RawRelease)
            {
                var button = Mapped(((RawEvent*)heard.Data)->Button);
                if (button >= 1 && button <= Buttons.Length)
                    told(Buttons[button - 1], heard.Kind == RawPress, Raylib.IsCursorOnScreen());
            }
            XFreeEventData(_display, &heard);
        }
    }

    public override void Dispose() => _ = XCloseDisplay(_display);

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

    [LibraryImport(Library, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport(Library)]
    private static partial int XFlush(nint display);

    [LibraryImport(Library)]
    private static partial int XGetEventData(nint display, Event* heard);

    [LibraryImport(Library)]
    private static partial void XFreeEventData(nint display, Event* heard);

    [LibraryImport(Library)]
    private static partial int XGetPointerMapping(nint display, byte* mapping, int length);

    [LibraryImport(XInput)]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport(XInput)]
    private static partial int XISelectEvents(nint display, nuint window, EventMask* masks, int count);
}
