namespace Vantrel.Engine;

/// <summary>Values that can be changed remotely.</summary>
public interface IRemoteValues
{
    /// <summary>Sends one request. The callback is always called, with true if values were received.</summary>
    void Fetch(Action<bool> answered);
    /// <summary>The value as text, or null.</summary>
    string? Find(string key);
}
