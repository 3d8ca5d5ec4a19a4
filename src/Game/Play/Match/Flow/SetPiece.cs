namespace Vantrel.Kickvale;

/// <summary>A ball that is put down and kicked or thrown in, from the whistle to the kick.</summary>
/// <param name="Side">The goal at which it is taken.</param>
/// <param name="MayKick">Everybody stands where he should.</param>
/// <param name="FollowsArrow">A free kick goes where the arrow points. Else it is a shot like any other.</param>
/// <param name="IsShort">A goalkeeper's kick goes to a team-mate near by, not far up the pitch.</param>
public readonly record struct SetPiece(
    Moment Kind, FieldSide Side = FieldSide.Right, StadiumCornerSide Corner = StadiumCornerSide.Bottom, SoccerPlayer? Taker = null, bool MayKick = false, bool FollowsArrow = false, bool IsShort = false);
