/*
 * Checks the team catalogue against what the game needs from it: unique names, ids without gaps,
 * certain ids of a fixed type, and enough teams in each region. It then examines each team's own
 * values and its references to nations and faces. Checks on the whole catalogue come first and
 * those on single teams last, but none depends on an earlier one having passed.
 */
using Vantrel.ContentMaker;

namespace Vantrel.Kickvale.Tests;

internal static class TeamRules
{
    private const string File = "teams_v3";

    /// <summary>Teams that the code refers to by id.</summary>
    private static readonly int[] s_reservedClubs = [3, 4, 5, 7, 9, 11, 19, 32, 62, 63, 65, 76, 84, 96, 97, 117, 133], s_reservedNations = [1, 2];

    public static void Check(Catalogues all, Findings findings)
    {
        var teams = all.Teams;
        findings.Unique(File, teams.Teams, team => team.ID);
        findings.Unique(File, teams.Teams, team => team.RawName, "name");
        // The key is the pair of type and name, so a club and a nation may share three letters,
        // but two clubs may not.
        findings.Unique(File, teams.Teams, team => (team.Type, team.ShortestName), "shortestName");

        // A daily quest may draw any number up to the last.
        for (int id = 1; id <= teams.Size; id++) findings.Unless(teams.GetTeamById(id) != null, File, id, "id", "is missing between the others");
        // A missing team yields null, which equals no type, so this reports absent ids as well as
        // wrong types.
        foreach (int id in s_reservedClubs) findings.Unless(teams.GetTeamById(id)?.Type == TeamType.Club, File, id, "type", "must be a club");
        foreach (int id in s_reservedNations) findings.Unless(teams.GetTeamById(id)?.Type == TeamType.Nation, File, id, "type", "must be a nation");

        findings.Unless(teams.NumNations >= 48, File, "nations", "count", "48 are needed");
        foreach (var region in (TeamTypeFlag[])[TeamTypeFlag.Europe, TeamTypeFlag.America, TeamTypeFlag.Other])
        {
            // Each region has to fill a season and a draw by itself; a surplus in one does not
            // make up for a shortage in another.
            findings.Unless(teams.GetTeamsByType(TeamType.Club, region).Count() >= 10, File, region, "typeFlag", "a season needs 10 clubs");
            findings.Unless(teams.GetTeamsByType(TeamType.Nation, region).Count() >= 3, File, region, "typeFlag", "a random draw needs 3 nations");
        }

        var famous = new FamousNames();
        const TeamTypeFlag regions = TeamTypeFlag.Europe | TeamTypeFlag.America | TeamTypeFlag.Other;
        foreach (var team in teams.Teams)
        {
            findings.Unless(team.ShortestName.Length == 3, File, team.ID, "shortestName", "has three letters");
            // After masking, exactly one region bit must remain. Europe alone passes; Europe with
            // America leaves two bits and fails, and no region leaves 0, which is not a power of
            // two.
            findings.Unless(System.Numerics.BitOperations.IsPow2((int)(team.TypeFlag & regions)), File, team.ID, "typeFlag", "names one region");
            findings.Unless(all.Nationalities.GetNationalityById(team.Nationality) != null,
                File, team.ID, "nationality", $"there is no nation {team.Nationality}");
            findings.Unless(all.Faces.GetLevelDataById(team.FaceId) != null, File, team.ID, "faceId", $"there is no face {team.FaceId}");
            // Both ends are excluded, so 0 and 100 fail, and so do missing stats.
            findings.Unless(team.Stats is { Attack: > 0 and < 100, Midfield: > 0 and < 100, Defense: > 0 and < 100 },
                File, team.ID, "stats", "lie between 1 and 99");
            if (team.Type == TeamType.Club)
            {
                findings.Unless(!famous.HasClub(team.RawName), File, team.ID, "name", $"\"{team.RawName}\" sounds like a real club");
            }
        }
    }
}
