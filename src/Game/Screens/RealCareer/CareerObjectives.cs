using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The season objectives. They are paid when the next season begins.</summary>
internal sealed class CareerObjectives : CareerRoom
{
    public override Text Title => Loc.Get("label_season_objectives");

    public static ObjectiveState StateOf(RealCareerSeasonObjectiveProgressItem objective) =>
        objective.Completed ? ObjectiveState.Completed : objective.Failed ? ObjectiveState.Failed : ObjectiveState.Running;

    public static Icon SignOf(ObjectiveState state) => state switch { ObjectiveState.Completed => Icon.Check, ObjectiveState.Failed => Icon.Close, _ => Icon.Clock };

    public override RectTransform Build() => new Row { Frame = Frame.Fill(0, 75, 0, 75), Spacing = Space.Gap, Children = [.. Pyramid.AvailableSeasonObjectives.Select(Card)] };

    private static ObjectiveCard Card(RealCareerSeasonObjectiveProgressItem objective)
    {
        var asked = Database.SeasonObjectives.GetSeasonObjectiveDefinition(objective.Type, objective.Id, activeOnly: false)!;
        var state = StateOf(objective);
        int coins = RealCareerProgress.SeasonObjectivesCoins(Pyramid.LeagueRewardsMultiplier(Pyramid.Save!.MyLeagueId));
        return new(asked.Icon, Loc.Fill(asked.LocalizedDescription, asked.Value), coins, state, Loc.Get(state switch { ObjectiveState.Completed => "label_completed", ObjectiveState.Failed => "label_failed", _ => "label_inprogress" })) { Grow = 1, Width = 1 };
    }
}
