/*
 * Shows one cup tie as a button: two stacked team rows, a column for each leg if there are
 * several, and the totals once a leg has been played. The content is built once in the constructor
 * from the Tie, so a new result needs a new card. Paint adds the panel, the outline of the
 * player's next match and the focus ring. Side and Total both ask IsOut which team to dim.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A cup tie: both teams with the goals of each leg and the total. The team that is out is dimmed.</summary>
internal sealed class TieCard : Button
{
    public const float High = 156;
    private readonly Accent? _next;

    /// <param name="next">The accent colour if this is the player's next match, which is highlighted.</param>
    public TieCard(Tie tie, int legs, int own, Accent? next) : base("tie")
    {
        _next = next;
        Height = High;
        // With legs = 2 and one leg played, the row holds the teams, two leg columns of which the
        // second is blank, and the totals. With legs = 1 the leg columns are left out, as the
        // total already says the same.
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.S, Space.S, Space.S, Space.S),
                Spacing = 3,
                Children =
                [
                    new Column { Grow = 1, Spacing = 3, Children = [Side(tie, 1, own), Side(tie, 2, own)] },
                    .. Enumerable.Range(0, legs > 1 ? legs : 0).Select(leg => Leg(tie, leg, own)),
                    .. tie.Legs.Length > 0 ? (RectTransform[])[new Column { Width = 45, Spacing = 3, Children = [Total(tie, 1), Total(tie, 2)] }] : [],
                ],
            },
        ];
    }

    /// <summary>Called when it gets the focus.</summary>
    public Action? Focused { get; init; }

    protected override float Overflow => 48;

    protected override void Dress()
    {
        // Runs each time Dress is called while the card has the focus, so the handler must cope
        // with repeated calls.
        if (IsFocused) Focused?.Invoke();
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Card);
        if (_next != null)
        {
            // The corner radius shrinks by the same 2 as the box, which keeps the outline parallel
            // to the card's edge.
            using var outline = Brush.Pen(_next.Base, 6);
            canvas.DrawRoundRect(box.Inset(2), Radius.Card - 2, Radius.Card - 2, outline);
        }
        if (IsFocused) canvas.FocusRing(box.Inset(6), Radius.Card - 4);
    }

    private static Row Side(Tie tie, int side, int own)
    {
        var team = side == 1 ? tie.First : tie.Second;
        // An undecided place has no team, and a null ID equals no number, so it never counts as
        // the player's own.
        bool isOut = IsOut(tie, side), isOwn = team?.ID == own;
        return new()
        {
            Grow = 1,
            Spacing = Space.S,
            Across = Across.Center,
            Padding = new(Space.S, 0),
            Children =
            [
                team == null
                    ? new RectTransform { Width = 51 }
                    : new Image(Heraldry.SmallSprite(team.FlagWords)) { Width = 51, Height = 51, Color = isOut ? new(0xFF8088B8) : SKColors.White },
                new Label(team == null ? "?" : GivenNames.ShortOf(team))
                {
                    Style = isOwn ? Lettering.Strong.At(26) : Lettering.Body.At(26), Color = isOut ? Palette.TextFaint.Alpha(0.75f) : Palette.Text, Grow = 1,
                },
            ],
        };
    }

    private static UI.MatchResult Leg(Tie tie, int leg, int own)
    {
        var result = new UI.MatchResult();
        // A leg still to come gives a blank result, which keeps its column in place.
        if (leg >= tie.Legs.Length) return result;
        // The shoot-out mark goes only on the last leg played, since PenaltyWinner belongs to the
        // tie and not to a single leg.
        bool isLast = leg == tie.Legs.Length - 1;
        result.Set(tie.Legs[leg].First, tie.Legs[leg].Second, isLast && tie.PenaltyWinner == 1, isLast && tie.PenaltyWinner == 2);
        // Waits for a decided tie. Winner 2 means that the first team lost, and the first team is
        // the home side of this display.
        if (tie.Winner > 0) result.SetAlphaLoser(home: tie.Winner == 2, tie.First?.ID == own || tie.Second?.ID == own);
        return result;
    }

    /// <summary>
    /// Adds up the goals of all legs for one side: 2-1 and 0-1 give 2 for both, so the colour,
    /// taken from Winner, tells who went through.
    /// </summary>
    private static Label Total(Tie tie, int side) => new($"{tie.Total(side)}")
    {
        Style = Lettering.Score.At(36),
        Align = TextAlign.Center,
        Grow = 1,
        Color = tie.Winner == side ? Palette.Success : IsOut(tie, side) ? Palette.TextFaint.Alpha(0.75f) : Palette.Text,
    };

    /// <summary>
    /// While Winner is 0, neither side is out and both keep the normal colour.
    /// </summary>
    private static bool IsOut(Tie tie, int side) => tie.Winner > 0 && tie.Winner != side;
}
