using System.Runtime.InteropServices;

namespace Vantrel.Window;

/// <summary>Tells the player why the game can't be played, where he will see it.</summary>
public static partial class ErrorMessage
{
    /// <returns>Whether the desktop has shown it; a terminal may not be visible.</returns>
    public static bool Show(string text)
    {
        Console.Error.WriteLine(text);
        const uint error = 0x10;
        return OperatingSystem.IsWindows() && ShowBox(0, text, "Kickvale", error) != 0;
    }

    [LibraryImport("user32.dll", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int ShowBox(nint owner, string text, string title, uint kind);
}
