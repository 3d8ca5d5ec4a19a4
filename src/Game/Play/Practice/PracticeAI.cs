namespace Vantrel.Kickvale;

/// <summary>The AI of a team in a level: its players do what they are told, and the level makes the decisions.</summary>
internal sealed class PracticeAI : TeamAIBase
{
    private Team _team = null!;

    public override void Setup(Team team) => _team = team;

    public override void Tick(float dt)
    {
        for (int i = 0; i < _team.PlayerCount; i++) _team.GetPlayer(i)?.Tick(dt);
    }
}
