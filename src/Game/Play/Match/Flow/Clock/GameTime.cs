using Vantrel.Engine;

namespace Vantrel.Kickvale.UI;

/// <summary>
/// The match clock. Ninety minutes take two to ten real ones, regardless of slow motion. Each period lasts as much longer than its nominal
/// minutes as the board says; then the clock stops, and the match decides when the period really ends.
/// </summary>
public sealed class GameTime : Component
{
    private const int SecondsOfMatch = 90 * 60;
    /// <summary>Seconds for which the added minutes light up, and for which they are dark, while an attack is played out.</summary>
    private const float Flashes = 0.4f;
    /// <summary>For how many real seconds play has to go on after a restart to be worth it.</summary>
    private const float WorthPlaying = 2;

    private float _secondsPerSecond, _fraction;

    /// <summary>Both halves together.</summary>
    public int FullTimeMinutes { get; init; } = 90;
    // Minutes added to each period.
    public int HalfTimeExtra { get; init; } = 1;
    public int FullTimeExtra { get; init; } = 3;
    public int OverTimeExtra { get; init; } = 1;
    /// <summary>Real minutes added by each step of the match length.</summary>
    public const int BaseTimeLength = 2;
    private const int MinutesForGoal = 45;
    public ScoreBar? Board { get; set { field = value; ShowTime(); } }

    public MatchPeriod Period { get; private set; }
    public int GameMinutes { get; private set; }
    public int GameSeconds { get; private set; }
    public bool IsRunning { get; private set; }
    /// <summary>Real duration of both halves together.</summary>
    public float RealMinutes { get; private set; }

    public bool IsFirstHalf => Period == MatchPeriod.FirstHalf;
    public bool IsSecondHalf => Period == MatchPeriod.SecondHalf;
    public bool IsFirstOverTime => Period == MatchPeriod.FirstOverTime;
    public bool IsSecondOverTime => Period >= MatchPeriod.SecondOverTime;

    public bool IsHalfTime => IsFirstHalf && ShouldFinish;
    public bool IsFullTime => IsSecondHalf && ShouldFinish;
    /// <summary>Time is up: the period ends as soon as play allows.</summary>
    public bool ShouldFinish => Period != MatchPeriod.Over && GameMinutes >= RealEnd;

    /// <summary>Whether time is up, or so little added time is left that the whistle would come right after a restart.</summary>
    public bool IsTooLateToRestart => IsAdded && (RealEnd - GameMinutes - GameSeconds / 60f) * SecondsPerMinute < WorthPlaying;

    /// <summary>How much of the time in which a team has to make up for these goals has passed, from 0 to 1. In extra time, all of it has.</summary>
    public float LatenessFor(int goals) =>
        Period == MatchPeriod.Over ? 0 : Geometry.InverseLerp(FullTimeMinutes - MinutesForGoal * goals, FullTimeMinutes, GameMinutes + GameSeconds / 60f);

    /// <summary>The minute that is being played, as in reports: 12 or 90+2.</summary>
    public string Minute => IsAdded ? $"{End}+{AddedMinute}" : $"{GameMinutes + 1}";

    private bool IsAdded => GameMinutes >= End && Period != MatchPeriod.Over;
    private int AddedMinute => Math.Min(GameMinutes - End + 1, RealEnd - End);

    /// <summary>How many real seconds a minute of the clock takes.</summary>
    public float SecondsPerMinute => 60 / _secondsPerSecond;

    private int Start => EndOf(Period - 1);
    private int End => EndOf(Period);
    private int RealEnd => End + Period switch { MatchPeriod.FirstHalf => HalfTimeExtra, MatchPeriod.SecondHalf => FullTimeExtra, _ => OverTimeExtra };

    private int EndOf(MatchPeriod period) => period switch
    {
        < MatchPeriod.FirstHalf => 0,
        MatchPeriod.FirstHalf => FullTimeMinutes / 2,
        MatchPeriod.SecondHalf => FullTimeMinutes,
        MatchPeriod.FirstOverTime => FullTimeMinutes + FullTimeMinutes / 6,
        _ => FullTimeMinutes + FullTimeMinutes / 6 * 2,
    };

    /// <param name="gameTimeMult">Match length step, 0 for the shortest.</param>
    public void Setup(int gameTimeMult) => (RealMinutes, _secondsPerSecond) = (MinutesOf(gameTimeMult), SecondsOfMatch / (MinutesOf(gameTimeMult) * 60f));

    /// <summary>The real duration of a match.</summary>
    /// <param name="gameTimeMult">Match length step, 0 for the shortest.</param>
    public static int MinutesOf(int gameTimeMult) => (gameTimeMult + 1) * BaseTimeLength;

    /// <summary>Starts the clock partway through a match.</summary>
    /// <param name="minutes">On the scale of a ninety-minute match.</param>
    public void SetGameTime(int minutes, int seconds)
    {
        (GameMinutes, GameSeconds) = (minutes * FullTimeMinutes / 90, seconds);
        Period = MatchPeriod.FirstHalf;
        while (Period != MatchPeriod.Over && GameMinutes >= End) Period++;
        ShowTime();
    }

    public void StartPlaying() => IsRunning = true;
    public void PausePlaying() => IsRunning = false;

    public void SetHalfTime() => Enter(MatchPeriod.SecondHalf);
    public void SetFullTime() => Enter(MatchPeriod.FirstOverTime);
    public void SetFirstOverTimeEnd() => Enter(MatchPeriod.SecondOverTime);

    private void Enter(MatchPeriod period)
    {
        Period = period;
        (GameMinutes, GameSeconds, _fraction) = (Start, 0, 0);
        ShowTime();
    }

    protected override void OnStart() => ShowTime();

    protected override void OnFrame()
    {
        if (ShouldFinish) ShowTime();
        // The clock may be started by a set piece that is being prepared during a replay.
        if (!IsRunning || Period == MatchPeriod.Over || ShouldFinish || GameBase.Current is { IsReplaying: true }) return;
        // A goalkeeper who takes his time, with the ball in his hands or over a goal kick, would use up minutes of a short match. He can't prolong
        // added time, though.
        if (GameMinutes < End && Ball.Instance?.Owner is { Type: FieldObjectType.Goalkeeper } keeper
            && (keeper.BallInHands || GameBase.Current is { IsKickIn: true } or { WasGK_KickIn: true }))
        {
            return;
        }
        _fraction += Time.UnscaledDelta * _secondsPerSecond;
        int passed = (int)_fraction;
        if (passed == 0) return;
        _fraction -= passed;
        GameSeconds += passed;
        GameMinutes = Math.Min(GameMinutes + GameSeconds / 60, RealEnd);
        GameSeconds %= 60;
        ShowTime();
    }

    /// <summary>
    /// During added time, the clock counts its minutes separately, as in 90+2, and they run out next to it. If the referee lets an attack end after that, they flash
    /// until he whistles.
    /// </summary>
    private void ShowTime()
    {
        int added = RealEnd - End;
        if (IsAdded) Board?.SetAddedClock(End, AddedMinute);
        else Board?.SetClock(GameMinutes, GameSeconds);
        bool isLit = ShouldFinish && Game.Instance is { Stopped: Stoppage.None or Stoppage.Corner } && Time.Now % (2 * Flashes) < Flashes;
        Board?.SetAdded(IsAdded ? added : 0, isLit ? 1 : (RealEnd - GameMinutes - GameSeconds / 60f) / added);
    }
}
