using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>How the teams of a match are created. Both use the same generation, since their AIs couldn't predict each other otherwise.</summary>
public sealed record TeamTemplate(TeamGeneration Generation, PlayerTemplate FieldPlayer, PlayerTemplate Goalkeeper)
{
    private static readonly TeamTemplate s_first = new(TeamGeneration.First, PlayerObject.FirstFieldPlayer, PlayerObject.FirstGoalkeeper);
    private static readonly TeamTemplate s_second = new(TeamGeneration.Second, PlayerObject.FieldPlayer, PlayerObject.Goalkeeper);

    public static TeamTemplate Of(TeamGeneration generation) => generation == TeamGeneration.Second ? s_second : s_first;

    public Team Create()
    {
        var team = new Team { Generation = Generation, AiFormation = Formations.FourThreeThree, Formation = Formations.FirstFourThreeThree };
        _ = new GameObject("team") { Components = Generation == TeamGeneration.Second ? [team, new AiTestTeam(), new Regions()] : [team, new TeamAI()] };
        return team;
    }
}
