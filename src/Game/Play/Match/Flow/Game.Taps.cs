using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

// Waiting for the user to tap, and for the wipe that hides players being repositioned.
public partial class Game
{
    /// <summary>Seconds to wait instead of a tap if both teams are AI-controlled.</summary>
    private const float Unattended = 1;
    /// <summary>Seconds for which the opponents celebrate if the user doesn't press anything.</summary>
    private const float TheirJoy = 2.5f;

    private bool _waitsForTap;
    /// <summary>Whether the user has already pressed something while the wipe uncovered what he sees now.</summary>
    private bool _isAnswered;

    public override bool WaitForTap => _waitsForTap;
    /// <summary>The wipe is covering or revealing the screen.</summary>
    public bool IsWiping { get; private set; }

    /// <param name="longest">Seconds after which the match goes on without a tap.</param>
    private IEnumerator<Wait> Tap(float longest = float.PositiveInfinity)
    {
        _waitsForTap = true;
        if (HumanTeam == null) yield return Wait.Seconds(Unattended);
        else
        {
            float left = longest;
            yield return Wait.Until(() => IsTapped() || (left -= Time.Delta) <= 0);
        }
        _waitsForTap = false;
    }

    /// <summary>The user enjoys his own goals for as long as he likes.</summary>
    private IEnumerator<Wait> EndOfJoy(Team scorers)
    {
        AskToGoOn();
        return Tap(scorers.IsPlayerControlled ? float.PositiveInfinity : TheirJoy);
    }

    /// <summary>Any key, button or touch counts, except those with another meaning. While pausing and replays are impossible, their keys count too.</summary>
    private bool IsTapped()
    {
        if (IsPaused || IsReplaying || !Input.AnyPressed || Host.Current.System<InterfaceSystem>().HasIgnoredPress) return false;
        if ((!IsBusy && HasOtherMeaning) || _bubble is { HasToBeReadAgain: true }) return false;
        if (Host.Current.Input.ByKeys) return true;
        foreach (var touch in Input.Touches)
        {
            if (touch.Phase == TouchPhase.Began && IsFree(touch.Position)) return true;
        }
        return false;
    }

    private static bool HasOtherMeaning => Input.IsPressed(Key.Escape) || Input.IsPressed(Key.PadStart) || Input.IsPressed(PlayKeys.Repeat);

    /// <summary>The on-screen controls count as free space, since they do nothing before play starts.</summary>
    private static bool IsFree(Vector2 place)
    {
        if (Host.Current.System<InterfaceSystem>().ElementAt(place) is not { } element) return true;
        for (GameObject? over = element; over != null; over = over.Parent)
        {
            if (over == PlayerInput?.MainCanvas) return true;
        }
        return false;
    }
}
