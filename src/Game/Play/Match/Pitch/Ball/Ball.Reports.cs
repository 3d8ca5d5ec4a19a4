using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

// What the ball touches, and the events it reports to the match: at most one per frame, and each only once.
public partial class Ball
{
    private const float GroundReach = 0.5f, LowestHeight = -1, StuckAfter = 3, OutOfHands = 0.5f;
    // A shot can't be controlled within this many seconds if it is faster than this. It keeps some of its speed and may go up.
    private const float TooSoon = 0.7f, TooHard = 25, LeastBounce = 0.2f, MostBounce = 0.5f, HighestBounce = 6;
    private const float BlocksWithin = 60;
    /// <summary>The least speed at which it leaves the top of the bar. Otherwise, it could bounce there several times.</summary>
    private const float OffBar = 6;
    /// <summary>By how many degrees a leg turns it away.</summary>
    private const float LeastTurn = 30, MostTurn = 120;

    private bool _canChangeState = true, _checkCollisions, _ravaroHit, _brankarHit;
    private bool _isBehindGoal, _isInGoal, _isInAut, _brankaHit, _wasAut, _canBeAut = true;
    private BehindGoal? _behindGoalSpot;
    private Branka? _goalHit;
    private float _restTimer, _parriedAt;
    private bool _wasMoving, _canBeTakenNow, _isWithdrawn;
    /// <summary>The events already reported for this kick, one bit each.</summary>
    private int _reported;
    /// <summary>Who had the ball before it was saved or blocked. Null if it hasn't been since its launch.</summary>
    private BallOwner? _turnedAwayFrom;
    /// <summary>Who gets the goal if a shot that an opponent has deflected goes in. Null if it would be an own goal.</summary>
    private (BallOwner Shooter, int Scorer, int Assister)? _deflected;

    /// <summary>Whether the ball has bounced off a field player since its launch.</summary>
    public bool WasReflected { get; private set; }
    /// <summary>Whether a goalkeeper has parried it since its launch.</summary>
    public bool WasParried { get; private set; }
    /// <summary>The tag of the post or bar that it has hit since its launch; null for none.</summary>
    public string? StruckFrame { get; private set; }
    /// <summary>Whether it has bounced off something that stands on the pitch in a level since its launch.</summary>
    public bool WasBlocked { get; private set; }
    /// <summary>Whether the loose ball has touched the pitch.</summary>
    public bool CanBeFocused => _ravaroHit;

    /// <param name="all">Also clears a goal that has not been reported yet.</param>
    public virtual void ResetFlags(bool all)
    {
        _behindGoalSpot = null;
        StruckFrame = null;
        (_deflected, _turnedAwayFrom, _chosen, _isIntoSpace) = (null, null, null, false);
        _reported = 0;
        _canChangeState = true;
        WasParried = WasBlocked = _locked = _ravaroHit = WasReflected = _checkCollisions = _brankarHit = _isBehindGoal = _ballPassedOrShot = false;
        if (all) ResetGoalFlags();
    }

    /// <summary>Called when a reported event doesn't stop play: other events of the same kick are still reported, each kind once.</summary>
    public void StayInPlay() => _canChangeState = true;

    private bool WasReported(BallEvent what) => (_reported & 1 << (int)what) != 0;

    public void ResetGoalFlags() => _brankaHit = _isInGoal = false;

    /// <summary>A throw-in has been taken: the touchlines count again once the ball is well inside.</summary>
    public void WasAut() => _wasAut = true;

    public void BlockAut(bool block) => _canBeAut = !block;

    private static GameBase Scene => GameBase.Current;

    // ---- Triggers --------------------------------------------------------------------------------------------------

    void ITriggerListener.OnTriggerExit(Collider own, Collider other) { }

    void ITriggerListener.OnTriggerEnter(Collider own, Collider other)
    {
        // The sphere that lets players reach the ball isn't part of it: only the ball itself crosses lines.
        if (!other.IsTrigger || own == ObtainCollider) return;
        int layer = other.Object.Layer;
        var counts = Scene.BallCounts;
        if (layer == Layers.Goalkeeper && counts.HasFlag(BallSense.Gloves) && other.Object.GetInParents<SoccerPlayer>() is { } keeper) ReachKeeper(keeper);
        if (!_canChangeState) return;
        if (layer == Layers.InsideGoal && !_isInGoal && counts.HasFlag(BallSense.Goals)) EnterGoal(other);
        else if (layer == Layers.BehindGoal && !_isBehindGoal && counts.HasFlag(BallSense.Lines)) PassGoalLine(other);
        else if (layer == Layers.TouchLine && !_isInAut && _canBeAut && counts.HasFlag(BallSense.Lines)) PassTouchLine();
    }

