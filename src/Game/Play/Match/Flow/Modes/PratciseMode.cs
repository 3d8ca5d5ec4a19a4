namespace Vantrel.Kickvale;

/// <summary>A level of the basics career that is played as a match, or as its shootout alone.</summary>
public sealed class PratciseMode(GameInfo info) : MatchMode(info)
{
    public override bool NeedsWinner(MatchResult now) => now.IsLevel;

    public override MatchOutcome Report(MatchResult result, Game match)
    {
        if (!result.IsWon) return default;
        var career = ProgressManager.Instance.Get<CareerProgress>();
        if (!career.CompleteLevel(Info.PratciseId)) return new(Won: true);
        match.Tally!.Achieve(Core.AchievementBasicsAllKickId);
        return new(Won: true, IsFirst: true);
    }
}
