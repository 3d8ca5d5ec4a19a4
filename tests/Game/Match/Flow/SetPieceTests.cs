/*
 * Plays throw-ins, corners and goal kicks in a running match and checks who takes them, where the
 * ball goes and who gets it. Most tests share one path: UntilPlay or ToSecondHalf, then PutOut
 * with the team that touched the ball last, then a wait until SetPiece.MayKick, then a key, a
 * swipe or a direct kick, and a wait until play goes on. TeamA is the user's team and TeamB the
 * computer's, whose restarts need no input. The aim is read from Ball.Target once the ball has
 * been kicked. Input has to wait for MayKick, and a target or an owner read before the kick still
 * belongs to the time before it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public class SetPieceTests
{
    /// <summary>
    /// Three restarts in two halves with three ways to take them make 18 rows. The computer appears
    /// only without gestures, as the input method makes no difference to its own restarts.
    /// </summary>
    public static TheoryData<Moment, bool, bool, bool> Restarts
    {
        get
        {
            var all = new TheoryData<Moment, bool, bool, bool>();
            foreach (var what in (Moment[])[Moment.ThrowIn, Moment.Corner, Moment.GoalKick])
            {
                foreach (bool secondHalf in (bool[])[false, true])
                {
                    all.Add(what, true, false, secondHalf);
                    all.Add(what, true, true, secondHalf);
                    all.Add(what, false, false, secondHalf);
                }
            }
            return all;
        }
    }

    [Theory]
    [MemberData(nameof(Restarts))]
    public void Every_restart_is_taken_by_the_player_and_by_the_computer(Moment what, bool mine, bool gestures, bool secondHalf)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: gestures);
        var game = match.Game;
        if (secondHalf) match.ToSecondHalf();
        else match.UntilPlay();
        Team taking = mine ? game.TeamA! : game.TeamB!, others = game.OtherTeam(taking)!;
        // FieldSide is the end that a team defends. A corner is taken at the other team's end,
        // while a goal kick, and here also a throw-in, is taken at the taker's own.
        match.PutOut(others, what, what == Moment.Corner ? others.FieldSide : taking.FieldSide);
        // Holds as soon as the ball is out: play has stopped, and the ball stays locked until the
        // restart.
        Assert.Equal((false, true), (game.IsInPlay, game.BallIsLocked));
        if (mine)
        {
            match.Until(() => game.SetPiece is { MayKick: true }, 5);
            Assert.Equal((what, taking), (game.Moment, game.SetPiece!.Value.Taker!.ParentTeam));
            match.Run(30);
            match.TakeSetPiece(what, gestures);
        }
        match.Until(() => game is { IsInPlay: true, BallIsLocked: false }, 8);
        // IsInPlay alone doesn't tell who restarted. A moving ball whose previous owner is in the
        // taking team shows that one of its players has kicked or thrown it.
        match.Until(() => WholeMatch.Ball.PreviousOwner?.ParentTeam == taking && WholeMatch.Ball.IsMoving, 3);
        // The user must be left with a player to control after the computer's restarts too.
        Assert.Equal((GameState.Match, true), (game.State, game.ControlledPlayer is { IsPlayerControlled: true }));
        if (what == Moment.Corner && !mine)
        {
            // The computer has to aim its corner into the penalty area that the user's team
            // defends.
            Assert.True(Stadium.Instance!.IsInPenaltyArea(WholeMatch.Ball.Target, others.FieldSide), $"{WholeMatch.Ball.Target}");
        }
    }

    /// <summary>
    /// The two flags are gestures and replay. With replay off, the match is interrupted with the
    /// Escape key instead.
    /// </summary>
    [Theory]
    [InlineData(Moment.ThrowIn, false, false)]
    [InlineData(Moment.ThrowIn, false, true)]
    [InlineData(Moment.ThrowIn, true, true)]
    [InlineData(Moment.Corner, false, false)]
    [InlineData(Moment.Corner, false, true)]
    [InlineData(Moment.Corner, true, false)]
    [InlineData(Moment.Corner, true, true)]
    [InlineData(Moment.GoalKick, false, false)]
    [InlineData(Moment.GoalKick, false, true)]
    [InlineData(Moment.GoalKick, true, true)]
    public void A_restart_can_be_taken_after_a_pause_or_a_replay(Moment what, bool gestures, bool replay)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        var game = match.Game;
        match.UntilPlay();
        match.Run(120);
        match.PutOut(game.TeamB!, what, what == Moment.Corner ? game.TeamB!.FieldSide : game.TeamA!.FieldSide);
        match.Until(() => game.SetPiece is { MayKick: true }, 5);
        match.Run(30);
        // Each round stops the match and lets it go on. The second one shows that the first has
        // left the set piece in a state that can be interrupted again.
        for (int i = 0; i < 2; i++)
        {
            Interrupt();
            match.Run(40);
            Assert.True(Time.IsHeld);
            Interrupt();
            match.Run(40);
            Assert.False(Time.IsHeld);
        }
        match.TakeSetPiece(what, gestures);
        match.Until(() => game is { IsInPlay: true, BallIsLocked: false }, 8);
        match.Until(() => WholeMatch.Ball.PreviousOwner?.ParentTeam == game.TeamA && WholeMatch.Ball.IsMoving, 3);

        // The same action opens and closes, so calls must come in pairs, or time would still be
        // held when the set piece is taken.
        void Interrupt()
        {
            if (replay) game.Show!.ReplayManager.ToggleReplay();
            else match.Press(Key.Escape, 3);
        }
    }

    /// <summary>He opens the replay in the frame in which a set piece starts the clock.</summary>
    [Fact]
    public void A_replay_costs_no_time()
    {
        using var match = new WholeMatch(played: true, shown: true);
        var game = match.Game;
        match.UntilPlay();
        match.Run(240);
        game.Show!.ReplayManager.ToggleReplay();
        match.Run(40);
        Assert.True(game.IsReplaying);
        game.UIGameTime.StartPlaying();
        // Read after StartPlaying, so the comparison covers just the time that passes while the
        // replay is open.
        var before = (game.UIGameTime.GameMinutes, game.UIGameTime.GameSeconds);
        match.Run(60);
        Assert.Equal(before, (game.UIGameTime.GameMinutes, game.UIGameTime.GameSeconds));
    }

    [Fact]
    public void A_ball_that_flies_out_over_the_corner_flag_is_thrown_in_next_to_it()
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // Giving player 5 the ball and taking it away again leaves TeamB as the last to have had
        // it.
        match.Game.TeamB!.GetPlayer(5)!.GiveBall(WholeMatch.Ball);
        match.Game.TeamB.GetPlayer(5)!.GiveBall(null);
        // The ball is past both lines, 3 behind the goal line and 1 beside the touchline, and 5 up
        // in the air. Without useDefaultY: false the height would not be kept.
        WholeMatch.Ball.SetPosition(new(PitchSize.GoalLine + 3, 5, PitchSize.TouchLine + 1), useDefaultY: false);
        match.Game.Aut(false);
        match.Until(() => match.Game.SetPiece is { Kind: Moment.ThrowIn, MayKick: true }, 5);
        // The ball is 3 behind the goal line, but the thrower has to stand on the pitch side of
        // it, at most 5 away.
        Assert.InRange(match.Game.SetPiece!.Value.Taker!.Position.X, PitchSize.GoalLine - 5, PitchSize.GoalLine);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_nearest_player_runs_to_meet_the_users_goal_kick(bool gestures)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.GoalKick, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.TakeSetPiece(Moment.GoalKick, gestures);
        match.Until(() => match.Game.IsInPlay, 8);
        match.Run(2);
        // Checked almost at once after the kick: control must already have gone from the
        // goalkeeper to a field player, and he must be running although the test has pressed no
        // direction.
        Assert.True(match.Game.ControlledPlayer is { Type: FieldObjectType.FieldPlayer, Controller.IsMoving: true });
    }

    /// <summary>The view looks down on the pitch, so every swipe ends on the grass.</summary>
    [Theory]
    [InlineData(200, 300)]
    [InlineData(-100, 450)]
    public void A_swiped_goal_kick_flies_to_the_middle_of_the_pitch(float aside, float up)
    {
        using var match = new WholeMatch(played: true, gestures: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.GoalKick, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        var from = WholeMatch.OnScreen(WholeMatch.Ball.Position);
        // The swipe starts on the ball as it is seen on the screen, and aside and up are screen
        // distances from there.
        match.Drag(from, from + new Vector2(aside, up), 9);
        match.Until(() => match.Game.IsInPlay, 8);
        // X runs from goal to goal with 0 at the halfway line, so this allows 30 to either side of
        // it.
        Assert.InRange(MathF.Abs(WholeMatch.Ball.Target.X), 0, 30);
        // Left and right are compared on the screen, where the user sees them, and not in pitch
        // coordinates. An aside of -100 must land left of where the ball lay.
        Assert.Equal(MathF.Sign(aside), MathF.Sign(WholeMatch.OnScreen(WholeMatch.Ball.Target).X - from.X));
    }

    [Theory]
    [InlineData(Key.A, Key.J, false)]
    [InlineData(Key.D, Key.J, false)]
    [InlineData(Key.A, Key.J, true)]
    [InlineData(Key.D, Key.J, true)]
    [InlineData(Key.PadLeft, Key.PadSouth, false)]
    [InlineData(Key.PadRight, Key.PadSouth, false)]
    public void A_tap_on_the_pass_key_plays_a_goal_kick_to_a_free_defender_on_the_side_the_user_aims_at(Key way, Key pass, bool secondHalf)
    {
        using var match = new WholeMatch(played: true, shown: true);
        if (secondHalf) match.ToSecondHalf();
        else match.UntilPlay();
        ToGoalKick(match);
        // The side is chosen first, with a press of its own, and the tap on the pass key follows.
        match.Press(way, 25);
        var from = WholeMatch.OnScreen(WholeMatch.Ball.Position);
        match.Press(pass, 6);
        match.Until(() => match.Game.IsInPlay, 8);
        var target = WholeMatch.Ball.Target;
        Assert.Equal(way is Key.D or Key.PadRight, WholeMatch.OnScreen(target).X > from.X);
        // The pass has to leave the penalty area in front of the user's own goal.
        Assert.False(Stadium.Instance!.IsInPenaltyArea(target, match.Game.TeamA!.FieldSide));
        match.Until(() => WholeMatch.Ball.HasOwner, 3);
        var receiver = (SoccerPlayer)WholeMatch.Ball.Owner!;
        Assert.Equal((TeamPositionType.Defender, true), (receiver.PositionType, receiver.IsPlayerControlled));
        // KeeperOutlet.RoomOf measures how free he is from TeamB when he gets the ball. Less than
        // 15 would mean that the kick went to a marked defender.
        Assert.InRange(KeeperOutlet.RoomOf(receiver, match.Game.TeamB!), 15, 100);
    }

    /// <summary>All his defenders are marked when he catches the ball. If they ran up the pitch next to the user's players, he would have to wait.</summary>
    [Fact]
    public void Defenders_get_free_so_that_their_goalkeeper_soon_plays_on()
    {
        using var game = new Situation(played: true, isAway: true, rest: 20);
        (float Ahead, float Aside)[] places = [(-72, 25), (-75, 8), (-77, -6), (-73, -24)];
        // Puts defenders 1 to 4 in front of their goal and an opponent, 7 to 10, 4 ahead of each.
        // The defender at -72 is marked from -68, for example.
        for (int i = 0; i < places.Length; i++)
        {
            game.PutMine(i + 1, places[i].Ahead, places[i].Aside);
            game.PutOther(i + 7, places[i].Ahead + 4, places[i].Aside);
        }
        var keeper = game.Mine.Brankar!;
        // The ball is taken from whoever has it before the goalkeeper gets it in his hands.
        Situation.Ball.Owner?.GiveBall(null);
        keeper.GiveBall(Situation.Ball, toHands: true);
        // Counts the steps until he has played the ball. Fewer than 60 would mean that he didn't
        // wait for anyone to get free, more than 120 that the defenders took too long.
        Assert.InRange(game.RunUntil(() => !keeper.HasBall, 300), 60, 120);
    }

    /// <summary>Before the user lets go of the key, or of the mouse, he sees where the ball will land.</summary>
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    public void A_goalkeepers_long_kick_lands_where_it_was_marked(bool gestures, bool fromHands)
    {
        using var match = new WholeMatch(played: true, gestures: gestures, shown: true);
        match.UntilPlay();
        // The ball is either in the goalkeeper's hands in open play or on the ground for a goal
        // kick. Both have to show the same marker.
        if (fromHands)
        {
            WholeMatch.Ball.Owner?.GiveBall(null);
            match.Game.TeamA!.Brankar!.GiveBall(WholeMatch.Ball, toHands: true);
            match.Run(60);
        }
        else ToGoalKick(match);
        var marker = WholeMatch.Ball.BallTargetMarker!;
        // A point on the halfway line, 20 to one side, turned into a screen position for the
        // finger. The key needs no position.
        var at = WholeMatch.OnScreen(new(0, 0, 20));
        // The press is only begun here and ended further down, because the marker has to be read
        // while the key or the finger is still held.
        if (gestures) match.Host.Input.ReportFinger(0, TouchPhase.Began, at);
        else match.Host.Input.ReportKey(Key.K, true);
        match.Run(25);
        Assert.True(marker.Active);
        var marked = marker.WorldPosition;
        if (gestures) match.Host.Input.ReportFinger(0, TouchPhase.Ended, at);
        else match.Host.Input.ReportKey(Key.K, false);
        // From the hands, play may already be on before the kick, so the wait also asks that
        // nobody has the ball.
        match.Until(() => match.Game.IsInPlay && !WholeMatch.Ball.HasOwner, 8);
        // Heights are dropped on both sides, so that only the distance on the ground counts. It
        // may be up to 6.
        Assert.InRange(Vector3.Distance(WholeMatch.Ball.Target with { Y = 0 }, marked with { Y = 0 }), 0, 6);
    }

    /// <summary>
    /// Lets TeamB put the ball out behind TeamA's goal, and returns when the user may take the goal
    /// kick and has waited a little longer.
    /// </summary>
    private static void ToGoalKick(WholeMatch match)
    {
        match.PutOut(match.Game.TeamB!, Moment.GoalKick, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.Run(30);
    }

    /// <summary>The user can't wait where they land.</summary>
    [Fact]
    public void The_computers_goal_kicks_find_different_free_players()
    {
        using var match = new WholeMatch(played: true);
        var targets = new HashSet<Vector3>();
        // All eight goal kicks are taken in one match. UntilPlay at the top of each round gets
        // play going before the ball is put out again.
        for (int i = 0; i < 8; i++)
        {
            match.UntilPlay();
            match.PutOut(match.Game.TeamA!, Moment.GoalKick, match.Game.TeamB!.FieldSide);
            match.Until(() => match.Game.IsInPlay, 8);
            // Noted as soon as play is on, before the receiver touches the ball and gives it a new
            // target.
            targets.Add(WholeMatch.Ball.Target);
            match.Until(() => WholeMatch.Ball.HasOwner, 4);
            Assert.Same(match.Game.TeamB, WholeMatch.Ball.Owner!.ParentTeam);
        }
        Assert.InRange(targets.Count, 2, 8);
        // Some are short.
        Assert.Contains(targets, target => MathF.Abs(target.X) > PitchSize.GoalLine - PitchSize.PenaltyAreaDepth);
        // At least one is long as well: it lands nearer to the halfway line than to a goal line.
        Assert.Contains(targets, target => MathF.Abs(target.X) < PitchSize.GoalLine / 2);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_users_throw_in_is_first_aimed_upfield(bool secondHalf)
    {
        using var match = new WholeMatch(played: true);
        if (secondHalf) match.ToSecondHalf();
        else match.UntilPlay();
        var mine = match.Game.TeamA!;
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, mine.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        // Positive or negative X depends on the end that the team attacks, which changes at
        // half-time. Comparing with the sign of its Goal holds in both halves.
        float aimed = match.Game.PenaltyArrow!.Target.X - match.Game.SetPiece!.Value.Taker!.Position.X;
        Assert.Equal(MathF.Sign(mine.Goal.X), MathF.Sign(aimed));
    }

    [Fact]
    public void The_receiver_of_the_users_throw_in_is_on_his_way_before_the_ball_is()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.ThrowIn, match.Game.TeamA!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.Run(40);
        match.Press(Key.K, 18);
        match.Until(() => !WholeMatch.Ball.HasOwner, 3);
        // Measured at the moment when the ball leaves the thrower's hands. By then the user
        // already controls the receiver, who has to be running and not just setting off.
        Assert.InRange(match.Game.ControlledPlayer!.Controller!.RealAvgSpeed, 5, 20);
    }

    [Theory]
    [InlineData(Moment.ThrowIn)]
    [InlineData(Moment.GoalKick)]
    [InlineData(Moment.Corner)]
    public void The_pass_key_takes_throw_ins_goal_kicks_and_corners_too(Moment what)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        // The corner is at TeamB's end, the other two at TeamA's, as the user takes all three.
        match.PutOut(match.Game.TeamB!, what, (what == Moment.Corner ? match.Game.TeamB : match.Game.TeamA)!.FieldSide);
        match.Until(() => match.Game.SetPiece is { MayKick: true }, 5);
        match.Press(Key.J, 12);
        match.Until(() => match.Game.IsInPlay, 8);
        // A corner finds a team-mate.
        if (what == Moment.Corner) Assert.InRange(Vector3.Distance(WholeMatch.Ball.Target, match.Game.ControlledPlayer!.Position), 0, 12);
    }

    /// <summary>
    /// The number is the side on which the ball goes out, so the corner is tried from both flags.
    /// </summary>
    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void The_user_gets_the_player_who_is_closest_to_where_his_corner_can_be_headed(float side)
    {
        using var match = new WholeMatch(played: true, shown: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide, side);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        match.Press(Key.K, 18);
        match.Until(() => match.Game.Moment == Moment.Open);
        // The place where the falling ball comes down to the height Ball.Crown, not where it
        // lands. A player chosen by Ball.Target could stand too far behind it to head the ball.
        var headed = WholeMatch.Ball.DropsTo(Ball.Crown)!.Value.Place;
        Assert.Equal(match.Game.TeamA!.GetClosestPlayer(headed, null, includeGoalkeeper: false), match.Game.ControlledPlayer);
        // While the ball is in the air, a hint says that the key is for a header, and the taker in front of whom it was doesn't keep it faint.
        match.Run(40);
        List<KeyHint> hints = [];
        Find.All(hints);
        // Looks for the hint by its displayed label, so it depends on the language of the texts.
        Assert.Contains(hints, static hint => hint.Action?.Label.Read() == "Header" && hint.Alpha > 0.9f);
    }

    /// <summary>Farther out, even a free header would be caught.</summary>
    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void A_corner_that_the_user_has_not_aimed_lands_close_to_the_goal(float side)
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide, side);
        match.Until(() => match.Game.SetPiece is { MayKick: true });
        // No direction is pressed before the kick, so the aim is the one that the game starts
        // with.
        match.Press(Key.K, 15);
        match.Until(() => match.Game.Moment == Moment.Open);
        var target = WholeMatch.Ball.Target;
        // Between the penalty spot and 4 in front of the goal line, and below, no wider than the
        // goal itself.
        Assert.InRange(MathF.Abs(target.X), PitchSize.PenaltySpot, PitchSize.GoalLine - 4);
        Assert.InRange(MathF.Abs(target.Z), 0, PitchSize.GoalWidth / 2);
    }

    /// <summary>If he never came, every corner that drops there would be a good chance, and if he always did, it would never be one.</summary>
    [Fact]
    public void The_goalkeeper_comes_for_some_of_the_corners_that_drop_in_front_of_him()
    {
        const int corners = 16;
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var keeper = match.Game.TeamB!.Brankar!;
        int caught = 0;
        for (int i = 0; i < corners; i++)
        {
            match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
            match.Until(() => match.Game.SetPiece is { MayKick: true });
            match.Press(Key.K, 24);
            // Has to come before the wait for an owner: until the kick the taker has the ball, and
            // that wait would end at once.
            match.Until(() => match.Game.Moment == Moment.Open);
            match.Until(() => WholeMatch.Ball.HasOwner);
            if (WholeMatch.Ball.Owner == keeper) caught++;
        }
        // With 16 corners this allows 2 to 12 catches, so he must come for some and leave some.
        Assert.InRange(caught, corners / 8, corners * 3 / 4);
    }

    /// <summary>A defender who sprinted to where it lands would circle around the user's player instead of jumping next to him.</summary>
    [Fact]
    public void Defenders_are_usually_close_enough_to_challenge_for_the_users_corner()
    {
        int challenged = 0;
        // Each seed plays a new match with one corner, so the count covers different situations
        // and not one repeated.
        for (int seed = 1; seed <= 12; seed++)
        {
            using var match = new WholeMatch(seed, played: true);
            match.UntilPlay();
            match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
            match.Until(() => match.Game.SetPiece is { MayKick: true });
            match.Press(Key.K, 20);
            match.Until(() => match.Game.Moment == Moment.Open);
            // Waits until the ball is at most 0.1 seconds above heading height. It also ends when
            // DropsTo gives null, so a ball that no longer comes down to that height doesn't keep
            // it waiting.
            match.Until(() => WholeMatch.Ball.DropsTo(Ball.Crown) is not { Seconds: > 0.1f });
            var place = WholeMatch.Ball.Position with { Y = 0 };
            // Distances are measured on the ground. A corner counts once, however many of TeamB's
            // players are within 3.5 of the ball.
            if (match.Game.TeamB!.Players.Any(player => ((player!.Position - place) with { Y = 0 }).Length() < 3.5f)) challenged++;
        }
        Assert.True(challenged >= 9, $"{challenged} of 12");
    }

    /// <summary>A corner isn't exact, and others stand close to him.</summary>
    [Fact]
    public void The_users_corner_usually_goes_to_the_team_mate_it_is_meant_for()
    {
        int found = 0;
        for (int seed = 1; seed <= 12; seed++)
        {
            using var match = new WholeMatch(seed, played: true);
            match.UntilPlay();
            match.PutOut(match.Game.TeamB!, Moment.Corner, match.Game.TeamB!.FieldSide);
            match.Until(() => match.Game.SetPiece is { MayKick: true });
            var taker = match.Game.SetPiece!.Value.Taker;
            // The team-mate closest to a spot in front of the middle of the goal, at 0.8 of its X:
            // with a goal at 50, the spot is at 40. The taker himself is left out.
            var meant = taker!.ParentTeam!.GetClosestPlayer(taker.ParentTeam.Goal with { X = 0.8f * taker.ParentTeam.Goal.X },
                taker, includeGoalkeeper: false)!;
            // Kicked directly instead of with a key, so that the test knows for whom the corner is
            // meant.
            taker.ShootAt(new Kick(KickKind.Shot, meant.Position, Receiver: meant));
            match.Until(() => match.Game.Moment == Moment.Open);
            // One more step lets control pass to the receiver after the kick.
            match.Run(1);
            if (match.Game.ControlledPlayer == meant) found++;
        }
        Assert.True(found >= 8, $"{found} of 12");
    }

    [Theory]
    [InlineData(30)]
    [InlineData(-30)]
    public void A_corner_is_taken_on_the_side_where_the_ball_went_out_without_running_through_the_flag(float side)
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        match.PutOut(match.Game.TeamA!, Moment.Corner, match.Game.TeamA!.FieldSide, side);
        // Waits until the taker has the ball but hasn't kicked it yet, as his run-up is checked
        // from where he and the ball are now.
        match.Until(() => match.Game.Moment == Moment.Corner && WholeMatch.Ball.Owner != null);
        Assert.Equal(MathF.Sign(side), MathF.Sign(WholeMatch.Ball.Position.Z));
        Assert.InRange(MathF.Abs(WholeMatch.Ball.Position.Z), 50, 70);
        var taker = WholeMatch.Ball.Owner!;
        Assert.Same(match.Game.TeamB, taker.ParentTeam);
        // The flag is at the end where the taker stands and on the side where the ball went out,
        // so only the signs are taken from them.
        Vector3 flag = new(MathF.CopySign(PitchSize.GoalLine, taker.Position.X), 0, MathF.CopySign(PitchSize.TouchLine, side));
        var way = Vector3.Normalize((WholeMatch.Ball.Position - taker.Position) with { Y = 0 });
        // Since way has length 1, the length of the cross product is the distance of the flag from
        // the line on which he runs to the ball. With way (1, 0, 0) and the flag at (3, 0, 2) from
        // him, it is 2. Below 1 he would run through the flag.
        Assert.InRange(Vector3.Cross(way, (flag - taker.Position) with { Y = 0 }).Length(), 1, 3);
    }
}
