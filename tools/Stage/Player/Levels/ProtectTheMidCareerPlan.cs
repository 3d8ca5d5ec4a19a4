namespace Vantrel.Stage.Player.Levels;

public sealed class ProtectTheMidCareerPlan : SlideTackle
{
    /// <summary>Waits for whichever opponent gets the ball.</summary>
    public override void Win()
    {
        if (Ball.HasOwner || Vantrel.Engine.Time.IsHeld) base.Win();
    }
}
