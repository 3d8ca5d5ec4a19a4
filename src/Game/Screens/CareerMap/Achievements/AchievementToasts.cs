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
        if (Popup.Waits)
        {
            bool wasRead = _shown.Value is { WasRead: true };
            _shown.Value?.Destroy();
            _shown = null;
            if (wasRead) Popup.RemoveAndCheckNext();
            return;
        }
        if (_shown.Value != null || Popup.Current is not { } info) return;
        _shown = Tree.Place(new AchievementToast(info, Gone), Object);
    }

    private void Gone()
    {
        // A popup that was only moved aside has not been seen yet.
        if (Popup.Waits) return;
        _shown.Value?.Destroy();
        _shown = null;
        Popup.RemoveAndCheckNext();
    }
}
