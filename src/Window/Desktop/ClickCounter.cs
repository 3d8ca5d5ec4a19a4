using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>
/// The library checks the mouse once per frame, and on slow machines a quick click can begin and end between two checks. This counts all
/// presses of the left button, wherever the pointer is. (Polling the library more often loses clicks on the window's close button.)
/// </summary>
internal sealed partial class ClickCounter : IDisposable
{
    private const int Pause = 4, Left = 1, Right = 2, SwappedButtons = 23, Hardware = 1, KeyIsDown = 0x8000;

    private readonly XClickQueue? _queue;
    private readonly WindowsWheel? _wheel;
    private readonly Thread? _thread;
    private int _presses;
    private volatile bool _isOver;

    public ClickCounter()
    {
        if (!OperatingSystem.IsWindows() && !OperatingSystem.IsMacOS())
        {
            _queue = XClickQueue.Open();
            return;
        }
        if (OperatingSystem.IsWindows()) _wheel = new();
        _thread = new(Watch) { IsBackground = true, Name = "clicks" };
        _thread.Start();
    }

    private void Watch()
    {
        bool before = false;
        while (!_isOver)
        {
            bool down = IsDown();
            if (down && !before) Interlocked.Increment(ref _presses);
            before = down;
            Thread.Sleep(Pause);
        }
    }

    private static bool IsDown() => OperatingSystem.IsWindows()
        ? (GetAsyncKeyState(GetSystemMetrics(SwappedButtons) == 0 ? Left : Right) & KeyIsDown) != 0
        : CGEventSourceButtonState(Hardware, 0);

    /// <summary>How often the button was pressed since the last call.</summary>
    public int TakePresses() => _queue?.TakePresses() ?? Interlocked.Exchange(ref _presses, 0);

    /// <summary>
    /// By how many notches the wheel was turned since the last call; upwards is positive. Always 0 on macOS, which itself makes each notch of a
    /// fast turn count for more.
    /// </summary>
    public float TakeTurn() => _queue?.TakeTurn() ?? _wheel?.TakeTurn() ?? 0;

    public void Dispose()
    {
        _isOver = true;
        _thread?.Join();
        _queue?.Dispose();
        _wheel?.Dispose();
    }

    [LibraryImport("user32")]
    private static partial short GetAsyncKeyState(int key);

    [LibraryImport("user32")]
    private static partial int GetSystemMetrics(int index);

    [LibraryImport("/System/Library/Frameworks/ApplicationServices.framework/ApplicationServices")]
    [return: MarshalAs(UnmanagedType.I1)]
    private static partial bool CGEventSourceButtonState(int source, uint button);
}
