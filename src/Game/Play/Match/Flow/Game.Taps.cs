using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// What waits for the player, and for the wipe that hides how everybody is placed.
public partial class Game
{
    /// <summary>Where nobody plays, nobody taps either.</summary>
    private const float Unattended = 1;

    private bool _waitsForTap;

    public override bool WaitForTap => _waitsForTap;
    /// <summary>The screen is being covered, or shows itself again.</summary>
    public bool IsWiping { get; private set; }

    private IEnumerator<Wait> Tap()
    {
        _waitsForTap = true;
        if (HumanTeam == null) yield return Wait.Seconds(Unattended);
        else yield return Wait.Until(IsTapped);
        _waitsForTap = false;
    }

    /// <summary>Any key, any button, any place but those that mean something else. Where nothing can be paused, the keys for that are like all others.</summary>
    private bool IsTapped()
    {
        if (IsPaused || IsReplaying || !Input.AnyPressed || (!IsBusy && (Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadStart)))) return false;
        if (Host.Current.Input.ByKeys) return true;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && IsFree(touch.Position)) return true;
        }
        return false;
    }

    /// <summary>The player's controls have nothing to do before play begins.</summary>
    private static bool IsFree(Vector2 place)
    {
        if (Host.Current.System<InterfaceSystem>().ElementAt(place) is not { } element) return true;
        for (GameObject? over = element; over != null; over = over.Parent)
        {
            if (over == Hands?.MainCanvas) return true;
        }
        return false;
    }
}
