using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The teams come out of the tunnel, and the line-up appears on top.
public partial class Game
{
    private const float BeforeRunOut = 0.5f, BeforeLineUp = 3.2f, BetweenPlayers = 0.35f;
    // Where both teams line up.
    private const float LineFrom = 4, LineStep = 2.5f, LineZ = 42;

    private MatchDay? _matchDay;
    private bool _previewIsOver;

    /// <summary>Finishes when both teams may take up their positions for the kick-off.</summary>
    private IEnumerator<Wait> Preview()
    {
        if (Show is not { } show || HumanTeam == null || GameInfo.Instance.GameType == GameType.Pratcise) yield break;
        State = GameState.MatchPreview;
        if (Stadium.FieldEntryBanner is { } banner) banner.Active = false;
        ShowPlinth(show.TrophyHolder);
        CameraFollow?.SwitchCameraMode(Core.CameraModeMatchPreviewInit);
        yield return Host.Current.Scenes.LoadAsync(Core.SceneMatchDay, additive: true).Finished;
        CameraFollow?.SwitchCameraMode(Core.CameraModeMatchPreview);
        show.TapPrompt.Show(Loc.Get("label_continue"));
        while (!_previewIsOver)
        {
            if (_matchDay != null && IsTapped()) MatchPreviewFinished(true);
            yield return Wait.Frame;
        }
        show.TapPrompt.Hide();
        _matchDay?.HideWindow();
        _matchDay = null;
        Host.Current.Scenes.Unload(Core.SceneMatchDay);
    }

    /// <summary>Called when the line-up has been loaded.</summary>
    public void SetupMatchDay(MatchDay window)
    {
        _matchDay = window;
        window.SetTeams(Setup!.Home, Setup.Away, Database.Players.GetTeamCaptainId(Setup.Home.ID),
            Database.Players.GetTeamCaptainId(Setup.Away.ID));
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

    /// <summary>Sends a player through the tunnel into the line, facing the stand with the television cameras.</summary>
    private static void WalkOut(SoccerPlayer? player, int place)
    {
        if (player?.ParentTeam is not { } team) return;
        var side = Stadium.Side(team.FieldSide);
        var entry = side.FieldEntryPosition.WorldPosition;
        // The first player goes farthest, so that no one has to pass anyone else.
        float aside = LineFrom + (team.PlayerCount - 1 - place) * LineStep;
        var spot = new Vector3(entry.X < 0 ? -aside : aside, 0, LineZ);
        player.Controller!.MovePlayerOnPath([side.TunnelPosition.WorldPosition, entry, spot], allowSprint: false, force: false, () =>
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

    /// <param name="tap">Whether the user has skipped it.</param>
    public override void MatchPreviewFinished(bool tap)
    {
        TeamA!.StopVybeh();
        TeamB!.StopVybeh();
        _previewIsOver = true;
    }

    /// <summary>Shows the cup before a final, otherwise the ball.</summary>
    private void ShowPlinth(MatchTrophyHolder holder)
    {
        holder.Object.Active = true;
        holder.SetHost(Setup!.Home);
        if (Stadium.TrophyHolderPosition is { } place) holder.Object.WorldPosition = place.WorldPosition;
        if (_mode!.IsFinal && Trophy is { } trophy) holder.SetTrophy(trophy.CreateForMatch(), trophy.TrophyHolderLocalPos);
        else holder.SetBall(Ball);
    }
}
