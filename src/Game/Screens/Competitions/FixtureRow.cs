/*
 * Builds a list row for one match entirely in its constructor: number, names, badges and a score
 * on a coloured plate. The constructor expects the score text and the result already seen from the
 * player's side. Of prepares both from a league game by looking up the teams and turning the goal
 * difference towards the chosen club. Nothing is updated afterwards, so a changed score needs a
 * new row.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A match in a list: home team, result and away team. The result's colour shows how it went for the player.</summary>
internal sealed class FixtureRow : ListRow
{
    /// <param name="result">1 won, 0 drawn, -1 lost, null before the match.</param>
    /// <param name="next">Highlights the next match.</param>
    public FixtureRow(int index, TeamDefinition home, TeamDefinition away, string score, int? result, Accent? next) : base($"{home.Name} - {away.Name}")
    {
        Index = index;
        Own = next;
        Height = 60;
        Interactable = false;
        // Null matches none of the number patterns and falls to the last arm, so a match still to
        // come gets the faint night colour, not that of a draw.
        var color = result switch { > 0 => Palette.Success, 0 => Palette.TextFaint, < 0 => Palette.Danger, _ => Palette.Night.Alpha(0.4f) };
        Children =
        [
            new Row
            {
                Frame = Frame.Fill(Space.M, 0, Space.M, 0), Spacing = Space.S, Across = Across.Center,
                Children =
                [
                    new Label($"{index + 1}") { Style = Lettering.Figures.At(21), Color = Palette.TextFaint, Width = 30, Align = TextAlign.Right },
                    Side(home, TextAlign.Right), Sign(home),
                    new Plate(color)
                    {
                        Width = 96, Height = 42,
                        Children = [new Label(score)
                        {
                            // A played match has a solid plate and takes Ink; the 40% plate of an
                            // unplayed one takes the normal text colour.
                            Frame = Frame.Fill(), Style = Lettering.Figures with { Weight = FontWeight.Bold },
                            Color = result == null ? Palette.Text : Palette.Ink, Align = TextAlign.Center,
                        }],
                    },
                    Sign(away), Side(away, TextAlign.Left), new RectTransform { Width = 18 },
                ],
            },
        ];
    }

    /// <summary>A league match from the point of view of one of its clubs.</summary>
    public static FixtureRow Of(SeasonScheduleGame game, int club, Accent? next)
    {
        // For a 1-3 score the sign is -1; the home club keeps it as a loss, the away club
        // multiplies it by -1 and gets 1, a win. A club that is not the home team is taken to be
        // the away team.
        int lead = Math.Sign(game.HomeScore - game.AwayScore) * (game.HomeTeamId == club ? 1 : -1);
        // Round counts from 1 and the row's index from 0; the label adds the 1 back. Both ids must
        // be in the database, since the constructor reads the names at once.
        return new(game.Round - 1, Database.Teams.GetTeamById(game.HomeTeamId)!, Database.Teams.GetTeamById(game.AwayTeamId)!,
            game.WasPlayed ? $"{game.HomeScore}-{game.AwayScore}" : "–", game.WasPlayed ? lead : null, next);
    }

    private static Label Side(TeamDefinition team, TextAlign align) => new(GivenNames.ShortOf(team)) { Style = Lettering.Body.At(23), Grow = 1, Align = align };
    private static Image Sign(TeamDefinition team) => new(Heraldry.SmallSprite(team.FlagWords)) { Width = 42, Height = 42 };

    /// <summary>
    /// Disposes its path after each paint.
    /// </summary>
    private sealed class Plate(SKColor color) : RectTransform
    {
        protected override void Paint(SKCanvas canvas, SKRect box)
        {
            using var slab = Shapes.Slab(box, 0.2f, 8);
            canvas.Fill(slab, color);
        }
    }
}
