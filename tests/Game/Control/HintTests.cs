/*
 * Checks the row of hints along the bottom of the screen, plus two things that go with it: the
 * arrow of a set piece and the green field of the power bar. A test puts a game into a situation,
 * often with Play, then calls Hints, which touches a key of one device, lets time pass and returns
 * the row as one string. Where a hint has to change at once, the test runs a few steps itself and
 * reads Shown, which lets no time pass. Shown reads the static Host.Current, so a game has to
 * exist before it is used.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>The screen names the keys or buttons that do something at this moment, for the device in the player's hands.</summary>
public class HintTests
{
    /// <summary>
    /// Defends and Chases differ only in how far away the opponent with the ball is, and Saves and
    /// HoldsBall only in whether the goalkeeper already has it in his hands.
    /// </summary>
    public enum Situation { Dribbles, Defends, Chases, FreeKick, ThrowIn, Saves, HoldsBall }

    /// <summary>
    /// Builds a fresh game for one situation; the caller has to dispose of it. It starts with
    /// swipes, so no key hints can be expected until a key has been pressed, which Hints does.
    /// </summary>
    private static Kickabout Play(Situation situation)
    {
        var game = new Kickabout(swipe: true, new(0, 0), new(14, 8));
        var man = game.Friends[0]!;
        // Oppose also gives the ball to the opponent. He is about 6 units away at (6, 2), close
        // enough for a slide, and about 32 away at (30, 10), where the row has no "L Slide".
        if (situation == Situation.Dribbles) game.GiveBall(man);
        else if (situation is Situation.Defends or Situation.Chases) game.Oppose(situation == Situation.Defends ? new(6, 2) : new(30, 10));
        else if (situation == Situation.FreeKick) game.SetUp(GameState.FreeKick, new(60, 0, 0), 0);
        else if (situation == Situation.ThrowIn) game.SetUp(GameState.ThrowIn, new(20, 0, PitchSize.TouchLine), 90);
        else
        {
            var keeper = game.Keep();
            // A save is tested in the state that Keep has set up. Only a goalkeeper who holds the
            // ball needs the switch to open play below.
            if (situation == Situation.Saves) return game;
            game.Begin(GameState.Match);
            game.Hands.SwitchByState(GameState.Match);
            keeper.GiveBall(game.Ball, toHands: true);
        }
        return game;
    }

    /// <summary>
    /// Not a mere query: the game goes on for more than 30 steps, in which players and ball move.
    /// The key decides whose names appear, Up for the keyboard and PadUp for a pad. Some tests
    /// ignore the result and call it just for these effects.
    /// </summary>
    private static string Hints(Kickabout game, Key key)
    {
        game.Hold(key, 2);
        game.Run(30);
        return Shown;
    }

    /// <summary>
    /// Only texts whose middle lies in the lowest 15% of the screen count, so on a height of 1000
    /// it has to be below 850. They are sorted from left to right, which makes the order in the
    /// expected strings part of the test.
    /// </summary>
    private static string Shown => string.Join(", ",
        ScreenText.All(Host.Current).Where(text => text.Box.MidY > Host.Current.Screen.Size.Y * 0.85f)
            .OrderBy(text => text.Box.Left).Select(text => text.Text));

    /// <summary>
    /// J goes with A and K with X, yet the pad's two dives are listed with X first, because the
    /// order is that on the screen.
    /// </summary>
    [Theory]
    [InlineData(Situation.Dribbles, Key.Up, "L Trick, Hold L Sprint, J Pass (hold: farther), Hold K Shoot")]
    [InlineData(Situation.Dribbles, Key.PadUp, "RB Trick, Hold RB Sprint, A Pass (hold: farther), Hold X Shoot")]
    [InlineData(Situation.Defends, Key.Up, "L Slide, Hold L Sprint, J Switch, K Tackle when your ring lights up")]
    [InlineData(Situation.Chases, Key.Up, "Hold L Sprint, J Switch, K Tackle when your ring lights up")]
    [InlineData(Situation.FreeKick, Key.Up, "A D Sideways, W S High or low, Hold K Shoot")]
    [InlineData(Situation.FreeKick, Key.PadUp, "D- Sideways, D| High or low, Hold X Shoot")]
    [InlineData(Situation.ThrowIn, Key.Up, "A D Sideways, J Pass, Hold K Throw")]
    [InlineData(Situation.Saves, Key.Up, "J Dive, K Dive")]
    [InlineData(Situation.Saves, Key.PadUp, "X Dive, A Dive")]
    [InlineData(Situation.HoldsBall, Key.Up, "J Pass (hold: farther), Hold K Long kick")]
    public void Names_what_can_be_done_now(Situation situation, Key key, string expected)
    {
        using var game = Play(situation);
        // The whole row has to match, so one hint too many fails as well.
        Assert.Equal(expected, Hints(game, key));
    }

    /// <summary>In a duel for the ball, nobody can count on it.</summary>
    [Theory]
    [InlineData(0, 9, "J Switch")]
    [InlineData(0, 16, "J Pass")]
    [InlineData(75, 9, "J Switch")]
    [InlineData(75, 16, "J Pass")]
    public void Offers_a_pass_only_if_he_is_clearly_first_at_the_ball(float man, float opponent, string expected)
    {
        // The ball lies 4.5 units in front of him. An opponent 9 away is just as close to it,
        // which makes it a duel, while one 16 away is 11.5 from it and clearly second. The result
        // has to be the same in midfield and at x = 75.
        using var game = new Kickabout(swipe: false, new(man, 0), new(man + 14, 8));
        game.Oppose(new(man + opponent, 0)).GiveBall(null);
        game.Play(game.Friends[0]!);
        game.Ball.SetPosition(new(man + 4.5f, 0, 0), useDefaultY: true);
        game.Run(10);
        Assert.Contains(expected, Hints(game, Key.Up), StringComparison.Ordinal);
    }

    [Fact]
    public void A_key_that_has_just_won_the_ball_is_already_named_for_the_shot()
    {
        using var game = Play(Situation.Defends);
        // K is never released here, so its hint has to change from the tackle to the shot while it
        // is still down.
        game.Press(Key.K);
        game.Run(5);
        game.GiveBall(game.Friends[0]!);
        Assert.Contains("Hold K Shoot", Hints(game, Key.Up), StringComparison.Ordinal);
    }

    [Fact]
    public void A_hint_stays_when_the_chance_it_names_comes_and_goes()
    {
        using var game = Play(Situation.Defends);
        var opponent = game.Ball.Owner!;
        Assert.Contains("L Slide", Hints(game, Key.Up), StringComparison.Ordinal);
        // He is now where no slide is offered in Chases. The hint has to outlast the 30 or so
        // steps of the next call, but be gone after 180 more and another call.
        opponent.SetPosition(new(30, 0, 10), useDefaultY: true);
        Assert.Contains("L Slide", Hints(game, Key.Up), StringComparison.Ordinal);
        game.Run(180);
        Assert.DoesNotContain("L Slide", Hints(game, Key.Up), StringComparison.Ordinal);
    }

    /// <summary>Those who press the key because they read “Get the ball” don't want to kick it away.</summary>
    [Fact]
    public void A_player_about_to_get_a_loose_ball_in_front_of_the_goal_is_told_at_once_that_the_key_shoots()
    {
        using var game = new Kickabout(swipe: false, new Vector2(66, 0));
        game.Roll(new(92, 0), new(-2, 0));
        Assert.Contains("Get the ball", Hints(game, Key.Up), StringComparison.Ordinal);
        game.Press(Key.D);
        // Waits for the moment when the key would count as a shot, while he is still running to
        // the ball.
        game.RunUntil(() => game.Hands.Kicks.AwaitsShot);
        game.Run(2);
        // Makes sure that the hint comes before the ball does. Calling Hints here instead of Shown
        // would give him time to reach it.
        Assert.False(game.Friends[0]!.HasBall);
        Assert.Contains("Hold K Shoot", Shown, StringComparison.Ordinal);
    }

    /// <summary>Every pass would change them twice.</summary>
    [Fact]
    public void Hints_stay_the_same_while_a_pass_is_on_its_way()
    {
        using var game = Play(Situation.Dribbles);
        string before = Hints(game, Key.Up);
        game.Hold(Key.J, 2);
        game.RunUntil(() => !game.Ball.HasOwner);
        // Compared once in flight and once when somebody has the ball again, so a change at either
        // moment is noticed.
        Assert.Equal(before, Hints(game, Key.Up));
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Equal(before, Hints(game, Key.Up));
    }

    [Fact]
    public void The_receiver_of_a_cross_is_told_at_once_that_he_can_shoot()
    {
        // The same key has two names here: it crosses for the winger out at z = 45 and shoots for
        // the receiver at z = 4, and it has to change within three steps of the kick.
        using var game = new Kickabout(swipe: false, new(84, 45), new(76, 4));
        var winger = game.Friends[0]!;
        game.GiveBall(winger);
        Assert.Contains("Hold K Cross", Hints(game, Key.Up), StringComparison.Ordinal);
        winger.PassBall(game.Friends[1]!, overridePassPosition: false, default, 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(3);
        Assert.Contains("Hold K Shoot", Shown, StringComparison.Ordinal);
    }

    [Theory]
    [InlineData(true, "Shoot")]
    [InlineData(false, "Tackle")]
    public void Nobody_is_told_to_get_a_ball_that_has_been_taken(bool byUser, string expected)
    {
        using var game = Play(Situation.Chases);
        var opponent = game.Ball.Owner!;
        // Called only to change from swipes to keys, since Play starts without them.
        Hints(game, Key.Up);
        opponent.GiveBall(null);
        // About 11 units from the user's player, but about 21 from where the opponent started.
        game.Ball.SetPosition(new(10, 0, 5), useDefaultY: true);
        game.RunUntil(() => Shows("Get the ball"));
        (byUser ? game.Friends[0]! : opponent).GiveBall(game.Ball);
        game.Run(2);
        Assert.True(Shows(expected) && !Shows("Get the ball"));

        // Searches the whole screen, not just the bottom row, so the text may not linger elsewhere
        // either.
        bool Shows(string text) => ScreenText.All(game.Host).Any(shown => shown.Text.Contains(text));
    }

    [Fact]
    public void Neither_a_trick_nor_a_pass_is_offered_once_the_ball_is_lost()
    {
        using var game = Play(Situation.Dribbles);
        Assert.Contains("Trick", Hints(game, Key.Up), StringComparison.Ordinal);
        game.Oppose(new(30, 10));
        // Two steps are all it gets: a hint may outlast a passing chance, but not the loss of the
        // ball.
        game.Run(2);
        Assert.DoesNotContain(ScreenText.All(Host.Current), static text => text.Text.Contains("Trick") || text.Text.Contains("Pass"));
    }

    /// <summary>An opponent has poked it away, and it stays so close that the user could still have passed first. Then it rolls to the opponent.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Once_an_opponent_has_a_loose_ball_or_soon_will_the_key_for_passes_switches_players(bool hasTakenIt)
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(14, 8));
        var opponent = game.Oppose(new(16, 0));
        opponent.GiveBall(null);
        game.Play(game.Friends[0]!);
        // 4.5 units from the user's player and 11.5 from where the opponent started, so a pass is
        // offered first.
        game.Ball.SetPosition(new(4.5f, 0, 0), useDefaultY: true);
        game.Run(10);
        Assert.Contains("J Pass", Hints(game, Key.Up), StringComparison.Ordinal);
        if (hasTakenIt) opponent.GiveBall(game.Ball);
        else game.Ball.SetPosition(new(13, 0, 0), useDefaultY: true);
        // A ball that has been taken must change the hint within two steps. One that only lies
        // near the opponent, 3 units from where he started, gets 20.
        game.Run(hasTakenIt ? 2 : 20);
        Assert.Contains(ScreenText.All(game.Host), static text => text.Text.Contains("J Switch"));
    }

    /// <summary>He has dropped it, and the user could have shot first.</summary>
    [Fact]
    public void No_shot_is_offered_once_a_goalkeeper_has_picked_up_the_ball_again()
    {
        using var game = new Kickabout(swipe: false, new(PitchSize.GoalLine - 20, 0), new(0, 8));
        game.ComeOut(new(PitchSize.GoalLine - 4, 0));
        var keeper = game.Opponent!;
        keeper.GiveBall(game.Ball, toHands: true);
        Hints(game, Key.Up);
        keeper.GiveBall(null);
        // The user's player starts 5 units from this place and the goalkeeper 11, so a shot is
        // offered although nobody has the ball.
        game.Ball.SetPosition(new(PitchSize.GoalLine - 15, 0, 0), useDefaultY: true);
        game.RunUntil(OffersShot);
        Assert.False(game.Ball.HasOwner);
        keeper.GiveBall(game.Ball, toHands: true);
        game.Run(2);
        Assert.False(OffersShot());

        bool OffersShot() => ScreenText.All(game.Host).Any(static text => text.Text.Contains("Shoot"));
    }

    /// <summary>Until then, the tackle might have won him a shot.</summary>
    [Fact]
    public void No_shot_is_offered_to_a_tackler_once_a_goalkeeper_has_picked_up_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(PitchSize.GoalLine - 20, 0), new(0, 8));
        game.ComeOut(new(PitchSize.GoalLine - 10, 0));
        var (man, keeper) = (game.Friends[0]!, game.Opponent!);
        // At his feet, not in his hands as below, so that there is something to tackle for.
        keeper.GiveBall(game.Ball);
        Hints(game, Key.Up);
        man.SetTackleTarget(keeper);
        man.TacklePlayer(slide: true);
        game.Run(2);
        // The ball comes loose during the tackle, which is what brings up the offer that has to
        // vanish again.
        keeper.GiveBall(null);
        game.RunUntil(OffersShot);
        keeper.GiveBall(game.Ball, toHands: true);
        game.Run(2);
        Assert.False(OffersShot());

        bool OffersShot() => ScreenText.All(game.Host).Any(static text => text.Text.Contains("Shoot"));
    }

    /// <summary>The user's player goes in for the ball in front of the goal, and might shoot once the opponent has lost it. Then another one clears it.</summary>
    [Fact]
    public void No_shot_is_offered_while_an_opponent_has_the_ball_or_once_it_has_been_cleared()
    {
        using var game = new Kickabout(swipe: false, new(75, 0), new(0, 8));
        var (man, opponent) = (game.Friends[0]!, game.Defend(new(79, 2), new(0, 30))[0]!);
        game.GiveBall(opponent);
        game.Play(man);
        Assert.Contains("L Slide", Hints(game, Key.Up), StringComparison.Ordinal);
        man.SetTackleTarget(opponent);
        man.TacklePlayer(slide: false);
        game.Run(3);
        // The slide is gone although the opponent is still close, because the tackle has already
        // begun. The exact match also rules out an early "Shoot".
        Assert.Equal("Hold L Sprint, J Switch, K Tackle when your ring lights up", Shown);
        opponent.GiveBall(null);
        game.Ball.SetPosition(new(76, 0, 8), useDefaultY: true);
        game.Run(1);
        Assert.Contains("Hold K Shoot", Shown, StringComparison.Ordinal);
        // PassTo makes it a kick by somebody; height and velocity are then replaced to send it
        // high and away from the goal. They have to be set afterwards, or the pass would overwrite
        // them.
        game.Ball.PassTo(new(0, 0, 30), 1, isThrow: false, updateMarker: false, updateStats: false);
        game.Ball.SetPosition(game.Ball.Position with { Y = 8 });
        game.Ball.Object.Need<Body>().Velocity = new(-40, 20, 15);
        game.Play(game.Friends[1]!);
        game.Run(5);
        Assert.Equal("Hold L Sprint, J Switch, Hold K Get the ball", Shown);
    }

    [Fact]
    public void Hints_follow_the_device_in_use_at_once()
    {
        using var game = Play(Situation.Dribbles);
        Assert.Contains("J Pass", Hints(game, Key.Up), StringComparison.Ordinal);
        // The text is created once and read three times below. It has to follow the device by
        // itself, without another call to Explain.
        Text text = PlayKeys.Explain("Hold {shoot}.", "Swipe.");
        Assert.Equal("Hold K.", text);
        // The reported name decides which symbols stand for the buttons: × and □ here, where the
        // pad in the table above has A and X.
        game.Host.Input.ReportPad("Sony Interactive Entertainment DualSense Wireless Controller");
        Assert.Contains("× Pass", Hints(game, Key.PadUp), StringComparison.Ordinal);
        Assert.Equal("Hold □.", text);
        game.Tap(game.Ball.Position + new Vector3(20, 0, 0));
        game.Run(2);
        Assert.Equal("Swipe.", text);
        Assert.Equal(PlayStyle.Gestures, Controls.Now);
        Assert.DoesNotContain("Pass", string.Join(' ', ScreenText.All(game.Host).Select(shown => shown.Text)), StringComparison.Ordinal);
    }

    [Fact]
    public void The_arrow_appears_when_keys_take_over_a_set_piece()
    {
        using var game = Play(Situation.FreeKick);
        // Play starts with swipes, which need no arrow. The first key pressed has to bring it up.
        Assert.False(GameBase.Current.PenaltyArrow!.IsShown);
        game.Press(Key.Enter);
        game.Run(2);
        Assert.True(GameBase.Current.PenaltyArrow!.IsShown);
    }

    /// <summary>The field is where this very kick scores: it moves with the arrow.</summary>
    [Theory]
    [InlineData(60, 0, 25)]
    [InlineData(75, 6, 25)]
    [InlineData(65, -8, 22)]
    public void A_kick_in_the_green_field_is_a_goal(int x, int z, int elevation)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.SetUp(GameState.FreeKick, new(x, 0, z), 0);
        // Has to come before the key is pressed, as the green field read below depends on the
        // arrow.
        GameBase.Current.SetShootingArrow(0, elevation);
        game.Press(Key.K);
        game.Run(2);
        var bar = game.Hands.PowerBooster!.Bar;
        var (from, to) = bar.Good;
        Assert.True(to > from, "There is no green field.");
        // Letting go in the middle leaves room on both sides: with a field from 0.6 to 0.8, he
        // shoots at 0.7 or just above.
        game.RunUntil(() => bar.Power >= (from + to) / 2);
        game.Release(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.RunUntil(() => game.Ball.Position.X > PitchSize.GoalLine, 400);
        // Judged at the first step beyond the goal line. The goal is centred on z = 0, so half its
        // width is the limit on either side.
        Assert.True(game.Ball.Position.Y < PitchSize.GoalHeight && MathF.Abs(game.Ball.Position.Z) < PitchSize.GoalWidth / 2, $"{game.Ball.Position}");
    }
}
