namespace Vantrel.Kickvale.AI.v1;

/// <summary>How often the players of first-generation teams think, and what they reckon with.</summary>
public sealed class AI
{
    /// <summary>So many frames for each player's turn.</summary>
    public int UpdateFrameTimeout { get; init; } = 1;
    /// <summary>Whoever is farther from the ball than so many cells thinks only at every second turn.</summary>
    public bool UseSkipUpdateBall { get; init; }
    public int SkipUpdateBallDistance { get; init; } = 7;
    /// <summary>Among so many cells he chooses; three at least.</summary>
    public int NumBestRegions { get; init; } = 3;
    public AISettings? DefaultSettings { get; init; } = new();
    public IReadOnlyList<AIPositionSetting> Settings { get; init; } = [];

    public AISettings? GetSettingsForPosition(PlayerRolePosition position, PlayerRoleSide side)
    {
        foreach (var row in Settings)
        {
            if (row.Position == position && row.Side == side && row.Settings != null) return row.Settings;
        }
        return DefaultSettings;
    }
}
