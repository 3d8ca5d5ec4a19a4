namespace Vantrel.Kickvale;

/// <summary>A fixture, as the screens keep it in mind for the next match.</summary>
public interface IScheduledGame
{
    int Round { get; }
    int HomeTeamId { get; }
    int AwayTeamId { get; }
}
