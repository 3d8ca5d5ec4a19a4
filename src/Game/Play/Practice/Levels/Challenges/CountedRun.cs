using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A run through a series of gates or coins. Each one is either won or wasted, and in a run for points their number is limited.</summary>
public abstract class CountedRun : DailyChallengePratcise
{
    protected const int FullPoints = 100;
    private const int TextSize = 144, Usual = 10;
    private const float Above = 3, StopsAfter = 0.15f;

    /// <summary>How many have been won or wasted in this attempt.</summary>
    protected int Used { get; private set; }
    protected int All => Challenge is { NumObjectives: >= 1 and var given } ? given : Usual;
    protected bool IsScore => ChallengeType == LevelChallengeType.Score;
    protected bool IsTime => ChallengeType == LevelChallengeType.Time;
    /// <summary>Whether a single mistake ends the attempt.</summary>
    protected bool IsStrict => ChallengeType is LevelChallengeType.Attempts or LevelChallengeType.Unknown;
    /// <summary>The area the player must not leave.</summary>
    protected PratciseCheckpoint Area { get; private set; } = null!;

    public override void Init(PratciseDefinition def)
    {
        base.Init(def);
        Area = Ground.Zone("zoneCheckpoint");
    }

    public override void Restart(bool first)
    {
        // Each attempt starts at zero.
        base.Restart(first: true);
        Used = 0;
        if (!IsStrict) Pratcise.UpdateObjectives(0);
        Area.GreenColors(false);
    }

    /// <summary>Called when one has been won. Returns whether the attempt continues.</summary>
    protected bool Got(Vector3 place, int points = FullPoints)
    {
        Used++;
        Objectives++;
        if (IsScore) Score(points);
        Announce(place, IsScore ? PratciseScoreText.Signed(points) : Tally, PracticeProps.Green);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpoint, 0);
        return Step();
    }

    /// <summary>The text shown for one that doesn't earn points.</summary>
    protected virtual string Tally => PratciseScoreText.Signed(1);

    protected static void Announce(Vector3 place, string text, SKColor color, int size = TextSize) =>
        Pratcise.CreateScoreText(place + Vector3.UnitY * Above, text, color, size);

    /// <param name="why">What went wrong, in case a single mistake ends the attempt.</param>
    protected bool Wasted(Vector3 place, Text why)
    {
        Used++;
        Announce(place, PratciseScoreText.Signed(0), Palette.Warning);
        AudioManager.Instance?.PlaySoundOfType(SoundType.PratciseCheckpointFail, 0);
        if (IsStrict) Fail(why);
        return !IsStrict && (IsTime || Step());
    }

    /// <summary>How many it takes to win an attempt that ends with a single mistake.</summary>
    protected virtual int StrictGoal => Usual;
    /// <summary>Whether the attempt continues after the one that has just been won or wasted.</summary>
    protected virtual bool IsStep => IsTime || (IsScore && Used < All);

    protected bool Step()
    {
        if (IsStrict && Objectives < StrictGoal) return true;
        Success(checkpoint: IsStep);
        return !IsDecided;
    }

    /// <summary>Ends the run, whatever has been achieved.</summary>
    protected void End(Text why = default) => Decide(won: false, forced: true, why: why);

    public override void CheckFlags(bool goal, bool behindGoal, bool aut) => End();

    protected override void Decided(bool won)
    {
        foreach (var one in Players.Concat(Enemies)) one.Controller?.StopCharacterAfter(StopsAfter, force: false);
        if (!won) Area.RedColors();
    }
}
