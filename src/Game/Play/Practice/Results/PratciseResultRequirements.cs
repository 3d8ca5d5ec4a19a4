/*
 * Builds a column with one row for each star that a challenge defines: the painted stars, the
 * threshold in words and, in the daily challenge, the points. The column starts inactive, and
 * SetRanks fills it before it activates it. A later call replaces the rows of the earlier one.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>What each star of a challenge requires.</summary>
public sealed class PratciseResultRequirements : Column
{
    private const int Stars = 3;

    public PratciseResultRequirements() : base("requirements")
    {
        (Spacing, Active) = (Space.Xs, false);
    }

    public void SetRanks(GameType gameType, BaseChallengeDefinition def, bool doubleRewards)
    {
        // The goals flag wins over the type, so a timed challenge that also has it is described by
        // its goals.
        string what = def.HasType(LevelChallengeTypeFlag.Goals) ? "challenge_goals_desc" : def.Type switch
        {
            LevelChallengeType.Time => "challenge_time_desc",
            LevelChallengeType.Attempts => "challenge_attempt_desc",
            _ => "challenge_score_desc",
        };
        var rows = new List<Row>();
        // Stops at the first missing rank, so a challenge with two ranks gets two rows.
        for (int i = 0; i < Stars && def.GetRank(i) is { } rank; i++)
        {
            // The paint callback captures this copy, which belongs to one row; capturing i would
            // give the rows the loop's final value.
            int stars = i + 1, points = BaseChallengeDefinition.GetRankScore(def, i) * (doubleRewards ? 2 : 1);
            var row = new Row { Height = 48, Spacing = Space.M, Across = Across.Center };
            new Art((canvas, box) => Paint(canvas, box, stars)) { Width = 120, Height = 40, Reach = 0 }.SetParent(row, keepWorld: false);
            var words = Loc.Fill(Loc.Get(what), Utils.WhiteBold(rank.Threshold), def.NumAttempts);
            new Label(words) { Style = Lettering.Body, Color = Palette.TextSoft, Grow = 1 }.SetParent(row, keepWorld: false);
            if (gameType == GameType.DailyChallenge)
            {
                // These points count on the ladder and can't buy anything.
                new IconImage(Icon.Cup, 33) { Color = Accent.Daily.Light }.SetParent(row, keepWorld: false);
                new Label($"{points}") { Style = Lettering.Figures, Color = Accent.Daily.Light }.SetParent(row, keepWorld: false);
            }
            rows.Add(row);
        }
        ReplaceChildren(rows);
        Active = true;
    }

    private static void Paint(SKCanvas canvas, SKRect box, int stars)
    {
        for (int i = 0; i < Stars; i++)
        {
            // The centres fall at 20, 59 and 98 from the left edge, which spreads three stars over
            // the width of 120 set in SetRanks.
            using var star = Shapes.Star(box.Left + 20 + i * 39, box.MidY, 18);
            canvas.Fill(star, i < stars ? Palette.Coins : Palette.Text.Alpha(0.15f));
        }
    }
}
