/*
 * Turns nations and clubs into one catalogue of teams. Make parses the goalkeepers' kits, maps
 * both lists to team definitions and sorts the whole by ID. Cups come from the groups and faces
 * from the pool, so both must be complete before the call.
 */
using Vantrel.Kickvale;

namespace Vantrel.ContentMaker;

internal static class TeamMaker
{
    /// <summary>Colours that few outfield players wear. For any two teams, at least two of these kits stand out from both.</summary>
    private static readonly string[] s_goalkeepers =
    [
        "plain #C6F135 #15171D #15171D shorts #15171D socks #C6F135",
        "plain #FF7BAC #15171D #15171D shorts #15171D socks #FF7BAC",
        "plain #19B8C9 #0B2E4A #0B2E4A shorts #0B2E4A socks #19B8C9",
        "plain #5B2C9B #2A1B52 #F8F7F2 shorts #2A1B52 socks #5B2C9B",
        "plain #FF6B3D #2C313B #2C313B shorts #2C313B socks #FF6B3D",
        "plain #1F4FC4 #FFFFFF #FFFFFF shorts #1F4FC4 socks #1F4FC4",
    ];

    /// <summary>
    /// Takes the first face of a look instead of drawing one, so the faces chosen here don't shift
    /// the random draws of squads made afterwards. Groups finds cups by ID alone, so nations and
    /// clubs must not share an ID.
    /// </summary>
    public static TeamDatabase Make(Nation[] nations, Club[] clubs, Groups groups, Faces faces)
    {
        // Both generations below are given this one array.
        Kit[] goalkeepers = [.. s_goalkeepers.Select(Kit.Parse)];
        // The main flag words are a nation's flag or a club's badge; the alternates are a nation's
        // crest or the flag of the club's country. A club also takes its region and face from its
        // country.
        return new()
        {
            GoalieJerseys = goalkeepers,
            GoalieJerseys2ndGen = goalkeepers,
            Teams =
            [
                .. nations.Select(nation => new TeamDefinition
                {
                    ID = nation.Id,
                    RawName = nation.Name,
                    ShortestName = nation.Letters,
                    Type = TeamType.Nation,
                    TypeFlag = nation.Region | groups.CupsOf(nation.Id),
                    Nationality = nation.Id,
                    FaceId = faces.First(nation.Names[0]),
                    FlagWords = nation.Flag,
                    AlternateFlagWords = nation.Crest,
                    HomeJersey = new() { Kit = nation.Home },
                    AwayJersey = new() { Kit = nation.Away },
                    Stats = nation.Stats,
                }).Concat(clubs.Select(club => new TeamDefinition
                {
                    ID = club.Id,
                    RawName = club.Name,
                    RawShortName = club.ShortName,
                    ShortestName = club.Letters,
                    Type = TeamType.Club,
                    TypeFlag = club.Nation.Region | groups.CupsOf(club.Id),
                    Nationality = club.Nation.Id,
                    Association = club.Association,
                    FaceId = faces.First(club.Nation.Names[0]),
                    FlagWords = club.Badge,
                    AlternateFlagWords = club.Nation.Flag,
                    HomeJersey = new() { Kit = club.Home },
                    AwayJersey = new() { Kit = club.Away },
                    Stats = club.Stats,
                })).OrderBy(team => team.ID),
            ],
        };
    }
}
