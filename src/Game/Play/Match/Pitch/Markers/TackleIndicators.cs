using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The markers under a player: one shows that the user controls him, the other that he is being chased. Never both. The first one lights up while a tackle would win
/// the ball.
/// </summary>
public sealed class TackleIndicators : Component
{
    public GameObject? Tackler { get; init; }
    public GameObject? Tacklee { get; init; }
    /// <summary>Covers the ring of the player whom the user controls.</summary>
    public GameObject? Chance { get; init; }

    public void SetIsTackler(bool shown) => Show(Tackler, Tacklee, shown);
    public void SetIsTacklee(bool shown) => Show(Tacklee, Tackler, shown);

    public void ShowChance(bool shown)
    {
        if (Chance != null) Chance.Active = shown && Tackler is { Active: true };
    }

    public void Hide()
    {
        SetIsTackler(false);
        SetIsTacklee(false);
    }

    private void Show(GameObject? mark, GameObject? other, bool shown)
    {
        ShowChance(false);
        if (mark != null) mark.Active = shown;
        if (shown && other != null) other.Active = false;
    }
}
