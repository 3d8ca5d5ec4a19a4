using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>One part of player input. All parts know which player is controlled, where the ball is, and what is currently allowed.</summary>
internal abstract class Hand(PlayerInputManager hands)
{
    protected PlayerInputManager Hands => hands;
    protected KickHand Kicks => hands.Kicks;
    protected ChaseHand Chases => hands.Chases;

    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Camera? View => Camera.Main;
    protected AbstractController? CurrentController => hands.CurrentController;
    protected BallOwner? Player => CurrentController?.GetPlayerComponent;
    protected SoccerPlayer? Footballer => Player as SoccerPlayer;

    protected bool InputEnabled => hands.InputEnabled;
    protected AllowedControls Allowed => hands.Allowed;

    protected static bool IsPaused => Scene.IsPaused;

    protected static bool GameIsPlaying => !IsPaused && Scene.AcceptsInput;

    protected bool CanPressShootButton => InputEnabled && Allowed.Shoot && Scene.CanShoot && !Scene.LockedByKickoff;
    protected bool CanPressPassButton => Allowed.Pass && !Scene.LockedByKickoff;
    protected bool HasBall => Player is { } player && (player.HasBall || Scene.IsAtSetPiece(player));

    protected bool CanMove => Player is { CanMove: true, IsFocusing: false };
    protected bool AllowSprint => Scene.GameSettings?.AllowSprint ?? hands.AllowSprintDefault;
    protected bool IsFieldPlayer => CurrentController is { Type: FieldObjectType.FieldPlayer };
    protected bool IsKeeper => CurrentController is { Type: FieldObjectType.Goalkeeper };

    protected bool IsPenaltyDefend => InputEnabled && Scene.Moment == Moment.Save;
    protected bool MineHasBall => GameBall?.Owner is { IsPlayerControlled: true };
    /// <summary>Whether an opponent has the ball.</summary>
    protected static bool IsTheirs => GameBall is { Owner.ParentTeam.IsPlayerControlled: false };
    protected bool CanThrowIn => InputEnabled && Scene.Moment == Moment.ThrowIn && MineHasBall;
    protected bool IsCorner => InputEnabled && Scene.Moment == Moment.Corner && Scene.MayKick && MineHasBall;

    /// <summary>In a match, the key for passes finds a team-mate at a corner, throw-in or goal kick. Levels teach where the ball should go.</summary>
    protected static bool FindsMate => Scene.Moment is Moment.Corner or Moment.ThrowIn or Moment.GoalKick && Scene.Rules.ControlFollowsBall;

    /// <summary>The user's set piece is being prepared: he already sees it, but may not take it yet.</summary>
    protected bool IsPreparing => !IsPaused && !Scene.IsCovered && Scene.SetPiece is { MayKick: false, Taker: { } taker } && taker == Player;

    protected static bool IsKickIn => Scene.Moment is Moment.Penalty or Moment.GoalKick;

    protected bool CanTackle => IsFieldPlayer && CurrentController!.CanTackle && GameBall?.Owner is { } owner && owner.ParentTeam != Player!.ParentTeam;
    /// <summary>A slide needs an opponent within reach, or he would only throw himself to the ground.</summary>
    protected bool CanSlide => IsFieldPlayer && CurrentController!.CanTackle && Footballer is { CanSlideAtBall: true };

    /// <summary>A ball in a goalkeeper's hands can't be won.</summary>
    protected bool BallIsSafe => GameBall?.Owner is { Type: FieldObjectType.Goalkeeper, BallInHands: true };

    /// <summary>The user's team has kicked the loose ball itself. One that his players have only blocked, or that has hit the frame of the goal, is anyone's.</summary>
    protected static bool IsOwnKick =>
        GameBall is { HasOwner: false, WasReflected: false, WasParried: false, StruckFrame: null, PreviousOwner.ParentTeam.IsPlayerControlled: true };

