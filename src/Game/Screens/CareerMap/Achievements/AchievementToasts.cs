/*
 * Shows the current entry of the popup queue as a toast, one at a time. ShowNext runs on enabling
 * and when the queue reports a change; it places a toast only if none is held and the queue
 * doesn't wait. The toast calls Gone after sliding out, which drops it and moves on.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows finished achievement stages one after another, on top of every scene.</summary>
public sealed class AchievementToasts : Component
{
    private const int OverAll = 1000;

    private Ref<AchievementToast> _shown;

    private static AchievementPopup Popup => AchievementPopup.Instance;

    public static Canvas Create() => new("achievements")
    {
        SurvivesScenes = true,
        TallReference = MenuArea.Tall,
        TakesPointer = false,
        TakesKeys = false,
        SortingOrder = OverAll,
        Components = [new AchievementToasts()],
    };

    protected override void OnEnabled()
    {
        Listen(Popup.Changed, ShowNext);
        ShowNext();
    }

    private void ShowNext()
    {
        if (Popup.Waits) _shown.Value?.Leave();
        else if (_shown.Value == null && Popup.Current is { } info) _shown = Tree.Place(new AchievementToast(info, Gone), Object);
    }

    private void Gone()
    {
        var toast = _shown.Value!;
        // Cleared before ShowNext can run again, because that places nothing while a toast is
        // still held.
        _shown = null;
        toast.Destroy();
        // One that had to leave early comes back.
        if (toast.WasRead) Popup.RemoveAndCheckNext();
        else ShowNext();
    }
}
