/*
 * Paints a map of the ground whose three colour channels carry separate data. Paint first sets the
 * origin to the centre spot and the scale to pitch units, then adds the light, the wear and the
 * lines. Each step uses additive blending in its own channel, so none erases another. The light
 * comes from Shade, which tests the sun against the stands, or from Pool under floodlights.
 */
using System.Runtime.InteropServices;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Texture of the whole ground from above, for cameras that aren't close to it. Red: the lines. Green: how worn the grass is. Blue: where
/// the sun gets past the stands.
/// </summary>
internal static class PitchPicture
{
    /// <summary>The area covered by the texture, in units. The shaders also rely on it.</summary>
    public const int Length = 256, Width = 160;
    /// <summary>
    /// Pixels per unit, which makes the texture 2048 by 1280.
    /// </summary>
    private const int Scale = 8;
    private const float Line = 0.36f, Spot = 0.45f, Corner = 2.2f;

    public static Texture Paint(SunBlocks blocks, Daylight daylight) => Texture.Paint(Length * Scale, Width * Scale, canvas =>
    {
        canvas.Clear(SKColors.Black);
        canvas.Translate(Length * Scale / 2f, Width * Scale / 2f);
        canvas.Scale(Scale);
        using (var light = Shade(blocks, daylight))
        using (var onlyBlue = new SKPaint { BlendMode = SKBlendMode.Plus })
        {
            // The light has only one pixel per unit; linear filtering smooths it as it is enlarged
            // eight times.
            canvas.DrawImage(light, new SKRect(-Length / 2f, -Width / 2f, Length / 2f, Width / 2f), new SKSamplingOptions(SKFilterMode.Linear), onlyBlue);
        }
        Wear(canvas);
        Lines(canvas);
    });

    private static SKImage Shade(SunBlocks blocks, Daylight daylight)
    {
        if (daylight.IsFloodlit) return Pool();
        var isLit = new bool[Length * Width];
        // All points must be tested before the next loop, since Around also reads the rows above
        // and below.
        Parallel.For(0, Width, y =>
        {
            for (int x = 0; x < Length; x++)
            {
                // Tests the middle of each square, just above the ground: column 0 is at x =
                // -127.5.
                isLit[y * Length + x] = blocks.Reaches(new(x + 0.5f - Length / 2f, 0.1f, y + 0.5f - Width / 2f), daylight.TowardsSun);
            }
        });
        uint[] pixels = new uint[Length * Width];
        for (int y = 0; y < Width; y++)
        {
            for (int x = 0; x < Length; x++)
            {
                // LampsInShade is the least light a point gets. With 0.3 and 6 of 9 points lit,
                // the share is about 0.767 and is stored as 195.
                float share = Geometry.Lerp(daylight.LampsInShade, 1, Around(isLit, x, y));
                // In Rgba8888 red is the lowest byte, so blue starts at bit 16.
                pixels[y * Length + x] = 0xFF000000 | (uint)(share * 255) << 16;
            }
        }
        return SKImage.FromPixelCopy(new SKImageInfo(Length, Width, SKColorType.Rgba8888, SKAlphaType.Opaque), MemoryMarshal.AsBytes<uint>(pixels));
    }

    /// <summary>The floodlights point at the centre, so their light gets weaker towards the stands.</summary>
    private static SKImage Pool()
    {
        using var surface = SKSurface.Create(new SKImageInfo(Length, Width, SKColorType.Rgba8888, SKAlphaType.Opaque));
        surface.Canvas.Translate(Length / 2f, Width / 2f);
        // Flattens the circle into an ellipse reaching about 133 units along the pitch and 91
        // across.
        surface.Canvas.Scale(1, 0.68f);
        using var light = Brush.Radial(0, 0, Length * 0.52f, [new(0, 0, 255), new(0, 0, 240), new(0, 0, 170)], [0.25f, 0.6f, 1]);
        surface.Canvas.DrawPaint(light);
        return surface.Snapshot();
    }

