using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>
/// The title animation: the lights go on, a ball flies in over the letters, which pop up below it, and comes to rest in the V, where it
/// keeps bouncing.
/// </summary>
internal sealed class SplashTitle : Component
{
    private const float LightsOn = 0.25f, FlightFrom = 0.35f, FlightTime = 0.95f, LetterTime = 0.45f;
    private const float Landing = FlightFrom + FlightTime;
    /// <summary>The interval between the resting ball's hops, and their duration and height.</summary>
    private const float HopEvery = 4.2f, HopTime = 0.8f, HopHeight = 62;
    private const float SpinSpeed = 9;

    private static readonly Vector2 s_kickedFrom = new(-420, 560);

    private float _time;

    /// <summary>The background before and after the lights go on.</summary>
    public required Canvas Dark { get; init; }
    public required Canvas Lights { get; init; }
    public required WordmarkImage Word { get; init; }
    /// <summary>On the word; its pivot is its centre.</summary>
    public required Canvas BallPlace { get; init; }
    public required BallImage Ball { get; init; }

    /// <summary>The title is complete.</summary>
    public bool HasArrived => _time > Landing + LetterTime;

    protected override void OnCreated() => Move();

    protected override void OnFrame()
    {
        float before = _time;
        _time += Time.UnscaledDelta;
        if (before < Landing && _time >= Landing) AudioManager.Instance?.PlayKick(0.5f);
        Move();
    }

    private void Move()
    {
        Lights.Alpha = LightAt(_time - LightsOn);
        Dark.Enabled = Lights.Alpha < 1;
        for (int letter = 0; letter < Wordmark.Letters; letter++) Word.Move(letter, PoseOf(letter));

        var rest = new Vector2(Wordmark.BallPlace.X, Wordmark.BallPlace.Y);
        float flown = Math.Clamp((_time - FlightFrom) / FlightTime, 0, 1);
        if (flown < 1)
        {
            // It is large near the viewer and shrinks as it flies towards the title.
            var at = Vector2.Lerp(s_kickedFrom, rest, flown) - new Vector2(0, 900 * flown * (1 - flown));
            Place(at, float.Lerp(4.5f, 1, Timing.Out(flown)));
            Ball.Spin = -SpinSpeed * (1 - flown);
            return;
        }
        Place(rest - new Vector2(0, HopAt(_time)), 1);
        float hop = (_time - Landing) % HopEvery - (HopEvery - HopTime);
        if (hop > 0) Ball.Spin = MathF.Tau * Timing.Out(hop / HopTime);
    }

    private void Place(Vector2 at, float scale)
    {
        BallPlace.AnchoredPosition = new Vector2(at.X, -at.Y) * Word.Zoom;
        BallPlace.Scale = new(scale);
    }

    /// <summary>The old floodlights flicker before they stay on.</summary>
    private static float LightAt(float time) => time switch
    {
        < 0 => 0,
        < 0.06f => 0.5f,
        < 0.16f => 0.1f,
        < 0.22f => 0.7f,
        < 0.30f => 0.3f,
        _ => Math.Min(1, 0.5f + (time - 0.3f) * 2),
    };

    private Wordmark.Pose PoseOf(int letter)
    {
        // Letters under the ball's path pop up as it passes, the others when it lands.
        float begin = letter < Wordmark.Vale ? FlightFrom + FlightTime * (0.42f + 0.13f * letter) : Landing - 0.12f + 0.07f * (letter - Wordmark.Vale);
        float grown = Math.Clamp((_time - begin) / LetterTime, 0, 1);
        return new(WaveAt(letter), grown == 0 ? 0 : Timing.Spring(grown));
    }

    /// <summary>Each time the ball lands, a wave runs through the letters, starting at the V.</summary>
    private float WaveAt(int letter)
    {
        float since = (_time - Landing) % HopEvery - 0.05f * Math.Abs(letter - Wordmark.Vale);
        if (_time < Landing || since is < 0 or > 0.6f) return 0;
        float sink = letter == Wordmark.Vale ? -10 : 8;
        return sink * MathF.Sin(since / 0.6f * MathF.Tau) * (1 - since / 0.6f);
    }

    private static float HopAt(float time)
    {
        float hop = ((time - Landing) % HopEvery - (HopEvery - HopTime)) / HopTime;
        return hop <= 0 ? 0 : HopHeight * 4 * hop * (1 - hop);
    }
}
