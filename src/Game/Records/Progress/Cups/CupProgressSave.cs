using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

public sealed class CupProgressSave : ModeSave
{
    /// <summary>The levels before the tournament.</summary>
    [JsonRequired] public List<CupProgressNode> Nodes { get; set; } = [];
    /// <summary>The tournament in playing order, ending with the trophy.</summary>
    [JsonRequired] public List<CupMatchProgressNode> MatchNodes { get; set; } = [];

    /// <summary>The results so far of the other teams in the group of the player's team.</summary>
    public List<SeasonScheduleGame> GroupGames { get; set; } = [];

    public override bool IsWhole => !Nodes.Contains(null!) && !MatchNodes.Contains(null!) && !GroupGames.Contains(null!);
}
