/*
 * Runs a penalty shoot-out as one routine. Shootout alternates the teams, home first, and for each
 * kick waits for PenaltyKick, which places the ball and players and lasts until _kickEnd is set or
 * time runs out. It then counts the result and lets AfterKick show the taker's joy or grief.
 * _kickEnd links these steps: PenaltyKick clears it, Decide sets it at most once per kick, and
 * Shootout reads it afterwards. UIGameScore holds the shoot-out goals meanwhile, and
 * IsShootoutDecided judges them before each kick.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale;

// Five kicks each, then one each until one side leads.
public partial class Game
{
    /// <summary>
    /// The first two are seconds; the last is the speed away from the goal above which the ball
    /// counts as coming back.
    /// </summary>
    private const float LongestFlight = 8, KickSeen = 1, BouncesBack = 2;
    private const int Series = 5;

    private enum KickEnd { None, Goal, Save, Miss }

    /// <summary>
    /// None until the current kick is decided. It keeps the last outcome until the next kick has
    /// been set up.
    /// </summary>
    private KickEnd _kickEnd;
    private bool _isShootout;

    public override bool IsPenaltyShootout => _isShootout;
    /// <summary>Whether the ball is in play, or a kick of the shoot-out is on its way.</summary>
    public bool IsWorthReplaying => IsPenaltyShootout ? _kickEnd == KickEnd.None && Ball.IsMoving : Stopped == Stoppage.None;

    /// <summary>Each kick has a single outcome, whatever the ball does afterwards.</summary>
    private void Decide(KickEnd end)
    {
        // The first outcome stands, so a save isn't turned into a miss when the ball then stops.
        // Nothing counts while the taker may still kick or without a set piece.
        if (_kickEnd == KickEnd.None && SetPiece is { MayKick: false }) _kickEnd = end;
    }

    public override void BallStopped()
    {
        if (IsPenaltyShootout) Decide(KickEnd.Miss);
    }

    public void PenaltyShootout() => StartRoutine(Shootout());

    /// <summary>Whether one side leads by more than the other can still score.</summary>
    public static bool IsShootoutDecided(int home, int away, int homeKicks, int awayKicks)
    {
        // Both sides get at least five kicks, later as many as the side that has taken more. At
        // 3:0 after three each, 3 > 0 + 5 - 3, so it's over. At 5:4 after six and five, 5 > 4 + 6
        // - 5 is false, so the away side still kicks.
        int last = Math.Max(Series, Math.Max(homeKicks, awayKicks));
        return home > away + last - awayKicks || away > home + last - homeKicks;
    }

    private IEnumerator<Wait> Shootout()
    {
        SetStopped(Stoppage.Shootout);
        _isShootout = true;
        // Has to be kept before ResetScore, as the same counters now take the shoot-out goals.
        _beforeShootout = (UIGameScore.HomeScore, UIGameScore.AwayScore);
        UIGameScore.ResetScore();
        UIGameScore.SetPenaltyMode(true);
        UIGameScore.ClearPenaltyAttempts();
        TeamA!.ResetPenaltyShooters();
        TeamB!.ResetPenaltyShooters();
        int homeKicks = 0, awayKicks = 0;
        var kicking = TeamA;
        while (!IsShootoutDecided(UIGameScore.HomeScore, UIGameScore.AwayScore, homeKicks, awayKicks))
        {
            // The rows start afresh after every five kicks each, so at 5:5 and 10:10 kicks taken.
            if (awayKicks > 0 && awayKicks == homeKicks && awayKicks % Series == 0) UIGameScore.ClearPenaltyAttempts();
            var taker = kicking.GetPenaltyShooter()!;
            // A stand-in goalkeeper can't kick.
            if (GameInfo.Instance.SpecialMode == SpecialMode.NoGoalies && taker.Type == FieldObjectType.Goalkeeper) taker = kicking.GetPenaltyShooter()!;
            bool isHome = kicking == TeamA;
            var row = isHome ? UIGameScore.HomePenalties : UIGameScore.AwayPenalties;
            row.Await();
            yield return Wait.For(PenaltyKick(taker));
            bool isGoal = _kickEnd == KickEnd.Goal;
            if (isHome) homeKicks++;
            else awayKicks++;
            row.AddAttempt(isGoal);
            // Only the user's own goals and saves count. Without a human team neither side is
            // player-controlled, hence the extra check for saves.
            if (kicking.IsPlayerControlled && isGoal) CountForShootout(Core.AchievementGeneralPenaltyGoalsId, Core.QuestPenaltyGoals);
            else if (HumanTeam != null && !kicking.IsPlayerControlled && _kickEnd == KickEnd.Save) CountSave();
            if (isGoal && isHome) UIGameScore.IncHomeScore(updateValue: true);
            else if (isGoal) UIGameScore.IncAwayScore(updateValue: true);
            yield return Wait.For(AfterKick(taker, isGoal));
            kicking = OtherTeam(kicking)!;
        }
        AudioManager.Instance?.PlayRandomSoundOfType(SoundType.WhistleShortLong);
        SetStopped(Stoppage.Whistle);
        if (HumanTeam is { } mine)
        {
            AchieveInShootout(Result.ShootoutWinner == mine.TeamSide ? Core.AchievementGeneralPenaltyWinId : Core.AchievementGeneralPenaltyLossId);
        }
        Report();
        yield return Wait.For(EndMatch());
    }

    private IEnumerator<Wait> AfterKick(SoccerPlayer taker, bool isGoal)
    {
        PlayerInput?.Hide();
        if (isGoal)
        {
            AudioManager.Instance?.PlayRandomSoundOfType(SoundType.PratciseCheckpoint);
            taker.Controller!.Celebrate(true);
            ShowGoalInfo(taker, 0, ownGoal: false);
            // Lasts until a tap if the user scored, at most 2.5 seconds if the opponents did, and
            // one second if nobody plays.
            yield return Wait.For(EndOfJoy(taker.ParentTeam!));
            HideGoal();
        }
        else
        {
            AudioManager.Instance?.PlayRandomSoundOfType(SoundType.PratciseCheckpointFail);
            taker.Controller!.Cry(true);
            yield return Wait.Seconds(KickSeen);
        }
        taker.Controller.Celebrate(false);
        taker.Controller.Cry(false);
    }

    private void CountSave()
    {
        _saves++;
        CountForShootout(Core.AchievementGeneralPenaltyCatchesId, Core.QuestPenaltyDefend);
    }

    private void CountForShootout(int achievement, int quest)
    {
        // In a lesson only the achievement is left out; the quest still advances.
        AchieveInShootout(achievement);
        Tally!.Quest(quest);
    }

    /// <summary>A shoot-out in a lesson doesn't count towards achievements.</summary>
    private void AchieveInShootout(int achievement)
    {
        if (!Setup!.IsPratciseMatch) Tally!.Achieve(achievement);
    }

    /// <summary>Finishes once the outcome is decided.</summary>
    private IEnumerator<Wait> PenaltyKick(SoccerPlayer taker)
    {
        yield return Wait.For(Cover());
        Team attacking = taker.ParentTeam!, defending = OtherTeam(attacking)!;
        ShowBoard(true);
        PlaceForPenalty(taker, attacking, defending);
        FilmSetPiece();
        // Must come before the kick: with an old outcome left, Decide would ignore the new one and
        // the wait below would end at once.
        _kickEnd = KickEnd.None;
        yield return Wait.For(Uncover());
        if (HumanTeam != null) yield return Wait.For(Teach(attacking.IsPlayerControlled));
        if (IsPratciseShootoutTutorialAttack) SetPratciseShootoutTutorialHand(active: true, isAttacking: true);
        // Diving before the kick would skip what the tutorial hand has to show.
        if (IsPratciseShootoutTutorialDefend) PlayerInput!.InputEnabled = false;
        MayKickNow();
        PlayerInput?.KeepPress();
        if (attacking.IsPlayerControlled) yield return Wait.Until(() => SetPiece is not { MayKick: true });
        else yield return Wait.For(LetComputerTake(Core.AIPenaltyTimeout, () => taker.ShootBall()));
        // The time runs from the kick, not from the whistle. If it's up without an outcome,
        // _kickEnd stays None, which Shootout counts as no goal.
        for (float waited = 0; _kickEnd == KickEnd.None && waited < LongestFlight; waited += Time.Delta)
        {
            yield return Wait.Frame;
            if (ComesBack) Decide(KickEnd.Miss);
        }
    }

    /// <summary>The ball has bounced off the woodwork or the goalkeeper and can't go in any more.</summary>
    private bool ComesBack => Ball.IsMoving && Ball.Velocity.X * (SetPiece?.Side == FieldSide.Left ? 1 : -1) > BouncesBack;

    private void PlaceForPenalty(SoccerPlayer taker, Team attacking, Team defending)
    {
        var side = defending.FieldSide;
        Free(Ball);
        foreach (var team in (Team[])[TeamA!, TeamB!])
        {
            // After a goal in the last second, they may still be despairing, and then they couldn't kick or dive.
            team.ResetAllPlayers(useLerp: false, 0);
            team.PenaltyPosition(side, rotation: true);
            WaitInCentre(team, side);
        }
        var spots = Stadium.Side(side);
        Ball.SetPosition(spots.BallPenaltyPoint.WorldPosition, useDefaultY: true);
        // Only now, because WaitInCentre may have put the taker in the row with the others.
        taker.SetPosition(spots.PlayerPenaltyPoint.WorldPosition, useDefaultY: true);
        taker.SetAngle(spots.PlayerPenaltyPoint.Angles.Y);
        Ball.UpdateOwnership(taker, force: true);
        SetPiece = new(attacking.IsPlayerControlled ? Moment.Penalty : Moment.Save, side, Taker: taker);
        if (attacking.IsPlayerControlled) PrepareInput(taker, GameState.PenaltyAttacking);
        else if (defending.IsPlayerControlled) PrepareInput(defending.Brankar!, GameState.PenaltyDefending);
    }

    /// <summary>Players who aren't involved stand in a row in the centre, out of view.</summary>
    private void WaitInCentre(Team team, FieldSide side)
    {
        const float beside = 3, apart = 2;
        // Player 0 is left out and stays where PenaltyPosition put him. With 11 players, the
        // others stand from (1 - 5.5) * 2 = -9 to (10 - 5.5) * 2 = 9, evenly about the centre.
        for (int i = 1; i < team.PlayerCount; i++)
        {
            if (team.GetPlayer(i) is not { } player) continue;
            player.SetPosition(new(team == TeamA ? -beside : beside, 0, (i - team.PlayerCount * 0.5f) * apart), useDefaultY: true);
            player.SetAngle(side == FieldSide.Right ? 90 : -90);
        }
    }
}
