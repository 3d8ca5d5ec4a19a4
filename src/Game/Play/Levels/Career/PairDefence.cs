namespace Vantrel.Kickvale;

/// <summary>Two opponents come with the ball, who pass it only once: whoever has got it can be caught.</summary>
public abstract class PairDefence : DefendingPratcise
{
    protected override bool PassesOnce => true;
    /// <summary>Nobody defends alone while the other one watches.</summary>
    protected override bool MateTackles => Players.Any(player => player is { IsPlayerControlled: true } && (player.IsFocusing || player.Controller is { IsMoving: true }));

    protected override void Judge()
    {
        // Each kick makes them fast again.
        foreach (var opponent in Opponents) opponent.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        base.Judge();
    }
}
