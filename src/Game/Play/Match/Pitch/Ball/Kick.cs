using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// What hands, a team's mind or a level want of the ball. It is made whole with the order, kept until foot meets ball, and then flown, so that nobody
/// kicks with anything of the kick before.
/// </summary>
/// <param name="Aim">A point of the pitch, for a swipe a direction. None where the arrow of a set piece, or whoever kicks, decides at the last moment.</param>
/// <param name="Power">0 to 1.</param>
/// <param name="Distance">The squared distance for which the speed of a swipe is chosen.</param>
/// <param name="Receiver">The team-mate who is meant, and takes the human's control with the ball.</param>
public readonly record struct Kick(KickKind How, Vector3? Aim, float Power = 1, float Distance = 0, SoccerPlayer? Receiver = null);
