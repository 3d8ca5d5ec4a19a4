using System.Numerics;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>Do what the first zone requires, then score. The goal shows the outcome.</summary>
internal abstract class TrickToGoal : TrickLane
{
    /// <summary>The coaching hand draws at least this far; copying a shorter swipe would only count as a tap.</summary>
    private const float ShortestSwipe = 20;
    private static readonly Vector3 s_goal = new(PitchSize.GoalLine, 0, 0);

    private PratciseCheckpoint _goal = null!;
    private bool _isShotTaught;

    public override PlayRules Rules => PlayRules.LevelOnTheRun;
    protected override int CameraMode => Core.CameraModeDefault;
    protected override bool Shoots => true;
    protected override Vector3 Way => s_goal;
    /// <summary>Whether the goal is unguarded.</summary>
    protected virtual bool IsGoalOpen => true;
    /// <summary>Whether a shot counts now.</summary>
    protected abstract bool MayScore { get; }
    public override bool IsGoalWanted => MayScore;
    /// <summary>Whether it is time to teach the shot.</summary>
    protected abstract bool IsTimeToShoot { get; }

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _goal = Ground.Zone("goalCheckpoint");
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        _isShotTaught = false;
        _goal.StopParticles();
        if (IsGoalOpen) _goal.GreenColors(false);
        else _goal.WhiteColors();
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Decide(goal && MayScore, why: goal ? Failure.Outside : default);

    protected override void Judge()
    {
        base.Judge();
        if (!Ball.HasOwner && (!Ball.IsMoving || !MayScore)) Fail(MayScore ? default : Failure.Outside);
    }

    protected override void Guide()
    {
        if (Runner.HasBall) base.Guide();
        if (_isShotTaught || Lesson.IsOn || !MayScore || !IsTimeToShoot) return;
        _isShotTaught = true;
        Allow(special: false, shoot: true, move: false);
        var way = s_goal - Runner.Position;
        way *= Math.Max(1, ShortestSwipe / way.Length());
        Lesson.Begin(HandState.Swipe, Runner.Position, Runner.Position + way, isWorldPos: true, () => !Moves.CanShoot);
    }

    protected override void Decided(bool won)
    {
        base.Decided(won);
        if (!won)
        {
            _goal.RedColors();
            return;
        }
        _goal.GreenColors(false);
        _goal.PlayParticles();
    }
}
