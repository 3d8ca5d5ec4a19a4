/*
 * Collects readable text by walking down each active canvas, combining the matrices of parents and
 * children into pixel boxes. A clip narrows on the way down, and only elements whose box meets it
 * are listed.
 */
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>A text visible on the screen, and its box in pixels from the top left.</summary>
public readonly record struct ScreenText(string Text, SKRect Box)
{
    /// <summary>All text that can currently be read.</summary>
    public static List<ScreenText> All(Host host)
    {
        var found = new List<ScreenText>();
        var screen = SKRect.Create(host.Screen.Size.X, host.Screen.Size.Y);
        foreach (var canvas in host.System<InterfaceSystem>().Canvases)
        {
            if (canvas.ActiveInTree) Collect(canvas, canvas.OnScreen, screen, found);
        }
        return found;
    }

    private static void Collect(GameObject at, SKMatrix toPixels, SKRect clip, List<ScreenText> found)
    {
        // Skips everything below a hidden object too.
        if (!CanvasPainter.IsShown(at)) return;
        if (at is RectTransform element)
        {
            var size = element.LastSize;
            // The origin is the pivot and y points down: a height of 40 with a pivot of 0.25 spans
            // -30 to 10.
            var box = toPixels.MapRect(SKRect.Create(-size.X * element.Pivot.X, -size.Y * (1 - element.Pivot.Y), size.X, size.Y));
            // Narrows the clip for this element and its descendants, not its siblings.
            if (element.ClipRadius != null) clip = SKRect.Intersect(clip, box);
            if (element is IReadable { Text.Length: > 0 } readable and not Graphic { Enabled: false } && clip.IntersectsWith(box))
            {
                found.Add(new(readable.Text, box));
            }
        }
        foreach (var child in at.Children) Collect(child, toPixels.PreConcat(CanvasPainter.MatrixOf(child)), clip, found);
    }
}
