/*
 * Steers simulated footballers frame by frame and checks how they run, sprint, tire, turn, stagger
 * and play tricks. Each test builds its own Kickabout and disposes it at the end, so no player or
 * ball carries over to another test. A typical test places the players, gives out the ball and
 * then loops: steering first, then game.Run(1), so that the frame acts on fresh input. Sixty
 * frames count as one second. Where a test has several phases, a local Run holds that loop, and
 * position, speed and stamina pass from one phase to the next.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class MovementTests
{
    /// <summary>
    /// Puts two team-mates 40 apart across the pitch, so that neither is in the other's way. The
    /// caller owns the game and has to dispose it.
    /// </summary>
    private static Kickabout Two(out SoccerPlayer played, out SoccerPlayer other)
    {
        var game = new Kickabout(swipe: true, new(0, 0), new(0, 40));
        (played, other) = (game.Friends[0]!, game.Friends[1]!);
        return game;
    }

    /// <summary>A sprint starts a moment after it is requested, because a short tap means a trick.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_sprint_needs_a_moment(bool isPlayed)
    {
        using var game = Two(out var played, out var other);
        var controller = (isPlayed ? played : other).Controller!;
        int frames = 0;
        // The count goes up after the body, so it equals the frames that had run when IsSprinting
        // was first seen.
        for (; !controller.IsSprinting; frames++)
        {
            // Without this limit, a sprint that never starts would keep the loop going for ever.
            Assert.True(frames < 60);
            controller.InputRunTowards(Vector3.UnitX, allowSprint: true);
            controller.UpdateSprint(true);
            game.Run(1);
        }
        // A quarter of a second is 15 frames, and the tolerance of 0.05 allows about 3 frames
        // either way.
        Assert.Equal(0.25f, frames / 60f, 0.05f);
    }

    /// <summary>
    /// His stamina lasts four seconds. After that, he still sprints, but with the ball, as here, he is no faster than at a normal run. Before, he is
    /// clearly faster if he has space ahead of him in a match, most of all at the beginning, but only slightly if opponents are close to his way.
    /// </summary>
    [Fact]
    public void Out_of_breath_a_sprinter_only_runs()
    {
        using var game = Two(out var played, out _);
        var controller = played.Controller!;
        // Returns the speed in the last frame, not an average. Stamina isn't reset between calls,
        // so the order and length of the calls matter: the first three end after 1.2, 3.7 and 5.7
        // seconds, the last of them beyond the four seconds of breath.
        float Run(float seconds, int way)
        {
            for (int i = 0; i < seconds * 60; i++)
            {
                controller.InputRunTowards(way * Vector3.UnitX, allowSprint: true);
                controller.UpdateSprint(true);
                game.Run(1);
            }
            return controller.Speed;
        }

        Assert.InRange(Run(1.2f, 1), 1.47f, 1.55f);
        Assert.InRange(Run(2.5f, 1), 1.27f, 1.35f);
        // A speed of 1 is the normal run at full deflection. The sprint is still on, as the next
        // check shows, but no longer gives him an advantage.
        Assert.Equal(1, Run(2, 1), 0.05f);
        Assert.True(controller.IsSprinting);
        // He has to let go of the sprint for these 11 seconds to get his breath back. Otherwise,
        // the last run would be slow for lack of stamina and not because of the opponents.
        controller.UpdateSprint(false);
        game.Run(60 * 11);
        // The eight stand 8 to 64 behind him, 4 beside his line, so he passes one after another
        // when he runs back.
        game.Defend([.. Enumerable.Range(1, 8).Select(i => new Vector2(played.Position.X - 8 * i, 4))]);
        Assert.InRange(Run(2, -1), 1.15f, 1.21f);
    }

    /// <summary>The user expects him to react at once.</summary>
    [Fact]
    public void The_users_sprinter_turns_aside_without_a_wide_curve()
    {
        using var game = Two(out var played, out _);
        float farthest = 0;
        Run(90, Vector3.UnitX);
        float from = played.Position.X;
        Run(60, -Vector3.UnitZ);
        // The last frame of the first run already counted towards the farthest point, so the
        // difference can't be negative. What can fail is the upper limit: how far he still drifts
        // on after being steered aside.
        Assert.InRange(farthest - from, 0, 3.8f);

        void Run(int frames, Vector3 way)
        {
            for (int i = 0; i < frames; i++)
            {
                played.Controller!.InputRunTowards(way, allowSprint: true);
                played.Controller.UpdateSprint(true);
                game.Run(1);
                farthest = Math.Max(farthest, played.Position.X);
            }
        }
    }

    /// <summary>Some celebrations carry him further than others. None of them may take him off the pitch, into the flag or the boards.</summary>
    [Fact]
    public void Every_celebration_ends_where_the_scorer_was_sent()
    {
        using var game = Two(out var scorer, out _);
        Vector3 corner = new(PitchSize.GoalLine - 13, 0, 50);
        foreach (var start in (Vector3[])[new(40, 0, 30), new(92, 0, 0), new(82, 0, 46), new(87, 0, 51)])
        {
            // Each round sets him back to the start and turns him to the corner, so it doesn't
            // depend on where the last celebration left him.
            for (int round = 0; round < 6; round++)
            {
                scorer.SetPosition(start, useDefaultY: true);
                scorer.Controller!.LookAt(corner);
                scorer.Controller.CelebrateRun(corner);
                // Eight seconds have to be enough for both the run to the corner and the
                // celebration there.
                game.Run(60 * 8);
                Assert.True(Vector3.Distance(scorer.Position, corner) < 7, $"from {start} to {scorer.Position}");
                scorer.Controller.Celebrate(false);
                game.Run(60);
            }
        }
    }

    /// <summary>Otherwise, everyone behind him would catch him at once after he has won the ball.</summary>
    [Fact]
    public void A_player_who_has_chased_the_ball_still_has_breath_for_a_run_with_it()
    {
        using var game = Two(out _, out var chaser);
        for (int i = 0; i < 5 * 60; i++)
        {
            // He turns back after 150 frames, halfway through the five seconds, which keeps him
            // near his starting point although he sprints all the time.
            chaser.Controller!.RunTowards(Vector3.UnitX * (i < 150 ? 1 : -1), allowSprint: true);
            chaser.Controller.UpdateSprint(true);
            game.Run(1);
        }
        // With the ball, five seconds of sprinting would have used up his four seconds of stamina.
        // Without it, at least 0.7 must be left.
        Assert.InRange(chaser.Controller!.Stamina, 0.7f, 0.8f);
    }

    /// <summary>Otherwise, it would be hopeless to run after a dribbler who has space to sprint.</summary>
    [Fact]
    public void A_chaser_is_faster_than_a_dribbler_who_has_sprinted_for_a_while()
    {
        using var game = Two(out var dribbler, out var chaser);
        chaser.SetPosition(new(PitchSize.GoalLine, 0, 40), useDefaultY: true);
        game.GiveBall(dribbler);
        for (int i = 0; i < 6 * 60; i++)
        {
            // The chaser sprints for all six seconds, the dribbler for the last three. So the
            // chaser has to be faster although he has been sprinting for twice as long.
            foreach (var runner in i < 3 * 60 ? [chaser] : (SoccerPlayer[])[chaser, dribbler])
            {
                runner.Controller!.InputRunTowards(-Vector3.UnitX, allowSprint: true);
                runner.Controller.UpdateSprint(true);
            }
            game.Run(1);
        }
        // The comparison of speeds means nothing if the dribbler has lost the ball or stopped
        // sprinting, so this is checked first.
        Assert.True(dribbler is { HasBall: true, Controller.IsSprinting: true });
        Assert.InRange(chaser.Controller!.RealAvgSpeed - dribbler.Controller!.RealAvgSpeed, 1.5f, 4);
    }

    /// <summary>The advertising boards stop him, in play and while he waits for an opponent's corner.</summary>
    [Theory]
    [InlineData(GameState.Match, false)]
    [InlineData(GameState.Corner, false)]
    [InlineData(GameState.Match, true)]
    public void Only_with_the_ball_does_he_leave_the_pitch(GameState state, bool hasBall)
    {
        using var game = Two(out var played, out var other);
        played.SetPosition(new(0, 0, 60), useDefaultY: true);
        game.GiveBall(hasBall ? played : other);
        game.Play(played);
        game.Begin(state);
        for (int i = 0; i < 120; i++)
        {
            played.Controller!.InputRunTowards(Vector3.UnitZ, allowSprint: false);
            game.Run(1);
        }
        // The comparison with > binds more tightly than ==, so this asks whether being beyond the
        // limit agrees with having the ball. The 0.1 leaves room for a player who is stopped right
        // at the limit.
        Assert.True(hasBall == played.Position.Z > PitchSize.Width / 2 + Stadium.AllowedFieldOutside.Y + 0.1f, $"{played.Position}");
    }

    /// <summary>He waits for a pass, and no key moves him until he has the ball.</summary>
    [Fact]
    public void A_receiver_goes_after_a_ball_that_has_bounced_past_him()
    {
        using var game = Two(out var played, out var other);
        game.GiveBall(other);
        // This sets the ball free again, so that nobody owns it when it is placed and passed.
        other.GiveBall(null);
        played.Controller!.LockOnBall(true);
        // The ball starts 6 ahead of him and moves on to 20, so waiting where he stands would not
        // get it.
        game.Ball.SetPosition(new(6, 0, 0), useDefaultY: true);
        game.Ball.PassTo(new(20, 0, 0), 0.3f, isThrow: false, updateMarker: false, updateStats: false);
        // This is the test's actual demand: he must have the ball within the limit of 400.
        game.RunUntil(() => played.HasBall, 400);
    }

    /// <summary>Half deflection of the stick is a quarter of the speed.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(0.5f, 0.25f)]
    public void The_stick_sets_the_pace(float push, float pace)
    {
        using var game = Two(out var played, out _);
        for (int i = 0; i < 90; i++)
        {
            played.Controller!.InputRunTowards(new(push, 0, 0), allowSprint: false);
            game.Run(1);
        }
        Assert.Equal(pace, played.Controller!.Speed, 0.02f);
        // Speed alone doesn't prove that he moves. In 90 frames he must get beyond 3 at full
        // deflection and beyond 0.75 at half.
        Assert.True(played.Position.X > 3 * pace, $"{played.Position}");
        Assert.Equal(played.Controller.DefaultY, played.Position.Y, 0.001f);
    }

    /// <summary>
    /// The path has a right angle: 15 along X to the corner, then 15 along Z to the end.
    /// </summary>
    [Fact]
    public void A_path_is_walked_to_its_end_and_then_reported_once()
    {
        using var game = Two(out _, out var walker);
        int arrivals = 0;
        Vector3 corner = new(15, 0, 40), end = new(15, 0, 25);
        Assert.True(walker.Controller!.MovePlayerOnPath([corner, end], allowSprint: false, force: false, () => arrivals++));
        float nearest = float.MaxValue;
        game.RunUntil(() =>
        {
            // Measured on the way, because the final position can't tell whether he went by the
            // corner. A short cut straight to the end would pass it at a distance of about 10.6,
            // far more than the 1.6 allowed.
            nearest = Math.Min(nearest, Vector3.Distance(walker.Position, corner));
            return arrivals > 0;
        }, 600);
        Assert.True(nearest < 1.6f);
        Assert.True(Vector3.Distance(walker.Position, end) < 1.6f, $"{walker.Position}");
        // Two more seconds give a second report the time to show up.
        game.Run(120);
        Assert.Equal(1, arrivals);
        Assert.Equal(PlayerState.Idle, walker.State);

        // A player who is stopped on the way has not arrived.
        walker.Controller.MovePlayerOnPath([corner, end], allowSprint: false, force: false, () => arrivals++);
        // After 20 frames he is still on his way to the corner, so the stop comes before the end
        // of the path. The five seconds that follow would reveal a late report.
        game.Run(20);
        walker.StopAll(force: false);
        game.Run(300);
        Assert.Equal(1, arrivals);
        // A move to the place where he already stands is refused and leaves him idle.
        Assert.False(walker.MoveAndChangeState(walker.Position, allowSprint: false));
        Assert.Equal(PlayerState.Idle, walker.State);
    }

    /// <summary>With the ball he turns round on the spot before he runs back the way he came.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_player_on_the_ball_turns_round_before_running_back(bool isPlayed)
    {
        using var game = Two(out var played, out var other);
        var carrier = isPlayed ? played : other;
        game.GiveBall(carrier);
        // The user's player is the same man in both cases. If isPlayed is false, the carrier is
        // his team-mate, who is steered by RunTowards instead of by input.
        game.Play(isPlayed ? carrier : played);
        float farthest = 0, fastest = 0;
        for (int i = 0; i < 200; i++)
        {
            var way = new Vector3(i < 60 ? 1 : -1, 0, 0);
            if (isPlayed) carrier.Controller!.InputRunTowards(way, allowSprint: false);
            else carrier.Controller!.RunTowards(way, allowSprint: false);
            // Taken before the frame runs, so that the angle below is the turn of a single frame.
            // Times 60, it is in degrees a second: 10 degrees in a frame are 600, which is still
            // allowed, 12 are 720, which is not.
            float facing = Geometry.YawOf(carrier.Object.Forward);
            game.Run(1);
            fastest = Math.Max(fastest, 60 * MathF.Abs(Geometry.AngleBetween(facing, Geometry.YawOf(carrier.Object.Forward))));
            farthest = Math.Max(farthest, carrier.Position.X);
        }
        Assert.True(carrier.Object.Forward.X < -0.95f, $"{carrier.Object.Forward}");
        Assert.True(carrier.Position.X < farthest - 5, $"{carrier.Position.X} of {farthest}");
        Assert.True(carrier.HasBall);
        Assert.True(fastest < 700, $"He spins by {fastest} degrees a second.");
    }

    /// <summary>He needn't finish his turn first.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void A_player_who_is_turning_round_with_the_ball_follows_a_new_direction(int side)
    {
        using var game = Two(out var carrier, out _);
        game.GiveBall(carrier);
        game.Play(carrier);
        Run(Vector3.UnitX, 60);
        // Ten frames are too few for half a turn: even at 700 degrees a second he would get to
        // about 117 degrees. So the new direction reaches him in the middle of it.
        Run(-Vector3.UnitX, 10);
        var from = carrier.Position;
        Run(side * Vector3.UnitZ, 30);
        // Multiplying by side makes the way positive for both directions, so one limit serves
        // both.
        Assert.True(side * (carrier.Position - from).Z > 2.5f, $"{carrier.Position - from}");

        void Run(Vector3 way, int frames)
        {
            for (int i = 0; i < frames; i++)
            {
                carrier.Controller!.InputRunTowards(way, allowSprint: false);
                game.Run(1);
            }
        }
    }

    /// <summary>A player who has just been tackled is not challenged again: for a second, and after a slide until he is back on his feet.</summary>
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2.5f)]
    public void Tackled_players_do_not_block_others(bool slide, float seconds)
    {
        using var game = Two(out var played, out _);
        var body = ((NewPlayerController)played.Controller!).PlayerCollider!;
        played.SetIsTackled();
        played.Controller.Stagger(slide);
        // The two checks enclose the moment when the collider comes back. For one second they are
        // at frames 56 and 64, for 2.5 seconds at 146 and 154.
        game.Run((int)(seconds * 60) - 4);
        Assert.False(body.Enabled);
        game.Run(8);
        Assert.True(body.Enabled);
    }

    /// <summary>His head is far ahead of his feet.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_loses_his_balance_keeps_clear_of_the_opponent_ahead(bool slide)
    {
        using var game = Two(out var played, out _);
        played.SetAngle(90);
        var winner = game.Defend(new Vector2(30, 0))[0]!;
        void Run(int frames, float pace)
        {
            for (int i = 0; i < frames; i++)
            {
                played.Controller!.RunTowards(Vector3.UnitX, allowSprint: false);
                winner.Controller!.RunTowards(pace * Vector3.UnitX, allowSprint: false);
                game.Run(1);
            }
        }

        // Both are already running when the tackle happens. The opponent is then put 2.3 ahead,
        // whatever gap the run has left.
        Run(40, 0.5f);
        winner.SetPosition(played.Position + 2.3f * Vector3.UnitX, useDefaultY: true);
        played.SetIsTackled();
        played.Controller!.Stagger(slide);
        Figure his = played.Object.Need<Figure>(), theirs = winner.Object.Need<Figure>();
        float nearest = float.PositiveInfinity;
        for (int frame = 0; frame < 60; frame++)
        {
            // Both are still steered the same way, the tackled player at full pace and the
            // opponent at half, so the steering itself would close the gap.
            Run(1, 0.5f);
            nearest = Math.Min(nearest, Vector3.Distance(his.PlaceOf(Bone.Head), theirs.PlaceOf(Bone.Chest)));
        }
        Assert.True(nearest > 1.5f, $"{nearest}");
    }

    /// <summary>
    /// The direction is given once, just before the trick, and not renewed, so the trick itself has
    /// to keep it. A dot product above 0.6 means that he faces within about 53 degrees of it.
    /// </summary>
    [Theory]
    [InlineData(90)]
    [InlineData(-45)]
    public void A_trick_goes_where_the_player_is_steered(float aside)
    {
        using var game = Two(out var played, out _);
        game.GiveBall(played);
        for (int i = 0; i < 6; i++)
        {
            played.SetAngle(90);
            var way = Vector3.Transform(Vector3.UnitX, Geometry.Yaw(aside));
            played.Controller!.InputRunTowards(way, allowSprint: false);
            played.SpecialMove();
            game.Run(75);
            Assert.True(Vector3.Dot(played.Object.Forward, way) > 0.6f, $"He faces {played.Object.Forward} instead of {way}.");
            // A trick is refused right after another one, so the next round has to wait.
            game.Run(60);
        }
    }

    [Fact]
    public void A_trick_hardly_slows_a_run()
    {
        using var game = Two(out var played, out _);
        game.GiveBall(played);
        float Run(int frames)
        {
            float from = played.Position.X;
            for (int i = 0; i < frames; i++)
            {
                played.Controller!.InputRunTowards(Vector3.UnitX, allowSprint: false);
                game.Run(1);
            }
            return played.Position.X - from;
        }

        for (int i = 0; i < 8; i++)
        {
            played.SetPosition(default, useDefaultY: true);
            // Half the way of two seconds is the usual way of one, which makes it comparable with
            // the second that follows.
            float usual = Run(120) / 2;
            played.SpecialMove();
            // If the trick had been refused, the next second would be a plain run and the
            // comparison would prove nothing.
            Assert.True(played.IsLocked);
            float way = Run(60);
            Assert.True(way > 0.85f * usual, $"{way} instead of {usual}");
        }
    }

    [Fact]
    public void A_trick_can_be_steered_until_it_ends()
    {
        using var game = Two(out var played, out _);
        game.GiveBall(played);
        game.Hold(Key.L, 3);
        game.Run(8);
        // The trick must be under way before the key is pressed, or this would test an ordinary
        // turn.
        Assert.True(played.Controller!.IsSpecialMove);
        game.Press(Key.W);
        game.Run(40);
        Assert.True(played.Object.Forward.Z > 0.9f, $"{played.Object.Forward}");
    }

    [Fact]
    public void No_trick_is_played_twice_in_a_row_nor_at_once_after_another()
    {
        using var game = Two(out var played, out _);
        game.GiveBall(played);
        var tricks = new HashSet<int>();
        int last = -1;
        for (int i = 0; i < 12; i++)
        {
            played.SpecialMove();
            Assert.True(played.IsLocked);
            // The number that the animator was given tells which trick was chosen.
            int trick = played.Object.Need<Engine.Animation.Animator>().Parameters[PlayerParameters.TrickNumber];
            Assert.NotEqual(last, trick);
            tricks.Add(last = trick);
            game.RunUntil(() => !played.IsLocked);
            // Asked for again as soon as the lock ends, a trick must be refused. The 62 frames
            // afterwards must be enough for the next round's trick to be accepted.
            played.SpecialMove();
            Assert.False(played.IsLocked);
            game.Run(62);
        }
        // Two tricks in turn would pass the check for repeats, so at least four different ones
        // must appear in the twelve rounds.
        Assert.True(tricks.Count > 3);
    }

    /// <summary>He was still running to where his team's shot might have come loose.</summary>
    [Theory]
    [InlineData(null, true)]
    [InlineData(Key.D, false)]
    public void The_users_player_leaves_a_goalkeeper_who_holds_the_ball_unless_he_is_steered(Key? steers, bool leaves)
    {
        using var game = new Kickabout(swipe: false, new Vector2(75, 5));
        game.ComeOut(new(92, 0));
        game.Opponent!.GiveBall(game.Ball, toHands: true);
        var man = game.Friends[0]!;
        // This order would take him right up to the goalkeeper. With no key pressed he has to drop
        // it and go back from 75 to below 70.
        man.Controller!.MovePlayerTo(new(93, 0, 2), allowSprint: false, isDirection: false);
        if (steers is { } key) game.Press(key);
        game.Run(90);
        Assert.Equal(leaves, man.Position.X < 70);
    }
}
