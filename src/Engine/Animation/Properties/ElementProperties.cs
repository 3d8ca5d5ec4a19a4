using Vantrel.Engine.Interface;

namespace Vantrel.Engine.Animation;

/// <summary>Properties of UI elements that clips can animate, in addition to the <see cref="ObjectProperties"/>.</summary>
public static class ElementProperties
{
    /// <summary>Offset from the position given by the layout.</summary>
    public static readonly Property ShiftY = Property.Of<RectTransform>("shift upwards", e => e.AnchoredPosition.Y, (e, y) => e.AnchoredPosition = e.AnchoredPosition with { Y = y });
    public static readonly Property Width = Property.Of<RectTransform>("width", e => e.Width, (e, width) => e.Width = width);
    public static readonly Property Height = Property.Of<RectTransform>("height", e => e.Height, (e, height) => e.Height = height);
    /// <summary>Opacity of the element and everything below it.</summary>
    public static readonly Property Alpha = Property.Of<RectTransform>("alpha", e => e.Alpha, (e, alpha) => e.Alpha = alpha);

    /// <summary>The components of a graphic's own colour, 0 to 1.</summary>
    public static readonly Property Red = Property.Of<Graphic>("red", g => g.Color.Red / 255f, (g, red) => g.Color = g.Color.WithRed(Part(red)));
    public static readonly Property Green = Property.Of<Graphic>("green", g => g.Color.Green / 255f, (g, green) => g.Color = g.Color.WithGreen(Part(green)));
    public static readonly Property Blue = Property.Of<Graphic>("blue", g => g.Color.Blue / 255f, (g, blue) => g.Color = g.Color.WithBlue(Part(blue)));
    public static readonly Property Opacity = Property.Of<Graphic>("opacity", g => g.Color.Alpha / 255f, (g, opacity) => g.Color = g.Color.WithAlpha(Part(opacity)));

    private static byte Part(float share) => (byte)Math.Clamp(share * 255 + 0.5f, 0, 255);
}
