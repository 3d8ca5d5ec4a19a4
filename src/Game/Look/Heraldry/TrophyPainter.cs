/*
 * Paints a trophy as a flat image from the parts that TrophyParts also supplies to the model.
 * Trophy draws the shadow first, then the parts from back to front, and the engraving last, so
 * that it lies on top of the metal. Paint fakes the material of each part with gradients, so their
 * shapes can change in TrophyParts, except for the star and the gem, whose coordinates are
 * repeated here.
 */
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Every competition has its own silhouette.</summary>
public static class TrophyPainter
{
    /// <summary>
    /// One stop for each of the seven colours in the default case of Paint; the two lists have to
    /// stay equally long.
    /// </summary>
    private static readonly float[] s_shine = [0, 0.17f, 0.32f, 0.48f, 0.78f, 0.93f, 1];

    public static void Trophy(this SKCanvas canvas, TrophyLook look, SKRect r) => canvas.Figure(r, () =>
    {
        canvas.Oval(50, 97, 28, 4.5f, Palette.Night.Alpha(0.35f));
        foreach (var part in TrophyParts.Of(look)) Paint(canvas, part);
        canvas.Engrave(look);
    });

    private static void Paint(SKCanvas canvas, TrophyPart part)
    {
        var (metal, box) = (part.Metal, part.Path.Bounds);
        switch (part.Kind)
        {
            case TrophyPartKind.Plinth:
                canvas.Fill(part.Path, Brush.Across(box, Palette.Panel.Darker(0.3f), Palette.Lifted.Lighter(0.1f), Palette.Panel));
                canvas.Fill(Area.Around(50, 91, box.Width * 0.42f, 6), 1, metal.Lighter(0.3f));
                break;
            case TrophyPartKind.Handle:
                // Stroked before the fill, which covers the inner half, so 0.7 of the outline
                // stays visible.
                canvas.Stroke(part.Path, metal.Mix(Palette.Night, 0.5f), 1.4f);
                canvas.Fill(part.Path, Brush.Across(box, metal, metal.Lighter(0.6f), metal, metal.Darker(0.1f)));
                break;
            case TrophyPartKind.Star:
                // Repeats the height and radius of the star in TrophyParts.
                canvas.RaisedStar(metal, box.MidX, 30, 25);
                break;
            case TrophyPartKind.Disc:
                canvas.Fill(part.Path,
                    Brush.Linear(new(20, 10), new(80, 80), [metal.Lighter(0.7f), metal, metal.Lighter(0.5f), metal.Mix(Palette.Night, 0.4f)]));
                break;
            case TrophyPartKind.Statue:
                canvas.Stroke(part.Path, metal.Mix(Palette.Night, 0.55f), 1.6f);
                canvas.Fill(part.Path,
                    Brush.Linear(new(20, 10), new(80, 90), [metal.Lighter(0.75f), metal, metal.Lighter(0.35f), metal.Mix(Palette.Night, 0.25f)]));
                break;
            case TrophyPartKind.Gem:
                // This base stays visible only in the two lower side facets. The lighter facets
                // that follow are fixed to the corners of the gem's outline in TrophyParts.
                canvas.Fill(part.Path, metal.Mix(Palette.Night, 0.2f));
                canvas.Fill(Shapes.Svg("M50 4 L76 20 L62 26 H38 L24 20 Z"), metal.Lighter(0.75f));
                canvas.Fill(Shapes.Svg("M24 20 L38 26 V44 L24 46 Z M38 44 H62 L50 70 Z"), metal.Lighter(0.35f));
                canvas.Fill(Shapes.Svg("M38 26 H62 V44 H38 Z"), metal.Lighter(0.5f));
                canvas.Fill(Shapes.Svg("M62 26 L76 20 V46 L62 44 Z"), metal.Darker(0.12f));
                break;
            default:
                // The colours of a polished tube, from left to right.
                canvas.Fill(part.Path, Brush.Linear(new(box.Left, 0), new(box.Right, 0),
                    [
                        metal.Mix(Palette.Night, 0.5f), metal, metal.Lighter(0.78f), metal.Lighter(0.1f), metal.Mix(Palette.Night, 0.3f),
                        metal.Lighter(0.25f), metal.Mix(Palette.Night, 0.48f),
                    ], s_shine));
                break;
        }
    }
}
