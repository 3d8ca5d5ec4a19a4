/*
 * Books the end of a competition and then presents it. The menu comes in through Arrival: its
 * condition looks for a note in PlayResults, and its routine, Show, copies the notes, counts the
 * achievements and clears the notes. Only then does it present the trophy, if one is due, and a
 * CupFinished built from the CupResult. The constructor decides nothing about the outcome; it lays
 * out what the CupResult says.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows the outcome of a competition that has just ended.</summary>
public sealed class CupFinished : Presentation
{
    private CupFinished(CupResult result) : base("finished")
    {
        // A winner's sign fills the spot. Without a winner it starts empty and is handed to the
        // standing trophy below.
        var spot = new RectTransform("trophy")
        {
            Frame = Frame.Center(500, 500, 0, 39),
            Children = result.Winner is { } winner
                ? [new Image(new Sprite(500, 500, (canvas, box) => canvas.Sign(winner.FlagWords, box))) { Frame = Frame.Center(500, 500) }]
                : [],
        };
        // On a win Place is empty and would only leave a trailing space, so it is added for the
        // other outcomes alone.
        var line = new Label(result.IsWon ? Loc.Get(result.Line) : $"{Loc.Get(result.Line)} {result.Place}")
        {
            Style = Lettering.Heading,
            Align = TextAlign.Center,
        };
        var wish = new Label(result.Wish)
        {
            Style = Lettering.Lead,
            Color = Palette.TextSoft,
            Align = TextAlign.Center,
        };
        // Qualifying also counts as IsWon, because it has no Place. The trophy therefore needs the
        // second test, or it would appear as won before the playoff.
        Children =
        [
            Light(result.Accent.Base, 0.48f),
            .. result is { Winner: null, Trophy: { } trophy }
                ? [StandingTrophy.Create(trophy, spot, result is { IsWon: true, IsOnlyQualified: false })]
                : Array.Empty<GameObject>(),
            new Canvas("words")
            {
                TallReference = MenuArea.Tall,
                Children =
                [
                    .. result.IsWon ? [Fanfare.Confetti(Palette.Coins, result.Accent.Light, Palette.Primary, SKColors.White)] : Array.Empty<Canvas>(),
                    new Label(Loc.Get(result.Title)) { Style = Lettering.Giant, Frame = Frame.Top(132, 81, Space.Margin), Align = TextAlign.Center },
                    spot,
                    new Column { Frame = Frame.Bottom(108, 192, Space.Margin), Spread = Spread.Center, Spacing = 3, Children = [line, wish] },
                    Continue,
                ],
            },
        ];
        Add(new Sounds());
    }

    /// <summary>A play scene or a claimed trophy has left a note that a competition has ended.</summary>
    public static MenuArrival Arrival { get; } = new(static () => TrophyToShow != null || CupResult.Of(PlayResults.Finished) != null, Show);

    /// <summary>The trophy of a competition without a map on which it could be claimed.</summary>
    private static TrophyDefinition? TrophyToShow => PlayResults.Reward switch
    {
        ResultType.Tournament => Database.Trophies.GetTrophyByType(GameType.Tournament),
        ResultType.Season => Database.Trophies.GetTrophyByType(GameType.Season),
        _ => null,
    };

    /// <summary>Everything is counted and saved before anything is shown.</summary>
    private static IEnumerator<Wait> Show(MainMenu menu)
    {
        // The three values are taken before the notes are cleared; TrophyToShow reads PlayResults
        // afresh on each use and would be null afterwards.
        var finished = PlayResults.Finished;
        var result = CupResult.Of(finished);
        var trophy = TrophyToShow;
        // Counting and clearing sit in one block ahead of the first wait, so a later arrival does
        // not find the same notes and count them again.
        using (ProgressManager.Instance.Together())
        {
            if (trophy != null && ProgressManager.Instance.Get<CareerProgress>().AddAndCompleteNode(trophy.CareerId))
            {
                ProgressManager.Instance.Get<AchievementProgress>().UpdateAchievementProgress(trophy.AchievementId);
            }
            CupResult.Count(finished);
            (PlayResults.Finished, PlayResults.Reward) = (ResultType.None, ResultType.None);
        }
        // The celebration of a title shows its trophy as well.
        if (trophy != null && result is not { IsWon: true }) yield return Wait.For(menu.Present(() => new RewardScreen((TrophyDefinition)trophy)));
        // A trophy claimed without a finished competition ends here and opens no mode.
        if (result == null) yield break;
        yield return Wait.For(menu.Present(() => new CupFinished(result)));
        if (result.Game == GameType.Pratcise) menu.ResetWindows(sound: true);
        else menu.OpenMode(result.Game);
    }

    private sealed class Sounds : Component
    {
        protected override void OnStart() => AudioManager.Instance?.PlaySoundOfType(SoundType.CupFinished, 0);
    }
}
