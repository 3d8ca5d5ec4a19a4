/*
 * Counts left clicks and wheel notches from the raw input events of the X server, over a
 * connection of its own. Open asks for the raw button presses of the root window and returns an
 * object only if each step succeeds. TakePresses and TakeTurn first let Read empty the event queue
 * into both counters, then return and clear just their own, so neither loses what belongs to the
 * other. Dispose closes the connection, so nothing may be taken after it.
 */
using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>
/// The X server's own queue of mouse button presses, which include turns of the wheel. It loses none, however short the click and however busy
/// the machine.
/// </summary>
internal sealed unsafe partial class XClickQueue : IDisposable
{
    /// <summary>
    /// MaxButtons is the size of the buffer in IsLeft. X numbers its buttons with one byte, so 256
    /// entries hold any mapping.
    /// </summary>
    private const int GenericEvent = 35, RawButtonPress = 15, MasterDevices = 1, Left = 1, WheelUp = 4, WheelDown = 5, MaxButtons = 256;

    private readonly nint _display;
    private int _presses, _turned;

    private XClickQueue(nint display) => _display = display;

    /// <returns>Null without an X server or its input extension.</returns>
    public static XClickQueue? Open()
    {
        try
        {
            nint display = XOpenDisplay(0);
            if (display == 0) return null;
            int major = 2, minor = 2;
            // One bit for each type of event: type 15 gives 0x8000. The mask only points to this
            // variable, which therefore has to live until XISelectEvents has returned.
            uint wanted = 1 << RawButtonPress;
            var mask = new EventMask { Device = MasterDevices, Length = sizeof(uint), Bits = &wanted };
            // The version has to be announced before events are selected, and the first failure
            // skips the rest. XQueryExtension reports success with a nonzero value, the two XI
            // functions with 0.
            if (XQueryExtension(display, "XInputExtension", out _, out _, out _) != 0 && XIQueryVersion(display, ref major, ref minor) == 0
                && XISelectEvents(display, XDefaultRootWindow(display), ref mask, 1) == 0) return new(display);
            _ = XCloseDisplay(display);
            return null;
        }
        catch (DllNotFoundException)
        {
            // A native library is looked up at the first call into it, so a missing one is noticed
            // here.
            return null;
        }
    }

    /// <summary>How often the left button was pressed since the last call.</summary>
    public int TakePresses()
    {
        Read();
        (int presses, _presses) = (_presses, 0);
        return presses;
    }

    /// <summary>How many notches the wheel has been turned since the last call; upwards is positive.</summary>
    public int TakeTurn()
    {
        Read();
        (int turned, _turned) = (_turned, 0);
        return turned;
    }

    private void Read()
    {
        // XPending returns 0 when nothing has arrived, so XNextEvent always finds an event and
        // never waits for one.
        while (XPending(_display) > 0)
        {
            AnyEvent next;
            _ = XNextEvent(_display, &next);
            // The details of a generic event have to be fetched separately. Only if that succeeds
            // must they be freed, so skipping the rest of the loop is right otherwise.
            if (next.Type != GenericEvent || XGetEventData(_display, &next) == 0) continue;
            // 0 is no button, so another kind of event counts as nothing but still gets its data
            // freed below.
            int button = next.Kind == RawButtonPress ? ((RawEvent*)next.Data)->Button : 0;
            if (button == WheelUp) _turned++;
            else if (button == WheelDown) _turned--;
            else if (IsLeft(button)) _presses++;
            XFreeEventData(_display, &next);
        }
    }

    // Left-handed people may have swapped the buttons, which raw events ignore.
    private bool IsLeft(int button)
    {
        // The mapping is indexed by the physical button minus 1. If it reads 3, 2, 1, physical
        // button 3 finds 1 at index 2 and counts as the left one. It is asked for at each press,
        // so a change of the settings applies at once.
        byte* meanings = stackalloc byte[MaxButtons];
        int count = XGetPointerMapping(_display, meanings, MaxButtons);
        return button > 0 && button <= count && meanings[button - 1] == Left;
    }

    public void Dispose() => _ = XCloseDisplay(_display);

    [StructLayout(LayoutKind.Sequential)]
    private struct EventMask
    {
        public int Device, Length;
        public uint* Bits;
    }

    /// <summary>
    /// Xlib writes a full XEvent, which is 24 longs large whatever its type, so a smaller struct
    /// would let it overwrite the stack. The fields from Extension on are only valid for generic
    /// events.
    /// </summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * sizeof(long))]
    private struct AnyEvent
    {
        public int Type;
        public nuint Serial;
        public int WasSent;
        public nint Display;
        public int Extension, Kind;
        public uint Cookie;
        public void* Data;
    }

    /// <summary>
    /// Only the beginning of the library's struct, up to the button. That is enough because it is
    /// only read through a pointer to the library's own memory.
    /// </summary>
    [StructLayout(LayoutKind.Sequential)]
    private struct RawEvent
    {
        public int Type;
        public nuint Serial;
        public int WasSent;
        public nint Display;
        public int Extension, Kind;
        public nuint Time;
        public int Device, Source, Button;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial int XCloseDisplay(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int XQueryExtension(nint display, string name, out int opcode, out int firstEvent, out int firstError);

    [LibraryImport("libX11.so.6")]
    private static partial int XPending(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XNextEvent(nint display, AnyEvent* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetEventData(nint display, AnyEvent* next);

    [LibraryImport("libX11.so.6")]
    private static partial void XFreeEventData(nint display, AnyEvent* next);

    [LibraryImport("libX11.so.6")]
    private static partial int XGetPointerMapping(nint display, byte* meanings, int length);

    [LibraryImport("libXi.so.6")]
    private static partial int XIQueryVersion(nint display, ref int major, ref int minor);

    [LibraryImport("libXi.so.6")]
    private static partial int XISelectEvents(nint display, nint window, ref EventMask masks, int count);
}
