using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A level that is ranked with stars by time, points or attempts, depending on the challenge it is used for.</summary>
public abstract class DailyChallengePratcise : PratciseWithEmotions
{
    private const float Penalty = 5, Grace = 2;
    private const int PointsPenalty = 50;

    protected LevelChallengeType ChallengeType { get; private set; }
    protected BaseChallengeDefinition? Challenge { get; private set; }
    /// <summary>What the level counts in a challenge of attempts, usually the attempts used.</summary>
    protected int Objectives { get; set; }
    protected int Points { get; private set; }
    /// <summary>Seconds since the run started.</summary>
    protected float Timer { get; private set; }
    protected float TimeLimit { get; set; }

    public override float GetReward() => ChallengeType switch
    {
        // A last shot that succeeds during the grace period counts as in time; the clock doesn't show anything worse either.
        LevelChallengeType.Time => Math.Min(Timer, TimeLimit),
        LevelChallengeType.Score => Points,
        LevelChallengeType.Attempts => Objectives,
        _ => 0,
    };

    /// <summary>The coach's explanation.</summary>
    public virtual Text LongDescription =>
        Pratcise is { IsChallenge: true, CareerDef: { } level } ? PlayKeys.Explain(level.LocalizedLongDescription, level.LocalizedLongDescriptionSwipe) : "";

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Challenge = Pratcise.ChallengeDef;
        ChallengeType = Challenge?.Type ?? LevelChallengeType.Unknown;
    }

    /// <summary>A new run starts at zero; later attempts keep the current values.</summary>
    public override void Restart(bool first)
    {
        if (!first) return;
        (Timer, Points, Objectives) = (0, 0, 0);
        SetTimeLimit();
        if (ChallengeType == LevelChallengeType.Score) Pratcise.UpdateScore(0);
    }

    public override void Adapt() => SetTimeLimit();

    private void SetTimeLimit()
    {
        if (ChallengeType != LevelChallengeType.Time || Challenge!.GetRank(0) is not { } slowest) return;
        TimeLimit = slowest.Threshold;
        Pratcise.UpdateTimer(TimeLimit);
    }

    // ---- The clock of a run against time ---------------------------------------------------------------------------

    /// <summary>Advances the clock by one frame. Returns whether time is up.</summary>
    /// <param name="inFlight">Whether a ball is on its way that may still count.</param>
    protected bool RunClock(bool inFlight = false)
    {
        if (IsDecided || ChallengeType != LevelChallengeType.Time) return false;
        Timer += Engine.Time.Delta;
        Pratcise.UpdateTimer(TimeLimit - Timer);
        return TimeLimit - Timer + (inFlight ? Grace : 0) <= 0;
    }

    // ---- Points and penalties --------------------------------------------------------------------------------------

    protected void Score(int points)
    {
        Points += points;
        if (ChallengeType == LevelChallengeType.Score) Pratcise.UpdateScore(Points);
    }

    /// <summary>A penalty for touching something: five seconds, or fifty points.</summary>
    protected void Punish(System.Numerics.Vector3 place)
    {
        const int size = 144;
        if (ChallengeType == LevelChallengeType.Time)
        {
            Timer += Penalty;
            Pratcise.CreateScoreText(place, $"-{Penalty:0}s", Palette.Danger, size);
            Pratcise.UpdateTimer(TimeLimit - Timer);
        }
        else
        {
            Score(-PointsPenalty);
            Pratcise.CreateScoreText(place, -PointsPenalty, Palette.Danger, size);
        }
    }
}
