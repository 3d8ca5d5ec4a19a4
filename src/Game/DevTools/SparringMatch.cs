using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A match without a clock: when the ball is out or in, play begins anew after a moment.</summary>
public sealed partial class SparringMatch : Game
{
    private const float Rejoicing = 4, Pause = 1.2f, Inside = 6;

    private bool _isPlaying, _isStopped;

    public override bool IsPlaying => _isPlaying;
    public override bool BallIsLocked => _isStopped;
    /// <summary>Both teams are on the pitch.</summary>
    public Signal Ready { get; } = new();
    public int LeftGoals { get; private set; }
    public int RightGoals { get; private set; }

    public required LineUp Home { get; init; }
    public required LineUp Away { get; init; }

    protected override void OnEnabled() => Listen(Ball.Instance!.OwnerChanged, OnBallOwnerChanged);

    /// <summary>Whoever of the human's team gets the ball is played by him.</summary>
    private void OnBallOwnerChanged(BallOwner? owner)
    {
        MarkOpponent(owner);
        if (_isPlaying && owner is { ParentTeam.IsPlayerControlled: true }) SwitchControlledPlayer(owner, ignoreTimer: true, force: false);
    }

    protected override void OnStart()
    {
        PlayerInputManager.Instance?.SetTeams(TeamA!, TeamB!);
        Ball.Instance!.Init();
        TeamA!.Setup(Home.Team.ID, TeamSide.Home, FieldSide.Left);
        TeamB!.Setup(Away.Team.ID, TeamSide.Away, FieldSide.Right);
        TeamA.CreatePlayers(Home, _ => TeamB.CreatePlayers(Away, _ => Begin()));
    }

    private void Begin()
    {
        State = GameState.Match;
        if (KitOf(TeamA!) is { } home && KitOf(TeamB!) is { } away) CrowdPicture.Instance?.Dress(home, away);
        KickOff(TeamA!);
        Ready.Raise();
    }

    private static Kit? KitOf(Team team) => team.Players[^1]?.Object.GetInChildren<Figure>()?.Look.Kit;

    private void KickOff(Team kicking)
    {
        if (State != GameState.Match) BackToPlay();
        foreach (var team in (Team[])[TeamA!, TeamB!])
        {
            team.ResetAllPlayers(useLerp: false, 0);
            Stadium.Instance!.ApplyKickOffPositions(team, team == kicking);
        }
        var taker = kicking.GetKickoffPlayer()!;
        var ball = Ball.Instance!;
        Free(ball);
        ball.SetPosition(Vector3.Zero, useDefaultY: true);
        taker.SetPosition(new(kicking.FieldSide == FieldSide.Left ? -1.5f : 1.5f, 0, 0), useDefaultY: true);
        taker.GiveBall(ball);
        TeamA!.StartPlaying();
        TeamB!.StartPlaying();
        (_isPlaying, _isStopped) = (true, false);
        ControlNearest();
    }

    private static void Free(Ball ball)
    {
        if (ball.Owner is { } owner) owner.GiveBall(null);
        ball.Parent = null;
        ball.Stop();
        ball.ResetFlags(all: true);
        ball.BlockAut(false);
    }

    protected override void OnFrame()
    {
        if (!_isPlaying) return;
        TeamA!.TeamAI?.Tick(Time.Delta);
        TeamB!.TeamAI?.Tick(Time.Delta);
    }

    // ---- Goals, corners and throw-ins ------------------------------------------------------------------------------

    public override void Goal(Team scorerTeam, bool ownGoal)
    {
        _isDecided = true;
        if (scorerTeam.FieldSide == FieldSide.Left) LeftGoals++;
        else RightGoals++;
        StartRoutine(Rejoice(scorerTeam, ownGoal ? null : Ball.Instance!.PreviousOwner as SoccerPlayer));
    }

    private IEnumerator<Wait> Rejoice(Team scorers, SoccerPlayer? scorer)
    {
        _isStopped = true;
        _isPlaying = false;
        var losers = OtherTeam(scorers)!;
        foreach (var team in (Team[])[scorers, losers]) team.StopAllPlayers(force: true, includeGoalkeeper: false);
        CrowdPicture.Instance?.Cheer(scorers == TeamA ? TeamSide.Home : TeamSide.Away, Rejoicing);
        scorers.Celebrate(true, Stadium.Instance!.Side(losers.FieldSide).CelebrationSpot, scorer);
        losers.Cry(true);
        yield return Wait.Seconds(Rejoicing);
        KickOff(losers);
    }

    public override void Aut(bool debug) => StartRoutine(BringBack(Others()));

    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner)
    {
        _isDecided = true;
        if (_isStopped || !_isPlaying) return;
        bool isCorner = previousOwner?.ParentTeam is { } last && last.FieldSide == behindGoal.Branka.FieldSide;
        if (isCorner) GivePenalty(Others());
        else StartRoutine(BringBack(Others()));
    }

    /// <summary>The team that did not play the ball last.</summary>
    private Team Others() => OtherTeam((Ball.Instance!.Owner ?? Ball.Instance.PreviousOwner)?.ParentTeam ?? TeamA!)!;

    /// <summary>Whoever of the team is nearest gets the ball, a little inside the line.</summary>
    private IEnumerator<Wait> BringBack(Team team)
    {
        if (_isStopped) yield break;
        _isStopped = true;
        var ball = Ball.Instance!;
        yield return Wait.Seconds(Pause);
        Free(ball);
        var spot = new Vector3(
            Math.Clamp(ball.Position.X, -PitchSize.GoalLine + Inside, PitchSize.GoalLine - Inside), 0,
            Math.Clamp(ball.Position.Z, -PitchSize.TouchLine + Inside, PitchSize.TouchLine - Inside));
        ball.SetPosition(spot, useDefaultY: true);
        var next = team.GetClosestPlayer(spot, null, includeGoalkeeper: false)!;
        next.SetPosition(spot - next.Object.Forward * 1.5f, useDefaultY: true);
        next.GiveBall(ball);
        _isStopped = false;
    }
}