    /// <summary>Fraction of lit points nearby. The sun isn't a single point, so high roofs have soft shadows.</summary>
    private static float Around(bool[] isLit, int x, int y)
    {
        int lit = 0, all = 0;
        for (int row = Math.Max(0, y - 1); row <= Math.Min(Width - 1, y + 1); row++)
        {
            // Counts the points actually visited, which are 9 inside, 6 at an edge and 4 in a
            // corner, so the border isn't darkened by missing neighbours. The point itself always
            // counts, so the divisor is never zero.
            for (int column = Math.Max(0, x - 1); column <= Math.Min(Length - 1, x + 1); column++, all++)
            {
                if (isLit[row * Length + column]) lit++;
            }
        }
        return lit / (float)all;
    }

    private static void Wear(SKCanvas canvas)
    {
        // Draws a unit circle stretched to the given half-length and half-width. Wear falls to 60%
        // of the strength at 0.45 of the way out and to nothing at the rim; overlapping patches
        // add up.
        void Patch(float x, float z, float length, float width, byte strength)
        {
            canvas.Save();
            canvas.Translate(x, z);
            canvas.Scale(length, width);
            using var worn = Brush.Radial(0, 0, 1, [new(0, strength, 0), new(0, (byte)(strength * 0.6f), 0), new(0, 0, 0)], [0, 0.45f, 1]);
            worn.BlendMode = SKBlendMode.Plus;
            canvas.DrawCircle(0, 0, 1, worn);
            canvas.Restore();
        }
        foreach (int side in (int[])[-1, 1])
        {
            Patch(side * 95.5f, 0, 9, 16, 150);
            Patch(side * 79, 0, 5, 5, 60);
            Patch(0, side * 66.5f, 100, 1.6f, 60);
        }
        Patch(0, 0, 8, 8, 60);
    }

    private static void Lines(SKCanvas canvas)
    {
        using var pen = Brush.Pen(SKColors.Red, Line);
        pen.BlendMode = SKBlendMode.Plus;
        // Butt ends stop exactly at the goal line, and mitred joins keep the corners of the areas
        // square.
        pen.StrokeCap = SKStrokeCap.Butt;
        pen.StrokeJoin = SKStrokeJoin.Miter;
        using var dot = Brush.Solid(SKColors.Red);
        dot.BlendMode = SKBlendMode.Plus;
        const float length = PitchSize.GoalLine, width = PitchSize.TouchLine, spot = PitchSize.PenaltySpot, circle = PitchSize.CentreCircle;
        const float area = length - PitchSize.PenaltyAreaDepth, areaSide = PitchSize.PenaltyAreaWidth / 2,
            goalArea = length - PitchSize.GoalAreaDepth, goalSide = PitchSize.GoalAreaWidth / 2;
        canvas.DrawRect(new(-length, -width, length, width), pen);
        canvas.DrawLine(0, -width, 0, width, pen);
        canvas.DrawCircle(0, 0, circle, pen);
        canvas.DrawCircle(0, 0, Spot, dot);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            // Mirrors the drawing for the left half, so the coordinates below are written only for
            // the right one.
            canvas.Scale(side, 1);
            canvas.DrawPoints(SKPointMode.Polygon, [new(length, -areaSide), new(area, -areaSide), new(area, areaSide), new(length, areaSide)], pen);
            canvas.DrawPoints(SKPointMode.Polygon, [new(length, -goalSide), new(goalArea, -goalSide), new(goalArea, goalSide), new(length, goalSide)], pen);
            canvas.DrawCircle(spot, 0, Spot, dot);
            canvas.Save();
            // Leaves only the arc of the circle that is outside the penalty area. Clips can only
            // shrink, so this one is undone before the corners are drawn.
            canvas.ClipRect(new(0, -width, area, width));
            canvas.DrawCircle(spot, 0, circle, pen);
            canvas.Restore();
            // Cuts the full circles at the corners down to the quarters inside the pitch.
            canvas.ClipRect(new(0, -width, length, width));
            canvas.DrawCircle(length, -width, Corner, pen);
            canvas.DrawCircle(length, width, Corner, pen);
            canvas.Restore();
        }
    }
}
