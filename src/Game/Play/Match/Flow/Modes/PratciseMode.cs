/*
 * Plays a career level as a match that can't end level, completes the level only on a win, and
 * otherwise advises the user to try again.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A basics-career level that is played as a match, or only as its shoot-out.</summary>
internal sealed class PratciseMode(GameInfo info) : MatchMode(info)
{
    public override bool NeedsWinner(FinalScore now) => now.IsLevel;

    public override MatchOutcome Report(FinalScore result, Game match) =>
        result.IsWon ? new(Won: true, IsFirst: ProgressManager.Instance.Get<CareerProgress>().CompleteLevel(Info.PratciseId)) : default;

    protected override Text Advise(FinalScore result)
    {
        if (result.IsWon) return "";
        var again = Loc.Fill(Loc.Get("match_lost_advice"), Loc.Get("pratcise_results"));
        // After a shoot-out the hint on tackling is left out.
        return result.WasShootout ? again : $"{again}\n{PlayKeys.Explain(Loc.Get("coach_tackle"), Loc.Get("coach_tackle_swipe"))}";
    }
}
