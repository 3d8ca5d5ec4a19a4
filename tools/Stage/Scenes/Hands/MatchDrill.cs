using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Hands;

/// <summary>A drill against computer players who play as they do in a match.</summary>
internal abstract class MatchDrill : Drill
{
    private const int ComesOut = 2000, Begins = 300;

    protected static Kickvale.Game StartMatch(Host host, bool isShown = false)
    {
        var info = GameInfo.Instance;
        info.ResetGame();
        info.SetQuickMatchGame(TeamType.Nation);
        info.SetHomeTeamId(Match.Whole.MatchStage.HomeTeam, true, KitType.Home, 0);
        info.SetAwayTeamId(Match.Whole.MatchStage.AwayTeam, false, KitType.Away, 0);
        info.SetGameParams(1, 1, 2, SpecialMode.None);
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
}
