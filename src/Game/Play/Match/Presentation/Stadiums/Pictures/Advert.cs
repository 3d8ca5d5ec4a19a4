/*
 * Holds the fixed list of advertisements and draws one of them into a given box, as lettering in
 * the middle with the same mark on both sides. BoardPicture picks entries from All by index and
 * calls Paint for each cell of its texture.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The advertisement of a fictional company on the boards.</summary>
internal sealed record Advert(string Text, uint Ground, uint Ink, uint Accent, AdvertMark Mark)
{
    /// <summary>
    /// The order and the count of 16 matter to BoardPicture. Its rows 0 to 3 take the entries in
    /// order, and rows 4 to 7 take steps of 5, so row 4 shows 0, 5, 10 and 15. As 5 and 16 share no
    /// factor, each entry appears twice overall.
    /// </summary>
    public static readonly Advert[] All =
    [
        new("KICKVALE", 0x0E1440, 0xB6F02B, 0xFFFFFF, AdvertMark.Ball),
        new("TARN TEA", 0xF4F0E4, 0xB42838, 0x3C7A4A, AdvertMark.Leaf),
        new("OSIER", 0x0C2A52, 0x48DCF0, 0xFFFFFF, AdvertMark.Waves),
        new("LUMBER LANE", 0xF2B72C, 0x2B2119, 0xB4521E, AdvertMark.Bars),
        new("DOTTLE BREAD", 0xB9332B, 0xFFF1D6, 0xF2B72C, AdvertMark.Sun),
        new("Nimble Shoes", 0x17181D, 0xF8F8F8, 0xFF5F45, AdvertMark.Bars),
        new("FERRYMAN", 0x2468BC, 0xFFFFFF, 0xBFE4FF, AdvertMark.Waves),
        new("Plum Radio", 0x63287F, 0xFFDCF4, 0xFF8E72, AdvertMark.Rings),
        new("OLD MILL", 0xF0F0EC, 0x1B5A39, 0xC9A24A, AdvertMark.Sun),
        new("Wicket Jam", 0xEA642C, 0xFFF6E4, 0x8A1F3A, AdvertMark.Leaf),
        new("TALLOW LAMPS", 0x1E2A3B, 0xFFD552, 0xFFFFFF, AdvertMark.Sun),
        new("FAIR PLAY", 0xFFFFFF, 0x1D57B2, 0x3DBB6C, AdvertMark.Rings),
        new("Pebble Bank", 0x0F7C5A, 0xFFFFFF, 0xB6F02B, AdvertMark.Rings),
        new("HARBOUR AIR", 0xE9F4FF, 0x14346E, 0xFF5F45, AdvertMark.Waves),
        new("Quill & Co", 0x3A1C14, 0xF6D9A8, 0xE0763A, AdvertMark.Leaf),
        new("NORTHERLY", 0x1B9BD8, 0xFFFFFF, 0x0E1440, AdvertMark.Bars),
    ];

    public void Paint(SKCanvas canvas, SKRect box)
    {
        // The table's colours have no alpha, so it is added here; without it they would be
        // transparent.
        SKColor ground = new(Ground | 0xFF000000), ink = new(Ink | 0xFF000000), accent = new(Accent | 0xFF000000);
        canvas.Save();
        // The cells of the texture touch, so a long name must not spill into the next one.
        canvas.ClipRect(box);
        canvas.Fill(box, 0, ground);
        // Measured in the same style as it is drawn in, or the marks would be misplaced.
        float h = box.Height, width = TextPainter.Measure(Text, Lettering(h)), left = box.MidX - width / 2;
        Mark.Paint(canvas, left - h * 0.75f, box.MidY, h * 0.30f, ink, accent);
        Mark.Paint(canvas, left + width + h * 0.75f, box.MidY, h * 0.30f, ink, accent);
        canvas.Text(Text, box, Lettering(h), ink, TextAlign.Center);
        canvas.Restore();
    }

    private static TextStyle Lettering(float height) => new(FontWeight.Bold, height * 0.74f, Heft: 0.035f, Width: 1.12f);
}
