using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Shots at targets that the ball only has to touch or enter. Each shot has its own verdict, except in a run against time: there a miss
/// only costs time, and one hit per ball counts.
/// </summary>
internal abstract class JudgedShots : ShotSeries
{
    private const int Worth = 250, TextSize = 144;
    private const float Above = 3;

    private bool _hasHit;

    protected bool IsScore => ChallengeType == LevelChallengeType.Score;
    private bool IsTime => ChallengeType == LevelChallengeType.Time;

    protected override float Longest => 8;
    protected override bool Stirs => Ball.IsMoving;

    protected override void StandUp(bool first) => _hasHit = false;

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { } zone ? zone.IntData >= 1 : base.Wants(thing, isSolid);

    /// <summary>Called when the ball has hit a target.</summary>
    protected abstract void Strike(PratciseCheckpoint target);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsShot || !IsBall(soccerPlayer)) return;
        if (checkpoint.IntData < 1)
        {
            if (IsTime) EndShot();
            else Fail(Failure.Target);
            return;
        }
        Strike(checkpoint);
        if (IsTime && _hasHit) return;
        _hasHit = true;
        if (IsScore || IsTime) Hit(checkpoint.Object.WorldPosition, Worth * checkpoint.IntData, Above, TextSize);
        if (IsTime) Success(checkpoint: true);
        else Decide(won: true, forced: IsCleared);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => EndShot();

    protected override void EndShot()
    {
        if (IsTime) NextShot(first: false);
        else Fail();
    }
}
