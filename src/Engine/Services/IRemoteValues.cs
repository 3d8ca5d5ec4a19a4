namespace Vantrel.Engine;

/// <summary>Values that can be changed for players from afar.</summary>
public interface IRemoteValues
{
    /// <summary>Asks once; the answer comes in any case and says whether values came with it.</summary>
    void Fetch(Action<bool> answered);
    /// <summary>The value as text, or none.</summary>
    string? Find(string key);
}
