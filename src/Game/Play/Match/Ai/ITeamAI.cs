namespace Vantrel.Kickvale;

/// <summary>A team's AI as seen by its opponent.</summary>
public interface ITeamAI
{
    void Setup(Team team);
    void SetupPlayers();
    void InitAI();
    void StartPlaying();
    Regions? Regions { get; }
    void Tick(float dt);
    void SetupRegions();
}
