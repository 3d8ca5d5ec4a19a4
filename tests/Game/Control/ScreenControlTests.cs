/*
 * Feeds simulated touches, mouse moves and keys to a small match and checks what the stick and the
 * buttons on the screen make of them: running, passes, shots, sprints and how strongly the
 * controls are drawn. Each test builds its own Kickabout, where the swipe flag decides between
 * gestures and separate buttons for passing and shooting. Input is given between frames, so Run or
 * RunUntil has to follow before its effect can be read from positions, Kicks or the Alpha of a
 * canvas; 60 frames are a second of play. Screen points mostly come from the controls themselves
 * through Middle or ToScreen, and GrassAt turns such a point into the place on the pitch behind
 * it. On the screen, right is positive X on the pitch and up is positive Z.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

/// <summary>The stick and the buttons on the screen, for mouse and fingers, and when input is blocked.</summary>
public class ScreenControlTests
{
    /// <summary>
    /// Follows one finger through touch, push, return to the middle, push and release, in both
    /// control modes. The finger must stay the same throughout, as the stick measures the push from
    /// where it came down.
    /// </summary>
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
        // The touch alone doesn't steer. The point (300, 200) becomes the middle of the stick, so
        // the push is still zero after 12 frames.
        Assert.True(player.Position.Length() < 0.1f);
        game.Touch(finger, TouchPhase.Moved, new(220, 200));
        game.Run(100);
        // The finger is now 80 pixels to the left of where it came down, which is a push towards
        // negative X. The range for Z below makes sure that the push isn't slanted.
        Assert.True(player.Position.X < -5, $"{player.Position}");
        Assert.InRange(player.Position.Z, -2, 2);
        // Released near the middle, as precisely as a finger can manage, he stops too.
        game.Touch(finger, TouchPhase.Moved, new(301, 202));
        game.Run(90);
        // Taken after 90 frames in which he may slow down. The comparison 30 frames later is
        // exact, so even a slow creep caused by the remaining offset of (1, 2) pixels would fail.
        var stopped = player.Position;
        game.Run(30);
        Assert.Equal(stopped, player.Position);
        game.Touch(finger, TouchPhase.Moved, new(300, 280));
        game.Run(60);
        // This time the finger is lifted while the stick is still pushed 80 pixels upwards, so it
        // is the release that has to stop him, not a return to the middle.
        game.Touch(finger, TouchPhase.Ended, new(300, 280));
        game.Run(90);
        stopped = player.Position;
        game.Run(30);
        Assert.Equal(stopped, player.Position);
    }

    /// <summary>
    /// Guards the response of the stick at half its travel: a push that isn't complete must already
    /// make him run, not just walk.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void He_runs_when_the_stick_is_pushed_halfway_to_its_ring(bool swipe)
    {
        using var game = new Kickabout(swipe, new Vector2(0, 0));
        var stick = Find.Any<UI.StickImage>()!;
        Vector2 middle = game.Middle(stick), edge = stick.Canvas!.ToScreen(new(stick.Width, stick.Height / 2), stick);
        game.Touch(0, TouchPhase.Began, middle);
        game.Run(1);
        game.Touch(0, TouchPhase.Moved, Vector2.Lerp(middle, edge, 0.5f));
        game.Run(60);
        // More than 3 units within a second, including the time he needs to start from standing.
        Assert.True(game.Friends[0]!.Position.X > 3, $"{game.Friends[0]!.Position}");
    }

    /// <summary>
    /// The stick belongs to the finger that touched it first, until that finger is lifted. Another
    /// one may come and go meanwhile without changing the push or ending it.
    /// </summary>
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
        // Without a real push, the comparison of the axes below would also hold for a stick that
        // rests at zero.
        Assert.True(push.X < -0.5f);

        game.Touch(4, TouchPhase.Began, new(350, 300));
        game.Run(2);
        game.Touch(4, TouchPhase.Ended, new(350, 300));
        game.Run(60);
        // The second finger has come down and gone again, and the axes must be exactly as before.
        // Had it taken over the stick, its release would have set them back or its position would
        // have changed them.
        Assert.Equal(push, stick.Axes);

        game.Touch(3, TouchPhase.Ended, new(220, 200));
        game.Run(60);
        Assert.False(stick.IsJoystickEvent());
    }

    /// <summary>One mouse cannot hold the stick and a button at once, so he keeps running while it moves from one to the other.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_mouse_steers_and_then_shoots_on_the_run(bool shoots)
    {
        // The team-mate stands at (0, 48), straight ahead in the direction of the run, so a pass
        // and a shot are both expected to go towards positive Z.
        using var game = new Kickabout(swipe: false, new Vector2(0, 0), new(0, 48));
        var runner = game.Friends[0]!;
        game.GiveBall(runner);
        Vector2 stick = game.Middle(Find.Any<UI.StickImage>()!), push = stick + new Vector2(0, 70);
        Vector2 button = game.Middle((shoots ? game.Hands.ShootButton : game.Hands.PassButton).Face);
        // A click in the direction he should run, without dragging.
        game.Touch(0, TouchPhase.Began, push);
        game.Run(60);
        game.Touch(0, TouchPhase.Ended, push);
        for (int i = 1; i <= 40; i++)
        {
            // The mouse travels without being pressed, a fortieth of the way per frame. The stick
            // has been released by then, so he has to keep his direction without it.
            game.Host.Input.ReportMouse(Vector2.Lerp(push, button, i / 40f));
            game.Run(1);
        }
        var there = runner.Position;
        game.Touch(0, TouchPhase.Began, button);
        game.Run(20);
        // 3 units in 20 frames are an average of 9 units per second. He can't have stopped for the
        // button or slowed down much.
        Assert.True(runner.Position.Z - there.Z > 3, $"{there} to {runner.Position}");
        game.Touch(0, TouchPhase.Ended, button);
        game.RunUntil(() => game.Kicks.Count > 0);
        // The kick must follow the run, which was steered up the screen, and not the way of the
        // mouse from the stick to the button.
        Assert.True(Kickabout.DegreesBetween(game.Kicks[0].Velocity, Vector3.UnitZ) < 5, $"{game.Kicks[0].Velocity}");
        // Moving back does not steer.
        game.Run(2);
        Assert.False(game.Hands.Joystick!.IsJoystickEvent());
    }

    /// <summary>He may win the ball at once, or have it already.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_mouse_that_is_held_on_the_pitch_no_longer_steers(bool hasBall)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var runner = game.Friends[0]!;
        // The loose ball at (5, -5) lies in the direction of the push below, right and down, so he
        // may win it while he is being steered.
        if (hasBall) game.GiveBall(runner);
        else game.Roll(new(5, -5), new(0, 0));
        var push = game.Middle(Find.Any<UI.StickImage>()!) + new Vector2(50, -50);
        game.Touch(0, TouchPhase.Began, push);
        game.Run(30);
        game.Touch(0, TouchPhase.Ended, push);
        game.Run(2);
        // The press on the ball replaces the earlier push. If that push lingered, he would go on
        // towards negative Z for these 80 frames and leave the limit checked below.
        game.Touch(0, TouchPhase.Began, game.OnScreen(game.Ball.Position));
        game.Run(80);
        Assert.True(runner.Position.Z > -8, $"{runner.Position}");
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
        // A brief key press between two uses of the mouse. It switches the kind of input, and the
        // stick has to be there again for the same screen point afterwards.
        game.Hold(Key.L, 3);
        game.Run(60);
        // Measured once he has come to rest, so the distance below is due to the second push and
        // not to what is left of the first.
        float from = runner.Position.X;
        Steer();
        Assert.True(runner.Position.X > from + 5, $"{from} to {runner.Position.X}");

        // Holds the mouse to the right of the stick for two seconds, then gives him one second to
        // stop.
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
        // In the second round the mouse already rests on the button while the key steers, as
        // nothing has moved it away since the first shot. That is the case in which a hidden
        // button would miss the press.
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
            // The kicks of both rounds add up, so there must be exactly one per press: 1 after the
            // first round, 2 after the second.
            Assert.Equal(shots, game.Kicks.Count);
        }
    }

    /// <summary>He has pushed the stick while the ball was on its way, and now the mouse holds the button for the sprint.</summary>
    [Fact]
    public void A_receiver_runs_where_the_mouse_has_pushed_the_stick()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(40, 0));
        var mate = game.Friends[1]!;
        game.Pass(40);
        Vector2 stick = game.Middle(Find.Any<UI.StickImage>()!), button = game.Middle(game.Hands.SwipeSpecialButton.Face);
        // A push of 6 frames upwards that is over before the ball arrives. The direction has to be
        // remembered, because the mouse then goes to the sprint button and the stick gets no more
        // input.
        game.Swipe(stick, stick + new Vector2(0, 60), 6);
        game.Touch(0, TouchPhase.Began, button);
        game.RunUntil(() => mate.HasBall);
        float from = mate.Position.Z;
        game.Run(60);
        // The pass came along X, so a gain of more than 6 units in Z can't be explained by simply
        // running on with the ball.
        Assert.True(mate.Position.Z > from + 6, $"{from} to {mate.Position.Z}");
    }

    /// <summary>A mouse can't hold the stick at the same time.</summary>
    [Theory]
    [InlineData(90)]
    [InlineData(-90)]
    public void Holding_only_the_sprint_button_wins_the_ball_and_runs_on_with_it(float faces)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        // An angle of 90 faces positive X, where he attacks, and -90 faces the other way. The ball
        // lies at (-12, 4), so he has it behind him in one case and ahead of him in the other.
        man.SetAngle(faces);
        game.Roll(new(-12, 4), default);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        game.RunUntil(() => man.HasBall, 120);
        float from = man.Position.X;
        game.Run(120);
        // He wins the ball near X = -12 and then has two seconds. More than 15 units towards
        // positive X means that he has turned to the goal and sprinted, whichever way he faced at
        // first.
        Assert.True(man.HasBall && man.Controller!.IsSprinting && man.Position.X > from + 15, $"{from} to {man.Position.X}");
    }

    /// <summary>The ball would soon be out of play. Unlike the key, the button can't be meant for a slide.</summary>
    [Fact]
    public void Holding_only_the_sprint_button_sends_him_after_a_loose_ball_at_once()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, -20));
        // The ball moves at 20 units per second, as (12, 16) is a 3-4-5 triangle times four, and
        // it rolls away from him towards the touchline.
        game.Roll(new(10, 0), new(12, 16));
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        // Four frames leave no time to wait and see whether the press is a short one; the chase
        // has to begin practically with the touch.
        game.Run(4);
        Assert.True(game.Hands.IsChasing);
        Assert.True(game.Friends[0]!.Controller!.IsSprinting);
    }

    /// <summary>The defenders are in the middle.</summary>
    [Fact]
    public void Holding_only_the_sprint_button_runs_down_the_wing()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 58));
        var man = game.Friends[0]!;
        game.GiveBall(man);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        game.RunUntil(() => man.Position.X > 50, 300);
        // He starts at Z = 58 and has advanced 50 units by now. Being still outside the width of
        // the penalty area means that he wasn't drawn to the middle on his way.
        Assert.True(man.Position.Z > PitchSize.PenaltyAreaWidth / 2);
    }

    /// <summary>Otherwise, the button alone would dribble through the whole defence.</summary>
    [Fact]
    public void Holding_only_the_sprint_button_does_not_lead_past_opponents()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var man = game.Friends[0]!;
        game.Defend(new Vector2(24, 2));
        game.GiveBall(man);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        game.RunUntil(() => man.Position.X > 18);
        Assert.InRange(man.Position.X, 18, 20);
        // At X = 18 the opponent at (24, 2) is 6 units ahead and 2 to the side. He must still be
        // on his starting line, with no detour around him.
        Assert.InRange(man.Position.Z, -0.5f, 0.5f);
    }

    /// <summary>He is facing a touchline, and the opponents defend in a line.</summary>
    [Fact]
    public void Holding_only_the_sprint_button_never_runs_across_the_pitch()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, -20));
        var man = game.Friends[0]!;
        // Four opponents at the same X, 12 units apart in Z, beginning straight ahead of him. A
        // search for a way around them would lead him along Z, across the pitch.
        game.Defend(new Vector2(18, -20), new(18, -8), new(18, 4), new(18, 16));
        man.SetAngle(0);
        game.GiveBall(man);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        game.Run(90);
        // He started with his face to the touchline, so more than 7 units in X within 90 frames
        // show that he has turned and gone forward in spite of the line in front of him.
        Assert.True(man.HasBall && man.Position.X > 7, $"{man.Position}");
    }

    /// <summary>The way to the goal leads past the opponent.</summary>
    [Fact]
    public void Holding_only_the_sprint_button_does_not_turn_the_player_towards_an_opponent()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 30));
        var man = game.Friends[0]!;
        game.Defend(new Vector2(14, 25));
        man.SetAngle(90);
        game.GiveBall(man);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        game.RunUntil(() => man.Position.X > 14);
        // The straight way from (0, 30) to the goal runs towards smaller Z, where the opponent
        // stands at (14, 25). Level with him, the player must be within one unit of his own
        // starting line.
        Assert.InRange(man.Position.Z, 29, 31);
    }

    /// <summary>He has only grass ahead of him, but the defender comes from the middle. On the straight way to the goal, they would meet.</summary>
    [Theory]
    [InlineData(38, 17, 50, 0)]
    [InlineData(45, 33, 55, 17)]
    [InlineData(30, 16, 56, 0)]
    public void Holding_only_the_sprint_button_runs_away_from_a_defender_who_comes_towards_him(float x, float z, float defenderX, float defenderZ)
    {
        using var game = new Kickabout(swipe: true, new Vector2(x, z));
        var man = game.Friends[0]!;
        // In the first case, the defender starts 12 units ahead and 17 towards the middle, about
        // 21 units away. He has the shorter way to the goal, so running straight at it would end
        // in a tackle.
        var defender = game.Defend(new Vector2(defenderX, defenderZ))[0]!;
        game.GiveBall(man);
        game.Touch(0, TouchPhase.Began, game.Middle(game.Hands.SwipeSpecialButton.Face));
        float nearest = float.PositiveInfinity;
        while (man.Position.X < 70 && man.HasBall)
        {
            // The target is renewed in each frame, so the defender hunts the player where he is
            // now instead of running to an outdated place.
            defender.Controller!.MovePlayerTo(man.Position, allowSprint: true, isDirection: false);
            defender.Controller.UpdateSprint(true);
            game.Run(1);
            nearest = Math.Min(nearest, Vector3.Distance(man.Position, defender.Position));
        }
        // The smallest distance of the whole run counts, not the one at its end: a defender who
        // got close and was then outrun must fail this as well.
        Assert.True(nearest > 3, $"{nearest}");
    }

    /// <summary>The opponent whom he has fooled is still next to him. Each time, he performs another trick.</summary>
    [Fact]
    public void Holding_the_sprint_button_after_a_trick_runs_on_towards_the_goal()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, -20));
        var man = game.Friends[0]!;
        // He stands 3 units ahead and 1.5 to the side, close enough to still be next to the player
        // when the trick is over.
        game.Defend(new Vector2(3, -21.5f));
        game.Tap(new(30, 0, 30));
        var button = game.Middle(game.Hands.SwipeSpecialButton.Face);
        for (int i = 0; i < 4; i++)
        {
            // Place, direction and ball are set back in each round, so the four tricks begin under
            // the same conditions and the distance below can be measured from X = 0.
            man.SetPosition(new(0, 0, -20), useDefaultY: true);
            man.SetAngle(90);
            game.GiveBall(man);
            game.Touch(0, TouchPhase.Began, button);
            // Three frames are a short press, which performs the trick. The second press comes 11
            // frames after its release and is held for a second, which has to count as the wish to
            // run on.
            game.Run(3);
            game.Touch(0, TouchPhase.Ended, button);
            game.Run(11);
            game.Touch(0, TouchPhase.Began, button);
            game.Run(60);
            Assert.True(man.HasBall && man.Position.X > 12, $"{man.Position}");
            // The mouse has to be released before the next round can begin a new press. The 80
            // frames then let the run end.
            game.Touch(0, TouchPhase.Ended, button);
            game.Run(80);
        }
    }

    /// <summary>
    /// The area in which a finger may start the stick is larger than its picture, so a tap there
    /// can have two meanings. A brief one goes to the pitch and passes to the team-mate.
    /// </summary>
    [Fact]
    public void A_short_tap_next_to_the_stick_is_meant_for_the_pitch()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0), new(-20, -18));
        var (passer, mate) = (game.Friends[0]!, game.Friends[1]!);
        // A precondition: if he stood outside the touch zone, the pass would prove nothing about
        // the stick.
        Assert.True(game.Hands.Joystick!.IsInTouchZone(game.OnScreen(mate.Position)));
        game.GiveBall(passer);
        game.Tap(mate.Position, finger: 2);
        game.RunUntil(() => mate.HasBall);
    }

    /// <param name="across">How far towards the upper right corner of the square around the stick, from its lower left one.</param>
    [Theory]
    [InlineData(0.5f, false)]
    [InlineData(0.8f, false)]
    [InlineData(0.95f, true)]
    public void A_click_on_the_grass_is_only_a_pass_outside_the_ring_of_the_stick(float across, bool passes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(60);
        var stick = Find.Any<UI.StickImage>()!;
        // Along the diagonal, 0.8 is 0.3 of the width to the right of the middle and as much above
        // it, so 0.42 away from it and inside the ring with its radius of 0.5. At 0.95 it is 0.45
        // each way, 0.64 in all: outside the ring, but still within the square. ToScreen takes the
        // point relative to the pivot, which is why that is subtracted.
        var at = stick.Canvas!.ToScreen(stick.Size * (new Vector2(across) - stick.Pivot), stick);
        game.Swipe(at, at, 4);
        game.Run(60);
        Assert.Equal(passes, game.Kicks.Count > 0);
    }

    /// <summary>
    /// He can be seen through the stick, but may have run on before the click. A push is never a click, however quick it is; neither is a press that is
    /// held to run.
    /// </summary>
    [Theory]
    [InlineData(0, 4, 0, true)]
    [InlineData(0, 14, 0, true)]
    [InlineData(0, 30, 0, false)]
    [InlineData(75, 4, 0, false)]
    [InlineData(0, 4, 5, true)]
    [InlineData(0, 14, 5, false)]
    public void Only_a_click_passes_to_a_team_mate_behind_the_stick(int pushed, int frames, float ranOn, bool passes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(60);
        var stick = game.Middle(Find.Any<UI.StickImage>()!);
        // The longer the press, the better it has to hit him: with 5 units between him and the
        // click, 4 frames still pass but 14 don't, while 14 are fine if he is right behind the
        // middle. At 30 frames it is no click any more, even on him.
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(stick) + ranOn * Vector3.UnitX, useDefaultY: true);
        game.Swipe(stick, stick + new Vector2(pushed, 0), frames);
        game.Run(60);
        Assert.Equal(passes, game.Kicks.Count > 0);
    }

    /// <summary>The opponents have the ball, so he can't have meant a pass.</summary>
    [Theory]
    [InlineData(4, 1)]
    [InlineData(14, 0)]
    public void A_click_on_a_team_mate_behind_the_edge_of_the_stick_selects_him(int frames, int played)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 0));
        game.Oppose(new(15, 20));
        game.Run(60);
        var stick = Find.Any<UI.StickImage>()!;
        // The point lies at 80 percent of the way that the knob can travel to the right, so a
        // press there is also a strong push.
        var at = game.Middle(stick) + new Vector2(0.8f * stick.Width / 2 * MatchPainter.KnobTravel, 0);
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(at), useDefaultY: true);
        game.Swipe(at, at, frames);
        // A click of 4 frames selects the team-mate, while after 14 frames the press was a push
        // and the user keeps his player.
        Assert.Same(game.Friends[played], game.Played);
    }

    /// <summary>Even if a team-mate can be seen there.</summary>
    [Theory]
    [InlineData(0.8f)]
    [InlineData(-0.95f)]
    public void However_short_a_press_at_the_edge_of_the_stick_steers(float pushed)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 0));
        game.GiveBall(game.Friends[0]!);
        game.Run(60);
        var stick = Find.Any<UI.StickImage>()!;
        // A place near the limit of the knob's travel, to the right for 0.8 and to the left for
        // -0.95. Unlike a click on the middle, a press here is already a clear push.
        var at = game.Middle(stick) + new Vector2(pushed * stick.Width / 2 * MatchPainter.KnobTravel, 0);
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(at), useDefaultY: true);
        game.Swipe(at, at, 4);
        game.Run(20);
        // The product is positive if he runs to the side that was pushed. For -0.95, his own
        // movement in X must be negative too.
        Assert.True(Vector3.Dot(game.Friends[0]!.RunsOn(1), pushed * Vector3.UnitX) > 0, $"{game.Friends[0]!.RunsOn(1)}");
        game.Run(40);
        // Checked after 40 more frames, so that a pass which merely starts late is noticed as
        // well.
        Assert.Empty(game.Kicks);
    }

    [Fact]
    public void Any_player_can_be_seen_through_the_stick()
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(40, 0));
        var stick = Find.Any<UI.StickImage>()!;
        game.Touch(1, TouchPhase.Began, game.Middle(stick));
        game.Run(60);
        // While it is held, the stick is fully opaque. That makes the drop below attributable to
        // the player behind it.
        Assert.Equal(1, stick.Canvas!.Alpha);
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(game.Middle(stick)), useDefaultY: true);
        game.Run(60);
        Assert.InRange(stick.Canvas.Alpha, 0.1f, 0.3f);
        // Only his head is behind it.
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(stick.Canvas.ToScreen(stick.Size * (new Vector2(0.5f, -0.1f) - stick.Pivot), stick)), useDefaultY: true);
        // His feet are a tenth of the stick's height below its lower edge, so a check of the point
        // on which he stands would miss him. The height of his body has to be considered.
        game.Run(60);
        Assert.InRange(stick.Canvas.Alpha, 0.1f, 0.3f);
    }

    /// <summary>Players come and go all the time, so they would flicker. Only those who are close to the ball matter.</summary>
    [Fact]
    public void Key_hints_in_front_of_a_player_at_the_ball_fade_together_and_return_after_a_while()
    {
        using var game = new Kickabout(swipe: true, new(0, -43), new(40, 0), new(40, 10));
        game.GiveBall(game.Friends[0]!);
        game.Hold(Key.Up, 2);
        game.Run(180);
        List<UI.KeyHint> hints = [];
        Find.All(hints);
        // Sorted from left to right, so that the indices below stand for places on the screen and
        // don't depend on the order in which Find.All returns the hints.
        hints.Sort((one, other) => game.Middle(one).X.CompareTo(game.Middle(other).X));
        game.Friends[2]!.SetPosition(Kickabout.GrassAt(game.Middle(hints[^1])), useDefaultY: true);
        game.Run(30);
        // The player behind the rightmost hint is far from the ball, and so the hints stay as they
        // are.
        Assert.Equal(1, hints[1].Alpha);
        game.Friends[1]!.SetPosition(Kickabout.GrassAt(game.Middle(hints[1])), useDefaultY: true);
        game.Run(30);
        float faded = hints[1].Alpha;
        Assert.InRange(faded, 0.2f, 0.5f);
        // The rightmost hint has the same Alpha as the one in front of the player at the ball:
        // they fade as a group.
        Assert.Equal(faded, hints[^1].Alpha);
        game.Friends[1]!.SetPosition(new(40, 0, 0), useDefaultY: true);
        game.Run(30);
        // Half a second after he has left, the value is exactly the same, so it hasn't begun to
        // return. The 120 frames that follow are enough for the wait and the way back to 1.
        Assert.Equal(faded, hints[1].Alpha);
        game.Run(120);
        Assert.Equal(1, hints[1].Alpha);
    }

    /// <summary>Best of all while the mouse may swipe there.</summary>
    [Theory]
    [InlineData(true, 0.3f)]
    [InlineData(false, 0.15f)]
    public void The_goal_can_be_seen_through_the_stick(bool isHeld, float most)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var stick = Find.Any<UI.StickImage>()!;
        game.Touch(1, TouchPhase.Began, game.Middle(stick));
        game.Run(60);
        Assert.Equal(1, stick.Canvas!.Alpha);
        if (!isHeld) game.Touch(1, TouchPhase.Ended, game.Middle(stick));
        // The camera would return to the ball.
        for (int i = 0; i < 20; i++)
        {
            // Moves the camera by the distance between the corner of the goal and the grass behind
            // the stick, which brings the corner to that place on the screen. Once it is there,
            // the difference is zero, so repeating this only makes up for the camera's own
            // movement.
            Camera.Main!.Object.WorldPosition += Stadium.Instance!.Branka(FieldSide.Left).GetCorner(0) - Kickabout.GrassAt(game.Middle(stick));
            game.Run(1);
        }
        // The stick was opaque while it was held, and even then it has to give way to the goal.
        // Released, it may keep only half as much.
        Assert.InRange(stick.Canvas.Alpha, 0.1f, most);
    }

    /// <summary>It would seem to have let go.</summary>
    [Theory]
    [InlineData(true, 0.5f, 0.7f)]
    [InlineData(false, 0.1f, 0.3f)]
    public void A_held_button_hardly_fades_in_front_of_the_goal(bool isHeld, float least, float most)
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var button = game.Hands.SwipeSpecialButton.Face;
        game.Touch(1, TouchPhase.Began, game.Middle(button));
        game.Run(30);
        // Releasing comes after the 30 frames of the press in both cases, so the cases differ just
        // in whether the button is still down when the goal gets behind it.
        if (!isHeld) game.Touch(1, TouchPhase.Ended, game.Middle(button));
        for (int i = 0; i < 20; i++)
        {
            Camera.Main!.Object.WorldPosition += Stadium.Instance!.Branka(FieldSide.Right).GetCorner(0) - Kickabout.GrassAt(game.Middle(button));
            game.Run(1);
        }
        // The two ranges don't overlap: a held button stays at 0.5 or more, a released one falls
        // to 0.3 or less.
        Assert.InRange(button.Canvas!.Alpha, least, most);
    }

    /// <summary>A team-mate who could get a pass is behind the button, or a long ball will land there.</summary>
    [Theory]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void A_button_fades_in_front_of_a_team_mate_and_of_a_landing_ball(bool isBall, bool isPlayed)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 30));
        game.GiveBall(game.Friends[0]!);
        game.Run(60);
        var button = game.Hands.SwipeSpecialButton.Face;
        // Kept for comparison, because a button that nobody touches needn't be fully opaque in
        // this mode.
        float before = button.Canvas!.Alpha;
        if (isPlayed) game.Friends[0]!.GiveBall(null);
        Vector3 from = game.Ball.Position, aim = Behind();
        // The camera moves on meanwhile.
        for (int i = 0; i < 20; i++)
        {
            if (isBall)
            {
                game.Ball.SetPosition(from);
                game.Ball.PassTo(aim, 1, isThrow: true, updateMarker: true, updateStats: false);
                game.Ball.SetIsPassed(true);
                // Corrects the aim by the error of the last throw. If the ball would land 2 units
                // too far in X, the next aim is 2 units shorter. The ball goes back to its start
                // before each throw, so the errors stay comparable.
                aim += Behind() - game.Ball.Target with { Y = 0 };
            }
            else
            {
                game.Friends[1]!.SetPosition(Behind(), useDefaultY: true);
                // The ball has no owner here and is held 20 units above its starting place in each
                // frame, so that it is still in the air and the team-mate might receive it.
                if (isPlayed) game.Ball.SetPosition(from + 20 * Vector3.UnitY);
            }
            game.Run(1);
        }
        Assert.True(button.Canvas.Alpha < before / 2, $"{button.Canvas.Alpha} after {before}, {game.OnScreen(game.Ball.Target)}");

        // Evaluated anew at each call, as the grass behind the button changes with the camera.
        Vector3 Behind() => Kickabout.GrassAt(game.Middle(button));
    }

    /// <summary>Held, the button is still a sprint.</summary>
    [Theory]
    [InlineData(5, true)]
    [InlineData(30, false)]
    public void A_click_on_a_team_mate_behind_the_sprint_button_is_a_pass(int frames, bool passes)
    {
        using var game = new Kickabout(swipe: true, new(0, 0), new(20, 30));
        var (man, mate) = (game.Friends[0]!, game.Friends[1]!);
        game.GiveBall(man);
        game.Run(60);
        var button = game.Middle(game.Hands.SwipeSpecialButton.Face);
        mate.SetPosition(Kickabout.GrassAt(button), useDefaultY: true);
        game.Touch(0, TouchPhase.Began, button);
        game.Run(frames);
        // Read while the button is still down: 5 frames are too few for a sprint to begin, 30 are
        // enough. A click on a team-mate therefore doesn't make the passer start running.
        Assert.Equal(!passes, man.Controller!.IsSprinting);
        game.Touch(0, TouchPhase.Ended, button);
        game.Run(60);
        // A pass is one kick after which the user plays the receiver; a sprint leaves no kick and
        // the same player. Comparing both at once rules out a change of player without a pass.
        Assert.Equal((passes ? 1 : 0, passes ? mate : man), (game.Kicks.Count, game.Played));
    }

    /// <summary>
    /// With separate buttons, they become opaque for a mouse that has clicked one of them and fade
    /// again once it clicks on the pitch.
    /// </summary>
    [Fact]
    public void Controls_stay_for_a_mouse_that_uses_them()
    {
        using var game = new Kickabout(swipe: false, new Vector2(0, 0));
        var face = game.Hands.ShootButton.Face;
        // The elements are evaluated from left to right, so these are three clicks in a row:
        // pitch, button, pitch. The last one shows that the effect of the second can be undone.
        Assert.Equal((false, true, false), (IsFullAfterClick(new(900, 500)), IsFullAfterClick(game.Middle(face)), IsFullAfterClick(new(900, 500))));

        bool IsFullAfterClick(Vector2 at)
        {
            game.Touch(0, TouchPhase.Began, at);
            game.Run(6);
            game.Touch(0, TouchPhase.Ended, at);
            game.Run(60);
            return face.Canvas!.Alpha == 1;
        }
    }

    /// <summary>
    /// Whichever control is held, it is the Alpha of the stick that is read. Holding the sprint
    /// button must not bring out the stick.
    /// </summary>
    [Fact]
    public void With_gestures_the_stick_is_only_prominent_while_it_steers()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var stick = Find.Any<UI.StickImage>()!;
        Assert.Equal((true, false), (IsFullOnceHeld(stick), IsFullOnceHeld(game.Hands.SwipeSpecialButton.Face)));

        bool IsFullOnceHeld(RectTransform control)
        {
            game.Touch(0, TouchPhase.Began, game.Middle(control));
            game.Run(30);
            // Has to be read before the release, since the stick fades again afterwards.
            bool isFull = stick.Canvas!.Alpha == 1;
            game.Touch(0, TouchPhase.Ended, game.Middle(control));
            game.Run(60);
            return isFull;
        }
    }

    /// <summary>
    /// What is shown depends on three things: the controls that a scene asks for, the setting for
    /// gestures and the state of the game. They are changed here one after the other.
    /// </summary>
    [Fact]
    public void Scenes_decide_which_controls_there_are()
    {
        using var game = new Kickabout(swipe: true, new Vector2(0, 0));
        var hands = game.Hands;
        hands.SetupControls(true, true, true, true, true, true);
        UI.ControlButton[] ofButtons =
        [
            hands.PassButton, hands.ShootButton, hands.SpecialButton, hands.JumpLeftButton!, hands.JumpRightButton!,
        ];
        // All controls were requested, but with gestures the separate buttons stay inactive and
        // the one for swiping takes their place.
        Assert.All(ofButtons, b => Assert.False(b.Object.Active));
        Assert.True(hands.SwipeSpecialButton.Object.Active);
        // The change of the setting has to take effect at once, without another call of
        // SetupControls.
        Settings.ToggleSwipe(false);
        Assert.All(ofButtons, b => Assert.True(b.Object.Active));
        Assert.False(hands.SwipeSpecialButton.Object.Active);
        // When defending a penalty, the user can just jump, so the last two of the five buttons
        // remain.
        hands.SwitchByState(GameState.PenaltyDefending);
        Assert.Equal([false, false, false, true, true], ofButtons.Select(b => b.Object.Active));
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
        if (byKey)
        {
            game.Hold(Key.Enter, 3);
        }
        else
        {
            game.Tap(mate.Position);
        }
        game.Run(30);
        // The press has ended the block but did nothing else, although the tap was aimed at a
        // team-mate. The same tap below is then an ordinary pass.
        Assert.True(passer.HasBall);
        game.Tap(mate.Position);
        game.RunUntil(() => mate.HasBall);
    }

    /// <summary>
    /// Keys go up while the game is paused, and their release mustn't be missed. Otherwise he would
    /// run on, or a shot would still be charging, with nothing held.
    /// </summary>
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
        // Makes sure that there is something to leave behind: he sprints, and the power of the
        // shot is being built up.
        Assert.True(player.Controller!.IsSprinting && !game.Hands.PowerBooster!.IsHidden);
        TeamGame.Instance!.IsPaused = true;
        game.Run(3);
        foreach (var key in (Key[])[Key.D, Key.PadRightTrigger, Key.K]) game.Release(key);
        game.Run(3);
        TeamGame.Instance.IsPaused = false;
        game.Run(60);
        // A second after the pause, neither movement nor sprint nor the display of the power may
        // remain, and the interrupted shot must not have been taken.
        Assert.True(game.Hands.PowerBooster.IsHidden && !player.Controller.IsSprinting && !player.Controller.IsMoving);
        Assert.Empty(game.Kicks);
        // The same key has to work again when it is pressed anew, so the cancelled shot hasn't
        // left it stuck.
        game.Hold(Key.K, 12);
        game.RunUntil(() => game.Kicks.Count > 0);
    }

    /// <summary>
    /// Taking the controls away in the middle of a press cancels it. The finger stays down through
    /// hiding or freezing and is lifted when the controls are back, which must not fire the shot.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_held_button_lets_go_when_controls_are_hidden_or_frozen(bool hides)
    {
        using var game = new Kickabout(swipe: false, new Vector2(40, 0));
        game.GiveBall(game.Friends[0]!);
        var button = game.Hands.ShootButton.Face;
        // The middle relative to the pivot: with a pivot of (0, 0), that is half the size. It is
        // worked out beforehand because the same point is needed for the release, after the
        // controls were hidden.
        var at = button.Canvas!.ToScreen(button.Size * (new Vector2(0.5f) - button.Pivot), button);
        game.Touch(2, TouchPhase.Began, at);
        game.Run(8);
        Assert.True(game.Hands.ShootButton.IsPressed && !game.Hands.PowerBooster!.IsHidden);
        if (hides) game.Hands.Hide();
        else game.Hands.InputEnabled = false;
        game.Run(2);
        // The charge has to end with the controls, within two frames, while the finger is still on
        // the screen.
        Assert.True(game.Hands.PowerBooster.IsHidden);
        // Both are restored in either case; the one that wasn't changed simply keeps its value.
        game.Hands.Show();
        game.Hands.InputEnabled = true;
        game.Touch(2, TouchPhase.Ended, at);
        game.Run(90);
        Assert.True(game.Hands.PowerBooster.IsHidden);
        // The release came over a button that was active again, but it belonged to a press that
        // had been cancelled.
        Assert.Empty(game.Kicks);
    }
}
