namespace Vantrel.Kickvale;

/// <summary>What a scene allows player input to do. Controls that aren't allowed are hidden.</summary>
/// <param name="Chase">Whether holding a touch or button chases the ball.</param>
internal readonly record struct AllowedControls(
    bool Pass, bool Shoot, bool Special, bool JumpLeft, bool JumpRight, bool Move, bool SwipeSlide, bool Chase, bool Trick)
{
    public static readonly AllowedControls Play = new(
        Pass: true, Shoot: true, Special: true, JumpLeft: false, JumpRight: false, Move: true, SwipeSlide: true, Chase: true, Trick: true);
}
