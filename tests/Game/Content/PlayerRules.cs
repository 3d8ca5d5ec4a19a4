/*
 * Checks the player catalogue in three passes: each player alone, each link between a player and a
 * team, and then each team's squad as a whole. The passes overlap on purpose in what they need:
 * names, faces and nations come from the other catalogues, while squads come from
 * GetPlayersByTeamId. Problems go into the shared findings, and checking continues after each one.
 */
using Vantrel.ContentMaker;

namespace Vantrel.Kickvale.Tests;

internal static class PlayerRules
{
    private const string File = "players_v2";

    public static void Check(Catalogues all, Findings findings)
    {
        var players = all.Players;
        findings.Unique(File, players.Players, player => player.ID);
        // Matches show the initial and the last name, and any two teams may meet.
        findings.Unique(File, players.Players, player => $"{player.FirstName[..1]}. {player.LastName}", "defName");

        var famous = new FamousNames();
        foreach (var player in players.Players)
        {
            findings.Unless(player.FirstName.Length > 0 && player.LastName.Length > 0, File, player.ID, "defName", "is incomplete");
            findings.Unless(!famous.HasPlayer(player.FirstName, player.LastName), File, player.ID,
                "defName", $"\"{player.FirstName} {player.LastName}\" sounds like a famous footballer");
            findings.Unless(all.Faces.GetLevelDataById(player.FaceId) != null, File, player.ID, "faceId", $"there is no face {player.FaceId}");
            findings.Unless(all.Nationalities.GetNationalityById(player.Nationality) != null,
                File, player.ID, "nationality", $"there is no nation {player.Nationality}");
        }

        var clubs = all.Teams.Clubs.Select(club => club.ID).ToHashSet();
        // Links to nations are dropped first, so a player may belong to one club and one nation.
        // Links to clubs 5 and 9 make a group of two and are reported, as are two links to the
        // same club.
        var twice = players.TeamPlayers.Where(entry => clubs.Contains(entry.TeamId)).GroupBy(entry => entry.PlayerId).Where(entries => entries.Count() > 1);
        foreach (var entries in twice) findings.Add(File, entries.Key, "teamId", "plays for two clubs");
        foreach (var entry in players.TeamPlayers)
        {
            // A broken link is filed under the side that is not being looked up: the team if the
            // player is missing, the player if the team is.
            findings.Unless(players.GetPlayerById(entry.PlayerId) != null, File, entry.TeamId, "playerId", $"there is no player {entry.PlayerId}");
            findings.Unless(all.Teams.GetTeamById(entry.TeamId) != null, File, entry.PlayerId, "teamId", $"there is no team {entry.TeamId}");
        }

        // Surnames in the user's career club, collected once because every other club's squad is
        // compared with them below.
        var own = players.GetPlayersByTeamId(Core.RealCareerDefaultTeamID).Select(entry => entry.LastName).ToHashSet();
        foreach (var team in all.Teams.Teams)
        {
            var squad = players.GetPlayersByTeamId(team.ID).ToArray();
            findings.Unless(squad.Length == 11, File, team.ID, "playersToTeams", $"has {squad.Length} players");
            findings.Unless(squad.Count(entry => entry.IsCaptain) == 1, File, team.ID, "isCaptain", "needs one captain");
            // The first entry of a squad is its goalkeeper, so the order matters. An empty squad
            // passes here and is caught by the count of 11.
            findings.Unless(squad.FirstOrDefault()?.IsCaptain != true, File, team.ID, "isCaptain", "the goalkeeper is never shown as captain");
            findings.Unless(squad.Select(entry => entry.JerseyNumber).Distinct().Count() == squad.Length,
                File, team.ID, "jerseyNumber", "two wear the same number");
            // Nationalities are compared with the team's own id, so a nation's team id must equal
            // its nationality id. The career club is left out of the surname check because it
            // would match itself.
            if (team.Type == TeamType.Nation)
                findings.Unless(squad.All(entry => entry.Nationality == team.ID), File, team.ID, "nationality", "a foreigner plays for the nation");
            else if (team.ID != Core.RealCareerDefaultTeamID)
                findings.Unless(!squad.Any(entry => own.Contains(entry.LastName)), File, team.ID, "lastName", "a player has a surname from the user's career club");
        }
    }
}
