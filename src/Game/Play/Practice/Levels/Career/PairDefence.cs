namespace Vantrel.Kickvale;

/// <summary>Two opponents attack with the ball but only pass it once, so that the receiver can be caught.</summary>
internal abstract class PairDefence : DefendingPratcise
{
    protected override bool PassesOnce => true;
    protected override float Ahead => 9;

    protected override void Judge()
    {
        // Each kick resets their speed limit.
        foreach (var opponent in Opponents) opponent.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        base.Judge();
    }
}
