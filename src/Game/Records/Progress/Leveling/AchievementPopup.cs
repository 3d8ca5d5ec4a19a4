using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The finished stages of achievements that the player has not been shown yet. One after another they come down from the upper edge, in the menus and in a match.</summary>
public sealed class AchievementPopup
{
    private static readonly HostLocal<AchievementPopup> s_instance = new(() => new());

    private readonly Queue<AchievementPopupInfo> _waiting = new();
    private int _before;

    public static AchievementPopup Instance => s_instance.Value;

    /// <summary>The one that is shown.</summary>
    public AchievementPopupInfo? Current => _waiting.TryPeek(out var first) ? first : null;
    public bool IsShowing => _waiting.Count > 0;
    /// <summary>There is a bar at the upper edge under which they stay.</summary>
    public bool HasHeader { get; private set; }

    /// <summary>Something asks for the player's whole attention, and they come after it.</summary>
    public bool Waits => _before > 0;

    /// <summary>A stage was finished, the next one is shown, or they begin or cease to wait.</summary>
    public Signal Changed { get; } = new();
    /// <summary>The last one has gone.</summary>
    public Signal PopupHidden { get; } = new();

    /// <param name="come">How many things have come that they wait for; less than 0 when such things have gone.</param>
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

    /// <summary>Shows the stage that was just finished.</summary>
    public void AddAchievement(AchievementDefinition def, AchievementProgressItem item)
    {
        var info = new AchievementPopupInfo(def, def.StageByValue(item.CurrentProgress));
        Host.Current.Services.Analytics.Send("achievement_unlocked", ("achievement_id", $"id_{def.Id}"), ("stage", info.Stage));
        _waiting.Enqueue(info);
        Changed.Raise();
    }

    /// <summary>The one that is shown has been seen.</summary>
    public void RemoveAndCheckNext()
    {
        if (!_waiting.TryDequeue(out _)) return;
        Changed.Raise();
        if (!IsShowing) PopupHidden.Raise();
    }
}
