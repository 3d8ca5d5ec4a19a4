using SkiaSharp;

namespace Vantrel.Engine.Interface;

/// <summary>Divides a canvas and its nested canvases into layers, from back to front, and detects what has changed on them.</summary>
internal sealed class CanvasLayers(Canvas root)
{
    private static readonly SKRect s_everywhere = new(-1e6f, -1e6f, 1e6f, 1e6f);

    private readonly List<CanvasLayer> _layers = [], _before = [];
    private CanvasLayer _at = null!;
    private int _seen = -1;

    public IReadOnlyList<CanvasLayer> Update()
    {
        if (_seen == root.Stamp) return _layers;
        _seen = root.Stamp;
        _before.Clear();
        _before.AddRange(_layers);
        _layers.Clear();
        if (!root.Enabled || !root.ActiveInTree || root.Alpha <= 0) return _layers;
        var screen = Host.Current.Screen.Size;
        // A canvas in the world may be larger than the window.
        Walk(root, root.OnScreen, root.Mode == CanvasMode.World ? s_everywhere : SKRect.Create(screen.X, screen.Y), 1, 0);
        return _layers;
    }

    private void Walk(Canvas canvas, SKMatrix toPixels, SKRect clip, float alpha, float blur)
    {
        bool isNew = canvas.TakeFullDamage();
        var state = new State(canvas, toPixels, clip, alpha * canvas.Alpha, Math.Max(blur, canvas.Blur), isNew);
        Begin(state, 0);
        int part = 0;
        Enter(canvas, SKMatrix.Identity, s_everywhere, 1, isNew, state, ref part);
    }

    private readonly record struct State(Canvas Canvas, SKMatrix ToPixels, SKRect Clip, float Alpha, float Blur, bool IsNew);

    private void Begin(State state, int part)
    {
        var layer = _before.Find(l => l.Canvas == state.Canvas && l.Part == part);
        if (layer == null) layer = new(state.Canvas, part) { Damage = s_everywhere };
        else if (state.IsNew || state.Blur != layer.Blur) layer.Damage = s_everywhere;
        layer.Blur = state.Blur;
        layer.ToPixels = state.ToPixels;
        layer.Clip = state.Clip;
        layer.Alpha = state.Alpha;
        layer.Bounds = default;
        _at = layer;
        _layers.Add(layer);
    }

    /// <param name="axes">From the object's own coordinates to those of its canvas.</param>
    private void Enter(GameObject at, SKMatrix axes, SKRect clip, float alpha, bool isHurt, State state, ref int part)
    {
        if (at is RectTransform element)
        {
            var size = element.LastSize;
            float left = -size.X * element.Pivot.X, top = -size.Y * (1 - element.Pivot.Y);
            if (element.ClipRadius != null) clip = SKRect.Intersect(clip, axes.MapRect(SKRect.Create(left, top, size.X, size.Y)));
            isHurt |= element.IsChanged == Change.WithChildren;
            if (element.IsPainter)
            {
                float reach = element.Overflow;
                Add(element, axes.MapRect(new SKRect(left - reach, top - reach, left + size.X + reach, top + size.Y + reach)), clip, isHurt);
            }
            element.IsChanged = Change.None;
        }
        var children = at.Children;
        for (int i = 0; i < children.Count; i++)
        {
            var child = children[i];
            bool isShown = CanvasPainter.IsShown(child);
            if (child is Canvas nested)
            {
                if (isShown)
                {
                    Walk(nested, state.ToPixels.PreConcat(axes).PreConcat(CanvasPainter.MatrixOf(nested)),
                        SKRect.Intersect(state.Clip, state.ToPixels.MapRect(clip)), state.Alpha * alpha, state.Blur);
                }
                Begin(state, ++part);
                continue;
            }
            if (!isShown) continue;
            float fade = child is RectTransform { Alpha: < 1 } faded ? alpha * faded.Alpha : alpha;
            Enter(child, axes.PreConcat(CanvasPainter.MatrixOf(child)), clip, fade, isHurt, state, ref part);
        }
    }

    /// <summary>Adds what an element paints to the current layer, which has to be repainted where that has changed.</summary>
    private void Add(RectTransform element, SKRect place, SKRect clip, bool isHurt)
    {
        // Hidden graphics must not enlarge the layer's image, which is drawn every frame.
        var bounds = element is Graphic { Enabled: false } ? default : SKRect.Intersect(clip, place);
        // A long text can be scrolled without its visible bounds changing.
        if (isHurt || element.IsChanged != Change.None || place != element.PlacedAt || bounds != element.SeenAt)
        {
            // Blur spreads every change.
            _at.Hurt(_at.Blur > 0 ? s_everywhere : element.SeenAt);
            _at.Hurt(bounds);
        }
        (element.PlacedAt, element.SeenAt) = (place, bounds);
        if (!bounds.IsEmpty) _at.Bounds = _at.Bounds.IsEmpty ? bounds : SKRect.Union(_at.Bounds, bounds);
    }
}
