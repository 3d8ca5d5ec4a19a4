/*
 * Builds the whole promotion scene in its constructor: the light, the new division's trophy if it
 * has one, and a canvas with confetti, captions and the continue control. DailyChallengesUI
 * presents it with the division just reached, after the screen for a trophy, if one was won.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Presents the player's promotion after leading the ladder at the end of a round.</summary>
internal sealed class DivisionUp : Presentation
{
    public DivisionUp(int division) : base("division")
    {
        // Made ahead because the same object is used twice, as a child of the canvas and as the
        // spot given to the trophy. Without a trophy it simply stays empty.
        var spot = new RectTransform("trophy") { Frame = Frame.Center(520, 520, 0, 15) };
        Children =
        [
            Light(Accent.Daily.Base, 0.48f),
            .. Database.Trophies.GetTrophyByChallengeDivision(division) is { } trophy
                ? [StandingTrophy.Create(trophy, spot, isWon: true)]
                : Array.Empty<GameObject>(),
            new Canvas("words")
            {
                TallReference = MenuArea.Tall,
                Children =
                [
                    Fanfare.Confetti(Accent.Daily.Base, Palette.Coins, Palette.Primary, SKColors.White),
                    new Label(Loc.Get("division_up")) { Style = Lettering.Giant, Frame = Frame.Top(132, 81, Space.Margin), Align = TextAlign.Center },
                    spot,
                    new Label(Loc.Get($"division_{division}"))
                    {
                        Style = Lettering.Heading, Frame = Frame.Bottom(60, 210, Space.Margin), Align = TextAlign.Center,
                    },
                    Continue,
                ],
            },
        ];
    }
}
