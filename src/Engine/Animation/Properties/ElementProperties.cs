using Vantrel.Engine.Interface;

namespace Vantrel.Engine.Animation;

/// <summary>Properties of UI elements that clips can animate, in addition to the <see cref="ObjectProperties"/>.</summary>
public static class ElementProperties
{
    /// <summary>Offset from the position given by the layout.</summary>
    public static readonly Property ShiftY = Property.Of<RectTransform>("shift upwards", e => e.AnchoredPosition.Y,
        (e, y) => e.AnchoredPosition = e.AnchoredPosition with { Y = y });
    public static readonly Property Width = Property.Of<RectTransform>("width", e => e.Width, (e, width) => e.Width = width);
    public static readonly Property Height = Property.Of<RectTransform>("height", e => e.Height, (e, height) => e.Height = height);
    /// <summary>Opacity of the element and everything below it.</summary>
    public static readonly Property Alpha = Property.Of<RectTransform>("alpha", e => e.Alpha, (e, alpha) => e.Alpha = alpha);
}
