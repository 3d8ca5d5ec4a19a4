/*
 * Makes a repeating grass texture from two independent patterns. PaintBlades draws thousands of
 * short strokes into red, and Patches computes smooth noise, which Paint then writes into green.
 * Both wrap round at the edges, strokes by being drawn again on the opposite side and noise by
 * using whole waves. Fixed seeds make the result repeatable.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Seamless texture of grass from above. Red: single blades. Green: broad patches, also used for clouds.</summary>
internal static class GrassPicture
{
    private const int Size = 512, Blades = 15000;

    public static Texture Paint()
    {
        byte[] pixels = Texture.Paint(Size, Size, PaintBlades).Pixels.ToArray();
        float[] patches = Patches(seed: 11, lowest: 1, highest: 9, count: 26);
        long sum = 0;
        for (int i = 0; i < pixels.Length; i += 4) sum += pixels[i];
        // There is one patch value per pixel, so this length is also the number of red values
        // summed.
        int mean = (int)(sum / patches.Length);
        for (int i = 0; i < patches.Length; i++)
        {
            // Moves the average of red to about 128 whatever the strokes add up to. With a mean of
            // 100, a value of 130 becomes 158.
            pixels[i * 4] = (byte)Math.Clamp(pixels[i * 4] + 128 - mean, 0, 255);
            // A patch value of 1 gives 186; beyond about 2.2 either way the result is clamped.
            pixels[i * 4 + 1] = (byte)Math.Clamp(128 + patches[i] * 58, 0, 255);
        }
        return Texture.Color(Size, Size, pixels, repeats: true);
    }

    private static void PaintBlades(SKCanvas canvas)
    {
        canvas.Clear(new SKColor(76, 0, 0));
        using var pen = Brush.Pen(SKColors.Red, 1.9f);
        var dice = new RandomSource(3);
        for (int i = 0; i < Blades; i++)
        {
            // Later blades are on top and catch more light.
            float light = 0.22f + 0.62f * i / Blades * dice.Range(0.6f, 1);
            pen.Color = new((byte)(light * 255), 0, 0, 230);
            var (sin, cos) = MathF.SinCos(dice.Value * MathF.Tau);
            float length = dice.Range(6, 15f), x = dice.Value * Size, y = dice.Value * Size;
            // Anything that crosses an edge continues on the other side.
            foreach (float right in Repeats(x, cos * length))
            {
                foreach (float down in Repeats(y, sin * length)) canvas.DrawLine(x + right, y + down, x + right + cos * length, y + down + sin * length, pen);
            }
        }
    }

    /// <summary>
    /// Offsets at which to draw a stroke along one axis. One from 505 to 515 passes 510 and is
    /// drawn again at -512; the margin of 2 allows for the pen's width. Strokes are at most 15
    /// long, so one extra copy per axis is enough, or four lines at a corner.
    /// </summary>
    private static float[] Repeats(float at, float length) =>
        Math.Max(at, at + length) > Size - 2 ? [0, -Size] : Math.Min(at, at + length) < 2 ? [0, Size] : [0];

    /// <summary>Noise made of whole waves, so that its edges match.</summary>
    private static float[] Patches(int seed, int lowest, int highest, int count)
    {
        var dice = new RandomSource(seed);
        var waves = Enumerable.Range(0, count).Select(_ =>
        {
            // Half a turn covers all directions, because a wave running the opposite way is the
            // same wave with another start.
            var (sin, cos) = MathF.SinCos(dice.Value * MathF.PI);
            float often = lowest + dice.Value * (highest - lowest);
            // Rounding to whole waves makes the edges meet. A lowest of 1 ensures that at least
            // one part rounds to 1 or more, so no wave is flat. ToArray makes all the random draws
            // once, before the parallel rows read the waves.
            return (Way: new Vector2(MathF.Round(cos * often), MathF.Round(sin * often)), Start: dice.Value * MathF.Tau, Height: 1 / MathF.Sqrt(often));
        }).ToArray();
        float whole = MathF.Sqrt(waves.Sum(w => w.Height * w.Height));
        var field = new float[Size * Size];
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
