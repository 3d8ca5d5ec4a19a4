using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// The first half of every action: an order that locks the player and starts his animation.
public partial class SoccerPlayer
{
    private const float UsualShotPower = 0.65f, SwipeReach = 5;
    /// <summary>Up to this far from where a throw lands, its receiver waits for it.</summary>
    private const float WaitsForThrow = 4;

    /// <summary>What he is about to do with the ball.</summary>
    private Kick _kick;
    private bool _isHurried;

    private void LockBall(Ball? ball)
    {
        Lock(true);
        ball?.Lock(this);
    }

    // ---- Passing ---------------------------------------------------------------------------------------------------

    /// <summary>How far he can head the ball, and the cosine of the largest angle by which a team-mate may be off the direction meant.</summary>
    private const float LongestHeader = 20 * PitchSize.PerMetre, InHeadersWay = 0.7f;
    /// <summary>How far beyond that a team-mate may be who comes to meet the ball.</summary>
    private const float ComesForHeader = 8;

    public void PassBall(Vector3 position, float power = 1) => PassBall(new Kick(KickKind.Pass, position, power));

    private bool IsTooFarToHead(Vector3 place) =>
        !BallInHands && Ball is { } ball && ball.Position.Y > BodyPose.Chin && GroundDistance(Position, place) > LongestHeader;

    /// <summary>Whether he brings a high ball down before he plays it there: he couldn't head it that far, and no opponent is close enough to hurry him.</summary>
    internal bool BringsDownFor(Vector3 place) => IsTooFarToHead(place) && PressureOfNearest == 0;

    /// <summary>Where a header that was meant for a place too far away lands.</summary>
    private Vector3 HeadedTowards(Vector3 place) => Position + LongestHeader * Vector3.Normalize((place - Position) with { Y = 0 });

    /// <summary>The team-mate in that direction who gets the header instead. If there is none in range, one has to run to it.</summary>
    private (SoccerPlayer? Mate, Vector3 Place) MateInHeadersWay(Vector3 place)
    {
        var end = HeadedTowards(place);
        var mate = ParentTeam?.Least((By: this, End: end), static (header, mate) =>
        {
            Vector3 way = (mate.Position - header.By.Position) with { Y = 0 }, meant = (header.End - header.By.Position) with { Y = 0 };
            bool isInReach = way.Length() <= LongestHeader + ComesForHeader && Vector3.Dot(way, meant) > InHeadersWay * way.Length() * LongestHeader;
            return isInReach && mate.Type == FieldObjectType.FieldPlayer && mate.Controller?.IsDown == false ? GroundDistance(mate.Position, header.End) : float.PositiveInfinity;
        });
        return mate is null ? (NearestMate(end, this), end) : (mate, mate.Position);
    }

    /// <param name="overridePassPosition">Passes to a point ahead of the team-mate instead of to his feet.</param>
    /// <param name="isChosen">Whether the user has chosen that very point.</param>
    public void PassBall(SoccerPlayer? pasee, bool overridePassPosition, Vector3 pass, float power = 1, bool isChosen = false)
    {
        var place = overridePassPosition || pasee is null ? pass : pasee.Position;
        if (pasee is not null && IsTooFarToHead(place)) ((pasee, place), isChosen) = (MateInHeadersWay(place), false);
        if (!Expects(pasee)) return;
        var aim = place with { Y = BallHeight };
        PassBall(new Kick(KickKind.Pass, aim, power, Receiver: pasee, Target: isChosen ? aim : null));
    }

    /// <summary>Another team-mate gets the pass that he has already begun.</summary>
    internal void PassInstead(SoccerPlayer mate, Vector3 place)
    {
        if (Expects(mate)) _kick = _kick with { Aim = place with { Y = BallHeight }, Receiver = mate };
    }

    private void PassBall(in Kick pass)
    {
        (_kick, _passedAt, _isLateKick) = (pass, Time.Now, false);
        LockBall(Ball);
        Ball?.SetIsPassed(true);
        var target = pass.Aim!.Value;
        Controller?.PassAnim(target, Geometry.AngleBetween(Geometry.YawOf(Object.Forward), Geometry.YawOf(target - Position)));
        ChangeState(PlayerState.Passing);
    }

    /// <summary>Up to this far from the goal, a ball from the wing into the penalty area is a cross.</summary>
    private const float CrossesFrom = 75;

    /// <summary>Whether a place is beside the opponents' penalty area, or not far from it.</summary>
    public bool IsOnWing(Vector3 place) => ParentTeam is { } team && MathF.Abs(place.Z) > PitchSize.PenaltyAreaWidth / 2 && Vector3.Distance(place, team.Goal) < CrossesFrom;

    public void ThrowBall(Vector3 position) => ThrowBall(new Kick(KickKind.Throw, position));

    /// <param name="spot">Where he should catch it, by default where he stands.</param>
    public void ThrowBall(SoccerPlayer? pasee, Vector3? spot = null)
    {
        if (Expects(pasee)) ThrowBall(new Kick(KickKind.Throw, (spot ?? pasee!.Position) with { Y = BallHeight }, Receiver: pasee));
    }

    private void ThrowBall(in Kick pass)
    {
        _isThrowIn = true;
        _kick = pass;
        LockBall(Ball);
        Controller?.ThrowAnim(pass.Aim ?? default, start: false);
        ChangeState(PlayerState.Passing);
        if (!IsPlayerControlled) return;
        Scene.PenaltyArrow?.Hide();
        if (GameBall is { } ball) SendReceiver(AimOf(pass, ball));
    }

