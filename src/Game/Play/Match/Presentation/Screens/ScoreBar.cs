using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The board in the upper left corner: teams, score, clock, added time, and the markers of a shoot-out below.</summary>
public sealed class ScoreBar : Canvas
{
    private const float Side = 216, Middle = 144, Tall = 84, ClockWide = 150, AddedWide = 84, Lean = 0.18f, Stripe = 8, Pulse = 0.9f;
    /// <summary>How much of it is left in front of the ball: score and clock can be read at any time, and a player behind them still be recognised.</summary>
    private const float Least = 0.75f;

    private readonly Board _board;
    private readonly Tab _clock, _added, _aggregate;
    private readonly ShootoutRow _homeKicks = new(), _awayKicks = new();
    private int _minutesAdded;

    public ScoreBar(TeamSign home, TeamSign away) : base("score bar")
    {
        TakesPointer = TakesKeys = false;
        (SortingOrder, LeastWidth) = (12, Sizes.PlayWidth);
        _board = new(home, away) { Frame = Frame.Fill() };
        _clock = new(Palette.Text) { Frame = Frame.TopLeft(2 * Side + Middle + 3, 11, ClockWide, Tall - 22) };
        _added = new(Palette.Primary, isBright: true) { Frame = Frame.TopLeft(2 * Side + Middle + ClockWide, 11, AddedWide, Tall - 22), Active = false };
        _aggregate = new(Palette.TextSoft) { Frame = Frame.TopLeft(Side, Tall + 6, Middle, 48), Active = false };
        var kicks = new Canvas("kicks") { Frame = Frame.TopLeft(0, Tall + 9, 2 * Side + Middle, 42), Children = [_homeKicks, _awayKicks] };
        var bar = new Canvas("bar")
        {
            Frame = Frame.TopLeft(0, 42, 2 * Side + Middle, Tall),
            Children = [new Canvas("board") { Frame = Frame.Fill(), Children = [_board] }, _added, _clock, _aggregate, kicks],
        };
        Children = [MenuArea.Corners(bar)];
        Add(new GivesWay { Part = bar, Least = Least });
        _homeKicks.Place(0, Side + Middle / 2 - 6);
        _awayKicks.Place(Side + Middle / 2 - 3, Side + Middle / 2 - 6);
        _homeKicks.Active = _awayKicks.Active = false;
    }

    /// <summary>The lower right corner of everything it shows, in pixels from the bottom left of the screen.</summary>
    public Vector2 End => new(EndOf(_added.Active ? _added : _clock.Active ? _clock : _board).X, EndOf(_aggregate.Active ? _aggregate : _homeKicks.Active ? _homeKicks : _board).Y);

    private Vector2 EndOf(RectTransform part) => ToScreen(part.Size * (Vector2.UnitX - part.Pivot), part);

    public void SetScore(int home, int away) => _board.Set(home, away);
    public void SetClock(int minutes, int seconds) => _clock.Time = (minutes, ':', seconds);
    /// <summary>Shows 90+2, for example, in the second minute of added time.</summary>
    public void SetAddedClock(int minutes, int added) => _clock.Time = (minutes, '+', added);

    /// <param name="minutes">How many minutes are added; 0 hides them.</param>
    /// <param name="left">The fraction of them that is left, which keeps as much of the tab bright.</param>
    public void SetAdded(int minutes, float left = 1)
    {
        _added.Active = minutes > 0 && _clock.Active;
        if (minutes != _minutesAdded) _added.Text = $"+{_minutesAdded = minutes}'";
        _added.Left = Math.Clamp(left, 0, 1);
    }

    /// <summary>The aggregate score of both legs, below the score.</summary>
    public void SetAggregate(string goals)
    {
        _aggregate.Active = goals.Length > 0;
        _aggregate.Text = goals;
    }

    /// <summary>In a shoot-out there is no clock, but a row of five kicks for each side.</summary>
    public void SetShootout(bool on)
    {
        _clock.Active = !on;
        _homeKicks.Active = _awayKicks.Active = on;
        if (!on) return;
        SetAdded(0);
        SetAggregate("");
    }

    /// <param name="kicks">"o" for a goal, "x" for a miss, in order.</param>
    /// <param name="isNext">Whether this side kicks next.</param>
    public void SetKicks(TeamSide side, string kicks, bool isNext) => (side == TeamSide.Home ? _homeKicks : _awayKicks).Set(kicks, isNext);

    /// <summary>Called when a team has scored: its side lights up and its number jumps.</summary>
    public void Cheer(TeamSide side) => _board.Cheer(side);

