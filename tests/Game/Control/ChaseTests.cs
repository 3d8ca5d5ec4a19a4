using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale.Tests;

/// <summary>Holding the key or the mouse, or tapping an opponent, wins the ball.</summary>
public class ChaseTests
{
    [Theory]
    [InlineData(InputDevice.Keyboard)]
    [InlineData(InputDevice.Mouse)]
    [InlineData(InputDevice.Touch)]
    public void Holding_the_key_chases_the_opponent_on_the_ball_and_wins_it(InputDevice by)
    {
        using var game = new Kickabout(swipe: by != InputDevice.Keyboard, new Vector2(0, 0));
        var carrier = game.Oppose(new(14, 3));
        if (by == InputDevice.Keyboard) game.Press(Key.K);
        else game.Touch(by == InputDevice.Mouse ? 0 : 3, TouchPhase.Began, new(700, 400));
        game.RunUntil(() => !carrier.HasBall);
    }

    /// <summary>The opponents are about to bring the ball back into play, or their goalkeeper still has it in his hands.</summary>
    [Theory]
    [InlineData(InputDevice.Keyboard, false)]
    [InlineData(InputDevice.Keyboard, true)]
    [InlineData(InputDevice.Mouse, false)]
    [InlineData(InputDevice.Mouse, true)]
    public void A_chase_may_be_ordered_before_the_ball_can_be_won(InputDevice by, bool isKeepers)
    {
        using var game = new Kickabout(swipe: by == InputDevice.Mouse, new Vector2(0, 0));
        game.ComeOut(new(40, 0));
        var keeper = game.Opponent!;
        var carrier = game.Defend(new Vector2(14, 3))[0]!;
        if (isKeepers) keeper.GiveBall(game.Ball, toHands: true);
        else game.Stop(true);
        if (by == InputDevice.Keyboard) game.Press(Key.K);
        else game.Touch(0, TouchPhase.Began, new(700, 400));
        game.Run(75);
        game.GiveBall(carrier);
        game.Stop(false);
        game.RunUntil(() => !carrier.HasBall);
    }

