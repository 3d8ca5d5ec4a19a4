using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Player;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>A drill against computer players who play as they do in a match.</summary>
internal abstract class MatchDrill : Drill
{
    private const int ComesOut = 2000, Begins = 300, Second = 60;
    private const float SwipeLength = 25, BeforeLine = 1.5f;
    /// <summary>In screen widths per second.</summary>
    private const float UsualSwipe = 2;

    protected static Kickvale.Game StartMatch(Host host, bool isShown = false, int length = 2)
    {
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetQuickMatchGame(TeamType.Nation);
        info.SetHomeTeamId(Match.Whole.MatchStage.HomeTeam, true, KitType.Home, 0);
        info.SetAwayTeamId(Match.Whole.MatchStage.AwayTeam, false, KitType.Away, 0);
        info.SetGameParams(1, 1, length, SpecialMode.None);
        var scene = MatchScene.Create([PitchTemplate.Create(0)], hasHands: true, isShown);
        host.Scenes.Open("duel", () => scene);
        host.Frame();
        var match = scene.Need<Kickvale.Game>();
        for (int i = 0; i < ComesOut && !match.IsInPlay; i++)
        {
            host.Input.ReportKey(Key.Enter, i % 20 == 0);
            host.Frame();
        }
        host.Input.ReportKey(Key.Enter, false);
        for (int i = 0; i < Begins && (match.LockedByKickoff || Ball.Instance!.Owner == null); i++) host.Frame();
        return match;
    }

    protected static void Put(SoccerPlayer player, Vector3 place, float ahead)
    {
        player.Controller!.StopCharacter(stopNav: true, force: true);
        player.SetPosition(place, useDefaultY: true);
        player.SetAngle(ahead > 0 ? 90 : -90);
    }

    /// <summary>Puts all players roughly where they stood in a recorded match, in which the user's team played to the right, and gives one of his the ball.</summary>
    /// <param name="jitter">How far apart along and across the pitch their places may be in different attempts.</param>
    protected static SoccerPlayer Arrange(Kickvale.Game match, Vector2[] mine, Vector2[] theirs, int onBall, float jitter, Random random)
    {
        var user = match.HumanTeam!;
        float ahead = user.FieldSide == FieldSide.Left ? 1 : -1;
        Place(user, mine, ahead);
        Place(match.OtherTeam(user)!, theirs, -ahead);
        var man = user.Players[onBall]!;
        GiveTo(man);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        return man;

        void Place(Team team, Vector2[] places, float faces)
        {
            for (int i = 0; i < places.Length; i++) Put(team.Players[i]!, About(places[i], jitter, random) * ahead, faces);
        }
    }

    protected static Vector3 About(Vector2 place, float jitter, Random random) =>
        new(place.X + jitter * (random.NextSingle() - 0.5f), 0, place.Y + jitter * (random.NextSingle() - 0.5f));

    protected static void GiveTo(SoccerPlayer player)
    {
        Ball.Instance!.Owner?.GiveBall(null);
        player.GiveBall(Ball.Instance);
    }

    protected static void Steer(Host host, Vector3 way)
    {
        var camera = Camera.Main!.Object;
        var axes = way == default ? default : Vector2.Normalize(new(Vector3.Dot(way, Vector3.Normalize(camera.Right with { Y = 0 })),
            Vector3.Dot(way, Vector3.Normalize(camera.Forward with { Y = 0 }))));
        host.Input.ReportStick(axes);
    }

    /// <summary>After a ball has been won, steers towards it and, once he has it, towards the goal.</summary>
    /// <returns>After how many frames his team has it; null if it doesn't have it a second later.</returns>
    protected static int? Keep(Host host, Kickvale.Game match)
    {
        int? taken = null;
        var team = match.HumanTeam!;
        for (int i = 0; i < Second && match.IsInPlay; i++)
        {
            var man = match.ControlledPlayer!;
            Steer(host, (man.HasBall ? team.Goal : Ball.Instance!.Position) - man.Position);
            host.Frame();
            if (Ball.Instance!.Owner?.ParentTeam == team) taken ??= i;
        }
        return Ball.Instance!.Holder?.ParentTeam == team ? taken : null;
    }

    /// <summary>Whether the ball is going into a goal. Null until it is at the line. The next attempt begins before the referee sees the goal.</summary>
    protected static bool? GoesIn(Ball ball, Branka goal)
    {
        float ahead = -MathF.Sign(goal.Forward.X);
        if (ball.Position.X * ahead <= PitchSize.GoalLine - BeforeLine) return null;
        return goal.IsAhead(ball.Position, ball.Velocity, 0) && ball.Position.Y < PitchSize.GoalHeight && ball.Velocity.X * ahead > 0;
    }

    /// <summary>Swipes on the screen from a place on the grass towards a target, as fast as users usually do.</summary>
    protected static void Swipe(Host host, Vector3 from, Vector3 target)
    {
        var hands = host.System<Fingers>();
        hands.Way = Stage.Player.Way.Mouse;
        var to = from + Vector3.Normalize((target - from) with { Y = 0 }) * SwipeLength;
        hands.Swipe(from, to, (int)MathF.Round((OnScreen(to) - OnScreen(from)).Length() / host.Screen.Size.X * Second / UsualSwipe));
    }

    protected static Vector2 OnScreen(Vector3 point)
    {
        var seen = Camera.Main!.WorldToScreen(point);
        return new(seen.X, seen.Y);
    }
}
