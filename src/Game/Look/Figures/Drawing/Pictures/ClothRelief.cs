/*
 * Turns a fixed list of creases into a texture of slopes. Front and Back list the creases of each
 * side, both adding those from Hems, and Fall sums them into a grid of heights in metres. Paint
 * then takes differences between neighbouring heights, packs them into bytes and adds the grain
 * from Strands. Nothing is kept between calls or drawn at random, so the result is the same each
 * time.
 */
using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// How shirt and shorts drape: slopes in red and green, with the front of the body
/// on the left and its back on the right. Blue is grain for hair, beards and skin.
/// </summary>
internal static class ClothRelief
{
    public const int Width = 1024, Height = 512;

    /// <summary>
    /// Each half of the image is 0.80 m wide with the body's middle at its centre, and runs from
    /// 1.50 m at the top down to 0.60 m.
    /// </summary>
    private const float Metres = 0.80f, Top = 1.50f, Tall = 0.90f;

    /// <summary>A ridge in the cloth from one point to another, tapering at both ends.</summary>
    private readonly record struct Crease(Vector2 From, Vector2 To, float Width, float Depth);

    public static byte[] Paint()
    {
        float[] front = Fall(Front().ToArray()), back = Fall(Back().ToArray());
        const int half = Width / 2;
        // The two neighbours of a column are 2 * 0.80 / 512 = 0.003125 m apart, so a height
        // difference times 320 is a slope.
        const float slope = 1 / (2 * Metres / half);
        var pixels = new byte[Width * Height * 4];
        Parallel.For(0, Height, y =>
        {
            for (int x = 0; x < Width; x++)
            {
                var field = x < half ? front : back;
                // Neighbours are clamped within the same half, so the front's last column never
                // mixes with the back's first.
                int column = x % half, left = Math.Max(column - 1, 0), right = Math.Min(column + 1, half - 1);
                int above = Math.Max(y - 1, 0), below = Math.Min(y + 1, Height - 1);
                // Both are positive where the cloth falls away to the right or upward, like the
                // normal's X and Y. Rows count downward, hence below minus above. Flat cloth is
                // stored as 128, and slopes beyond 1 either way are cut off.
                float across = (field[y * half + left] - field[y * half + right]) * slope,
                    up = (field[below * half + column] - field[above * half + column]) * slope;
                int at = (y * Width + x) * 4;
                pixels[at] = Byte(0.5f + across * 0.5f);
                pixels[at + 1] = Byte(0.5f + up * 0.5f);
                pixels[at + 2] = Byte(0.5f + 0.5f * Strands(x, y));
                pixels[at + 3] = 255;
            }
        });
        return pixels;
    }

    /// <summary>Fine strokes that run down the image and tile at its edges.</summary>
    private static float Strands(int x, int y)
    {
        static float Noise(int column, int row)
        {
            // The products may overflow, which only mixes the bits. The upper 24 bits become a
            // number from -1 to just under 1.
            uint seed = (uint)(column * 73856093) ^ (uint)(row * 19349663);
            seed = (seed ^ seed >> 13) * 1274126177;
            return (seed >> 8) / (float)(1 << 23) - 1;
        }
        const int length = 16;
        // A strand is two pixels wide and shifted by 0 to 31 pixels, so that neighbours don't
        // change in step. Row -1 keeps the shift's noise apart from that of the 32 real rows;
        // those wrap, so row 31 blends into row 0.
        int column = x / 2, shift = (int)(Noise(column, -1) * length) + length, rows = Height / length;
        float at = (float)(y + shift) / length;
        int row = (int)at;
        float share = Solid.Ramp(0, 1, at - row);
        return Noise(column, row % rows) * (1 - share) + Noise(column, (row + 1) % rows) * share;
    }

