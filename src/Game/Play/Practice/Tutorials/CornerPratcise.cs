/*
 * Runs a corner kick drill that moves on to the next of four corners with each restart. Restart
 * derives side and half from _corner, sets up teams, ball, arrow and camera, and puts
 * Pratcise.Mode to Corner. Next opens play and hands the user a player. Judge stays idle until the
 * mode is Normal, then decides through PlayOut if the layout sets useAi and through JudgeAlone
 * otherwise. CheckFlags turns a goal into a win and anything else into a loss.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A corner from each corner of the pitch in turn. Either a team-mate runs onto the ball against one defender, or no one else plays: the
/// user then takes control of the player nearest to the ball and has to score quickly.
/// </summary>
internal sealed class CornerPratcise : PratciseData
{
    /// <summary>
    /// TooFar and TooFarAlone are distances from the attacked goal, for PlayOut and JudgeAlone;
    /// Patience is compared with summed Time.Delta.
    /// </summary>
    private const float TooFar = 40, TooFarAlone = 50, Patience = 4, ArrowTurn = 22.5f, ArrowScale = 2, Elevation = 25, Clears = 0.8f;

    private SoccerPlayer[] _attackers = [], _defenders = [];
    private GameObject[] _attackerSpots = [], _defenderSpots = [];
    private bool _useAi;
    /// <summary>
    /// Runs from 0 to 3: right bottom, right top, left bottom, left top.
    /// </summary>
    private int _corner;
    /// <summary>How long the user has had to score on his own; null before he could.</summary>
    private float? _since;

    private FieldSide Side => _corner < 2 ? FieldSide.Right : FieldSide.Left;
    private StadiumCornerSide Half => _corner % 2 == 0 ? StadiumCornerSide.Bottom : StadiumCornerSide.Top;
    private static bool IsTaken => Pratcise.Mode == PratciseGameMode.Normal;
    private Vector3 Goal => Stadium.Instance!.Branka(Side).BrankarSpot;

    public override PlayRules Rules => PlayRules.LevelInPlay;

    /// <summary>
    /// Brings one player per layout spot, so a player and his spot share an index. Attacker 0 takes
    /// the corner, so the layout needs at least one attacking spot.
    /// </summary>
    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _useAi = Ground.Value("useAi") > 0;
        (_attackerSpots, _defenderSpots) = (Ground.All("attackingPositions"), Ground.All("defendingPositions"));
        (_attackers, _defenders) = (Bring(TeamA, _attackerSpots.Length), Bring(TeamB, _defenderSpots.Length));
        Pratcise.PenaltyArrow?.SetConstraintsX(-ArrowTurn, ArrowTurn);
        Pratcise.PenaltyArrow?.SetScale(ArrowScale);
    }

    public override void Restart(bool first)
    {
        // Has to come first, because Side and Half follow from it and the steps below read them.
        // After 3 it wraps to 0.
        _corner = first ? 0 : (_corner + 1) % 4;
        _since = null;
        TeamA.Setup(TeamA.ID, TeamSide.Home, Side == FieldSide.Right ? FieldSide.Left : FieldSide.Right);
        TeamB.Setup(TeamB.ID, TeamSide.Away, Side);
        var (taker, corner) = (_attackers[0], Stadium.Instance!.Corner(Side, Half));
        var spot = corner.BallPosition.WorldPosition;
        Pratcise.CornerSides = (Side, Half);
        Pratcise.Mode = PratciseGameMode.Corner;
        HandOver(taker);
        Hands.SwitchByState(GameState.Corner);
        Hands.PowerBooster?.SetMode(PratciseGameMode.Corner, GameState.Unknown);
        LayBall(spot);
        for (int i = 0; i < _defenders.Length; i++) Place(_defenders[i], _defenderSpots[i], spot);
        // Starts at 1 because the taker stands at the corner's own player position instead.
        for (int i = 1; i < _attackers.Length; i++) Place(_attackers[i], _attackerSpots[i], spot);
        Put(taker, corner.PlayerPosition);
        Ball.UpdateOwnership(taker, force: true);
        Aim(spot);
        Eye.SwitchCameraMode(Core.CameraModeCorner);
        var from = corner.CameraPosition.WorldPosition;
        // The camera faces the midpoint between the goal and the penalty spot.
        Eye.SetPositionAndRotation(from, Geometry.YawOf((Goal + Stadium.Instance.Side(Side).BallPenaltyPoint.WorldPosition) / 2 - from));
    }

    private void Aim(Vector3 spot)
    {
        float yaw = Side == FieldSide.Right ? Core.CornerKickRightAngle : Core.CornerKickLeftAngle;
        Pratcise.PenaltyArrow?.Setup(spot, Half == StadiumCornerSide.Top ? -yaw : yaw);
        // In the harder lesson, it starts turned away from his team-mates, so that the user has to aim.
        float away = (Half == StadiumCornerSide.Top) == (Side == FieldSide.Right) ? ArrowTurn : -ArrowTurn;
        // The turn is the end of the range set in Init: 22.5 at the right top and left bottom,
        // -22.5 at the other two.
        Pratcise.SetShootingArrow(_useAi ? 0 : away, Elevation);
        if (Controls.Now != PlayStyle.Gestures) Pratcise.PenaltyArrow?.Show(true, showAimLine: true);
    }

    /// <summary>The layout is for the right goal and a corner from the bottom; this mirrors it for the others.</summary>
    private void Place(SoccerPlayer who, GameObject at, Vector3 lookAt)
    {
        // For a left top corner, (30, 0, 10) becomes (-30, 0, -10). The yaw is taken from the
        // mirrored place, so he still faces the ball.
        var place = at.WorldPosition * new Vector3(Side == FieldSide.Left ? -1 : 1, 1, Half == StadiumCornerSide.Top ? -1 : 1);
        Put(who, place, Geometry.YawOf(lookAt - place));
    }

    public override void Next()
    {
        // Once the mode is Normal, a further call must not open play again or switch the user's
        // player.
        if (IsTaken) return;
        Pratcise.PenaltyArrow?.Hide();
        SetPieceKit.OpenPlay(kicks: true);
        SoccerPlayer.HandOver(TeamA.GetClosestPlayer(Ball.Target, _attackers[0], includeGoalkeeper: false));
    }

    public override void UpdateOnOwnerChanged(GameObject soccerPlayer)
    {
        // A change of owner in open play starts the count again, so the user gets the full
        // patience from there.
        if (IsTaken) _since = 0;
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut)
    {
        if (goal) Success();
        else Fail();
    }

    protected override void Judge()
    {
        if (!IsTaken) return;
        if (_useAi) PlayOut();
        else JudgeAlone();
    }

    private void JudgeAlone()
    {
        // Adding to null gives null, so the count stays off until the ball is free and can be
        // focused, or its owner changes. Until then neither limit below can fail the attempt.
        if (_since == null && !Ball.HasOwner && Ball.CanBeFocused) _since = 0;
        else _since += Time.Delta;
        // The corner itself is taken from farther away.
        if (_since >= Patience || (_since != null && Vector3.Distance(Ball.Position, Goal) >= TooFarAlone)) Fail(_since >= Patience ? Failure.Time : default);
    }

    private void PlayOut()
    {
        bool isCleared = Ball.PreviousOwner?.ParentTeam == TeamB;
        // A moving ball that no defender had last is spared, since the corner itself may still be
        // on its way from beyond this distance.
        if (!Ball.HasOwner && (isCleared || !Ball.IsMoving) && Vector3.Distance(Ball.Position, Goal) >= TooFar)
        {
            Fail(isCleared ? Failure.Lost : default);
            return;
        }
        // A loose ball that can't be focused yet is met at its target, not at its present
        // position.
        var meeting = Ball.HasOwner || Ball.CanBeFocused ? Ball.Position : Ball.Target;
        Defend(Array.Find(_defenders, defender => defender.HasBall) ?? _defenders[0]);
        if (!Ball.HasOwner && TeamA.GetClosestPlayer(meeting, _attackers[0], includeGoalkeeper: false) is { IsPlayerControlled: false } runner)
        {
            Run(runner, meeting);
        }
    }

    private void Defend(SoccerPlayer defender)
    {
        defender.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        // The dot product is at least 0 when he faces the centre of the pitch within 90 degrees:
        // at (40, 0, 0) facing (-1, 0, 0) it is 40, so he clears. Otherwise he runs towards the
        // centre with the ball.
        if (!defender.HasBall) Hunt(defender);
        else if (defender.CanShoot && Vector3.Dot(defender.Object.Forward, -defender.Position) >= 0) defender.ShootAt(Vector3.Zero, Clears);
        else Run(defender, Vector3.Zero);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        TeamB.StopAllPlayers(force: false, includeGoalkeeper: true);
    }
}
