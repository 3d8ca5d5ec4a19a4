using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A list of spots for a team's players.</summary>
public class TeamPositionsBase : Component
{
    public IReadOnlyList<GameObject> Positions { get; init; } = [];
    public virtual GameObject PositionByIndex(int index) => Positions[index];
}
