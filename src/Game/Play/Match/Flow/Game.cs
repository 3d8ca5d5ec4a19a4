using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

/// <summary>
/// A match from the walk-out to the final whistle. During play, each frame checks one thing after another. Every stoppage, be it a throw-in
/// or a goal, is a routine that reads from the whistle to the moment the ball is back in play.
/// </summary>
public sealed partial class Game : TeamGame
{
    public const int NumPlayersPerTeam = 11;

    /// <summary>The current match; null outside match scenes.</summary>
    public static new Game? Instance => Current as Game;

    private RegionFactory? _regions;
    private PlayRules _rules = PlayRules.Match;
    /// <summary>How much weaker the opponents are than the user's team, see <see cref="MatchMode.Ease"/>.</summary>
    private float _ease;

    public required GameTime UIGameTime { get; init; }
    public required GameScore UIGameScore { get; init; }
    public override PlayRules Rules => _rules;
    public override RegionFactory? RegionFactory => _regions ??= Object.GetInChildren<RegionFactory>();

    /// <summary>Why play has stopped; null while it is running.</summary>
    public Stoppage Stopped { get; private set; } = Stoppage.KickOff;
    /// <summary>Raised when play stops or resumes.</summary>
    public Signal<Stoppage> StoppageChanged { get; } = new();

    public override bool IsPlaying => IsInPlay && !IsWiping;
    public override bool BallIsLocked => Stopped is Stoppage.ThrowIn or Stoppage.GoalKick or Stoppage.Corner or Stoppage.Goal;
    public override float RealMinutes => UIGameTime.RealMinutes;
    /// <summary>Both teams try to win a level match at its end, too.</summary>
    public override float UrgencyOf(Team team) => GoalsBehind(team) is >= 0 and var goals ? UIGameTime.LatenessFor(Math.Max(1, goals)) : 0;

    /// <summary>
    /// Up to this lead of the user, weaker opponents become as good as equal ones. Then how much better opponents become with each goal by which he leads, weaker ones only
    /// with each further one.
    /// </summary>
    private const float WakesUpBy = 2, PullsTogether = 0.25f;
    /// <summary>The ease of a level match against equal opponents. At 0, they would hardly ever threaten people.</summary>
    private const float EaseOfEqual = -1.6f;
    /// <summary>How much easier the match becomes with each goal after the first by which the user is behind.</summary>
    private const float TakesItEasy = 0.2f;
    /// <summary>
    /// How much better opponents become with each shot by which the user is ahead, after the first. The longer a match is, the more surely good players would win it otherwise.
    /// Weaker opponents expect that many more shots.
    /// </summary>
    private const float WakesUpPerShot = 0.3f, ExpectsShots = 10;

    /// <summary>
    /// Opponents who are behind or outplayed pull themselves together, and those who are clearly ahead take it easy. Otherwise, many matches would be decided by half-time.
    /// </summary>
    private void AdjustOpponents()
    {
        int ahead = HumanTeam is { } mine ? -GoalsBehind(mine) : 0;
        float ease = _ease > 0 ? _ease * Math.Clamp(1 - ahead / WakesUpBy, 0, 1) : _ease;
        ease += TakesItEasy * Math.Max(0, -ahead - 1) - PullsTogether * Math.Max(0, _ease > 0 ? ahead - WakesUpBy : ahead);
        ease -= WakesUpPerShot * Math.Max(0, MoreShots - 1 - ExpectsShots * Math.Max(0, _ease));
        if (HumanTeam != null) ease += EaseOfEqual * MathF.Pow(1 - Math.Clamp(_ease, 0, 1), 2);
        _rules = PlayRules.Eased(ease);
    }

    private int MoreShots => HumanTeam is { } mine && Stats is { } stats
        ? stats.Stats(mine.TeamSide).GetShotsTotal - stats.Stats(OtherTeam(mine)!.TeamSide).GetShotsTotal
        : 0;

    public override int GoalsBehind(Team team)
    {
        var (home, away) = UIGameScore.Total ?? (UIGameScore.HomeScore, UIGameScore.AwayScore);
        return team == TeamA ? away - home : home - away;
    }

    /// <summary>Team A plays at home.</summary>
    public Team HomeTeam => TeamA!;
    public Team AwayTeam => TeamB!;
    /// <summary>The player's team; null if both are AI-controlled.</summary>
    public Team? HumanTeam => TeamA!.IsPlayerControlled ? TeamA : TeamB!.IsPlayerControlled ? TeamB : null;

    private static Ball Ball => Ball.Instance!;
    private static Stadium Stadium => Stadium.Instance!;
    private static GameStats? Stats => GameStats.Instance;
    private static CameraFollowTarget? CameraFollow => Camera.Main?.Get<CameraFollowTarget>();

    protected override void OnStart() => StartScene(Begin());

    protected override void OnFrame()
    {
        if (IsPausePressed || (IsReplaying && Input.IsPressed(Key.PadEast)))
        {
            DeviceBackClicked();
            return;
        }
        // During a replay, the ball and players are not where the match left them.
        if (IsReplaying) return;
        if (!IsInPlay)
        {
            if (State == GameState.Kickoff && IsTapped()) KickoffCameraFinished();
            FreeStuckTaker();
            TurnWithAim();
            return;
        }
        UpdateTeamAI();
        if (MayEndNow()) StartRoutine(EndPeriod());
        else if (_keeperHasBall) LetKeeperPlay();
        else FollowPlay();
    }

    private void FollowPlay()
    {
        FilmPlay();
        if (Ball.Owner is { } owner && owner != _kickedOff) _kickedOff = null;
        if (WasGK_KickIn && (Ball.Owner is { Type: not FieldObjectType.Goalkeeper } || Ball is { HasOwner: false, CanBeFocused: true })) WasGK_KickIn = false;
    }

    // ---- Stopping and resuming play --------------------------------------------------------------------------------

    private void Stop(Stoppage why)
    {
        SetStopped(why);
        IsInPlay = _keeperHasBall = false;
        // If time is already up, what follows is one more attack.
        _late = 0;
        Stats?.ResetPassFlag();
        UIGameTime.PausePlaying();
        TeamA!.StopAllPlayers(force: false, includeGoalkeeper: true);
        TeamB!.StopAllPlayers(force: false, includeGoalkeeper: true);
    }

    private void StartPlaying()
    {
        SetStopped(Stoppage.None);
        IsInPlay = true;
        UIGameTime.StartPlaying();
        TeamA!.TeamAI!.StartPlaying();
        TeamB!.TeamAI!.StartPlaying();
    }

    private void SetStopped(Stoppage why)
    {
        if (why == Stopped) return;
        Stopped = why;
        StoppageChanged.Raise(why);
    }

    // ---- States ----------------------------------------------------------------------------------------------------

    public void SwitchState(GameState newState)
    {
        if (newState == State) return;
        State = newState;
        if (newState == GameState.Kickoff) EnterKickoff();
        else if (newState == GameState.Match) StartRoutine(KickOff());
    }
}
