using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>
/// What player input, the team AI or a level wants to do with the ball. It is created complete when the order is given, stored until foot
/// meets ball, and then executed, so that nothing of the previous kick can leak into it.
/// </summary>
/// <param name="Aim">
/// A point on the pitch, or a direction for a swipe. Null if the arrow of a set piece or the kicker decides at the last moment.
/// </param>
/// <param name="Power">0 to 1.</param>
/// <param name="Distance">The squared distance that determines the speed of a swipe.</param>
/// <param name="Receiver">The intended receiver; control switches to him when he gets the ball.</param>
/// <param name="Target">
/// Where the user aimed a shot: the ball moves on before the foot meets it. For a pass, the place on the pitch he has chosen, if he has.
/// </param>
/// <param name="Steeper">How many times steeper than usual a pass leaves the foot, so that it takes longer, or a header at goal the head.</param>
/// <param name="IsWellTimed">Whether a shot was let go in the green part of the power bar in a match.</param>
/// <param name="IsEasy">Whether the whole power bar was green, because he was right in front of the goal.</param>
/// <param name="IsFirstTime">Whether a shot was ordered before he had the ball, so that he already swings his leg as it arrives.</param>
public readonly record struct Kick(
    KickKind How, Vector3? Aim, float Power = 1, float Distance = 0, SoccerPlayer? Receiver = null, Vector3? Target = null, float Steeper = 1,
    bool IsWellTimed = false, bool IsEasy = false, bool IsFirstTime = false)
{
    /// <summary>The same kick from where the ball is now.</summary>
    public Kick From(Vector3 ball)
    {
        if (Target is not { } target) return this;
        var way = Vector3.Normalize((target - ball) with { Y = 0 });
        return this with { Aim = How == KickKind.Swipe ? way : ball + way * Vector3.Distance(Aim!.Value, ball) };
    }
}
