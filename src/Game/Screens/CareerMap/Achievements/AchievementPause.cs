using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>Lets finished achievements wait for as long as the thing that has it is to be seen.</summary>
internal sealed class AchievementPause : Component
{
    protected override void OnEnabled() => AchievementPopup.Instance.Wait(1);
    protected override void OnDisabled() => AchievementPopup.Instance.Wait(-1);
}
