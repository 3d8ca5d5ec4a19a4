/*
 * Runs career seasons on two saves: the fixtures here and the tables in RealCareerProgress.
 * BeginCareer and StartNewSeason build a scheduler per league and play what is due before the
 * club's first match; from then on the inherited ContinueProgress records each own match and gets
 * the others from OthersBetween. The player's league sets the pace, as the other leagues catch up
 * with its TotalGamesPlayed. OthersBetween moves these counters while it is enumerated, so a
 * caller has to run it to its end.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The fixtures of the real career. All leagues of the pyramid advance together with the player's matches.</summary>
public sealed class RealCareerSchedule()
    : LeagueSchedule<RealCareerScheduleSave>(Core.RealCareerScheduleSaveFileName, Core.RealCareerScheduleProgressIndexKey, 1)
{
    public const int MaxLeagues = 10, TeamsPerLeague = 10, Legs = 2;

    public IEnumerable<SeasonScheduleGame> AllMyGames => MyGames;
    protected override SeasonScheduleGame[] MyGames => Save?.MyGames ?? [];
    protected override ILeagueProgress Tables => Pyramid;
    protected override ResultType Result => ResultType.RealCareer;
    private static RealCareerProgress Pyramid => ProgressManager.Instance.Get<RealCareerProgress>();

    /// <summary>Creates the pyramid with the player's club in the lowest league and simulates everything before its first match.</summary>
    public bool BeginCareer()
    {
        const int club = Core.RealCareerDefaultTeamID;
        int[] clubs = [.. Database.RealCareerGroups.Groups.SelectMany(group => group.Teams)];
        // The first clubs form the lowest league, so the player's club must be among them. This is
        // checked before anything is created, so a refusal changes nothing.
        if (!clubs.Take(TeamsPerLeague).Contains(club) || clubs.Any(id => Database.Teams.GetTeamById(id) is not { Type: TeamType.Club })) return false;
        using var together = ProgressManager.Instance.Together();
        Pyramid.Create(MaxLeagues, TeamsPerLeague, clubs);
        Create();
        BeginSeason(club);
        GameData.SetInt(Core.SelectedRealCareerTeamIDKey, club);
        Host.Current.Services.Analytics.Send("career_start", ("id", club));
        SaveAll();
        return true;
    }

    /// <summary>
    /// Ends the season: promotes and relegates clubs, pays the objectives at the rate of the league just left, and starts the next season.
    /// Returns false while the season is still running.
    /// </summary>
    public bool StartNewSeason(int club, out SeasonOutcome turn)
    {
        turn = default;
        var pyramid = Pyramid;
        if (!SeasonEnded || pyramid.Save is not { } save) return false;
        using var together = ProgressManager.Instance.Together();
        // Judging and reading the position come before the reset, which clears the results and
        // reorders the tables.
        pyramid.CheckCurrentSeasonObjectives(club, ended: true);
        int old = save.MyLeagueId, place = pyramid.GetPosition(club);
        save.NewSeasonReset(club);
        BeginSeason(club);
        // Claimed before CreateSeasonObjectives clears the list. With ten leagues, leaving league
        // 8 gives multiplier 2, so 300 coins for each objective reached and 900 for three.
        int coins = pyramid.ClaimAllSeasonObjectives() * RealCareerProgress.SeasonObjectivesCoins(pyramid.LeagueRewardsMultiplier(old));
        pyramid.CreateSeasonObjectives();
        if (coins > 0) Currency.Instance.UpdateByValue(coins);
        turn = new(old, save.MyLeagueId, place, coins);
        SaveAll();
        return true;
    }

    protected override IEnumerable<SeasonScheduleGame> OthersBetween(SeasonScheduleGame? from, SeasonScheduleGame? to, int myTeam)
    {
        if (Save?.GetSchedulerById(Pyramid.Save!.MyLeagueId) is not { } own) yield break;
        // The player's own match is not returned, but it counts towards his league's total. At the
        // start of a season there is none.
        if (from != null) own.IncreaseTotalGamesPlayed();
        foreach (var game in own.GetAllGamesUntil(from, to, myTeam))
        {
            yield return game;
            own.IncreaseTotalGamesPlayed();
        }
        foreach (var league in Save.Schedulers)
        {
            // Returns nothing for the player's league, which is already at this total. If that is
            // 12 and another league stands at 8, its next four fixtures follow.
            foreach (var game in league.GetUnplayedGames(own.TotalGamesPlayed)) yield return game;
        }
    }

    /// <summary>Each league has its own trophy.</summary>
    protected override void Win()
    {
        base.Win();
        if (Database.Trophies.GetTrophyByCareerId(Pyramid.Save!.MyLeagueId, GameType.RealCareer) is { } trophy)
        {
            ProgressManager.Instance.Get<CareerProgress>().AddAndCompleteNode(trophy.CareerId);
        }
    }

    protected override void AddFigures(SeasonScheduleGame game) => Pyramid.AddRandomStats(game);

    /// <summary>
    /// Needs both saves to exist and the tables to hold the new season's clubs. Fixtures are built
    /// from the table order as it stands, so sorting comes last.
    /// </summary>
    private void BeginSeason(int club)
    {
        var save = Pyramid.Save!;
        Save!.Schedulers = [.. save.Leagues.Select(league =>
        {
            var scheduler = new RealCareerScheduler(league.LeagueId, league.Size, Legs);
            scheduler.SetTeams(league.Teams.Select(team => team.ClubId), first: club);
            return scheduler;
        })];
        var own = Save.GetSchedulerById(save.MyLeagueId)!;
        Save.MyGames = own.GetGamesOf(club);
        PlayOthers(null, GetGameByRound(1), club);
        save.SortAll();
    }
}
