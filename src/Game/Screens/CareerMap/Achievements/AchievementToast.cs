using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Slides in from the top edge when a stage is reached, and stays for three seconds. It ignores clicks and touches.</summary>
internal sealed class AchievementToast : Canvas
{
    private const float In = 0.35f, Read = 1, Stay = 3, High = 126, Least = 520, Most = 720, Widest = 1100, Edge = 12, Bar = 6, LeastShare = 0.85f;
    /// <summary>The heights of a line of the description and of the one below it, and how much of a line a text usually fills if there are two.</summary>
    private const float Line = 37, SmallLine = 28, Filled = 0.75f;

    /// <summary>The widths of the whole message, of its description in one line, of the text below it, and of everything next to them.</summary>
    private readonly float _needed, _text, _note, _others;
    private readonly Label _earned = new(Loc.Get("achievement_earned")) { Style = Lettering.Label, Color = Palette.Coins }, _description,
        _where = new(Where) { Style = Lettering.Small.At(20), Color = Palette.TextSoft, Active = !IsLocked };

    private float _time, _leaves = In + Stay;

    /// <param name="gone">Called once it has left the screen.</param>
    public AchievementToast(AchievementPopupInfo info, Action gone) : base("achievement")
    {
        Frame = Frame.TopCenter(Edge, Most, High);
        TakesPointer = false;
        _description = new(info.Description) { Style = Lettering.Lead.At(26) };
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.L, 0), Spacing = Space.M, Across = Across.Center,
                Children =
                [
                    new Image(info.Achievement.Icon) { Width = 93, Height = 93 },
                    new Column
                    {
                        Grow = 1, Spread = Spread.Center, Spacing = 3,
                        Children =
                        [
                            _earned, _description, _where,
                        ],
                    },
                    new CoinImage(42), Lock, new Label($"+{Loc.Number(info.Reward)}") { Style = Lettering.Score.At(36), Color = Palette.Coins },
                ],
            },
        ];
        (_text, _note) = (_description.PreferredWidth, _where.PreferredWidth);
        _needed = ((Row)Children[0]).PreferredWidth + Space.M + Space.L;
        _others = _needed - Math.Max(_text, _note);
        Add(new Playback(time =>
        {
            _time = time;
            float share = Timing.Spring(Playback.Share(Math.Min(time, _leaves), 0, In)) * (1 - Timing.In(Playback.Share(time, _leaves, Timing.WindowOut)));
            // It has to move if the top bar appears while it is shown.
            (float x, float down, Width) = Place();
            AnchoredPosition = new(x, -down + (1 - share) * (High + down * 2));
            if (time >= _leaves + Timing.WindowOut) gone();
        }));
    }

    /// <summary>Whether the player has had the time to read it.</summary>
    public bool WasRead => _leaves >= In + Read;

    /// <summary>Slides out early.</summary>
    public void Leave() => _leaves = Math.Min(_leaves, _time);

    /// <summary>Where the coins can be claimed. The menu only opens after the basics; until then, they have a lock, which the map explains.</summary>
    public static Text Where => IsLocked ? "" : Loc.Fill(Loc.Get("achievement_where"), Loc.Get("menu_achievements"));

    /// <summary>The lock in front of coins that the player can't have yet.</summary>
    public static IconImage Lock => new(Icon.Lock, 30) { Color = Palette.TextSoft, Active = IsLocked };

    private static bool IsLocked => !ProgressManager.Instance.Get<CareerProgress>().LastTrophyIsClaimed;

    /// <summary>
    /// In the bar between the title and the coins, if necessary with one of the texts in two lines. If there is too little room even for that, it covers
    /// the coins, and if the title is too long for that, it is below the bar. In a match, between the score and the buttons, or below the score. Otherwise at
    /// the top edge.
    /// </summary>
    private (float X, float Down, float Width) Place()
    {
        // The bar is still visible for a moment after the page has gone.
        if (MainMenu.Instance is { TopLeftMenu.Bar: { Title: var title } bar } && (AchievementPopup.Instance.HasHeader || bar.Enabled))
        {
            float start = title.ToElement(new(-title.Size.X * title.Pivot.X, 0), bar).X;
            return Place(start + title.PreferredSize(float.PositiveInfinity).X, [start + title.Size.X, bar.Size.X / 2 - Space.Margin + Space.L], bar.Size.Y);
        }
        if (Game.Instance is { UIGameScore.Board: { } score, Show.PauseButton: var buttons })
        {
            var end = Root.FromScreen(score.End, Root);
            float free = float.PositiveInfinity;
            foreach (RectTransform button in buttons.Children)
            {
                free = Math.Min(free, Root.FromScreen(buttons.ToScreen(-button.Size * button.Pivot, button), Root).X);
            }
            return Place(end.X, [free], Root.Size.Y / 2 - end.Y + Space.S);
        }
        return (0, Edge, Math.Max(Needed, Most));
    }

    /// <summary>The message is hardly ever squeezed.</summary>
    private float Needed => Math.Clamp(_needed, Least, Widest);

    /// <param name="start">Where the room for it begins, from the middle of the screen.</param>
    /// <param name="ends">Where it may end, best first.</param>
    /// <param name="below">How far down it is if there is too little room.</param>
    private (float X, float Down, float Width) Place(float start, ReadOnlySpan<float> ends, float below)
    {
        float width = Math.Max(Needed, Most);
        foreach (float end in ends)
        {
            float free = end - start - 2 * Space.L, room = (free - _others) / LeastShare;
            bool wrapsText = _text > room, wrapsNote = _note > room;
            if (free < Least || (wrapsText && wrapsNote) || Math.Max(_text, _note) > room * 2 * Filled) continue;
            Wrap(wrapsText, wrapsNote);
            // Coins and energy are covered completely or not at all.
            width = Math.Min(free, Math.Max(width, end - Space.L - ends[0]));
            return (end - Space.L - width / 2, Bar, width);
        }
        Wrap(false, false);
        return (0, below, width);
    }

    private void Wrap(bool text, bool note)
    {
        if (text == _description.Wraps && note == _where.Wraps) return;
        (_description.Wraps, _description.Height) = (text, text ? 2 * Line : float.NaN);
        (_where.Wraps, _where.Height) = (note, note ? 2 * SmallLine : float.NaN);
        _earned.Active = !text && !note;
    }

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Card, strength: 1);
        canvas.Within(box, Radius.Card, () => canvas.Glow(box.Left + 70, box.MidY, 190, Palette.Coins.Alpha(0.35f)));
    }
}
