namespace Vantrel.Kickvale;

// The groups of a cup. That of the player's team keeps pace with him; the others are only simulated once he has won his.
public abstract partial class CupProgress
{
    private static readonly SeasonProgressComparer s_order = new();

    /// <summary>The group of the player's team as it stands, best team first. Null without a team or without group matches.</summary>
    public SeasonProgressTeam[]? GroupTable()
    {
        if (Save == null || rules.GroupLevels.Length == 0 || rules.Groups().GetGroupForTeam(TeamId) is not { } group) return null;
        var table = TableOf(group);
        foreach (var row in table)
        {
            foreach (var game in Save.GroupGames) row.ApplyGame(game);
            foreach (var match in Matches.Where(match => match is { Stage: CupMatchStage.Group, Completed: true }))
            {
                var game = new SeasonScheduleGame(0, TeamId, match.EnemyTeamId);
                game.SetScore(match.MyScore, match.TheirScore);
                row.ApplyGame(game);
            }
        }
        table.SortTable(s_order);
        return table;
    }

    /// <summary>The others in the group play as many rounds as the player's team has won.</summary>
    /// <returns>Whether there is something to save.</returns>
    private bool PlayRestOfGroup()
    {
        if (rules.GroupLevels.Length == 0 || rules.Groups().GetGroupForTeam(TeamId) is not { } group) return false;
        int before = Save!.GroupGames.Count;
        var scheduler = ScheduleOf(group);
        foreach (var match in Matches.Where(match => match is { Stage: CupMatchStage.Group, Completed: true }))
        {
            int round = Enumerable.Range(1, scheduler.NumRounds).FirstOrDefault(round => scheduler.GetGameForRound(TeamId, round)!.Has(match.EnemyTeamId));
            // A record that something else has changed may name any opponent.
            if (round == 0) continue;
            foreach (var game in scheduler.GetGamesPerRound(round))
            {
                if (game.Has(TeamId) || Played(game) != null) continue;
                Simulate(game);
                Save.GroupGames.Add(game);
            }
        }
        return Save.GroupGames.Count > before;
    }

    private SeasonScheduleGame? Played(SeasonScheduleGame game) => Save?.GroupGames.Find(played => played.Has(game.HomeTeamId) && played.Has(game.AwayTeamId));

    private static void Simulate(SeasonScheduleGame game)
    {
        Utils.AutoPlayGame(game.HomeTeamId, game.AwayTeamId, out int home, out int away);
        game.SetScore(home, away);
    }

    private static SeasonProgressTeam[] TableOf(DefaultTeamGroup group) =>
    [
        .. group.Teams.Select(id => new SeasonProgressTeam(id) { GroupNum = group.GroupNum }),
    ];

    private SeasonScheduler ScheduleOf(DefaultTeamGroup group)
    {
        var scheduler = new SeasonScheduler(group.Teams.Count(), rules.Legs);
        scheduler.SetTeams(group.Teams);
        return scheduler;
    }

    private SeasonProgressTeam[]? PlayGroup(DefaultTeamGroup group, int myTeam)
    {
        var table = TableOf(group);
        var scheduler = ScheduleOf(group);
        foreach (var game in scheduler.GetAllGamesUntil(scheduler.NumRounds))
        {
            if (game.Has(myTeam))
            {
                if (!SetOwnScore(game, myTeam)) return null;
            }
            else if (Played(game) is { } played) game.SetScore(played.HomeScore, played.AwayScore);
            else Simulate(game);
            foreach (var row in table) row.ApplyGame(game);
        }
        table.SortTable(s_order);
        return table;
    }

    /// <summary>If the player has no matches in the group, the team counts as having won them all.</summary>
    private bool SetOwnScore(SeasonScheduleGame game, int myTeam)
    {
        bool isAtHome = game.HomeTeamId == myTeam;
        int opponent = isAtHome ? game.AwayTeamId : game.HomeTeamId;
        var (my, their) = (3, 0);
        if (rules.GroupLevels.Length > 0)
        {
            if (Matches.Find(match => match.Stage == CupMatchStage.Group && match.EnemyTeamId == opponent) is not { Completed: true } match) return false;
            (my, their) = (match.MyScore, match.TheirScore);
        }
        game.SetScore(isAtHome ? my : their, isAtHome ? their : my);
        return true;
    }
}
