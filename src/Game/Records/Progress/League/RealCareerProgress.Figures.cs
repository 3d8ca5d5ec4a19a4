using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The figures of all footballers in the player's league, including simulated matches.</summary>
public sealed partial class RealCareerProgress
{
    /// <summary>Number of players in a squad who share the goals and the assists.</summary>
    private const float Scorers = 4, Helpers = 6;

    public override void AutoPlayGame(SeasonScheduleGame game)
    {
        base.AutoPlayGame(game);
        AddRandomStats(game);
    }

    public void AddRandomStats(SeasonScheduleGame game)
    {
        AddRandomStatsToTeam(game.HomeTeamId, game.HomeScore, game.AwayScore);
        AddRandomStatsToTeam(game.AwayTeamId, game.AwayScore, game.HomeScore);
    }

    /// <summary>Distributes a result among a squad, attackers first.</summary>
    public void AddRandomStatsToTeam(int teamId, int gf, int ga)
    {
        if (GetStatsForTeam(teamId) is not { } stats) return;
        int result = gf > ga ? 1 : gf < ga ? 2 : 0;
        int goals = gf, assists = Chance.Range(Rounded(gf * 0.5f), Rounded(gf * 1.5f) + 1);
        int saves = Rounded(Chance.Range(ga * 1.5f, ga * 3f));
        int goalsEach = Share(goals, Scorers), assistsEach = Share(assists, Helpers);

        int index = 0;
        foreach (var player in Database.Players.GetPlayersByTeamId(teamId, reverse: true))
        {
            var role = GetRoleByIndex(index++);
            if (stats.GetStatsForPlayer(player.PlayerId) is not { } figures) continue;
            int scored = Math.Min(goalsEach, goals), passed = Math.Min(assistsEach, assists);
            goals -= scored;
            assists -= passed;
            figures.AddMatchStats(scored, passed, 0);
            figures.AddRating(role, result, ga, gf, passed, scored, saves);
        }

        static int Rounded(float value) => (int)MathF.Round(value);
        static int Share(int all, float among) => Math.Max(Rounded(all / among), Math.Min(all, 1));
    }

    /// <summary>A footballer's line, counted from the end of his squad.</summary>
    public static TeamPositionType GetRoleByIndex(int index) => index switch
    {
        < 2 => TeamPositionType.Attacker,
        < 6 => TeamPositionType.Midfielder,
        < 10 => TeamPositionType.Defender,
        _ => TeamPositionType.Goalkeeper,
    };

    /// <summary>The leader of a ranking in the player's league; null if nobody has scored in it.</summary>
    public TeamPlayerDefinition? GetBestPlayer(Func<PlayerStats, int> figure, out int score, int onlyTeam = 0)
    {
        (score, TeamPlayerDefinition? best) = (0, null);
        foreach (var team in Save?.LeagueTeams(Save.MyLeagueId) ?? [])
        {
            if (onlyTeam != 0 && team.ClubId != onlyTeam || GetStatsForTeam(team.ClubId) is not { } stats) continue;
            foreach (var player in Database.Players.GetPlayersByTeamId(team.ClubId))
            {
                if (stats.GetStatsForPlayer(player.PlayerId) is not { } figures || figure(figures) <= score) continue;
                (best, score) = (player, figure(figures));
            }
        }
        return best;
    }
}
