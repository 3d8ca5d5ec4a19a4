using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// A scrolling map: it shows which places are open, done and next, highlights the selected one, animates paths to places that have just
/// opened, and slides in a place's card from the right. The owner defines what each place means.
/// </summary>
public sealed class LivingMap : RectTransform
{
    private const float CardTime = Timing.Screen, Travel = 0.6f, CountryTime = 0.3f;
    /// <summary>With less than this ahead, a gliding map moves by less than half a place while the player clicks.</summary>
    private const float AlmostThere = 30;
    /// <summary>Just large enough to be painted at all.</summary>
    private const float Unseen = 0.01f;
    /// <summary>How far a place reaches from its middle, with the arrow above it and its name below, and where the top bar ends.</summary>
    private const float AbovePlace = 126, BelowPlace = 104, Bar = 104;
    private static readonly TextStyle s_region = Lettering.Giant.At(92);

    private readonly Func<MapPlace, PlaceLook> _look;
    private readonly Dictionary<int, PlaceButton> _buttons;
    private readonly List<MapOpening> _openings = [];
    private readonly List<RectTransform> _boards = [];
    private readonly Ground _scroll;
    private readonly RectTransform _land;
    /// <summary>Keeps clicks away from places that glide past under the pointer.</summary>
    private readonly RectTransform _glass = new("glass") { Frame = Frame.Fill(), CatchesPointer = true, Active = false };
    private readonly Canvas _under, _places, _over;
    private readonly CountryPicture _country;
    private readonly Art _lit, _pulse, _ring;
    private readonly RectTransform? _rest;
    /// <summary>Where the cards are, below the top bar.</summary>
    private readonly MenuArea _side;
    private RectTransform? _card;
    private StarCount? _count;
    private int _counting;
    private readonly float _highest, _lowest;
    private float _time, _cardShare;
    private int _selected, _next, _marked;
    private Vector2 _mouse;

    /// <param name="look">Returns what a place shows; called again after <see cref="Refresh"/>.</param>
    /// <param name="rest">The card shown while no place is selected; without one, more of the landscape is visible.</param>
    public LivingMap(MapPlan plan, Func<MapPlace, PlaceLook> look, RectTransform? rest = null) : base("map")
    {
        (Plan, _look, _rest) = (plan, look, rest);
        Frame = Frame.Fill();
        _buttons = plan.Places.ToDictionary(place => place.Id,
            place => new PlaceButton(place, plan.Accent, look(place)) { Clicked = () => Pick(place.Id), Beside = way => Beside(place, way) });
        _lit = new(PaintWays) { Frame = Frame.Fill(), Reach = 20 };
        _pulse = Mark(PaintPulse);
        _ring = Mark(PaintRing);
        _country = new(plan) { Frame = Frame.Fill() };
        _under = Sheet("under", _pulse, _ring);
        _places = new("places") { Frame = Frame.Fill(), Children = [.. _buttons.Values.OrderBy(button => button.Place.Y)] };
        _over = Sheet("over");
        _land = new("sheet")
        {
            Frame = Frame.Center(plan.Width, Canvas.Reference.Y),
            Children = [Sheet("ground", _country), Sheet("ways", _lit), _under, _places, _over, _glass],
        };
        _scroll = new Ground(this)
        {
            Frame = Frame.Fill(),
            Horizontal = true,
            Vertical = false,
            Children =
            [
                new RectTransform("content")
                {
                    Width = plan.Width,
                    Children = [_land],
                },
            ],
        };
        // In tall windows, the cards are below most of the road instead of in front of it.
        (_highest, _lowest) = (plan.Places.Min(static place => place.Y) - AbovePlace, plan.Places.Max(static place => place.Y) + BelowPlace);
        _side = MenuArea.Strip(Space.Margin + 102, Space.Margin, rest == null ? 0 : Bar + _lowest - _highest, rest == null ? [] : [rest]);
        Children = [_scroll, _side];
        Add(new Pace(this));
    }

    public MapPlan Plan { get; }
    /// <summary>Raised with the place that was clicked; 0 for the landscape in between.</summary>
    public Signal<int> Picked { get; } = new();
    /// <summary>Raised when a place pops open, for the sound.</summary>
    public Signal<int> Opened { get; } = new();
    /// <summary>Raised when a gate has counted its stars.</summary>
    public Signal Counted { get; } = new();
    public bool IsOpening => _openings.Count > 0 || _count != null;
    /// <summary>What the boards above the plan's ties show.</summary>
    public Func<MapTie, TieLook>? Ties { get; init; }
    /// <summary>Large region names painted on the ground.</summary>
    public IReadOnlyList<Text> Regions { get; init; } = [];

