using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Holds the progress of every mode for the whole run.</summary>
public sealed class ProgressManager
{
    private static readonly HostLocal<ProgressManager> s_instance = new(() => new());

    private readonly List<IGameModeProgressNoKit> _all = [];

    public static ProgressManager Instance => s_instance.Value;

    /// <summary>A save has failed somewhere.</summary>
    public bool HasDirty => _all.Exists(progress => progress.IsDirty);

    /// <summary>The one object of its class. Whoever asks first has it loaded.</summary>
    public T Get<T>() where T : IGameModeProgressNoKit, new()
    {
        if (_all.OfType<T>().FirstOrDefault() is { } known) return known;
        var made = new T();
        _all.Add(made);
        return made;
    }

    /// <summary>Saves again what could not be saved before. Stops where that fails once more.</summary>
    public bool SaveDirty() => _all.TrueForAll(progress => !progress.IsDirty || progress.SaveProgress());
}
