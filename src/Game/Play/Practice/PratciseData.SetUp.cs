using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

// What a level says when it sets itself up and puts everybody back.
public abstract partial class PratciseData
{
    protected static PratciseGame Pratcise => PratciseGame.Instance!;
    protected static Ball Ball => Ball.Instance!;
    protected static PlayerInputManager Hands => PlayerInputManager.Instance!;
    protected static CameraFollowTarget Eye => Camera.Main!.Object.Need<CameraFollowTarget>();
    /// <summary>The human's side, which attacks the right goal.</summary>
    protected static Team TeamA => Pratcise.TeamA!;
    protected static Team TeamB => Pratcise.TeamB!;

    /// <summary>Brings the only players of a team, numbered from 1.</summary>
    protected static SoccerPlayer[] Bring(Team team, int count)
    {
        var players = new SoccerPlayer[count];
        for (int i = 0; i < count; i++) players[i] = Pratcise.CreatePlayer(team, i + 1);
        team.Players = players;
        return players;
    }

    /// <summary>Brings a goalkeeper, who stands in the goal of his team.</summary>
    protected static SoccerPlayer BringKeeper(Team team)
    {
        var keeper = Pratcise.CreatePlayer(team, 1, isKeeper: true);
        team.Players = [keeper, .. team.Players];
        team.SetupBrankarByFieldSide();
        return keeper;
    }

    /// <summary>The human plays him from now on.</summary>
    protected static void HandOver(SoccerPlayer player) => Pratcise.SwitchControlledPlayer(player, ignoreTimer: true, force: true);

    /// <summary>Puts somebody on a spot, looking where it looks. He keeps the ball.</summary>
    protected internal static void Put(SoccerPlayer player, GameObject spot) => Put(player, spot.WorldPosition, Geometry.ToAngles(spot.WorldRotation).Y);

    protected internal static void Put(SoccerPlayer player, Vector3 place, float yaw)
    {
        player.Controller?.ForceStop();
        player.SafeUnlock();
        player.StopAll(force: true);
        player.SetPosition(place, useDefaultY: true);
        player.SetAngle(yaw);
    }

    /// <summary>A goalkeeper stands on his spot again, whatever he did.</summary>
    protected static void PutBack(SoccerPlayer keeper)
    {
        keeper.Controller?.ForceStop();
        keeper.SafeUnlock();
        keeper.StopAll(force: true);
        keeper.Controller?.ResetPosition(alsoRotation: true);
    }

    /// <summary>Whoever has the ball gives it to him.</summary>
    protected static void GiveBall(SoccerPlayer player)
    {
        if (player.HasBall)
        {
            // He may have carried it over a line.
            Ball.ResetFlags(all: true);
            return;
        }
        FreeBall();
        player.GiveBall(Ball);
    }

    /// <summary>The ball lies on a spot, and nobody has it.</summary>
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

    /// <summary>Which way the camera looks at the level, and whom it follows.</summary>
    protected static void Watch(int mode, GameObject? target = null)
    {
        Eye.Setup(mode);
        if (target == null) return;
        Eye.SetTarget(target);
        // How far it looks ahead depends on where it is: the second step starts from the right half.
        Eye.ForceUpdate();
        Eye.ForceUpdate();
    }

    /// <summary>A footballer of the computer runs to a place. Told again in each frame, he follows one that moves.</summary>
    protected static void Run(SoccerPlayer who, Vector3 place, bool sprints = false) => who.MoveAndChangeState(place with { Y = who.Position.Y }, sprints);

    /// <summary>He goes for the ball: tackles whichever opponent has it, or runs to where it comes down.</summary>
    protected static void Hunt(SoccerPlayer who)
    {
        if (Ball.Owner is not { } owner) Run(who, Ball.CanBeFocused || !Ball.IsMoving ? Ball.Position : Ball.Target);
        else if (owner.ParentTeam != who.ParentTeam) who.SetFocusTarget(owner, indicators: false);
    }

    /// <summary>Teaches a gesture while the game waits. It ends with the attempt.</summary>
    protected LessonStep Lesson => field ??= Object.Add(new LessonStep());

    /// <summary>Is it one of these players who came into a zone?</summary>
    protected static bool Is(GameObject who, SoccerPlayer player) => who == player.Object;
    protected static bool IsBall(GameObject who) => who == Ball.Object;
}
