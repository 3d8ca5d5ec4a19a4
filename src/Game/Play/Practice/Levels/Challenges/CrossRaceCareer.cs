/*
 * Runs a race over obstacles whose gates are opened by coins or by a single shot into a mini goal.
 * UpdateProgress sorts each touch by who made it: the ball goes to BallCame, the rival to the base
 * class and the runner to Take, Lose or Touch. Judge watches a ball that has been picked up and
 * let go, and Miss or BallCame settles the shot once per attempt. Faults go through Count, which
 * ends the run when too many points are gone.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Cross-country: coins open gates, and so does a shot into a mini goal if there is one.</summary>
public sealed class CrossRaceCareer : ObstacleRace
{
    private const int Reward = 1, Edge = -2, EdgeToo = -3, EachGives = 100, TextSize = 144;
    private const float Above = 3, AboveCoin = 6, ConeLies = 0.5f;

    private ObstacleMinigoal? _goal;
    /// <summary>
    /// _isSettled means the shot can no longer change anything.
    /// </summary>
    private bool _isPickedUp, _isSettled;
    private int _lost, _mayLose, _all;

    protected override float EyeZ => -9;
    protected override float HisPace => 0.75f;
    protected override int HisEdge => Edge;
    /// <summary>
    /// Asks the ground and not _goal, which is still null while base.Init runs.
    /// </summary>
    protected override bool MayShoot => Ground.Find("ballPosition") != null;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        _goal = Obstacles.OfType<ObstacleMinigoal>().LastOrDefault();
        _all = Obstacles.Sum(obstacle => obstacle.MaxScore);
        // The points that can be lost while still reaching the lowest rank. In other kinds of
        // challenge it stays zero.
        if (ChallengeType == LevelChallengeType.Score && Challenge!.GetRank(0) is { } lowest) _mayLose = _all - (int)lowest.Threshold;
    }

    /// <summary>
    /// Without a mini goal the attempt starts out settled, so Judge and BallCame ignore the shot.
    /// </summary>
    public override void Restart(bool first)
    {
        (_isPickedUp, _isSettled, _lost) = (false, _goal == null, 0);
        base.Restart(first);
    }

    protected override void PlaceBall()
    {
        if (_goal == null)
        {
            base.PlaceBall();
            return;
        }
        // Undoes what Miss and Settle did in the last attempt, when the ball was hidden and could
        // not be picked up.
        Ball.Object.Active = true;
        LayBall(_goal.BallPosition.WorldPosition);
        Ball.ObtainCollider.Enabled = true;
    }

    /// <summary>Only the mini goal counts.</summary>
    public override void CheckFlags(bool goal, bool behindGoal, bool aut) { }

    protected override void Judge()
    {
        base.Judge();
        if (IsDecided || _isSettled) return;
        // Remembers the first pick-up. A ball without an owner is waiting before it, and has been
        // shot after it.
        _isPickedUp |= Ball.HasOwner;
        if (!_isPickedUp || Ball.HasOwner) return;
        // There is only one shot.
        Ball.ObtainCollider.Enabled = false;
        if (!Ball.IsMoving) Miss();
    }

    private void Miss()
    {
        // Comes first, so that neither the next Judge nor another zone can charge for the same
        // shot again.
        Settle();
        Ball.Object.Active = false;
        Cost(_goal!.Gate!.Object.WorldPosition);
        _goal.ObstacleState(fail: true);
    }

    private void Settle()
    {
        _isSettled = true;
        if (Ball.Owner is { } owner) owner.GiveBall(null);
        Ball.ObtainCollider.Enabled = false;
    }

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        // The order matters: the ball is handled before anyone else, and after that mini goal
        // zones are ignored, so running into one does nothing.
        if (IsDecided) return;
        if (IsBall(soccerPlayer)) BallCame(checkpoint);
        else if (checkpoint.CheckpointType == CheckpointType.Minigoal) return;
        else if (!Is(soccerPlayer, Runner)) base.UpdateProgress(checkpoint, soccerPlayer);
        else if (checkpoint.IntData == Reward) Take(checkpoint);
        else if (checkpoint.IntData == EdgeToo) Lose(Failure.Border, Runner.Position);
        else base.UpdateProgress(checkpoint, soccerPlayer);
    }

    /// <summary>The rival opens his own gates. If he runs into a closed one, his race is over.</summary>
    protected override void Meet(PratciseCheckpoint zone)
    {
        // He claims without scoring, so Take is left to the runner and the ball.
        if (zone.IntData == Reward) Claim(zone);
        else if (zone is { IntData: Hurts, CheckpointType: CheckpointType.Gate }) Success();
        else base.Meet(zone);
    }

    private void BallCame(PratciseCheckpoint zone)
    {
        if (_isSettled) return;
        if (zone.CheckpointType != CheckpointType.Minigoal)
        {
            // Only a loose ball is a miss at the edge; one still being dribbled is not.
            if (zone.IntData == Edge && !Ball.HasOwner) Miss();
        }
        else if (zone.IntData == Reward)
        {
            Settle();
            Take(zone);
            zone.Object.Active = false;
            _goal!.ObstacleState(fail: false);
        }
        else if (zone.IntData == Hurts && Ball.HasOwner)
        {
            Settle();
            // Without a clock or points to lose, dribbling it in only wastes the shot.
            if (ChallengeType is LevelChallengeType.Time or LevelChallengeType.Score) Cost(zone.Object.WorldPosition);
            _goal!.UpdateObstacle();
        }
    }

    private void Take(PratciseCheckpoint zone)
    {
        if (ChallengeType == LevelChallengeType.Score)
        {
            Score(EachGives);
            float above = zone.CheckpointType == CheckpointType.Coin ? AboveCoin : Above;
            Pratcise.CreateScoreText(zone.Object.WorldPosition + Vector3.UnitY * above, EachGives, PracticeProps.Green, TextSize);
        }
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
        Claim(zone);
    }

    private static void Claim(PratciseCheckpoint zone)
    {
        // Zero matches none of the values tested for, so a zone counts only once.
        zone.IntData = 0;
        zone.GreenColors(false);
        if (zone.CheckpointType != CheckpointType.Coin) return;
        zone.Object.Active = false;
        zone.Object.GetInParents<Obstacle>()?.UpdateObstacle();
    }

    protected override void Touch(PratciseCheckpoint zone)
    {
        // A gate that still hurts is closed, and running into it ends the run instead of costing a
        // penalty.
        if (zone.CheckpointType == CheckpointType.Gate)
        {
            Host.Current.Services.Analytics.Send("gate_fail", ("challenge_id", Challenge?.Id ?? 0));
            Lose(Failure.Blocked, Runner.Position);
            return;
        }
        if (zone.CheckpointType == CheckpointType.Cone) StartRoutine(DisableCone(zone));
        base.Touch(zone);
        Count();
    }

    private static IEnumerator<Wait> DisableCone(PratciseCheckpoint cone)
    {
        yield return Wait.Seconds(ConeLies);
        // If the next attempt has started, the cone is standing again.
        if (cone.IntData == 0) cone.Object.Active = false;
    }

    /// <summary>
    /// The same penalty as for an obstacle, but for a place, with no zone to use up.
    /// </summary>
    private void Cost(Vector3 place)
    {
        Punish(place with { Y = Above });
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpointFail, 0);
        Count();
    }

    /// <summary>Ends the run if not even one star is possible any more.</summary>
    private void Count()
    {
        if (ChallengeType == LevelChallengeType.Time) return;
        _lost += 50;
        // With 1000 points in all and a lowest rank at 600, 400 may go: the eighth fault makes
        // exactly 400 and the ninth ends the run. In a challenge without points the first fault
        // does, unless the course has no points at all.
        if (_lost > _mayLose && _all > 0) Lose(Failure.Touches);
    }
}
