/*
 * Pairs a generation with its two player templates and creates teams from it. Create builds the
 * team's object but puts no players in it.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How a team of a match is created.</summary>
public sealed record TeamTemplate(TeamGeneration Generation, PlayerTemplate FieldPlayer, PlayerTemplate Goalkeeper)
{
    private static readonly TeamTemplate s_first = new(TeamGeneration.First, PlayerObject.FirstFieldPlayer, PlayerObject.FirstGoalkeeper);
    private static readonly TeamTemplate s_second = new(TeamGeneration.Second, PlayerObject.FieldPlayer, PlayerObject.Goalkeeper);

    /// <summary>
    /// Any value other than Second gives the first generation.
    /// </summary>
    public static TeamTemplate Of(TeamGeneration generation) => generation == TeamGeneration.Second ? s_second : s_first;

    public Team Create()
    {
        var team = new Team { Generation = Generation, AiFormation = Formations.FourThreeThree, Formation = Formations.FirstFourThreeThree };
        // The object is not kept here because callers reach it through team.Object, as MatchScene
        // does when it lists its children.
        _ = new GameObject("team")
        {
            Components = Generation == TeamGeneration.Second ? [team, new AiTestTeam(), new Regions()] : [team, new TeamAI(), new AiTestTeam(), new Regions()],
        };
        return team;
    }
}
