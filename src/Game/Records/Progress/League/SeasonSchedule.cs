/*
 * Sets up a season and gives the base schedule what is particular to this mode. Begin draws the
 * league, lets SeasonScheduler compute the player's fixtures, creates the table and only then has
 * the others play, since their results need its rows. Only the player's own fixtures are kept in
 * Games; those of the others are computed again from the scheduler's slots.
 */
namespace Vantrel.Kickvale;

/// <summary>The fixtures of a season.</summary>
public sealed class SeasonSchedule() : LeagueSchedule<SeasonScheduleSave>(Core.SeasonScheduleSaveFileName, Core.SeasonScheduleProgressIndexKey, 2)
{
    public const int MaxTeams = 10;

    public SeasonScheduler? Scheduler => Save?.Scheduler;
    protected override SeasonScheduleGame[] MyGames => Save?.Games ?? [];
    protected override ILeagueProgress Tables => ProgressManager.Instance.Get<SeasonProgress>();
    protected override ResultType Result => ResultType.Season;

    /// <summary>Starts a season with the player's club and nine others from its region, and simulates everything before its first match.</summary>
    public bool Begin(int myTeam, KitType kitType, int alternativeKitId)
    {
        // Checked before anything is changed, so a refusal leaves the current season as it was.
        if (Database.Teams.GetTeamById(myTeam) is not { Type: TeamType.Club } club) return false;
        int[] clubs = [.. Database.Teams.GetTeamsByType(TeamType.Club, RegionOf(club)).Select(team => team.ID).Where(id => id != myTeam)];
        Utils.Reshuffle<int>(clubs);
        // A region with fewer than nine other clubs gives a smaller league; the scheduler below
        // takes its size from the actual length.
        int[] league = [myTeam, .. clubs.Take(MaxTeams - 1)];
        Utils.Reshuffle<int>(league);

        using var together = ProgressManager.Instance.Together();
        Create();
        Save!.Scheduler = new(league.Length, 1);
        Save.Scheduler.SetTeams(league, first: myTeam);
        Save.Games = Save.Scheduler.GetGamesOf(myTeam);
        var table = ProgressManager.Instance.Get<SeasonProgress>();
        table.Create(league, myTeam);
        table.SetCurrentKit(kitType, alternativeKitId, doSave: false);
        // With the club in slot 0, its match is the first of round 1, so OthersBetween finds none
        // before it.
        PlayOthers(null, GetGameByRound(1), myTeam);
        table.Sort();
        GameData.SetInt(Core.SelectedSeasonTeamIDKey, myTeam);
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
        // A winning streak does not carry over into the next season.
        achievements.ResetAchievementStageProgress(Core.AchievementSeasonWinningStreakId);
        achievements.ResetAchievementStageProgress(Core.AchievementSeasonConsecutiveCleanSheetWinsId);
        SaveAll();
        return true;
    }

    protected override IEnumerable<SeasonScheduleGame> OthersBetween(SeasonScheduleGame? from, SeasonScheduleGame? to, int myTeam) =>
        Scheduler!.GetAllGamesUntil(from, to, myTeam);

    /// <summary>
    /// The first flag that fits decides. A club with only the Other flag also meets clubs from
    /// America.
    /// </summary>
    private static TeamTypeFlag RegionOf(TeamDefinition club) =>
        club.HasType(TeamTypeFlag.Europe) ? TeamTypeFlag.Europe :
        club.HasType(TeamTypeFlag.America) ? TeamTypeFlag.America :
        club.HasType(TeamTypeFlag.Other) ? TeamTypeFlag.America | TeamTypeFlag.Other :
        TeamTypeFlag.None;
}
