using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The markers under a player: one shows that the user controls him, the other that he is being chased. Never both. The first one lights up while a tackle would win
/// the ball.
/// </summary>
public sealed class TackleIndicators : Component
{
    /// <summary>When it lights up, the ring shrinks from this many times its size, in seconds: movement is noticed from the corner of the eye.</summary>
    private const float LightsFrom = 1.7f, Lights = 0.2f;

    private float _lit;

    public GameObject? Tackler { get; init; }
    public GameObject? Tacklee { get; init; }
    /// <summary>Covers the ring of the player whom the user controls.</summary>
    public GameObject? Chance { get; init; }

    public void SetIsTackler(bool shown) => Show(Tackler, Tacklee, shown);
    public void SetIsTacklee(bool shown) => Show(Tacklee, Tackler, shown);

    public void ShowChance(bool shown)
    {
        if (Chance == null) return;
        bool wasShown = Chance.Active;
        Chance.Active = shown && Tackler is { Active: true };
        if (!Chance.Active) return;
        if (!wasShown) _lit = Time.Now;
        Chance.Scale = new(float.Lerp(LightsFrom, 1, Timing.Out(Math.Min(1, (Time.Now - _lit) / Lights))));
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
