using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>
/// The library checks the mouse once per frame, and on slow machines a quick click can happen between two frames. This checks the button
/// all the time and reports clicks that would be missed. (Polling the library more often loses clicks on the window's close button.)
/// </summary>
internal sealed partial class ClickWatch : IDisposable
{
    private const int Pause = 4, LeftButton = 1, LeftButtonMask = 1 << 8, Hardware = 1, KeyIsDown = 0x8000;

    private readonly Thread? _thread;
    private long _clickBegan, _lastAsked;
    private volatile bool _isOver;

    public ClickWatch()
    {
        if (CreateLook() is not { } isDown) return;
        _thread = new(() => Watch(isDown)) { IsBackground = true, Name = "clicks" };
        _thread.Start();
    }

    private void Watch(Func<bool> isDown)
    {
        long began = 0;
        while (!_isOver)
        {
            bool down = isDown();
            if (down && began == 0) began = Environment.TickCount64;
            if (!down && began != 0)
            {
                Volatile.Write(ref _clickBegan, began);
                began = 0;
            }
            Thread.Sleep(Pause);
        }
    }

    /// <summary>Whether the button was pressed and released since the last call.</summary>
    public bool HasClicked()
    {
        bool clicked = Volatile.Read(ref _clickBegan) > _lastAsked;
        _lastAsked = Environment.TickCount64;
        return clicked;
    }

    private static Func<bool>? CreateLook()
    {
        try
        {
            if (OperatingSystem.IsWindows()) return () => (GetAsyncKeyState(LeftButton) & KeyIsDown) != 0;
            if (OperatingSystem.IsMacOS()) return () => CGEventSourceButtonState(Hardware, 0);
            nint display = XOpenDisplay(0), root = display == 0 ? 0 : XDefaultRootWindow(display);
            return display == 0 ? null : () => XQueryPointer(display, root, out _, out _, out _, out _, out _, out _, out uint mask) != 0 && (mask & LeftButtonMask) != 0;
        }
        catch (DllNotFoundException)
        {
            return null;
        }
    }

    public void Dispose()
    {
        _isOver = true;
        _thread?.Join();
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    [return: MarshalAs(UnmanagedType.I1)]
    private static partial bool CGEventSourceButtonState(int source, uint button);

    [LibraryImport("libX11.so.6")]
    private static partial nint XOpenDisplay(nint name);

    [LibraryImport("libX11.so.6")]
    private static partial nint XDefaultRootWindow(nint display);

    [LibraryImport("libX11.so.6")]
    private static partial int XQueryPointer(nint display, nint window, out nint root, out nint child, out int rootX, out int rootY, out int x, out int y, out uint mask);
}
