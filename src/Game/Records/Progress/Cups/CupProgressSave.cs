using System.Text.Json.Serialization;

namespace Vantrel.Kickvale;

/// <summary>The saved record of a cup.</summary>
public sealed class CupProgressSave : ModeSave
{
    /// <summary>The levels before the tournament.</summary>
    [JsonRequired] public List<CupProgressNode> Nodes { get; set; } = [];
    /// <summary>The tournament in the order in which it is played, the trophy at its end.</summary>
    [JsonRequired] public List<CupMatchProgressNode> MatchNodes { get; set; } = [];

    public override bool IsWhole => !Nodes.Contains(null!) && !MatchNodes.Contains(null!);
}
