/*
 * Draws the small logos of the advertisements from simple shapes. Paint places them relative to a
 * centre and scales them by size, so they fit boards of any height, and a value without a case
 * draws nothing.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>The simple logos next to the names on the boards.</summary>
internal enum AdvertMark { Ball, Leaf, Waves, Bars, Sun, Rings }

internal static class AdvertMarks
{
    public static void Paint(this AdvertMark mark, SKCanvas canvas, float x, float y, float size, SKColor ink, SKColor accent)
    {
        switch (mark)
        {
            case AdvertMark.Ball:
                canvas.Disc(x, y, size, accent);
                canvas.Disc(x, y, size * 0.42f, ink);
                break;
            case AdvertMark.Leaf:
                canvas.Oval(x - size * 0.3f, y, size * 0.8f, size * 0.42f, accent);
                canvas.Oval(x + size * 0.5f, y - size * 0.3f, size * 0.55f, size * 0.3f, ink);
                break;
            case AdvertMark.Waves:
                // Each arc is only the upper part of its circle, so the centres are moved down by
                // 0.3 of the size to keep the group near y.
                for (int i = -1; i <= 1; i++) canvas.Arc(x, y + i * size * 0.55f + size * 0.3f, size * 0.8f, 205, 130, i == 0 ? accent : ink, size * 0.24f);
                break;
            case AdvertMark.Bars:
                for (int i = -1; i <= 1; i++)
                {
                    // The heights are 0.5, 1 and 1.5 times the size from left to right. The top
                    // moves up by half of each increase, so all three bars stay centred on y.
                    canvas.Fill(SKRect.Create(x + i * size * 0.62f - size * 0.2f, y - size * (0.5f + 0.25f * i), size * 0.4f, size * (1 + 0.5f * i)),
                        0, i == 1 ? accent : ink);
                }
                break;
            case AdvertMark.Sun:
                canvas.Disc(x, y, size, accent);
                canvas.Disc(x, y, size * 0.62f, ink);
                break;
            case AdvertMark.Rings:
                canvas.Ring(x - size * 0.4f, y, size * 0.62f, ink, size * 0.22f);
                canvas.Ring(x + size * 0.4f, y, size * 0.62f, accent, size * 0.22f);
                break;
        }
    }
}
