using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// The fine relief of the face, seen from the front: sideways and upward slopes in red and
/// green, and in blue how exposed a spot is. The mesh is far coarser than eyelids and lips.
/// </summary>
internal static class FaceRelief
{
    public const int Size = 256;

    public static byte[] Paint()
    {
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, row =>
        {
            float y = 0.11f - 0.01f - (row + 0.5f) / Size * 0.22f;
            for (int column = 0; column < Size; column++)
            {
                var p = new Vector3(((column + 0.5f) / Size - 0.5f) * 0.18f, y, 0.125f);
                for (int step = 0; step < 24 && p.Z > 0; step++)
                {
                    float distance = HeadShape.Distance(p);
                    if (distance < 0.0002f) break;
                    p.Z -= distance;
                }
                var normal = Solid.Normal(HeadShape.Distance, p, 0.0011f);
                float room = Math.Clamp(HeadShape.Distance(p + normal * 0.009f) / 0.009f, 0, 1);
                int at = (row * Size + column) * 4;
                pixels[at] = Byte(normal.X * 0.5f + 0.5f);
                pixels[at + 1] = Byte(normal.Y * 0.5f + 0.5f);
                pixels[at + 2] = Byte(0.5f + 0.5f * room);
                pixels[at + 3] = 255;
            }
        });
        return pixels;
    }

    private static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}
