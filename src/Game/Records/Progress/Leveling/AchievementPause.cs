using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Holds back achievement popups while its object is visible.</summary>
public sealed class AchievementPause : Component
{
    protected override void OnEnabled() => AchievementPopup.Instance.Wait(1);
    protected override void OnDisabled() => AchievementPopup.Instance.Wait(-1);
}
