using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.UI;

internal static class Covering
{
    /// <summary>Whether a part of the screen is in front of something on the pitch, or closer to it than this.</summary>
    public static bool Covers(this RectTransform part, FieldObject? thing, float around)
    {
        if (thing is not { IsDestroyed: false } || Camera.Main is not { } camera || part.Canvas is not { } canvas) return false;
        var seen = camera.WorldToScreen(thing.Position);
        var at = canvas.FromScreen(new(seen.X, seen.Y), part) + part.Size * part.Pivot;
        return at.X > -around && at.Y > -around && at.X < part.Size.X + around && at.Y < part.Size.Y + around;
    }
}
