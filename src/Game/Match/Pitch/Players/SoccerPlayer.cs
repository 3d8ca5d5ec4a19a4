namespace Vantrel.Kickvale;

/// <summary>A footballer on the pitch.</summary>
public class SoccerPlayer : BallOwner
{
}
