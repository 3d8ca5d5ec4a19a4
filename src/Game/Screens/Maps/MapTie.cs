using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>A tie decided by the goals of two matches, or of one if there is no second.</summary>
/// <param name="X">The middle of the board above both matches.</param>
/// <param name="Second">0 for none.</param>
public sealed record MapTie(int First, int Second, float X, float Y)
{
    public bool Holds(int place) => place == First || place == Second;

    /// <summary>The boards of its matches.</summary>
    public SKRect Legs(MapPlan plan)
    {
        var (wide, high) = PlacePainter.Reach(MapPlaceKind.Match);
        var (first, last) = (plan[First], plan[Second > 0 ? Second : First]);
        return new(first.X - wide, Math.Min(first.Y, last.Y) - high, last.X + wide, Math.Max(first.Y, last.Y) + high);
    }
}
