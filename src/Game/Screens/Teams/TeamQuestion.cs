namespace Vantrel.Kickvale.UI;

/// <summary>For which mode a team is chosen, and what becomes of the answer.</summary>
/// <param name="Region">What the teams have in common: a cup's own list, or a region to begin with.</param>
/// <param name="Chosen">The team so far; 0 for none.</param>
/// <param name="Done">Hears the team, and what it wears: the kind of kit, and the shop's number of an alternative one.</param>
public sealed record TeamQuestion(Accent Accent, TeamType Type, TeamTypeFlag Region, int Chosen, Action<int, KitType, int> Done)
{
    public (KitType Type, int Id) Kit { get; init; }
}
