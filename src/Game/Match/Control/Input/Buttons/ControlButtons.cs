/*
 * Switches the buttons between their two meanings whenever the ball changes its owner.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the labels of the buttons true: what they do depends on who has the ball.</summary>
public sealed class ControlButtons : Component
{
    public required IReadOnlyList<ControlButton> Buttons { get; init; }

    protected override void OnEnabled()
    {
        // Listens only if a game or practice and a ball exist at the moment of enabling.
        if ((Game.Instance != null || PratciseGame.Instance != null) && Ball.Instance is { } ball) Listen(ball.OwnerChanged, OnBallOwnerChanged);
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (Game.Instance is { PlayerCanControl: false }) return;
        // In an attacking penalty the buttons count as having the ball whoever owns it; otherwise
        // a ball without an owner gives false.
        bool isPenalty = Game.Instance?.State == GameState.PenaltyAttacking || PratciseGame.Instance?.Mode == PratciseGameMode.PenaltyAttacking;
        bool hasBall = isPenalty || owner?.ParentTeam is { IsPlayerControlled: true };
        foreach (var button in Buttons) button.SetHasBall(hasBall);
    }
}
