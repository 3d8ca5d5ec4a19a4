namespace Vantrel.Kickvale.AI.v1;

/// <summary>How often players of first-generation teams update their AI, and what it takes into account.</summary>
public sealed class AI
{
    /// <summary>Number of frames for each player's turn.</summary>
    public int UpdateFrameTimeout { get; init; } = 1;
    /// <summary>Whether players far from the ball only update every second turn, and how many cells away that is.</summary>
    public bool UseSkipUpdateBall { get; init; }
    public int SkipUpdateBallDistance { get; init; } = 7;
    /// <summary>Number of cells he chooses from, at least three.</summary>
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
