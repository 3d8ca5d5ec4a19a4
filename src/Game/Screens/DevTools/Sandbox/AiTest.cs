using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>
/// Two AI teams and a ball, without clock, score or set pieces: the team that concedes kicks off, and a ball that has left the pitch is given
/// to the other team. Time can be stopped, slowed down and stepped, and the game can be arranged by hand.
/// </summary>
public sealed partial class AiTest : TeamGame
{
    private const int FirstReceiver = 6;
    private const float AfterGoal = 2, AfterOut = 0.8f, InsideLines = 6, OutOfReach = 2, KeeperWaits = 1.4f;

    private RegionFactory? _regions;
    private bool _isStopped;
    private float _keeperTime;
    private int _steps;

    public static new AiTest? Instance => Current as AiTest;

    public required LineUp Home { get; init; }
    public required LineUp Away { get; init; }
    public required ReplayManagerAiTest ReplayManager { get; init; }

    /// <summary>Both teams are on the pitch.</summary>
    public bool IsReady { get; private set; }
    /// <summary>When off, only the ball and players moved by hand do anything.</summary>
    public bool TeamsPlay { get; set; } = true;

    public override RegionFactory? RegionFactory => _regions ??= Object.GetInChildren<RegionFactory>();
    public override bool BallIsLocked => _isStopped;

    private static Ball Ball => Ball.Instance!;

    protected override void OnStart() => StartScene(Begin());

    private IEnumerator<Wait> Begin()
    {
        Ball.Init();
        TeamA!.Setup(Home.Team.ID, TeamSide.Home, FieldSide.Left);
        TeamB!.Setup(Away.Team.ID, TeamSide.Away, FieldSide.Right);
        int coming = 2;
        TeamA.CreatePlayers(Home, _ => coming--);
        TeamB.CreatePlayers(Away, _ => coming--);
        yield return Wait.Until(() => coming == 0);
        Place(kicking: TeamA);
        ReplayManager.Init(this);
        IsReady = true;
    }

    protected override void OnDisabled() => Time.Scale = 1;

    /// <summary>A developer returns to where he came from.</summary>
    protected override void BeforeLoadingMenu(bool finished) => GameInfo.Instance.IsLevelsDebug = UI.LevelsDebugUI.IsAllowed;

    // ---- Time ------------------------------------------------------------------------------------------------------

    /// <summary>Kicks off. After that, stops and resumes time; from an old frame, play resumes where it was stopped.</summary>
    public void ChangeIsPlaying()
    {
        if (!IsReady) return;
        if (ReplayManager.IsReplaying)
        {
            ReplayManager.ReplayMode(false);
            IsPaused = false;
        }
        else if (!GameIsRunning)
        {
            StartPlaying();
        }
        else
        {
            IsPaused = !IsPaused;
        }
    }

    /// <summary>Lets one frame pass, and stops again.</summary>
    public void Step()
    {
        if (!GameIsRunning || ReplayManager.IsReplaying) return;
        _steps = 1;
        IsPaused = false;
    }

    protected override void OnFrame()
    {
        if (Time.Delta == 0 || !IsInPlay || !TeamsPlay) return;
        UpdateTeamAI();
        LetKeeperPlay();
    }

    protected override void OnLateFrame()
    {
        if (_steps > 0 && Time.Delta > 0 && --_steps == 0) IsPaused = true;
    }

    private void LetKeeperPlay()
    {
        if (Ball.Owner is not SoccerPlayer { Type: FieldObjectType.Goalkeeper, IsPlayerControlled: false } keeper) _keeperTime = 0;
        else if (keeper.Controller is { IsReady: true } && (_keeperTime += Time.Delta) >= KeeperWaits)
        {
            _keeperTime = 0;
            PlayOut(keeper);
        }
    }

    // ---- Play ------------------------------------------------------------------------------------------------------

    private void Place(Team kicking)
    {
        State = GameState.Match;
        TeamA!.StartPlaying();
        TeamB!.StartPlaying();
        ResetTeams(OtherTeam(kicking)!, moveToKickOffPosition: true);
    }

    private void StartPlaying()
    {
        GameIsRunning = IsInPlay = true;
        TeamA!.TeamAI!.StartPlaying();
        TeamB!.TeamAI!.StartPlaying();
        if (Ball.Owner is SoccerPlayer { Type: FieldObjectType.FieldPlayer } taker)
        {
            taker.PassBall(taker.ParentTeam!.GetPlayer(FirstReceiver), overridePassPosition: false, default);
        }
    }

    public override void Goal(Team scorerTeam, bool ownGoal) => Resume(AfterGoal, () =>
    {
        Place(OtherTeam(scorerTeam)!);
        StartPlaying();
    });

    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner) => BringBack();

    public override void Aut(bool debug) => BringBack();

    /// <summary>On the roof of a net, no one could reach it.</summary>
    public override void BallStopped()
    {
        if (Ball is { HasOwner: false, Position.Y: > OutOfReach }) BringBack();
    }

    /// <summary>The team that didn't touch the ball last gets it, just inside the lines.</summary>
    private void BringBack() => Resume(AfterOut, () =>
    {
        const float length = PitchSize.GoalLine - InsideLines, width = PitchSize.TouchLine - InsideLines;
        var spot = Vector3.Clamp(Ball.Position with { Y = 0 }, new(-length, 0, -width), new(length, 0, width));
        var next = OtherTeam((Ball.Owner ?? Ball.PreviousOwner)?.ParentTeam ?? TeamB!)!.GetClosestPlayer(spot, null, includeGoalkeeper: false)!;
        next.SetPosition(spot, useDefaultY: true);
        Give(next);
    });

    private void Resume(float after, Action restart)
    {
        if (!_isStopped) StartRoutine(Wait());

        IEnumerator<Wait> Wait()
        {
            _isStopped = true;
            yield return Engine.Wait.Seconds(after);
            restart();
            _isStopped = false;
        }
    }
}
