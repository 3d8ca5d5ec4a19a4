using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Holds back achievement popups while its object is visible.</summary>
internal sealed class AchievementPause : Component
{
    protected override void OnEnabled() => AchievementPopup.Instance.Wait(1);
    protected override void OnDisabled() => AchievementPopup.Instance.Wait(-1);
}
