/*
 * Runs a match between two given line-ups and counts goals by side of the pitch. OnStart sets up
 * the ball and teams, then Begin dresses the crowd, kicks off and raises Ready. Goals and balls
 * behind the goal first mark the play as decided, then mostly follow the base class.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>A match without a clock: when the ball is out or in, play begins anew after a moment.</summary>
public sealed partial class SparringMatch : Game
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
        // The calls are nested so that Begin runs only after both teams have reported their
        // players.
        TeamA.CreatePlayers(Home, _ => TeamB.CreatePlayers(Away, _ => Begin()));
    }

    private void Begin()
    {
        if (KitOf(TeamA!) is { } home && KitOf(TeamB!) is { } away) CrowdPicture.Instance?.Dress(home, away);
        KickOff(TeamA!);
        Ready.Raise();
    }

    /// <summary>
    /// The last player stands for the team, so the list must not be empty. Without a figure the
    /// result is null, and the crowd isn't dressed.
    /// </summary>
    private static Kit? KitOf(Team team) => team.Players[^1]?.Object.GetInChildren<Figure>()?.Look.Kit;

    protected override void KickOff(Team kicking)
    {
        // A restart from any other state has to return to play before the base class kicks off.
        if (State is not (GameState.Unknown or GameState.Match)) BackToPlay();
        base.KickOff(kicking);
    }

    public override void Goal(Team scorerTeam, bool ownGoal)
    {
        _isDecided = true;
        if (scorerTeam.FieldSide == FieldSide.Left) LeftGoals++;
        else RightGoals++;
        CrowdPicture.Instance?.Cheer(scorerTeam.TeamSide, Rejoicing);
        base.Goal(scorerTeam, ownGoal);
    }

    public override void BehindGoal(BehindGoal behindGoal, BallOwner? previousOwner)
    {
        _isDecided = true;
        if (IsStopped || !IsInPlay) return;
        // A corner becomes a penalty, given with the team opposing the ball's previous owner; this
        // relies on IsCorner being true only when there is one.
        if (IsCorner(behindGoal, previousOwner)) GivePenalty(OtherTeam(previousOwner!.ParentTeam!)!);
        else base.BehindGoal(behindGoal, previousOwner);
    }
}
