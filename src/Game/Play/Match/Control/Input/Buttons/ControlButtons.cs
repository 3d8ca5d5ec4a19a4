using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the labels of the buttons true: what they do depends on who has the ball.</summary>
public sealed class ControlButtons : Component
{
    private static readonly ControlAction s_throw = new(Icon.Pass, Loc.Get("control_throw"));

    public required IReadOnlyList<ControlButton> Buttons { get; init; }
    public required ControlButton Pass { get; init; }
    public required ControlButton Shoot { get; init; }

    protected override void OnEnabled() => Listen(Ball.OwnerChanged, OnBallOwnerChanged);

    protected override void OnFrame()
    {
        Pass.Face.IsReceiving = Shoot.Face.IsReceiving = PlayerInputManager.Instance is { Kicks.IsReceiving: true };
        Shoot.Face.Instead = GameBase.Current.Moment == Moment.ThrowIn ? s_throw : null;
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (!GameBase.Current.PlayerCanControl) return;
        bool isPenalty = GameBase.Current.Moment == Moment.Penalty;
        bool hasBall = isPenalty || owner?.ParentTeam is { IsPlayerControlled: true };
        foreach (var button in Buttons) button.SetHasBall(hasBall);
    }
}
