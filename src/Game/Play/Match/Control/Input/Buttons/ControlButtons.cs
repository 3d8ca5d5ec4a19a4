using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the labels of the buttons true: what they do depends on who has the ball.</summary>
public sealed class ControlButtons : Component
{
    public required IReadOnlyList<ControlButton> Buttons { get; init; }

    protected override void OnEnabled() => Listen(Ball.OwnerChanged, OnBallOwnerChanged);

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (!GameBase.Current.PlayerCanControl) return;
        bool isPenalty = GameBase.Current.Moment == Moment.Penalty;
        bool hasBall = isPenalty || owner?.ParentTeam is { IsPlayerControlled: true };
        foreach (var button in Buttons) button.SetHasBall(hasBall);
    }
}
