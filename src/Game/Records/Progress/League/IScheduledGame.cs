namespace Vantrel.Kickvale;

/// <summary>A fixture, as remembered by the screens for the next match.</summary>
public interface IScheduledGame
{
    int Round { get; }
    int HomeTeamId { get; }
    int AwayTeamId { get; }
}