    /// <summary>The next place, which pulses; 0 for none.</summary>
    public int Next
    {
        get => _next;
        set
        {
            bool isOther = value != _next;
            if (_buttons.TryGetValue(_next, out var old)) old.IsNext = false;
            _next = value;
            if (_buttons.TryGetValue(value, out var button))
            {
                button.IsNext = true;
                if (isOther && _selected == 0) button.Focus();
            }
            TakeEnter();
            Stand(_pulse, value);
        }
    }

    public int Selected => _selected;

    /// <summary>How many seconds ago the map last moved or the player did anything.</summary>
    public float Rest { get; private set; }

    /// <summary>Returns whether the centre of a place is inside the window and not behind a card.</summary>
    public bool IsInView(int id)
    {
        float x = Plan[id].X + Math.Max(0, _scroll.Size.X - Plan.Width) / 2 + _scroll.Offset.X;
        return x > 0 && x < _scroll.Size.X - Covered;
    }

    private bool IsCardOpen => _selected > 0 && _cardShare == 1;

    /// <summary>The width of the card that covers the right side.</summary>
    private float Covered => !IsRaised && (_selected > 0 ? _card : _rest) is { } card ? card.Width + Space.Margin : 0;

    /// <summary>In tall windows, the map is at the upper edge if there is always a card below it.</summary>
    private bool IsRaised => _rest != null && MenuArea.IsNarrow(_scroll.Size);

    /// <summary>How far the map is above the middle of a tall window, so that the card fits below the places.</summary>
    private float Raised
    {
        get
        {
            if (!MenuArea.IsNarrow(_scroll.Size)) return 0;
            float spare = (_scroll.Size.Y - Canvas.Reference.Y) / 2, card = _scroll.Size.Y - _side.Size.Y - Space.Margin, least = _rest != null ? spare : 0;
            return Math.Clamp(spare + _lowest - card, least, Math.Max(least, spare + _highest - Bar));
        }
    }

    /// <summary>After a click on a place, Enter starts what its card offers instead of opening the card again.</summary>
    private void Pick(int id)
    {
        if (id == _selected && Host.Current.Input.ByKeys && _card is { } card && WayOn(card) is Button play) play.Click();
        else Picked.Raise(id);
    }

    private PlaceButton? Beside(MapPlace place, Vector2 way) =>
        (Plan.Beside(place, way.X, IsOpen) ?? Plan.OpenTowards(place, way.X, -way.Y, IsOpen)) is { } next ? _buttons[next.Id] : null;

    private bool IsOpen(MapPlace place) => _buttons[place.Id].Look.Phase != MapPhase.Locked;

    /// <summary>Puts a board on the landscape in place of a region's name.</summary>
    /// <param name="x">Its middle.</param>
    /// <param name="top">Its upper edge.</param>
    public void Stand(RectTransform board, float x, float top)
    {
        (board.AnchorMin, board.AnchorMax, board.Pivot, board.AnchoredPosition) = (new(0, 1), new(0, 1), new(0.5f, 1), new(x, -top));
        Tree.Place(board, _places);
        _boards.Add(board);
    }

    /// <summary>Highlights a place, scrolls it into the free part of the window and shows its card. 0 clears the selection.</summary>
    public void Select(int id, PlaceCard? card = null)
    {
        bool byKeys = Host.Current.Input.ByKeys;
        if (id == 0 && byKeys && Focused == 0 && _buttons.TryGetValue(_selected, out var left)) left.Focus();
        _selected = _buttons.ContainsKey(id) ? id : 0;
        if (card != null)
        {
            _card?.Destroy();
            _card = card;
            ShowCondition(card);
            Tree.Place(card, _side);
            card.Active = true;
            if (WayOn(card) is { } button)
            {
                button.Origin = _buttons[_selected];
                if (byKeys) button.Focus();
            }
        }
        else if (_selected > 0)
        {
            _card?.Destroy();
            _card = null;
        }
        TakeEnter();
        if (_selected > 0) Show(_selected, Travel);
    }

    /// <summary>Special places have conditions of their own.</summary>
    private void ShowCondition(PlaceCard card)
    {
        if (!_buttons.TryGetValue(_selected, out var button) || button.Look.Phase != MapPhase.Locked || button.Place.Kind == MapPlaceKind.Special) return;
        string[] missing = [.. button.Place.From.Select(id => _buttons[id].Look).Where(look => look.Phase != MapPhase.Done)
            .Select(look => Utils.WhiteBold(look.Name))];
        if (missing.Length == 0) return;
        card.Condition.Text = Loc.Fill(Loc.Get("complete_level_unlock"), string.Join(", ", missing));
        card.Condition.Active = true;
    }

