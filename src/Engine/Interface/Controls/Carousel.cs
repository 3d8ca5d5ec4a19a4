namespace Vantrel.Engine.Interface;

/// <summary>
/// Items side by side of which one always comes to rest in the middle. Cells learn where they stand, 0 at the left end and 1 at the
/// right, and place, scale and fade themselves.
/// </summary>
/// <param name="make">Makes an empty cell.</param>
/// <param name="show">Fills a cell for the item at an index.</param>
/// <param name="place">Tells a cell where it stands.</param>
public class Carousel<TCell>(Func<TCell> make, Action<TCell, int> show, Action<TCell, float> place, string name = "")
    : Mask(name), IDragHandler, IWheelHandler, IPointerHandler, IMoving where TCell : RectTransform
{
    private const float Follow = 0.35f, FlickTime = 0.18f, SnapTime = 0.3f;

    private readonly List<TCell> _cells = [];
    private readonly List<int> _shown = [];
    private float _position, _velocity, _from, _to, _time, _length, _grabbed, _dragFrom, _last;
    private bool _isDragged;
    private int _count;

    /// <summary>How many cells fit between the two ends.</summary>
    public int Across { get; init; } = 7;
    public int Count { get => _count; set { _count = value; Refresh(); } }
    public int Selected { get; private set; }

    /// <summary>The item in the middle; between two items it is a fraction.</summary>
    public float ScrollPosition => _position;
    public Signal<float> Moved { get; } = new();
    /// <summary>An item has come to rest in the middle.</summary>
    public Signal<int> ItemSelected { get; } = new();
    public IReadOnlyList<TCell> Cells => _cells;

    public TCell? CellOf(int index)
    {
        int at = _shown.IndexOf(index);
        return at < 0 ? null : _cells[at];
    }

    /// <summary>Fills all cells anew.</summary>
    public void Refresh()
    {
        for (int i = 0; i < _shown.Count; i++) _shown[i] = -1;
        SetPosition(Math.Clamp(_position, 0, Math.Max(0, _count - 1)), force: true);
    }

    public void ScrollTo(int index, float seconds = 0)
    {
        if (_count == 0) return;
        _velocity = 0;
        (_from, _to, _time, _length) = (_position, Math.Clamp(index, 0, _count - 1), 0, seconds);
        if (seconds > 0) Stir();
        else Arrive();
    }

    private void Arrive()
    {
        _length = 0;
        SetPosition(_to);
        Selected = (int)_to;
        ItemSelected.Raise(Selected);
    }

    // ---- Hands -----------------------------------------------------------------------------------------------------

    private float CellWidth => Math.Max(1, Width / Across);

    public void OnBeginDrag(Pointer pointer)
    {
        (_isDragged, _length, _velocity) = (true, 0, 0);
        (_grabbed, _dragFrom, _last) = (Pointer.At(this, pointer.PressedAt).X, _position, _position);
        Stir();
    }

    public void OnDrag(Pointer pointer)
    {
        if (!_isDragged) return;
        float wanted = _dragFrom - (pointer.In(this).X - _grabbed) / CellWidth, within = Math.Clamp(wanted, 0, Math.Max(0, _count - 1));
        SetPosition(within + (wanted - within) * Follow);
    }

    public void OnEndDrag(Pointer pointer)
    {
        if (!_isDragged) return;
        _isDragged = false;
        ScrollTo((int)MathF.Round(_position + _velocity * FlickTime), SnapTime);
    }

    public void OnWheel(Pointer pointer) => ScrollTo((int)MathF.Round(_length > 0 ? _to : _position) - MathF.Sign(pointer.Wheel), SnapTime);

    private void Stir() => Host.CurrentOrNone?.System<InterfaceSystem>().Move(this);

    bool IMoving.Move(float delta)
    {
        if (_isDragged)
        {
            _velocity = float.Lerp(_velocity, (_position - _last) / delta, 0.35f);
            _last = _position;
            return true;
        }
        if (_length <= 0) return false;
        _time += delta;
        if (_time >= _length)
        {
            Arrive();
            return false;
        }
        float left = 1 - _time / _length;
        SetPosition(_from + (_to - _from) * (1 - left * left * left));
        return true;
    }

    // ---- Cells -----------------------------------------------------------------------------------------------------

    private void SetPosition(float position, bool force = false)
    {
        if (position == _position && !force) return;
        _position = position;
        while (_cells.Count < Math.Min(_count, Across + 1))
        {
            var cell = make();
            _cells.Add(cell);
            _shown.Add(-1);
            Tree.Place(cell, this);
        }
        int first = (int)MathF.Ceiling(position - Across / 2f);
        for (int i = 0; i < _cells.Count; i++)
        {
            int index = first + ((i - first) % _cells.Count + _cells.Count) % _cells.Count;
            bool isUsed = index >= 0 && index < _count;
            _cells[i].Active = isUsed;
            if (!isUsed) { _shown[i] = -1; continue; }
            if (_shown[i] != index)
            {
                _shown[i] = index;
                show(_cells[i], index);
            }
            place(_cells[i], 0.5f + (index - position) / Across);
        }
        Moved.Raise(position);
    }
}