    /// <summary>The team-mate who will get the user's throw sets off at once. If he waited until it is in the air, he would often be too late.</summary>
    private void SendReceiver(Vector3 landing)
    {
        if (NearestMate(landing, this) is not { } mate || GroundDistance(mate.Position, landing) <= WaitsForThrow) return;
        mate.Controller?.MovePlayerTo(landing, AllowSprint, isDirection: false);
    }

    private static float BallHeight => GameBall?.Movement.DefaultY ?? Core.BallZeroY;

    /// <summary>Prepares the team-mate to receive the ball.</summary>
    private bool Expects(SoccerPlayer? pasee)
    {
        if (!HasBall || pasee is null) return false;
        // The passer may have been tackled before his last pass, and then its receiver is still waiting.
        foreach (var mate in ParentTeam?.Players ?? [])
        {
            if (mate is { IsPasee: true }) mate.StopExpecting();
        }
        pasee.SetIsPasee();
        return true;
    }

    // ---- Shooting --------------------------------------------------------------------------------------------------

    /// <summary>A kick out of a goalkeeper's hands or from the ground, or any kick by the user.</summary>
    public void ShootBall(Vector3 position, bool fromGround, float power = 1)
    {
        if (!HasBall && !fromGround) return;
        if (!IsPlayerControlled && HasBall && !BallInHands)
        {
            Controller?.ResetRotation();
            ShootAt(position, power);
            return;
        }
        _kick = new(KickKind.Shot, position, power);
        LockBall(GameBall);
        Controller?.ShootBall(position, fromGround);
        Scene.RunUpStarted(this);
    }

    public void ShootAt(Vector3 position, float power) => ShootAt(new Kick(KickKind.Shot, position, power));

    /// <param name="shot">Aimed at a point.</param>
    public void ShootAt(in Kick shot) => StartShot(shot, shot.Aim!.Value);

    /// <summary>Shoots at the opponents' goal.</summary>
    public void ShootBall(float shotPow = UsualShotPower)
    {
        if (Stadium is { } stadium && ParentTeam is { } team) ShootAt(stadium.Side(Opposite(team.FieldSide)).GoalShootPoint.WorldPosition, shotPow);
    }

    /// <param name="swipe">Aimed in a direction.</param>
    public void SwipeShootBall(in Kick swipe) => StartShot(swipe, ((GameBall?.Position ?? Position) + SwipeReach * swipe.Aim!.Value) with { Y = DefaultY });

    private static FieldSide Opposite(FieldSide side) => side == FieldSide.Left ? FieldSide.Right : FieldSide.Left;

    /// <summary>Where this kick out of the goalkeeper's hands would land.</summary>
    internal Vector3? LandingOf(in Kick punt) => GameBall is { } ball ? Clear(punt, ball).Aim : null;

    /// <summary>The same for the kick that he has begun.</summary>
    internal Vector3? KickLands => LandingOf(_kick);

    /// <summary>Whether a shot now would be less accurate because he sprints. The user can let go of the key for that to steady his player.</summary>
    internal bool IsHurried => SprintsLoosely && (!IsPlayerControlled || Controller is { IsSprinting: true });

    /// <summary>Whether he shoots the ball as it arrives.</summary>
    internal bool ShootsFirstTime => _kick.IsFirstTime;

    private void StartShot(in Kick shot, Vector3 towards)
    {
        if (!HasBall && Scene.Moment is Moment.Open or Moment.ThrowIn) return;
        if (Scene.Moment == Moment.ThrowIn)
        {
            // The user has aimed with the arrow.
            ThrowBall(shot with { How = KickKind.Throw, Aim = IsPlayerControlled ? null : towards });
        }
        else if (Scene.SetPiece != null)
        {
            if (!Scene.MayKick) return;
            _kick = shot;
            if (!Scene.IsPenalty) GameBall?.SetIsPassed(true);
            Controller?.PenaltyAnim();
            if (Scene.IsPenalty) Scene.RunUpStarted(this);
            // He would run over it.
            if (IsPlayerControlled && Scene.Moment is Moment.Penalty or Moment.FreeKick) Scene.PenaltyArrow?.Hide();
        }
        else
        {
            (_kick, _isHurried, _isLateKick) = (shot, IsHurried, false);
            Controller?.ShootAnim(towards);
        }
        LockBall(GameBall);
        ChangeState(PlayerState.Shooting);
    }

    // ---- Goal kicks and tricks -------------------------------------------------------------------------------------

    /// <summary>A goal kick in the direction of the arrow.</summary>
    public void BrankarKickinShootBall(float power) => KickIn(new(KickKind.Shot, null, power));

    /// <summary>A goal kick to a point.</summary>
    public void BrankarKickinShootBall(Vector3 position) => KickIn(new(KickKind.Pass, position));

    private void KickIn(in Kick kick)
    {
        if (Controller is not { } controller || GameBall is not { } ball) return;
        var kicker = controller.GetPlayerComponent;
        kicker.GiveBall(null);
        kicker.Lock(true);
        ball.Lock(this);
        _kick = kick;
        controller.PenaltyAnim();
        Scene.RunUpStarted(this);
    }

    public void SpecialMove()
    {
        if (Controller?.SpecialMoveAnim() != true) return;
        Lock(true);
        if (!IsPlayerControlled || ParentTeam is not { } team) return;
        foreach (var opponent in Scene.OtherTeam(team)?.Players ?? []) opponent?.SeeTrick(this);
    }

    /// <summary>Called when the user's player begins a trick.</summary>
    protected virtual void SeeTrick(SoccerPlayer dribbler) { }
}
