/*
 * Plays short simulated matches through keys, gamepad, mouse and fingers and checks how players,
 * ball and on-screen controls respond. A test builds a Kickabout from the start positions of the
 * user's players, sets up ball and opponents, feeds in input, lets frames pass with Run or
 * RunUntil, and then reads the outcome from the game. Kicks grows as a game goes on, so tests
 * either count it before the input or use a known index. The attacked goal lies towards positive
 * X, the own goal towards negative X, and Z runs across the pitch. Screen points depend on the
 * camera, so they are computed just before they are used.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Xunit.Abstractions;

namespace Vantrel.Kickvale.Tests;

public class PlayingTests(ITestOutputHelper output)
{
    /// <summary>
    /// Ground positions, where the Y of the vector becomes Z on the pitch. They lie on both sides
    /// of the middle, so a mistake that pulls shots to one side can't hide.
    /// </summary>
    private static readonly Vector2[] s_spots =
    [
        new(60, 0), new(60, 25), new(66, -22), new(50, 10), new(74, 8), new(72, -10), new(55, -30), new(80, 18), new(64, 34), new(48, -8),
    ];

    /// <summary>
    /// Where a test tells the two pointers apart, the mouse is pointer 0 and the finger pointer 3.
    /// </summary>
    public enum Way { Keys, Mouse, Finger }

    /// <summary>
    /// Compares yaw only, so a shot that is too high or too low still counts as accurate. The
    /// absolute value makes left and right misses alike.
    /// </summary>
    private static float Off(Vector3 flown, Vector3 aimed) => MathF.Abs(Geometry.AngleBetween(Geometry.YawOf(flown), Geometry.YawOf(aimed)));

    /// <summary>The camera follows him while he draws.</summary>
    [Theory]
    [InlineData(-1)]
    [InlineData(1)]
    public void A_swipe_that_ends_just_inside_a_post_goes_there(int side)
    {
        using var game = new Kickabout(swipe: true, new Vector2(60, 0));
        var shooter = game.Friends[0]!;
        foreach (var spot in s_spots)
        {
            // Starts 12 further from the goal than the listed spot, so (60, 25) becomes (48, 25).
            shooter.SetPosition(new(spot.X - 12, 0, spot.Y), useDefaultY: true);
            shooter.SetAngle(90);
            game.GiveBall(shooter);
            // D stays down until the ball has been kicked, so the swipe is made while he is
            // running and the camera moves.
            game.Press(Key.D);
            game.Run(60);
            // Kicks from earlier spots are still in the list; only a higher count proves that this
            // swipe has shot.
            int kicks = game.Kicks.Count;
            var target = new Vector3(PitchSize.GoalLine, 1.5f, side * 9.5f);
            // Both ends are converted to screen points here, after the run, because the ball and
            // the camera have moved since the start.
            game.Swipe(game.OnScreen(game.Ball.Position), game.OnScreen(target), 9);
            game.RunUntil(() => game.Kicks.Count > kicks);
            game.Release(Key.D);
            var shot = game.Kicks[^1];
            // Extends the kick in a straight line to the goal line. With 40 units to go, a start
            // at Z 2 and a velocity of 30 along X and 6 along Z, it passes at 2 + 40 * 6 / 30 =
            // 10.
            float passes = shot.From.Z + (target.X - shot.From.X) * shot.Velocity.Z / shot.Velocity.X;
            output.WriteLine($"from {shot.From}: {passes:F1} instead of {target.Z}");
            // The target is 9.5 from the middle, so on the positive side a shot may pass between
            // 8.1 and 10.9.
            Assert.InRange(passes, target.Z - 1.4f, target.Z + 1.4f);
            // The next spot reuses the same game, so this shot gets time to play out before the
            // shooter is moved and handed the ball again.
            game.Run(60);
        }
    }

    [Theory]
    [InlineData(Way.Keys)]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Finger)]
    public void Shots_go_where_they_were_aimed(Way way)
    {
        using var game = new Kickabout(swipe: way != Way.Keys, new Vector2(60, 0));
        var shooter = game.Friends[0]!;
        float worst = 0;
        foreach (var spot in s_spots)
        {
            // Keys only say "straight on"; from a wider position that is turned towards the goal.
            shooter.SetPosition(new(spot.X, 0, way == Way.Keys ? spot.Y / 5 : spot.Y), useDefaultY: true);
            // At this angle he faces the attacked goal, so running with D needs no turn first.
            shooter.SetAngle(90);
            game.GiveBall(shooter);
            game.Run(60);
            int kicks = game.Kicks.Count;
            Vector3 aimed;
            if (way == Way.Keys)
            {
                // He runs at the goal, which is also his aim.
                game.Press(Key.D);
                game.Run(25);
                game.Press(Key.K);
                game.Run(15);
                // Read while K is still down: this is the direction at the moment he lets go, and
                // he may turn afterwards.
                aimed = shooter.Controller!.LookDirection;
                game.Release(Key.K);
                game.RunUntil(() => game.Kicks.Count > kicks);
                game.Release(Key.D);
            }
            else
            {
                // Aims at the far side of the goal: from Z 25 the target is at -6, from Z -22 at
                // 6. A shot that merely went straight on would miss the limit.
                var target = new Vector3(PitchSize.GoalLine, 1.5f, spot.Y > 0 ? -6 : 6);
                // Measured from the ball, not from the shooter, and before the swipe, because the
                // ball is gone afterwards.
                aimed = target - game.Ball.Position;
                // The swipe starts at a fixed place instead of on the ball, so only its direction
                // can carry the aim. It is always 260 long: a screen offset of (300, 400) has
                // length 500 and becomes (156, 208).
                Vector2 from = new(500, 260), swipe = Vector2.Normalize(game.OnScreen(target) - game.OnScreen(game.Ball.Position)) * 260;
                game.Swipe(from, from + swipe, 9, way == Way.Mouse ? 0 : 3);
                game.RunUntil(() => game.Kicks.Count > kicks);
            }
            float off = Off(game.Kicks[^1].Velocity, aimed);
            output.WriteLine($"{way} from {spot}: {off:F1} degrees off, {game.Kicks[^1].Velocity.Length():F0} units a second");
            // Only the worst spot is judged, after the loop, so the output lists the other spots
            // too when one of them fails.
            worst = Math.Max(worst, off);
            game.Run(60);
        }
        Assert.True(worst < 5, $"{worst:F1} degrees off");
    }

    [Fact]
    public void Tapping_a_team_mate_passes_to_him_and_plays_him()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(30, 12), new(25, -20));
        // Friends are numbered in the order of the positions given to the constructor, so index 0
        // is the one at the centre.
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        // Tap takes a point on the pitch, while Swipe takes two points on the screen.
        game.Tap(mate.Position);
        game.RunUntil(() => mate.HasBall);
        // Having the ball is not enough: control must have moved to the receiver as well.
        Assert.Same(mate, game.Played);
    }

    [Fact]
    public void A_pass_goes_to_the_player_who_is_tapped_even_if_another_stands_in_his_way()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(6, 20), new(60, 20));
        var (passer, mate, other) = (game.Friends[0]!, game.Friends[1]!, game.Friends[2]!);
        game.GiveBall(passer);
        // The mate has to be running when he is tapped, so that the place of the tap and the place
        // where he gets the ball differ.
        mate.MovePlayerTo(new(50, 0, 20), allowSprint: false);
        game.Run(40);
        // Puts the third player 4 units ahead of the mate, on the line he is running along, only
        // now, so that he can't have moved away.
        other.SetPosition(mate.Position + new Vector3(4, 0, 0), useDefaultY: true);
        // Three units above the ground is on his body. The line of sight through that point meets
        // the grass somewhere behind him.
        game.Tap(mate.Position + new Vector3(0, 3, 0));
        // Waits for any change of player and leaves it to the assertion to say whether it was the
        // right one.
        game.RunUntil(() => game.Played != passer);
        Assert.Same(mate, game.Played);
    }

    [Theory]
    [InlineData(4.5f, 0)]
    [InlineData(6.5f, 1)]
    public void A_team_mate_next_to_the_passer_leaves_a_pass_to_the_player_it_is_meant_for(float ahead, float aside)
    {
        // The receiver stands 40 straight ahead. The third player is the one in the way, exactly
        // on the line at 4.5 or one unit beside it at 6.5.
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(40, 0), new(ahead, aside));
        var (passer, receiver) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        // Calls the pass directly, so this checks the flight and the reception without any input
        // being interpreted.
        passer.PassBall(receiver, overridePassPosition: false, default);
        // The pattern fails for a ball without an owner, so the wait goes on during the flight and
        // ends with the first player other than the passer.
        game.RunUntil(() => game.Ball.Owner is { } owner && owner != passer);
        Assert.Same(receiver, game.Ball.Owner);
    }

    /// <summary>A running player is clicked on his shirt, not on the grass he is heading for.</summary>
    [Fact]
    public void A_tap_on_a_running_team_mate_reaches_him()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(20, 0));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        int arrived = 0;
        // The rounds vary both place and direction: the mate starts at (12, 20) in round 0 and at
        // (42, -25) in round 15, and runs off 67 degrees further round each time.
        for (int i = 0; i < 16; i++)
        {
            // Ends the run of the previous round, which would otherwise carry him away from his
            // new place.
            mate.StopAll(force: true);
            mate.SetPosition(new(12 + 2 * i, 0, 20 - 3 * i), useDefaultY: true);
            passer.SetPosition(default, useDefaultY: true);
            game.GiveBall(passer);
            // A pass that arrived in the previous round has made the mate the played one, so
            // control must be handed back.
            game.Play(passer);
            game.Run(40);
            mate.MovePlayerTo(mate.Position + Vector3.Transform(new(40, 0, 0), Geometry.Yaw(i * 67)), allowSprint: false);
            game.Run(20);
            // Taps where he is at this moment, without allowing for his run.
            game.Tap(mate.Position + new Vector3(0, 3, 0));
            // Steps by hand with a limit of 150 frames, because a pass that doesn't arrive should
            // only cost its round and not end the test.
            for (int frame = 0; frame < 150 && !mate.HasBall; frame++) game.Run(1);
            if (mate.HasBall) arrived++;
        }
        output.WriteLine($"{arrived} of 16");
        // Up to three of the sixteen passes may fail, since running players and a moving ball
        // don't always meet.
        Assert.True(arrived >= 13, $"{arrived} of 16");
    }

    [Theory]
    [InlineData(Way.Keys)]
    [InlineData(Way.Mouse)]
    [InlineData(Way.Finger)]
    public void Holding_the_key_chases_the_opponent_on_the_ball_and_wins_it(Way way)
    {
        using var game = new Kickabout(swipe: way != Way.Keys, new Vector2(0, 0));
        var carrier = game.Oppose(new(14, 3));
        // Key or pointer goes down and is not let go, so the whole chase rests on one continued
        // press.
        if (way == Way.Keys) game.Press(Key.K);
        else game.Touch(way == Way.Mouse ? 0 : 3, TouchPhase.Began, new(700, 400));
        // The wait is the whole check. The number of frames is only written to the output.
        int frames = game.RunUntil(() => !carrier.HasBall);
        output.WriteLine($"{way}: {frames} frames");
    }

    /// <summary>At the same pace he would run behind the dribbler until another player stops him.</summary>
    [Theory]
    [InlineData(Way.Keys)]
    [InlineData(Way.Finger)]
    public void Holding_the_key_catches_an_opponent_who_runs_away_with_the_ball(Way way)
    {
        // Gestures are off for both ways here: the finger holds the shoot button on the screen
        // instead of touching the pitch.
        using var game = new Kickabout(swipe: false, new Vector2(-60, 0));
        var carrier = game.Oppose(new(-56, 1));
        if (way == Way.Keys) game.Press(Key.K);
        else game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.ShootButton.Face));
        // Limits the dribbler's pace, so that the chaser has to gain on him rather than wait for
        // him to stop.
        carrier.Controller!.SetMaxSpeed(0.9f);
        int frames = 0;
        // The loop runs on to 300 frames although 180 is the limit, so that a slow chase is
        // reported with its length. The order to run is repeated in each frame to keep the
        // dribbler going.
        for (; carrier.HasBall && frames < 300; frames++)
        {
            carrier.Controller.MovePlayerTo(new(90, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        output.WriteLine($"{way}: {frames} frames");
        Assert.True(frames < 180, $"{frames} frames");
    }

    /// <summary>A tackle would come too late: the opponent is already playing the ball past him.</summary>
    [Fact]
    public void A_presser_often_gets_a_leg_to_a_pass_next_to_him()
    {
        int stopped = 0;
        for (int i = 0; i < 16; i++)
        {
            // A new game for each round, so that no position or movement is left over from the
            // last one.
            using var game = new Kickabout(swipe: false, new Vector2(0, 0));
            var passer = game.Oppose(new(7, 0));
            passer.SetAngle(-90);
            // Uses up i random values, so that the rounds don't all depend on the same ones.
            for (int drawn = 0; drawn < i; drawn++) _ = Chance.Value;
            game.Press(Key.K);
            game.Run(4);
            // Even rounds pass to one side of the presser and odd rounds to the other, to a point
            // well behind him.
            passer.PassBall(new Vector3(-30, 0, i % 2 == 0 ? 20 : -20));
            game.RunUntil(() => !passer.HasBall, 60);
            game.Run(20);
            // The pass was meant for X -30. A ball that is still in front of -4 after 20 more
            // frames has been stopped or deflected.
            if (game.Ball.Position.X > -4) stopped++;
        }
        output.WriteLine($"{stopped} of 16");
        // A share is required instead of a success in each round, because chance takes part: five
        // of sixteen passes may get through.
        Assert.True(stopped >= 11, $"{stopped} of 16");
    }

    /// <summary>The nearest of them could only run behind the dribbler.</summary>
    [Fact]
    public void The_switch_key_selects_the_player_who_can_stop_the_attack()
    {
        // The dribbler starts at 0 and runs towards negative X. The second friend, at 5, is
        // nearest but behind him; the third, at -14, is in his way.
        using var game = new Kickabout(swipe: false, new(-50, 40), new(5, 0), new(-14, 5));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Play(game.Friends[1]!);
        game.Run(30);
        // Before the key is pressed, control must still be where it was put, or the switch below
        // would prove nothing.
        Assert.Same(game.Friends[1], game.Played);
        game.Hold(Key.J, 2);
        // The condition of the wait is the check, with 30 frames for the switch.
        game.RunUntil(() => game.Played == game.Friends[2], 30);
    }

    /// <summary>Two players are closer to the dribbler, but he has left them behind.</summary>
    [Fact]
    public void The_switch_key_never_offers_a_player_whom_the_dribbler_has_passed()
    {
        // The first two friends are at X 8 and 7, behind the dribbler who runs from 0 towards
        // negative X. Only the last two are still ahead of him.
        using var game = new Kickabout(swipe: false, new(8, 6), new(7, -4), new(-26, 3), new(-34, -8));
        game.Oppose(new(0, 0)).Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
        game.Run(40);
        // Three presses for two candidates: the third has to return to the first of them instead
        // of going on to a player who was passed.
        foreach (int next in (int[])[2, 3, 2])
        {
            game.Hold(Key.J, 2);
            // Leaves time for the switch and separates this press from the next.
            game.Run(6);
            Assert.Same(game.Friends[next], game.Played);
        }
    }

    /// <summary>The opponents pass to a player far from the one who was chasing, but next to another.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chase_goes_on_with_the_player_next_to_the_receiver(bool taps)
    {
        using var game = new Kickabout(swipe: taps, new(0, 0), new(48, 30));
        var passer = game.Oppose(new(20, 0));
        // Two ways to order a chase: a single tap on the opponent, or a key that stays down until
        // the end.
        if (taps) game.Tap(passer.Position + new Vector3(0, 3, 0));
        else game.Press(Key.K);
        // He has had his player for a second.
        game.Run(32);
        // The pass is staged: the passer gives up the ball, it is put down at (53, 30), and a
        // second opponent appears next to it.
        passer.GiveBall(null);
        game.Ball.SetPosition(new(53, 0, 30), useDefaultY: true);
        var receiver = game.Oppose(new(54, 30));
        // The friend at (48, 30) is 6 units from the receiver, while the one who was chasing is
        // far away. Control must have moved without new input.
        Assert.Same(game.Friends[1], game.Played);
        // The chase must also go on after the change, until the new carrier has lost the ball.
        game.RunUntil(() => !receiver.HasBall);
    }

    /// <summary>He can't do more than hold, and his player only runs behind the dribbler.</summary>
    [Fact]
    public void Holding_the_mouse_continues_with_the_player_who_can_stop_the_dribbler()
    {
        // The first friend, at 12, is behind the dribbler and the second, at -25, is ahead of him.
        using var game = new Kickabout(swipe: true, new(12, 0), new(-25, 4));
        var carrier = game.Oppose(new(0, 0));
        // The press begins and doesn't end, and the pointer doesn't move, so there is no other
        // gesture that could change the player.
        game.Touch(0, TouchPhase.Began, new(700, 400));
        for (int i = 0; i < 70; i++)
        {
            carrier.Controller!.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        Assert.Same(game.Friends[1], game.Played);
    }

    /// <summary>The ball rolls away from him, but the other one wouldn't catch it at all.</summary>
    [Fact]
    public void A_rolling_ball_is_left_to_the_player_who_can_catch_it()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(6, -16));
        game.Roll(new(0, 6), new(-2, 26));
        game.RunUntil(() => game.Ball.CanBeFocused);
        // Asks for the two delays directly, without input. The lower one belongs to the player who
        // gets there sooner.
        Assert.True(Team.DelayOf(game.Ball, game.Friends[0]!) < Team.DelayOf(game.Ball, game.Friends[1]!));
    }

    [Fact]
    public void A_finger_still_held_wins_the_ball_back()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var opponent = game.Oppose(new(8, 0));
        // Touches the grass at (4, 12), off the line between the two players, so the hold isn't a
        // touch on the opponent.
        game.Touch(0, TouchPhase.Began, game.OnScreen(new(4, 0, 12)));
        // The second round is the real test: the ball goes back to the opponent and the same
        // touch, not lifted in between, has to win it again.
        for (int i = 0; i < 2; i++)
        {
            game.RunUntil(() => game.Friends[0]!.HasBall, 600);
            game.Run(20);
            game.GiveBall(opponent);
        }
    }

    /// <summary>He won the ball while he was running somewhere, for example after a dribbler on the way to his own goal.</summary>
    [Fact]
    public void A_player_who_has_won_the_ball_stops_until_he_is_steered()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var winner = game.Friends[0]!;
        winner.Controller!.MovePlayerTo(new(-60, 0, 0), allowSprint: true, isDirection: false);
        game.Run(60);
        // Taken just before he gets the ball, as the mark from which his run-out is measured.
        float from = winner.Position.X;
        game.GiveBall(winner);
        game.Run(120);
        // He was running towards negative X, so he may roll on by up to 6 units that way, but not
        // turn round and come back.
        Assert.InRange(winner.Position.X, from - 6, from);
    }

    [Fact]
    public void A_hard_shot_bounces_off_an_opponent_in_its_way()
    {
        using var game = new Kickabout(swipe: false, new Vector2(60, 0));
        var blocker = game.Oppose(new(68, 0));
        // Comes after Oppose, because the ball has to be with the shooter and not with the
        // opponent who blocks him.
        game.GiveBall(game.Friends[0]!);
        game.Run(20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Ball.WasReflected);
        // A bounce means both: the blocker hasn't trapped the ball, and it is still moving.
        Assert.False(blocker.HasBall);
        Assert.True(game.Ball.IsMoving);
    }

    /// <summary>One tap on the opponent is enough: the player chases him until the ball is won.</summary>
    [Fact]
    public void Tapping_the_opponent_on_the_ball_wins_it()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-30, 10));
        var carrier = game.Oppose(new(14, 3));
        game.Tap(carrier.Position + new Vector3(0, 3, 0));
        game.RunUntil(() => !carrier.HasBall);
        // The chase must have been finished by the player who began it; the friend at (-30, 10) is
        // there as the wrong choice.
        Assert.Same(game.Friends[0], game.Played);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void A_tap_at_an_opponent_or_just_next_to_him_sends_the_player_who_is_close(float beside)
    {
        // The played friend is 40 units from the opponent and the other about 16, so the tap has
        // to change the player before the chase.
        using var game = new Kickabout(swipe: true, new(60, 0), new(10, 12));
        var carrier = game.Oppose(new(20, 0));
        // The offset goes towards negative Z, away from the friend at Z 12, so he can't be taken
        // for the target.
        game.Tap(carrier.Position - new Vector3(0, 0, beside));
        game.RunUntil(() => !carrier.HasBall);
        Assert.Same(game.Friends[1], game.Played);
    }

    [Fact]
    public void A_tap_between_the_dribbler_and_a_team_mate_means_the_dribbler()
    {
        using var game = new Kickabout(swipe: true, new(10, 0), new(20, 8));
        var carrier = game.Oppose(new(20, 0));
        // The point is 4.5 from the dribbler but only 3.5 from the team mate at (20, 8), so
        // choosing simply the nearest would be wrong.
        game.Tap(carrier.Position + new Vector3(0, 0, 4.5f));
        game.RunUntil(() => !carrier.HasBall);
    }

    /// <summary>The tap changes the player, but he was already after the ball.</summary>
    [Fact]
    public void Tapping_the_grass_during_a_chase_goes_on_with_another_player()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(14, 30));
        var carrier = game.Oppose(new(22, 20));
        game.Tap(carrier.Position + new Vector3(0, 3, 0));
        game.Run(5);
        // Grass far from the carrier: nothing about this tap itself asks for a chase, so what
        // follows comes from the first one.
        game.Tap(new(-5, 0, -20));
        game.RunUntil(() => !carrier.HasBall);
    }

    [Fact]
    public void A_swipe_without_the_ball_slides_that_way()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var carrier = game.Oppose(new(7, 0));
        // Runs 200 to the right on the screen, which is where the opponent stands, 7 units along
        // X.
        game.Swipe(new(500, 300), new(700, 300), 5);
        game.RunUntil(() => !carrier.HasBall);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_key_slides_whether_the_mouse_makes_gestures_or_not(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        game.Oppose(new(7, 0));
        game.Run(25);
        // A short press, let go again after 3 frames; the slide has to develop by itself
        // afterwards.
        game.Hold(Key.L, 3);
        game.RunUntil(() => game.Friends[0]!.Controller!.IsSlideFull());
    }

    /// <summary>
    /// The rows give the state, the place of the ball as X and Z, the yaw at which the arrow
    /// starts, and the point to aim at.
    /// </summary>
    [Theory]
    [InlineData(GameState.Corner, 98, -63, -112.5f, 75, 5)]
    [InlineData(GameState.Corner, 98, -63, -112.5f, 84, -12)]
    [InlineData(GameState.FreeKick, 60, 12, 0, 99, 6)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, 99, -7)]
    public void Set_pieces_go_where_they_are_aimed(GameState state, float x, float z, float yaw, float aimX, float aimZ)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.SetUp(state, new(x, 0, z), yaw);
        // The free kick needs its camera put behind the ball before anything is converted to the
        // screen, since a swipe only has meaning in that view.
        if (state == GameState.FreeKick)
        {
            var camera = Camera.Main!.Get<CameraFollowTarget>()!;
            camera.SwitchCameraMode(Core.CameraModeFreeKick);
            camera.SetPositionAndRotation(new(x - 22, 0, z + 3), 98);
        }
        // A corner is aimed at a place on the ground, the others at a point 2 above it on the way
        // into the goal. The start is kept because the ball leaves it.
        Vector3 aim = new(aimX, state == GameState.Corner ? 0 : 2, aimZ), from = game.Ball.Position;
        if (state == GameState.Corner) game.Tap(aim);
        else game.Swipe(game.OnScreen(from), game.OnScreen(aim), 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        float off = Off(game.Kicks[0].Velocity, aim - from);
        output.WriteLine($"{state}: {off:F1} degrees off, {game.Kicks[0].Velocity}, lands at {game.Ball.Target}");
        Assert.True(off < 5, $"{off:F1} degrees off");
        // Only a tap names the place where the ball should land, so only the corner is checked for
        // distance as well as direction.
        if (state == GameState.Corner) Assert.True(Vector3.Distance(game.Ball.Target, aim) < 8, $"{game.Ball.Target}");
    }

    /// <summary>
    /// Runs the set pieces by key both with and without mouse gestures, as the keys must work the
    /// same in either setting.
    /// </summary>
    [Theory]
    [InlineData(GameState.Corner, 98, -63, -112.5f, false)]
    [InlineData(GameState.Corner, 98, -63, -112.5f, true)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, false)]
    [InlineData(GameState.PenaltyAttacking, 79, 0, 0, true)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, false)]
    [InlineData(GameState.BrankarKickIn, -88, 8, 0, true)]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90, false)]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90, true)]
    public void By_keys_set_pieces_go_where_the_arrow_points(GameState state, float x, float z, float yaw, bool besideGestures)
    {
        using var game = new Kickabout(besideGestures, new Vector2(0, 0), new(12, -40));
        // A goal kick is taken by the keeper, so he has to be there before the set piece is set
        // up.
        if (state == GameState.BrankarKickIn) game.Keep();
        game.SetUp(state, new(x, 0, z), yaw);
        game.Hold(Key.D, 12);
        float turned = TeamGame.Instance!.ShootingAngle.X;
        // The turn has to be to the positive side and of moderate size, so the check of the kick
        // below isn't made with an arrow that hardly moved.
        Assert.InRange(turned, 10, 20);
        game.Hold(Key.K, 20);
        game.RunUntil(() => game.Kicks.Count > 0);
        // ShootingAngle is relative to the yaw of the set piece. With a yaw of -90 and a turn of
        // 15, the kick has to leave at -75, within one degree.
        Assert.True(Off(game.Kicks[0].Velocity, Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw + turned))) < 1, $"{game.Kicks[0].Velocity}");
    }

    /// <summary>The right key turns the arrow towards the right of the screen, whichever side of the pitch it points from.</summary>
    [Theory]
    [InlineData(GameState.ThrowIn, 0, -PitchSize.TouchLine, -90)]
    [InlineData(GameState.ThrowIn, 0, PitchSize.TouchLine, 90)]
    [InlineData(GameState.Corner, 98, -63, -112.5f)]
    [InlineData(GameState.Corner, 98, 63, 112.5f)]
    public void The_arrow_turns_as_it_is_seen(GameState state, float x, float z, float yaw)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(12, -40));
        Vector3 spot = new(x, 0, z);
        game.SetUp(state, spot, yaw);
        // Measures how far right of the spot the tip of an arrow 8 units long appears on the
        // screen. It reads angle and camera anew on each call, so calls before and after the key
        // can be compared.
        float Tip() =>
            game.OnScreen(spot + 8 * Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw + TeamGame.Instance!.ShootingAngle.X))).X - game.OnScreen(spot).X;
        float before = Tip();
        game.Hold(Key.D, 12);
        // Compares on the screen and not in degrees, because the same turn looks reversed from the
        // opposite touchline.
        Assert.True(Tip() > before + 5, $"{before} to {Tip()}");
    }

    [Fact]
    public void No_throw_crosses_the_whole_pitch()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(12, -40));
        game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
        // The key isn't let go, so this is a throw with as long a press as the game accepts.
        game.Press(Key.K);
        game.RunUntil(() => game.Kicks.Count > 0);
        // From one touchline, the throw has to come down within 15 units of the middle.
        Assert.InRange(game.Ball.Target.Z, -15, 15);
    }

    [Fact]
    public void A_throw_goes_to_the_team_mate_who_is_tapped()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(12, -40));
        game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
        game.Tap(game.Friends[1]!.Position);
        game.RunUntil(() => game.Friends[1]!.HasBall);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_goal_kick_is_tapped_to_its_target_or_swiped_up_the_pitch(bool taps)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.Keep();
        game.SetUp(GameState.BrankarKickIn, new(-88, 0, 8), 0);
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(24);
        // Gives the camera time to take up its new mode before points are converted with it.
        game.Run(30);
        Vector3 aim = new(-40, 0, -10), from = game.Ball.Position;
        // The tap marks a place on the ground. The swipe ends 12 units above it, which makes it
        // point upwards on the screen.
        if (taps) game.Tap(aim);
        else game.Swipe(game.OnScreen(from), game.OnScreen(aim with { Y = 12 }), 9);
        game.RunUntil(() => game.Kicks.Count > 0);
        output.WriteLine($"{game.Kicks[0].Velocity} lands at {game.Ball.Target}, {Off(game.Kicks[0].Velocity, aim - from):F1} degrees off");
        // The tap has to land near its target, while the swipe only has to send the ball up the
        // pitch at speed, as it names no landing place.
        if (taps) Assert.True(Vector3.Distance(game.Ball.Target, aim) < 8, $"{game.Ball.Target}");
        else Assert.True(game.Kicks[0].Velocity.X > 30, $"{game.Kicks[0].Velocity}");
    }

    [Theory]
    [InlineData(Way.Keys, -1)]
    [InlineData(Way.Keys, 1)]
    [InlineData(Way.Mouse, -1)]
    [InlineData(Way.Finger, 1)]
    public void The_keeper_dives_to_the_side_that_is_asked_for(Way way, int side)
    {
        using var game = new Kickabout(swipe: way != Way.Keys, new Vector2(0, 0));
        var keeper = game.Keep();
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(Core.CameraModePenaltyHome);
        // J stands for the side of negative Z and K for positive Z. The pointers tap beside the
        // middle of his own goal, 3 units high.
        if (way == Way.Keys) game.Press(side < 0 ? Key.J : Key.K);
        else game.Tap(new(-PitchSize.GoalLine, 3, side * 8), way == Way.Mouse ? 0 : 3);
        game.Run(45);
        // Multiplying by the side folds both directions into one check: at side -1, a keeper at Z
        // -4 gives 4 and passes.
        Assert.True(keeper.Position.Z * side > 3, $"{keeper.Position}");
    }

    /// <summary>On a gamepad, the left one of the two buttons is the one that shoots.</summary>
    [Theory]
    [InlineData(Key.PadWest, null, -1)]
    [InlineData(Key.PadSouth, null, 1)]
    [InlineData(Key.PadSouth, Key.PadLeft, -1)]
    [InlineData(Key.J, Key.D, 1)]
    public void The_keeper_dives_to_the_side_of_the_button_unless_the_user_steers(Key button, Key? steers, int side)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var keeper = game.Keep();
        Camera.Main!.Get<CameraFollowTarget>()!.SwitchCameraMode(Core.CameraModePenaltyHome);
        // The direction goes down before the button, so it is already held when the dive is
        // chosen. It has to win over the side of the button: J alone means the negative side, but
        // with D he goes to the positive one.
        if (steers is { } way) game.Press(way);
        game.Press(button);
        game.Run(45);
        Assert.True(keeper.Position.Z * side > 3, $"{keeper.Position}");
    }

    [Fact]
    public void A_press_during_a_running_animation_is_played_after_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0), new(60, 4));
        var shooter = game.Friends[0]!;
        game.GiveBall(shooter);
        game.Run(40);
        // Of his tricks, only the ball flicked over his head has to come down first.
        game.RunUntil(() =>
        {
            // The condition itself plays frames: it presses the trick key again and again until a
            // trick has begun that keeps him from shooting.
            game.Hold(Key.L, 3);
            return !shooter.Controller!.CanShoot;
        });
        game.Hold(Key.K, 12);
        game.Run(2);
        // Two frames after the press he must still have the ball, which shows that the shot is
        // waiting and wasn't taken at once.
        Assert.True(shooter.HasBall);
        // No more input follows, so the shot can only come from the press that was remembered.
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    /// <summary>A press of the pass key that began with the ball neither switches players nor plays the ball on when it ends.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_press_for_a_pass_means_only_that(bool isRobbed)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(50, 0), new(0, 20));
        var passer = game.Friends[0]!;
        game.GiveBall(passer);
        game.Press(Key.J);
        // Either he loses the ball while the key is down, or the pass leaves before it is
        // released. In both cases the release comes when he no longer has the ball.
        if (isRobbed)
        {
            game.Run(5);
            passer.GiveBall(null);
            game.Ball.SetPosition(new(8, 0, 0), useDefaultY: true);
        }
        else
        {
            game.RunUntil(() => game.Kicks.Count > 0);
        }
        game.Run(5);
        game.Release(Key.J);
        game.Run(2);
        if (isRobbed)
        {
            // With the ball gone, a new press of this key could switch players; the end of the old
            // one must not.
            Assert.Same(passer, game.Played);
            return;
        }
        game.RunUntil(() => game.Ball.Owner != null);
        game.Run(60);
        // The pass has been received and 60 frames have gone by, so a second kick would mean that
        // the release had played the ball on.
        Assert.Single(game.Kicks);
    }

    /// <summary>
    /// Keys can only point roughly, so they reach a ball 4 units beside his line but not one at 7.
    /// The stick is more exact: 2.2 is still taken, 4 is left alone.
    /// </summary>
    [Theory]
    [InlineData(true, 4, true)]
    [InlineData(true, -4, true)]
    [InlineData(true, 7, false)]
    [InlineData(false, 2.2f, true)]
    [InlineData(false, 4, false)]
    public void Steered_just_past_a_ball_that_lies_still_he_takes_it(bool byKeys, float beside, bool takes)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        // The ball must be free before it is put down, or it would stay with its owner. There may
        // be no owner, hence the null check.
        game.Ball.Owner?.GiveBall(null);
        game.Ball.SetPosition(new(15, 0, beside), useDefaultY: true);
        if (byKeys) game.Press(Key.D);
        else game.Host.Input.ReportStick(PadAxis.LeftX, 1);
        // The ball lies at X 15, so beyond 20 he has missed it. Without that second condition, the
        // rows that expect a miss would not end.
        game.RunUntil(() => man.HasBall || man.Position.X > 20);
        Assert.Equal(takes, man.HasBall);
    }

    [Fact]
    public void Steered_just_past_a_rolling_ball_he_goes_where_he_can_meet_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        // The ball crosses in front of him, so running straight on with D alone would not bring
        // him to it.
        game.Roll(new(10, -3), new(0, 12));
        game.Press(Key.D);
        game.RunUntil(() => game.Friends[0]!.HasBall, 90);
    }

    /// <summary>Nobody passed to him, but he is about to have the ball, so the key doesn't switch players.</summary>
    [Fact]
    public void A_pass_pressed_a_step_from_a_loose_ball_is_played_at_once()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(20, -30));
        var man = game.Friends[0]!;
        game.Oppose(new(50, 0)).PassBall(new Vector3(14, 0, 0));
        // The opponent's pass is the first kick, which is why the user's own pass is awaited as
        // the second one below.
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Play(man);
        game.RunUntil(() => game.Ball.CanBeFocused);
        game.Press(Key.D);
        // Presses the pass key only when the ball is within 7 units but not yet his, the case in
        // which it could be taken for a switch.
        game.RunUntil(() => Vector3.Distance(man.Position, game.Ball.Position) < 7);
        game.Hold(Key.J, 3);
        Assert.Same(man, game.Played);
        game.RunUntil(() => game.Kicks.Count > 1, 90);
    }

    [Theory]
    [InlineData(Key.D)]
    [InlineData(Key.K)]
    [InlineData(Key.J)]
    [InlineData(Key.C)]
    [InlineData(Key.X)]
    public void A_player_reacts_within_two_frames(Key key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(30, 4));
        var player = game.Friends[0]!;
        game.GiveBall(player);
        game.Run(60);
        game.Press(key);
        // Running starts with the press. The other keys are held for 10 frames first, and the
        // count begins at their release.
        if (key != Key.D)
        {
            game.Run(10);
            game.Release(key);
        }
        var animator = player.Object.Need<Engine.Animation.Animator>();
        // A transition in either of the first two animation layers counts as the reaction, since
        // moves may use one or the other.
        int frames = game.RunUntil(() => animator.Transition(0).Hash != 0 || animator.Transition(1).Hash != 0);
        output.WriteLine($"{key}: {frames} frames");
        // The lower bound keeps out a wait of 0 frames, which wouldn't show a reaction to the key.
        Assert.InRange(frames, 1, 2);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_stick_comes_to_the_finger_and_steers(bool swipe)
    {
        const int finger = 2;
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        var player = game.Friends[0]!;
        game.Touch(finger, TouchPhase.Began, new(300, 200));
        game.Run(12);
        // Only touching must not steer: the stick has come to the finger, so there is no push yet.
        Assert.True(player.Position.Length() < 0.1f);
        game.Touch(finger, TouchPhase.Moved, new(220, 200));
        game.Run(100);
        // The finger has moved 80 to the left of where it first touched, and he has to run that
        // way without drifting much across.
        Assert.True(player.Position.X < -5, $"{player.Position}");
        Assert.InRange(player.Position.Z, -2, 2);
        // Released near the middle, as precisely as a finger can manage, he stops too.
        game.Touch(finger, TouchPhase.Moved, new(301, 202));
        game.Run(90);
        var stopped = player.Position;
        game.Run(30);
        // Compares for exact equality, so even a slow creep during the 30 frames fails.
        Assert.Equal(stopped, player.Position);
        game.Touch(finger, TouchPhase.Moved, new(300, 280));
        game.Run(60);
        // The second way to stop: the finger is lifted while it is pushing, without returning to
        // the middle first.
        game.Touch(finger, TouchPhase.Ended, new(300, 280));
        game.Run(90);
        stopped = player.Position;
        game.Run(30);
        Assert.Equal(stopped, player.Position);
    }

    [Fact]
    public void A_second_finger_does_not_take_over_the_stick()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.GiveBall(game.Friends[0]!);
        var stick = game.Hands.Joystick!;
        game.Touch(3, TouchPhase.Began, new(300, 200));
        game.Run(2);
        game.Touch(3, TouchPhase.Moved, new(220, 200));
        game.Run(2);
        var push = stick.Axes;
        // Makes sure that the stick really is pushed before the second finger comes into play.
        Assert.True(push.X < -0.5f);

        game.Touch(4, TouchPhase.Began, new(350, 300));
        game.Run(2);
        game.Touch(4, TouchPhase.Ended, new(350, 300));
        game.Run(60);
        // Neither the touch nor the lifting of the second finger may change the axes, not even by
        // rounding.
        Assert.Equal(push, stick.Axes);

        game.Touch(3, TouchPhase.Ended, new(220, 200));
        game.Run(60);
        // Only when the finger that holds the stick is lifted does the stick stop reporting.
        Assert.False(stick.IsJoystickEvent());
    }

    /// <summary>One mouse cannot hold the stick and a button at once, so he keeps running while it moves from one to the other.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mouse_steers_and_then_shoots_on_the_run(bool shoots)
    {
        // The team mate stands at Z 48, straight ahead in the running direction, so that the pass
        // has a receiver on the same line as the shot.
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(0, 48));
        var runner = game.Friends[0]!;
        game.GiveBall(runner);
        Vector2 stick = game.Middle(Find.Any<UI.StickImage>()!), push = stick + new Vector2(0, 70);
        Vector2 button = game.Middle((shoots ? game.Hands.ShootButton : game.Hands.PassButton).Face);
        // A click in the direction he should run, without dragging.
        game.Touch(0, TouchPhase.Began, push);
        game.Run(60);
        game.Touch(0, TouchPhase.Ended, push);
        // Moves the mouse from stick to button over 40 frames with no button down; halfway, at i =
        // 20, it is midway between them.
        for (int i = 1; i <= 40; i++)
        {
            game.Host.Input.ReportMouse(Vector2.Lerp(push, button, i / 40f));
            game.Run(1);
        }
        var there = runner.Position;
        game.Touch(0, TouchPhase.Began, button);
        game.Run(20);
        // With the mouse on the button, he must still advance in the direction that was last
        // clicked on the stick.
        Assert.True(runner.Position.Z - there.Z > 3, $"{there} to {runner.Position}");
        game.Touch(0, TouchPhase.Ended, button);
        game.RunUntil(() => game.Kicks.Count > 0);
        Assert.True(Off(game.Kicks[0].Velocity, Vector3.UnitZ) < 5, $"{game.Kicks[0].Velocity}");
        // Moving back does not steer.
        game.Run(2);
        Assert.False(game.Hands.Joystick!.IsJoystickEvent());
    }

    /// <summary>A defender running back for a high ball clears it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(6)]
    public void A_first_time_shot_never_goes_towards_the_own_goal(float aside)
    {
        using var game = new Kickabout(swipe: false, new Vector2(-75, aside));
        var defender = game.Friends[0]!;
        // He faces his own goal, the direction in which an unguarded first-time shot would go.
        defender.SetAngle(-90);
        game.Ball.SetPosition(new(-45, 0, 0), useDefaultY: true);
        // This shot is itself the first kick of the game, so the defender's is at index 1.
        game.Ball.ShootTo(new(-78, 0, aside), 0.5f, 1);
        game.Run(2);
        // The key is pressed before he has the ball. GiveBall follows a frame later, which makes
        // it a first-time shot.
        game.Hold(Key.K, 4);
        game.Run(1);
        game.GiveBall(defender);
        game.RunUntil(() => game.Kicks.Count > 1);
        // Leaves room for a ball played almost straight across, but not for one going back towards
        // his goal.
        Assert.True(game.Kicks[1].Velocity.X > -1, $"{game.Kicks[1].Velocity}");
    }

    [Theory]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void A_first_time_shot_goes_to_the_corner_that_is_steered_to(Key key)
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, 0));
        var striker = game.Friends[0]!;
        game.Ball.SetPosition(new(60, 0, 0), useDefaultY: true);
        game.Ball.ShootTo(new(78, 0, 0), 0.5f, 1);
        game.Run(2);
        game.Press(Key.D);
        game.Press(key);
        game.Hold(Key.K, 4);
        game.Run(1);
        game.GiveBall(striker);
        game.RunUntil(() => game.Kicks.Count > 1);
        var shot = game.Kicks[1].Velocity;
        // Follows the shot in a straight line from the striker to the goal line. At Z 0 with 12
        // units to go, a velocity of 20 along X and 10 along Z arrives at 6.
        float z = striker.Position.Z + shot.Z / shot.X * (PitchSize.GoalLine - striker.Position.X);
        output.WriteLine($"{z}");
        // W means positive Z and S negative Z. Turning the sign for S lets one range serve both
        // corners.
        Assert.InRange(key == Key.W ? z : -z, 4, 10);
    }

    [Fact]
    public void Controls_stay_for_a_mouse_that_uses_them()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var face = game.Hands.ShootButton.Face;
        // The elements are evaluated from left to right, so the order of the clicks is fixed:
        // beside the controls, on the button, and beside them again. Only the click on the button
        // may leave them fully visible.
        Assert.Equal((false, true, false), (IsFullAfterClick(new(900, 500)), IsFullAfterClick(game.Middle(face)), IsFullAfterClick(new(900, 500))));

        bool IsFullAfterClick(Vector2 at)
        {
            game.Touch(0, TouchPhase.Began, at);
            game.Run(6);
            game.Touch(0, TouchPhase.Ended, at);
            // The state is read 60 frames after the release, when the controls have had time to
            // fade.
            game.Run(60);
            return face.Canvas!.Alpha == 1;
        }
    }

    [Fact]
    public void Any_player_can_be_seen_through_the_stick()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(40, 0));
        var stick = Find.Any<UI.StickImage>()!;
        // The line of sight through the middle of the stick, used below to find the place on the
        // pitch that the stick covers.
        var (eye, sight) = Camera.Main!.ScreenToRay(game.Middle(stick));
        game.Touch(1, TouchPhase.Began, game.Middle(stick));
        game.Run(60);
        // First shows that a held stick is fully visible, so that the lower value below can only
        // come from the player behind it.
        Assert.Equal(1, stick.Canvas!.Alpha);
        // Cuts the line of sight with the ground, a plane through the origin whose normal points
        // up.
        Assert.True(FootballMath.LinePlaneIntersection(out var behind, eye, sight, Vector3.UnitY, default));
        game.Friends[1]!.SetPosition(behind, useDefaultY: true);
        game.Run(60);
        // The stick has to fade while it is still held, but must not vanish.
        Assert.InRange(stick.Canvas.Alpha, 0.1f, 0.3f);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_runs_when_the_stick_is_pushed_halfway_to_its_ring(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        var stick = Find.Any<UI.StickImage>()!;
        // The edge is the middle of the right side of the image, so the finger goes straight to
        // the right.
        Vector2 middle = game.Middle(stick), edge = stick.Canvas!.ToScreen(new(stick.Width, stick.Height / 2), stick);
        game.Touch(0, TouchPhase.Began, middle);
        game.Run(1);
        game.Touch(0, TouchPhase.Moved, Vector2.Lerp(middle, edge, 0.5f));
        game.Run(60);
        Assert.True(game.Friends[0]!.Position.X > 3, $"{game.Friends[0]!.Position}");
    }

    /// <summary>The stick must not disappear from under the mouse.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mouse_can_steer_again_after_the_other_hand_has_pressed_a_key(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        var runner = game.Friends[0]!;
        var push = game.Middle(Find.Any<UI.StickImage>()!) + new Vector2(60, 0);
        Steer();
        game.Hold(Key.L, 3);
        game.Run(60);
        float from = runner.Position.X;
        Steer();
        // The stick has to work the second time as it did the first, although a key was used in
        // between.
        Assert.True(runner.Position.X > from + 5, $"{from} to {runner.Position.X}");

        // One complete use of the stick: pressed off its middle for 120 frames, then released and
        // left until he has slowed down.
        void Steer()
        {
            game.Touch(0, TouchPhase.Began, push);
            game.Run(120);
            game.Touch(0, TouchPhase.Ended, push);
            game.Run(60);
        }
    }

    /// <summary>Nor may a button.</summary>
    [Fact]
    public void A_mouse_that_rests_on_a_button_can_press_it_while_keys_steer()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var button = game.Middle(game.Hands.ShootButton.Face);
        game.Host.Input.ReportMouse(new(500, 500));
        // In the second round the mouse already rests on the button while D is held, the case in
        // which the button could have disappeared under it.
        for (int shots = 1; shots <= 2; shots++)
        {
            game.GiveBall(game.Friends[0]!);
            game.Hold(Key.D, 60);
            game.Host.Input.ReportMouse(button);
            game.Run(10);
            game.Touch(0, TouchPhase.Began, button);
            game.Run(20);
            game.Touch(0, TouchPhase.Ended, button);
            game.Run(60);
            // Exactly one kick per round, so a click that is lost and one that shoots twice both
            // fail.
            Assert.Equal(shots, game.Kicks.Count);
        }
    }

    [Fact]
    public void An_arrow_stays_where_the_stick_leaves_it()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
        var stick = game.Middle(Find.Any<UI.StickImage>()!);
        game.Touch(2, TouchPhase.Began, stick);
        game.Run(1);
        game.Touch(2, TouchPhase.Moved, stick + new Vector2(60, 0));
        game.Run(10);
        game.Touch(2, TouchPhase.Ended, stick + new Vector2(60, 0));
        game.Run(1);
        // Read one frame after the finger has been lifted, when the stick no longer pushes.
        var aim = TeamGame.Instance!.ShootingAngle;
        Assert.True(aim.X > 5, $"{aim}");
        game.Run(30);
        // The angle must be exactly the same 30 frames later; it may neither return to the middle
        // nor turn on.
        Assert.Equal(aim, TeamGame.Instance.ShootingAngle);
    }

    [Fact]
    public void Two_keys_run_diagonally()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Press(Key.W);
        game.Press(Key.D);
        game.Run(120);
        // W and D together have to give the exact diagonal, 45 degrees, with one degree of
        // tolerance.
        Assert.Equal(45, Geometry.YawOf(game.Friends[0]!.Object.Forward), 1f);
    }

    [Fact]
    public void A_short_tap_next_to_the_stick_is_meant_for_the_pitch()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(-20, -18));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        // Checks the setup: the team mate must appear inside the touch zone of the stick, or the
        // tap wouldn't be ambiguous.
        Assert.True(game.Hands.Joystick!.IsInTouchZone(game.OnScreen(mate.Position)));
        game.GiveBall(passer);
        game.Tap(mate.Position, finger: 2);
        game.RunUntil(() => mate.HasBall);
    }

    /// <summary>Any input that continues after a verdict also ends the block, so that the next attempt can be played from the first touch.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Any_press_unblocks_the_input(bool byKey)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(30, 12));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(passer);
        game.Hands.BlockInput = true;
        // The first press only ends the block. The tap is on the team mate on purpose, since it
        // would be a pass if the input weren't blocked.
        if (byKey)
        {
            game.Hold(Key.Enter, 3);
        }
        else
        {
            game.Tap(mate.Position);
        }
        game.Run(30);
        // Shows that the first press was used up and didn't also play the ball.
        Assert.True(passer.HasBall);
        game.Tap(mate.Position);
        game.RunUntil(() => mate.HasBall);
    }

    [Fact]
    public void What_is_let_go_during_a_pause_is_not_left_behind()
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0));
        var player = game.Friends[0]!;
        game.GiveBall(player);
        game.Run(40);
        game.Press(Key.D);
        game.Press(Key.PadRightTrigger);
        game.Run(45);
        game.Press(Key.K);
        game.Run(12);
        // Makes sure that sprint and power bar are both active before the pause; otherwise their
        // absence later would mean nothing.
        Assert.True(player.Controller!.IsSprinting && !game.Hands.PowerBooster!.IsHidden);
        TeamGame.Instance!.IsPaused = true;
        game.Run(3);
        // The keys are let go while the game is paused, when their release could easily be missed.
        foreach (var key in (Key[])[Key.D, Key.PadRightTrigger, Key.K]) game.Release(key);
        game.Run(3);
        TeamGame.Instance.IsPaused = false;
        game.Run(60);
        Assert.True(game.Hands.PowerBooster.IsHidden && !player.Controller.IsSprinting && !player.Controller.IsMoving);
        // Letting go of K normally shoots, but a release during the pause must not do so
        // afterwards.
        Assert.Empty(game.Kicks);
        // A new press has to work normally, so the old one hasn't left the button stuck.
        game.Hold(Key.K, 12);
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_held_button_lets_go_when_controls_are_hidden_or_frozen(bool hides)
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0));
        game.GiveBall(game.Friends[0]!);
        var button = game.Hands.ShootButton.Face;
        // Finds the centre of the button from its pivot: with a size of 100 and a pivot of 1, the
        // centre is at 100 * (0.5 - 1) = -50 on that axis. Computed once, while the controls are
        // shown, and reused for the release.
        var at = button.Canvas!.ToScreen(button.Size * (new Vector2(0.5f) - button.Pivot), button);
        game.Touch(2, TouchPhase.Began, at);
        game.Run(8);
        Assert.True(game.Hands.ShootButton.IsPressed && !game.Hands.PowerBooster!.IsHidden);
        if (hides) game.Hands.Hide();
        else game.Hands.InputEnabled = false;
        game.Run(2);
        // The finger is still down here, so the power bar has to go because of the hiding or
        // freezing alone.
        Assert.True(game.Hands.PowerBooster.IsHidden);
        // Undoes both, whichever was done, so that the finger is lifted over controls that work
        // again.
        game.Hands.Show();
        game.Hands.InputEnabled = true;
        game.Touch(2, TouchPhase.Ended, at);
        game.Run(90);
        Assert.True(game.Hands.PowerBooster.IsHidden);
        // The press was given up when the controls went away, so lifting the finger later must not
        // shoot.
        Assert.Empty(game.Kicks);
    }

    [Fact]
    public void A_swipe_where_the_least_power_is_the_most_still_shoots()
    {
        using var game = new Kickabout(swipe: true, new Vector2(60, 0));
        game.GiveBall(game.Friends[0]!);
        game.Hands.SetShootMaxPower(0.5f);
        game.Swipe(new(500, 260), new(760, 290), 6);
        game.RunUntil(() => game.Kicks.Count > 0);
        // With no span between least and most power, a scaled value could become infinite or not a
        // number; the shot must still have a real speed and go forward.
        Assert.True(float.IsFinite(game.Kicks[^1].Velocity.Length()) && game.Kicks[^1].Velocity.X > 0);
    }

    [Fact]
    public void Where_every_shot_has_full_power_a_slow_swipe_has_it_too()
    {
        float slow = SpeedOf(SpecialMode.None), full = SpeedOf(SpecialMode.MaxPower);
        // The gap of 20 percent makes sure that the difference comes from the mode and not from
        // small variations.
        Assert.True(full > 1.2f * slow, $"{slow} {full}");

        // Makes the same slow swipe in a new game, so the mode is the only thing that differs
        // between the two speeds.
        static float SpeedOf(SpecialMode mode)
        {
            using var game = new Kickabout(swipe: true, new Vector2(60, 0));
            GameInfo.Instance.SetGameParams(1, 1, 1, mode);
            game.GiveBall(game.Friends[0]!);
            game.Swipe(new(500, 260), new(760, 290), 40);
            game.RunUntil(() => game.Kicks.Count > 0);
            return game.Kicks[^1].Velocity.Length();
        }
    }

    [Fact]
    public void Scenes_decide_which_controls_there_are()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var hands = game.Hands;
        hands.SetupControls(true, true, true, true, true, true);
        // The order matters for the last assertion, which compares the buttons by position: the
        // two for jumping come last.
        UI.ControlButton[] ofButtons =
        [
            hands.PassButton, hands.ShootButton, hands.SpecialButton, hands.JumpLeftButton!, hands.JumpRightButton!,
        ];
        Assert.All(ofButtons, b => Assert.False(b.Object.Active));
        Assert.True(hands.SwipeSpecialButton.Object.Active);
        // The change of the setting has to take effect at once on controls that are already set
        // up, without a call to SetupControls.
        Settings.ToggleSwipe(false);
        Assert.All(ofButtons, b => Assert.True(b.Object.Active));
        Assert.False(hands.SwipeSpecialButton.Object.Active);
        hands.SwitchByState(GameState.PenaltyDefending);
        // In defence of a penalty only the keeper's two jump buttons remain.
        Assert.Equal([false, false, false, true, true], ofButtons.Select(b => b.Object.Active));
    }
}