    [Fact]
    public void A_sprint_may_be_ordered_before_play_begins()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Stop(true);
        game.Press(Key.L);
        game.Press(Key.D);
        game.Run(5);
        game.Stop(false);
        game.RunUntil(() => game.Friends[0]!.Controller!.IsSprinting, 60);
    }

    /// <summary>At the same pace he would run behind the dribbler until another player stops him.</summary>
    [Theory]
    [InlineData(InputDevice.Keyboard)]
    [InlineData(InputDevice.Touch)]
    public void Holding_the_key_catches_an_opponent_who_runs_away_with_the_ball(InputDevice by)
    {
        using var game = new Kickabout(swipe: false, new Vector2(-60, 0));
        var carrier = game.Oppose(new(-56, 1));
        if (by == InputDevice.Keyboard) game.Press(Key.K);
        else game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.ShootButton.Face));
        carrier.Controller!.SetMaxSpeed(0.9f);
        int frames = 0;
        for (; carrier.HasBall && frames < 300; frames++)
        {
            carrier.Controller.MovePlayerTo(new(90, 0, 0), allowSprint: false, isDirection: false);
            game.Run(1);
        }
        Assert.True(frames < 200, $"{frames} frames");
    }

    /// <summary>He is right behind a dribbler who runs as fast as he does with the ball, draws level with him and takes it.</summary>
    [Fact]
    public void A_chase_from_behind_soon_wins_the_ball()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-43, 0));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(-40, 0)));
        game.Press(Key.D);
        Dribble(() => Vector3.Distance(man.Position, default) < 20, 240);
        game.Release(Key.D);
        game.Press(Key.K);
        Dribble(() => man.HasBall, 90);

        void Dribble(Func<bool> ends, int most) => game.RunUntil(() =>
        {
            dribbler.Controller!.MovePlayerTo(dribbler.Position + 20 * Vector3.UnitX, allowSprint: false, isDirection: false);
            return ends();
        }, most);
    }

    /// <summary>A dribbler at full speed comes closer from the side. Until the ball is as close as possible, he would have run past it.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void A_chaser_does_not_run_past_a_ball_within_his_reach(float ahead)
    {
        using var game = new Kickabout(swipe: true, new Vector2(-60, 12));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(-60, 0)));
        game.Press(Key.D);
        game.Press(Key.L);
        Dribble(0, () => false, 90);
        game.Release(Key.D);
        game.Release(Key.L);
        man.SetPosition(dribbler.Position + new Vector3(ahead, 0, 9), useDefaultY: true);
        game.Press(Key.K);
        Dribble(-33, () => man.Position.Z - dribbler.Position.Z < 4.6f, 60);
        Assert.InRange(Dribble(-4, () => man.State == PlayerState.Tackling, 60), 0, 18);

        int Dribble(float yaw, Func<bool> ends, int most)
        {
            int frames = 0;
            for (; frames < most && !ends(); frames++)
            {
                dribbler.Controller!.InputRunTowards(Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw)), allowSprint: true);
                dribbler.Controller.UpdateSprint(true);
                game.Run(1);
            }
            return frames;
        }
    }

    /// <summary>The dribbler keeps turning away from him, so that most tackles come too late.</summary>
    [Fact]
    public void A_chaser_keeps_trying_as_long_as_he_is_next_to_the_ball()
    {
        using var game = new Kickabout(swipe: false, new Vector2(-61, 4));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(-60, 0)));
        float yaw = 0;
        game.Press(Key.D);
        Dribble(30);
        dribbler.SetPosition(man.Position + new Vector3(1, 0, -4), useDefaultY: true);
        game.Release(Key.D);
        game.Press(Key.K);
        Assert.InRange(Dribble(200), 0, 40);

        int Dribble(int frames)
        {
            int idle = 0, longest = 0;
            for (; frames > 0; frames--, yaw += 1.5f)
            {
                dribbler.Controller!.RunTowards(Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw)), allowSprint: false);
                game.Run(1);
                idle = dribbler.HasBall && man.State != PlayerState.Tackling && Vector3.Distance(man.Position, game.Ball.Position) < 4.5f ? idle + 1 : 0;
                longest = Math.Max(longest, idle);
            }
            return longest;
        }
    }

    /// <summary>The user runs at a dribbler with the key held, sees the ring light up, lets go and taps.</summary>
    [Theory]
    [InlineData(-14, 0)]
    [InlineData(-8, 8)]
    public void A_player_who_runs_in_with_the_key_held_leaves_the_user_time_to_tap_when_the_ring_lights_up(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(default));
        game.Press(Key.K);
        for (int since = 0; since < 15;)
        {
            dribbler.Controller!.RunTowards(-Vector3.UnitX, allowSprint: false);
            game.Run(1);
            if (since > 0 || game.Hands.Chases.HasChance) since++;
            Assert.NotEqual(PlayerState.Tackling, man.State);
        }
        game.Release(Key.K);
        game.Run(1);
        game.Hold(Key.K, 4);
        game.RunUntil(() => man.HasBall, 40);
    }

    /// <summary>The user still holds the key for tackles when he taps the one for a slide, just before his player would lunge by himself.</summary>
    [Fact]
    public void A_player_who_chases_a_dribbler_slides_at_once_when_the_user_orders_it()
    {
        int slides = 0;
        for (int after = 10; after < 50; after += 2)
        {
            using var game = new Kickabout(swipe: false, new Vector2(-14, 6));
            var (man, dribbler) = (game.Friends[0]!, game.Oppose(default));
            game.Press(Key.K);
            Dribble(after);
            if (!man.CanSlideAtBall || !man.Controller!.CanTackle) continue;
            game.Press(Key.L);
            Dribble(4);
            game.Release(Key.L);
            Dribble(4);
            Assert.True(man.Controller.IsSlideFull(), $"Pressed after {after} frames, he doesn't slide.");
            slides++;

            void Dribble(int frames)
            {
                for (; frames > 0; frames--)
                {
                    dribbler.Controller!.RunTowards(-Vector3.UnitX, allowSprint: false);
                    game.Run(1);
                }
            }
        }
        Assert.NotEqual(0, slides);
    }

    /// <summary>He comes running while the dribbler turns back. The held key means the ball, not the way to where the dribbler was heading.</summary>
    [Theory]
    [InlineData(8, 12, 180)]
    [InlineData(12, 12, 240)]
    public void A_chase_closes_in_on_a_dribbler_who_turns(float x, float z, float back)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        var (man, dribbler) = (game.Friends[0]!, game.Oppose(new(0, 0)));
        dribbler.SetAngle(60);
        game.Run(20);
        game.Press(Key.S);
        game.Press(Key.L);
        Dribble(-30, () => false, 20);
        game.Press(Key.K);
        Assert.InRange(Dribble(back, () => man.State == PlayerState.Tackling, 60), 10, 50);

        int Dribble(float yaw, Func<bool> ends, int most)
        {
            int frames = 0;
            for (; frames < most && !ends(); frames++)
            {
                dribbler.Controller!.RunTowards(Vector3.Transform(Vector3.UnitX, Geometry.Yaw(yaw)), allowSprint: false);
                game.Run(1);
            }
            return frames;
        }
    }

    /// <summary>A tackle would come too late: the opponent is already playing the ball past him.</summary>
    [Fact]
    public void A_presser_often_gets_a_leg_to_a_pass_next_to_him()
    {
        int stopped = 0;
        for (int i = 0; i < 16; i++)
        {
            using var game = new Kickabout(swipe: false, new Vector2(0, 0));
            var passer = game.Oppose(new(7, 0));
            passer.SetAngle(-90);
            for (int drawn = 0; drawn < i; drawn++) _ = Chance.Value;
            game.Press(Key.K);
            game.Run(4);
            passer.PassBall(new Vector3(-30, 0, i % 2 == 0 ? 20 : -20));
            game.RunUntil(() => !passer.HasBall, 60);
            game.Run(20);
            if (game.Ball.Position.X > -4) stopped++;
        }
        Assert.True(stopped >= 11, $"{stopped} of 16");
    }

    /// <summary>The pass comes right at him: from behind at the height of his head, or past another opponent, who leaves it to its receiver.</summary>
    [Theory]
    [InlineData(-36, -8, 21, 4.5f, 40, -1)]
    [InlineData(38, 1, -5.5f, -1, 4, 1)]
    public void The_key_for_the_ball_does_not_take_him_out_of_the_way_of_a_pass(float x, float z, float toX, float toZ, float other, float faces)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var opponents = game.Defend(new(x, z), new(toX, toZ), new(other, -2));
        game.Friends[0]!.Controller!.LookAt(faces * opponents[0]!.Position);
        game.GiveBall(opponents[0]!);
        opponents[0]!.Controller!.LookAt(default);
        game.Run(20);
        opponents[0]!.PassBall(opponents[1], overridePassPosition: true, opponents[1]!.Position, 1);
        game.RunUntil(() => game.Kicks.Count > 0);
        game.Run(3);
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.HasOwner);
        Assert.Same(game.Friends[0], game.Ball.Owner);
    }

    [Fact]
    public void A_finger_still_held_wins_the_ball_back()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var opponent = game.Oppose(new(8, 0));
        game.Touch(0, TouchPhase.Began, game.OnScreen(new(4, 0, 12)));
        for (int i = 0; i < 2; i++)
        {
            game.RunUntil(() => game.Friends[0]!.HasBall, 600);
            game.Run(20);
            game.GiveBall(opponent);
        }
    }

    /// <summary>He has been tackled, and the ball rolls free.</summary>
    [Fact]
    public void A_player_who_has_been_robbed_soon_runs_after_the_ball()
    {
        using var game = new Kickabout(swipe: false, new(0, 0), new(-40, 0));
        var man = game.Friends[0]!;
        game.Rob(man);
        game.Press(Key.K);
        game.Run(3);
        Assert.Same(man, game.Played);
        Assert.InRange(game.RunUntil(() => man.Controller!.CanUpdateMovement), 15, 30);
        game.RunUntil(() => man.HasBall, 48);
    }

    /// <summary>Otherwise, four opponents could hardly take the ball from a user who does nothing else.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_robbed_player_only_has_the_ball_back_at_once_if_the_user_presses_anew(bool pressesAnew)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var (man, thief, grass) = (game.Friends[0]!, game.Oppose(new(20, 0)), new Vector2(640, 600));
        game.Touch(0, TouchPhase.Began, grass);
        game.Run(2);
        game.GiveBall(man);
        game.Run(40);
        thief.SetPosition(man.Position + 2 * man.Object.Forward, useDefaultY: true);
        thief.SetTackleTarget(man);
        thief.FinishTackling(slide: false);
        Assert.False(man.HasBall);
        thief.SetPosition(new(60, 0, 40), useDefaultY: true);
        if (pressesAnew)
        {
            game.Touch(0, TouchPhase.Ended, grass);
            game.Run(4);
            game.Touch(0, TouchPhase.Began, grass);
        }
        Assert.Equal(pressesAnew, game.RunUntil(() => man.HasBall, 180) < 100);
    }

    /// <summary>
    /// With the key held, he does not wait until the ball is down, even if a team-mate has kicked or deflected it or the user still steers away.
    /// </summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(false, false, true)]
    public void The_chase_begins_while_the_ball_is_in_the_air(bool isDeflected, bool steersAway, bool isOwn = false)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(80, 15));
        var (man, landing) = (game.Friends[0]!, new Vector3(15, 0, 15));
        var passer = isOwn ? game.Friends[1]! : game.Oppose(new(60, 15));
        if (isOwn) game.GiveBall(passer);
        game.Play(man);
        passer.PassBall(landing);
        game.RunUntil(() => game.Kicks.Count > 0);
        if (isDeflected)
        {
            var flight = game.Ball.Velocity;
            game.Ball.BounceOffBody(game.Friends[1]!);
            game.Ball.Object.Need<Body>().Velocity = flight;
            game.Ball.Movement.UpdateTargetPosition();
        }
        float before = Vector3.Distance(man.Position, game.Ball.Target);
        if (steersAway) game.Press(Key.S);
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.CanBeFocused);
        Assert.True(Vector3.Distance(man.Position, game.Ball.Target) < before - 4, $"{man.Position}, {game.Ball.Target}");
    }

    /// <summary>He runs to where he can meet a ball that rolls past, not to where it is.</summary>
    [Theory]
    [InlineData(14, 8, -14, 72)]
    [InlineData(10, 10, -20, 60)]
    public void A_chase_cuts_off_a_rolling_ball(float x, float z, float speed, int most)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        game.Roll(new(x, z), new(0, speed));
        game.Press(Key.K);
        game.RunUntil(() => game.Friends[0]!.HasBall, most);
    }

    /// <summary>
    /// It rolls or bounces towards him, past him or away from him, and he may also hold the sprint key. If he misses it, he needs much longer.
    /// </summary>
    [Theory]
    [InlineData(20, 3, -14, 0, 0, 54)]
    [InlineData(20, 3, -14, 14, 0, 47)]
    [InlineData(14, -8, -4, 8, 16, 50)]
    [InlineData(9, 4, 10, 12, 0, 70)]
    [InlineData(-16, 5, 18, 8, 0, 46)]
    [InlineData(14, 6, -39, 0, -6, 36)]
    [InlineData(-12, 2, 34, 8, 8, 40)]
    [InlineData(-8, 10, 33, 0, -3, 52)]
    public void A_chase_takes_the_ball_at_the_first_attempt(float x, float z, float speedX, float up, float speedZ, int most)
    {
        foreach (bool sprints in (bool[])[false, true])
        {
            using var game = new Kickabout(swipe: false, new Vector2(0, 0));
            game.Roll(new(x, z), new(speedX, speedZ));
            game.Ball.Object.Need<Body>().Velocity = new(speedX, up, speedZ);
            game.Ball.Movement.UpdateTargetPosition();
            game.Press(Key.K);
            if (sprints) game.Press(Key.L);
            game.RunUntil(() => game.Friends[0]!.HasBall, most);
        }
    }

    /// <summary>
    /// An opponent has headed it on, and it is faster than he is. If he only ran to where it passes him, he would be too late there, and then always behind it.
    /// </summary>
    [Fact]
    public void A_chase_stays_ahead_of_a_ball_that_is_too_fast()
    {
        using var game = new Kickabout(swipe: false, new Vector2(52.4f, -18.8f));
        var man = game.Friends[0]!;
        man.SetAngle(250);
        game.Roll(new(77.8f, -9.4f), new(-27, -34));
        game.Ball.SetPosition(game.Ball.Position with { Y = 6.7f });
        game.Ball.Object.Need<Body>().Velocity = new(-27, 0, -34);
        game.Ball.Movement.UpdateTargetPosition();
        game.Opponent!.SetPosition(new(64, 0, -18.5f), useDefaultY: true);
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall || !PitchSize.Contains(game.Ball.Position));
        Assert.True(man.HasBall);
    }

    /// <summary>It rolls towards the touchline, and he could also run to where it would be later.</summary>
    [Theory]
    [InlineData(-1, 50, -10, 49, 16, 23)]
    [InlineData(-17, 60, -16, 52, -19, 18)]
    public void A_chase_reaches_the_ball_before_it_leaves_the_pitch(float x, float z, float ballX, float ballZ, float speedX, float speedZ)
    {
        using var game = new Kickabout(swipe: false, new Vector2(x, z));
        game.Roll(new(ballX, ballZ), new(speedX, speedZ));
        game.Press(Key.K);
        game.RunUntil(() => game.Friends[0]!.HasBall || !PitchSize.Contains(game.Ball.Position));
        Assert.True(game.Friends[0]!.HasBall);
    }

    /// <summary>A ball from high up takes its time. He takes it with his head, and doesn't run past the place where it lands.</summary>
    [Theory]
    [InlineData(-12, -8)]
    [InlineData(14, 1)]
    [InlineData(20, 3)]
    [InlineData(0, 12)]
    [InlineData(6, 0, 20)]
    public void A_chase_is_there_when_a_high_ball_comes_down(float x, float z, int framesTheOtherWay = 0)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = FlyHigh(game, new(x, 0, z));
        game.Hold(Key.A, framesTheOtherWay);
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall || game.Ball.CanBeFocused);
        Assert.True(man.HasBall);
        Assert.InRange(game.Ball.Position.Y, 4, 6);
    }

    /// <summary>He can't be there before the opponent who waits for the ball, so he stays between him and the goal.</summary>
    [Fact]
    public void A_chase_that_comes_too_late_leads_to_the_ring()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = FlyHigh(game, new(4, 0, 32));
        var opponent = game.Opponent!;
        opponent.SetPosition(game.Ball.Target, useDefaultY: true);
        opponent.SetIsPasee();
        opponent.Controller!.LockOnBall(true);
        game.Ball.UpdateTargetMarker();
        game.Press(Key.K);
        game.Run(30);
        var toRing = game.Ball.BallTargetMarker!.WorldPosition - ((NewPlayerController)man.Controller!).Destination!.Value;
        Assert.InRange(toRing.X, 3, 6);
        Assert.InRange(toRing.Z, -1, 1);
    }

    /// <summary>It lands before he can be there, but no opponent is near.</summary>
    [Fact]
    public void A_chase_runs_on_to_a_long_ball_that_nobody_waits_for()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = FlyHigh(game, new(0, 0, 45));
        game.Press(Key.K);
        game.Run(90);
        Assert.InRange(man.Position.Z, 0, 28);
    }

    /// <summary>The user only presses the key shortly before the striker takes the ball down and turns towards the goal.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(14)]
    public void A_chase_that_comes_too_late_for_a_long_ball_does_not_run_past_the_striker(float behind)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = FlyHigh(game, default);
        var striker = game.Opponent!;
        game.Run(1);
        striker.SetPosition(game.Ball.DropsTo(5.3f)!.Value.Place, useDefaultY: true);
        man.SetPosition(striker.Position - new Vector3(behind, 0, -3), useDefaultY: true);
        striker.SetIsPasee();
        striker.Controller!.LockOnBall(true);
        game.RunUntil(() => game.Ball.TheirMeeting is { Seconds: < 0.7f });
        game.Press(Key.K);
        for (int frame = 0; frame < 70; frame++)
        {
            game.Run(1);
            if (game.Ball.HasOwner) striker.Controller.MovePlayerTo(new(-90, 0, 0), allowSprint: false, isDirection: false);
            Assert.True(man.Position.X < striker.Position.X - 1, $"{frame}: {man.Position}, {striker.Position}");
        }
    }

    /// <summary>He has run ahead of the ball, or from the side, and an opponent comes as well. Just before he heads it, he looks at it.</summary>
    [Theory]
    [InlineData(8, 0)]
    [InlineData(5, 5)]
    [InlineData(0, -8)]
    public void Under_a_high_ball_he_does_not_turn_his_back_on_it(float x, float z)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = FlyHigh(game, new(x, 0, z));
        game.Defend(new Vector2(game.Ball.Target.X - 12, game.Ball.Target.Z));
        game.Press(Key.K);
        game.RunUntil(() => game.Ball.Velocity.Y < 0 && game.Ball.Position.Y < 8);
        Assert.True(Vector3.Dot(man.Object.Forward, game.Ball.Velocity) < 0);
        game.RunUntil(() => man.HasBall, 60);
    }

    /// <summary>An opponent comes to meet a low pass. The user's player follows him instead of running to where it was aimed.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_chaser_does_not_back_off_from_the_receiver_of_a_pass(bool byMouse)
    {
        using var game = new Kickabout(swipe: byMouse, new Vector2(-9, 0));
        var opponents = game.Defend(new(28, 28), new(0, 0));
        var (man, passer, receiver) = (game.Friends[0]!, opponents[0]!, opponents[1]!);
        game.GiveBall(passer);
        if (byMouse) game.Touch(0, TouchPhase.Began, game.OnScreen(passer.Position));
        else game.Press(Key.K);
        game.Run(10);
        passer.PassBall(receiver, overridePassPosition: true, receiver.Position);
        game.RunUntil(() => game.Kicks.Count > 0);
        receiver.Controller!.LockOnBall(true);
        game.RunUntil(() => receiver.HasBall);
        Assert.InRange(Vector3.Distance(man.Position, receiver.Position), 0, 5);
    }

    /// <summary>A high ball that lands this far from the user's player, after almost two seconds.</summary>
    private static SoccerPlayer FlyHigh(Kickabout game, Vector3 from)
    {
        var man = game.Friends[0]!;
        game.Roll(new(60, 0), new(-45, 0));
        game.Ball.Object.Need<Body>().Velocity = new(-45, 32, 0);
        game.Ball.Movement.UpdateTargetPosition();
        man.SetPosition(game.Ball.Target + from, useDefaultY: true);
        return man;
    }

    /// <summary>He has chased the ball until it was almost his.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Letting_go_of_a_chase_just_before_the_ball_arrives_still_takes_it(bool steersAway)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Roll(new(12, 9), new(0, -16));
        game.Hold(Key.K, 20);
        if (steersAway) game.Press(Key.A);
        game.Run(60);
        Assert.Equal(!steersAway, man.HasBall);
    }

    /// <summary>The user only holds the key for the chase, also once he has the ball. An opponent stands next to him.</summary>
    [Theory]
    [InlineData(90)]
    [InlineData(-90)]
    public void A_key_still_held_from_the_chase_keeps_the_ball_and_waits_for_the_user(float faces)
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var man = game.Friends[0]!;
        man.SetAngle(faces);
        game.Roll(new(-12, 4), default);
        game.Defend(new Vector2(-15, 6));
        game.Press(Key.K);
        game.RunUntil(() => man.HasBall, 120);
        var won = man.Position;
        game.Run(180);
        float away = Vector3.Distance(man.Position, won), apart = Vector3.Distance(man.Position, game.Opponent!.Position);
        Assert.True(man.HasBall && away is > 1 and < 8 && apart > Vector3.Distance(won, game.Opponent.Position),
            $"{away} from there, {apart} from the opponent");
        game.Press(Key.D);
        game.Run(60);
        Assert.False(man.Controller!.IsSprinting);
        Assert.Empty(game.Kicks);
    }

    /// <summary>The ball was rolling towards the goal line, and an opponent has taken it. Nobody wants to run on to where it would have been.</summary>
    [Fact]
    public void A_chase_that_is_over_takes_nobody_into_the_net()
    {
        using var game = new Kickabout(swipe: false, new Vector2(70, 0));
        var man = game.Friends[0]!;
        game.Roll(new(84, 0), new(14, 0));
        game.Press(Key.K);
        game.Run(30);
        game.Release(Key.K);
        game.Run(3);
        var place = game.Ball.Position;
        game.Oppose(new(place.X, place.Z + 3));
        float from = man.Position.X;
        game.Run(90);
        Assert.True(man.Position.X < from + 6, $"{from} to {man.Position.X}");
    }

    /// <summary>One tap on the opponent is enough: the player chases him until the ball is won.</summary>
    [Fact]
    public void Tapping_the_opponent_on_the_ball_wins_it()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(-30, 10));
        var carrier = game.Oppose(new(14, 3));
        game.Tap(Kickabout.ChestOf(carrier));
        game.RunUntil(() => !carrier.HasBall);
        Assert.Same(game.Friends[0], game.Played);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(4)]
    public void A_tap_at_an_opponent_or_just_next_to_him_sends_the_player_who_is_close(float beside)
    {
        using var game = new Kickabout(swipe: true, new(60, 0), new(10, 12));
        var carrier = game.Oppose(new(20, 0));
        game.Tap(carrier.Position - new Vector3(0, 0, beside));
        game.RunUntil(() => !carrier.HasBall);
        Assert.Same(game.Friends[1], game.Played);
    }

    [Fact]
    public void A_tap_between_the_dribbler_and_a_team_mate_means_the_dribbler()
    {
        using var game = new Kickabout(swipe: true, new(10, 0), new(20, 8));
        var carrier = game.Oppose(new(20, 0));
        game.Tap(carrier.Position + new Vector3(0, 0, 4.5f));
        game.RunUntil(() => !carrier.HasBall);
    }

    /// <summary>His own man stands right behind the dribbler, and another one is even nearer to the tap.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(2, 1)]
    public void In_a_crowd_a_tap_means_the_player_nearest_to_it(float beside, int played)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new Vector2(9, 0));
        var opponent = game.Oppose(new(7, 0));
        game.Run(30);
        game.Tap(opponent.Position + new Vector3(beside, 2.7f, 0));
        game.Run(1);
        Assert.Same(game.Friends[played], game.Played);
        Assert.Equal(played == 0, game.Hands.IsChasing);
    }

    /// <summary>The dribbler passes just when the user clicks him, and a team-mate stands next to him.</summary>
    [Fact]
    public void A_click_on_a_dribbler_who_passes_at_that_moment_does_not_mean_a_team_mate()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new Vector2(9, 0));
        var opponent = game.Oppose(new(7, 0));
        game.Run(30);
        var chest = game.OnScreen(Kickabout.ChestOf(opponent));
        opponent.PassBall(new(-20, 0, 10), 0.5f);
        game.RunUntil(() => !opponent.HasBall);
        game.Touch(0, TouchPhase.Began, chest);
        game.Run(3);
        game.Touch(0, TouchPhase.Ended, chest);
        game.Run(1);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>With the mouse, the user clicks a dribbler, holds the button to run at him, and clicks him again for the tackle.</summary>
    [Fact]
    public void Holding_the_mouse_between_two_clicks_is_not_mashing()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var opponent = game.Oppose(new(30, 0));
        game.Tap(opponent.Position);
        var grass = game.OnScreen(new(10, 0, 20));
        game.Touch(0, TouchPhase.Began, grass);
        game.Run(25);
        game.Touch(0, TouchPhase.Ended, grass);
        game.Run(1);
        game.Tap(opponent.Position);
        Assert.True(game.Hands.Chases.IsTimed);
    }

    /// <summary>Next to the dribbler, he would lunge at him, but the press may still be a click that means another player.</summary>
    [Theory]
    [InlineData(25, true)]
    [InlineData(8, false)]
    public void During_a_press_on_the_grass_he_already_runs_towards_an_opponent_farther_away(float away, bool runs)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        game.Oppose(new(away, 0));
        game.Touch(0, TouchPhase.Began, game.OnScreen(new(-5, 0, 20)));
        game.Run(8);
        Assert.Equal(runs, game.Friends[0]!.IsFocusing);
    }

    /// <summary>His own man is already next to the dribbler, so he doesn't want the one right behind him.</summary>
    [Fact]
    public void In_a_duel_a_tap_on_the_dribbler_is_a_tackle_although_a_team_mate_is_nearer_to_it()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new Vector2(6, 0));
        var opponent = game.Oppose(new(4, 0));
        game.Run(30);
        game.Tap(opponent.Position + new Vector3(1.5f, 2.7f, 0));
        game.RunUntil(() => game.Friends[0]!.State == PlayerState.Tackling, 20);
        Assert.Same(game.Friends[0], game.Played);
    }

    /// <summary>He is still stumbling after a tackle that has missed, and the dribbler runs as fast as he does.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_tap_next_to_the_dribbler_is_a_lunge_as_soon_as_he_can(bool byKey)
    {
        using var game = new Kickabout(swipe: !byKey, new Vector2(0, 0));
        var (man, carrier) = (game.Friends[0]!, game.Oppose(new(15, 0)));
        game.Run(25);
        man.Controller!.LookAt(carrier.Position);
        man.SetTackleTarget(carrier);
        man.TacklePlayer(slide: false);
        game.RunUntil(() => man.State != PlayerState.Tackling);
        Assert.False(man.Controller.CanTackle);
        GetAway();
        if (byKey) game.Hold(Key.K, 4);
        else game.Tap(Kickabout.ChestOf(carrier));
        game.RunUntil(() =>
        {
            GetAway();
            return man.State == PlayerState.Tackling;
        }, 50);

        void GetAway() => carrier.SetPosition(man.Position + new Vector3(5.5f, 0, 0), useDefaultY: true);
    }

    /// <summary>By the time the button is released, the camera has moved on.</summary>
    [Fact]
    public void A_click_on_a_running_opponent_begins_a_chase()
    {
        using var game = new Kickabout(swipe: true, new Vector2(-20, 0));
        var opponent = game.Oppose(new(20, 10));
        var seen = game.OnScreen(Kickabout.ChestOf(opponent));
        game.Touch(0, TouchPhase.Began, seen);
        game.Run(1);
        opponent.SetPosition(new(20, 0, 18), useDefaultY: true);
        game.Run(5);
        game.Touch(0, TouchPhase.Ended, seen);
        game.Run(30);
        Assert.True(PlayerInputManager.Instance!.IsChasing);
    }

    /// <summary>The tap changes the player, but he was already after the ball.</summary>
    [Fact]
    public void Tapping_the_grass_during_a_chase_goes_on_with_another_player()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(14, 30));
        var carrier = game.Oppose(new(22, 20));
        game.Tap(Kickabout.ChestOf(carrier));
        game.Run(5);
        game.Tap(new(-5, 0, -20));
        game.RunUntil(() => !carrier.HasBall);
    }
}
