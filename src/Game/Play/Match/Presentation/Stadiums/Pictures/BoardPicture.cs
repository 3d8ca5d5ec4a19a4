using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Texture with all the advertisements, one row below the other. A board shows one row at a time.</summary>
internal static class BoardPicture
{
    public const int Rows = 9, AdvertsInRow = 4;
    /// <summary>The stadium's own slogans, for the ribbon in front of an upper tier.</summary>
    public const int RibbonRow = Rows - 1;
    private const int Width = 512, Height = 56;
    private static readonly TextStyle s_ribbon = new(FontWeight.Bold, 38, Tracking: 0.22f);

    public static Texture Paint() => Texture.Paint(Width * AdvertsInRow, Height * Rows, PaintRows, repeats: true);

    private static void PaintRows(SKCanvas canvas)
    {
        for (int row = 0; row < RibbonRow; row++)
        {
            for (int i = 0; i < AdvertsInRow; i++)
            {
                // Each row combines them differently.
                var advert = Advert.All[(row * AdvertsInRow + i * (row < RibbonRow / 2 ? 1 : 5)) % Advert.All.Length];
                advert.Paint(canvas, SKRect.Create(i * Width, row * Height, Width, Height));
            }
        }
        for (int i = 0; i < AdvertsInRow; i++) Ribbon(canvas, SKRect.Create(i * Width, RibbonRow * Height, Width, Height), i % 2 == 0);
    }

    private static void Ribbon(SKCanvas canvas, SKRect box, bool isName)
    {
        canvas.Fill(box, 0, Brush.Across(box, Palette.Well, Palette.Panel, Palette.Well));
        canvas.Text(isName ? "KICKVALE" : "FAIR PLAY", box, s_ribbon, isName ? Palette.Primary : Palette.TextSoft, TextAlign.Center);
        for (int i = 0; i < 3; i++) canvas.Disc(box.Left + 16, box.Top + Height * (i + 1) / 4f, 3, Palette.Energy);
    }
}
