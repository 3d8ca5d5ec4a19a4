namespace Vantrel.Kickvale;

/// <summary>Two opponents attack with the ball but only pass it once, so that the receiver can be caught.</summary>
internal abstract class PairDefence : DefendingPratcise
{
    protected override bool PassesOnce => true;
    /// <summary>The team-mate only goes for the ball if the user does too.</summary>
    protected override bool MateTackles =>
        Players.Any(player => player is { IsPlayerControlled: true } && (player.IsFocusing || player.Controller is { IsMoving: true }));

    protected override void Judge()
    {
        // Each kick resets their speed limit.
        foreach (var opponent in Opponents) opponent.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        base.Judge();
    }
}
