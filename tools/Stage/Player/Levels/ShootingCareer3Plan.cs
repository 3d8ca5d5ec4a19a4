using Vantrel.Kickvale;

namespace Vantrel.Stage.Player.Levels;

public class ShootingCareer3Plan : FreeKickPlan
{
    private static bool IsSetPiece => PratciseGame.Instance!.Mode == PratciseGameMode.FreeKick;
    /// <summary>Seconds between the decision and the ball reaching the goal, including the run-up and, with keys, turning the arrow.</summary>
    private float Takes => !IsSetPiece ? 1.1f : Hands.Swipes ? 1.5f : 1.25f;

    private static Engine.GameObject Target => Ground.One("targetCheckpoint");

    /// <summary>Where the target will be when the ball reaches the goal.</summary>
    public override void Win()
    {
        float then = Target.Position.Z + SpeedOf(Target).Z * Takes;
        float reach = Target.Need<Drift>().Reach.X;
        if (MathF.Abs(then) > reach) then = MathF.CopySign(2 * reach, then) - then;
        var place = Target.WorldPosition with { Z = then };
        if (IsSetPiece) Kick(place, 14, 0.4f, 12);
        else if (Age > 20 && Me.HasBall) Hands.TurnAndShoot(place, 0.65f);
    }

    public override void Lose()
    {
        if (IsSetPiece) base.Lose();
        else if (Age > 20 && Me.HasBall) Hands.TurnAndShoot(new(Goal, 2, Me.Position.Z > 0 ? -26 : 26), 0.5f);
    }
}
