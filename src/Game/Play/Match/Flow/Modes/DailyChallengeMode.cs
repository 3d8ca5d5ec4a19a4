/*
 * Reports a win to the daily challenges, where it completes the special match once and is saved at
 * once; after any other result the user is shown the rule of that match.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The match with a special rule that is open to the leader of the ladder.</summary>
internal sealed class DailyChallengeMode(GameInfo info) : MatchMode(info)
{
    public override MatchOutcome Report(FinalScore result, Game match)
    {
        if (!result.IsWon) return default;
        var challenges = ProgressManager.Instance.Get<DailyChallengeProgress>();
        // Without an open, uncompleted node the win still counts, but not as a first one.
        if (challenges.Save?.Cycle?.SpecialMode is not { Open: true, Completed: false } node) return new(Won: true);
        node.Completed = true;
        challenges.SaveProgress();
        return new(Won: true, IsFirst: true);
    }

    protected override Text Advise(FinalScore result) =>
        result.IsWon ? "" : Database.DailyChallenges.GetSpecialModeById(Info.PratciseId)?.LocalizedLongDescription ?? "";
}
