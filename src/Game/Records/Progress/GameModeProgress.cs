using System.Diagnostics.CodeAnalysis;

namespace Vantrel.Kickvale;

/// <summary>The record of a mode that is played as a map: what the player has reached at each of its nodes.</summary>
public abstract class GameModeProgress<TNode, TSave>(string saveFileName, string progressIndexKey, int version)
    : ModeProgress<TSave>(saveFileName, progressIndexKey, version) where TNode : BaseCareerProgressItem where TSave : ModeSave, new()
{
    public abstract bool GetProgressById(int id, [NotNullWhen(true)] out TNode? node);

    /// <summary>What may open now that a node is completed.</summary>
    public abstract IEnumerable<int> NextNodeIds(int current);

    /// <summary>Opens all that follows a completed node, and answers what was closed before. Whoever asks for that saves.</summary>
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
