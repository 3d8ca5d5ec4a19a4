namespace Vantrel.Engine;

/// <summary>Every value is the built-in default, and counts as fetched immediately.</summary>
internal sealed class BuiltInValues : IRemoteValues
{
    public void Fetch(Action<bool> answered) => answered(false);
    public string? Find(string key) => null;
}
