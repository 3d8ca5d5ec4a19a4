/*
 * Plays league seasons in blocks of ten steps: one that begins a season with another club, then
 * nine simulated rounds. The chosen club and the table live in the saved records, from which Tell
 * prints.
 */
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Competitions;

/// <summary>Twenty seasons of one league each, with clubs from everywhere.</summary>
public sealed class SeasonRun() : Competition(20)
{
    private const int Rounds = 9;

    private static SeasonSchedule Schedule => ProgressManager.Instance.Get<SeasonSchedule>();
    private static SeasonProgress Season => ProgressManager.Instance.Get<SeasonProgress>();
    private static int Club => GameData.GetInt(Kickvale.Core.SelectedSeasonTeamIDKey);

    public override string Name => "season";
    public override int Steps => Length * (Rounds + 1);

    public override void Play(int step)
    {
        // Step 23 is round 3 of season 2.
        var (season, round) = Math.DivRem(step, Rounds + 1);
        if (round == 0)
        {
            // The old table has to be printed before Begin starts a new season. The last one is
            // left to the final call of Tell.
            if (season > 0) Tell();
            // Takes every fifth club, wrapping round at the end of the list.
            Schedule.Begin(Database.Teams.Clubs[season * 5 % Database.Teams.NumClubs].ID, KitType.Home, 0);
            return;
        }
        var game = Schedule.GetGameByRound(round)!;
        Utils.AutoPlayGame(game.HomeTeamId, game.AwayTeamId, out int home, out int away);
        Schedule.ContinueProgress(round, Club, home, away, keepSides: true);
    }

    public override void Tell() => TablePrinter.Print("Season", Season.Save!.Teams, Club);
}
