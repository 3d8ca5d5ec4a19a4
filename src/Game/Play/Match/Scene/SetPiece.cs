namespace Vantrel.Kickvale;

/// <summary>A set piece, from the whistle to the kick or throw.</summary>
/// <param name="Side">The goal at which it is taken.</param>
/// <param name="MayKick">Whether all players are in position.</param>
/// <param name="FollowsArrow">Whether a free kick follows the aiming arrow. Otherwise it is an ordinary shot.</param>
/// <param name="IsShort">Whether a goalkeeper's kick goes to a nearby team-mate instead of far up the pitch.</param>
public readonly record struct SetPiece(
    Moment Kind, FieldSide Side = FieldSide.Right, StadiumCornerSide Corner = StadiumCornerSide.Bottom,
    SoccerPlayer? Taker = null, bool MayKick = false, bool FollowsArrow = false, bool IsShort = false);
