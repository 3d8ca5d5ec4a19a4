using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// A goal: first the net, then the celebrations and the scorer's name.
public partial class Game
{
    private const int UnknownNumber = 9;
    // Degrees, units and seconds.
    private const float Reached = 1.3f, SlowsDown = 9, GatherStep = 0.05f, LongestWay = 8, StillRuns = 0.05f, HalfAside = 35;
    /// <summary>How far from the centre line players still stand in front of the advertising boards.</summary>
    private const float BeforeBoards = PitchSize.TouchLine + 4;
    /// <summary>How far from the goal line he has his hands on his head without touching a post or the net.</summary>
    private const float BeforePosts = 2.5f;
    private const string UnknownName = "TORLIK";
    private const int Huggers = 3;
    // Where team-mates stand: how far to the right of the scorer and behind him, as the camera sees them. None of them hides another. If there
    // are boards to his left, they take the last three places.
    private static readonly Vector2[] s_hugs = [new(-4.3f, 0.8f), new(3, 3.4f), new(6, 0.8f), new(9.6f, 3)];
    /// <summary>Where they run behind him to get to his other side.</summary>
    private static readonly Vector2 s_round = new(1.5f, 4.2f);

    /// <summary>The crowd and the board react immediately. The names disappear, since the last one shown may not be the scorer's.</summary>
    private void ShowGoalScored(Team scorers)
    {
        if (PlayerNames is { } names) names.NamesEnabled = false;
        CrowdPicture.Instance?.Cheer(scorers.TeamSide, seconds: 12);
        PlayerInput?.Hide();
        Show?.Cannons.Fire(scorers.TeamSide, OtherTeam(scorers)!.FieldSide, (Kit)scorers.Jersey!);
    }

    /// <summary>The shooter despairs, and his supporters, who had already jumped up, sit down again.</summary>
    private void ShowNearMiss(SoccerPlayer shooter)
    {
        if (Show == null) return;
        CrowdPicture.Instance?.Gasp(shooter.ParentTeam!.TeamSide);
        shooter.Controller!.Cry(true);
    }

    /// <summary>Points the cameras at the scorer, and makes his team-mates clear the view.</summary>
    private void FilmGoal(SoccerPlayer? scorer, bool ownGoal)
    {
        if (Cameras is not { } cameras || scorer is not { ParentTeam: { } team }) return;
        var anchors = scorer.Object.Need<GoalAnchors>();
        if (ownGoal)
        {
            scorer.Position = PitchSize.Inside(scorer.Position, BeforePosts);
            cameras.GoalOwn(team.FieldSide, anchors.LookAt, anchors.Follow);
            scorer.SetAngle(Geometry.YawOf(cameras.GoalFilm.Cameras[0].WorldPosition - scorer.Position) + HalfAside);
        }
        else cameras.GoalNormal(team.FieldSide, anchors.LookAt, anchors.Follow);
        Stadium.SetLightRotation(team.FieldSide == FieldSide.Right ? -90 : 90);
        team.SetGoalPlayerPositions(OtherTeam(team)!, scorer, cameras.GoalFilm);
        cameras.Cut();
        if (ownGoal) return;
        StartRoutine(Gather(scorer, team.FieldSide == FieldSide.Right ? cameras.GoalFilm.Right : cameras.GoalFilm.Left));
    }

    /// <summary>Nearby team-mates run to the scorer and celebrate with him.</summary>
    /// <param name="camera">The one in the corner, which films them.</param>
    private IEnumerator<Wait> Gather(SoccerPlayer scorer, GameObject camera)
    {
        var right = Vector3.Transform(Vector3.UnitX, View());
        var mates = scorer.ParentTeam!.Players.OfType<SoccerPlayer>().Where(mate => mate != scorer && mate.Type == FieldObjectType.FieldPlayer)
            .OrderBy(mate => Vector3.DistanceSquared(mate.Position, scorer.Position)).Take(Huggers)
            // From left to right, so that none of them gets in another's way.
            .OrderBy(mate => Vector3.Dot(mate.Position, right)).ToArray();
        foreach (var mate in mates)
        {
            mate.Controller!.Celebrate(false);
            mate.Controller.Sprint(true);
        }
        var there = new bool[mates.Length];
        var last = Vector3.Zero;
        for (float waited = 0; waited < LongestWay && Stopped == Stoppage.Goal && there.Contains(false); waited += GatherStep)
        {
            bool isRunning = Vector3.Distance(scorer.Position, last) > StillRuns;
            last = scorer.Position;
            right = Vector3.Transform(Vector3.UnitX, View());
            // Until he has stopped, no one knows how close to the boards that will be.
            int first = !isRunning && MathF.Abs(Place(s_hugs[0]).Z) < BeforeBoards ? 0 : 1;
            for (int i = 0; i < mates.Length; i++)
            {
                if (there[i]) continue;
                var hug = s_hugs[first + i];
                // To reach his other side, they go round behind him.
                bool isAcross = Vector3.Dot(mates[i].Position - scorer.Position, right) * hug.X < 0;
                var place = Place(isAcross ? s_round with { X = MathF.CopySign(s_round.X, hug.X) } : hug);
                float way = Vector3.Distance(mates[i].Position, place);
                there[i] = !isRunning && !isAcross && way < Reached;
                // Any faster, he would run in circles round the place.
                if (!there[i]) mates[i].Controller!.MovePlayerTo(place, allowSprint: way > SlowsDown, isDirection: false);
                else Hug(mates[i], scorer);
            }
            yield return Wait.Seconds(GatherStep);
        }
        for (int i = 0; i < mates.Length; i++)
        {
            if (!there[i] && Stopped == Stoppage.Goal) Hug(mates[i], scorer);
        }

        Quaternion View() => Geometry.Yaw(Geometry.YawOf(scorer.Position - camera.WorldPosition));
        Vector3 Place(Vector2 spot) => scorer.Position + Vector3.Transform(new(spot.X, 0, spot.Y), View());
    }

    private static void Hug(SoccerPlayer mate, SoccerPlayer scorer)
    {
        mate.StopAll(force: true);
        mate.Controller!.LookAt(scorer.Position);
        mate.Controller.Celebrate(true, offset: ShowChance.Value);
    }

    private void ShowGoalInfo(SoccerPlayer? scorer, int assisterId, bool ownGoal)
    {
        if (Show is not { GoalScorerUi: { } banner } || scorer?.ParentTeam is not { } team) return;
        if (scorer.PlayerDef is not { } player) banner.SetScorer(team, UnknownNumber, UnknownName, ownGoal);
        else
        {
            // As in the list at the end, including goals from before the user joined.
            int goals = MatchStats.Goals.Count(goal => goal.Scorer.PlayerId == player.PlayerId && !goal.IsOwnGoal);
            banner.SetScorer(team, player, IsPenaltyShootout ? 0 : goals, ownGoal);
            if (assisterId > 0 && team.GetPlayerByID(assisterId)?.PlayerDef is { } assister) banner.SetAssister(assister);
        }
        banner.Show();
    }

    private void AskToGoOn()
    {
        if (HumanTeam != null) Show?.TapPrompt.Show(Loc.Get("label_continue"));
    }

    private void HideGoal()
    {
        if (Show is not { } show) return;
        show.TapPrompt.Hide();
        show.GoalScorerUi.Hide();
        show.VirtualCameraManager.VCamerasUsed.Clear();
        if (PlayerNames is { } names) names.NamesEnabled = true;
        PlayerSelector?.Show(true);
    }
}
