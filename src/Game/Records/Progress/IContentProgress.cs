namespace Vantrel.Kickvale;

/// <summary>Progress of a competition of whole teams. Write one as a <see cref="ContentProgress{TSave}"/>.</summary>
public interface IContentProgress : IGameModeProgress
{
    /// <summary>What the footballers of a team have done in it; none where nobody counts.</summary>
    TeamStats? GetStatsForTeam(int teamId);
}
