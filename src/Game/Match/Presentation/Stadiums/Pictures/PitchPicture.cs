/*
 * Paints one picture whose colour channels carry separate data. Shade works out the sunlight
 * coarsely, one pixel per unit, and Paint stretches it over the canvas; Wear and Lines then draw
 * on top in units, with the origin at the centre spot. All layers are added with the Plus blend
 * mode on a black ground, so one channel leaves the others as they are; a layer drawn in the
 * normal mode would wipe out what lies beneath it.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// The whole ground from above as cameras see it that are not right over it. Red: the lines. Green: how worn the grass is.
/// Blue: where the sun reaches past the stands.
/// </summary>
public static class PitchPicture
{
    /// <summary>What the picture covers, in units. The shaders know it too.</summary>
    public const int Length = 256, Width = 160;
    /// <summary>
    /// Pixels per unit: the picture is 2048 by 1280, and a line of 0.36 is nearly three pixels
    /// wide.
    /// </summary>
    private const int Scale = 8;
    private const float Line = 0.36f, Softness = 0.7f;

    public static Picture Paint(SunBlocks blocks, Daylight daylight) => Picture.Paint(Length * Scale, Width * Scale, canvas =>
    {
        canvas.Clear(SKColors.Black);
        canvas.Translate(Length * Scale / 2f, Width * Scale / 2f);
        canvas.Scale(Scale);
        using (var light = Shade(blocks, daylight))
        using (var onlyBlue = new SKPaint { BlendMode = SKBlendMode.Plus })
        {
            canvas.DrawImage(light, new SKRect(-Length / 2f, -Width / 2f, Length / 2f, Width / 2f), new SKSamplingOptions(SKFilterMode.Linear), onlyBlue);
        }
        Wear(canvas);
        Lines(canvas);
    });

    private static SKImage Shade(SunBlocks blocks, Daylight daylight)
    {
        var pixels = new uint[Length * Width];
        Parallel.For(0, Width, y =>
        {
            for (int x = 0; x < Length; x++)
            {
                // The middle of the cell, just above the ground: x = 0 stands for -127.5.
                var place = new Vector3(x + 0.5f - Length / 2f, 0.1f, y + 0.5f - Width / 2f);
                // Under floodlight the stands cast no shade here. Otherwise a place wholly in
                // shade gets LampsInShade and one in full sun gets 1.
                float share = daylight.IsFloodlit ? 1 : Engine.Geometry.Lerp(daylight.LampsInShade, 1, blocks.Share(place, daylight.TowardsSun, Softness));
                // Red is the lowest byte, so a shift by 16 lands in blue; a share of 0.5 becomes
                // 127.
                pixels[y * Length + x] = 0xFF000000 | (uint)(share * 255) << 16;
            }
        });
        return SKImage.FromPixelCopy(new SKImageInfo(Length, Width, SKColorType.Rgba8888, SKAlphaType.Opaque), MemoryMarshal.AsBytes<uint>(pixels));
    }

    private static void Wear(SKCanvas canvas)
    {
        // Length and width are half axes, as a circle of radius 1 is stretched: the patch at 95.5
        // with 9 reaches from 86.5 to 104.5, across the goal line at 99.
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
        pen.StrokeCap = SKStrokeCap.Butt;
        pen.StrokeJoin = SKStrokeJoin.Miter;
        using var dot = Brush.Solid(SKColors.Red);
        dot.BlendMode = SKBlendMode.Plus;
        canvas.DrawRect(new(-99, -64, 99, 64), pen);
        canvas.DrawLine(0, -64, 0, 64, pen);
        canvas.DrawCircle(0, 0, 17.4f, pen);
        canvas.DrawCircle(0, 0, 0.45f, dot);
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            // Mirrors the drawing, so that both halves are described by the coordinates of the
            // right one.
            canvas.Scale(side, 1);
            canvas.DrawPoints(SKPointMode.Polygon, [new(99, -38), new(68, -38), new(68, 38), new(99, 38)], pen);
            canvas.DrawPoints(SKPointMode.Polygon, [new(99, -21), new(88.5f, -21), new(88.5f, 21), new(99, 21)], pen);
            canvas.DrawCircle(79, 0, 0.45f, dot);
            canvas.Save();
            // Leaves the arc outside the box: the circle reaches back to 61.6, the box begins at
            // 68. The inner Save and Restore drop this clip before the corners set their own.
            canvas.ClipRect(new(60, -20, 68, 20));
            canvas.DrawCircle(79, 0, 17.4f, pen);
            canvas.Restore();
            // Cuts the corner circles down to the quarter inside the field.
            canvas.ClipRect(new(90, -64, 99, 64));
            canvas.DrawCircle(99, -64, 2.2f, pen);
            canvas.DrawCircle(99, 64, 2.2f, pen);
            canvas.Restore();
        }
    }
}
