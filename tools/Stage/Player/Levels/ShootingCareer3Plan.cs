using System.Numerics;

namespace Vantrel.Stage.Player.Levels;

public class ShootingCareer3Plan : FreeKickPlan
{
    /// <summary>Seconds from his decision to the ball in the goal, and how far the target drifts.</summary>
    private const float Takes = 1.25f, Reach = 7.4f;

    private Vector3 _before;

    public override void Win()
    {
        var target = Ground.One("targetCheckpoint").WorldPosition;
        float speed = (target.Z - _before.Z) * 60;
        _before = target;
        float then = target.Z + speed * Takes;
        if (MathF.Abs(then) > Reach) then = MathF.CopySign(2 * Reach, then) - then;
        Kick(target with { Z = then }, 12, 0.55f);
    }
}
