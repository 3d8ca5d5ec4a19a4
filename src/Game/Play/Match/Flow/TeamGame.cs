using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A scene in which two teams play: handles ball events, set pieces and which team faces which.</summary>
public partial class TeamGame : GameBase
{
    /// <summary>Null if no teams are playing, for example in a level.</summary>
    public static TeamGame? Instance => Current as TeamGame;

    private GameState _phase;
    private List<SoccerPlayer> _allPlayers = [];

    /// <summary>Most set pieces have their own state. A throw-in is part of the match.</summary>
    public GameState State
    {
        get => Moment switch
        {
            Moment.Penalty => GameState.PenaltyAttacking,
            Moment.Save => GameState.PenaltyDefending,
            Moment.Corner => GameState.Corner,
            Moment.FreeKick => GameState.FreeKick,
            Moment.GoalKick => GameState.BrankarKickIn,
            _ => _phase,
        };
        protected set => (_phase, SetPiece) = value switch
        {
            GameState.PenaltyAttacking => (GameState.Match, new(Moment.Penalty)),
            GameState.PenaltyDefending => (GameState.Match, new(Moment.Save)),
            GameState.Corner => (GameState.Match, new(Moment.Corner)),
            GameState.FreeKick => (GameState.Match, new(Moment.FreeKick)),
            GameState.BrankarKickIn => (GameState.Match, new(Moment.GoalKick)),
            _ => (value, (SetPiece?)null),
        };
    }

    public PlayerNameDisplay? PlayerNames { get; init; }

    /// <summary>The first kick-off has been taken.</summary>
    public bool GameIsRunning { get; protected set; }
    public override bool CanShoot => Moment switch
    {
        Moment.Open => _phase == GameState.Match,
        Moment.GoalKick or Moment.ThrowIn => true,
        Moment.Save => false,
        _ => MayKick,
    };

    public Branka? BrankaL { get; private set; }
    public Branka? BrankaR { get; private set; }

    protected override void OnEnabled() => Listen(Ball.OwnerChanged, OnBallOwnerChanged);

    protected override void OnBallOwnerChanged(BallOwner? owner)
    {
        if (State != GameState.MatchPreview) base.OnBallOwnerChanged(owner);
    }

    public override bool CanAcceptBall => IsPlaying && State != GameState.MatchPreview;
    /// <summary>A break is being handled: the ball is ignored.</summary>
    public virtual bool BallIsLocked => false;
    /// <summary>Time is up and the referee is about to whistle: only a goal still counts.</summary>
    public virtual bool GameShouldFinish => false;
    private bool BallIsLive => !BallIsLocked && (IsPlaying || Moment switch
    {
        Moment.Penalty or Moment.Save => IsPenaltyShootout,
        Moment.Corner or Moment.FreeKick or Moment.GoalKick => true,
        _ => false,
    });

    // What a replay shows has already been counted.
    public override BallSense BallCounts =>
        !BallIsLive || IsReplaying ? BallSense.None : GameShouldFinish && !IsPenaltyShootout ? BallSense.Gloves | BallSense.Goals : BallSense.All;

    public override bool CanReport(BallEvent what) =>
        IsPlaying || (what != BallEvent.Out && Moment is Moment.Penalty or Moment.Save or Moment.Corner or Moment.FreeKick);

    public override void OnBallReport(in BallReport report)
    {
        var defending = report.Goal is { } goal ? TeamOf(goal.FieldSide) : null;
        switch (report.What)
        {
            case BallEvent.Goal when defending != null:
                if (OtherTeam(defending) is not { } scoring) break;
                bool isOwnGoal = report.Last?.ParentTeam == defending;
                if (isOwnGoal) GameStats.Instance?.ShotOnTarget(defending.TeamSide, gkSave: false);
                else if (!IsPenaltyShootout) GameStats.Instance?.Scored(scoring.TeamSide);
                Goal(scoring, isOwnGoal);
                break;
            case BallEvent.BehindGoal when report.Behind != null:
                if (defending != null) GameStats.Instance?.ShotOffTarget(defending.TeamSide);
                BehindGoal(report.Behind, report.Last);
                break;
            case BallEvent.Out:
                // Stays blocked until the throw has been taken and the ball is well inside.
                Ball.Instance!.BlockAut(true);
                Aut(false);
                break;
            case BallEvent.AtRest:
                BallStopped();
                break;
        }
    }

    public override void SetupStadion(Stadium stadium)
    {
        (BrankaL, BrankaR) = (stadium.Branka(FieldSide.Left), stadium.Branka(FieldSide.Right));
        foreach (var team in (Team?[])[TeamA, TeamB]) team?.SetBranka(stadium.Branka(team.FieldSide));
        if (Camera.Main?.Get<CameraFollowTarget>() is not { } camera) return;
        camera.SetupClampByField(stadium.Field.CameraClampMin, stadium.Field.CameraClampMax);
        camera.ForceUpdate();
    }

    public override Team? OtherTeam(Team team) => team == TeamA ? TeamB : team == TeamB ? TeamA : null;


    /// <summary>Read every frame, so the list is only rebuilt when players come or go.</summary>
    public override IEnumerable<SoccerPlayer> AllPlayers
    {
        get
        {
            int place = 0;
            bool isSame = Follows(TeamA, ref place) && Follows(TeamB, ref place) && place == _allPlayers.Count;
            if (!isSame) _allPlayers = [.. PlayersOf(TeamA), .. PlayersOf(TeamB)];
            return _allPlayers;
        }
    }

    private bool Follows(Team? team, ref int place)
    {
        for (int i = 0; i < team?.PlayerCount; i++)
        {
            if (team.GetPlayer(i) is { } player && (place >= _allPlayers.Count || !ReferenceEquals(_allPlayers[place++], player))) return false;
        }
        return true;
    }

    private static IEnumerable<SoccerPlayer> PlayersOf(Team? team) => team?.Players.OfType<SoccerPlayer>() ?? [];

    /// <summary>The team currently defending a side, whichever goalkeeper it has.</summary>
    public Team? TeamOf(FieldSide side) => TeamA?.FieldSide == side ? TeamA : TeamB?.FieldSide == side ? TeamB : null;

    // ---- Cameras ---------------------------------------------------------------------------------------------------

    /// <summary>Called when the camera has come down to the ball.</summary>
    public virtual void KickoffCameraFinished() { }
    /// <summary>Called when the camera has passed both teams, or the user has skipped it.</summary>
    public virtual void MatchPreviewFinished(bool skipped) { }
}
