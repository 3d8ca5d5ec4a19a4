namespace Vantrel.Kickvale;

/// <summary>The mind of a team as its opponent sees it.</summary>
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
