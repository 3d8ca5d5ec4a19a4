using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>A run through one thing after the other, gates or coins: each is got or wasted, and in a run for points there is a last one.</summary>
public abstract class CountedRun : DailyChallengePratcise
{
    protected const int TextSize = 144, FullPoints = 100;
    private const int Usual = 10;
    private const float Above = 3, StopsAfter = 0.15f;

    /// <summary>How many have been got or wasted in this attempt.</summary>
    protected int Used { get; private set; }
    protected int All => Challenge is { NumObjectives: >= 1 and var given } ? given : Usual;
    protected bool IsScore => ChallengeType == LevelChallengeType.Score;
    protected bool IsTime => ChallengeType == LevelChallengeType.Time;
    /// <summary>One mistake ends the attempt.</summary>
    protected bool IsStrict => ChallengeType is LevelChallengeType.Attempts or LevelChallengeType.Unknown;
    /// <summary>The area that may not be left.</summary>
    protected PratciseCheckpoint Area { get; private set; } = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Area = Ground.Zone("zoneCheckpoint");
    }

    public override void Restart(bool first)
    {
        // Each try begins with nothing.
        base.Restart(first: true);
        Used = 0;
        if (!IsStrict) Pratcise.UpdateObjectives(0);
        Area.GreenColors(false);
    }

    /// <summary>Says whether the attempt goes on.</summary>
    protected bool Got(Vector3 place, int points = FullPoints)
    {
        Used++;
        Objectives++;
        if (IsScore) Score(points);
        Pratcise.CreateScoreText(place + Vector3.UnitY * Above, IsScore ? points : 1, PracticeProps.Green, TextSize);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
        return Step();
    }

    protected bool Wasted(Vector3 place)
    {
        Used++;
        Pratcise.CreateScoreText(place + Vector3.UnitY * Above, 0, Palette.Warning, TextSize);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpointFail, 0);
        if (IsStrict) Fail();
        return !IsStrict && (IsTime || Step());
    }

    /// <summary>So many in one attempt win it, where one mistake ends it.</summary>
    protected virtual int StrictGoal => 1;

    private bool Step()
    {
        if (IsStrict && Objectives < StrictGoal) return true;
        Success(checkpoint: IsTime || (IsScore && Used < All));
        return !IsDecided;
    }

    /// <summary>Nothing more can come of it, whatever has been reached.</summary>
    protected void End() => Decide(won: false, forced: true);

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => End();

    protected override void Decided(bool won)
    {
        foreach (var one in Players.Concat(Enemies)) one.Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (!won) Area.RedColors();
    }
}
