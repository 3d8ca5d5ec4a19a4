namespace Vantrel.Kickvale;

/// <summary>The formation of a second-generation team, one slot per player.</summary>
public sealed class AITeamFormation
{
    private readonly TeamFormationPosition?[] _positions;

    public AITeamFormation(params TeamFormationPosition?[] positions) => _positions = positions;

    public int NumPositions => _positions.Length;
    public TeamFormationPosition? Position(int index) => index >= 0 && index < _positions.Length ? _positions[index] : null;
    public IEnumerable<TeamFormationPosition> Positions => _positions.OfType<TeamFormationPosition>();

    /// <summary>The first slot with this line and side.</summary>
    public TeamFormationPosition? FindPosition(TeamPositionType type, TeamPositionSide side) => Positions.FirstOrDefault(slot =>
        (type == TeamPositionType.UFO || slot.Type == type) && (side == TeamPositionSide.Unknown || slot.Side == side));
}
