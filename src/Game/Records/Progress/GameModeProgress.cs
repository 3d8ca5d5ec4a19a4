using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Kickvale;

/// <summary>The record of a mode played as a map: the player's progress at each node.</summary>
public abstract class GameModeProgress<TNode, TSave>(string saveFileName, string progressIndexKey, int version)
    : ModeProgress<TSave>(saveFileName, progressIndexKey, version) where TNode : BaseCareerProgressItem where TSave : ModeSave, new()
{
    public abstract bool GetProgressById(int id, [NotNullWhen(true)] out TNode? node);

    /// <summary>Nodes that a completed node may open.</summary>
    public abstract IEnumerable<int> NextNodeIds(int current);

    /// <summary>Opens all nodes that follow a completed one and returns those that were closed before. The caller has to save.</summary>
    public List<int> ContinueProgress(int current)
    {
        var opened = new List<int>();
        foreach (int id in NextNodeIds(current))
        {
            if (!GetProgressById(id, out var node) || node.Open) continue;
            node.Open = true;
            opened.Add(id);
        }
        return opened;
    }
}
