namespace Vantrel.Kickvale;

/// <summary>The mind of a team in a level: everybody does what he has been told, and the level does the thinking.</summary>
public sealed class PracticeMind : TeamAIBase
{
    private Team _team = null!;

    public override void Setup(Team team) => _team = team;

    public override void Tick(float dt)
    {
        for (int i = 0; i < _team.PlayerCount; i++) _team.GetPlayer(i)?.Tick(dt);
    }
}
