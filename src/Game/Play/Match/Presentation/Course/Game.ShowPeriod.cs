using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale;

// Shows the current score whenever the match is stopped.
public partial class Game
{
    /// <summary>Seconds for which the whole stadium is shown before the window appears.</summary>
    private const float GroundSeen = 1.2f, CupSeen = 2, CupSize = 1.5f;

    private (int Home, int Away) _beforeOverTime;

    /// <summary>Called when the user pauses or resumes the match.</summary>
    protected override void ShowPauseUi()
    {
        if (Show is not { ResultWindow: { } window }) return;
        if (!IsPaused)
        {
            if (!window.IsPause || window.IsHidden) return;
            window.Hide();
            ClearPicture(false);
            return;
        }
        if (IsBusy || !window.IsHidden) return;
        ShowScore(window, wasOverTime: false);
        // The keys need the room.
        window.Goals.Active = false;
        window.SetValues(pause: true, isCareerFulltime: false, 0, 0, 0, 0, 0, homeStadium: false);
        ClearPicture(true);
        window.Show();
    }

    /// <summary>Temporarily removes everything displayed on top of the match.</summary>
    internal void ClearPicture(bool isClear)
    {
        if (Show is not { } show) return;
        bool isScorerShown = show.GoalScorerUi.IsNeeded;
        show.TapPrompt.StepAside(isClear);
        _hand?.Paused = isClear;
        show.GoalScorerUi.StepAside(isClear);
        ShowBoard(!isClear);
        PlayerSelector?.Show(!isClear && !isScorerShown);
        bool isOver = Stopped is Stoppage.Goal or Stoppage.Whistle;
        if (isOver) PlayerInput?.Hide();
        if (isOver || isScorerShown) PlayerNames?.NamesEnabled = false;
    }

    private string WhatFollows => UIGameTime.Period switch
    {
        MatchPeriod.FirstHalf => "match_second_half",
        MatchPeriod.SecondHalf => "match_extra_time",
        MatchPeriod.SecondOverTime => "match_shootout",
        _ => "label_continue",
    };

    /// <summary>Finishes when the user has closed the result window.</summary>
    /// <param name="isOver">Whether the match is over.</param>
    /// <param name="best">The man of the match; 0 if there is none.</param>
    private IEnumerator<Wait> ShowPeriod(bool isOver, int best = 0)
    {
        if (Show is not { ResultWindow: { } window }) yield break;
        ShowBoard(false);
        CameraFollow?.SwitchCameraMode(Core.CameraModeFulltime);
        yield return Wait.Seconds(GroundSeen);
        bool isOverTime = UIGameTime.IsFirstOverTime || UIGameTime.IsSecondOverTime;
        if (UIGameTime.IsFirstHalf) window.SetHalfTime();
        else if (isOverTime && !IsPenaltyShootout) window.SetOverTime(second: UIGameTime.IsSecondOverTime);
        else window.SetFullTime();
        window.ContinueButton.Text = Loc.Get(isOver ? "label_continue" : WhatFollows);
        ShowScore(window, isOverTime && !IsPenaltyShootout);
        var (home, away) = (Result.Home, Result.Away);
        bool isCareer = isOver && GameInfo.Instance.GameType == GameType.RealCareer, isHome = HumanTeam == TeamA;
        // The career lists the result with its coins.
        window.SetVerdict(isOver && !isCareer ? _mode!.Verdict(Result, UIGameScore.Total) : "");
        window.Goals.Set(MatchStats.Goals);
        window.SetValues(pause: false, isCareer, (isHome ? Setup!.Home : Setup!.Away).ID, (isHome ? Setup.Away : Setup.Home).ID,
            best, isHome ? home : away, isHome ? away : home, isHome);
        if (UIGameTime.IsSecondHalf) _beforeOverTime = (home, away);
        window.Show();
        if (HumanTeam == null) window.Hide();
        yield return Wait.Until(() => window.IsHidden);
    }

    /// <summary>The goals of this match and those of both legs. A shoot-out comes first, because it decides the match.</summary>
    private void ShowScore(GameResultWindow window, bool wasOverTime)
    {
        // A level that consists only of a shoot-out has no earlier score.
        bool hasEarlier = IsPenaltyShootout ? !Setup!.IsPratciseShootout : wasOverTime;
        var (home, away) = IsPenaltyShootout ? (Result.Home, Result.Away) : _beforeOverTime;
        window.SetScore(UIGameScore.HomeScore, UIGameScore.AwayScore, home, away, IsPenaltyShootout, hasEarlier);
        if (IsPenaltyShootout) window.SetShootout();
        else if (UIGameScore.Total is var (homeTotal, awayTotal)) window.SetTotal(homeTotal, awayTotal);
    }

    /// <summary>The winners celebrate. If the user has won a cup, his team lifts it.</summary>
    private IEnumerator<Wait> ShowEnd(TrophyDefinition? trophy)
    {
        if (trophy != null && HumanTeam is { } mine && Show != null)
        {
            yield return Wait.For(PresentTrophy(trophy, mine));
            yield break;
        }
        var winner = UIGameScore.HomeScore > UIGameScore.AwayScore ? TeamA : UIGameScore.AwayScore > UIGameScore.HomeScore ? TeamB : null;
        if (winner == null) yield break;
        winner.Celebrate(true);
        OtherTeam(winner)!.Cry(true);
        CheerFor(winner, seconds: 12);
    }

    private static void CheerFor(Team winner, float seconds)
    {
        CrowdPicture.Instance?.Cheer(winner.TeamSide, seconds);
        BaseCrowd.Instance?.PlayParticles(smoke: true, konfety: true, flash: true);
    }

    /// <summary>The captain lifts the cup among his team until the user has seen enough.</summary>
    public IEnumerator<Wait> PresentTrophy(TrophyDefinition trophy, Team winner)
    {
        var losers = OtherTeam(winner)!;
        yield return Wait.For(Cover());
        TurnOffControlledPlayer();
        ShowBoard(false);
        Show!.TapPrompt.Hide();
        Free(Ball);
        Ball.SetPosition(Stadium.Side(losers.FieldSide).BallPenaltyPoint.WorldPosition, useDefaultY: true);
        if (winner.TrophyCelebration(Database.Players.GetTeamCaptainId(winner.ID)) is { } captain)
        {
            losers.SeciHet();
            losers.Cry(true);
            captain.SetAngle(180);
            var cup = trophy.CreateForMatch();
            cup.Scale = new(CupSize);
            captain.Controller!.GiveTrophy(cup);
        }
        CheerFor(winner, seconds: 60);
        Show.FinalConfetti.PlayConfetti(winner.Jersey!);
        Show.Photographers.Enabled = true;
        Film(Core.VirtualCamera_Trophy);
        yield return Wait.For(Uncover());
        yield return Wait.Seconds(CupSeen);
        Show.TapPrompt.Show(Loc.Get("label_continue"));
        yield return Wait.For(Tap());
        Show.TapPrompt.Hide();
        Show.FinalConfetti.StopConfetti();
        Show.Photographers.Enabled = false;
    }
}
