namespace Vantrel.Kickvale;

/// <summary>What a scene allows the player's hands. Controls that it does not allow are not shown.</summary>
/// <param name="Chase">Holding runs after the ball.</param>
internal readonly record struct AllowedControls(
    bool Pass, bool Shoot, bool Special, bool JumpLeft, bool JumpRight, bool Move, bool SwipeSlide, bool Chase, bool Trick)
{
    public static readonly AllowedControls Play = new(true, true, true, false, false, true, true, true, true);
}
