using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>The thumb next to or below a scroll view. It shows the scroll position and can be dragged with the mouse.</summary>
public abstract class ScrollBar : Control, IDragHandler
{
    private float _grabbed;

    protected ScrollBar(ScrollView view, string name = "") : base(name)
    {
        View = view;
        view.Scrolled.Add(_ => Repaint());
    }

    public ScrollView View { get; }

    /// <summary>Whether it is below the view instead of next to it.</summary>
    protected bool IsAcross => View is { Horizontal: true, Vertical: false };

    /// <summary>The visible part of the content, 0 at its top or left end.</summary>
    protected (float From, float To) Seen
    {
        get
        {
            float shown = Along(View.LastSize), all = All, offset = Offset;
            if (all <= shown) return (0, 1);
            float from = Math.Clamp(offset / all, 0, 1);
            return (from, Math.Clamp((offset + shown) / all, from, 1));
        }
    }

    private float All => Along(View.Hidden) + Along(View.LastSize);
    private float Offset => IsAcross ? -View.Offset.X : View.Offset.Y;

    private float Along(Vector2 size) => IsAcross ? size.X : size.Y;

    protected internal override void Activate() { }

    public void OnBeginDrag(Pointer pointer) => _grabbed = Offset;

    public void OnDrag(Pointer pointer)
    {
        if (Along(LastSize) <= 0) return;
        var moved = (pointer.Position - pointer.PressedAt) / (Canvas?.PixelsPerUnit ?? 1) * All / Along(LastSize);
        View.HeadFor(IsAcross ? new(-_grabbed - moved.X, View.Offset.Y) : new(View.Offset.X, _grabbed - moved.Y), 0);
    }
}
