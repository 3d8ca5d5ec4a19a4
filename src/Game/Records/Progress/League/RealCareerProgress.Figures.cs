using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The figures of all footballers in the player's league, including simulated matches.</summary>
public sealed partial class RealCareerProgress
{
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

    /// <summary>Distributes a result among a squad.</summary>
    public void AddRandomStatsToTeam(int teamId, int gf, int ga)
    {
        if (GetStatsForTeam(teamId) is not { } stats) return;
        int result = gf > ga ? 1 : gf < ga ? 2 : 0;
        int saves = Rounded(Chance.Range(ga * 1.5f, ga * 3f));
        var squad = Database.Players.GetPlayersByTeamId(teamId, reverse: true).Select(player => stats.GetStatsForPlayer(player.PlayerId)).ToArray();
        int[] lots = [.. Enumerable.Range(0, squad.Length).SelectMany(static i => Enumerable.Repeat(i, LotsOf(GetRoleByIndex(i))))];
        int[] scored = Draw(gf), passed = Draw(Chance.Range(Rounded(gf * 0.5f), gf + 1));
        for (int i = 0; i < squad.Length; i++)
        {
            if (squad[i] is not { } figures) continue;
            figures.AddMatchStats(scored[i], passed[i], 0);
            figures.AddRating(GetRoleByIndex(i), result, ga, gf, passed[i], scored[i], saves);
        }

        static int Rounded(float value) => (int)MathF.Round(value);

        int[] Draw(int count)
        {
            int[] each = new int[squad.Length];
            for (; count > 0 && lots.Length > 0; count--) each[Chance.Pick(lots)]++;
            return each;
        }
    }

    /// <summary>
    /// A footballer's share of the goals and assists. Nobody gets so many that the player's own footballers, who take turns, could never be the
    /// league's best.
    /// </summary>
    private static int LotsOf(TeamPositionType role) => role switch
    {
        TeamPositionType.Attacker or TeamPositionType.Midfielder => 3,
        TeamPositionType.Defender => 1,
        _ => 0,
    };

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
