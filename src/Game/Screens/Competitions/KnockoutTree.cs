using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The rounds of a cup side by side, with lines connecting the winners. Two rounds fill the window; moving on shifts everything by one
/// round and brings the ties of later rounds closer together.
/// </summary>
internal sealed class KnockoutTree : RectTransform
{
    private const float Gap = 132, First = 1600, Later = 800, Peek = 0.1f, Cup = 240;
    /// <summary>How far, in columns, a drag has to go to turn to the next round.</summary>
    private const float Turning = 0.15f;

    private readonly ScrollView _view;
    private readonly TieCard[][] _cards;
    private readonly IReadOnlyList<Tie[]> _rounds;
    private readonly RectTransform _board;
    private readonly Art _lines;
    private readonly Sprite? _prize;
    private readonly Accent _accent;
    private float _stage, _aside;
    private int _goal;
    private bool _isHeld;

    /// <param name="rounds">From the first round to the final, each with half as many ties as the previous one.</param>
    /// <param name="next">The round and tie of the player's next match.</param>
    /// <param name="prize">The trophy, shown above the final.</param>
    public KnockoutTree(Accent accent, IReadOnlyList<Tie[]> rounds, int own, (int Round, int Tie)? next, Sprite? prize, Action play) : base("tree")
    {
        (_accent, _rounds, _prize) = (accent, rounds, prize);
        _cards = [.. rounds.Select((ties, round) => ties.Select((tie, i) => new TieCard(tie,
            round == rounds.Count - 1 ? 1 : 2, own, next == (round, i) ? accent : null)
        {
            AnchorMin = new(0, 1), AnchorMax = new(0, 1), Pivot = new(0, 0.5f), Clicked = next == (round, i) ? play : null,
            Focused = () => TurnTo(round),
        }).ToArray())];
        _lines = new(PaintLines) { Frame = Frame.Fill(), Reach = 0 };
        _board = new("board") { Children = [_lines, .. _cards.SelectMany(round => round)] };
        Children = [_view = new Rounds(this) { Frame = Frame.Fill(), Fade = 48, Children = [_board] }];
        Add(new Pace(this));
    }

    /// <summary>The round in the left column.</summary>
    public int Stage { get => _goal; set => _goal = Math.Clamp(value, 0, _rounds.Count - 2); }

    /// <summary>Raised when the player has dragged it, or walked with the keys, to another round.</summary>
    public Signal Turned { get; } = new();

    public void Jump(int stage)
    {
        Stage = stage;
        _stage = _goal;
        PlaceRounds();
    }

    public void Jump(int round, int tie)
    {
        Jump(round);
        _view.CenterOn(_cards[round][tie], Timing.Screen);
    }

    private void TurnTo(int round)
    {
        int before = _goal;
        Stage = Math.Clamp(_goal, round - 1, round);
        if (_goal != before) Turned.Raise();
    }

    /// <summary>0 while more rounds follow, 1 when the final is the last one in view.</summary>
    private float Ending => Math.Clamp(_stage - (_rounds.Count - 3), 0, 1);
    /// <summary>The next round shows a little of itself, as long as there is one.</summary>
    private float Wide => (Size.X * (1 - Peek * (1 - Ending)) - Gap) / 2;
    private float High => float.Lerp(float.Lerp(First, Math.Max(Later, Size.Y), Math.Min(1, _stage)), Size.Y, Ending);

    private void PlaceRounds()
    {
        // The rounds before and after are cut off by the window, not by the margins of the page.
        _aside = Math.Max(0, ((Canvas?.Size.X ?? 0) - Size.X) / 2);
        _view.SizeDelta = new(2 * _aside, 0);
        _board.Height = High;
        for (int round = 0; round < _cards.Length; round++)
        {
            for (int i = 0; i < _cards[round].Length; i++)
            {
                _cards[round][i].Width = Wide;
                _cards[round][i].AnchoredPosition = At(round, i);
            }
        }
        _lines.Repaint();
    }

    /// <summary>The middle of a card's left edge, with y pointing up. The final is slightly off the straight line through the tree.</summary>
    private Vector2 At(int round, int tie) => new(_aside + (round - _stage) * (Wide + Gap), -High * (tie + 0.5f) / _cards[round].Length);

    private void PaintLines(SKCanvas canvas, SKRect box)
    {
        var final = At(_rounds.Count - 1, 0);
        _prize?.Paint(canvas, Area.Around(final.X + Wide / 2, -final.Y - TieCard.High / 2 - Cup / 2 - 12, Cup, Cup));
        for (int round = 0; round < _cards.Length - 1; round++)
        {
            for (int i = 0; i < _cards[round].Length; i++)
            {
                var from = At(round, i) + new Vector2(Wide, 0);
                var to = At(round + 1, i / 2) - new Vector2(0, i % 2 == 0 ? -30 : 30);
                float middle = (from.X + to.X) / 2;
                using var builder = new SKPathBuilder();
                builder.MoveTo(from.X, -from.Y);
                builder.CubicTo(middle, -from.Y, middle, -to.Y, to.X, -to.Y);
                using var line = builder.Detach();
                bool isKnown = _rounds[round][i].Winner > 0;
                canvas.Stroke(line, isKnown ? _accent.Base : Palette.Lifted, isKnown ? 8 : 5);
            }
        }
    }

    /// <summary>Scrolls up and down. A drag to the side moves the rounds.</summary>
    private sealed class Rounds(KnockoutTree tree) : ScrollView("rounds")
    {
        private float _from;

        public override void OnBeginDrag(Pointer pointer)
        {
            var way = pointer.Position - pointer.PressedAt;
            tree._isHeld = MathF.Abs(way.X) > MathF.Abs(way.Y);
            _from = pointer.In(this).X;
            if (!tree._isHeld) base.OnBeginDrag(pointer);
        }

        public override void OnDrag(Pointer pointer)
        {
            if (!tree._isHeld)
            {
                base.OnDrag(pointer);
                return;
            }
            tree._stage = Math.Clamp(tree._goal + (_from - pointer.In(this).X) / (tree.Wide + Gap), 0, tree._rounds.Count - 2);
            tree.PlaceRounds();
        }

        public override void OnEndDrag(Pointer pointer)
        {
            if (!tree._isHeld)
            {
                base.OnEndDrag(pointer);
                return;
            }
            tree._isHeld = false;
            float turned = tree._stage - tree._goal;
            if (MathF.Abs(turned) < Turning) return;
            tree.Stage += Math.Sign(turned) * Math.Max(1, (int)MathF.Round(MathF.Abs(turned)));
            tree.Turned.Raise();
        }
    }

    private sealed class Pace(KnockoutTree tree) : Component
    {
        private Vector2 _window;

        protected override void OnFrame()
        {
            if (tree._isHeld || (tree._stage == tree._goal && tree.Canvas!.Size == _window)) return;
            _window = tree.Canvas!.Size;
            tree._stage = Geometry.MoveTowards(tree._stage, tree._goal, Time.UnscaledDelta / Timing.Screen);
            tree.PlaceRounds();
        }
    }
}
