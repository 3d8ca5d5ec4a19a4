using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>A drill against computer players who play as they do in a match.</summary>
internal abstract class MatchDrill : Drill
{
    private const int ComesOut = 2000, Begins = 300, Second = 60;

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

    protected static void GiveTo(SoccerPlayer player)
    {
        Ball.Instance!.Owner?.GiveBall(null);
        player.GiveBall(Ball.Instance);
    }

    protected static void Steer(Host host, Vector3 way)
    {
        var camera = Engine.View.Camera.Main!.Object;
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
}
