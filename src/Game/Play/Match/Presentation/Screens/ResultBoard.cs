/*
 * Arranges both badges and names around a painted score. SetTeams fills the sides, while SetScore
 * stores the texts and repaints only the paper in the middle. The paper lies in a canvas of its
 * own together with the effects, so Pulse can scale the score without moving the names or badges.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Badges, names and score at the top of the result window.</summary>
public sealed class ResultBoard : Row
{
    private const float Badge = 132;
    private const int Pulses = 2;

    private readonly TeamLogo _homeLogo = new(Badge), _awayLogo = new(Badge);
    /// <summary>
    /// Each name is aligned towards its own badge and grows to fill the space up to the score.
    /// </summary>
    private readonly Label _homeName = Words(TextAlign.Left), _awayName = Words(TextAlign.Right);
    private readonly Art _paper;
    private readonly Effects _effects = new();

    public ResultBoard() : base("score")
    {
        Height = 156;
        Spacing = Space.L;
        Across = Across.Center;
        _paper = new(PaintScore) { Frame = Frame.Fill() };
        Children =
        [
            _homeLogo, _homeName, new Canvas("score") { Width = 330, Height = 150, Components = [_effects], Children = [_paper] }, _awayName, _awayLogo,
        ];
    }

    public string Score { get; private set; } = "";
    /// <summary>The score before extra time; empty if there was none.</summary>
    public string Earlier { get; private set; } = "";

    public void SetTeams(TeamDefinition home, TeamDefinition away)
    {
        _homeLogo.Show(home);
        _awayLogo.Show(away);
        (_homeName.Text, _awayName.Text) = (GivenNames.Of(home), GivenNames.Of(away));
    }

    /// <summary>
    /// Both texts are replaced together, so an earlier score from a previous call can't remain
    /// beside a new one.
    /// </summary>
    public void SetScore(string score, string earlier)
    {
        (Score, Earlier) = (score, earlier);
        _paper.Repaint();
    }

    /// <summary>Draws attention to the score.</summary>
    public void Pulse() => _effects.SetScale(Pulses);

    private static Label Words(TextAlign align) => new() { Style = Lettering.Heading, Align = align, Grow = 1, Height = 108, Wraps = true };

    private void PaintScore(SKCanvas canvas, SKRect box)
    {
        // Painted before the slab, so that the shadow lies behind it.
        using (var slab = Shapes.Slab(box, 0.16f, 18)) canvas.Shadow(slab, 30, 10, 0.5f);
        canvas.ScoreSlab(box, 0.16f, 18);
        bool hasEarlier = Earlier.Length > 0;
        // With an earlier score, the lowest 42 units are cut off and the size drops from 108 to
        // 84, so in a box 150 units tall the score is centred in the upper 108.
        canvas.Text(Score, (hasEarlier ? box.CutBottom(42) : box).Inset(24, 0), Lettering.Score.At(hasEarlier ? 84 : 108), Palette.Ink, TextAlign.Center);
        if (hasEarlier) canvas.Text(Earlier, box.TakeBottom(54).CutBottom(12), Lettering.Figures.At(30), Palette.Ink.Alpha(0.65f), TextAlign.Center);
    }
}
