using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// Helpers for setting up a level and putting its players back.
public abstract partial class PratciseData
{
    protected static PratciseGame Pratcise => PratciseGame.Instance!;
    protected static Ball Ball => Ball.Instance!;
    protected static PlayerInputManager Hands => PlayerInputManager.Instance!;
    protected static CameraFollowTarget Eye => Camera.Main!.Object.Need<CameraFollowTarget>();
    /// <summary>The user's team, which attacks the right goal.</summary>
    protected static Team TeamA => Pratcise.TeamA!;
    protected static Team TeamB => Pratcise.TeamB!;

    /// <summary>Creates all players of a team, numbered from 1.</summary>
    protected static SoccerPlayer[] Bring(Team team, int count)
    {
        var players = new SoccerPlayer[count];
        for (int i = 0; i < count; i++) players[i] = Pratcise.CreatePlayer(team, i + 1);
        team.Players = [.. players];
        return players;
    }

    /// <summary>Creates a goalkeeper, in the goal of his team.</summary>
    protected static SoccerPlayer BringKeeper(Team team)
    {
        var keeper = Pratcise.CreatePlayer(team, 1, isKeeper: true);
        team.Players = [keeper, .. team.Players];
        team.SetupBrankarByFieldSide();
        return keeper;
    }

    /// <summary>Gives the user control of a player.</summary>
    protected static void HandOver(SoccerPlayer player) => Pratcise.SwitchControlledPlayer(player, ignoreTimer: true, force: true);

    /// <summary>Puts a player on a spot, facing in its direction. If he has the ball, he keeps it.</summary>
    protected internal static void Put(SoccerPlayer player, GameObject spot) => Put(player, spot.WorldPosition, Geometry.ToAngles(spot.WorldRotation).Y);

    protected internal static void Put(SoccerPlayer player, Vector3 place, float yaw)
    {
        StandUp(player);
        player.SetPosition(place, useDefaultY: true);
        player.SetAngle(yaw);
    }

    /// <summary>Ends whatever he was doing at once. The game may stop for the coach's hint before he could have got up.</summary>
    private static void StandUp(SoccerPlayer player)
    {
        player.Controller?.ForceStop();
        player.SafeUnlock();
        player.StopAll(force: true);
        var animator = player.Object.Need<Animator>();
        (animator.Enabled, animator.Enabled) = (false, true);
    }

    /// <summary>Puts a goalkeeper back on his spot, whatever he was doing.</summary>
    protected static void PutBack(SoccerPlayer keeper)
    {
        StandUp(keeper);
        keeper.Controller?.ResetPosition(alsoRotation: true);
    }

    /// <summary>Gives him the ball, even if another player has it.</summary>
    protected static void GiveBall(SoccerPlayer player)
    {
        if (player.HasBall)
        {
            // He may have taken it over a line.
            Ball.ResetFlags(all: true);
            return;
        }
        FreeBall();
        player.GiveBall(Ball);
    }

    /// <summary>Puts the ball on a spot, without an owner.</summary>
    protected internal static void LayBall(Vector3 place)
    {
        FreeBall();
        Ball.SetPosition(place, useDefaultY: true);
    }

    private static void FreeBall()
    {
        if (Ball.Owner is { } owner) owner.GiveBall(null);
        Ball.Parent = null;
        Ball.Stop();
        Ball.ResetFlags(all: true);
    }

    /// <summary>Sets how the camera looks at the level, and whom it follows.</summary>
    protected static void Watch(int mode, GameObject? target = null)
    {
        Eye.Setup(mode);
        if (target == null) return;
        Eye.SetTarget(target);
        // How far it looks ahead depends on its position, so only the second update starts from the correct half.
        Eye.ForceUpdate();
        Eye.ForceUpdate();
    }

    /// <summary>Makes an AI player run to a point. Call it every frame to make him follow a moving one.</summary>
    protected static void Run(SoccerPlayer who, Vector3 place, bool sprints = false) => who.MoveAndChangeState(place with { Y = who.Position.Y }, sprints);

    /// <summary>Makes a player go for the ball: he tackles the opponent who has it, or runs to where it will land.</summary>
    protected static void Hunt(SoccerPlayer who)
    {
        if (Ball.Owner is not { } owner) Run(who, Ball.CanBeFocused || !Ball.IsMoving ? Ball.Position : Ball.Target);
        else if (owner.ParentTeam != who.ParentTeam) who.SetFocusTarget(owner, indicators: false);
    }

    /// <summary>Teaches a gesture while the game waits. Ends with the attempt.</summary>
    protected LessonStep Lesson => field ??= Object.Add(new LessonStep());

    /// <summary>Whether it was this player who entered a zone.</summary>
    protected static bool Is(GameObject who, SoccerPlayer player) => who == player.Object;
    protected static bool IsBall(GameObject who) => who == Ball.Object;
}
