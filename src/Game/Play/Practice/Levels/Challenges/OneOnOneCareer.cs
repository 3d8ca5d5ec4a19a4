using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One on one between two small goals, for a ball that no one has at the start.</summary>
internal sealed class OneOnOneCareer : DailyChallengePratcise
{
    private const int HisGoal = 1, OwnGoal = -1, Pitch = -2;
    private const float ShootsFrom = 20, Wide = 3, Sky = 100, StopsAfter = 0.15f;
    /// <summary>Distance at which the opponent starts to wait, how far in front of the player he stays, and for how many seconds.</summary>
    private const float Near = 7, Before = 3, ShortWait = 0.5f, LongWait = 1.2f;
    private static readonly Vector3 s_ball = new(-10, 0, 0);

    private GameObject _playerSpot = null!, _enemySpot = null!, _playerGoal = null!, _enemyGoal = null!;
    private PratciseCheckpoint _pitch = null!;
    private bool _lunges;
    private int _beaten;
    private float _patience;

    /// <summary>If tricks didn't need a pause, the ball could never be won from the player.</summary>
    public override PlayRules Rules { get; } = PlayRules.Level with { TricksTire = true };

    private SoccerPlayer Player => Players[0];
    private SoccerPlayer Opponent => Enemies[0];

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        (_playerSpot, _enemySpot) = (Ground.One("playerPos"), Ground.One("enemyPos"));
        (_playerGoal, _enemyGoal, _pitch) = (Ground.One("playerGoal"), Ground.One("enemyGoal"), Ground.Zone("zoneCheckpoint"));
        // A ball flicked over a player's head hasn't left the pitch.
        _pitch.Trigger!.Size = _pitch.Trigger.Size with { Y = Sky };
        (Players, Enemies) = (Bring(TeamA, 1), Bring(TeamB, 1));
        HandOver(Player);
        Watch(Core.CameraModeDefaultNoTiltWithOffset, Player.Object);
        Hands.SetupControls(pass: false, shoot: true, special: true, jumpLeft: false, jumpRight: false, move: true);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (first) _beaten = 0;
        _lunges = false;
        Learn();
        LayBall(s_ball);
        Put(Player, _playerSpot);
        Put(Opponent, _enemySpot);
        _pitch.GreenColors(false);
    }

    public override bool HasLocalRefDistance(Vector3 ballPos, out float refDistance)
    {
        refDistance = Vector3.DistanceSquared(ballPos, _enemyGoal.WorldPosition with { Y = 0 });
        return refDistance > 0;
    }

    protected override void Judge()
    {
        bool lunges = Opponent.State == PlayerState.Tackling;
        if (_lunges && !lunges && Player.HasBall)
        {
            _beaten++;
            Learn();
        }
        _lunges = lunges;
        // Each kick resets his speed limit.
        Opponent.Controller?.SetMaxSpeed(Ground.Value("pace", 1));
        if (Opponent.HasBall) Attack();
        else if (!Player.HasBall) Run(Opponent, Ball.Position);
        else if (Player.Position.X < 0) Wait();
        else if (Bides()) Run(Opponent, Player.Position + Before * Vector3.Normalize(_enemyGoal.WorldPosition - Player.Position));
        else Press();
    }

    /// <summary>The more tackles he has missed, the more likely he is to wait for the trick next time.</summary>
    private void Learn() => _patience = Chance.Value * (_beaten + 3) < _beaten ? Chance.Range(ShortWait, LongWait) : 0;

    /// <summary>He stays between the player and the goal until a trick is over, or none comes.</summary>
    private bool Bides()
    {
        if (_patience <= 0 || _lunges || Vector3.Distance(Player.Position, Opponent.Position) > Near) return false;
        _patience = Player.Controller is { IsSpecialMove: true } ? float.Epsilon : _patience - Time.Delta;
        if (Opponent.IsFocusing) Opponent.ClearFocus();
        return true;
    }

    private void Press()
    {
        if (Opponent.Controller is not { CanTackle: true } legs) return;
        Opponent.SetFocusTarget(Player, indicators: false);
        // A player who has got past him can still be caught.
        legs.UpdateSprint(Opponent.Position.X < Player.Position.X);
    }

    private void Attack()
    {
        if (Opponent.IsFocusing) Opponent.ClearFocus();
        var goal = _playerGoal.WorldPosition;
        Run(Opponent, goal);
        if (Vector3.Distance(Opponent.Position, goal) >= ShootsFrom || !Opponent.CanShoot) return;
        Opponent.ShootAt(goal + new Vector3(0, 0, Chance.Range(-Wide, Wide)), Chance.Range(0.25f, 0.75f));
    }

    /// <summary>In his own half, the player is left alone.</summary>
    private void Wait()
    {
        if (Opponent.IsFocusing)
        {
            Opponent.ClearFocus();
            Opponent.StopAll(force: false);
        }
        Run(Opponent, _enemySpot.WorldPosition);
        if (Opponent.Controller is { IsMoving: false } legs) legs.LookAt(Player.Position with { Y = Opponent.Position.Y });
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsBall(soccerPlayer)) return;
        if (checkpoint.IntData == HisGoal) Win();
        else if (checkpoint.IntData == OwnGoal) Fail(Failure.Scored);
    }

    public override void UpdateProgressExit(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || checkpoint.IntData != Pitch) return;
        if (Is(soccerPlayer, Opponent)) Win();
        else Fail(Failure.Border);
    }

    private void Win()
    {
        Objectives++;
        Success();
    }

    protected override void Decided(bool won)
    {
        foreach (var one in (SoccerPlayer[])[Player, Opponent]) one.Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (!won) _pitch.RedColors();
    }
}