    private static float[] Fall(Crease[] creases)
    {
        const int half = Width / 2;
        var field = new float[half * Height];
        // Each row writes only its own cells, so the threads need no lock.
        Parallel.For(0, Height, row =>
        {
            float y = Top - (row + 0.5f) / Height * Tall;
            foreach (var crease in creases)
            {
                // At 2.6 widths from the line the bell curve below is down to about 0.001, so
                // cells farther out are skipped.
                float reach = crease.Width * 2.6f;
                if (y > MathF.Max(crease.From.Y, crease.To.Y) + reach || y < MathF.Min(crease.From.Y, crease.To.Y) - reach) continue;
                float low = MathF.Min(crease.From.X, crease.To.X) - reach, high = MathF.Max(crease.From.X, crease.To.X) + reach;
                int first = Math.Clamp((int)((low / Metres + 0.5f) * half), 0, half), last = Math.Clamp((int)((high / Metres + 0.5f) * half), 0, half);
                var way = crease.To - crease.From;
                for (int column = first; column < last; column++)
                {
                    var p = new Vector2(((column + 0.5f) / half - 0.5f) * Metres, y) - crease.From;
                    // 0 at the start of the crease and 1 at its end. The two points must differ,
                    // or this is NaN, which passes the check below and spoils the field.
                    float along = Vector2.Dot(p, way) / way.LengthSquared();
                    if (along is <= 0 or >= 1) continue;
                    // The signed distance from the line, plus a bow of up to 12 mm that keeps
                    // folds from looking ruler-straight.
                    float away = (way.X * p.Y - way.Y * p.X) / way.Length() + 0.012f * MathF.Sin(along * 3.1f);
                    float taper = MathF.Sin(along * MathF.PI), wide = crease.Width * (0.6f + 0.4f * taper);
                    // Heights add up where creases cross. Halfway along a crease of depth 0.005,
                    // the ridge gains 0.005 and a spot one width away 0.0018.
                    field[row * half + column] += crease.Depth * taper * MathF.Exp(-away * away / (wide * wide));
                }
            }
        });
        return field;
    }

    private static IEnumerable<Crease> Front()
    {
        foreach (float side in (float[])[-1, 1])
        {
            yield return Line(side, 0.165f, 1.335f, 0.045f, 1.235f, 0.012f, 0.0050f);   // pulled from the armpit over the chest
            yield return Line(side, 0.170f, 1.305f, 0.060f, 1.165f, 0.013f, 0.0058f);
            yield return Line(side, 0.165f, 1.270f, 0.085f, 1.080f, 0.014f, 0.0055f);
            yield return Line(side, 0.150f, 1.420f, 0.070f, 1.375f, 0.011f, 0.0030f);   // from the shoulder to the neck
        }
        // These aren't mirrored: side is 1 and the signs of X are their own.
        yield return Line(1, -0.110f, 1.105f, 0.045f, 1.045f, 0.012f, 0.0050f);         // bunched up above the belt
        yield return Line(1, 0.130f, 1.085f, -0.020f, 1.010f, 0.012f, 0.0055f);
        yield return Line(1, -0.150f, 1.030f, 0.010f, 0.975f, 0.012f, 0.0050f);
        yield return Line(1, 0.155f, 1.010f, 0.030f, 0.945f, 0.011f, 0.0045f);
        foreach (var crease in Hems(0.9f)) yield return crease;
    }

    private static IEnumerable<Crease> Back()
    {
        foreach (float side in (float[])[-1, 1])
        {
            yield return Line(side, 0.170f, 1.330f, 0.070f, 1.190f, 0.013f, 0.0050f);
            yield return Line(side, 0.165f, 1.290f, 0.090f, 1.090f, 0.014f, 0.0058f);
            yield return Line(side, 0.120f, 1.130f, 0.055f, 0.930f, 0.013f, 0.0050f);
        }
        yield return Line(1, -0.130f, 1.080f, 0.050f, 1.020f, 0.013f, 0.0055f);
        yield return Line(1, 0.140f, 1.050f, -0.050f, 0.985f, 0.013f, 0.0055f);
        foreach (var crease in Hems(-0.7f)) yield return crease;
    }

    /// <summary>Folds that run into the shirt's hem, and those of the shorts.</summary>
    private static IEnumerable<Crease> Hems(float lean)
    {
        // Odd folds start 12 mm lower; i & 1 is 1 for -1 too, where i % 2 would be -1.
        for (int i = -2; i <= 2; i++) yield return Line(1, i * 0.062f + 0.010f * lean, 1.000f - 0.012f * (i & 1), i * 0.070f, 0.860f, 0.010f, 0.0045f);
        foreach (float side in (float[])[-1, 1])
        {
            yield return Line(side, 0.020f, 0.850f, 0.130f, 0.790f, 0.012f, 0.0060f);
            yield return Line(side, 0.015f, 0.825f, 0.120f, 0.730f, 0.012f, 0.0060f);
            yield return Line(side, 0.075f, 0.780f, 0.085f, 0.640f, 0.011f, 0.0050f);
            yield return Line(side, 0.150f, 0.800f, 0.165f, 0.640f, 0.012f, 0.0055f);
            yield return Line(side, 0.225f, 1.395f, 0.265f, 1.290f, 0.010f, 0.0045f);   // sleeves
            yield return Line(side, 0.265f, 1.375f, 0.300f, 1.255f, 0.010f, 0.0040f);
        }
    }

    /// <summary>
    /// X is measured from the body's middle, so a side of -1 mirrors the crease.
    /// </summary>
    private static Crease Line(float side, float x1, float y1, float x2, float y2, float width, float depth) =>
        new(new(side * x1, y1), new(side * x2, y2), width, depth);

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
