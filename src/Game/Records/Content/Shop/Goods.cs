using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Draws the shop's products.</summary>
public static class Goods
{
    private static readonly Dictionary<CosmeticProductType, Sprite> s_cards = Enum.GetValues<CosmeticProductType>().ToDictionary(type => type, MakeCard);

    /// <summary>The background behind a product.</summary>
    public static Sprite Card(CosmeticProductType type) => s_cards[type];

    public static void Product(this SKCanvas canvas, CosmeticDefinition product, SKRect r)
    {
        if (product.Kit != null) canvas.Shirt(product.Kit.Kit, r);
        else Energy(canvas, Math.Clamp(product.Amount / 5, 1, 6), r);
    }

    /// <summary>A pile of energy symbols, nearest in front.</summary>
    private static void Energy(SKCanvas canvas, int heap, SKRect r) => canvas.Figure(r, () =>
    {
        (float X, float Y)[] places = [(50, 62), (30, 48), (70, 48), (50, 34), (16, 66), (84, 66)];
        if (heap == 1) canvas.Energy(50, 50, 34);
        else foreach (var (x, y) in places.Take(heap).OrderBy(place => place.Y)) canvas.Energy(x, y, 22);
    });

    private static Sprite MakeCard(CosmeticProductType type)
    {
        var color = type switch { CosmeticProductType.Energy => Palette.Energy, CosmeticProductType.Kit => Palette.Lifted, _ => Accent.Loc.Base };
        return new(280, 200, (canvas, box) =>
        {
            canvas.Fill(box, 20, Brush.Slope(box, color.Lighter(0.16f), color, color.Shade(0.42f)));
            canvas.Within(box, 20, () => canvas.Mown(box, box.Width / 8, SKColors.White.Alpha(0.06f)));
        })
        { Margin = 0 };
    }
}
