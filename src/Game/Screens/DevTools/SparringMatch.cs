using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A match without a clock: after a goal or when the ball goes out, play restarts after a moment.</summary>
public partial class SparringMatch : TeamGame
{
    /// <summary>Both teams are on the pitch.</summary>
    public Signal Ready { get; } = new();
    public int LeftGoals { get; private set; }
    public int RightGoals { get; private set; }

    public required LineUp Home { get; init; }
    public required LineUp Away { get; init; }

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
        if (KitOf(TeamA!) is { } home && KitOf(TeamB!) is { } away) CrowdPicture.Instance?.Dress(home, away);
        KickOff(TeamA!);
        Ready.Raise();
    }

    private static Kit? KitOf(Team team) => team.Players[^1]?.Object.GetInChildren<Figure>()?.Look.Kit;
}
