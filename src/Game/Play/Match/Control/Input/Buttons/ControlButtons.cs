using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Keeps the labels of the buttons up to date: what they do depends on who has the ball, or is about to get it.</summary>
internal sealed class ControlButtons : Component
{
    private static readonly ControlAction
        s_throw = new(Icon.Pass, Loc.Get("control_throw")), s_punt = new(Icon.Boot, Loc.Get("control_punt")), s_cross = new(Icon.Boot, Loc.Get("control_cross")),
        s_sprint = new(Icon.Sprint, Loc.Get("control_sprint"));

    public required ControlButton[] Buttons { get; init; }
    public required ControlButton Pass { get; init; }
    public required ControlButton Shoot { get; init; }

    protected override void OnFrame()
    {
        var scene = GameBase.Current;
        var piece = scene.SetPiece;
        bool hasBall = piece is { Kind: not Moment.Save, Taker: { } taker }
            ? taker.ParentTeam is { IsPlayerControlled: true }
            : Ball.Instance?.Owner?.ParentTeam is { IsPlayerControlled: true };
        // A ball that he is about to reach can be played first time.
        var kicks = PlayerInputManager.Instance?.Kicks;
        foreach (var button in Buttons)
        {
            button.SetHasBall(hasBall || (button == Shoot && kicks is { AwaitsShot: true })
                || (button == Pass && kicks is { AwaitsPass: true }));
        }
        bool isInKeepersHands = scene.ControlledPlayer is { Type: FieldObjectType.Goalkeeper, BallInHands: true };
        Shoot.Face.Instead = scene.Moment == Moment.ThrowIn ? s_throw : isInKeepersHands ? s_punt
            : kicks is { IsCross: true } ? s_cross : null;
        if (PlayerInputManager.Instance is not { } hands) return;
        hands.SpecialButton.Face.Stamina = hands.SwipeSpecialButton.Face.Stamina = hands.Stamina;
        // Far from an opponent's ball, a tap does nothing. Levels tell the user to look for the button before he is close.
        hands.SpecialButton.Face.Instead = !hasBall && scene.Rules.ControlFollowsBall && !hands.Chases.MaySlide ? s_sprint : null;
    }
}
