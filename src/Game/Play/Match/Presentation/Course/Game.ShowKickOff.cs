using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// The ball on the centre spot, with both badges on the grass.
public partial class Game
{
    /// <summary>Called before the camera descends to the ball, or cuts to it after a goal.</summary>
    private void ShowKickOff()
    {
        if (Show is not { } show) return;
        show.TrophyHolder.Clear();
        show.TrophyHolder.Object.Active = false;
        if (Stadium.FieldEntryBanner is { } banner) banner.Active = true;
        Weather.Instance?.SetNightLights(true);
        ShowOverlay(show.FieldOverlay);
        // Also ends the film of a goal.
        Film(Core.VirtualCameraKickOff);
        if (CameraFollow is { IsAlternative: true } behind) behind.SwitchCameraMode(Core.CameraModeDefault);
    }

    /// <summary>Each badge and its score are in the half that the team defends. From behind, they are in the same order as on the score bar.</summary>
    private void ShowOverlay(FieldCanvas overlay)
    {
        (TeamDefinition Team, int Score) home = (Setup!.Home, UIGameScore.HomeScore), away = (Setup.Away, UIGameScore.AwayScore);
        bool isBehind = CameraFollow is { SelectedModeIndex: CameraFollowTarget.AlternativeFirstHalf or CameraFollowTarget.AlternativeLater };
        var (left, right) = isBehind || TeamA!.FieldSide == FieldSide.Left ? (home, away) : (away, home);
        overlay.SetHomeTeam(left.Team, left.Score);
        overlay.SetAwayTeam(right.Team, right.Score);
        overlay.SetDirection(HumanTeam?.FieldSide, isAttacking: Ball.Owner?.ParentTeam == HumanTeam);
        overlay.ShowDefault();
    }

    /// <summary>Everything waits for the user.</summary>
    private void AskToPlay()
    {
        ShowBoard(true);
        if (Show is not { } show || HumanTeam == null) return;
        // The camera may just have gone behind the user's team.
        ShowOverlay(show.FieldOverlay);
        ExplainTask();
        show.TapPrompt.Show(Loc.Get("label_play"));
    }

    private void ShowBegin()
    {
        if (Show is not { } show) return;
        show.TapPrompt.Hide();
        _bubble?.ForceHide();
        show.FieldOverlay.HideAlphaOut();
        Weather.Instance?.SetNightLights(false);
        BaseCrowd.Instance?.StopParticles(smoke: true, konfety: true, flash: true);
    }
}
