using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>Stops the Linux sound library from writing a page of errors to the terminal if there is no sound device.</summary>
internal static unsafe class AlsaLog
{
    public static void Silence()
    {
        if (!NativeLibrary.TryLoad("libasound.so.2", out nint alsa) || !NativeLibrary.TryGetExport(alsa, "snd_lib_error_set_handler", out nint set)) return;
        ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<byte*, int, byte*, int, byte*, void>, int>)set)(&Swallow);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Swallow(byte* file, int line, byte* function, int fault, byte* text) { }
}
