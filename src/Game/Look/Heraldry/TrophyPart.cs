using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>A piece of a trophy as seen from the front, in a box of 100 x 100. Its image and its model are both made from it.</summary>
/// <param name="Path">Shared: never dispose it.</param>
internal sealed record TrophyPart(TrophyPartKind Kind, SKPath Path, SKColor Metal)
{
    /// <summary>Hollow, and open at the top.</summary>
    public bool IsOpen { get; init; }
}
