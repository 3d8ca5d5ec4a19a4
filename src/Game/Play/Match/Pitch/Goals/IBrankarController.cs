using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A goalkeeper as seen by his goal, his team and player input.</summary>
internal interface IBrankarController
{
    /// <summary>The ball, or an opponent with it, has entered his area.</summary>
    void AddTarget();
    void RemoveTarget();

    /// <summary>
    /// A shot is coming: where it will pass him, in how many seconds, whether it will be a goal and whether it reaches the line at all.
    /// </summary>
    void SetFocusPoint(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu, bool canMiss);

    /// <summary>The same for a goalkeeper whose dives are controlled by the user.</summary>
    void SetFocusPointRaw(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu);

    /// <param name="height">Height of the ball when he gets it.</param>
    void GrabBall(float height);
    void KickinFromGround();
    void JumpLeft();
    void JumpRight();

    /// <summary>
    /// Where the ball goes if he touches it but can't hold it: round the post, over the bar, or away to the side. Null if he holds it.
    /// </summary>
    Vector3? PushAway(Ball ball) => null;

    /// <summary>How long he may still hold the ball; null if there is no limit.</summary>
    int? SecondsToRelease => null;
}
