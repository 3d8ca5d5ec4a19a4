/*
 * Shows one card for each available season objective and pays its coins when it is claimed. Card
 * ties a record to its card: Refresh reads the state through StateOf and the figures through
 * ProgressOf, once at the start and again after a claim. StateOf and DefinitionOf are static and
 * also serve the hub's medals, so a change to either shows in both places.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The season objectives, how far the club is, and their coins. What is not claimed here is paid when the next season begins.</summary>
internal sealed class CareerObjectives : CareerPage
{
    public override Text Title => Loc.Get("label_season_objectives");

    /// <summary>
    /// The order matters. Claiming sets IsClaimed and leaves Completed alone, so IsClaimed has to
    /// be tested first or a claimed objective would be offered again.
    /// </summary>
    public static ObjectiveState StateOf(RealCareerSeasonObjectiveProgressItem objective) =>
        objective.IsClaimed ? ObjectiveState.Claimed
            : objective.Completed ? ObjectiveState.Completed
            : objective.Failed ? ObjectiveState.Failed
            : ObjectiveState.Running;

    /// <summary>
    /// The search is not limited to active definitions, so an objective already in the save can
    /// keep its text and icon after its definition is switched off. Callers use the result without
    /// a null check.
    /// </summary>
    public static RealCareerSeasonObjectiveDefinition DefinitionOf(RealCareerSeasonObjectiveProgressItem objective) =>
        Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, objective.Id, activeOnly: false)!;

    public override RectTransform Build() => new Columns(upper: 0.5f)
    {
        Frame = Frame.Fill(0, 75, 0, 75),
        LeastHeight = ObjectiveCard.LeastHeight * 2 + Space.Gap,
        Spacing = Space.Gap,
        Children = [.. Pyramid.AvailableSeasonObjectives.Select(Card)],
    };

    private static ObjectiveCard Card(RealCareerSeasonObjectiveProgressItem objective)
    {
        var asked = DefinitionOf(objective);
        // Worked out once per card from the club's league, so the amount shown, the amount paid
        // and the amount added to the menu's display are the same.
        int coins = RealCareerProgress.SeasonObjectivesCoins(Pyramid.LeagueRewardsMultiplier(Pyramid.Save!.MyLeagueId));
        var card = new ObjectiveCard(asked.Icon, Loc.FillTask(asked.LocalizedDescription, asked.Value)) { Grow = 1, Width = 1 };
        card.Claim.Clicked = () =>
        {
            // The first test stops a second payment. If the menu isn't free, nothing has changed
            // yet and the player can simply click again.
            if (objective.IsClaimed || !MainMenu.IsFree(out var menu)) return;
            objective.IsClaimed = true;
            Pyramid.Pay(coins);
            menu.TopLeftMenu.UpdateCurrency(coins);
            AudioManager.Instance?.PlayRandomSoundOfType(SoundType.AchievementClaim);
            Refresh();
            card.Celebrate();
        };
        Refresh();
        return card;

        void Refresh()
        {
            var (progress, share) = ProgressOf(objective, asked.Value);
            card.Show(StateOf(objective), coins, progress, share);
        }
    }

    /// <summary>The line that says how far the club is, and how full the bar below it is.</summary>
    private static (Text Line, float? Share) ProgressOf(RealCareerSeasonObjectiveProgressItem objective, int asked)
    {
        int figure = Pyramid.GetSeasonObjectiveProgress(objective, Club, out var player);
        // Capped at a full bar: 3 of 4 gives 0.75, 6 of 4 gives 1. The test for zero avoids a
        // division by zero.
        float share = asked > 0 ? Math.Min(1, figure / (float)asked) : 0;
        switch (objective.Type)
        {
            case RealCareerSeasonObjectiveType.Standing:
                // A low place is good, so the bar counts from the bottom, and last is the worst
                // place that still fulfils the task. With 10 clubs and "better than 4", last is 3:
                // place 5 gives (11 - 5) / (11 - 3) = 0.75, and place 3 or higher fills the bar.
                int clubs = Pyramid.Save!.MyLeague!.Teams.Length, last = objective.Id == Core.SeasonObjectiveBetterThanX ? asked - 1 : asked;
                return (Loc.Fill(Loc.Get("objective_place"), figure), Math.Min(1, (clubs + 1 - figure) / (float)(clubs + 1 - last)));
            case RealCareerSeasonObjectiveType.PlayerStats when objective.Id is Core.SeasonObjectiveBestStriker or Core.SeasonObjectiveBestAssister:
                // Here the leading player of the league counts, not a fixed number. If he is the
                // club's own, the bar is full. Otherwise the club's best is measured against one
                // more than the leader has: 6 against 9 gives 6 / 10, and even a tie at 9 stays at
                // 0.9.
                return player == null
                    ? ("–", 0)
                    : ($"{GivenNames.Of(player).Short} ({figure})\n{NameOf(player.TeamId)}", player.TeamId == Club ? 1 : OwnBest(objective.Id) / (figure + 1f));
            case RealCareerSeasonObjectiveType.PlayerStats:
                return (player == null ? $"0 / {asked}" : $"{GivenNames.Of(player).Short}: {figure} / {asked}", share);
            default:
                var unit = Loc.Get((objective.Type, objective.Id) switch
                {
                    (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveWinXMatches or Core.SeasonObjectiveWinXTimesInARow) => "label_w_long",
                    (RealCareerSeasonObjectiveType.Match, Core.SeasonObjectiveDontLoseXGamesInARow) => "objective_matches",
                    (RealCareerSeasonObjectiveType.Match, _) => "label_l_long",
                    (_, Core.SeasonObjectiveReachXPoints) => "label_pts_long",
                    _ => "label_g_long",
                });
                bool isLimit = DefinitionOf(objective).IsReverse;
                // A limit shows the true figure, so 6 / 5 reveals that it was passed, while a
                // target stops at 5 / 5. With nothing asked there is no share, only the figure and
                // its unit.
                return asked > 0 ? ($"{(isLimit ? figure : Math.Min(figure, asked))} / {asked} {unit}", share) : ($"{figure} {unit}", null);
        }
    }

    private static int OwnBest(int objective)
    {
        // Only the out value matters here; the player returned is ignored. Any id other than the
        // best assister's compares goals.
        Pyramid.GetBestPlayer(stats => objective == Core.SeasonObjectiveBestAssister ? stats.Assists : stats.Goals, out int best, onlyTeam: Club);
        return best;
    }
}
