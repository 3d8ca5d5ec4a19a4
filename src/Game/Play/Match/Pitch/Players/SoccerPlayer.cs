using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// A footballer on the pitch. Everything he does with the ball has two halves: an order locks him and starts an animation, and on the frame
/// of contact the animation calls back to complete the action.
/// </summary>
public partial class SoccerPlayer : BallOwner
{
    /// <summary>How far away a ball has to be for a player to sprint to it.</summary>
    public const float SprintsFrom = 14;
    private const float TackleTimeout = 0.3f;
    // In units. An opponent is in his way if he stands in a strip in front of him that becomes wider.
    private const float ClearFrom = 90, ClearLength = 16, FreeLength = 20, OpenLength = 35, ClearWidth = 2.5f, ClearSpread = 0.25f;

    private Vector3 _lastPosWithBall;
    private float _cannotTackleTime;
    private bool _isThrowIn, _isPasee;
    private TeamPlayerDefinition? _playerDef;

    /// <summary>Raised when his state has changed.</summary>
    public Signal LocalPlayerChanged { get; } = new();

    public PlayerState State { get; private set; }
    public TeamPlayerDefinition? PlayerDef => _playerDef;
    public bool IsSelected { get; private set; }
    public void SetIsSelected(bool selected) => IsSelected = selected;

    protected static GameBase Scene => GameBase.Current;
    protected static Ball? GameBall => Ball.Instance;
    protected static Stadium? Stadium => Stadium.Instance;

    public override int ID => _playerDef?.PlayerId ?? 0;
    protected float DefaultY => Controller?.DefaultY ?? 0;

    private static bool AllowSprint => Scene.GameSettings is { AllowSprint: true };
    /// <summary>The ball can't be taken from a player who is holding it in his hands.</summary>
    private static bool HoldsInHands(BallOwner player) => player is { Type: FieldObjectType.Goalkeeper, BallInHands: true };

    protected override void OnCreated()
    {
        base.OnCreated();
        _regions = Get<Regions>();
        _ai = Get<AI.v1.AIController>();
        SetIsPlayerControlled(false);
    }

    /// <summary>The distance he covers in this many seconds at his current speed.</summary>
    public Vector3 RunsOn(float seconds) => Object.Forward * ((Controller?.RealAvgSpeed ?? 0) * seconds);

    // ---- What he may do now ----------------------------------------------------------------------------------------

    public override bool CanMove => (!IsLocked || Controller is { IsSpecialMove: true }) && !(HasBall && Type == FieldObjectType.Goalkeeper && Scene.Moment == Moment.Save);

    public override bool CanTackle => !IsLocked && !_isThrowIn && Time.Now >= _recoversAt && !FollowsThrough;
    public bool CanSpecialMove => !IsLocked;
    public override bool CanBeTackled => !IsLocked && !_isThrowIn && _cannotTackleTime >= TackleTimeout;
    public override bool CanBeFocused => !_isThrowIn;
    public override bool CanShoot => !IsLocked;
    public override bool CanPass => !IsLocked;

    /// <summary>
    /// Whether he keeps facing an opponent on the ball who comes towards him. That makes him slower, so he doesn't while he chases him.
    /// </summary>
    public virtual bool FacesCarrier => IsPlayerControlled && !IsFocusing;

    /// <summary>Whether he is after the ball. He turns to it as sharply as he can, even if that costs him speed.</summary>
    public virtual bool ChasesBall => IsPlayerControlled && IsFocusing;

    /// <summary>Whether he is near the goal and no field player is in his way.</summary>
    public bool HasClearWay => ParentTeam is { } team && GroundDistance(team.Goal, Position) <= ClearFrom && HasSpace(team.Goal - Position, ClearLength);

    /// <summary>Whether there is nothing but grass on the long way to the goal, as on a counter-attack.</summary>
    protected bool HasOpenGrass => ParentTeam is { } team && HasSpace(team.Goal - Position, OpenLength);

    /// <summary>Whether he can kick the ball ahead and run after it, because no opponent is close to that way.</summary>
    public bool CanRunFreely(Vector3 way) => HasSpace(way, FreeLength);

    /// <summary>Whether he kicks the ball as far ahead as he can when he sprints with it, and not just far enough.</summary>
    public virtual bool BurstsAway => true;

