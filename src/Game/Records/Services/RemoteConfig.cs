using System.Globalization;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Remotely configurable values. The caller passes a default, which applies until values have arrived.</summary>
public sealed class RemoteConfig
{
    private static readonly HostLocal<RemoteConfig> s_instance = new(() => new());

    private readonly IRemoteValues _service = Host.Current.Services.RemoteValues;

    private RemoteConfig() => _service.Fetch(withValues =>
    {
        IsLoaded |= withValues;
        IsFetched = true;
    });

    public static RemoteConfig Instance => s_instance.Value;

    /// <summary>Whether values have arrived.</summary>
    public bool IsLoaded { get; private set; }
    /// <summary>Whether a response has arrived, with or without values.</summary>
    public bool IsFetched { get; private set; }

    public string GetString(string key, string defaultValue) => Find(key) ?? defaultValue;
    public int GetInt(string key, int defaultValue) => Parse(key, defaultValue);

    private string? Find(string key) => IsLoaded ? _service.Find(key) : null;
    private T Parse<T>(string key, T fallback) where T : IParsable<T> => T.TryParse(Find(key), CultureInfo.InvariantCulture, out var value) ? value : fallback;
}
