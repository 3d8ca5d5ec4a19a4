using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The controller of a match. There is none outside a match scene.</summary>
public partial class Game : GameBase
{
    private static readonly Slot<Game> s_instance = new();

    public static Game? Instance { get => s_instance.Value; protected set => s_instance.Value = value; }

    public GameState State { get; protected set; }
    /// <summary>A factor of every straight-line move.</summary>
    public float BaseSpeed { get; init; } = 1;
    public float BaseAnimSpeed { get; protected set; } = 1;
    public GameSettings? GameSettings { get; init; }
    public Team? TeamA { get; init; }
    public Team? TeamB { get; init; }
    public TackleLine? TackleLine { get; init; }
    public PenaltyArrow? PenaltyArrow { get; init; }
    public PlayerNameDisplay? PlayerNames { get; init; }

    public virtual bool GameShouldFinish => false;
    /// <summary>The first kick-off has been taken.</summary>
    public bool GameIsRunning { get; private set; }
    /// <summary>The kick-off keeps everybody's hands off.</summary>
    public virtual bool LockedByKickoff => false;

    public Branka? BrankaL { get; private set; }
    public Branka? BrankaR { get; private set; }

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance ??= this;
    }

    protected override void OnEnabled()
    {
        if (Ball.Instance is { } ball) Listen(ball.OwnerChanged, OnBallOwnerChanged);
    }

    public void RegisterBranka(Branka goal)
    {
        if (goal.Object.WorldPosition.X < 0) BrankaL = goal;
        else BrankaR = goal;
    }

    public override void SetupStadion(Stadium stadium)
    {
        foreach (var team in (Team?[])[TeamA, TeamB]) team?.SetBranka(stadium.Branka(team.FieldSide));
        if (Camera.Main?.Get<CameraFollowTarget>() is not { } camera) return;
        camera.SetupClampByField(stadium.Field.CameraClampMin, stadium.Field.CameraClampMax);
        camera.ForceUpdate();
    }

    public override Team? OtherTeam(Team team) => team == TeamA ? TeamB : team == TeamB ? TeamA : null;

    public override ITeamAI? OtherTeam(TeamAIBase teamAI) => teamAI == TeamA?.TeamAI ? TeamB?.TeamAI : teamAI == TeamB?.TeamAI ? TeamA?.TeamAI : null;

    public override IEnumerable<SoccerPlayer> AllPlayers
    {
        get
        {
            foreach (var team in (Team?[])[TeamA, TeamB])
            {
                for (int i = 0; i < team?.PlayerCount; i++)
                {
                    if (team.GetPlayer(i) is { } player) yield return player;
                }
            }
        }
    }

    /// <summary>The team that defends a side now, whoever keeps its goal.</summary>
    public Team? TeamOf(FieldSide side) => TeamA?.FieldSide == side ? TeamA : TeamB?.FieldSide == side ? TeamB : null;

    /// <summary>A player of the line-up now stands on the pitch.</summary>
    public virtual void SetupPlayer(BallOwner player, int teamId, TeamPlayerDefinition playerDef) => PlayerNames?.RegisterPlayer(playerDef);

    public virtual void StatUpdated(TeamSide side, GameStatType type, bool complete) { }
    public virtual void StatUpdatedF(GameStatType type, float value) { }

    // ---- What the cameras ask and report ---------------------------------------------------------------------------

    public virtual bool IsFirstHalf => true;
    /// <summary>The camera has come down to the ball.</summary>
    public virtual void KickoffCameraFinished() { }
    /// <summary>The camera has passed both teams, or the player has had enough of it.</summary>
    public virtual void MatchPreviewFinished(bool skipped) { }

    /// <summary>A goalkeeper has the ball safe.</summary>
    public virtual void SetGoalKeeperHasBall() { }
}