    /// <summary>The loose ball has reached a goalkeeper, who holds or parries it.</summary>
    public void ReachKeeper(SoccerPlayer keeper)
    {
        if (_brankarHit || Owner != null || _isInGoal || _isBehindGoal) return;
        HideTargetMarker();
        if (keeper is not { Type: FieldObjectType.Goalkeeper, IsDummy: false }) return;
        if (WasParried && Time.Now - _parriedAt < OutOfHands) return;
        if (keeper.ParentTeam is { } team) GameStats.Instance?.ShotOnTarget(team.TeamSide, gkSave: true, team.Branka is { } goal && IsBoundFor(goal));
        if (keeper.Controller is IBrankarController gloves && gloves.PushAway(this) is { } away)
        {
            Parry(keeper, away);
            return;
        }
        _brankarHit = true;
        Stop();
        keeper.GiveBall(this, MayTakeWithHands(keeper), changeParent: true);
    }

    /// <summary>The goalkeeper deflects the ball without gaining possession.</summary>
    private void Parry(SoccerPlayer keeper, Vector3 velocity)
    {
        Touch(keeper);
        (WasParried, _parriedAt) = (true, Time.Now);
        _body.Velocity = velocity;
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.Parry);
        Movement.UpdateTargetPosition();
        SetBallTargetVariables(changePos: false);
        UpdateTargetMarker();
    }

    /// <summary>
    /// A goalkeeper may only use his hands in his own area, and not for a pass from his own team. A ball that he has parried, or that a
    /// team-mate has won or deflected, is no pass.
    /// </summary>
    public bool MayTakeWithHands(SoccerPlayer keeper)
    {
        bool isPass = IsPassed && !WasParried && !WasReflected;
        if (isPass && PreviousOwner?.ParentTeam is { } passer && passer == keeper.ParentTeam) return false;
        return Scene.IsPenalty || _stadium == null || keeper.ParentTeam == null || _stadium.IsInPenaltyArea(Position, keeper.ParentTeam.FieldSide);
    }

    /// <summary>In a goalkeeper's hands, which may swing back over his line as he throws.</summary>
    private bool IsSafe => Owner is { Type: FieldObjectType.Goalkeeper, BallInHands: true };

    private void EnterGoal(Collider inside)
    {
        if (WasReported(BallEvent.Goal)) return;
        HideTargetMarker();
        if (IsSafe || (Scene.IsPenalty && Owner is { Type: FieldObjectType.Goalkeeper })) return;
        _isInGoal = true;
        if (_brankarHit || inside.Object.GetInParents<Branka>() is not { } goal) return;
        _goalHit = goal;
        goal.ZadnaSiet?.AfterGoal();
        _brankaHit = true;
    }

    private void PassGoalLine(Collider behind)
    {
        if (WasReported(BallEvent.BehindGoal) || IsSafe) return;
        HideTargetMarker();
        _behindGoalSpot = behind.Object.Get<BehindGoal>();
        _isBehindGoal = true;
    }

    private void PassTouchLine()
    {
        if (Movement.LastKinematicChange == Time.Frame || WasReported(BallEvent.Out)) return;
        HideTargetMarker();
        _isInAut = true;
    }

    // ---- Contacts --------------------------------------------------------------------------------------------------

    void IContactListener.OnContact(in Contact contact)
    {
        if (!_checkCollisions || _brankaHit || _isBehindGoal || Scene.BallCounts == BallSense.None || !IsMoving) return;
        var struck = contact.Other.Object;
        if (struck.Layer == Layers.FieldPlayer && struck.GetInParents<SoccerPlayer>() is { } player)
        {
            // Off a body, a hard kick doesn't fly back as fast as it came.
            if (Scene.Rules.ShotsBounceOff && contact.Speed > TooHard) BounceOffBody(player);
            else BounceOff(player);
        }
        else if (struck.Tag is Core.PostTag or Core.BarTag) HitFrame(struck);
        else if (struck.Layer == Layers.Prop) WasBlocked = true;
        else if (Time.Frame - Movement.LastKinematicChange >= 3 && !_ravaroHit && struck.Tag == Core.RavaroTag) TouchPitch();
    }

    private void HitFrame(GameObject part)
    {
        StruckFrame = part.Tag;
        GameStats.Instance?.ShotStopped();
        bool isOnTop = part.Tag == Core.BarTag && Position.Y > part.WorldPosition.Y + PitchSize.PostRadius;
        if (isOnTop && MathF.Abs(Velocity.X) < OffBar) _body.Velocity = Velocity with { X = MathF.CopySign(OffBar, Velocity.X) };
    }

    /// <summary>The player was the last to touch the ball, but never had it.</summary>
    private void BounceOff(SoccerPlayer player)
    {
        if (IsBlock(player)) GameStats.Instance?.ShotStopped();
        Touch(player);
        WasReflected = true;
        Movement.UpdateTargetPosition();
        SetBallTargetVariables(changePos: false);
        UpdateTargetMarker();
    }

    /// <summary>Records the last player to touch the ball. A goal remains the shooter's if his shot was going in anyway.</summary>
    private void Touch(SoccerPlayer player)
    {
        if (player != PreviousOwner)
        {
            bool wasGoingIn = !WasReflected && !WasParried && StruckFrame == null && player.ParentTeam?.Branka is { IsInDanger: true };
            _deflected = wasGoingIn && PreviousOwner is { } shooter ? (shooter, ScorerId, AssisterId) : null;
        }
        _turnedAwayFrom ??= PreviousOwner;
        // Now it is anyone's again. Otherwise, a player who has lost the header would run into the ball instead of taking it.
        _wonInTheAir = null;
        UpdateOwnership(player, force: true);
        UpdateOwnership(null, force: true);
    }

    /// <summary>Whether he stops an opponent's shot at his goal. Farther out, it was a clearance.</summary>
    private bool IsBlock(SoccerPlayer player) =>
        !IsPassed && PreviousOwner is { ParentTeam: { } shooters } && shooters != player.ParentTeam
            && ((shooters.Goal - Position) with { Y = 0 }).Length() < BlocksWithin;

    /// <summary>
    /// Whether a shot reaches an opponent too soon and too hard for him to control it. He can only get in its way.
    /// </summary>
    public bool IsTooHardFor(SoccerPlayer player) =>
        Scene.Rules.ShotsBounceOff && !IsPassed && _flightTimer < TooSoon && Speed > TooHard
            && PreviousOwner is { } shooter && shooter.ParentTeam != player.ParentTeam;

    /// <summary>Seconds since it was last played.</summary>
    public float FlightTime => _flightTimer;

    /// <summary>The shot bounces off him and stays in play.</summary>
    public void BounceOffBody(SoccerPlayer player)
    {
        var side = Vector3.Normalize((Position - player.Position) with { Y = 0 });
        var velocity = Velocity with { Y = 0 };
        velocity -= 2 * Math.Min(0, Vector3.Dot(velocity, side)) * side;
        _body.Velocity = velocity * Chance.Range(LeastBounce, MostBounce) + Vector3.UnitY * Chance.Range(0, HighestBounce);
        _cannotCatchTimer = 0;
        BounceOff(player);
    }

    /// <summary>Whether an opponent has kicked it hard, and nobody has touched it since. A ball that he has only won rolls more slowly.</summary>
    public bool IsKickOfOpponent(BallOwner player) => Scene.Rules.ShotsBounceOff && IsMoving && !WasReflected && !WasParried
        && Speed > TooHard && PreviousOwner is { } kicker && kicker.ParentTeam != player.ParentTeam;

    /// <summary>It passes a player so closely that he turns it away to the side.</summary>
    /// <param name="beside">The way from him to the ball as it passes.</param>
    public void Deflect(SoccerPlayer player, Vector3 beside)
    {
        var course = Velocity with { Y = 0 };
        float side = Vector3.Dot(Vector3.Cross(course, beside), Vector3.UnitY) < 0 ? -1 : 1;
        var turned = Vector3.Transform(course, Geometry.Yaw(side * Chance.Range(LeastTurn, MostTurn)));
        _body.Velocity = turned * Chance.Range(LeastBounce, MostBounce) + Vector3.UnitY * Chance.Range(0, HighestBounce);
        _cannotCatchTimer = 0;
        BounceOff(player);
    }

    /// <summary>A ground pass never leaves the grass, so it never triggers a ground contact.</summary>
    private bool RollsUnnoticed => !_ravaroHit && _checkCollisions && Time.Frame - Movement.LastKinematicChange >= 3 && Movement.IsRolling;

    private void TouchPitch()
    {
        _ravaroHit = true;
        HideTargetMarker();
    }

    // ---- Reports ---------------------------------------------------------------------------------------------------

    protected override void OnLateFrame()
    {
        if (Report() || !IsMoving) return;
        if (_cannotCatchTimer < CannotCatchTimeout && (_cannotCatchTimer += Time.Delta) >= CannotCatchTimeout) _canBeTakenNow = true;
        _checkCollisions = true;
    }

    private void WatchLines(StadiumField field)
    {
        float line = field.Height, away = MathF.Abs(Position.Z);
        // A throw may also land outside.
        if (_wasAut && !_canBeAut && (away < line - 1 || Owner != null || _ravaroHit)) (_wasAut, _canBeAut) = (false, true);
        // A player standing outside has received the ball, so it jumped over the line to his feet.
        if (Owner is { BallInHands: false } && away > line + 1 && _canChangeState && !_isInAut && _canBeAut && Scene.BallCounts.HasFlag(BallSense.Lines))
        {
            PassTouchLine();
        }
        // Here, HasFlag would allocate in every frame.
        if (Owner == null && IsMoving && _canChangeState && _reported == 0 && (Scene.BallCounts & BallSense.Lines) != 0) FindOutside(field);
    }

    /// <summary>A ball kicked or won on the line itself may already be in the zone behind it, which it would have to enter to be noticed.</summary>
    private void FindOutside(StadiumField field)
    {
        const float beyond = 2;
        if (MathF.Abs(Position.Z) > field.Height + beyond && !_isInAut && _canBeAut)
        {
            PassTouchLine();
        }
        else if (MathF.Abs(Position.X) > field.Width + beyond && !_isBehindGoal && !_isInGoal)
        {
            var goal = _stadium!.Branka(Position.X < 0 ? FieldSide.Left : FieldSide.Right);
            if (MathF.Abs(Position.Z) < goal.Width / 2 + beyond) return;
            HideTargetMarker();
            (_isBehindGoal, _behindGoalSpot) = (true, goal.Object.GetInChildren<BehindGoal>());
        }
    }

    private bool Report()
    {
        if (_stadium?.Field is { } field) WatchLines(field);
        return (_brankaHit && Report(BallEvent.Goal, _goalHit))
            || (_isBehindGoal && Report(BallEvent.BehindGoal, _behindGoalSpot?.Branka))
            || (_isInAut && Report(BallEvent.Out, null));
    }

    private bool Report(BallEvent what, Branka? goal)
    {
        if (!Scene.CanReport(what)) return false;
        var behind = _behindGoalSpot;
        _canChangeState = false;
        _reported |= 1 << (int)what;
        if (what == BallEvent.Goal)
        {
            (_brankaHit, _goalHit) = (false, null);
            if (Owner == null && _deflected is { } shot) (PreviousOwner, ScorerId, AssisterId) = shot;
        }
        else if (what == BallEvent.BehindGoal) _isBehindGoal = false;
        else _isInAut = false;
        Scene.OnBallReport(new(what, goal, behind, Owner ?? PreviousOwner));
        return true;
    }

    // ---- Rest ------------------------------------------------------------------------------------------------------

    /// <summary>Called if the player who touches the ball can't play it yet. He takes it as soon as he can if it is still next to him.</summary>
    internal void OfferSoon() => _canBeTakenNow = true;

    /// <summary>
    /// Briefly disables the ball's reach when it has come to rest or may be taken again, so that a player who was already there triggers it again.
    /// </summary>
    private void OfferAgain()
    {
        if (_isWithdrawn)
        {
            (_isWithdrawn, ObtainCollider.Enabled) = (false, true);
        }
        else if ((_canBeTakenNow || (_wasMoving && !IsMoving)) && Owner == null && ObtainCollider.Enabled)
        {
            (_isWithdrawn, ObtainCollider.Enabled) = (true, false);
        }
        (_canBeTakenNow, _wasMoving) = (false, IsMoving);
    }

    protected override void OnPhysicsStep()
    {
        OfferAgain();
        if (!IsMoving) return;
        Tire();
        if (Position.Y < LowestHeight)
        {
            Stop();
            SetPosition(Position, useDefaultY: true);
            Scene.OnBallReport(new(BallEvent.AtRest, null, null, PreviousOwner));
            return;
        }
        if (RollsUnnoticed) TouchPitch();
        if (!_body.IsAsleep) return;
        // A ball asleep on the net or the bar isn't on the pitch; after a while it counts as at rest anyway.
        _restTimer += Time.Delta;
        if (_restTimer < StuckAfter && !PhysicsWorld.Ray(Position, -Vector3.UnitY, GroundReach, out _, Layers.Mask(Layers.Pitch))) return;
        Stop();
        Scene.OnBallReport(new(BallEvent.AtRest, null, null, PreviousOwner));
    }
}
