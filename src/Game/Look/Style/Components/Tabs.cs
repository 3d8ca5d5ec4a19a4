/*
 * Keeps the index of one chosen tab and builds a button for each label. A click sets Chosen, which
 * recolours all tabs and then raises Changed. The tabs hold no selection of their own: they
 * compare their index with the shared field and read the accent from the row whenever they are
 * shown or painted.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>Two to five tabs in a shared well; the selected one is highlighted in the accent of the screen.</summary>
public sealed class Tabs : Row
{
    private int _chosen;
    private Accent _accent = Accent.Euro;

    public Tabs(params Text[] labels) : base("tabs")
    {
        Height = Sizes.Row;
        Padding = Space.Xs;
        Spacing = Space.Xs;
        // The index given to a tab is also its position in Children. FocusChosen, Dress and
        // Entrance rely on this and on there being no other children.
        Children = [.. labels.Select((label, i) => new Tab(this, i, label))];
    }

    public Accent Accent { get => _accent; set { _accent = value; Dress(); } }

    public int Chosen
    {
        get => _chosen;
        set
        {
            // Choosing the current tab again does nothing, so Changed is only raised for a real
            // change.
            if (_chosen == value) return;
            // The field is set first, because Dress reads it, and the signal comes last, so that
            // listeners find the new tab already highlighted.
            _chosen = value;
            Dress();
            Changed.Raise(value);
        }
    }

    public Signal<int> Changed { get; } = new();

    /// <summary>For tabs in a row above a wide page: what the way down from each leads to, if anything special.</summary>
    public Func<int, Control?>? Below { get; set; }

    public void FocusChosen() => ((Tab)Children[_chosen]).Focus();

    private void Dress()
    {
        foreach (var child in Children) ((Tab)child).Show();
    }

    protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Well(box);

    private sealed class Tab : Button
    {
        private readonly Tabs _tabs;
        private readonly int _index;
        private readonly Label _label;

        public Tab(Tabs tabs, int index, Text text) : base(text)
        {
            (_tabs, _index) = (tabs, index);
            _label = new(text) { Style = Lettering.Strong.At(23), Align = TextAlign.Center, Frame = Frame.Fill(Space.S, 0, Space.S, 0) };
            Children = [_label];
            Grow = 1;
            Clicked = () => _tabs.Chosen = _index;
            // This already works during the construction of the row: its field initialisers have
            // run, so tab 0 starts out highlighted.
            Show();
        }

        private bool IsChosen => _tabs._chosen == _index;

        public void Show()
        {
            _label.Color = IsChosen ? _tabs._accent.On : Palette.TextSoft;
            Repaint();
        }

        protected override bool TakeArrow(System.Numerics.Vector2 direction)
        {
            // Only a downward arrow, with a negative Y, is taken, and only if Below returns a
            // control for this tab. Otherwise false leaves the arrow unhandled.
            if (direction.Y >= 0 || _tabs.Below?.Invoke(_index) is not { } below) return false;
            below.Focus();
            return true;
        }

        /// <summary>
        /// Whichever tab is asked, the way in leads to the chosen one.
        /// </summary>
        protected override Control Entrance => (Control)_tabs.Children[_tabs._chosen];
        protected override float Overflow => 18;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            const float radius = Radius.Control - Space.Xs;
            var accent = _tabs._accent.Base;
            if (IsChosen)
            {
                canvas.Shadow(box, radius, 18, 4, 0.35f, accent.Darker(0.3f));
                canvas.Fill(box, radius, accent.Lighter(0.22f), accent);
                canvas.Edge(box, radius, 1.5f, 0.5f, 0.05f);
            }
            else if (Hover > 0)
            {
                canvas.Fill(box, radius, Palette.Lifted.Alpha(0.45f * Hover));
            }
            if (IsFocused) canvas.FocusRing(box.Inset(5), radius - 3);
        }
    }
}
