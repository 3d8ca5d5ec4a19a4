using Raylib_cs;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Scales an image that was rendered too large down to the requested size, which smooths its edges.</summary>
internal static unsafe class Downsampler
{
    public const int Scale = 2;

    public static Texture Of(RenderTarget frame)
    {
        byte* drawn = (byte*)Rlgl.ReadTexturePixels(frame.Color, frame.Width, frame.Height, PixelFormat.UncompressedR8G8B8A8);
        int width = frame.Width / Scale, height = frame.Height / Scale, row = frame.Width * 4;
        byte[] pixels = new byte[width * height * 4];
        for (int y = 0; y < height; y++)
        {
            // The graphics card counts rows from the bottom.
            byte* from = drawn + (long)(height - 1 - y) * Scale * row;
            for (int x = 0; x < width * 4; x++)
            {
                byte* at = from + x / 4 * 4 * Scale + x % 4;
                pixels[y * width * 4 + x] = (byte)((at[0] + at[4] + at[row] + at[row + 4] + 2) / 4);
            }
        }
        Raylib.MemFree(drawn);
        return Texture.Color(width, height, pixels);
    }
}
