using System.Numerics;

namespace Vantrel.Engine.Interface;

/// <summary>A list of any length. Only as many rows are made as are seen at once; they are filled anew as they come into sight.</summary>
/// <param name="make">Makes an empty row.</param>
/// <param name="show">Fills a row for the item at an index.</param>
public class ListView<TRow> : ScrollView where TRow : RectTransform
{
    private readonly Rows _rows;

    public ListView(Func<TRow> make, Action<TRow, int> show, string name = "") : base(name)
    {
        _rows = new(this, make, show);
        Children = [_rows];
        Scrolled.Add(_ => _rows.Relayout());
    }

    public int Count { get => _rows.Count; set { _rows.Count = value; _rows.Forget(); } }
    public float RowHeight { get => _rows.RowHeight; set { _rows.RowHeight = value; _rows.Forget(); } }
    public float Spacing { get => _rows.Spacing; set { _rows.Spacing = value; _rows.Forget(); } }

    /// <summary>Fills all rows anew after the items have changed.</summary>
    public void Refresh() => _rows.Forget();

    /// <summary>The row that shows an item now, if it is in sight.</summary>
    public TRow? RowOf(int index) => _rows.Of(index);

    /// <summary>Brings an item to the middle.</summary>
    public void CenterOn(int index, float seconds = 0) =>
        HeadFor(new(0, index * (RowHeight + Spacing) + RowHeight / 2 - Size.Y / 2), seconds);

    private sealed class Rows(ListView<TRow> view, Func<TRow> make, Action<TRow, int> show) : RectTransform("rows")
    {
        private readonly List<TRow> _made = [];
        private readonly List<int> _shown = [];

        public int Count { get; set; }
        public float RowHeight { get; set; } = 72;
        public float Spacing { get; set; }
        private float Step => RowHeight + Spacing;

        public void Forget()
        {
            for (int i = 0; i < _shown.Count; i++) _shown[i] = -1;
            Relayout();
        }

        public TRow? Of(int index)
        {
            int at = _shown.IndexOf(index);
            return at < 0 ? null : _made[at];
        }

        protected override Vector2 Measure(float width) => new(0, Math.Max(0, Count * Step - Spacing));

        protected override void Arrange()
        {
            float top = Math.Max(0, view.Offset.Y);
            int needed = Math.Min(Count, (int)MathF.Ceiling(view.LastSize.Y / Step) + 1);
            int first = Math.Clamp((int)(top / Step), 0, Math.Max(0, Count - needed));
            while (_made.Count < needed)
            {
                var row = make();
                _made.Add(row);
                _shown.Add(-1);
                Tree.Place(row, this);
            }
            // An item keeps its row while it is in sight, so that little is filled anew.
            for (int i = 0; i < _made.Count; i++)
            {
                int index = needed == 0 ? -1 : first + Wrap(i - first, _made.Count);
                bool isUsed = index >= 0 && index < Count && index < first + _made.Count;
                if (_made[i].Active != isUsed) _made[i].Active = isUsed;
                if (!isUsed) { _shown[i] = -1; continue; }
                if (_shown[i] != index)
                {
                    _shown[i] = index;
                    show(_made[i], index);
                }
                _made[i].PlaceInBox(0, LastSize.Y - index * Step - RowHeight, LastSize.X, RowHeight);
            }
        }

        private static int Wrap(int value, int count) => (value % count + count) % count;
    }
}
