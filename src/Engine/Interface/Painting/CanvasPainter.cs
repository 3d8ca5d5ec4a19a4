/*
 * Walks the object tree depth first and draws it with SkiaSharp, either all canvases at once or
 * one numbered part of a single canvas. PaintObject sets up an object's matrix, fade and blur,
 * then PaintInside clips, paints the element, its children and what lies over them. A part counter
 * is passed through the walk by reference and rises at each nested canvas; when one part is
 * wanted, elements paint only while the counter equals it. CanvasLayers numbers its layers the
 * same way, so the two must stay in step.
 */
using System.Collections.Concurrent;
using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Paints the elements of a canvas, children on top of their parents.</summary>
internal static class CanvasPainter
{
    private const int AllParts = -1;

    private static readonly ConcurrentDictionary<Type, bool> s_painters = new();

    /// <summary>Paints all canvases of a host as the player sees them, without the scene between them.</summary>
    public static void PaintAll(SKCanvas target, Host host)
    {
        foreach (var canvas in host.System<InterfaceSystem>().Canvases)
        {
            int part = 0;
            if (canvas.ActiveInTree) PaintObject(target, canvas, canvas.OnScreen, AllParts, ref part);
        }
    }

    /// <summary>Paints the part of a canvas between two nested ones, in canvas coordinates.</summary>
    internal static void PaintPart(SKCanvas target, Canvas canvas, int part)
    {
        int at = 0;
        // Starts inside the canvas, since PaintObject would count it as a nested one and return.
        // With children A, a nested canvas and B, part 0 paints A and part 1 paints B.
        PaintInside(target, canvas, part, ref at);
    }

    /// <summary>
    /// Leaves a layer open that is blurred when restored, so the caller must note the save count
    /// before and restore to it afterwards.
    /// </summary>
    internal static void Soften(SKCanvas target, float blur)
    {
        if (blur <= 0) return;
        using var filter = SKImageFilter.CreateBlur(blur, blur, SKShaderTileMode.Clamp);
        using var soft = new SKPaint { ImageFilter = filter };
        target.SaveLayer(soft);
    }

    internal static bool IsShown(GameObject at) => at.Active && at is not Canvas { Enabled: false } and not RectTransform { Alpha: <= 0 };

    /// <summary>Whether a class of elements paints anything itself.</summary>
    internal static bool IsPainter(Type type) =>
        s_painters.GetOrAdd(type, static t => Overrides(t, nameof(RectTransform.Paint)) || Overrides(t, nameof(RectTransform.PaintOver)));

    /// <summary>
    /// A class that merely inherits an override counts too, since DeclaringType is then the
    /// overriding ancestor.
    /// </summary>
    private static bool Overrides(Type type, string method) =>
        type.GetMethod(method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic,
            [typeof(SKCanvas), typeof(SKRect)])!.DeclaringType != typeof(RectTransform);

    /// <summary>From an object's own coordinates, with y down, to those of its parent.</summary>
    internal static SKMatrix MatrixOf(GameObject at)
    {
        if (at.Rotation == Quaternion.Identity && at.Scale == Vector3.One) return SKMatrix.CreateTranslation(at.Position.X, -at.Position.Y);
        var turn = Matrix4x4.CreateScale(at.Scale) * Matrix4x4.CreateFromQuaternion(at.Rotation);
        // Flipping y negates the two mixed terms: a quarter turn to the left has M12 = 1 and M21 =
        // -1, and takes (1, 0) to (0, -1), which is up here.
        return new SKMatrix(turn.M11, -turn.M21, at.Position.X, -turn.M12, turn.M22, -at.Position.Y, 0, 0, 1);
    }

    private static void PaintObject(SKCanvas target, GameObject at, SKMatrix axes, int wanted, ref int part)
    {
        if (at is Canvas && wanted != AllParts)
        {
            // Hidden canvases count too, so that showing one doesn't renumber the parts above it.
            part++;
            return;
        }
        if (!IsShown(at)) return;
        int layers = target.Save();
        target.Concat(axes);
        if (at is RectTransform { Alpha: < 1 } element)
        {
            using var fade = new SKPaint { Color = SKColors.White.WithAlpha((byte)(element.Alpha * 255)) };
            target.SaveLayer(fade);
        }
        if (at is Canvas canvas) Soften(target, canvas.Blur);
        PaintInside(target, at, wanted, ref part);
        target.RestoreToCount(layers);
    }

    private static void PaintInside(SKCanvas target, GameObject at, int wanted, ref int part)
    {
        var element = at as RectTransform;
        var size = element?.LastSize ?? default;
        // The pivot counts from the bottom left: a size of 200 by 100 with pivot (0.5, 0) gives
        // left -100 and top -100.
        float left = element == null ? 0 : -size.X * element.Pivot.X, top = element == null ? 0 : -size.Y * (1 - element.Pivot.Y);
        if (element?.ClipRadius is { } radius)
        {
            var clip = SKRect.Create(left, top, size.X, size.Y);
            if (radius > 0) target.ClipRoundRect(new SKRoundRect(clip, radius), SKClipOperation.Intersect, true);
            else target.ClipRect(clip);
        }
        // Out of view, only the element's own painting is skipped: its children may reach beyond
        // it, and nested canvases must still be counted.
        bool paints = element is { IsPainter: true } and not Graphic { Enabled: false } && IsSeen(target, element, left, top);
        if (paints && (wanted == AllParts || wanted == part))
        {
            Guard(target, element!, left, top, static (e, canvas, box) => e.Paint(canvas, box));
        }
        bool fades = element is { FadesChildren: true };
        // The children get a layer of their own, so that FadeChildren doesn't touch what was
        // painted before them.
        if (fades) target.SaveLayer();
        var children = at.Children;
        for (int i = 0; i < children.Count; i++) PaintObject(target, children[i], MatrixOf(children[i]), wanted, ref part);
        if (fades)
        {
            target.Translate(left, top);
            element!.FadeChildren(target, new SKRect(0, 0, size.X, size.Y));
            target.Restore();
        }
        // The counter may have risen among the children, so PaintOver belongs to the part after
        // the last nested canvas, while Paint belonged to the one before the first.
        if (paints && (wanted == AllParts || wanted == part))
        {
            Guard(target, element!, left, top, static (e, canvas, box) => e.PaintOver(canvas, box));
        }
    }

    /// <summary>If an element can't be painted, this is logged once and the other elements are unaffected.</summary>
    private static void Guard(SKCanvas target, RectTransform element, float left, float top, Action<RectTransform, SKCanvas, SKRect> paint)
    {
        if (element.IsSpoilt) return;
        int saved = target.Save();
        target.Translate(left, top);
        try
        {
            paint(element, target, SKRect.Create(element.LastSize.X, element.LastSize.Y));
        }
        catch (Exception fault)
        {
            element.IsSpoilt = true;
            Log.Error($"{element} can't be painted.", fault);
        }
        // This also undoes saves and clips the element left behind when it threw.
        target.RestoreToCount(saved);
    }

    private static bool IsSeen(SKCanvas target, RectTransform element, float left, float top)
    {
        float reach = element.Overflow;
        return !target.QuickReject(new SKRect(left - reach, top - reach, left + element.LastSize.X + reach, top + element.LastSize.Y + reach));
    }
}
