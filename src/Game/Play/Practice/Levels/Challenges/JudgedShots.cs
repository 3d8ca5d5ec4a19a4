using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Shots at targets that the ball only has to touch or enter. Each shot has its own verdict, except in a run against time: there a miss
/// only costs time, and one hit per ball counts.
/// </summary>
internal abstract class JudgedShots : ShotSeries
{
    private const int Worth = 250, TextSize = 144;
    private const float Above = 3, Near = 3, Far = 6;

    private bool _hasHit, _isMissed;

    protected bool IsScore => ChallengeType == LevelChallengeType.Score;
    private bool IsTime => ChallengeType == LevelChallengeType.Time;

    protected override float Longest => 8;
    protected override bool Stirs => Topples || (Ball.IsMoving && !_isMissed && Marks.Any(CanReach));
    protected override bool IsCertain => !Stirs;
    /// <summary>The zones that count.</summary>
    protected abstract PratciseCheckpoint[] Marks { get; }
    /// <summary>Whether something that the ball has struck may still knock a target over.</summary>
    protected virtual bool Topples => false;

    protected override void StandUp(bool first) => _hasHit = _isMissed = false;

    public override bool? Wants(GameObject thing, bool isSolid) => thing.Get<PratciseCheckpoint>() is { } zone ? zone.IntData >= 1 : base.Wants(thing, isSolid);

    /// <summary>Whether the ball is neither moving away from a zone nor about to stop far from it.</summary>
    private static bool CanReach(PratciseCheckpoint mark)
    {
        if (!mark.Object.ActiveInTree) return false;
        var place = mark.Object.WorldPosition;
        return MathF.Sign(Ball.Velocity.X) * (Ball.Position.X - place.X) < Near && !(Ball.RestingPlace is { } stop && Vector3.Distance(stop, place) > Far);
    }

    /// <summary>Called when the ball has hit a target.</summary>
    protected abstract void Strike(PratciseCheckpoint target);

    public override void UpdateProgress(PratciseCheckpoint checkpoint, GameObject soccerPlayer)
    {
        if (IsDecided || !IsShot || !IsBall(soccerPlayer)) return;
        if (checkpoint.IntData < 1)
        {
            Miss();
            return;
        }
        Strike(checkpoint);
        if (IsTime && _hasHit) return;
        _hasHit = true;
        if (IsScore || IsTime) Hit(checkpoint.Object.WorldPosition, Worth * checkpoint.IntData, Above, TextSize);
        if (IsTime) Success(checkpoint: true);
        else Decide(won: true, forced: IsCleared);
    }

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => Miss();

    /// <summary>The ball itself won't hit anything any more.</summary>
    private void Miss()
    {
        _isMissed = true;
        if (!Topples) EndShot();
    }

    protected override void EndShot()
    {
        if (IsTime) NextShot(first: false);
        else Fail(TooHigh);
    }
}
