using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// How the course of a match is shown. Without a show, it is only played.
public partial class Game
{
    /// <summary>
    /// A goalkeeper's kick is shown from behind him until the ball is this close to the halfway line. It is still rising, so the user has time
    /// to get used to the new view.
    /// </summary>
    private const float KeeperFilmed = 75;
    /// <summary>How far the camera turns with the arrow at a goal kick or a throw-in, and how fast.</summary>
    private const float TurnsAtGoalKick = 0.8f, TurnsAtThrowIn = 0.83f, TurnShare = 0.06f;

    /// <summary>The preference that stores which view of open play the user has chosen.</summary>
    public const string ViewKey = "matchView";

    private WeatherType _weather;
    /// <summary>From a corner until its ball has arrived.</summary>
    private bool _isCorner;
    private GoalLook? _leftGoal, _rightGoal;

    /// <summary>Windows, cameras and everything else that shows the match.</summary>
    public MatchShow? Show { get; init; }

    protected override LevelCurtain? Curtain => Show?.Curtain;
    private VirtualCameraManager? Cameras => Show?.VirtualCameraManager;

    /// <summary>The light of a stadium depends on the weather, so this is set first.</summary>
    private void ForeseeWeather(GameInfo info)
    {
        _weather = info.WeatherID != 0 ? Weather.GetWeatherTypeByID(info.WeatherID - 1) : Weather.Any(info.GameType);
        Weather.Expect(_weather);
        Show?.Curtain.Show($"{GivenNames.Of(Setup!.Home)} – {GivenNames.Of(Setup.Away)}");
    }

    /// <summary>Called when stadium and teams have been created.</summary>
    private void SetUpShow()
    {
        Weather.Instance?.SetWeather(_weather, pratcise: false);
        CrowdPicture.Instance?.Dress(TeamA!.Jersey!, TeamB!.Jersey!);
        BaseCrowd.Instance?.SetupParticles(TeamA!.Jersey!.Paper.First, TeamB!.Jersey!.Paper.First);
        if (Show is not { } show) return;
        (_leftGoal, _rightGoal) = (BrankaL?.Object.Get<GoalLook>(), BrankaR?.Object.Get<GoalLook>());
        if (!Setup!.IsPratciseShootout) BaseCrowd.Instance?.PlayParticles(smoke: true, konfety: true, flash: true);
        TeamDefinition home = Setup.Home, away = Setup.Away;
        UIGameScore.SetTeams(TeamSign.Of(home, Shirts.Of(TeamA)), TeamSign.Of(away, Shirts.Of(TeamB)));
        UIGameTime.Board = UIGameScore.Board;
        show.ResultWindow.SetTeams(home, away);
        show.PauseMenu.SetTeams(home, away);
        show.PauseMenu.Setup();
        show.VirtualCameraManager.Film(TeamA!, TeamB!);
        show.ReplayManager.Init(this);
        foreach (var thing in AllPlayers.Append<FieldObject>(Ball))
        {
            show.ReplayManager.AddReplayObject(thing.Object.Add(new ReplayObject()).Init(show.ReplayManager.MaxFrames));
        }
        show.TapPrompt.Hide();
        ShowBoard(false);
        if (CameraFollow is { } follow && HumanTeam != null) show.ResultWindow.IsFromBehind = follow.IsAlternative = GameData.GetInt(ViewKey) != 0;
    }

    /// <summary>Changes between the view from the stand and the one from behind the user's team. Later matches keep it.</summary>
    public void ChangeView()
    {
        if (CameraFollow is not { } follow) return;
        if (IsInPlay) follow.ForceChangeCamera();
        else follow.IsAlternative = !follow.IsAlternative;
        GameData.SetInt(ViewKey, follow.IsAlternative ? 1 : 0);
        Show!.ResultWindow.IsFromBehind = follow.IsAlternative;
    }

    /// <summary>Shows everything once while the screen is covered, so that it is ready when it is first needed.</summary>
    private IEnumerator<Wait> Rehearse()
    {
        if (Show is not { Curtain: { IsDown: true } curtain } show) yield break;
        show.ResultWindow.SetScore(0, 0);
        show.ResultWindow.SetValues(pause: false, isCareerFulltime: false, 0, 0, 0, 0, 0, homeStadium: false);
        show.ResultWindow.Show();
        show.GoalScorerUi.SetScorer(TeamA!, TeamA!.GetPlayer(1)!.PlayerDef!, 1, ownGoal: false);
        show.GoalScorerUi.Show();
        show.Cannons.Fire(TeamSide.Home, FieldSide.Left, TeamA.Jersey!);
        show.TransitionScreen.Play();
        yield return Wait.For(show.TransitionScreen.Uncover());
        show.GoalScorerUi.Hide();
        show.ResultWindow.Hide();
        curtain.Lift();
        IsPaused = _isAway;
    }

