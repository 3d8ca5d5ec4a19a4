namespace Vantrel.Kickvale.UI;

/// <summary>A request to choose a team for a mode, and what to do with the answer.</summary>
/// <param name="Region">The teams to choose from: a cup's own list, or the region to start with.</param>
/// <param name="Chosen">The current team; 0 for none.</param>
/// <param name="Done">Called with the team and its kit: the kit type and, for an alternative kit, its shop id.</param>
public sealed record TeamQuestion(Accent Accent, TeamType Type, TeamTypeFlag Region, int Chosen, Action<int, KitType, int> Done)
{
    public (KitType Type, int Id) Kit { get; init; }
}
