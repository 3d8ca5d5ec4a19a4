using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// The arrow at a player's feet. Its first part shows where he is going, the others that he is sprinting, and its colour how long he can
/// keep it up.
/// </summary>
public sealed class Sipka : Component
{
    public GameObject? PrvaSipka { get; init; }
    public GameObject? DruhaSipka { get; init; }
    public GameObject? TretiaSipka { get; init; }

    /// <summary>0 is exhausted, 1 is fresh.</summary>
    public float Stamina { get; private set; } = 1;

    public void ToggleSipkaEnabled(bool shown)
    {
        if (PrvaSipka == null) return;
        PrvaSipka.Active = shown;
        Sprint(false);
    }

    public void Sprint(bool sprints)
    {
        if (DruhaSipka != null) DruhaSipka.Active = sprints;
        if (TretiaSipka != null) TretiaSipka.Active = sprints;
    }

    public void StaminaIndication(float staminaPerc)
    {
        staminaPerc = Math.Clamp(staminaPerc, 0, 1);
        if (Stamina == staminaPerc) return;
        Stamina = staminaPerc;
        var color = MatchPainter.StaminaColor(staminaPerc);
        foreach (var part in (ReadOnlySpan<GameObject?>)[PrvaSipka, DruhaSipka, TretiaSipka])
        {
            if (part != null) GroundMark.Tint(part, color);
        }
    }
}
