using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Another game that the menu tells players about.</summary>
public sealed record PromotedGame
{
    public required string Name { get; init; }
    /// <summary>The key of the text below the name.</summary>
    public required string Line { get; init; }
    /// <summary>The colour of its poster.</summary>
    public SKColor Color { get; init; }
    /// <summary>The page that a click opens.</summary>
    public required string Page { get; init; }
}
