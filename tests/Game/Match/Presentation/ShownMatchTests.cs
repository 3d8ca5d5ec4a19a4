/*
 * Plays complete matches and checks what the player sees and can do: cameras, words, replays,
 * pauses and set pieces. A test usually creates a WholeMatch, which `using` disposes at the end,
 * moves it on with Run (a number of frames) or Until (a condition), and acts through keys, fingers
 * or direct calls on the game. It then compares texts, projected positions or the state of the
 * game. Show and Reads look up the current game and host through static members, so they refer to
 * whatever match is alive at that moment. GiveInMiddle and InFrontOfGoal put a player and the ball
 * in a known place, and ExpectGrass checks the lower edge of the view.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

/// <summary>A match as the player sees it: nothing that is shown may stop it from continuing.</summary>
public class ShownMatchTests
{
    /// <summary>
    /// Looked up anew at each use, so it follows the current match instead of keeping an old one.
    /// Both null-forgiving operators only silence the compiler: without a running match, or in one
    /// without a show, a test fails here with a null reference.
    /// </summary>
    private static MatchShow Show => Game.Instance!.Show!;
    /// <summary>
    /// Searches the texts one by one and ignores case, so a fragment such as "swipe" is enough, but
    /// a phrase that is spread over two texts is not found.
    /// </summary>
    private static bool Reads(string words) => ScreenText.All(Host.Current).Any(text => text.Text.Contains(words, StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Follows one goal through its stages in order: names off, goal cameras, celebration with the
    /// scorer's name, the opponents' kick-off, and play again. Each stage starts from the state the
    /// previous one left, so the steps can't be swapped.
    /// </summary>
    [Fact]
    public void A_goal_is_filmed_named_and_followed_by_a_kick_off()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var scorer = match.Game.TeamA!.GetKickoffPlayer()!;
        scorer.GiveBall(WholeMatch.Ball);
        // No frame runs between the goal and the second check, so Goal itself has to switch the
        // names off; a later update would be too late for this test.
        Assert.True(match.Game.PlayerNames!.Canvas.Enabled);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        Assert.False(match.Game.PlayerNames.Canvas.Enabled);
        // The wait ends as soon as one camera has been used, yet all three are expected right
        // after it. The whole sequence therefore has to be listed at once and in this order, not
        // camera by camera as the views change.
        match.Until(() => Show.VirtualCameraManager.VCamerasUsed.Count > 0);
        Assert.Equal([Core.VirtualCameraGoalInitLeft, Core.VirtualCameraGoalStartLeft, Core.VirtualCameraGoalLeft],
            Show.VirtualCameraManager.VCamerasUsed);
        match.Until(() => match.Game.WaitForTap);
        match.Run(120);
        string name = $"{scorer.PlayerDef!.FirstName} {scorer.PlayerDef.LastName}";
        Assert.True(Reads(name));

        // Enter ends the celebration. By the time the game stands at the kick-off, the scorer's
        // name must be gone and the kick-off camera must have the view.
        match.Press(Key.Enter, 2);
        match.Until(() => match.Game.Stopped == Stoppage.KickOff);
        Assert.False(Reads(name));
        Assert.Equal(Core.VirtualCameraKickOff, Show.VirtualCameraManager.Current);
        match.Until(() => match.Game.WaitForTap);
        Assert.True(Reads("Defend"), "While the opponents kick off, there is nothing to attack.");
        // Remembers where everyone stands, lets 60 frames pass while the game waits for a tap, and
        // allows less than one unit of movement. Zip pairs by index, so this relies on AllPlayers
        // keeping its order.
        var places = match.Game.AllPlayers.Select(player => player.Position).ToArray();
        match.Run(60);
        Assert.All(match.Game.AllPlayers.Zip(places),
            player => Assert.True(Vector3.Distance(player.First.Position, player.Second) < 1, $"{player.First} runs away before the kick-off."));
        match.UntilPlay();
    }

    /// <summary>Enter after the mouse: the coach's words now name keys, and the user has to read them first.</summary>
    [Fact]
    public void Before_a_shoot_out_the_coach_waits_until_his_words_for_another_device_are_read()
    {
        const int shootOut = 3;
        // The practice game is chosen in the callback given as `order`, because the match has to
        // be set up as a shoot-out rather than turned into one later.
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(shootOut));
        // Presses a finger in the middle of a 1280 by 720 screen for 3 frames and then waits 30
        // more, so that whatever the click triggers has happened before the texts are read again.
        void Click()
        {
            match.Host.Input.ReportFinger(0, TouchPhase.Began, new(640, 360));
            match.Run(3);
            match.Host.Input.ReportFinger(0, TouchPhase.Ended, new(640, 360));
            match.Run(30);
        }
        // The condition acts as well as asks: as long as the swipe isn't mentioned, it clicks once
        // more, which itself runs 33 frames. Clicking stops as soon as the words appear, or it
        // would dismiss the explanation under test.
        match.Until(() =>
        {
            if (!Reads("swipe")) Click();
            return Reads("swipe");
        });
        match.Run(60);
        // The first Enter changes the device, so the words about swiping go, but the explanation
        // stays open and the match still waits. The second Enter is the one that closes it.
        match.Press(Key.Enter, 2);
        match.Run(30);
        Assert.False(Reads("swipe"));
        Assert.True(match.Game.WaitForTap && match.Game.IsExplaining);
        match.Press(Key.Enter, 2);
        match.Run(2);
        Assert.False(match.Game.IsExplaining);
    }

    /// <summary>
    /// Scores in the twelfth minute and in stoppage time of the first half, then reads both times
    /// behind the scorer's name in the result window.
    /// </summary>
    [Fact]
    public void At_half_time_the_result_says_who_scored_when()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var scorer = match.Game.TeamA!.GetKickoffPlayer()!;
        foreach (int minute in (int[])[11, 45])
        {
            scorer.GiveBall(WholeMatch.Ball);
            // The clock is set one second before a full minute and then runs on if needed. For 11
            // it is set to 11:59 and the goal counts as 12'. For 45 it is set to 44:59, the wait
            // lasts until 45 minutes have passed, and the goal counts as 45+1'.
            match.Game.UIGameTime.SetGameTime(Math.Min(minute, 44), 59);
            match.Until(() => match.Game.UIGameTime.GameMinutes == minute);
            match.Game.Goal(match.Game.TeamA, ownGoal: false);
            match.Until(() => match.Game.WaitForTap);
            match.Press(Key.Enter, 2);
            // After the goal in stoppage time there is no waiting for play, because the next thing
            // expected is the result window at half-time.
            if (minute < 45) match.UntilPlay();
        }
        match.Until(() => !Show.ResultWindow.IsHidden);
        Assert.True(Reads($"{GivenNames.Of(scorer.PlayerDef!).Short} 12', 45+1'"));
    }

    /// <summary>One player scores eight times, or eleven score twice.</summary>
    [Theory]
    [InlineData(1, 8)]
    [InlineData(11, 2)]
    public void However_many_goals_there_are_they_fit_into_the_result(int scorers, int goals)
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        var list = new GoalList();
        // The list gets a canvas of its own, apart from the match, which only supplies real
        // players with names of realistic length.
        Tree.Place(new Canvas { Children = [list] });
        var players = match.Game.HomeTeam.Players.Take(scorers).Select(static player => player!.PlayerDef!).ToArray();
        // Builds one entry per goal, player by player. The rows give 1 × 8 = 8 and 11 × 2 = 22
        // entries, with times from 90+0 up to 90+7, which are longer than ordinary minutes and so
        // harder to fit.
        list.Set([.. players.SelectMany(player => Enumerable.Range(0, goals).Select(i => new ScoredGoal(TeamSide.Home, player, $"90+{i}", IsOwnGoal: false)))]);
        match.Run(2);
        // The upper limit proves that the list fits. The lower one rejects an empty list, which
        // would fit as well, and the names checked next show that nobody was dropped to save
        // space.
        Assert.InRange(list.Height, 1, 100);
        Assert.All(players, player => Assert.Contains(GivenNames.Of(player).Short.ToString(), ((IReadable)list).Text, StringComparison.Ordinal));
    }

    /// <summary>
    /// Plays the same events in the view from the side and in the one from behind the team, and
    /// checks at the kick-off and at a throw-in that no other camera takes over.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Neither_view_of_a_match_is_interrupted_by_another(bool isBehind)
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: _ => GameData.SetInt(Game.ViewKey, isBehind ? 1 : 0));
        match.Until(() => match.Game.State == GameState.MatchPreview);
        var follower = Camera.Main!.Object.Need<CameraFollowTarget>();
        bool flies = false;
        // The condition is used to watch the camera on the way: `|=` keeps a flight that was seen
        // once, even though the mode has changed again by the time play begins.
        match.UntilOver(() =>
        {
            flies |= follower.SelectedModeIndex == Core.CameraModeMatchKickoff;
            return match.Game is { IsInPlay: true, LockedByKickoff: false };
        });
        // The flight over the stadium ends at the side, where attacks go another way.
        Assert.NotEqual(isBehind, flies);
        match.Game.TeamA!.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        match.Until(() => match.Game.WaitForTap);
        match.UntilPlay();
        // With the mouse, throw-ins are shown by the same camera as open play.
        match.Drag(new(5, 5), new(5, 5), 2);
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, FieldSide.Left);
        match.Until(() => match.Game.SetPiece is { Kind: Moment.ThrowIn, MayKick: true });
        // At 60 frames a second this is about a minute of waiting for the throw, long enough for a
        // late change of camera to show. The ball must still be between the left and right edges
        // of the 1280 pixels.
        match.Run(3700);
        Assert.InRange(WholeMatch.OnScreen(WholeMatch.Ball.Position).X, 0, 1280);
        // Without a view of its own the manager's Current isn't asked for; -1 takes its place so
        // that the comparison holds.
        Assert.NotEqual(Core.VirtualCameraKickOff, Show.VirtualCameraManager.HasView ? Show.VirtualCameraManager.Current : -1);
        match.TakeSetPiece(Moment.ThrowIn, gestures: true);
        match.Until(() => match.Game.SetPiece == null, 5);
    }

    /// <summary>
    /// Earns an achievement during play and follows its toast through a throw-in, two goals, a
    /// celebration, a kick-off and a pause. It is held back until the match waits at the kick-off,
    /// and a pause removes it again.
    /// </summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(800, 1000)]
    public void An_achievement_covers_neither_play_nor_the_score_nor_the_buttons_nor_a_result(int width, int height)
    {
        using var match = new WholeMatch(played: true, shown: true);
        Host.Current.Screen.Resize(new(width, height));
        match.UntilPlay();
        var achievements = ProgressManager.Instance.Get<AchievementProgress>();
        achievements.Create();
        // The canvas for toasts has to be in the tree before the achievement is earned, so that an
        // empty canvas means that the toast is being held back and not that there was nowhere to
        // show it.
        var toasts = (Canvas)Tree.Place(AchievementToasts.Create());
        achievements.UpdateAchievementProgress(Core.AchievementSeasonEnterId);
        match.Run(60);
        Assert.Empty(toasts.Children);
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, FieldSide.Left);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        Assert.Empty(toasts.Children);
        match.TakeSetPiece(Moment.ThrowIn, gestures: false);
        match.Until(() => match.Game.IsInPlay);
        // Neither a goal by the opponents nor, further down, the celebration of the user's own
        // goal may bring the toast up, although the game isn't in play then.
        match.Game.Goal(match.Game.TeamB!, ownGoal: false);
        match.Run(40);
        Assert.Empty(toasts.Children);
        match.UntilPlay();
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Until(() => match.Game.WaitForTap);
        Assert.Empty(toasts.Children);
        match.Press(Key.Enter, 2);
        match.Until(() => match.Game.Stopped == Stoppage.KickOff && match.Game.WaitForTap);
        match.Run(40);
        var toast = Assert.IsType<AchievementToast>(Assert.Single(toasts.Children));
        // Corners are measured from the pivot: a toast 200 wide with its pivot at 0.5 reaches from
        // -100 to 100. ToScreen turns both into screen positions, so the comparison below works
        // for both window sizes.
        Vector2 low = toasts.ToScreen(-toast.Size * toast.Pivot, toast), high = toasts.ToScreen(toast.Size * (Vector2.One - toast.Pivot), toast);
        var score = match.Game.UIGameScore.Board!.End;
        // Heights count from the bottom of the screen. The toast is clear of the score if it
        // starts to the right of the board's end or if its top is no higher than that end; either
        // is enough.
        Assert.True(low.X >= score.X || high.Y <= score.Y);
        // The buttons are expected on the other side of the toast, so here its upper right corner
        // is compared with the lower left corner of the button: it has to end to the left of the
        // button or below it.
        Assert.All(Show.PauseButton.Children, child =>
        {
            var button = (RectTransform)child;
            var corner = Show.PauseButton.ToScreen(-button.Size * button.Pivot, button);
            Assert.True(high.X <= corner.X || high.Y <= corner.Y);
        });
        // The pause must take the toast away within 20 frames instead of leaving it beside the
        // pause window.
        match.Game.PauseClicked();
        match.Run(20);
        Assert.Empty(toasts.Children);
    }

    /// <summary>Earlier on, the user only wants to skip the flight.</summary>
    [Theory]
    [InlineData(30, false)]
    [InlineData(140, true)]
    [InlineData(165, true)]
    public void A_press_just_before_the_button_for_the_kick_off_appears_lets_play_begin(int frames, bool begins)
    {
        using var match = new WholeMatch(played: true, shown: true);
        // Enter is pressed as long as the preview lasts, which skips it. The frames of the test
        // data are therefore counted from the start of the kick-off state, not from the start of
        // the match.
        match.Until(() =>
        {
            if (match.Game.State == GameState.MatchPreview) match.Press(Key.Enter, 2);
            return match.Game.State == GameState.Kickoff;
        });
        match.Run(frames);
        match.Press(Key.Enter, 2);
        // Both sides are checked: a press that counts puts the game into play and ends the
        // waiting, while one after 30 frames leaves the match waiting for a tap.
        Assert.Equal(begins, match.Game.IsInPlay);
        Assert.NotEqual(begins, match.Game.WaitForTap);
    }

    /// <summary>
    /// Scores in a shoot-out and expects the name of the taker without the count of goals that
    /// accompanies a goal of the match.
    /// </summary>
    [Fact]
    public void A_kick_of_a_shootout_is_no_goal_of_the_match()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.PenaltyShootout();
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        // K is held for 20 frames and then let go, which takes the kick. MayKick turns false once
        // it has been taken, and the goal is reported only after that.
        match.Press(Key.K, 20);
        match.Until(() => match.Game.SetPiece is { MayKick: false });
        // The goal is reported directly, so the test doesn't depend on whether this particular
        // shot beats the goalkeeper.
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Until(() => Show.GoalScorerUi.IsShowing);
        match.Run(120);
        Assert.True(Reads(match.Game.SetPiece!.Value.Taker!.PlayerDef!.LastName));
        Assert.False(Reads(Loc.Get("challenge_result_goals").ToString()));
        Assert.True(match.Game.WaitForTap && Show.TapPrompt.Canvas.Enabled);
    }

    /// <summary>
    /// Shows the words about shooting with the mouse at the first kick-off, dismisses them with a
    /// click and then begins a second match, where they must not come back.
    /// </summary>
    [Fact]
    public void Before_the_first_kick_off_the_coach_explains_open_play_to_the_mouse()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        string words = Loc.Get("help_mouse_shoot").ToString();
        ToKickOff();
        match.Run(60);
        Assert.True(Reads(words));
        // A drag that ends where it starts is a click. In the corner at (5, 5) it is meant for the
        // game as a whole rather than for something in the middle of the screen.
        match.Drag(new(5, 5), new(5, 5), 2);
        match.Run(60);
        Assert.False(Reads(words));
        // Begins another match in the same harness, so what the coach remembers from the first one
        // is still there.
        match.Begin();
        ToKickOff();
        match.Run(60);
        Assert.False(Reads(words));

        // The preview is clicked away with the mouse and not with Enter, because a key would
        // change the device in use and with it the words that the coach chooses.
        void ToKickOff() => match.Until(() =>
        {
            if (match.Game.State == GameState.MatchPreview) match.Drag(new(5, 5), new(5, 5), 2);
            return match.Game is { Stopped: Stoppage.KickOff, WaitForTap: true };
        });
    }

    /// <summary>It comes back until he has had time to read it.</summary>
    [Fact]
    public void When_the_opponents_have_the_ball_for_the_first_time_the_coach_tells_the_mouse_how_to_win_it()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        string words = Loc.Get("help_mouse_chase").ToString();
        match.UntilPlay();
        // A click tells the game that the mouse is in use; the words about chasing with the mouse
        // depend on it.
        match.Drag(new(5, 5), new(5, 5), 2);
        // Shows the words twice for 40 frames. They must disappear within 5 frames when the user's
        // team gets the ball and return when the opponents get it again, since such a short time
        // isn't enough to read them.
        for (int i = 0; i < 2; i++)
        {
            Assert.True(ReadsWith(match.Game.TeamB!, 40));
            Assert.False(ReadsWith(match.Game.TeamA!, 5));
        }
        // Forty turns of 10 frames add up to 400 frames with the words in view, although no single
        // turn is long. The results are ignored, as the words may vanish somewhere on the way;
        // afterwards they must stay away even when the opponents have the ball.
        for (int i = 0; i < 40; i++) ReadsWith(match.Game.TeamB!, 10);
        Assert.False(ReadsWith(match.Game.TeamA!, 240));
        Assert.False(ReadsWith(match.Game.TeamB!, 60));

        // Gives the ball to a team, lets the frames pass and only then reads, so the answer
        // describes the end of that time and not its beginning.
        bool ReadsWith(Team team, int frames)
        {
            GiveInMiddle(match, team);
            match.Run(frames);
            return Reads(words);
        }
    }

    /// <summary>
    /// Keeps the user's player near the lower edge of the screen, where the coach's words would be
    /// in his way, and checks that the open bubble leaves him uncovered.
    /// </summary>
    [Fact]
    public void The_coach_never_covers_the_player_whom_the_user_controls()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        match.Drag(new(5, 5), new(5, 5), 2);
        GiveInMiddle(match, match.Game.TeamB!);
        var (man, screen) = ((SoccerPlayer)match.Game.ControlledPlayer!, match.Host.Screen.Size);
        // The camera moves, so the same point of the screen lies over other grass in the next
        // frame. The player is therefore placed anew in each of the 60 frames, in the middle and a
        // tenth of the height above the lower edge, and control is forced back to him.
        for (int i = 0; i < 60; i++)
        {
            man.SetPosition(Kickabout.GrassAt(new(screen.X / 2, screen.Y * 0.1f)), useDefaultY: true);
            match.Game.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
            match.Run(1);
        }
        var bubbles = new List<PratciseBubble>();
        Find.All(bubbles);
        // Single also checks that exactly one bubble is open: none or two would fail here, before
        // anything is compared.
        var words = (RectTransform)bubbles.Single(static bubble => bubble.IsOpen).MainCanvas!.Children[0];
        Assert.False(words.Covers(man, 0));
    }

    /// <summary>
    /// Both the task of the practice match and the words about winning the ball must be readable at
    /// the very first kick-off, without the opponents having had the ball before.
    /// </summary>
    [Fact]
    public void The_first_match_explains_at_once_how_to_win_the_ball_with_the_mouse()
    {
        const int lastMinutes = 2;
        using var match = new WholeMatch(played: true, gestures: true, shown: true, order: static info => info.SetPratciseGame(lastMinutes));
        // Comes before the kick-off on purpose: the coach has to know that the mouse is in use
        // when he chooses his words.
        match.Drag(new(5, 5), new(5, 5), 2);
        match.UntilKickOff();
        match.Run(60);
        Assert.True(Reads(Loc.Get("career_2_long").ToString()) && Reads(Loc.Get("help_mouse_chase").ToString()));
    }

    /// <summary>He has done what it says, so he needn't read it to the end.</summary>
    [Fact]
    public void After_a_tackle_with_the_mouse_the_coach_no_longer_says_how_to_win_the_ball()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        string words = Loc.Get("help_mouse_chase").ToString();
        match.UntilPlay();
        match.Drag(new(5, 5), new(5, 5), 2);
        var carrier = GiveInMiddle(match, match.Game.TeamB!);
        // After 40 frames the words are there but, as they come back after such a short time
        // otherwise, they don't yet count as read. Their absence at the end can then be put down
        // to the tackle.
        match.Run(40);
        Assert.True(Reads(words));
        var tackler = (SoccerPlayer)match.Game.ControlledPlayer!;
        // Puts the tackler three units beside the carrier and names his target before the tackle,
        // so that it doesn't depend on where the two happened to be.
        tackler.SetPosition(carrier.Position + new Vector3(3, 0, 0), useDefaultY: true);
        tackler.SetTackleTarget(carrier);
        tackler.TacklePlayer(slide: false);
        match.Run(2);
        // The ball goes to the user's team and back to the opponents, which is what normally
        // brings the words back.
        GiveInMiddle(match, match.Game.TeamA!);
        match.Run(60);
        GiveInMiddle(match, match.Game.TeamB!);
        match.Run(60);
        Assert.False(Reads(words));
    }

    /// <summary>Once the user has done it, the words disappear.</summary>
    [Theory]
    [InlineData(12, 5, "Opponent about two metres ahead? Click “Trick” to get past him. Hold the button to sprint.")]
    [InlineData(90, 30, "Hold “Sprint” to sprint.")]
    public void The_coach_names_the_trick_in_front_of_a_defender_and_the_sprint_on_open_grass(float away, int pressed, string words)
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        var man = GiveInMiddle(match, match.Game.TeamA!);
        // The sign of the goal he attacks, 1 or -1. Multiplied with a distance, it gives a place
        // in front of him whichever way his team plays.
        float ahead = MathF.Sign(man.ParentTeam!.Goal.X);
        var stick = Find.Any<StickImage>()!;
        // Size × (0.5 - Pivot) is the middle of a rectangle as seen from its pivot: with a width
        // of 200 and a pivot of 0 it is 100, and with a pivot of 0.5 it is 0. The same formula
        // finds the middle of the button further down.
        var at = stick.Canvas!.ToScreen(stick.Size * (new Vector2(0.5f) - stick.Pivot), stick);
        match.Host.Input.ReportMouse(at);
        match.Host.Input.ReportFinger(0, TouchPhase.Began, at);
        match.Run(1);
        // Moves the finger from the middle of the stick by half its width, which is full
        // deflection towards the goal, and leaves it there so that he keeps running.
        match.Host.Input.ReportFinger(0, TouchPhase.Moved, at + new Vector2(ahead * stick.Width / 2, 0));
        RunTowardsThem(60);
        Assert.True(Reads(words));
        var button = PlayerInputManager.Instance!.SwipeSpecialButton.Face;
        var press = button.Canvas!.ToScreen(button.Size * (new Vector2(0.5f) - button.Pivot), button);
        // A second finger presses the button, because finger 0 still holds the stick. Five frames
        // make a click for the trick, and thirty make a press long enough to sprint.
        match.Host.Input.ReportFinger(1, TouchPhase.Began, press);
        RunTowardsThem(pressed);
        match.Host.Input.ReportFinger(1, TouchPhase.Ended, press);
        RunTowardsThem(20);
        Assert.False(Reads(words));

        // Puts all opponents at the same distance ahead before each frame. Otherwise the gap would
        // shrink as he runs: with 12 units he always has a defender in front of him, and with 90
        // the grass stays open.
        void RunTowardsThem(int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                foreach (var opponent in match.Game.TeamB!.Players) opponent!.SetPosition(man.Position + new Vector3(ahead * away, 0, 0), useDefaultY: true);
                match.Run(1);
            }
        }
    }

    /// <summary>
    /// Puts player 8 of a team in the middle of the pitch with the ball and returns him. Any
    /// previous owner gives it up first. For the user's team, control is forced over to him too;
    /// for the opponents, the user's player stays the controlled one.
    /// </summary>
    private static SoccerPlayer GiveInMiddle(WholeMatch match, Team team)
    {
        var player = team.GetPlayer(8)!;
        WholeMatch.Ball.Owner?.GiveBall(null);
        player.SetPosition(default, useDefaultY: true);
        player.GiveBall(WholeMatch.Ball);
        if (team.IsPlayerControlled) match.Game.SwitchControlledPlayer(player, ignoreTimer: true, force: true);
        return player;
    }

    /// <summary>
    /// The coach chooses between two explanations at the kick-off: the task at first and, once the
    /// user has missed a tackle, how to win the ball in the next match. Only one of them is shown
    /// at a time.
    /// </summary>
    [Fact]
    public void The_first_match_begins_with_its_task_and_after_hasty_tackles_with_how_to_win_the_ball()
    {
        const int lastMinutes = 2;
        using var match = new WholeMatch(played: true, shown: true, order: static info => info.SetPratciseGame(lastMinutes));
        match.UntilKickOff();
        match.Run(60);
        Assert.Equal((true, false), Explains());
        // The words are next to the arrow on the grass that shows where the user attacks.
        var way = Show.FieldOverlay.Direction;
        var bubbles = new List<PratciseBubble>();
        Find.All(bubbles);
        // The bubble is converted to a rectangle on the screen, since the arrow lies on the grass
        // in the world and the two can only be compared there.
        var words = (RectTransform)bubbles.Single(static bubble => bubble.IsOpen).MainCanvas!.Children[0];
        Vector2 low = words.Canvas!.ToScreen(Vector2.Zero, words), high = words.Canvas.ToScreen(words.Size, words);
        // Walks along the centre line of the arrow in steps of a tenth. Each point goes from the
        // arrow's own coordinates to the world and then through the camera to the screen, where it
        // must not lie inside the bubble.
        for (float along = 0; along <= 1; along += 0.1f)
        {
            var seen = Camera.Main!.WorldToScreen(way.ToWorld(new(way.Size * (new Vector2(along, 0.5f) - way.Pivot), 0)));
            Assert.False(seen.X > low.X && seen.X < high.X && seen.Y > low.Y && seen.Y < high.Y);
        }

        match.UntilPlay();
        ((SoccerPlayer)match.Game.ControlledPlayer!).MissTackle();
        match.Run(2);
        // The missed tackle happened in the first match, and the second one begins in the same
        // harness. What the user did wrong must therefore outlast the match for the words to
        // change.
        match.Begin();
        match.UntilKickOff();
        match.Run(60);
        Assert.Equal((false, true), Explains());

        // Returns both answers together, so that one comparison shows which explanation is up and
        // that the other isn't. The words about tackling go through PlayKeys.Name first, because
        // they have to be compared as they are shown.
        static (bool Task, bool Tackling) Explains() =>
            (Reads(Loc.Get("career_2_long").ToString()), Reads(PlayKeys.Name(Loc.Get("coach_tackle")).ToString()));
    }

    /// <summary>
    /// Repeats play and a goal three times. Round 0 has no missed tackle and no explanation, round
    /// 1 has a miss and explains it, and round 2 has another miss but no second explanation.
    /// </summary>
    [Fact]
    public void After_a_hasty_tackle_the_coach_explains_once_how_to_time_it()
    {
        using var match = new WholeMatch(played: true, shown: true);
        for (int goal = 0; goal < 3; goal++)
        {
            match.UntilPlay();
            Assert.False(Explains());
            if (goal > 0) ((SoccerPlayer)match.Game.ControlledPlayer!).MissTackle();
            match.Run(2);
            // The opponents score so that the next stop is a kick-off of the user's team, where
            // the coach has time to speak.
            match.Game.Goal(match.Game.TeamB!, ownGoal: false);
            match.Until(() =>
            {
                // Enter is pressed only while the match waits somewhere other than the kick-off,
                // that is, during the celebration. Pressed at the kick-off, it would let play
                // begin and the explanation would be missed.
                if (match.Game is { WaitForTap: true, Stopped: not Stoppage.KickOff }) match.Press(Key.Enter, 2);
                return match.Game is { Stopped: Stoppage.KickOff, WaitForTap: true };
            });
            match.Run(60);
            Assert.Equal(goal == 1, Explains());
            // In a replay the words must be hidden, also in the round in which they were just
            // shown. The replay is ended again so that the next round can go on from the kick-off.
            Show.ReplayManager.ReplayMode(true);
            match.Run(2);
            Assert.False(Explains());
            Show.ReplayManager.ReplayMode(false);
            match.Run(60);
        }

        // It names the key in use.
        static bool Explains() => Reads(PlayKeys.Name(Loc.Get("coach_tackle")).ToString());
    }

    /// <summary>
    /// Holds the keys for running and sprinting until the hint says that the player is tired, then
    /// lets go of the sprint alone.
    /// </summary>
    [Fact]
    public void The_hint_for_sprints_says_that_the_player_is_out_of_breath_until_the_key_is_let_go()
    {
        using var match = new WholeMatch(seed: 2, played: true, shown: true);
        string words = Loc.Get("control_tired").ToString();
        match.UntilPlay();
        match.Host.Input.ReportKey(Key.D, true);
        match.Host.Input.ReportKey(Key.L, true);
        // After 90 frames he must still have breath, so the hint can't simply appear with the
        // sprint. It then has up to 10 seconds to come.
        match.Run(90);
        Assert.False(Reads(words));
        match.Until(() => Reads(words), seconds: 10);
        // D stays pressed: he runs on without sprinting, and the hint must go within 10 frames
        // because of the key, not because he has stopped.
        match.Host.Input.ReportKey(Key.L, false);
        match.Run(10);
        Assert.False(Reads(words));
    }

    /// <summary>
    /// Plays two corners. The mouse user reads the words at the first, and at the second he no
    /// longer does, since he has taken one by then.
    /// </summary>
    [Fact]
    public void The_coach_explains_corners_to_the_mouse_until_one_has_been_taken()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        string words = Loc.Get("coach_corner").ToString();
        for (int corner = 0; corner < 2; corner++)
        {
            match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
            match.Until(() => match.Game.SetPiece is { Kind: Moment.Corner, MayKick: true });
            // A key comes first so that the keyboard is in use, for which these words must not
            // appear. The click after it changes to the mouse and may bring them up.
            match.Press(Key.W, 2);
            match.Run(2);
            Assert.False(Reads(words));
            // A place on the pitch is projected to the screen, because the corner is aimed by
            // clicking where the ball should go.
            var target = WholeMatch.OnScreen(new(80, 0, 0));
            match.Drag(new(5, 5), new(5, 5), 2);
            match.Run(2);
            Assert.Equal(corner == 0, Reads(words));
            // The joystick is out of the way while the mouse aims the corner and has to be back
            // once the set piece is over, or the user couldn't run any more.
            Assert.False(PlayerInputManager.Instance!.Joystick!.Object.Active);
            match.Drag(target, target, 2);
            match.Until(() => match.Game.SetPiece == null);
            match.Run(2);
            Assert.False(Reads(words));
            Assert.True(PlayerInputManager.Instance.Joystick.Object.Active);
        }
    }

    /// <summary>The words wait for the view, which doesn't have to glide there first.</summary>
    [Fact]
    public void The_coach_explains_a_throw_in_on_the_far_side_as_soon_as_it_may_be_taken()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        match.Drag(new(5, 5), new(5, 5), 2);
        match.Run(30);
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        // Six frames after the throw may be taken, the words must already be there; a camera that
        // first glided across the pitch would delay them.
        match.Run(6);
        Assert.True(Reads(Loc.Get("coach_throw").ToString()));
        // The thrower is in view with his team-mates, not at the edge of it.
        match.Run(60);
        // Allows the thrower between 200 and 1080 of 1280 pixels, so at least 200 remain on either
        // side of him.
        Assert.InRange(WholeMatch.OnScreen(match.Game.SetPiece!.Value.Taker!.Position).X, 200, 1080);
    }

    /// <summary>
    /// Swipes from the ball to a point in the goal, given as height and distance from its middle,
    /// and checks that the ball gets there.
    /// </summary>
    [Theory]
    [InlineData(7, 9)]
    [InlineData(6.5f, -9)]
    [InlineData(1.5f, 9.5f)]
    public void A_penalty_goes_where_the_swipe_ends(float height, float aside)
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        match.Game.PenaltyShootout();
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        match.Run(2);
        // The shoot-out may be held at either goal, so the line takes its sign from the side of
        // the set piece.
        float line = match.Game.SetPiece!.Value.Side == FieldSide.Left ? -PitchSize.GoalLine : PitchSize.GoalLine;
        match.Drag(WholeMatch.OnScreen(WholeMatch.Ball.Position), WholeMatch.OnScreen(new(line, height, aside)), 8);
        match.Until(() => MathF.Abs(WholeMatch.Ball.Position.X) >= PitchSize.GoalLine - 1);
        // The wait ends up to one unit before the line, so the ball's X is replaced by the line
        // and only height and sideways distance count. For the target (7, 9), a ball at height 6.4
        // and 8.5 aside is about 0.78 away and passes.
        Assert.InRange(Vector3.Distance(WholeMatch.Ball.Position with { X = line }, new(line, height, aside)), 0, 1);
    }

    /// <summary>
    /// Two components can steer the main camera, and exactly one of them may be enabled. Requesting
    /// a mode of the follower or a virtual camera must switch the other one off.
    /// </summary>
    [Fact]
    public void The_camera_requested_last_has_the_view()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var (brain, follower) = (Camera.Main!.Get<CameraBrain>()!, Camera.Main!.Get<CameraFollowTarget>()!);
        Assert.True(brain.Enabled && !follower.Enabled);

        follower.SwitchCameraMode(Core.CameraModeFulltime);
        Assert.True(!brain.Enabled && follower.Enabled);
        Show.VirtualCameraManager.SwitchCamera(Core.VirtualCameraKickOff);
        Assert.True(brain.Enabled && !follower.Enabled);
        // Of the active cameras, the last one in the list is the one looked for, and its index has
        // to be the number that was requested.
        Assert.Equal(Core.VirtualCameraKickOff, Show.VirtualCameraManager.VCameras.ToList().FindLastIndex(camera => camera.Transform.Active));
    }

    /// <summary>
    /// Lets a player clear the ball from deep in his half, to the left or the right, and checks
    /// during the whole flight that three places stay on the screen.
    /// </summary>
    [Theory]
    [InlineData(80, -30)]
    [InlineData(-80, 15)]
    public void During_a_long_clearance_the_ball_the_users_player_and_the_landing_point_are_in_view(float from, float across)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var kicker = match.Game.TeamOf(from < 0 ? FieldSide.Left : FieldSide.Right)!.GetPlayer(5)!;
        kicker.SetPosition(new(from, 0, 0), useDefaultY: true);
        kicker.GiveBall(WholeMatch.Ball);
        // Gives the view 60 frames to settle on the kicker, so that the flight starts from a view
        // close to him, which is the hard case.
        match.Run(60);
        kicker.GiveBall(null);
        // The ball lands a little beyond the halfway line: from 80 it goes to -16, and from -80 to
        // 16. Target is read in the next step, so the shot has to come first.
        WholeMatch.Ball.ShootTo(new(from * -0.2f, 0, across), 1, 1);
        match.Game.TeamA!.GetPlayer(7)!.SetPosition(WholeMatch.Ball.Target, useDefaultY: true);
        match.Game.SwitchControlledPlayer(match.Game.TeamA.GetPlayer(7)!, ignoreTimer: true, force: true);
        match.Run(30);
        // Without this check, a ball that never left the ground would skip the loop below, and the
        // test would pass without having looked at anything.
        Assert.True(WholeMatch.Ball.IsInAir);
        for (; WholeMatch.Ball is { IsInAir: true, HasOwner: false }; match.Run(1))
        {
            Assert.All([WholeMatch.Ball.Position, WholeMatch.Ball.Target, match.Game.ControlledPlayer!.Position], static place =>
            {
                var seen = WholeMatch.OnScreen(place);
                Assert.InRange(seen.X, 0, 1280);
                Assert.InRange(seen.Y, 0, 720);
            });
        }
    }

    /// <summary>Also at full power, and below the score.</summary>
    [Theory]
    [InlineData(1280, 720, false)]
    [InlineData(800, 800, false)]
    [InlineData(1280, 720, true)]
    public void While_the_user_aims_a_long_kick_by_his_goalkeeper_he_sees_where_it_will_land(int width, int height, bool isGoalKick)
    {
        // Share of the height that counts as free: the marker must stay below nine tenths of the
        // window, as the score is above that.
        const float score = 0.9f;
        using var match = new WholeMatch(played: true, shown: true);
        match.Host.Screen.Resize(new(width, height));
        match.UntilPlay();
        var keeper = match.Game.HumanTeam!.Brankar!;
        if (isGoalKick)
        {
            match.PutOut(match.Game.TeamB!, Moment.GoalKick, keeper.ParentTeam!.FieldSide);
            match.Until(() => match.Game.SetPiece is { MayKick: true });
        }
        else
        {
            // Without a goal kick, the goalkeeper has the ball in his hands during play. He must
            // be the controlled player first, as the keys below are meant for him.
            match.Game.SwitchControlledPlayer(keeper, ignoreTimer: true, force: true);
            keeper.GiveBall(WholeMatch.Ball, toHands: true);
        }
        match.Run(90);
        match.Host.Input.ReportKey(Key.W, true);
        // W aims up the pitch and K charges the kick. Neither is let go, so the power keeps
        // growing during the 50 frames checked below and the landing point moves away with it.
        match.Host.Input.ReportKey(Key.K, true);
        match.Run(3);
        for (int i = 0; i < 50; i++, match.Run(1))
        {
            Assert.True(WholeMatch.Ball.BallTargetMarker!.Active);
            var seen = WholeMatch.OnScreen(WholeMatch.Ball.BallTargetMarker.WorldPosition);
            Assert.InRange(seen.X, 0, width);
            Assert.InRange(seen.Y, 0, height * score);
        }
    }

    /// <summary>It is as high as the camera, or higher.</summary>
    [Theory]
    [InlineData(60)]
    [InlineData(95)]
    public void A_very_high_ball_does_not_turn_the_view_away_from_play(float up)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var ball = WholeMatch.Ball;
        ball.Owner?.GiveBall(null);
        ball.SetPosition(new(-60, 0, -35), useDefaultY: true);
        ball.ShootTo(default, 1, 1);
        // Replaces the speed that ShootTo has just chosen by a much steeper one. ShootTo is still
        // needed before it, to put the ball into flight.
        ball.Object.Need<Body>().Velocity = new(35, up, 20);
        match.Run(1);
        Assert.True(ball.IsInAir);
        // For a forward vector of length 1, these limits mean that the camera looks about 17 to 33
        // degrees down. A view that followed the ball up would leave them at once.
        for (; ball is { IsInAir: true, HasOwner: false }; match.Run(1)) Assert.InRange(Camera.Main!.Object.Forward.Y, -0.55f, -0.3f);
    }

    /// <summary>Left stays left no matter which team has the ball, and most of the view is in front of him.</summary>
    [Theory]
    [InlineData(-50)]
    [InlineData(40)]
    public void When_the_ball_is_won_the_view_moves_ahead_of_the_attack_without_turning(float across)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(90);
        // The ball changes sides twice, so the view has to move both ways, and the last change
        // starts from where the opponents had drawn it.
        foreach (var team in (Team[])[match.Game.TeamA!, match.Game.TeamB!, match.Game.TeamA!])
        {
            var carrier = team.GetPlayer(6)!;
            for (int frame = 0; frame < 70; frame++)
            {
                // The carrier is put back to the same place in each frame. What moves on the
                // screen is then the view alone.
                carrier.SetPosition(new(0, 0, across), useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
                // Forward.X close to 0 means that the camera looks straight across the pitch. It
                // may slide along, but it must not swing towards either goal.
                Assert.InRange(Camera.Main!.Object.Forward.X, -0.01f, 0.01f);
            }
            // The distance from the middle of the screen, counted against the attack. If he
            // attacks to the right and is seen at 440, this is 640 - 440 = 200, so more than half
            // of the view lies ahead of him.
            Assert.InRange((640 - WholeMatch.OnScreen(carrier.Position).X) * MathF.Sign(team.Goal.X), 100, 400);
        }
    }

    /// <summary>
    /// Two opponents struggle close to each other. After the ball has changed hands, the view may
    /// move by no more than 40 pixels in the first 45 frames.
    /// </summary>
    [Fact]
    public void The_view_stays_calm_until_it_is_clear_who_has_the_ball()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        SoccerPlayer own = match.Game.TeamA!.GetPlayer(6)!, opponent = match.Game.TeamB!.GetPlayer(6)!;
        Fight(own, 120);
        // Measures where a fixed point of the pitch appears. Its shift on the screen is the
        // movement of the camera, whatever the players do.
        float before = WholeMatch.OnScreen(new(60, 0, 0)).X;
        Fight(opponent, 45);
        Assert.InRange(MathF.Abs(WholeMatch.OnScreen(new(60, 0, 0)).X - before), 0, 40);

        // Holds both players three units apart and returns the ball to the chosen one whenever he
        // has lost it, so that neither can break away or win it for good.
        void Fight(SoccerPlayer carrier, int frames)
        {
            for (int frame = 0; frame < frames; frame++)
            {
                own.SetPosition(new(60, 0, 0), useDefaultY: true);
                opponent.SetPosition(new(63, 0, 0), useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
            }
        }
    }

    /// <summary>
    /// The first pass goes to a team-mate whom he can already see, and who must not slip away under the mouse. Then he needs to see where the next ones can go.
    /// </summary>
    [Fact]
    public void When_the_ball_is_won_near_his_goal_a_user_with_a_mouse_sees_what_is_ahead()
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        float way = MathF.Sign(match.Game.TeamA!.Goal.X);
        var place = new Vector3(-50 * way, 0, 0);
        Hold(match.Game.TeamB!, 60);
        // A click makes the mouse the device in use, after which the view needs time to settle:
        // hence the second, longer hold before the first measurement.
        match.Drag(new(640, 300), new(640, 300), 3);
        Hold(match.Game.TeamB!, 90);
        float before = WholeMatch.OnScreen(place).X;
        // While the opponents have the ball, the place has to be near the middle of the screen, at
        // most 100 pixels off. The movement measured afterwards starts from there.
        Assert.InRange((640 - before) * way, -100, 100);
        // Two limits follow each other: in the first 15 frames the view may move by 40 pixels at
        // most, so that a team-mate can still be hit with the mouse. After 90 frames in all it
        // must have gone ahead by 40 to 400 pixels.
        Hold(match.Game.TeamA!, 15);
        Assert.InRange(MathF.Abs(WholeMatch.OnScreen(place).X - before), 0, 40);
        Hold(match.Game.TeamA!, 75);
        Assert.InRange((640 - WholeMatch.OnScreen(place).X) * way, 40, 400);

        void Hold(Team team, int frames)
        {
            var carrier = team.GetPlayer(6)!;
            for (int frame = 0; frame < frames; frame++)
            {
                carrier.SetPosition(place, useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
            }
        }
    }

    /// <summary>He wants to shoot at once, and with a mouse, he can only swipe at what he sees.</summary>
    [Theory]
    [InlineData(42)]
    [InlineData(55)]
    public void When_the_ball_is_won_near_the_opponents_goal_it_soon_comes_into_view(float away)
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        float way = MathF.Sign(match.Game.TeamA!.Goal.X);
        match.Drag(new(640, 300), new(640, 300), 3);
        // The opponents hold the ball for 150 frames so that the view has settled on their attack.
        // The user's team then has 30 frames, half a second, to get the goal into view.
        Hold(match.Game.TeamB!, 150);
        Hold(match.Game.TeamA!, 30);
        // The middle of the goal line at the end he attacks. A position with no height is enough,
        // as only its horizontal place on the screen is tested.
        Assert.InRange(WholeMatch.OnScreen(PitchSize.GoalLine * way * Vector3.UnitX).X, 0, 1280);

        void Hold(Team team, int frames)
        {
            var carrier = team.GetPlayer(6)!;
            for (int frame = 0; frame < frames; frame++)
            {
                carrier.SetPosition(new(away * way, 0, 0), useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
            }
        }
    }

    /// <summary>The view used to look ahead of his player, who was then robbed.</summary>
    [Fact]
    public void While_his_players_fight_for_the_ball_at_their_penalty_area_the_user_sees_his_goal()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        float way = MathF.Sign(match.Game.TeamA!.Goal.X);
        SoccerPlayer own = match.Game.TeamA.GetPlayer(6)!, opponent = match.Game.TeamB!.GetPlayer(6)!;
        // The ball goes back and forth. The own player has it in between, which is when the view
        // could be tempted to look ahead, away from the goal.
        foreach (var carrier in (ReadOnlySpan<SoccerPlayer>)[opponent, own, opponent])
        {
            for (int frame = 0; frame < 90; frame++)
            {
                own.SetPosition(new(-54 * way, 0, 10), useDefaultY: true);
                opponent.SetPosition(new(-57 * way, 0, 10), useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
                // While the user's own player has the ball, the check applies in each frame. After
                // a change to the opponent, frames 0 to 45 are left out, so the view gets some
                // time before the goal has to be visible.
                if (carrier == own || frame > 45) Assert.InRange(WholeMatch.OnScreen(-PitchSize.GoalLine * way * Vector3.UnitX).X, 0, 1280);
            }
        }
    }

    /// <summary>From the stand, a tall window would mostly show stands.</summary>
    [Fact]
    public void The_pitch_fills_a_tall_window()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.Host.Screen.Resize(new(720, 1280), 1);
        match.UntilPlay();
        var carrier = match.Game.TeamA!.GetPlayer(6)!;
        // Tries the carrier at one touchline, in the middle and at the other touchline, 120 frames
        // each, so that the view has come to rest before it is measured.
        foreach (float across in (ReadOnlySpan<float>)[-PitchSize.Width / 2, 0, PitchSize.Width / 2])
        {
            for (int frame = 0; frame < 120; frame++)
            {
                carrier.SetPosition(new(0, 0, across), useDefaultY: true);
                if (!carrier.HasBall) carrier.GiveBall(WholeMatch.Ball);
                match.Run(1);
            }
            Assert.InRange(WholeMatch.OnScreen(carrier.Position).Y, 1280 * 0.05f, 1280 * 0.9f);
            float near = WholeMatch.OnScreen(new(0, 0, -PitchSize.Width / 2)).Y, far = WholeMatch.OnScreen(new(0, 0, PitchSize.Width / 2)).Y;
            // The distance between both touchlines on the screen: at least 0.7 × 1280 = 896 pixels
            // and at most the full height. Less would mean that stands fill the window.
            Assert.InRange(MathF.Abs(far - near), 1280 * 0.7f, 1280);
        }
    }

    /// <summary>Stands in front of some cameras aren't drawn, but a tall window also shows what is below them.</summary>
    [Fact]
    public void In_a_tall_window_the_grass_reaches_the_lower_edge()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.Host.Screen.Resize(new(720, 1280), 1);
        match.UntilPlay();
        match.Run(120);
        // Tries two cameras that differ from the one for open play: first that of the replay, then
        // the first one of a goal. Between them the match has to be in play again with a view of
        // its own.
        match.Press(Key.R, 2);
        match.Until(() => Camera.Main!.Object.Need<CameraFollowTarget>().SelectedModeIndex == CameraModes.Replay);
        match.Run(30);
        ExpectGrass();
        match.Press(Key.Escape, 2);
        match.Until(() => match.Game.IsInPlay && Show.VirtualCameraManager.HasView);
        match.Game.TeamA!.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        match.Until(() => Show.VirtualCameraManager.Current == Core.VirtualCameraGoalInitLeft);
        match.Run(2);
        ExpectGrass();
    }

    /// <summary>
    /// Checks each of the 60 frames after the kick-off, since the gap would show only for a moment
    /// while the camera is on its way up.
    /// </summary>
    [Fact]
    public void The_grass_reaches_the_lower_edge_while_the_camera_rises_after_a_kick_off()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.Host.Screen.Resize(new(800, 600), 1);
        match.UntilKickOff();
        match.Run(60);
        match.Press(Key.Enter, 1);
        for (int frame = 0; frame < 60; frame++)
        {
            match.Run(1);
            ExpectGrass();
        }
    }

    /// <summary>
    /// Follows the ray through the middle of the lower edge of the screen to the ground and checks
    /// that the camera draws what is there.
    /// </summary>
    private static void ExpectGrass()
    {
        var camera = Camera.Main!;
        var (eye, way) = camera.ScreenToRay(new(Host.Current.Screen.Size.X / 2, 0));
        // A ray that doesn't go down never meets the ground, and the division below would give a
        // point behind the camera.
        Assert.True(way.Y < 0);
        // Finds where the ray reaches height 0: with the eye at 20 and way.Y at -0.5, the quotient
        // is -40, so the point is 40 steps along the ray. Its depth must lie between the near and
        // far planes, or the grass would be cut off there.
        Assert.InRange(camera.WorldToViewport(eye - way * (eye.Y / way.Y)).Z, camera.Near, camera.Far);
    }

    /// <summary>
    /// The user learns when to let go: the better he sees the goal, the wider is the green part, but its middle stays. Nothing changes it while he charges.
    /// Beside the goal, the key sends the ball in front of it, which succeeds with any power.
    /// </summary>
    [Theory]
    [InlineData(67, 4, 0.15f, 0.22f)]
    [InlineData(56, 4, 0.12f, 0.17f)]
    [InlineData(62, 42, 0.1f, 0.12f)]
    [InlineData(95, 30, 1, 1)]
    public void In_a_match_the_green_field_stays_in_place(float x, float z, float least, float most)
    {
        using var match = new WholeMatch(played: true, shown: true);
        var shooter = InFrontOfGoal(match, x, z);
        match.Host.Input.ReportKey(Key.K, true);
        match.Run(2);
        var bar = PlayerInputManager.Instance!.PowerBooster!.Bar;
        // The ends of the green part as shares of the bar, read while K is held. Their difference
        // is its width, which the test data limits for each position.
        var (from, to) = bar.Good;
        Assert.InRange(to - from, least, most);
        // The middle has to agree with the best shot to two decimals. The row with a width of 1 is
        // left out, as the whole bar is green there and its middle says nothing.
        if (most < 1) Assert.Equal(PowerBooster.BestShot, (from + to) / 2, 2);
        var ahead = Vector3.Normalize(shooter.ParentTeam!.Goal - shooter.Position);
        // The goalkeeper is put right in the line of the shot while the user charges, which would
        // change how well the goal can be seen. The green part must still be exactly the same.
        match.Game.TeamB!.Brankar!.SetPosition(shooter.Position + ahead * 10, useDefaultY: true);
        match.Run(12);
        Assert.Equal((from, to), bar.Good);
    }

    /// <summary>The hint names the kick that is about to leave his foot, even if he has run out of the penalty area or into it meanwhile.</summary>
    [Theory]
    [InlineData(66, 40, "control_shoot", 50)]
    [InlineData(95, 30, "control_cross", 30)]
    [InlineData(82, 50, "control_cross", 30)]
    public void From_the_wing_and_beside_the_goal_the_key_for_shots_is_called_cross(float x, float z, string label, float runsTo)
    {
        using var match = new WholeMatch(played: true, shown: true);
        var shooter = InFrontOfGoal(match, x, z);
        ExpectHint();
        // K is held for 4 frames and let go, so the kick has been ordered but the ball is still at
        // his foot.
        match.Press(Key.K, 4);
        // He is moved to the other kind of place, on the same side of the pitch: CopySign keeps
        // the sign of his X. The next line makes sure that he still has the ball, because the hint
        // is only of interest until it leaves.
        shooter.SetPosition(shooter.Position with { X = MathF.CopySign(82, shooter.Position.X), Z = runsTo }, useDefaultY: true);
        Assert.True(shooter.HasBall);
        ExpectHint();

        void ExpectHint()
        {
            // Collects the hints for keys as they would be shown. The kick is the last of them, so
            // its label is the one compared.
            List<KeyAction> keys = [];
            PlayerInputManager.Instance!.Hints.Collect([], keys);
            Assert.Equal(Loc.Get(label).Read(), keys[^1].Label.Read());
        }
    }

    /// <summary>
    /// Takes the same shot in two separate matches, holding the key for 12 and for 28 frames, and
    /// compares the speed and the distance from the middle of the goal.
    /// </summary>
    [Fact]
    public void In_a_match_a_shot_let_go_in_the_green_field_is_harder_and_closer_to_the_post_than_an_earlier_one()
    {
        var (early, earlyAside) = ShootAfter(12);
        var (good, goodAside) = ShootAfter(28);
        Assert.True(good > early + 1 && goodAside > earlyAside + 0.5f, $"{early} {earlyAside}, {good} {goodAside}");

        static (float Speed, float Aside) ShootAfter(int frames)
        {
            using var match = new WholeMatch(played: true, shown: true);
            InFrontOfGoal(match, 74, 4);
            BallLaunch? shot = null;
            // Listens for launches of the ball. `??=` keeps the first one, which is the shot
            // itself, and ignores later ones such as a rebound.
            PhysicsBallMovement.BallTrajectory.Add(launch => shot ??= launch);
            match.Press(Key.K, frames);
            match.Until(() => shot != null);
            var (from, velocity) = (shot!.Value.From, shot.Value.Velocity);
            float line = MathF.CopySign(PitchSize.GoalLine, velocity.X);
            // Extends the launch in a straight line to the goal line. With 30 units to go, a speed
            // of 60 along the pitch and 6 across it, the ball takes 0.5 seconds and moves 3 aside,
            // so a start at 4 gives 7.
            return (velocity.Length(), MathF.Abs(from.Z + velocity.Z * (line - from.X) / velocity.X));
        }
    }

    /// <summary>
    /// Waits for play, then puts player 9 in front of the goal he attacks, gives him the ball and
    /// control and turns him towards it. x is a distance from the halfway line; CopySign picks the
    /// half. The last frame lets the game take all this in.
    /// </summary>
    private static SoccerPlayer InFrontOfGoal(WholeMatch match, float x, float z)
    {
        match.UntilPlay();
        var shooter = match.Game.TeamA!.GetPlayer(9)!;
        shooter.SetPosition(new(MathF.CopySign(x, shooter.ParentTeam!.Goal.X), 0, z), useDefaultY: true);
        shooter.GiveBall(WholeMatch.Ball);
        match.Game.SwitchControlledPlayer(shooter, ignoreTimer: true, force: true);
        shooter.Controller!.LookAt(shooter.ParentTeam.Goal);
        match.Run(1);
        return shooter;
    }

    /// <summary>The goal kick is still rising when the view turns, and the header after a corner is more than a few dots.</summary>
    [Theory]
    [InlineData(Moment.GoalKick, 0, 0)]
    [InlineData(Moment.Corner, 30, 11.5f)]
    [InlineData(Moment.Corner, -30, 11.5f)]
    public void The_view_has_changed_long_before_a_high_ball_arrives(Moment what, float z, float pixelsPerUnit)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // A corner is taken at the opponents' end and a goal kick at the end of the user's team,
        // so in both cases the user's team has the kick.
        match.PutOut(match.Game.TeamB!, what, (what == Moment.Corner ? match.Game.TeamB! : match.Game.TeamA!).FieldSide, z);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        match.Press(Key.K, 36);
        // Waits for the ball to rise, so the 30 frames after it are counted from the kick and not
        // from the release of the key. The match camera must have the view by then.
        match.Until(() => match.Game.IsInPlay && WholeMatch.Ball.Velocity.Y > 0);
        match.Run(30);
        Assert.Equal(Core.VirtualCameraMatch, Show.VirtualCameraManager.Current);
        // Ends shortly before the ball arrives: when someone has it, when it is down, or when it
        // is lower than 8 units.
        match.Until(() => WholeMatch.Ball is { HasOwner: true } or { IsInAir: false } || WholeMatch.Ball.Position.Y < 8, 3);
        var ball = WholeMatch.OnScreen(WholeMatch.Ball.Position);
        Assert.InRange(ball.X, 0, 1280);
        Assert.InRange(ball.Y, 0, 720);
        // One unit of the pitch is projected at the place of the ball, which gives the scale of
        // the picture there. At corners, 11.5 pixels or more are required; for the goal kick the
        // lower limit of 0 demands nothing.
        Assert.InRange(Vector2.Distance(ball, WholeMatch.OnScreen(WholeMatch.Ball.Position + Vector3.UnitX)), pixelsPerUnit, 30);
    }

    /// <summary>
    /// Gives the ball to a player so that the camera starts to move, and compares the marker with
    /// the place above the player in each of 60 frames. A marker that used the camera of the
    /// previous frame would lag behind.
    /// </summary>
    [Fact]
    public void The_marker_stays_on_the_player_while_the_camera_moves()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.TeamA!.GetPlayer(5)!.GiveBall(WholeMatch.Ball);
        for (int frame = 0; frame < 60; frame++)
        {
            match.Run(1);
            var marker = match.Game.PlayerSelector!.Marker;
            var seen = Camera.Main!.WorldToViewport(match.Game.ControlledPlayer!.Controller!.SelectorTransform!.WorldPosition);
            // The viewport runs from 0 to 1, while the marker is placed from the middle of its
            // canvas. A player seen at 0.75 on a canvas 1280 wide belongs at 0.25 × 1280 = 320.
            var off = marker.AnchoredPosition - new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * marker.Canvas!.Size;
            Assert.True(off.Length() < 0.5f, $"It is {off} beside him in frame {frame}.");
        }
    }

    /// <summary>
    /// Each team has a ring of its own. The one of the team with the ball must be visible at its
    /// player, the other hidden, and both hidden once nobody has the ball.
    /// </summary>
    [Theory]
    [InlineData(TeamSide.Home)]
    [InlineData(TeamSide.Away)]
    public void A_ring_shows_which_player_of_either_team_has_the_ball(TeamSide side)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var game = match.Game;
        var player = (side == TeamSide.Home ? game.TeamA : game.TeamB)!.GetPlayer(5)!;
        WholeMatch.Ball.Owner?.GiveBall(null);
        player.GiveBall(WholeMatch.Ball);
        match.Run(1);
        GameObject own = game.PlayerSelector!.BallRing, theirs = game.EnemyPlayerSelector!.BallRing;
        Assert.Equal((side == TeamSide.Home, side == TeamSide.Away), (own.ActiveInTree, theirs.ActiveInTree));
        // The line above has shown that exactly one ring is active, so this picks that one and
        // compares its place with the player's.
        Assert.InRange(Vector3.Distance((own.ActiveInTree ? own : theirs).WorldPosition, player.Position), 0, 1);
        player.GiveBall(null);
        match.Run(1);
        Assert.False(own.ActiveInTree || theirs.ActiveInTree);
    }

    /// <summary>From behind the goalkeeper, the ball is just above his head.</summary>
    [Fact]
    public void The_marker_of_the_goalkeeper_gives_way_to_the_ball_at_a_goal_kick()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.GoalKick, match.Game.TeamA!.FieldSide, 0);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        match.Run(30);
        var marker = match.Game.PlayerSelector!.Marker;
        var seen = Camera.Main!.WorldToViewport(WholeMatch.Ball.Position);
        var off = Vector2.Abs(marker.AnchoredPosition - new Vector2(seen.X - 0.5f, seen.Y - 0.5f) * marker.Canvas!.Size);
        // Makes sure that the ball really is where the marker would be. Otherwise an invisible
        // marker would prove nothing about giving way.
        Assert.True(off.X < marker.Size.X / 2 && off.Y < marker.Size.Y, $"It is {off} beside the ball.");
        Assert.Equal(0, marker.Alpha);
    }

    /// <summary>
    /// A replay moves players, ball and clock, so the test notes all three, lets a replay run and
    /// expects them back. The clock has to run again if it ran before and stay stopped if it had
    /// been stopped.
    /// </summary>
    [Fact]
    public void A_replay_leaves_the_match_as_it_found_it()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(200);
        var player = match.Game.TeamB!.GetPlayer(5)!;
        var replay = Show.ReplayManager;
        (Vector3 place, Vector3 ball, int minute) = (player.Position, WholeMatch.Ball.Position, match.Game.UIGameTime.GameMinutes);
        replay.ReplayMode(true);
        match.Run(2);
        // Shows that the replay did move this player; without it, the comparison at the end would
        // also hold for a replay that did nothing.
        Assert.NotEqual(place, player.Position);
        match.Run(400);
        replay.ReplayMode(false);

        Assert.True(Vector3.Distance(place, player.Position) < 0.01f);
        Assert.True(Vector3.Distance(ball, WholeMatch.Ball.Position) < 0.01f);
        Assert.Equal(minute, match.Game.UIGameTime.GameMinutes);
        Assert.True(match.Game.UIGameTime.IsRunning);
        // The second replay begins and ends with a stopped clock. Ending it must not start the
        // clock, which a replay that simply resumed time would do.
        match.Game.UIGameTime.PausePlaying();
        replay.ReplayMode(true);
        replay.ReplayMode(false);
        Assert.False(match.Game.UIGameTime.IsRunning);
    }

    /// <summary>
    /// The ball is carried off to X = 80 at one stroke. The replay opened 10 frames later begins
    /// with earlier frames, so both ball and camera have to be near the middle, between -20 and 20.
    /// </summary>
    [Fact]
    public void A_replay_shows_where_the_ball_was_before_it_was_carried_away()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        var carrier = match.Game.TeamA!.GetKickoffPlayer()!;
        carrier.SetPosition(new(80, 0, 0), useDefaultY: true);
        carrier.GiveBall(WholeMatch.Ball);
        match.Run(10);
        Show.ReplayManager.ReplayMode(true);
        match.Run(10);
        Assert.InRange(WholeMatch.Ball.Position.X, -20, 20);
        Assert.InRange(Camera.Main!.Eye.X, -20, 20);

        // Afterwards the ball must be back with the carrier, both in place and in ownership, not
        // where the replay last showed it.
        Show.ReplayManager.ReplayMode(false);
        match.Run(1);
        Assert.True(Vector3.Distance(WholeMatch.Ball.Position, carrier.Position) < 5 && WholeMatch.Ball.Owner == carrier);
    }

    /// <summary>
    /// Sends the ball wide of the goal into the stand and looks at the last moment of the replay,
    /// in which the goal still has to be well inside the picture.
    /// </summary>
    [Fact]
    public void A_replay_of_a_miss_ends_at_the_goal_and_not_with_the_ball_in_the_stand()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        WholeMatch.Ball.Owner?.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine - 4, 1, 14), useDefaultY: false);
        WholeMatch.Ball.ShootTo(new(PitchSize.GoalLine + 8, 1, 20), 1, 1);
        // A high and wide speed replaces the one from ShootTo, so that the ball flies far beyond
        // the goal before the game stops for the goal kick.
        WholeMatch.Ball.Object.Need<Body>().Velocity = new(40, 12, 35);
        match.Until(() => match.Game.Stopped == Stoppage.GoalKick, 3);
        match.Run(60);
        var replay = Show.ReplayManager;
        replay.ReplayMode(true);
        // Playing is switched off before the slider is moved to 1, its end. Otherwise the replay
        // would run on from there, and the camera wouldn't rest for the 90 frames.
        replay.ToggleAutoPlay();
        replay.Bar.Moment.Changed.Raise(1);
        match.Run(90);
        var goal = Camera.Main!.WorldToViewport(new(PitchSize.GoalLine, PitchSize.GoalHeight / 2, 0));
        Assert.True(goal is { X: > 0.1f and < 0.9f, Y: > 0.2f and < 0.9f }, $"The goal is at {goal}.");
    }

    /// <summary>
    /// Sends the ball over the goal line in three ways: a near miss, a shot far from the goal and a
    /// pass at the same place as the near miss. Only the first may trigger the gesture.
    /// </summary>
    [Theory]
    [InlineData(14, false, true)]
    [InlineData(40, false, false)]
    [InlineData(14, true, false)]
    public void Only_a_shot_that_goes_just_wide_makes_the_shooter_despair(float across, bool isPass, bool despairs)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var shooter = (SoccerPlayer)match.Game.ControlledPlayer!;
        // He gets the ball and loses it at once, which makes him the last one who had it. The game
        // has to know whose miss it was.
        shooter.GiveBall(WholeMatch.Ball);
        shooter.GiveBall(null);
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine - 4, 1, across), useDefaultY: false);
        WholeMatch.Ball.ShootTo(new(PitchSize.GoalLine + 8, 1, across), 1, 1);
        WholeMatch.Ball.SetIsPassed(isPass);
        match.Until(() => match.Game.Stopped == Stoppage.GoalKick, 3);
        // The parameter is 0 or more while he makes such a gesture and negative otherwise. When
        // play has begun again it must be negative, or he would go on despairing.
        Assert.Equal(despairs, shooter.Object.Need<Animator>().Parameters[PlayerParameters.Other] >= 0);
        match.UntilPlay();
        Assert.False(shooter.Object.Need<Animator>().Parameters[PlayerParameters.Other] >= 0);
    }

    /// <summary>
    /// Touches the replay button while the wipe is still running but has already uncovered the
    /// corner with the button, and expects the replay to begin afterwards.
    /// </summary>
    [Fact]
    public void The_replay_button_works_as_soon_as_the_wipe_after_a_goal_uncovers_it()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Until(() => match.Game.IsWiping);
        match.Run(46);
        List<IconButton> buttons = [];
        Find.All(buttons);
        // The button is found by its name among all icon buttons, and Single fails if there is
        // none or more than one.
        var button = buttons.Single(button => button.Name == "replay");
        var at = Show.PauseButton.ToScreen(button.Size * (new Vector2(0.5f) - button.Pivot), button);
        match.Host.Input.ReportFinger(0, TouchPhase.Began, at);
        match.Run(3);
        match.Host.Input.ReportFinger(0, TouchPhase.Ended, at);
        // Confirms that the touch both began and ended during the wipe; otherwise the test would
        // only show that the button works after it.
        Assert.True(match.Game.IsWiping);
        match.Run(60);
        Assert.True(match.Game.IsReplaying);
    }

    /// <summary>While the wipe still hides the corner, he can only mean what he saw before it.</summary>
    [Theory]
    [InlineData(27, false)]
    [InlineData(45, true)]
    public void A_pass_pressed_during_the_wipe_takes_the_corner_only_if_it_can_be_seen(int frames, bool isTaken)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // The corner is at the opponents' end, so the user's team has it and J would take it as a
        // pass.
        match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
        match.Until(() => match.Game.IsWiping);
        match.Run(frames);
        match.Press(Key.J, 3);
        // Waits long enough for the wipe to end and for an accepted pass to be played. A press
        // that came too early must have been dropped by then, not kept for later: the set piece is
        // still there.
        match.Run(150);
        Assert.Equal(isTaken, match.Game.SetPiece is null);
    }

    /// <summary>
    /// Uses the same two moments of the wipe as the test for corners, 27 and 45 frames in, here for
    /// the kick-off after a goal.
    /// </summary>
    [Theory]
    [InlineData(27, false)]
    [InlineData(45, true)]
    public void A_press_during_the_wipe_after_a_goal_lets_play_begin_only_if_the_kick_off_can_be_seen(int frames, bool begins)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Until(() => match.Game.WaitForTap);
        // This first Enter ends the celebration and thereby starts the wipe. The second one,
        // during the wipe, is the press under test.
        match.Press(Key.Enter, 2);
        match.Until(() => match.Game.IsWiping);
        match.Run(frames);
        match.Press(Key.Enter, 3);
        match.Run(60);
        Assert.Equal(begins, !match.Game.WaitForTap);
    }

    /// <summary>
    /// Lets the scorer celebrate for 1500 frames, in a match and in a shoot-out, and measures how
    /// far back the replay begins.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_replay_begins_before_the_goal_however_long_the_scorer_has_been_celebrating(bool isShootout)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        if (isShootout)
        {
            match.Game.PenaltyShootout();
            match.Until(() => match.Game.SetPiece is { MayKick: true });
            match.Press(Key.K, 20);
            match.Until(() => match.Game.SetPiece is { MayKick: false });
        }
        WholeMatch.Ball.Owner?.GiveBall(null);
        // The ball is placed behind the goal line, as it would be after a goal, since the goal
        // itself is only reported by a call.
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine + 2, 1, 0), useDefaultY: false);
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Run(1500);
        var replay = Show.ReplayManager;
        replay.ReplayMode(true);
        int first = replay.ReplayFrame;
        replay.Bar.Moment.Changed.Raise(1);
        // With the slider at its end, the difference is the length from the start of the replay to
        // the latest moment. It has to exceed the 1500 frames of celebration by 30 to 310, so the
        // start lies before the goal but not long before it.
        Assert.InRange(replay.ReplayFrame - first, 1530, 1810);
    }

    /// <summary>
    /// Without a goal, the replay covers a short last stretch and repeats it, while the slider can
    /// still go back to the first recorded frames.
    /// </summary>
    [Fact]
    public void A_replay_repeats_the_last_few_seconds_but_its_slider_reaches_everything()
    {
        using var match = new WholeMatch(played: false, shown: true);
        match.UntilPlay();
        match.Run(500);
        var replay = Show.ReplayManager;
        replay.ReplayMode(true);
        int first = replay.ReplayFrame, last = first;
        // Runs on while the frame number doesn't fall and remembers the highest one. The loop ends
        // when the replay jumps back, and it must then be at its first frame again.
        for (; replay.ReplayFrame >= last; match.Run(1)) last = replay.ReplayFrame;
        Assert.Equal(first, replay.ReplayFrame);
        // 180 to 360 frames are three to six seconds at 60 frames a second.
        Assert.InRange(last - first, 180, 360);
        replay.Bar.Moment.Changed.Raise(0);
        Assert.Equal(1, replay.ReplayFrame);
    }

    /// <summary>
    /// Of 300 frames of waiting, 60 frames of play and 600 of celebration, the replay should show
    /// the corner and the goal with little around them.
    /// </summary>
    [Fact]
    public void A_replay_of_a_goal_from_a_corner_leaves_out_the_wait_and_the_celebration()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        match.Run(300);
        match.TakeSetPiece(Moment.Corner, gestures: false);
        match.Until(() => match.Game.IsInPlay);
        match.Run(60);
        match.Game.Goal(match.Game.TeamA!, ownGoal: false);
        match.Run(600);
        var replay = Show.ReplayManager;
        replay.ReplayMode(true);
        // The ball's Z is within three units of the touchline, so the replay opens with the ball
        // still at the corner flag.
        Assert.InRange(WholeMatch.Ball.Position.Z, PitchSize.TouchLine - 3, PitchSize.TouchLine);
        int first = replay.ReplayFrame, shown = 0;
        // Counts frames until the replay is back at its start. `shown == 0` lets the first step
        // happen, as the replay then stands on its first frame, and the limit of 900 keeps the
        // loop from running forever.
        for (; shown < 900 && (shown == 0 || replay.ReplayFrame > first); shown++) match.Run(1);
        Assert.InRange(shown, 150, 210);
    }

    /// <summary>Replays are often opened during a celebration, when everyone stands.</summary>
    [Fact]
    public void A_replay_shows_players_running_who_stand_when_it_is_opened()
    {
        using var match = new WholeMatch(played: false, shown: true);
        match.UntilPlay();
        var runner = match.Game.TeamA!.GetPlayer(5)!;
        var animator = runner.Object.Need<Animator>();
        var recording = new ReplayObject();
        runner.Object.Add(recording);
        recording.Init(1);
        // Waits for a moment of plain running: fast enough, in the state for locomotion and not in
        // the middle of a change to another animation. Only such a pose can be compared exactly.
        match.Until(() => runner.Controller!.CanUpdateMovement && animator.Parameters[PlayerParameters.Pace] > 0.5f
            && animator.Doing() == "locomotion" && animator.Transition().Hash == 0);
        recording.UpdateData();
        float[] running = Pose();
        // Makes him stand, as at a celebration, before the recorded moment is set again. The pose
        // can then match only if the recording restores the animation and not just the place.
        animator.Parameters[PlayerParameters.Speed] = animator.Parameters[PlayerParameters.Pace] = 0;
        recording.SetFrame(0);
        Assert.All(running.Zip(Pose()), static joint => Assert.Equal(joint.First, joint.Second, 0.001f));

        // Copies the animated pose into a new array each time, so the one taken before isn't
        // overwritten by the one after.
        float[] Pose()
        {
            float[] pose = new float[BodyPose.Length];
            animator.SamplePose(pose);
            return pose;
        }
    }

    /// <summary>
    /// Goes through the keys of a replay opened during the celebration: stop, wind, slow motion and
    /// several ways to leave. After each exit the match must stand just where it was, waiting at
    /// the goal.
    /// </summary>
    [Fact]
    public void Keys_begin_and_end_a_replay_and_change_nothing_meanwhile()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.TeamA!.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        match.Until(() => match.Game.WaitForTap);
        // The replay waits for him, and the match for the user.
        match.Game.TeamB!.GetPlayer(5)!.TacklePlayer(slide: true);
        match.Run(1);
        match.Press(Key.R, 2);
        var replay = Show.ReplayManager;
        match.Until(() => replay.IsReplaying, 3);
        // P stops the replay, so the next frames counted come from the Right key alone. It must
        // wind by more than 20 frames in a press of 10.
        match.Press(Key.P, 2);
        int stoppedAt = replay.ReplayFrame;
        match.Press(Key.Right, 10);
        int wound = replay.ReplayFrame - stoppedAt;
        match.Press(Key.Down, 60);
        match.Press(Key.P, 20);
        // What is left after taking off the winding was played while P was held for 20 frames
        // after Down. More than 0 shows that it runs, and less than 15 that it runs slower than
        // normal.
        int slowly = replay.ReplayFrame - stoppedAt - wound;
        Assert.True(wound > 20 && slowly is > 0 and < 15, $"{wound} frames with a key, {slowly} in slow motion");
        // Each of these keys must close the replay without also doing what it does in the match:
        // no pause, no end of the celebration. R then opens the next replay for the next key.
        foreach (var key in (ReadOnlySpan<Key>)[Key.Escape, Key.R, Key.Enter, Key.Space, Key.J])
        {
            match.Press(key, 2);
            Assert.Equal((false, false, true, Stoppage.Goal), (replay.IsReplaying, match.Game.IsPaused, match.Game.WaitForTap, match.Game.Stopped));
            match.Press(Key.R, 2);
            match.Until(() => replay.IsReplaying, 3);
        }
        match.Run(30);
        // A click has to leave the replay as well, again without counting as the tap for which the
        // match waits.
        match.Drag(new(400, 400), new(400, 400), 3);
        Assert.False(replay.IsReplaying || !match.Game.WaitForTap);
        Assert.True(Show.TapPrompt.Canvas is { Enabled: true, Alpha: 1 });
    }

    /// <summary>
    /// Ten seconds after a goal and without any input, the user's own celebration is still going
    /// on, while after one by the opponents the match already waits at the kick-off.
    /// </summary>
    [Theory]
    [InlineData(true, Stoppage.Goal)]
    [InlineData(false, Stoppage.KickOff)]
    public void Only_the_opponents_celebration_ends_without_a_key(bool isOurs, Stoppage later)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var scorers = (isOurs ? match.Game.TeamA : match.Game.TeamB)!;
        scorers.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        match.Game.Goal(scorers, ownGoal: false);
        match.Run(600);
        Assert.Equal((later, true), (match.Game.Stopped, match.Game.WaitForTap));
    }

    [Fact]
    public void The_scorer_is_still_named_after_a_replay_opened_at_the_start_of_his_celebration()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var scorer = match.Game.TeamA!.GetKickoffPlayer()!;
        // One more from before the user joined.
        match.Game.MatchStats.Goals.Add(new(TeamSide.Home, scorer.PlayerDef!, "14", IsOwnGoal: false));
        scorer.GiveBall(WholeMatch.Ball);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        match.Until(() => Show.GoalScorerUi.IsShowing);
        match.Run(5);
        // With the goal added above, this is his second, so the line for the count ends in 2. It
        // must be hidden during the replay and come back after it.
        string line = $"{Loc.Get("challenge_result_goals")}    2";
        Show.ReplayManager.ReplayMode(true);
        match.Run(5);
        Assert.False(Reads(line));
        Show.ReplayManager.ReplayMode(false);
        match.Run(120);
        Assert.True(Reads(line));
        Assert.False(match.Game.PlayerNames!.Canvas.Enabled);
    }

    /// <summary>
    /// A lost focus normally pauses the match, but not if it was lost during a replay; the game
    /// must not be left paused when the replay has ended meanwhile.
    /// </summary>
    [Fact]
    public void The_match_continues_if_the_window_lost_focus_during_a_replay()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        Show.ReplayManager.ReplayMode(true);
        Host.Current.FocusChanged.Raise(false);
        // Gamepad input is always read.
        Show.ReplayManager.ToggleReplay();
        Host.Current.FocusChanged.Raise(true);
        Assert.False(match.Game.IsPaused);

        // The counterpart without a replay: the same loss of focus pauses the match and shows the
        // pause window, so the first check can't pass just because focus is ignored.
        Host.Current.FocusChanged.Raise(false);
        Host.Current.FocusChanged.Raise(true);
        Assert.True(match.Game.IsPaused && Reads(Loc.Get("pause_title")));
    }

    [Fact]
    public void The_pause_window_fits_its_help_when_the_user_takes_the_keyboard()
    {
        using var match = new WholeMatch(played: true, shown: true);
        Settings.ToggleSwipe(true);
        match.UntilPlay();
        // A touch shortly before the pause makes the pointer the device in use, so the window
        // opens with the help for it.
        match.Host.Input.ReportFinger(0, TouchPhase.Began, new(640, 500));
        match.Run(3);
        match.Host.Input.ReportFinger(0, TouchPhase.Ended, new(640, 500));
        match.Press(Key.Escape, 3);
        var frame = Show.ResultWindow.Frame;
        float byMouse = frame.Height;
        // The Down key switches the help to the keyboard, whose text takes another amount of
        // space. The frame has to be measured again: its height is the band plus what the body now
        // needs.
        match.Press(Key.Down, 3);
        Assert.NotEqual(byMouse, frame.Height);
        Assert.Equal(WindowFrame.Band + frame.Body.PreferredHeight, frame.Height);
    }

    /// <summary>In the replay's first frame, the ball lies at the feet of a player who has long since passed it.</summary>
    [Fact]
    public void A_replay_does_not_give_the_ball_to_anyone()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var passer = (SoccerPlayer)WholeMatch.Ball.Owner!;
        match.Run(30);
        passer.GiveBall(null);
        // The ball is put high above the pitch and sent far away, so nobody gets it in the 40
        // frames before the replay. The replay then starts at a time when the passer still had it.
        WholeMatch.Ball.SetPosition(new(0, 20, 40), useDefaultY: false);
        WholeMatch.Ball.ShootTo(new(60, 0, 40), 1, 1);
        match.Run(40);
        Assert.False(WholeMatch.Ball.HasOwner);
        match.Press(Key.PadSelect, 3);
        Assert.True(Show.ReplayManager.IsReplaying);
        match.Run(30);
        Assert.False(WholeMatch.Ball.HasOwner);
        match.Press(Key.R, 3);
        Assert.Equal((false, false), (Show.ReplayManager.IsReplaying, WholeMatch.Ball.HasOwner));
    }

    /// <summary>Without the marker, it seemed to belong to the player next to it.</summary>
    [Fact]
    public void No_name_is_left_on_the_pitch_after_the_whistle()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // One second before the end of the half, so the whistle comes soon; the wait allows 20
        // seconds for it.
        match.Game.UIGameTime.SetGameTime(44, 59);
        match.Until(() => match.Game.Stopped == Stoppage.Whistle, 20);
        Assert.False(match.Game.PlayerNames!.Canvas.Enabled);
    }

    /// <summary>The markings belong to the next kick-off, not to the attack being shown.</summary>
    [Fact]
    public void A_replay_opened_at_a_kick_off_does_not_show_its_markings()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        match.Game.TeamA!.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        match.Game.Goal(match.Game.TeamA, ownGoal: false);
        match.Until(() => match.Game.WaitForTap);
        match.Press(Key.Enter, 2);
        match.Until(() => match.Game is { Stopped: Stoppage.KickOff, WaitForTap: true });
        // Shows that the markings are there before the replay, so hiding them is an effect of the
        // replay. They have to return when it ends, as the kick-off is still to come.
        Assert.False(Show.FieldOverlay.IsHidden);
        match.Press(Key.R, 3);
        Assert.True(Show.ReplayManager.IsReplaying && Show.FieldOverlay.IsHidden);
        match.Press(Key.R, 3);
        Assert.False(Show.ReplayManager.IsReplaying || Show.FieldOverlay.IsHidden);
    }

    /// <summary>
    /// Opens a replay between the order to pass and the moment the ball leaves the foot. It must
    /// not wait for the kick to end, and the kick must not be lost.
    /// </summary>
    [Fact]
    public void A_replay_opened_during_a_kick_begins_at_once_and_the_kick_follows()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        var passer = match.Game.TeamB!.GetPlayer(5)!;
        passer.GiveBall(WholeMatch.Ball);
        match.Run(2);
        passer.PassBall(match.Game.TeamB.GetPlayer(6)!, overridePassPosition: false, default);
        // Four frames are enough for the kick to begin but not for the ball to leave. The player
        // is locked by his movement at this point, which the check after the key confirms.
        match.Run(4);
        match.Press(Key.R, 3);
        Assert.True(Show.ReplayManager.IsReplaying && passer.IsLocked);
        match.Run(100);
        match.Press(Key.R, 3);
        // Once the replay is closed, the ball has to leave as a pass from this player within a
        // second, and he has to be free to move again within two more.
        match.Until(() => WholeMatch.Ball is { HasOwner: false, IsPassed: true } ball && ball.PreviousOwner == passer, 1);
        match.Until(() => !passer.IsLocked, 2);
    }

    /// <summary>The wipe covers the pause window, and stands still with the game.</summary>
    [Fact]
    public void A_pause_in_the_frame_in_which_a_wipe_begins_can_be_ended()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        PutOut();
        int frames = 0;
        // Measures how many frames lie between the ball going out and the start of the wipe. The
        // loop below needs this number to hit the frames just before it.
        for (; !match.Game.IsWiping; frames++) match.Run(1);
        match.UntilPlay();
        // Presses Escape 3, 2, 1 and 0 frames before the expected start of the wipe, as the exact
        // frame in which pause and wipe meet matters.
        for (int early = 3; early >= 0; early--)
        {
            PutOut();
            match.Run(frames - early);
            match.Press(Key.Escape, 2);
            match.Run(30);
            // Depending on the frame, the first Escape may or may not have paused the match. If it
            // did, the second one has to end the pause; in both cases play must go on.
            if (match.Game.IsPaused) match.Press(Key.Escape, 2);
            Assert.False(match.Game.IsPaused, $"{early} frames before the wipe");
            match.UntilPlay();
        }

        void PutOut() => match.PutOut(match.Game.TeamA!, Moment.ThrowIn, match.Game.TeamA!.FieldSide);
    }

    /// <summary>
    /// A press on the gamepad makes it the device in use; losing it then pauses the match and shows
    /// the pause window.
    /// </summary>
    [Fact]
    public void A_match_waits_for_a_gamepad_that_was_taken_out()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        match.Press(Key.PadUp, 2);
        Host.Current.Input.ReportPadLost();
        match.Run(2);
        Assert.True(match.Game.IsPaused && Reads(Loc.Get("pause_title")));
    }

    /// <summary>
    /// Leaves a match for which energy was paid: the question names the amount, Escape takes it
    /// back, and confirming it ends the match.
    /// </summary>
    [Fact]
    public void Leaving_a_match_names_what_it_costs_and_can_be_undone()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        GameInfo.Instance.EnergyPaid = 2;
        match.Press(Key.Escape, 30);
        // In the pause window, two steps to the left lead to the button for leaving, and Enter
        // opens the question rather than leaving at once.
        match.Press(Key.Left, 2);
        match.Press(Key.Left, 2);
        match.Press(Key.Enter, 30);
        Assert.True(Reads(Loc.Fill(Loc.Get("match_leave_paid"), 2).ToString()));
        // Escape closes the question alone. The match is still paused and the curtain still up, so
        // the user is back where he was before he chose to leave.
        match.Press(Key.Escape, 30);
        Assert.True(match.Game.IsPaused && !Show.ResultWindow.Question.IsUp && !Show.Curtain.IsDown);

        // The same button is still selected, so Enter asks again. Confirming must end the match,
        // after which there is no current game.
        match.Press(Key.Enter, 30);
        Show.ResultWindow.Question.Confirm();
        match.Run(30);
        Assert.Null(Vantrel.Kickvale.Game.Instance);
    }

    /// <summary>
    /// Fires the confetti, opens a replay and checks that the cannons are hidden during it and
    /// visible after it, while the time in possession stands still.
    /// </summary>
    [Fact]
    public void A_replay_shows_no_confetti_before_the_goal_and_does_not_count_as_possession()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.TeamA!.GetKickoffPlayer()!.GiveBall(WholeMatch.Ball);
        Show.Cannons.Fire(TeamSide.Home, FieldSide.Left, (Kit)match.Game.TeamA.Jersey!);
        match.Run(60);
        // Adds the time of the current possession to the totals before they are read. The same is
        // done after the replay, so both values are complete and can be compared.
        GameStats.Instance!.AddPossessionOnPause();
        float before = Possession();
        match.Press(Key.R, 2);
        match.Until(() => Show.ReplayManager.IsReplaying, 3);
        match.Run(600);
        Assert.False(Show.Cannons.Object.Active);
        match.Press(Key.R, 2);
        Assert.False(Show.ReplayManager.IsReplaying);
        Assert.True(Show.Cannons.Object.Active);
        GameStats.Instance.AddPossessionOnPause();
        // The replay ran for 600 frames, about ten seconds. If they counted, the total would grow
        // by more than the 3 that are allowed here.
        Assert.InRange(Possession() - before, 0, 3);

        // Adds up both teams, so that the comparison doesn't depend on which one had the ball.
        static float Possession() => GameStats.Instance!.Stats(TeamSide.Home).GetPossessionTotal + GameStats.Instance.Stats(TeamSide.Away).GetPossessionTotal;
    }

    /// <summary>
    /// The replay shows the ball crossing the touchline for the throw-in again. Afterwards the game
    /// must still be running, both if someone has already received the throw and if the ball is
    /// still on its way.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_ball_that_only_a_replay_shows_outside_is_not_out(bool isReceived)
    {
        using var match = new WholeMatch(played: false, shown: true);
        match.UntilPlay();
        match.Run(60);
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, FieldSide.Left);
        match.Until(() => match.Game.Stopped == Stoppage.None && (!isReceived || WholeMatch.Ball.HasOwner));
        Show.ReplayManager.ReplayMode(true);
        match.Run(600);
        Show.ReplayManager.ReplayMode(false);
        match.Run(10);
        Assert.Equal(Stoppage.None, match.Game.Stopped);
    }

    /// <summary>
    /// Opens a replay one frame into a slide, which locks the player while it lasts. The lock must
    /// not survive the replay: 120 frames later he has to be free.
    /// </summary>
    [Fact]
    public void A_replay_during_a_slide_leaves_every_player_able_to_move()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Run(60);
        var player = match.Game.TeamB!.GetPlayer(5)!;
        player.TacklePlayer(slide: true);
        match.Run(1);
        match.Press(Key.R, 2);
        match.Until(() => Show.ReplayManager.IsReplaying, 3);
        match.Run(60);
        match.Press(Key.R, 2);
        match.Run(120);
        Assert.False(player.IsLocked);
    }

    [Fact]
    public void The_final_whistle_can_not_be_paused_and_the_result_counts_at_once()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // A single goal for the home team decides the match, so that Won must be true at the
        // whistle, before any result is shown.
        match.Game.UIGameScore.IncHomeScore(updateValue: true);
        match.Game.UIGameTime.SetGameTime(89, 59);
        match.UntilOver(() => match.Game.Stopped == Stoppage.Whistle);
        Assert.True(match.Game.Outcome.Won);
        // A pause requested after the final whistle must be ignored, and the result window still
        // has to come by itself.
        match.Game.PauseClicked();
        Assert.False(match.Game.IsPaused);
        match.Until(() => Show.ResultWindow is { IsHidden: false }, 20);
        Assert.True(Reads(Loc.Fill(Loc.Get("match_winner"), GivenNames.Of(match.Game.Setup!.Home)).Read()));
        // Its button works as soon as it can be seen.
        match.Run(4);
        match.Press(Key.Enter, 2);
        match.Until(() => Show.ResultWindow.IsHidden, 1);
    }

    /// <summary>
    /// The window loses focus right after the match was created. Back after 10 frames, the user
    /// finds it not paused; after 600 it is paused. In both cases it has to be running with the
    /// curtain up some time after his return.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_match_that_loads_while_the_user_is_away_begins(bool returnsInTime)
    {
        using var match = new WholeMatch(played: true, shown: true);
        Host.Current.FocusChanged.Raise(false);
        match.Run(returnsInTime ? 10 : 600);
        Assert.Equal(!returnsInTime, match.Game.IsPaused);
        Host.Current.FocusChanged.Raise(true);
        match.Run(600);
        Assert.True(match.Game is { IsPaused: false } && !Show.Curtain.IsDown);
    }

    /// <summary>
    /// Turns the aim at a throw-in or goal kick for 120 frames and compares the direction of the
    /// camera with that of the arrow on the grass.
    /// </summary>
    [Theory]
    [InlineData(Moment.ThrowIn)]
    [InlineData(Moment.GoalKick)]
    public void The_camera_turns_to_where_the_player_aims(Moment what)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, what, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.Press(Key.D, 120);
        match.Run(90);
        // The height is taken out of the line of sight, as the camera looks down while the arrow
        // lies flat. Without this, the two could never point the same way.
        Vector3 sight = Camera.Main!.Object.Forward with { Y = 0 }, aim = match.Game.PenaltyArrow!.ArrowShadow.Right;
        Assert.True(MathF.Abs(match.Game.ShootingAngle.X) > 20);
        // The scalar product of two directions of length 1 is the cosine of the angle between
        // them: 0.98 allows about 11 degrees.
        Assert.InRange(Vector3.Dot(Vector3.Normalize(sight), aim), 0.98f, 1);
        Assert.InRange(Camera.Main.WorldToViewport(WholeMatch.Ball.Position).X, 0.25f, 0.75f);
    }

    /// <summary>From the far wing, the receiver on the near one is out of view at first.</summary>
    [Fact]
    public void The_view_goes_over_to_the_receiver_of_a_long_pass_early_but_does_not_rush()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var mine = match.Game.HumanTeam!;
        SoccerPlayer winger = mine.Players[5]!, receiver = mine.Players[8]!;
        // Holds the scene for 180 frames so that the camera comes to rest on the winger. The
        // opponents are kept far away, spread by their numbers, so that none of them can intercept
        // the pass or draw the view.
        for (int i = 0; i < 180; i++)
        {
            foreach (var opponent in match.Game.OtherTeam(mine)!.Players) opponent!.SetPosition(new(-60, 0, 5 * opponent.PlayerNumber), useDefaultY: true);
            winger.SetPosition(new(0, 0, 50), useDefaultY: true);
            receiver.SetPosition(new(20, 0, -50), useDefaultY: true);
            if (!winger.HasBall)
            {
                WholeMatch.Ball.Owner?.GiveBall(null);
                winger.GiveBall(WholeMatch.Ball);
            }
            match.Game.SwitchControlledPlayer(winger, ignoreTimer: true, force: true);
            match.Run(1);
        }
        var camera = Camera.Main!;
        // A height below 0 means under the lower edge of the screen. This establishes that the
        // receiver is really out of view before the pass.
        Assert.True(camera.WorldToViewport(receiver.Position).Y < 0);
        winger.PassBall(receiver, overridePassPosition: true, receiver.Position, 1);
        match.Until(static () => !WholeMatch.Ball.HasOwner, 1);
        float fastest = 0;
        for (int i = 0; i < 60; i++)
        {
            var (eye, sight) = camera.ScreenToRay(match.Host.Screen.Size / 2);
            // The point on the grass in the middle of the screen, where the line of sight reaches
            // height 0. After one frame, its shift away from the middle shows how fast the view
            // moves.
            var middle = eye - sight * (eye.Y / sight.Y);
            match.Run(1);
            var moved = camera.WorldToScreen(middle);
            // Turns pixels per frame into widths per second: 4 pixels at a width of 1280 are 4 /
            // 1280 × 60, about 0.19. The largest value of the 60 frames is kept.
            fastest = Math.Max(fastest, (new Vector2(moved.X, moved.Y) - match.Host.Screen.Size / 2).Length() / match.Host.Screen.Size.X * 60);
            if (i == 30) Assert.InRange(camera.WorldToViewport(receiver.Position).Y, 0.05f, 1);
        }
        // In widths of the screen per second.
        Assert.InRange(fastest, 0.1f, 0.5f);
    }

    /// <summary>
    /// Switches to the view from behind the team and back. In it the camera looks along the pitch,
    /// and W has to move the player away from it, whichever half is his.
    /// </summary>
    [Fact]
    public void From_behind_his_team_the_user_runs_away_from_the_camera()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.ChangeView();
        // For the next match.
        Assert.Equal(1, GameData.GetInt(Game.ViewKey));
        match.Run(30);
        match.Until(() => match.Game.ControlledPlayer!.HasBall);
        var player = (SoccerPlayer)match.Game.ControlledPlayer!;
        // Teams that defend the left side attack towards greater X, so this sign makes the checks
        // on camera and movement the same for both sides.
        float x = player.Position.X, way = match.Game.TeamA!.FieldSide == FieldSide.Left ? 1 : -1;
        Assert.True(Camera.Main!.Object.Forward.X * way > 0.8f);
        match.Press(Key.W, 70);
        Assert.True((player.Position.X - x) * way > 3);

        match.Game.ChangeView();
        match.Run(30);
        Assert.True(Camera.Main.Object.Forward.Z > 0.8f);
    }

    /// <summary>
    /// Needs a stadium but no match, so it works with a bare host. The boards stay hidden until a
    /// sponsor is asked for their placement.
    /// </summary>
    [Fact]
    public void A_sponsor_takes_over_the_boards_and_gives_them_back()
    {
        using var host = new Host();
        // The sponsor's service has to be set before the stadium is created, since the banners
        // must already be hidden after the first frame.
        host.Services.Billboards = new SponsorBillboards();
        Tree.Place(StadiumTemplate.Create(StadiumPlan.Grove));
        host.Frame();
        var banners = Stadium.Instance!.Banners;
        Assert.All(banners, banner => Assert.False(banner.IsShown));
        host.Services.Billboards.Request(BannerScript.FieldPlacement);
        Assert.All(banners, banner => Assert.True(banner.IsShown));
        // A request for some other placement must not hide the boards again.
        host.Services.Billboards.Request("elsewhere");
        Assert.All(banners, banner => Assert.True(banner.IsShown));
    }

    /// <summary>
    /// The first press ends the walk-out and the second the flight over the pitch, but neither lets
    /// play begin: the match then waits for a tap of its own.
    /// </summary>
    [Fact]
    public void One_press_ends_the_walk_out()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.Until(() => Find.Any<MatchDay>() != null);
        match.Run(2);
        match.Press(Key.PadSouth, 2);
        Assert.Equal(GameState.Kickoff, match.Game.State);
        // Another one ends the flight over the pitch, but doesn't kick off.
        match.Run(20);
        match.Press(Key.PadSouth, 10);
        Assert.Equal((GameState.Match, true, false), (match.Game.State, match.Game.WaitForTap, match.Game.GameIsRunning));
    }

    /// <summary>
    /// The earlier score of 1-1 is passed in all three rows but shown only after extra time without
    /// a shoot-out. A shoot-out marks the score with a "p" instead.
    /// </summary>
    [Theory]
    [InlineData(false, false, "2-2", "")]
    [InlineData(false, true, "2-2", "(1-1)")]
    [InlineData(true, false, "2-2p", "")]
    public void The_score_names_what_it_was_before(bool wasShootout, bool wasOverTime, string score, string earlier)
    {
        using var host = new Host(new());
        var window = GameResultWindow.Create();
        window.SetScore(2, 2, 1, 1, wasShootout, wasOverTime);
        Assert.Equal((score, earlier), (window.Board.Score, window.Board.Earlier));
    }

    /// <summary>
    /// The first leg is set to 2-4 and one home goal is scored in this match, so the pause window
    /// has to name 3-4 for both.
    /// </summary>
    [Fact]
    public void In_a_second_leg_the_player_reads_the_goals_of_both()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.Game.UIGameScore.SetPrevMatchScore(2, 4);
        match.Game.UIGameScore.IncHomeScore(updateValue: true);
        match.Press(Key.Escape, 2);
        Assert.True(match.Game.IsPaused && Reads(Loc.Fill(Loc.Get("match_both_legs"), "3-4").ToString()));
    }

    /// <summary>
    /// The words appear for exactly three goals: not for 0, not again for 6 although that is twice
    /// three, and not if the goal just scored was an own goal.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(3, false, true)]
    [InlineData(6, false, false)]
    [InlineData(3, true, false)]
    public void Only_three_goals_of_his_own_are_a_hattrick(int goals, bool ownGoal, bool said)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        var team = match.Game.TeamA!;
        Show.GoalScorerUi.SetScorer(team, team.GetPlayer(1)!.PlayerDef!, goals, ownGoal);
        Show.GoalScorerUi.Show();
        match.Run(30);
        Assert.Equal(said, Reads(Loc.Get("game_goal_hattrick").ToString()));
    }
}
