using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// One shot after another from the same spot. A shot is over once everything it struck is at rest, and the next ball is then ready
/// immediately. Only the run as a whole has a verdict.
/// </summary>
internal abstract class ShotSeries : DailyChallengePratcise
{
    /// <summary>The outcome is only certain after this many seconds, since something that rocks is still for a moment.</summary>
    private const float Rocks = 0.2f;

    private SetPieceKit _kick = null!;
    private float _since, _certainFor;
    /// <summary>Whether the current shot has struck anything that counts.</summary>
    private bool _hasStruck;
    /// <summary>Whether the user has pressed something since the shot, to go on.</summary>
    private bool _isAwaited;
    /// <summary>Whether the ball of the current shot has flown over something it should have knocked down.</summary>
    private bool _wentOver;

    /// <summary>Minimum duration of a shot in seconds.</summary>
    protected virtual float Shortest => 1.5f;
    /// <summary>How many seconds to wait for a shot while something is still moving.</summary>
    protected virtual float Longest => 3;
    /// <summary>Whether something is still moving.</summary>
    protected virtual bool Stirs => false;
    /// <summary>Whether more is going to happen with this shot, however long it takes.</summary>
    protected virtual bool IsUndecided => false;
    /// <summary>Whether nothing more will be struck, though something may still be rolling. After any press, the next ball then comes at once.</summary>
    protected virtual bool IsCertain => false;
    /// <summary>Whether there is nothing left to shoot at.</summary>
    protected abstract bool IsCleared { get; }
    /// <summary>What the ball should knock down.</summary>
    protected virtual IEnumerable<Target> Aims => [];
    /// <summary>Whether the shot has been taken.</summary>
    protected bool IsShot { get; private set; }
    /// <summary>Number of shots taken in this run.</summary>
    protected int Shots { get; private set; }
    private bool IsLastShot => Challenge is { NumAttempts: > 0 and var most } && Shots >= most;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Players = Bring(TeamA, 1);
        _kick = new(Ground) { OpensPlay = false };
        Hands.SetSwipeClampType(SwipeClampType.DownUp);
    }

    public override void Restart(bool first)
    {
        base.Restart(first);
        if (first) Shots = 0;
        NextShot(first);
    }

    public override bool IsGoalWanted => false;

    /// <summary>Sets up the targets for the next shot.</summary>
    /// <param name="first">Whether to set up all of them, for a new run.</param>
    protected abstract void StandUp(bool first);

    protected void NextShot(bool first)
    {
        (IsShot, _hasStruck, _isAwaited, _wentOver, _since, _certainFor) = (false, false, false, false, 0, 0);
        Pratcise.MayShoot = true;
        _kick.Prepare(Players[0]);
        StandUp(first);
    }

    public override void Next()
    {
        if (!_kick.Next()) return;
        IsShot = true;
        Shots++;
        Objectives++;
    }

    /// <summary>A ball that is in the goal or out doesn't end the shot, since it may still have struck something.</summary>
    public override void CheckFlags(bool goal, bool behindGoal, bool aut) { }

    protected override void Judge()
    {
        if (RunClock(IsShot))
        {
            Fail(Failure.Time);
            return;
        }
        if (!IsShot || IsUndecided) return;
        _wentOver |= Aims.Any(static target => target is { IsMarked: false, Object.ActiveInTree: true } && target.IsBelow(Ball.Position));
        _since += Time.Delta;
        _certainFor = IsCertain ? _certainFor + Time.Delta : 0;
        _isAwaited |= Pratcise.IsImpatient;
        if (_since >= Longest || (_since >= Shortest && !Stirs)) EndShot();
        else if (_isAwaited && _certainFor >= Rocks)
        {
            EndShot();
            // The press may already be the next shot.
            if (!IsShot && !IsDecided) Hands.KeepPress();
        }
    }

    protected override Text Missed => _wentOver ? Failure.High : Failure.Target;
    /// <summary>The reason for a failure if the ball has flown over a target, wherever it has gone from there. Otherwise empty.</summary>
    protected Text TooHigh => _wentOver ? Failure.High : default;

    protected virtual void EndShot()
    {
        if (IsCleared) Decide(won: true, forced: true);
        else if (ChallengeType == LevelChallengeType.Unknown || (IsLastShot && ChallengeType == LevelChallengeType.Attempts))
        {
            Fail(_hasStruck ? Failure.Some : TooHigh);
        }
        else if (IsLastShot) Success();
        else GoOn();
    }

    private void GoOn()
    {
        // A run against time has no attempts to count, and nothing may hide the next ball.
        if (ChallengeType != LevelChallengeType.Time)
        {
            if (!_hasStruck) Pratcise.Remark(Missed);
            Success(checkpoint: true);
        }
        if (!IsDecided) NextShot(first: false);
    }

    /// <summary>Awards points for something that was struck, and shows them at its position.</summary>
    protected void Hit(System.Numerics.Vector3 place, int points, float above = 1, int size = 80)
    {
        _hasStruck = true;
        if (ChallengeType == LevelChallengeType.Score) Score(points);
        Pratcise.CreateScoreText(place + System.Numerics.Vector3.UnitY * above, ChallengeType == LevelChallengeType.Score ? points : 1, Palette.Success, size);
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.PratciseCheckpoint);
    }
}
