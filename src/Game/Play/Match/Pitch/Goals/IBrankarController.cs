using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A goalkeeper as his goal, his team and the player's hands see him.</summary>
public interface IBrankarController
{
    /// <summary>The ball, or an opponent with it, has come into his area.</summary>
    void AddTarget();
    void RemoveTarget();

    /// <summary>A shot comes: where it will pass him, in how many seconds, whether it is a goal and whether it reaches the line at all.</summary>
    void SetFocusPoint(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu, bool canMiss);

    /// <summary>The same for a keeper whom the human dives with.</summary>
    void SetFocusPointRaw(Vector3 f, float timeToGoal, bool isGoal, bool cezBranu);

    /// <summary>A level holds the keeper still.</summary>
    bool CompleteBlock { get; set; }
    /// <param name="height">Where the ball is when he gets it.</param>
    void GrabBall(float height);
    void KickinFromGround();
    void JumpLeft();
    void JumpRight();
}
