namespace Vantrel.Kickvale;

/// <summary>The weights that a team had given the cells of its grid, and what they consisted of. Only cells that mattered are stored.</summary>
public sealed class TeamThought
{
    private readonly record struct Share(short Cell, RegionWeightType Type, int Weight);

    private static readonly RegionWeightType[] s_types = [.. Enum.GetValues<RegionWeightType>().Skip(1)];

    // With the type "All", the weight of the whole cell.
    private readonly List<Share> _shares = [];
    private readonly List<(short Cell, RegionFlags Flags)> _flags = [];

    /// <summary>Whether the player on the ball had to pass.</summary>
    public bool MustPass { get; private set; }
    /// <summary>Whether the team was only passing the ball around.</summary>
    public bool IsCalm { get; private set; }
    /// <summary>The player sent to the loose ball.</summary>
    public SoccerPlayer? Chaser { get; private set; }

    public void Record(AiTestTeam team)
    {
        (MustPass, IsCalm, Chaser) = (team.IsForcePass, team.IsCalm, team.PlayerMarkingBall);
        _shares.Clear();
        _flags.Clear();
        // From now on, the grid remembers its reasons.
        team.Regions.TellsWhy = true;
        foreach (var region in team.Regions.All)
        {
            short cell = (short)region.Index;
            if (region.Weight != 0) _shares.Add(new(cell, RegionWeightType.All, region.Weight));
            if (team.Regions.FlagsFor(cell) is not RegionFlags.None and var flags) _flags.Add((cell, flags));
            foreach (var type in s_types)
            {
                if (region.WeightTypeInfo[(int)type] is not 0 and var weight) _shares.Add(new(cell, type, weight));
            }
        }
    }

    /// <summary>Writes the scores back into the team's grid, where the overlay shows them.</summary>
    public void Restore(AiTestTeam team)
    {
        var grid = team.Regions;
        grid.ClearAll();
        foreach (var (cell, type, weight) in _shares)
        {
            if (type == RegionWeightType.All) grid.All[cell].Weight = weight;
            else grid.All[cell].SetWeightTypeValue(type, weight, add: false);
        }
        foreach (var (cell, flags) in _flags) grid.SetFlag(cell, flags);
        team.OnRegionsChanged(team);
    }
}