    private sealed class Board(TeamSign home, TeamSign away) : RectTransform("teams")
    {
        private int _home, _away;
        private TeamSide _scorers;
        private float _joy;

        public void Set(int homeGoals, int awayGoals)
        {
            if ((_home, _away) == (homeGoals, awayGoals)) return;
            (_home, _away) = (homeGoals, awayGoals);
            Repaint();
        }

        public void Cheer(TeamSide side)
        {
            if (this.Get<Joy>() is not { } joy) Add(joy = new() { Changed = share => { _joy = share; Repaint(); } });
            (_scorers, joy.Left) = (side, Pulse);
        }

        protected override float Overflow => 40;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Glass(box, Lean, isClear: false);
            using var slab = Shapes.Slab(box, Lean, 11);
            canvas.Within(slab, () =>
            {
                Team(canvas, box.TakeLeft(Side + 12), home, isHome: true);
                Team(canvas, box.TakeRight(Side + 12), away, isHome: false);
            });
            var middle = Area.Around(box.MidX, box.MidY, Middle, Tall);
            canvas.ScoreSlab(middle, Lean);
            canvas.Fill(Area.Around(box.MidX, box.MidY, 16, 6), 3, Palette.Ink.Alpha(0.45f));
            Number(canvas, _home, box.MidX - 37, box.MidY, _scorers == TeamSide.Home);
            Number(canvas, _away, box.MidX + 37, box.MidY, _scorers == TeamSide.Away);
        }

        private void Number(SKCanvas canvas, int goals, float x, float y, bool jumps)
        {
            float size = Math.Max(_home, _away) < 10 ? 54 : 39;
            canvas.Text($"{goals}", x, y, Lettering.Score.At(size * (1 + (jumps ? 0.48f * MathF.Sin(_joy * MathF.PI) : 0))), Palette.Ink);
        }

        private void Team(SKCanvas canvas, SKRect r, TeamSign team, bool isHome)
        {
            float joy = isHome == (_scorers == TeamSide.Home) ? _joy : 0;
            if (joy > 0) canvas.Fill(r, 0, team.Color.Alpha(joy));
            canvas.Fill(r.TakeBottom(Stripe), 0, Brush.Across(r, team.Color.Shade(0.1f), team.Color.Lighter(0.15f)));
            var inner = r.CutBottom(Stripe);
            float sign = 54, at = isHome ? inner.Left + 54 : inner.Right - 54;
            canvas.Sign(team.Sign, Area.Around(at, inner.MidY, sign, sign));
            var letters = isHome
                ? new SKRect(at + 36, inner.Top, inner.Right - 18, inner.Bottom)
                : new SKRect(inner.Left + 18, inner.Top, at - 36, inner.Bottom);
            canvas.Text(team.Letters, letters, Lettering.Heading.At(38), Palette.Text, TextAlign.Center);
        }
    }

    /// <summary>Counts down once.</summary>
    private sealed class Joy : Component
    {
        public required Action<float> Changed { get; init; }
        public float Left { get; set; }

        protected override void OnFrame()
        {
            if (Left <= 0) return;
            Left = Math.Max(0, Left - Time.Delta);
            Changed(Left / Pulse);
        }
    }

    /// <summary>A tab attached to the board, for the clock and the added time.</summary>
    private sealed class Tab(SKColor color, bool isBright = false) : Canvas("tab")
    {
        /// <summary>The clock is two numbers that change every frame, so their text is only created when it is painted.</summary>
        public (int Minutes, char Mark, int After)? Time { get; set { if (field != value) { field = value; Repaint(); } } }
        public string Text { get; set { if (field != value) { field = value; Repaint(); } } } = "";
        /// <summary>How much of a bright tab is still bright.</summary>
        public float Left { get; set { if (field != value) { field = value; Repaint(); } } } = 1;

        protected override float Overflow => 30;

        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            canvas.Glass(box, Lean, 9, isClear: false);
            if (isBright)
            {
                using var slab = Shapes.Slab(box, Lean, 9);
                canvas.Within(slab, () =>
                {
                    canvas.Fill(box, 0, color.Shade(0.3f));
                    canvas.Fill(box.TakeLeft(box.Width * Left), 0, Brush.Down(box, color.Lighter(0.25f), color));
                });
            }
            string text = Time switch
            {
                (var minutes, ':', var seconds) => $"{minutes:00}:{seconds:00}",
                var (minutes, mark, added) => $"{minutes}{mark}{added}",
                null => Text,
            };
            canvas.Text(text, box.Inset(12, 0),
                Lettering.Score.At(38), isBright ? Palette.Ink : color, TextAlign.Center);
        }
    }
}
