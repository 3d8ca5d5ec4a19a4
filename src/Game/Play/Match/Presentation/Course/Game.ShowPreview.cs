using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The teams come out of the tunnel, and the line-up comes up over them.
public partial class Game
{
    private const float BeforeRunOut = 0.5f, BeforeLineUp = 3.2f, BetweenPlayers = 0.35f;
    // Where both teams line up.
    private const float LineFrom = 4, LineStep = 2.5f, LineZ = 42;

    private MatchDay? _matchDay;
    private bool _previewIsOver;

    /// <summary>Ends when both teams may take their places for the kick-off.</summary>
    private IEnumerator<Wait> Preview()
    {
        if (Show is not { } show || HumanTeam == null || GameInfo.Instance.GameType == GameType.Pratcise) yield break;
        State = GameState.MatchPreview;
        if (Stadium.FieldEntryBanner is { } banner) banner.Active = false;
        ShowPlinth(show.TrophyHolder);
        CameraFollow?.SwitchCameraMode(Core.CameraModeMatchPreviewInit);
        yield return Host.Current.Scenes.LoadAsync(Core.SceneMatchDay, additive: true).Finished;
        CameraFollow?.SwitchCameraMode(Core.CameraModeMatchPreview);
        while (!_previewIsOver)
        {
            if (IsTapped()) TapPreview();
            yield return Wait.Frame;
        }
        _matchDay?.HideWindow();
        _matchDay = null;
        Host.Current.Scenes.Unload(Core.SceneMatchDay);
    }

    /// <summary>The line-up has been loaded.</summary>
    public void SetupMatchDay(MatchDay window)
    {
        bool isRealCareer = GivenNames.IsRealCareer;
        _matchDay = window;
        window.SetTeams(Setup!.Home, Setup.Away, Database.Players.GetTeamCaptainId(Setup.Home.ID, isRealCareer), Database.Players.GetTeamCaptainId(Setup.Away.ID, isRealCareer));
        window.Init();
        StartRoutine(WaitAndVybeh());
        StartRoutine(WaitAndShowMDWindow());
    }

    private IEnumerator<Wait> WaitAndVybeh()
    {
        yield return Wait.Seconds(BeforeRunOut);
        if (_previewIsOver) yield break;
        for (int i = 1; i < TeamA!.PlayerCount && !_previewIsOver; i++)
        {
            WalkOut(TeamA.GetPlayer(i), i);
            WalkOut(TeamB!.GetPlayer(i), i);
            yield return Wait.Seconds(BetweenPlayers);
        }
    }

    /// <summary>Through the tunnel into a line beside the others, with their faces to the stand from which television sees them.</summary>
    private static void WalkOut(SoccerPlayer? player, int place)
    {
        if (player?.ParentTeam is not { } team) return;
        var entry = Stadium.Side(team.FieldSide).FieldEntryPosition.WorldPosition;
        // The first goes farthest, so that nobody has to pass another.
        float aside = LineFrom + (team.PlayerCount - 1 - place) * LineStep;
        var spot = new Vector3(entry.X < 0 ? -aside : aside, 0, LineZ);
        player.Controller!.MovePlayerOnPath([entry, spot], allowSprint: false, force: false, () =>
        {
            player.SetAngle(180);
            player.Controller.Stretch(true);
        });
    }

    private IEnumerator<Wait> WaitAndShowMDWindow()
    {
        yield return Wait.Seconds(BeforeLineUp);
        _matchDay?.ShowWindow();
    }

    /// <summary>A few taps are enough.</summary>
    private void TapPreview()
    {
        if (!IsPaused && _matchDay?.Tap() == true) MatchPreviewFinished(true);
    }

    /// <param name="tap">The player has had enough of it.</param>
    public override void MatchPreviewFinished(bool tap)
    {
        TeamA!.StopVybeh();
        TeamB!.StopVybeh();
        _previewIsOver = true;
    }

    /// <summary>The cup before a final, else the ball.</summary>
    private void ShowPlinth(MatchTrophyHolder holder)
    {
        holder.Object.Active = true;
        if (Stadium.TrophyHolderPosition is { } place) holder.Object.WorldPosition = place.WorldPosition;
        if (_mode!.IsFinal && Trophy is { } trophy) holder.SetTrophy(trophy.CreateForMatch(), trophy.TrophyHolderLocalPos);
        else holder.SetBall(Ball);
    }
}
