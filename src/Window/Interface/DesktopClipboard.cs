using Raylib_cs;
using Vantrel.Engine.Interface;

namespace Vantrel.Window;

/// <summary>What the desktop holds for all programs.</summary>
internal sealed class DesktopClipboard : IClipboard
{
    public string Text
    {
        get => Raylib.GetClipboardText_();
        set => Raylib.SetClipboardText(value);
    }
}
