/*
 * Keeps one small record for the home side and one for the away side, and paints them as two
 * halves of a box. Set replaces the goals and shoot-out marks, SetAlphaLoser the fading; neither
 * touches the other's values, so they can be called in either order.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The result of one leg in a knockout tree: home above away, with a mark next to the winner of a shoot-out.</summary>
public sealed class MatchResult : RectTransform
{
    public const float Wide = 48;
    private const float OwnAlpha = 0.9f, OtherAlpha = 0.75f, Mark = 9;

    private record struct Side(string Goals, SKColor Color, bool HasPenalty, float BgAlpha, float Alpha);

    /// <summary>
    /// Goals are empty until Set is called, and Paint then draws a dot in their place.
    /// </summary>
    private Side _home = new("", Palette.TextSoft, false, OtherAlpha, 1), _away = new("", Palette.TextSoft, false, OtherAlpha, 1);

    public MatchResult() : base("result") => Width = Wide;

    public float LoserAlpha { get; init; } = 0.3f;

    public void Set(int home, int away, bool homeWonPenalties, bool awayWonPenalties)
    {
        _home = _home with { Goals = $"{home}", HasPenalty = homeWonPenalties };
        _away = _away with { Goals = $"{away}", HasPenalty = awayWonPenalties };
        Repaint();
    }

    /// <param name="home">The home team is out.</param>
    /// <param name="isMyMatch">The player's team is in this tie.</param>
    public void SetAlphaLoser(bool home, bool isMyMatch)
    {
        // These are copies of the structs, so the changed values have to be assigned back in the
        // same order below.
        var (loser, winner) = home ? (_home, _away) : (_away, _home);
        loser = loser with { BgAlpha = LoserAlpha, Alpha = LoserAlpha };
        // Setting the winner's Alpha back to 1 undoes an earlier call that faded this side.
        winner = winner with { BgAlpha = isMyMatch ? OwnAlpha : OtherAlpha, Alpha = 1 };
        (_home, _away) = home ? (loser, winner) : (winner, loser);
        Repaint();
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        Paint(canvas, box.TakeTop(box.Height / 2).Inset(2, 4), _home);
        Paint(canvas, box.TakeBottom(box.Height / 2).Inset(2, 4), _away);
    }

    private static void Paint(SKCanvas canvas, SKRect box, Side side)
    {
        canvas.Fill(box, Radius.Chip, Palette.Well.Alpha(side.BgAlpha));
        var ink = side.Color.Alpha(side.Alpha);
        canvas.Text(side.Goals.Length > 0 ? side.Goals : "·", box, Lettering.Figures, ink, TextAlign.Center);
        // The disc's centre lies 5.5 from the top and right edges with a radius of 4.5, which
        // leaves 1 free.
        if (side.HasPenalty) canvas.Disc(box.Right - Mark / 2 - 1, box.Top + Mark / 2 + 1, Mark / 2, Palette.Success.Alpha(side.Alpha));
    }
}