    /// <summary>Centres a place in the visible area.</summary>
    public void Show(int id, float seconds = 0)
    {
        float beside = Math.Max(0, _scroll.Size.X - Plan.Width) / 2;
        _scroll.HeadFor(new((_scroll.Size.X - Covered) / 2 - Plan[id].X - beside, 0), seconds);
        // On a map without a next place, the keys start in the middle of the picture.
        if (_next == 0 && _selected == 0 && _buttons.TryGetValue(id, out var shown)) shown.Focus();
    }

    /// <summary>Updates every place to its current state.</summary>
    public void Refresh()
    {
        foreach (var button in _buttons.Values) button.Look = _look(button.Place);
        _lit.Repaint();
    }

    /// <summary>Animates paths to places that have just opened. This is already saved; the animation is only for show.</summary>
    public void Open(params ReadOnlySpan<int> ids)
    {
        foreach (int id in ids)
        {
            if (!_buttons.TryGetValue(id, out var button) || button.Look.Phase == MapPhase.Locked) continue;
            var way = Plan.Ways.FirstOrDefault(way => way.To == id && _buttons[way.From].Look.Phase == MapPhase.Done);
            var opening = new MapOpening(button, way, Plan.Accent, _openings.Count * Timing.StarGap);
            Tree.Place(opening.Line, _under);
            Tree.Place(opening.Burst, _over);
            _openings.Add(opening);
        }
        _lit.Repaint();
    }

    /// <summary>Animates a gate's stars from the old number to the new one.</summary>
    public void Count(int id, PlaceLook before)
    {
        _count?.End();
        (_count, _counting) = (new(_buttons[id], before), id);
    }

    /// <summary>Completes all running animations, for a player who leaves or does not want to wait.</summary>
    public void Finish()
    {
        foreach (var opening in _openings) opening.End();
        _openings.Clear();
        _count?.End();
        _count = null;
        _cardShare = _card != null && _selected > 0 ? 1 : 0;
        SlideCard();
        _lit.Repaint();
    }

    private void Move(float delta)
    {
        _time += delta;
        var input = Host.Current.Input;
        bool isBusy = IsOpening || _land.Alpha < 1 || _scroll.Velocity != Vector2.Zero || input.AnyPressed || input.Touches.Length > 0
            || input.Wheel != 0 || input.Mouse != _mouse;
        Rest = isBusy ? 0 : Rest + delta;
        _mouse = input.Mouse;
        ShowCountry(delta);
        if (_next > 0)
        {
            _pulse.Enabled = !_buttons[_next].IsHeld;
            _pulse.Repaint();
        }
        FollowKeys();
        // First the landscape, then the stars in a gate, then the paths they open.
        if (_land.Alpha >= 1)
        {
            if (_count == null || !IsInView(_counting)) MoveOpenings(delta);
            if (_count?.Move(delta) == true)
            {
                _count = null;
                Counted.Raise();
            }
        }
        float goal = _selected > 0 ? 1 : 0;
        if (_cardShare == goal) return;
        _cardShare = Geometry.MoveTowards(_cardShare, goal, delta / CardTime);
        SlideCard();
    }

    /// <summary>The place with the keyboard focus, 0 for none.</summary>
    private int Focused =>
        Host.Current.System<InterfaceSystem>().Focus is PlaceButton { Place.Id: var id } place && _buttons.GetValueOrDefault(id) == place ? id : 0;

    /// <summary>While a card is open, it's always that of the place the player has reached, so that Enter starts what is marked.</summary>
    private void FollowKeys()
    {
        int focused = Focused;
        if (_selected > 0 && focused > 0 && focused != _selected) Picked.Raise(focused);
        _marked = _selected > 0 ? _selected : focused;
        Stand(_ring, _marked);
        if (_marked > 0) _ring.Repaint();
    }

    private void MoveOpenings(float delta)
    {
        for (int i = _openings.Count - 1; i >= 0; i--)
        {
            var opening = _openings[i];
            if (opening.Move(delta)) Opened.Raise(opening.Id);
            if (!opening.IsOver) continue;
            opening.End();
            _openings.RemoveAt(i);
            _lit.Repaint();
        }
    }

    /// <summary>The landscape and everything on it fade in if it had to be painted first.</summary>
    private void ShowCountry(float delta)
    {
        float raised = Raised;
        _land.AnchoredPosition = new(0, raised);
        (_country.Window, _country.Raised) = (_scroll.Size, raised);
        _country.Follow();
        if (_country.IsAwaited) _land.Alpha = Unseen;
        else if (_land.Alpha < 1) _land.Alpha += delta / CountryTime;
    }

