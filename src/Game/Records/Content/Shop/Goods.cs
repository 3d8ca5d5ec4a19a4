/*
 * Draws a product as a shirt if it has a kit, and otherwise as a pile of energy symbols.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Draws the shop's products.</summary>
public static class Goods
{
    public static void Product(this SKCanvas canvas, CosmeticDefinition product, SKRect r)
    {
        // The pile has one symbol per 5 units, from 1 to 6: an amount of 12 gives 2, and 100 gives
        // 6.
        if (product.Kit != null) canvas.Shirt(product.Kit.Kit, r);
        else Energy(canvas, Math.Clamp(product.Amount / 5, 1, 6), r);
    }

    /// <summary>A pile of energy symbols, nearest in front.</summary>
    private static void Energy(SKCanvas canvas, int heap, SKRect r) => canvas.Figure(r, () =>
    {
        (float X, float Y)[] places = [(50, 62), (30, 48), (70, 48), (50, 34), (16, 66), (84, 66)];
        // Ascending y draws the lower symbols last, over those behind them.
        if (heap == 1) canvas.Energy(50, 50, 34);
        else foreach (var (x, y) in places.Take(heap).OrderBy(place => place.Y)) canvas.Energy(x, y, 22);
    });
}
