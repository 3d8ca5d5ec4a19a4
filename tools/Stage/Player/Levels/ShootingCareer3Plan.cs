namespace Vantrel.Stage.Player.Levels;

public class ShootingCareer3Plan : FreeKickPlan
{
    private const string Target = "targetCheckpoint";

    /// <summary>Seconds from his decision to the ball in the goal. Keys turn the arrow first and fill the bar.</summary>
    private static float Takes => Vantrel.Kickvale.Game.Swipe ? 1.4f : 2.1f;

    /// <summary>Where the target will be when the ball is in the goal.</summary>
    public override void Win() => Kick(Ground.One(Target).WorldPosition with { Z = Later(Ground.One(Target), Takes) }, 14, 0.4f, 12);
}
