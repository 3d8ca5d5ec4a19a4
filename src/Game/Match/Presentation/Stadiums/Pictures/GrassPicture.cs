/*
 * Paints a square picture of 512 by 512 pixels that can be tiled. PaintBlades draws strokes into
 * red and leaves green empty; Patches computes a field of noise, and Paint writes it into green
 * through the bitmap's own pixels. Both halves must wrap at the edges, strokes by being drawn
 * again on the far side, noise by using whole waves.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Grass seen from above, without seams. Red: single blades. Green: broad patches, which serve as clouds too.</summary>
internal static class GrassPicture
{
    private const int Size = 512, Blades = 15000;

    public static SKBitmap Paint()
    {
        var blades = PaintBlades();
        var patches = Patches(seed: 11, lowest: 1, highest: 9, count: 26);
        var pixels = blades.GetPixelSpan();
        long sum = 0;
        for (int i = 0; i < pixels.Length; i += 4) sum += pixels[i];
        // The mean of red is taken before any pixel changes, then all are shifted so that it lands
        // near 128: with a mean of 100, a pixel of 90 becomes 118.
        int mean = (int)(sum / (pixels.Length / 4));
        for (int i = 0; i < patches.Length; i++)
        {
            pixels[i * 4] = (byte)Math.Clamp(pixels[i * 4] + 128 - mean, 0, 255);
            pixels[i * 4 + 1] = (byte)Math.Clamp(128 + patches[i] * 58, 0, 255);
        }
        return blades;
    }

    private static SKBitmap PaintBlades()
    {
        var picture = new SKBitmap(new SKImageInfo(Size, Size, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(new SKColor(76, 0, 0));
        using var pen = Brush.Pen(SKColors.Red, 1.9f);
        var random = new Dice(3);
        for (int i = 0; i < Blades; i++)
        {
            // Later blades lie on top and catch more light.
            float light = 0.22f + 0.62f * i / Blades * (0.6f + 0.4f * random.Value);
            pen.Color = new((byte)(light * 255), 0, 0, 230);
            var (sin, cos) = MathF.SinCos(random.Value * MathF.Tau);
            float length = 6 + 9 * random.Value, x = random.Value * Size, y = random.Value * Size;
            // What crosses an edge comes in again on the other side.
            foreach (float right in Repeats(x, cos * length))
            {
                foreach (float down in Repeats(y, sin * length)) canvas.DrawLine(x + right, y + down, x + right + cos * length, y + down + sin * length, pen);
            }
        }
        return picture;
    }

    /// <summary>
    /// A stroke from 508 to 518 passes 510, so it is drawn again 512 lower, from -4 to 6. The
    /// margin of 2 leaves room for the pen's width. Strokes are at most 15 long, so none reaches
    /// both edges.
    /// </summary>
    private static float[] Repeats(float at, float length) =>
        Math.Max(at, at + length) > Size - 2 ? [0, -Size] : Math.Min(at, at + length) < 2 ? [0, Size] : [0];

    /// <summary>Noise made of whole waves, so that its edges meet.</summary>
    private static float[] Patches(int seed, int lowest, int highest, int count)
    {
        var random = new Dice(seed);
        var waves = Enumerable.Range(0, count).Select(_ =>
        {
            var (sin, cos) = MathF.SinCos(random.Value * MathF.PI);
            float often = lowest + random.Value * (highest - lowest);
            // Rounding gives a whole number of waves across the picture, which makes the edges
            // meet. As often is at least 1, one of the two parts always rounds to 1 or more, so no
            // wave is flat.
            return (Way: new Vector2(MathF.Round(cos * often), MathF.Round(sin * often)), Start: random.Value * MathF.Tau, Height: 1 / MathF.Sqrt(often));
        }).ToArray();
        float whole = MathF.Sqrt(waves.Sum(w => w.Height * w.Height));
        var field = new float[Size * Size];
        // Rows can run in parallel because each writes its own stretch of field, and the waves
        // were fixed by ToArray before.
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                float height = 0;
                foreach (var w in waves) height += w.Height * MathF.Sin((w.Way.X * x + w.Way.Y * y) * MathF.Tau / Size + w.Start);
                field[y * Size + x] = height / whole;
            }
        });
        return field;
    }
}