    private void SlideCard()
    {
        if (_card != null) Slide(_card, _cardShare);
        if (_rest != null) Slide(_rest, 1 - _cardShare);
    }

    private static void Slide(RectTransform card, float share)
    {
        card.Active = share > 0;
        card.AnchoredPosition = new(-Space.Margin + (1 - Timing.Out(share)) * (card.Width + Space.Margin * 2), card.AnchoredPosition.Y);
    }

    // ---- Marks -----------------------------------------------------------------------------------------------------

    private static Canvas Sheet(string name, params RectTransform[] children) => new(name) { Frame = Frame.Fill(), TakesPointer = false, Children = children };

    private static Art Mark(Action<SKCanvas, SKRect> paint) => new(paint)
    {
        Active = false,
        Width = 2,
        Height = 2,
        Reach = 480,
        AnchorMin = new(0, 1),
        AnchorMax = new(0, 1),
    };

    /// <summary>
    /// Without an open card, Enter picks the next place. If the card offers nothing to press, its place takes Enter, or the focus would go to
    /// another place when a window over the map closes.
    /// </summary>
    private void TakeEnter()
    {
        int taker = _selected == 0 ? _next : _card != null && WayOn(_card) != null ? 0 : _selected;
        foreach (var (id, button) in _buttons) button.Key = id == taker ? Key.Enter : Key.None;
    }

    private static Control? WayOn(RectTransform card)
    {
        var controls = new List<Control>();
        card.GetAllInChildren(controls);
        return controls.Find(static control => control is { Key: Key.Enter, Interactable: true });
    }

    private void Stand(Art mark, int id)
    {
        mark.Active = id > 0;
        if (id > 0) mark.AnchoredPosition = new(Plan[id].X, -Plan[id].Y);
    }

    private void PaintWays(SKCanvas canvas, SKRect box)
    {
        foreach (var (at, text) in Plan.Regions.Zip(Regions))
        {
            if (_boards.Exists(board => board.Active && MathF.Abs(board.AnchoredPosition.X - at.X) < board.Width)) continue;
            canvas.Text(text, Area.Around(at.X, at.Y, MapPlan.RegionWidth, 100), s_region, SKColors.White.Alpha(0.5f), TextAlign.Center);
        }
        foreach (var way in Plan.Ways)
        {
            var to = _buttons[way.To];
            if (to.Look.Phase != MapPhase.Locked && !to.IsHeld && _buttons[way.From].Look.Phase == MapPhase.Done) canvas.LitWay(way, Plan.Accent.Base);
        }
        if (Ties == null) return;
        foreach (var tie in Plan.Ties) canvas.TieBoard(tie, tie.Legs(Plan), Ties(tie), Plan.Accent);
    }

    private void PaintPulse(SKCanvas canvas, SKRect box) => canvas.NextPulse(Plan[_next].Kind, _time, isAlone: _marked == 0 || _marked == _next);
    private void PaintRing(SKCanvas canvas, SKRect box) => canvas.ChosenRing(Plan[_marked].Kind, _buttons[_marked].Look, _time);

    private sealed class Pace(LivingMap map) : Component
    {
        protected override void OnFrame()
        {
            map.Move(Time.UnscaledDelta);
            map._glass.Active = map._scroll.IsCarried;
        }

        protected override void OnDisabled() => map.Finish();
    }

    /// <summary>
    /// A click on the landscape closes the card, unless it was a drag, was meant for a place that the map has carried away, or came before the user
    /// could have seen the card.
    /// </summary>
    private sealed class Ground(LivingMap map) : ScrollView("country"), IPointerHandler
    {
        private bool _isMeant;

        /// <summary>It is gliding to a place by itself, and what is under the pointer changes too fast to be clicked.</summary>
        public bool IsCarried => Ahead.Length() > AlmostThere;

        /// <summary>Also brings places out from behind the open card.</summary>
        public override void Reveal(RectTransform element, float seconds = 0.15f)
        {
            if (map._selected > 0 && element is PlaceButton { Place.Id: var id } && !map.IsInView(id)) map.Show(id, Travel);
            else base.Reveal(element, seconds);
        }

        public override void OnPointerDown(Pointer pointer)
        {
            _isMeant = !IsCarried && map.IsCardOpen;
            if (_isMeant) base.OnPointerDown(pointer);
        }

        void IPointerHandler.OnPointerClick(Pointer pointer)
        {
            if (_isMeant && !pointer.IsDragging) map.Picked.Raise(0);
        }
    }
}