    /// <summary>A player without the ball may chase it, except while a kick is being taken.</summary>
    protected bool CanChase => InputEnabled && Allowed.Chase && GameIsPlaying && IsFieldPlayer && !Scene.IsPenalty
        && (Scene.SetPiece is not { Kind: Moment.FreeKick, Taker: { } taker } || taker != Player);

    /// <summary>A moving ball can be struck first time.</summary>
    protected bool CanShootFirstTime => IsFieldPlayer && Scene.PlayRuns && GameBall is { HasOwner: false, IsMoving: true };

    /// <summary>
    /// The direction on the pitch that a direction on the screen stands for. Up is away from the camera, however steeply it looks down, so that
    /// diagonals stay diagonal.
    /// </summary>
    /// <param name="alongLines">
    /// Keys only know eight directions. They keep to the lines of the pitch while the camera turns after the ball, or nobody could run along one.
    /// </param>
    protected static Vector3 OnPitch(Vector2 way, Quaternion view, bool alongLines = false)
    {
        var right = Vector3.Transform(Vector3.UnitX, view);
        var ahead = Vector3.Normalize(Vector3.Transform(new(0, 1, 1), view) with { Y = 0 });
        if (alongLines) (right, ahead) = (NearestLine(right), NearestLine(ahead));
        return Vector3.Normalize((right * way.X + ahead * way.Y) with { Y = 0 });
    }

    /// <summary>
    /// The direction in which the user points if he aims at something he sees. When he runs, depth counts as much as width, but on the screen it is
    /// foreshortened.
    /// </summary>
    /// <param name="way">The direction on the pitch in which he runs with the same push.</param>
    /// <param name="alongLines">Whether he steers with keys.</param>
    protected static Vector3 AsSeen(Vector3 way, Vector3 from, bool alongLines = false)
    {
        if (View is not { } camera) return way;
        var view = camera.Object.WorldRotation;
        Vector3 right = OnPitch(Vector2.UnitX, view, alongLines), up = OnPitch(Vector2.UnitY, view, alongLines);
        var push = new Vector3(Vector3.Dot(way, right), Vector3.Dot(way, up), 0);
        var seen = (OnGrass(camera.WorldToScreen(from) + push, camera, from) - from) with { Y = 0 };
        return seen == default ? way : Vector3.Normalize(seen);
    }

    public static bool Sees(SoccerPlayer player) =>
        View?.WorldToViewport(player.Position) is not { } at || at is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };

    /// <summary>What a point on the screen covers, at the height of the ball.</summary>
    protected static Vector3 OnGrass(Vector3 seen, Camera camera, Vector3 ball)
    {
        var (eye, sight) = camera.ScreenToRay(new(seen.X, seen.Y));
        return FootballMath.LinePlaneIntersection(out var grass, eye, sight, Vector3.UnitY, ball) ? grass : ball;
    }

    private static Vector3 NearestLine(Vector3 way) =>
        MathF.Abs(way.X) > MathF.Abs(way.Z) ? new(MathF.Sign(way.X), 0, 0) : new(0, 0, MathF.Sign(way.Z));

    /// <summary>In gesture mode there is no stick for a player who can only turn on the spot, but keys still turn him.</summary>
    protected bool MaySteer => Allowed.Move || (Settings.Swipe && CurrentController!.LockedMovement);

    protected static Vector3 AimFrom => Arrow?.WorldPosition ?? GameBall!.Position;
    private static GameObject? Arrow => Scene.PenaltyArrow?.Object;

    /// <summary>The yaw at which the aiming arrow points there, and the direction relative to the arrow.</summary>
    protected static float YawTo(Vector3 point, out Vector3 direction)
    {
        direction = Vector3.Normalize(point - AimFrom);
        if (Arrow is { } arrow) direction = Vector3.Transform(direction, Quaternion.Conjugate(arrow.WorldRotation));
        return MathF.Atan2(-direction.Z, direction.X) / Geometry.Radians;
    }

    protected static bool IsLongGoalKick => Scene.SetPiece is { Kind: Moment.GoalKick, IsShort: false };
}