    private bool HasSpace(Vector3 way, float needed)
    {
        way.Y = 0;
        float length = way.Length();
        if (length == 0 || ParentTeam is not { } team || Scene.OtherTeam(team) is not { } others) return false;
        foreach (var enemy in others.Players)
        {
            if (enemy is null or { Type: FieldObjectType.Goalkeeper }) continue;
            var there = (enemy.Position - Position) with { Y = 0 };
            float along = Vector3.Dot(there, way) / length;
            if (along > 0 && along < needed && (there - way * (along / length)).Length() < ClearWidth + along * ClearSpread) return false;
        }
        return true;
    }

    /// <summary>Whether he has only the goalkeeper left to beat, so that he neither passes nor stops before he can shoot.</summary>
    public bool IsThrough => HasClearWay && IsPastDefence;

    /// <summary>Whether all opponents but the goalkeeper are farther from their goal than he is.</summary>
    public bool IsPastDefence
    {
        get
        {
            if (ParentTeam is not { } team || Scene.OtherTeam(team) is not { } others) return false;
            float left = GroundDistance(team.Goal, Position);
            foreach (var enemy in others.Players)
            {
                if (enemy is { Type: not FieldObjectType.Goalkeeper } && GroundDistance(team.Goal, enemy.Position) < left) return false;
            }
            return true;
        }
    }

    /// <summary>Whether a pass is on its way to him.</summary>
    public bool IsPasee => _isPasee;
    /// <summary>Whether a pass has only just reached this computer player in the air, so that he can head it or take it first time.</summary>
    protected bool TakesFromAir { get; private set; }
    public void SetIsPasee() => _isPasee = true;
    /// <summary>Whether he is a goalkeeper to whom a team-mate has just passed.</summary>
    internal bool ComesForPassBack =>
        _isPasee && Type == FieldObjectType.Goalkeeper && GameBall is { HasOwner: false, IsPassed: true } ball && ball.PreviousOwner != this && ball.PreviousOwner?.ParentTeam == ParentTeam;
    /// <summary>A team-mate gets there sooner.</summary>
    public void StopExpecting()
    {
        _isPasee = false;
        Controller?.LockOnBall(false);
    }

    public void ChangeState(PlayerState state) => ChangeState(state, force: false);

    public virtual void ChangeState(PlayerState state, bool force)
    {
        if (!force && state == State) return;
        State = state;
        LocalPlayerChanged.Raise();
    }

    /// <summary>Unlocks him after the animation of an action has been interrupted.</summary>
    public void SafeUnlock()
    {
        if (!IsLocked) return;
        Lock(false);
        Ball?.Unlock(this);
    }

    // ---- Taking the ball -------------------------------------------------------------------------------------------

    public override void GiveBall(Ball? ball, bool toHands = false, bool changeParent = true, Action? callback = null)
    {
        if (Type == FieldObjectType.Goalkeeper) GiveBallToKeeper(ball, toHands, changeParent);
        else GiveBallToFieldPlayer(ball, toHands, changeParent);
        _lastPosWithBall = Position;
    }

    private void GiveBallToKeeper(Ball? ball, bool toHands, bool changeParent)
    {
        float height = ball?.Position.Y ?? 0;
        TakeBall(ball, toHands, changeParent);
        Controller?.GiveBall(HasBall, toHands);
        if (ball != null && Scene.Moment == Moment.Save && Controller is IBrankarController keeper && !Controller.IsAnimating) keeper.GrabBall(height);
        if (HasBall && (Scene.IsPenalty || (Scene.IsPlaying && ParentTeam is { IsPlayerControlled: false }))) Scene.SetGoalKeeperHasBall();
    }

    private void GiveBallToFieldPlayer(Ball? ball, bool toHands, bool changeParent)
    {
        _isThrowIn = TakesFromAir = false;
        _cannotTackleTime = 0;
        if (!IsPlayerControlled && ball != null) TakesFromAir = ball is { IsPassed: true, CanBeFocused: false };
        TakeBall(ball, toHands, changeParent);
        Controller?.GiveBall(ball != null, toHands);
    }

    private void TakeBall(Ball? ball, bool toHands, bool changeParent)
    {
        base.GiveBall(ball, toHands, changeParent);
        if (ball != null && changeParent) Controller?.ChangeBallAnchor(toHands);
    }
}
