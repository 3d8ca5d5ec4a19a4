namespace Vantrel.Kickvale;

/// <summary>Progress in a competition between teams. Implement it by deriving from <see cref="ContentProgress{TSave}"/>.</summary>
public interface IContentProgress : IGameModeProgress
{
    /// <summary>The figures of a team's players in the competition; null if they are not tracked.</summary>
    TeamStats? GetStatsForTeam(int teamId);
}