    /// <summary>Shows or hides the score, the clock and the user's controls. The controls also exist in matches without a show.</summary>
    private void ShowBoard(bool shown)
    {
        if (shown) PlayerInput?.Show();
        else PlayerInput?.Hide();
        if (Show is not { } show) return;
        if (UIGameScore.Board is { } board) board.Enabled = shown;
        show.PauseButton.Enabled = shown;
        if (PlayerNames is { } names) names.NamesEnabled = shown;
    }

    // ---- The wipe --------------------------------------------------------------------------------------------------

    /// <summary>Finishes when nothing that is about to be moved can be seen any more.</summary>
    /// <param name="seen">Seconds during which the scene stays visible first.</param>
    private IEnumerator<Wait> Cover(float seen = 0)
    {
        if (seen > 0) yield return Wait.Seconds(seen);
        // The user may have paused in this very frame. A wipe would cover the pause window and stand still with the game.
        while (IsPaused) yield return Wait.Frame;
        IsWiping = true;
        if (Show is { } show) yield return Wait.For(show.TransitionScreen.Cover());
    }

    private IEnumerator<Wait> Uncover()
    {
        _isAnswered = false;
        while (Show is { TransitionScreen.IsAnimating: true })
        {
            yield return Wait.Frame;
            _isAnswered |= !IsCovered && !HasOtherMeaning && IsTapped();
        }
        IsWiping = false;
    }

    public override bool IsCovered => Show is { TransitionScreen.HidesNext: true };

    // ---- Cameras ---------------------------------------------------------------------------------------------------

    /// <summary>
    /// The view glides along the near stand. Everywhere else, and behind the wipe, it cuts, so that it never flies through the stadium.
    /// </summary>
    private void Film(int camera)
    {
        if (Cameras is not { } cameras) return;
        bool glides = !IsWiping && IsAtNearStand(cameras.Current) && IsAtNearStand(camera);
        cameras.SwitchCamera(camera);
        Stadium.SetLightRotation(cameras.VCameras[camera].StartEulerAngles.Y);
        if (!glides) cameras.Cut();
    }

    private static bool IsAtNearStand(int camera) =>
        camera is Core.VirtualCameraMatch or Core.VirtualCameraKickOff or Core.VirtualCamera_CornerBottomLeft or Core.VirtualCamera_CornerBottomRight
        or Core.VirtualCamera_CornerTopLeft or Core.VirtualCamera_CornerTopRight or Core.VirtualCamera_ThrowinGantry;

    private void FilmPlay()
    {
        _isCorner &= Ball is { HasOwner: false, IsPassed: true };
        if (CameraFollow is { IsAlternative: true } behind)
        {
            if (!behind.Enabled || behind.SelectedModeIndex != behind.MatchMode) behind.SwitchCameraMode(Core.CameraModeDefault);
            return;
        }
        if (Cameras is not { } cameras || (WasGK_KickIn && MathF.Abs(Ball.Position.X) > KeeperFilmed)) return;
        // Looking back from the far corner, left would be right. From the stand, the view glides closer.
        if (_isCorner && cameras.Current is Core.VirtualCamera_CornerTakerLeft or Core.VirtualCamera_CornerTakerRight)
        {
            FilmCorner(cameras.Current == Core.VirtualCamera_CornerTakerLeft ? Core.VirtualCamera_CornerTopLeft : Core.VirtualCamera_CornerTopRight);
            return;
        }
        cameras.IsClose = _isCorner || SetPiece is { Kind: Moment.ThrowIn, Taker.Position.Z: > 0 };
        if (cameras.Current != Core.VirtualCameraMatch || !cameras.HasView) Film(Core.VirtualCameraMatch);
    }

