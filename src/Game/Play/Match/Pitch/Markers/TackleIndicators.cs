using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The markers under a player: one shows that the user controls him, the other that he is being chased. Never both.</summary>
public sealed class TackleIndicators : Component
{
    public GameObject? Tackler { get; init; }
    public GameObject? Tacklee { get; init; }

    public void SetIsTackler(bool shown) => Show(Tackler, Tacklee, shown);
    public void SetIsTacklee(bool shown) => Show(Tacklee, Tackler, shown);

    public void Hide()
    {
        SetIsTackler(false);
        SetIsTacklee(false);
    }

    private static void Show(GameObject? mark, GameObject? other, bool shown)
    {
        if (mark != null) mark.Active = shown;
        if (shown && other != null) other.Active = false;
    }
}
