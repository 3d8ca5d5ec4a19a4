/*
 * Plays penalty shoot-outs inside complete simulated matches and checks how they begin, are judged
 * and end. Nearly all tests build a WholeMatch and reach the shoot-out by calling PenaltyShootout
 * or by moving the clock to 119:59. They feed input from inside the condition given to Until, so
 * that condition both reacts to the current set piece and decides when to stop. Helpers such as
 * Press and Drag run frames themselves, which means that the match moves on during a single check.
 * The rule that ends a shoot-out is tested alone, without a match.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class ShootoutTests
{
    [Fact]
    public void A_shootout_with_the_coach_never_waits_for_what_the_player_can_not_do()
    {
        // The order callback runs after the default set-up and before the scene opens, so the
        // practice game is what the match starts with.
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(3));
        var game = match.Game;
        int lessons = 0;
        match.Until(() =>
        {
            // Counts checks at which time is held, not separate lessons, so the assertion below
            // can only ask for more than zero.
            if (Time.IsHeld) lessons++;
            // Impatient input: on the ball while he kicks, and anywhere else.
            Vector2 from = game.Moment == Moment.Penalty ? WholeMatch.OnScreen(WholeMatch.Ball.Position) : new(800, 400);
            // Outside a penalty both ends are the same point, which makes this a tap. Each drag
            // runs 6 frames: one to begin, four moves and one to end.
            match.Drag(from, game.Moment == Moment.Penalty ? from + new Vector2(60, 200) : from, 4);
            if (game.Stopped == Stoppage.Whistle || game.WaitForTap || !game.Show!.ResultWindow.IsHidden) match.Press(Key.Enter, 2);
            return game.IsFinished;
        }, 60);
        Assert.True(lessons > 0);
    }

    /// <summary>Without aiming, a soft kick down the middle is saved, and one at full power stays under the crossbar.</summary>
    [Theory]
    [InlineData(4, 0, 0)]
    [InlineData(80, 2, 8)]
    public void A_penalty_by_key_needs_power_but_no_exact_timing(int held, int least, int most)
    {
        using var match = new WholeMatch(played: true);
        var game = match.Game;
        match.UntilPlay();
        game.PenaltyShootout();
        match.Until(() =>
        {
            if (game.WaitForTap) match.Press(Key.Enter, 2);
            // Press runs the whole hold within this one check: 80 frames are a third over a
            // second, at 60 frames each.
            if (game.SetPiece is { Kind: Moment.Penalty, MayKick: true }) match.Press(Key.K, held);
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        // The user plays the home team, so the home score holds his goals.
        Assert.InRange(game.UIGameScore.HomeScore, least, most);
    }

    /// <summary>
    /// An early order must be kept, not carried out or lost: the keeper stays able to dive while
    /// the ball has an owner and has used his dive soon after the kick.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_dive_ordered_too_early_begins_with_the_kick(bool gestures)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        var game = match.Game;
        match.UntilPlay();
        game.PenaltyShootout();
        match.Until(() =>
        {
            if (game.WaitForTap) match.Press(Key.Enter, 2);
            // GoalKick is passed for a penalty because, with gestures, it is the value that makes
            // TakeSetPiece drag from the ball; others only tap inside the pitch.
            if (game.SetPiece is { Kind: Moment.Penalty, MayKick: true }) match.TakeSetPiece(Moment.GoalKick, gestures);
            return game.SetPiece is { Kind: Moment.Save, MayKick: true };
        });
        match.Run(20);
        var keeper = (NewBrankarController)game.HumanTeam!.Brankar!.Controller!;
        // The goal line runs along Z, so this point is 8 units to the keeper's side and 2 above
        // his position.
        var corner = WholeMatch.OnScreen(keeper.Position + new Vector3(0, 2, 8));
        if (gestures) match.Drag(corner, corner, 3);
        else match.Press(Key.J, 3);
        match.Until(() =>
        {
            // Checked before each frame up to the kick, so a dive that starts even one frame early
            // fails here.
            Assert.True(keeper.CanDive || !WholeMatch.Ball.HasOwner);
            return !WholeMatch.Ball.HasOwner;
        });
        match.Run(6);
        Assert.False(keeper.CanDive);
    }

    /// <summary>Otherwise, he would step past the ball, which then bounces off him when he kicks it.</summary>
    [Fact]
    public void A_taker_who_was_just_about_to_pass_waits_at_his_place()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var taker = match.Game.TeamA!.GetPenaltyShooter()!;
        // The shooter was asked for above, so the selection is reset; the test relies on the
        // shoot-out picking this same player first.
        match.Game.TeamA.ResetPenaltyShooters();
        taker.GiveBall(WholeMatch.Ball);
        // No frame runs between this order and the shoot-out, so the pass is still pending when
        // the penalty is set up.
        taker.PassBall(default);
        match.Game.PenaltyShootout();
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        var place = taker.Position;
        match.Run(60);
        Assert.Equal(taker, match.Game.SetPiece!.Value.Taker);
        Assert.InRange(Vector3.Distance(place, taker.Position), 0, 0.5f);
    }

    [Fact]
    public void Misses_in_a_shootout_are_judged_at_once_although_time_is_up()
    {
        // Neither team is played by the user, so kicks need no input. The fixed seed keeps the
        // course of the shoot-out repeatable, and the last assertion needs at least one miss in
        // it.
        using var match = new WholeMatch(seed: 1, order: static info => info.SetGameParams(1, 1, 0, SpecialMode.None));
        var game = match.Game;
        match.UntilPlay();
        game.UIGameTime.SetGameTime(119, 59);
        match.Until(() => game.IsPenaltyShootout);
        var (home, away) = (game.UIGameScore.HomePenalties, game.UIGameScore.AwayPenalties);
        int judged = 0, shown = 0, behind = 0;
        bool isOpen = false;
        match.Until(() =>
        {
            int kicks = home.CurrentAttempt + away.CurrentAttempt;
            if (game.SetPiece is { MayKick: true }) isOpen = true;
            // After five kicks each, the row on the screen starts again.
            if (kicks != shown && kicks > 0) (judged, behind, isOpen) = (judged + 1, 0, false);
            shown = kicks;
            // Counts frames with the ball over 2 units beyond either goal line while a kick is
            // open. At 30, half a second, the miss should already have been judged.
            if (isOpen && MathF.Abs(WholeMatch.Ball.Position.X) > PitchSize.GoalLine + 2) behind++;
            Assert.True(behind < 30, $"kick {judged + 1}");
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        // If every kick had gone in, the goals would be at least as many as the kicks, so this
        // proves that misses were covered.
        Assert.True(judged > game.UIGameScore.HomeScore + game.UIGameScore.AwayScore);
    }

    /// <summary>
    /// Each team has five kicks, and the lead must exceed what the other can still score. At 3-1
    /// after four each, one more goal gives only 2, so it is decided; at 3-2 it could be 3-3. After
    /// five, both must have kicked equally often: 5-4 after 6 and 5 kicks is still open.
    /// </summary>
    [Theory]
    // Goals of both teams, kicks of both teams.
    [InlineData(0, 0, 0, 0, false)]
    [InlineData(3, 0, 3, 3, true)]
    [InlineData(3, 1, 4, 4, true)]
    [InlineData(3, 2, 4, 4, false)]
    [InlineData(3, 0, 4, 3, true)]
    [InlineData(3, 4, 5, 4, true)]
    [InlineData(4, 3, 5, 4, false)]
    [InlineData(5, 4, 6, 5, false)]
    [InlineData(5, 4, 6, 6, true)]
    [InlineData(4, 4, 5, 5, false)]
    public void A_shootout_ends_as_soon_as_it_is_decided(int home, int away, int homeKicks, int awayKicks, bool isDecided) =>
        Assert.Equal(isDecided, Game.IsShootoutDecided(home, away, homeKicks, awayKicks));

    [Fact]
    public void Extra_time_without_a_winner_leads_to_a_shootout()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        // Only the last second of extra time is left to run, which spares the test two hours of
        // play.
        match.Game.UIGameTime.SetGameTime(119, 59);
        match.Until(() => match.Game.IsPenaltyShootout);
        Assert.False(match.Game.IsFinished);
    }

    [Fact]
    public void Saves_in_a_shootout_count_towards_achievements()
    {
        // The set-up itself is left alone; the callback serves to create the achievement progress
        // before the match scene opens.
        using var match = new WholeMatch(played: true, order: static _ => ProgressManager.Instance.Get<AchievementProgress>().Create());
        var game = match.Game;
        match.UntilPlay();
        game.PenaltyShootout();
        match.Until(() =>
        {
            if (game.WaitForTap) match.Press(Key.Enter, 2);
            if (game.SetPiece is { Kind: Moment.Penalty, MayKick: true }) match.Press(Key.K, 80);
            // Hands the ball to the keeper as soon as the kick moves, so the save does not depend
            // on a well-timed dive.
            if (game.SetPiece is { Kind: Moment.Save, MayKick: false } && WholeMatch.Ball.IsMoving) game.SetGoalKeeperHasBall();
            return game.Stopped == Stoppage.Whistle;
        }, 200);
        Assert.True(ProgressManager.Instance.Get<AchievementProgress>().GetProgressById(Core.AchievementGeneralPenaltyCatchesId, out var saves));
        // Kicks holds one character per attempt. With three saves it must read "xxx", which checks
        // that each opposing kick was missed and each was counted once.
        Assert.Equal((0, new string('x', saves!.CurrentProgress)), (game.UIGameScore.AwayScore, game.UIGameScore.AwayPenalties.Kicks));
    }
}
