using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// A free kick in a level: the ball is on its spot with the taker behind it, the camera looks over his shoulder, and the arrow aims. After
/// the kick, the level continues in open play.
/// </summary>
internal sealed class SetPieceKit
{
    private const float TakerTurn = -16, Elevation = 25;

    private readonly GameObject _ball, _taker, _camera;
    private readonly Vector3 _place;
    private readonly ShotWatcher _shot = new();
    private bool _canSwitch;

    /// <summary>Uses the layout's ballPosition, with playerPosition and cameraPosition on it.</summary>
    public SetPieceKit(LevelGround ground)
    {
        (_ball, _taker, _camera) = (ground.One("ballPosition"), ground.One("playerPosition"), ground.One("cameraPosition"));
        // Slightly to one side, so that he doesn't hide the ball.
        (_taker.Position, _taker.Angles) = (Vector3.Transform(new(0, 0, -RunUp.Length(RunUp.Short)), Geometry.Yaw(TakerTurn)), new(0, TakerTurn, 0));
        _place = _ball.WorldPosition;
        Level.PenaltyArrow?.SetScale(2);
    }

    /// <summary>Whether the level continues in open play after the kick. Otherwise the set piece remains, and only one kick is taken.</summary>
    public bool OpensPlay { get; init; } = true;
    /// <summary>The camera for the flight of the ball; by default it stays behind the taker, so that he sees what he hits.</summary>
    public int? Watches { get; init; }
    /// <summary>Where the ball is kicked from this time.</summary>
    public Vector3 Spot => _ball.WorldPosition;
    /// <summary>The kick has been taken.</summary>
    public bool IsTaken => !_canSwitch;

    private static PratciseGame Level => PratciseGame.Instance!;
    private static PlayerInputManager Hands => PlayerInputManager.Instance!;
    private static CameraFollowTarget Eye => Camera.Main!.Object.Need<CameraFollowTarget>();

    /// <summary>Resets everything for the next kick.</summary>
    /// <param name="away">How far the ball is from its usual spot this time.</param>
    public void Prepare(SoccerPlayer taker, Vector3 away = default)
    {
        _canSwitch = true;
        _shot.Reset();
        _ball.WorldPosition = _place + away;
        Level.Mode = PratciseGameMode.FreeKick;
        Level.SwitchControlledPlayer(taker, ignoreTimer: true, force: true);
        Hands.SwitchByState(GameState.FreeKick);
        Hands.PowerBooster?.SetMode(PratciseGameMode.FreeKick, GameState.Unknown);
        // In gesture mode, there is no stick to aim with.
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        Level.PenaltyArrow?.Setup(_ball.WorldPosition, 0);
        Level.SetShootingArrow(0, Elevation);
        Eye.SwitchCameraMode(Core.CameraModeFreeKick);
        Eye.SetPositionAndRotation(_camera.WorldPosition, Geometry.ToAngles(_camera.WorldRotation).Y);
        PratciseData.LayBall(_ball.WorldPosition);
        PratciseData.Put(taker, _taker);
        Ball.Instance!.UpdateOwnership(taker, force: false);
        taker.Controller?.EnableArrow(false);
        Level.ShootingArrowShow();
    }

    /// <summary>Called when the ball has been kicked. Returns whether this was the set piece itself, not a later touch.</summary>
    public bool Next()
    {
        if (!_canSwitch) return false;
        _canSwitch = false;
        // There is only this one kick, so the taker has no use for the ball any more.
        Level.MayShoot = false;
        if (OpensPlay) OpenPlay(kicks: false, followsBall: false);
        if (Watches is { } camera) Eye.SwitchCameraMode(camera);
        return true;
    }

    /// <summary>Whether the kick has led to nothing: the ball is at rest, or a player has it. Call it every frame during an attempt.</summary>
    public bool IsOver() => IsTaken && _shot.IsSpent();

    /// <summary>Ends the set piece.</summary>
    /// <param name="kicks">Whether the player may run, pass and shoot from now on. There is no stick to see if he has nothing left to do.</param>
    /// <param name="followsBall">Whether the camera follows the ball from now on.</param>
    public static void OpenPlay(bool kicks, bool followsBall = true)
    {
        Level.Mode = PratciseGameMode.Normal;
        Hands.SwitchByState(GameState.Match);
        Hands.SetupControls(pass: kicks, shoot: kicks, special: false, jumpLeft: false, jumpRight: false, move: kicks);
        if (!followsBall) return;
        Eye.SwitchCameraMode(Core.CameraModeDefault);
        Eye.SetTarget(Ball.Instance!.Object);
        Eye.ForceUpdate();
    }
}
