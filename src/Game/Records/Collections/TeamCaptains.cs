namespace Vantrel.Kickvale;

/// <summary>The captain of a team: the one the player has chosen, or the one from the catalogue.</summary>
public static class TeamCaptains
{
    extension(PlayerDatabase players)
    {
        /// <summary>The captain to show. This is never a goalkeeper: in that case it returns false and the last player of the line-up.</summary>
        public bool GetTeamCaptain(int teamId, out TeamPlayerDefinition? playerDef)
        {
            int chosen = Chosen(teamId);
            playerDef = chosen != 0 ? players.GetTeamPlayerById(chosen, teamId) : players.GetDefaultTeamCaptain(teamId);
            if (playerDef != null && playerDef.PlayerId != players.GetPlayerByTeamId(teamId, 1)?.PlayerId) return true;
            playerDef = players.GetPlayerByTeamId(teamId, PlayerDatabase.LineUp);
            return false;
        }

        public int GetTeamCaptainId(int teamId) =>
            Chosen(teamId) is var chosen and not 0 ? chosen : players.GetDefaultTeamCaptain(teamId)?.PlayerId ?? 0;
    }

    private static int Chosen(int teamId) =>
        ProgressManager.Instance.Get<TeamCustomizationProgress>().GetTeamById(teamId, out var team) ? team.CaptainId : 0;
}
