using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A finger on the pitch, from its touch to its release: a tap, a hold or a swipe.</summary>
internal sealed class PitchGesture
{
    /// <summary>Maximum duration of a gesture in seconds.</summary>
    private const float LongestTime = 1;
    /// <summary>How long a press can take and still be a click. Aimed ones take longer.</summary>
    public const float LongestClick = 0.3f;
    private const float SwipeMinDistance = 60, TakenBackWithin = SwipeMinDistance / 2, TravelScale = 3;
    /// <summary>Until it has moved this far, it hasn't begun to be a swipe. People who only press to swipe begin within this many seconds.</summary>
    private const float Rest = 12, Hesitates = 0.05f;
    private const int Nobody = -1;

    private float _rested;

    public int Finger { get; private set; } = Nobody;
    public Vector2 Start { get; private set; }
    public Vector2 End { get; private set; }
    /// <summary>Seconds left until it ends.</summary>
    public float TimeLeft { get; private set; }
    /// <summary>How many seconds it has been drawn. Before that, the user may have held the finger or button to run after the ball.</summary>
    public float Drawn => LongestTime - TimeLeft - Math.Max(0, _rested - Hesitates);
    /// <summary>Whether it has moved too far to be a tap.</summary>
    public bool IsSwipe { get; private set; }
    /// <summary>Whether a swipe has been drawn back to where it began, which cancels it.</summary>
    public bool IsTakenBack => IsSwipe && !IsLongerThan(TakenBackWithin, End - Start);
    /// <summary>Its length in thirds of the screen.</summary>
    public float Travel { get; private set; }

    public bool IsTracked => Finger != Nobody;
    public bool IsOver => TimeLeft <= 0;
    /// <summary>Whether it has lasted too long for a click, but hasn't become a swipe.</summary>
    public bool IsHeld => !IsSwipe && TimeLeft < LongestTime - LongestClick;

    public void Begin(int finger, Vector2 at)
    {
        (Finger, Start, End) = (finger, at, at);
        (TimeLeft, _rested, IsSwipe, Travel) = (LongestTime, 0, false, 0);
    }

    /// <param name="upwards">Whether to measure by the height of the screen, for kicks that are drawn upwards.</param>
    public void Follow(Vector2 at, bool moved, bool upwards)
    {
        TimeLeft -= Time.UnscaledDelta;
        if (!IsSwipe && !IsLongerThan(Rest, at - Start)) _rested += Time.UnscaledDelta;
        End = at;
        if (!moved) return;
        var way = at - Start;
        IsSwipe |= IsLongerThan(SwipeMinDistance, way);
        var screen = Host.Current.Screen.Size;
        Travel = TravelScale * way.Length() / (upwards ? screen.Y : screen.X);
    }

    public static bool IsLongerThan(float distance, Vector2 way) => Core.ScaleByDPI(way.LengthSquared()) > distance * distance;

    /// <summary>Ends the gesture, but keeps what was drawn for a shot that is still to come.</summary>
    public void Drop(Vector2? at = null)
    {
        Finger = Nobody;
        End = at ?? End;
    }
}
