using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>An element's position in its parent. Distances count inwards from the named edge; a width or height of 0 is that of the content.</summary>
/// <param name="Min">The anchor of the element's bottom-left corner in the parent, 0 to 1 from its bottom left.</param>
/// <param name="Max">The same for the top right; if it differs from <paramref name="Min"/>, the element grows with its parent.</param>
public readonly record struct Frame(Vector2 Min, Vector2 Max, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    public static Frame Fill(float margin = 0) => Fill(margin, margin, margin, margin);

    public static Frame Fill(float left, float top, float right, float bottom) =>
        new(Vector2.Zero, Vector2.One, Half, new((left - right) / 2, (bottom - top) / 2), new(-left - right, -top - bottom));

    /// <summary>A strip along the whole edge.</summary>
    /// <param name="margin">Space between the strip and the edge.</param>
    /// <param name="ends">Space at both ends of the strip, if different.</param>
    public static Frame Top(float height, float margin = 0, float? ends = null) =>
        new(new(0, 1), Vector2.One, new(0.5f, 1), new(0, -margin), new(-(ends ?? margin) * 2, height));
    public static Frame Bottom(float height, float margin = 0, float? ends = null) =>
        new(Vector2.Zero, new(1, 0), new(0.5f, 0), new(0, margin), new(-(ends ?? margin) * 2, height));
    public static Frame Left(float width, float margin = 0, float? ends = null) =>
        new(Vector2.Zero, new(0, 1), new(0, 0.5f), new(margin, 0), new(width, -(ends ?? margin) * 2));
    public static Frame Right(float width, float margin = 0, float? ends = null) =>
        new(new(1, 0), Vector2.One, new(1, 0.5f), new(-margin, 0), new(width, -(ends ?? margin) * 2));

    /// <summary>Relative to the centre of the parent; x counts to the right and y up.</summary>
    public static Frame Center(float width = 0, float height = 0, float x = 0, float y = 0) => At(Half, x, y, width, height);
    public static Frame TopLeft(float x, float y, float width = 0, float height = 0) => At(new(0, 1), x, -y, width, height);
    public static Frame TopCenter(float y, float width = 0, float height = 0) => At(new(0.5f, 1), 0, -y, width, height);
    public static Frame TopRight(float x, float y, float width = 0, float height = 0) => At(Vector2.One, -x, -y, width, height);
    public static Frame MiddleLeft(float x, float width = 0, float height = 0) => At(new(0, 0.5f), x, 0, width, height);
    public static Frame BottomLeft(float x, float y, float width = 0, float height = 0) => At(Vector2.Zero, x, y, width, height);
    public static Frame BottomCenter(float y, float width = 0, float height = 0) => At(new(0.5f, 0), 0, y, width, height);
    public static Frame BottomRight(float x, float y, float width = 0, float height = 0) => At(new(1, 0), -x, y, width, height);

    private static readonly Vector2 Half = new(0.5f);

    private static Frame At(Vector2 corner, float x, float y, float width, float height) => new(corner, corner, corner, new(x, y), new(width, height));
}
