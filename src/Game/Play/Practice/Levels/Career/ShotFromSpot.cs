using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>One shot at an empty goal. After each success, the shooter is farther out and more to the side. He can turn but not run.</summary>
/// <param name="patience">How many seconds a shot has to reach the goal.</param>
internal abstract class ShotFromSpot(float patience = float.PositiveInfinity) : PratciseWithEmotions
{
    private const float Farther = 2.5f, LineShare = 0.85f;
    protected static readonly Vector3 Goal = new(PitchSize.GoalLine, 0, 0);
    private static readonly (float Low, float High)[] s_lanes = [(-5, 5), (-15, -5), (15, 25)];

    /// <summary>He turns slowly enough to aim well, so only a shot that would just miss the goal is turned inside.</summary>
    protected static PlayRules AimedByTurning { get; } = PlayRules.Level with { KeysAimBy = 10 };

    public override PlayRules Rules => AimedByTurning;

    private readonly ShotWatcher _shot = new(patience);
    private readonly HeldKeys _keys = new(first: 0.1f, quickens: 0.8f, fastest: 1.5f);
    private float _line;

    protected SoccerPlayer Shooter => Players[0];
    /// <summary>Progress of the run: 0 before the first success.</summary>
    protected static int Stage => Math.Min(Pratcise.ActualObjectives, s_lanes.Length - 1);
    /// <summary>Where he has the ball this time.</summary>
    protected Vector3 Spot { get; private set; }

    /// <summary>Where he is looking when he gets the ball.</summary>
    protected virtual Vector3 Aim => Goal;
    protected abstract float MaxPower { get; }
    /// <summary>How far up the pitch the first shot is taken.</summary>
    protected virtual float FirstSpot => 70;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        GiveBall(Shooter);
        HandOver(Shooter);
        Shooter.Controller?.LockMovement(true);
        Watch(Core.CameraModeDefault, Ground.One("playerPos"));
        Eye.Freeze();
        Hands.SetSwipeClampType(SwipeClampType.LeftRight);
    }

    public override void Adapt() => Hands.SetShootMaxPower(MaxPower);

    public override void Restart(bool first)
    {
        _shot.Reset();
        var (low, high) = s_lanes[Stage];
        Spot = new(FirstSpot - Farther * Stage, 0, Chance.Range(low, high));
        Put(Shooter, Spot, Geometry.YawOf(Aim - Spot));
        GiveBall(Shooter);
        Hands.SetupControls(pass: false, shoot: true, special: false, jumpLeft: false, jumpRight: false, move: !Settings.Swipe);
        Hands.SetShootMaxPower(MaxPower);
        _line = LineShare * Vector3.Distance(Spot, Goal);
    }

    /// <summary>He only has one shot.</summary>
    public override void Next()
    {
        Pratcise.MayShoot = false;
        Pratcise.TackleLine?.Show(false);
    }

    protected override void Judge()
    {
        Turn();
        if (_shot.IsSpent()) Fail();
        else if (!PratciseGame.ByGestures && Shooter.HasBall) ShowAim();
    }

    /// <summary>Keys can't point anywhere near the goal but its middle, so they turn him by small steps.</summary>
    private void Turn()
    {
        var keys = new Vector2(Input.Axis(PlayKeys.Horizontal), Input.Axis(PlayKeys.Vertical));
        if (!Hands.AimsCoarsely) Shooter.Controller?.SetLockedTurnSpeed(1);
        else if (keys != default) Shooter.Controller?.SetLockedTurnSpeed(_keys.Push(keys));
    }

    private void ShowAim()
    {
        Pratcise.TackleLine?.Setup(Ball.Object, Ball.Position + Vector3.Normalize((Hands.AimOf(Shooter) - Ball.Position) with { Y = 0 }) * _line);
        Pratcise.TackleLine?.Show(true);
    }
}
