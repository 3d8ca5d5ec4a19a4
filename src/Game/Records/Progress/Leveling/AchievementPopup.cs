using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The queue of finished achievement stages the player has not seen yet. They slide in from the top edge one by one, in menus and in
/// matches after goals and between halves.
/// </summary>
public sealed class AchievementPopup
{
    private static readonly HostLocal<AchievementPopup> s_instance = new(() => new());

    private readonly Queue<AchievementPopupInfo> _waiting = new();
    private int _before;

    public static AchievementPopup Instance => s_instance.Value;

    /// <summary>The one on screen.</summary>
    public AchievementPopupInfo? Current => _waiting.TryPeek(out var first) ? first : null;
    /// <summary>There is a bar at the top edge; popups stay below it.</summary>
    public bool HasHeader { get; private set; }

    /// <summary>Something needs the player's full attention; popups wait until it is over.</summary>
    public bool Waits => _before > 0;

    /// <summary>Raised when a stage is finished, the next one is shown, or waiting starts or ends.</summary>
    public Signal Changed { get; } = new();

    /// <param name="come">Number of blockers added; negative if they are removed.</param>
    public void Wait(int come)
    {
        _before += come;
        Changed.Raise();
    }

    public void SetHeaderPosition(bool header)
    {
        if (HasHeader == header) return;
        HasHeader = header;
        Changed.Raise();
    }

    public void Add(AchievementPopupInfo info)
    {
        _waiting.Enqueue(info);
        Changed.Raise();
    }

    /// <summary>The one on screen has been shown long enough.</summary>
    public void RemoveAndCheckNext()
    {
        if (!_waiting.TryDequeue(out var shown)) return;
        ProgressManager.Instance.Get<AchievementProgress>().SeeStage(shown);
        // Its coins may have been claimed in the meantime.
        while (Current is { IsClaimed: true }) _waiting.Dequeue();
        Changed.Raise();
    }
}
