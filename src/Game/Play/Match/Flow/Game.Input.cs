using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Player input at set pieces.
public partial class Game
{
    // A penalty flies under the bar at any power.
    private const float FirstElevation = 25, PenaltyElevation = 18;
    /// <summary>How far in front of a thrower the arrow begins, so that it doesn't cross his back.</summary>
    private const float BeforeThrower = 5;

    private static PlayerInputManager? PlayerInput => PlayerInputManager.Instance;

    public override bool AcceptsInput => !IsReplaying && (IsPlaying || SetPiece is { MayKick: true } or { Kind: Moment.Save });

    private void PrepareInput(SoccerPlayer player, GameState layout)
    {
        SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        PlayerInput?.Show();
        // The player who brings the ball back into play can't do anything else.
        PlayerInput?.SwitchByState(layout is GameState.ThrowIn or GameState.BrankarKickIn ? GameState.Corner : layout);
        if (layout == GameState.PenaltyAttacking)
        {
            PlayerInput?.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        }
        // With gestures, the stick would only turn an arrow that no gesture follows.
        if (Settings.Swipe && (IsStandardTaker(player) || layout == GameState.PenaltyDefending)) PlayerInput?.Joystick?.Object.Active = false;
        PlayerInput?.SetSwipeClampType(layout is GameState.BrankarKickIn or GameState.PenaltyAttacking ? SwipeClampType.DownUp : SwipeClampType.None);
        PlayerInput?.PowerBooster?.SetMode(PratciseGameMode.Unknown, layout);
        if (IsStandardTaker(player)) Aim(player, layout);
    }

    /// <summary>Until the user turns it, the arrow at a corner points to a place in front of the goal this far from the halfway line.</summary>
    private const float CrossedTo = PitchSize.GoalLine - 14;

    private void Aim(SoccerPlayer taker, GameState layout)
    {
        if (PenaltyArrow is not { } arrow || SetPiece is not { } piece) return;
        var at = Ball.Position;
        float aside = 0;
        // The camera looks over the shoulder of the thrower, who has the ball in his hands.
        arrow.SetLength(layout == GameState.BrankarKickIn ? 1.65f : 3, ahead: layout == GameState.ThrowIn ? BeforeThrower : 0);
        switch (layout)
        {
            case GameState.ThrowIn:
                at.Z += at.Z > 0 ? -0.2f : 0.2f;
                // Free team-mates are often near the touchline.
                arrow.SetConstraintsX(-60, 60);
                arrow.Setup(at, taker.Object.Angles.Y - 90);
                aside = Geometry.AngleBetween(taker.Object.Angles.Y, Geometry.YawOf(PlanThrowIn(taker).Spot - taker.Position));
                break;
            case GameState.Corner:
                arrow.SetConstraintsX(-22.5f, 22.5f);
                float yaw = piece.Side == FieldSide.Left ? Core.CornerKickLeftAngle : Core.CornerKickRightAngle;
                if (piece.Corner == StadiumCornerSide.Top) yaw = -yaw;
                arrow.Setup(at, yaw);
                aside = Geometry.AngleBetween(yaw + 90, Geometry.YawOf(new Vector3(MathF.CopySign(CrossedTo, at.X), 0, 0) - at));
                break;
            case GameState.BrankarKickIn:
                arrow.SetConstraintsX(-26.5f, 26.5f);
                arrow.Setup(at, piece.Side == FieldSide.Right ? 180 : 0);
                break;
            default:
                arrow.Setup(at, piece.Side == FieldSide.Left ? 180 : 0);
                break;
        }
        SetShootingArrow(aside, layout == GameState.PenaltyAttacking ? PenaltyElevation : FirstElevation);
        if (Controls.Now != PlayStyle.Gestures) ShowShootingArrow();
    }

    private void ResetInput()
    {
        if (PlayerInput is not { } input) return;
        input.ResetSwipeClampType();
        input.Show();
        input.SwitchByState(State);
        input.PowerBooster?.SetMode(PratciseGameMode.Unknown, State);
    }
}
