namespace Vantrel.Kickvale;

/// <summary>A level of the basics career that is played as a match, or as its shootout alone.</summary>
public sealed class PratciseMode(GameInfo info) : MatchMode(info)
{
    public override bool NeedsWinner(MatchResult now) => now.IsLevel;

    public override MatchOutcome Report(MatchResult result, Game match) =>
        result.IsWon ? new(Won: true, IsFirst: ProgressManager.Instance.Get<CareerProgress>().CompleteLevel(Info.PratciseId)) : default;
}
