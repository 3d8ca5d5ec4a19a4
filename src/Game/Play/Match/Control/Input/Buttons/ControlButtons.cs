using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the labels of the buttons true: what they do depends on who has the ball, or is about to get it.</summary>
public sealed class ControlButtons : Component
{
    private static readonly ControlAction s_throw = new(Icon.Pass, Loc.Get("control_throw"));

    public required IReadOnlyList<ControlButton> Buttons { get; init; }
    public required ControlButton Pass { get; init; }
    public required ControlButton Shoot { get; init; }

    private PlayerInputManager _hands = null!;
    private bool _isReceiving;

    protected override void OnEnabled() => Listen(Ball.OwnerChanged, OnBallOwnerChanged);

    protected override void OnStart() => _hands = Object.Need<PlayerInputManager>();

    protected override void OnFrame()
    {
        // At a throw-in it shoots no more.
        Shoot.Face.Instead = GameBase.Current.Moment == Moment.ThrowIn ? s_throw : null;
        if (_hands.Kicks.IsReceiving == _isReceiving) return;
        _isReceiving = !_isReceiving;
        // What is pressed now is done with the ball as it comes.
        if (_isReceiving || Ball.Instance is { HasOwner: false }) foreach (var button in (ReadOnlySpan<ControlButton>)[Pass, Shoot]) button.SetHasBall(_isReceiving);
    }

    private void OnBallOwnerChanged(BallOwner? owner)
    {
        if (!GameBase.Current.PlayerCanControl) return;
        bool isPenalty = GameBase.Current.Moment == Moment.Penalty;
        bool hasBall = isPenalty || owner?.ParentTeam is { IsPlayerControlled: true };
        foreach (var button in Buttons) button.SetHasBall(hasBall);
    }
}