    /// <summary>Called when all players are in position and the wipe is about to end.</summary>
    private void FilmSetPiece()
    {
        ShowBoard(true);
        if (SetPiece is not { } piece)
        {
            FilmPlay();
            return;
        }
        bool isLeft = piece.Side == FieldSide.Left, isTop = piece.Corner == StadiumCornerSide.Top;
        if (piece.Kind == Moment.Corner && Show != null) StartRoutine(Jostle(piece));
        switch (piece.Kind)
        {
            case Moment.Corner:
                // On the far side, looking back from the corner would turn left into right for a user who defends.
                bool isTaker = piece.Taker is { ParentTeam.IsPlayerControlled: true };
                int camera = (isLeft, isTop, isTaker) switch
                {
                    (true, true, true) => Core.VirtualCamera_CornerTakerLeft,
                    (false, true, true) => Core.VirtualCamera_CornerTakerRight,
                    (true, true, false) => Core.VirtualCamera_CornerTopLeft,
                    (false, true, false) => Core.VirtualCamera_CornerTopRight,
                    (true, false, _) => Core.VirtualCamera_CornerBottomLeft,
                    _ => Core.VirtualCamera_CornerBottomRight,
                };
                FilmCorner(camera);
                _isCorner = true;
                break;
            case Moment.Penalty or Moment.Save:
                Film(isLeft ? Core.VirtualCamera_PenaltyLeft : Core.VirtualCamera_PenaltyRight);
                break;
            case Moment.GoalKick:
                FilmAim(isLeft ? Core.VirtualCamera_5kaLeft : Core.VirtualCamera_5kaRight);
                break;
            // When throwing with gestures, the user needs to see the possible receivers; otherwise the camera looks along the arrow.
            case Moment.ThrowIn when piece.Taker is { ParentTeam.IsPlayerControlled: true } && Controls.Now != PlayStyle.Gestures:
                FilmAim(Ball.Position.Z < 0 ? Core.VirtualCamera_ThrowinBottom : Core.VirtualCamera_ThrowinTop);
                break;
            case Moment.ThrowIn when Ball.Position.Z < 0 && CameraFollow is not { IsAlternative: true }:
                Film(Core.VirtualCamera_ThrowinGantry);
                break;
            default:
                FilmPlay();
                // The same camera now shows another place.
                Cameras?.Cut();
                break;
        }
    }

    private void FilmCorner(int camera)
    {
        Cameras?.VCameras[camera].TurnFromStand(Host.Current.Screen.Aspect);
        Film(camera);
    }

    /// <summary>These cameras look along the arrow.</summary>
    private static (float Ahead, float Share)? TurnOf(int camera) => camera switch
    {
        Core.VirtualCamera_5kaLeft => (90, TurnsAtGoalKick),
        Core.VirtualCamera_5kaRight => (-90, TurnsAtGoalKick),
        Core.VirtualCamera_ThrowinBottom => (0, TurnsAtThrowIn),
        Core.VirtualCamera_ThrowinTop => (180, TurnsAtThrowIn),
        _ => null,
    };

    private void FilmAim(int camera)
    {
        var (ahead, share) = TurnOf(camera)!.Value;
        Cameras?.VCameras[camera].Turn(ahead, share * ShootingAngle.X, Ball.Position);
        Film(camera);
    }

    /// <summary>Turns the camera towards where the user is aiming.</summary>
    private void TurnWithAim()
    {
        if (Cameras is not { } cameras || SetPiece is not { MayKick: true } || TurnOf(cameras.Current) is not var (ahead, share)) return;
        var camera = cameras.VCameras[cameras.Current];
        float turned = Geometry.AngleBetween(ahead, camera.Transform.Angles.Y);
        camera.Turn(ahead, float.Lerp(turned, share * ShootingAngle.X, TurnShare), Ball.Position);
    }

    /// <summary>
    /// The camera for goal kicks looks over a goal that would be in its way, so it never sees it, except in the first match that is a level.
    /// </summary>
    protected override void OnLateFrame()
    {
        // Play goes on at once after throw-ins, goal kicks and corners, the celebration is to be seen, and nobody wants to be praised for a goal
        // of the opponents.
        Show?.Undisturbed.Enabled = IsInPlay || Stopped is Stoppage.ThrowIn or Stoppage.GoalKick or Stoppage.Corner or Stoppage.Goal
            || (Stopped == Stoppage.KickOff && (_hasConceded || IsWiping))
            || (IsPenaltyShootout && _kickEnd == KickEnd.None);
        const int firstMatch = 2;
        if (Cameras is not { } cameras || Setup?.Level is { Id: firstMatch }) return;
        int camera = cameras.HasView ? cameras.Current : -1;
        _leftGoal?.Show(camera != Core.VirtualCamera_5kaLeft);
        _rightGoal?.Show(camera != Core.VirtualCamera_5kaRight);
    }
}
