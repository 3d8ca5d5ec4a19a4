/*
 * Searches the canvases from last to first, and the tree of each in reverse painting order, so
 * that the topmost hit wins. Find carries the point down from parent to child, with Enter
 * converting it to each object's own coordinates, and returns null to let the search go on behind.
 */
using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>Finds the element under a point on the screen, from front to back.</summary>
internal static class HitTest
{
    public static RectTransform? At(IReadOnlyList<Canvas> canvases, Vector2 screen)
    {
        for (int i = canvases.Count - 1; i >= 0; i--)
        {
            var canvas = canvases[i];
            if (canvas.ActiveInTree && Find(canvas, canvas.FromScreen(screen, canvas), isInside: true) is { } found) return found;
        }
        return null;
    }

    /// <param name="point">In the coordinates of the object's parent, or in its own.</param>
    private static RectTransform? Find(GameObject at, Vector2 point, bool isInside = false)
    {
        if (!at.Active || at is Canvas { Enabled: false } or Canvas { TakesPointer: false }
            or RectTransform { TakesInput: false } or RectTransform { Alpha: <= 0 })
        {
            return null;
        }
        if ((isInside ? point : Enter(at, point)) is not { } inside) return null;
        var element = at as RectTransform;
        bool within = element != null && element.Contains(inside);
        // What a clip cuts off isn't displayed, so children there can't be hit; without a clip
        // they may lie outside their parent.
        if (!within && element?.ClipRadius != null) return null;
        for (int i = at.Children.Count - 1; i >= 0; i--)
        {
            if (Find(at.Children[i], inside) is { } found) return found;
        }
        return within && element!.CatchesPointer ? element : null;
    }

    private static Vector2? Enter(GameObject at, Vector2 point)
    {
        point -= new Vector2(at.Position.X, at.Position.Y);
        if (at.Rotation == Quaternion.Identity)
        {
            if (at.Scale.X == 0 || at.Scale.Y == 0) return null;
            // With position (100, 50) and scale 2, the point (120, 70) becomes (10, 10).
            return point / new Vector2(at.Scale.X, at.Scale.Y);
        }
        var turn = Matrix4x4.CreateScale(at.Scale) * Matrix4x4.CreateFromQuaternion(at.Rotation);
        var flat = new Matrix3x2(turn.M11, turn.M12, turn.M21, turn.M22, 0, 0);
        // A matrix flattened by a zero scale has no inverse, so nothing inside is hit.
        return Matrix3x2.Invert(flat, out var back) ? Vector2.Transform(point, back) : null;
    }
}
