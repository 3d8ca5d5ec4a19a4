using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>Adds up the turns of the mouse wheel as the window's thread takes them from its queue of messages.</summary>
internal sealed unsafe partial class WindowsWheel : IDisposable
{
    private const int TakenMessages = 3, Removed = 1, WheelTurned = 0x20A;
    private const float Notch = 120;

    /// <summary>Only used by the window's thread, which is also the one that Windows calls.</summary>
    private static float s_turned;

    private readonly nint _hook = SetWindowsHookEx(TakenMessages, &Look, 0, GetCurrentThreadId());

    /// <summary>How many notches it was turned since the last call; upwards is positive.</summary>
    public float TakeTurn()
    {
        (float turned, s_turned) = (s_turned, 0);
        return turned;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvStdcall)])]
    private static nint Look(int code, nint isRemoved, Message* message)
    {
        if (code >= 0 && isRemoved == Removed && message->Kind == WheelTurned) s_turned += (short)(message->Keys >> 16) / Notch;
        return CallNextHookEx(0, code, isRemoved, message);
    }

    public void Dispose() => _ = UnhookWindowsHookEx(_hook);

    [StructLayout(LayoutKind.Sequential)]
    private struct Message
    {
        public nint Window;
        public uint Kind;
        public nint Keys;
    }

    [LibraryImport("user32", EntryPoint = "SetWindowsHookExW")]
    private static partial nint SetWindowsHookEx(int kind, delegate* unmanaged[Stdcall]<int, nint, Message*, nint> look, nint module, uint thread);

    [LibraryImport("user32")]
    private static partial nint CallNextHookEx(nint hook, int code, nint isRemoved, Message* message);

    [LibraryImport("user32")]
    private static partial int UnhookWindowsHookEx(nint hook);

    [LibraryImport("kernel32")]
    private static partial uint GetCurrentThreadId();
}
