namespace Vantrel.Engine.Interface;

/// <summary>The thumb next to a scroll view. It shows the scroll position and can be dragged with the mouse.</summary>
public abstract class ScrollBar : Control, IDragHandler
{
    private float _grabbed;

    protected ScrollBar(ScrollView view, string name = "") : base(name)
    {
        View = view;
        view.Scrolled.Add(_ => Repaint());
    }

    public ScrollView View { get; }

    /// <summary>The visible part of the content, 0 at its top.</summary>
    protected (float From, float To) Seen
    {
        get
        {
            float hidden = View.Hidden.Y, all = hidden + View.LastSize.Y;
            if (hidden <= 0 || all <= 0) return (0, 1);
            float from = Math.Clamp(View.Offset.Y / all, 0, 1);
            return (from, Math.Clamp((View.Offset.Y + View.LastSize.Y) / all, from, 1));
        }
    }

    protected internal override void Activate() { }

    public void OnBeginDrag(Pointer pointer) => _grabbed = View.Offset.Y;

    public void OnDrag(Pointer pointer)
    {
        float moved = (pointer.PressedAt.Y - pointer.Position.Y) / (Canvas?.PixelsPerUnit ?? 1), all = View.Hidden.Y + View.LastSize.Y;
        if (LastSize.Y > 0) View.HeadFor(new(View.Offset.X, _grabbed + moved * all / LastSize.Y), 0);
    }
}
