using System.Numerics;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Paints the elements of a canvas, parents below their children.</summary>
public static class CanvasPainter
{
    /// <summary>Paints all canvases of a host as the player sees them, without what stands between them.</summary>
    public static void PaintAll(SKCanvas target, Host host)
    {
        foreach (var canvas in host.System<InterfaceSystem>().Canvases) Paint(target, canvas);
    }

    /// <summary>Paints a canvas that stands in no other, with everything on it, in pixels from the top left.</summary>
    public static void Paint(SKCanvas target, Canvas canvas)
    {
        if (!canvas.Enabled || !canvas.ActiveInTree || canvas.Alpha <= 0) return;
        target.Save();
        target.Translate(0, Host.Current.Screen.Size.Y);
        PaintObject(target, canvas);
        target.Restore();
    }

    private static void PaintObject(SKCanvas target, GameObject at)
    {
        if (!at.Active || at is Canvas { Enabled: false }) return;
        var element = at as RectTransform;
        if (element is { Alpha: <= 0 }) return;

        int layers = target.Save();
        Enter(target, at);
        if (element == null)
        {
            foreach (var child in at.Children) PaintObject(target, child);
            target.RestoreToCount(layers);
            return;
        }

        var size = element.LastSize;
        float left = -size.X * element.Pivot.X, top = -size.Y * (1 - element.Pivot.Y);
        if (element.Alpha < 1)
        {
            using var fade = new SKPaint { Color = SKColors.White.WithAlpha((byte)(element.Alpha * 255)) };
            target.SaveLayer(fade);
        }
        if (element.ClipRadius is { } radius)
        {
            var clip = SKRect.Create(left, top, size.X, size.Y);
            if (radius > 0) target.ClipRoundRect(new SKRoundRect(clip, radius), SKClipOperation.Intersect, true);
            else target.ClipRect(clip);
            if (target.IsClipEmpty) { target.RestoreToCount(layers); return; }
        }

        var box = new SKRect(0, 0, size.X, size.Y);
        if (element is not Graphic { Enabled: false } && IsSeen(target, element, left, top))
        {
            target.Translate(left, top);
            element.Paint(target, box);
            target.Translate(-left, -top);
        }
        // Painting may not change the tree, so plain counting is enough.
        for (int i = 0; i < element.Children.Count; i++) PaintObject(target, element.Children[i]);
        target.Translate(left, top);
        element.PaintOver(target, box);
        target.RestoreToCount(layers);
    }

    private static bool IsSeen(SKCanvas target, RectTransform element, float left, float top)
    {
        float reach = element.Overflow;
        return !target.QuickReject(new SKRect(left - reach, top - reach, left + element.LastSize.X + reach, top + element.LastSize.Y + reach));
    }

    /// <summary>Goes to the object's own axes, with y down.</summary>
    private static void Enter(SKCanvas target, GameObject at)
    {
        if (at.Rotation == Quaternion.Identity && at.Scale == Vector3.One)
        {
            target.Translate(at.Position.X, -at.Position.Y);
            return;
        }
        var turn = Matrix4x4.CreateScale(at.Scale) * Matrix4x4.CreateFromQuaternion(at.Rotation);
        target.Concat(new SKMatrix(turn.M11, -turn.M21, at.Position.X, -turn.M12, turn.M22, -at.Position.Y, 0, 0, 1));
    }
}
