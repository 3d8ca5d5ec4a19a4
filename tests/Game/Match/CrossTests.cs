using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public sealed class CrossTests
{
    private const int Striker = 9, Winger = 5;

    /// <summary>He may be marked, but not by someone who is there before him.</summary>
    [Theory]
    [InlineData(72, 52, 2)]
    [InlineData(84, 46, 20)]
    [InlineData(60, -50, 10)]
    public void From_the_wing_the_key_for_shots_finds_a_team_mate_in_front_of_the_goal(float x, float z, int held)
    {
        using var game = new Situation(played: true);
        // Right after a kick-off, the full-backs defend differently.
        game.Run(360);
        game.Clear(-60);
        // Right after an opponent had the ball, a key pressed for it isn't a shot.
        Situation.GiveBall(game.PutMine(Winger, x, z));
        game.Run(30);
        var striker = game.PutMine(Striker, 80, 0);
        game.PutOther(4, 84, MathF.Sign(z) * -8);
        Cross(game, game.PutMine(Winger, x, z), held);
        game.RunUntil(() => Situation.Ball.HasOwner, 150);
        Assert.Equal(striker, Situation.Ball.Owner);
    }

    /// <summary>About as high as the players' shoulders, so that the user knows what to expect.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(0)]
    [InlineData(-16)]
    public void Crosses_to_the_near_and_the_far_post_fly_equally_high(float aside)
    {
        using var game = new Situation(played: true, rest: -60);
        game.PutMine(Striker, 80, aside);
        Cross(game, game.PutMine(Winger, 80, 50), 10);
        float highest = 0;
        game.RunUntil(() =>
        {
            highest = Math.Max(highest, Situation.Ball.Position.Y);
            return Situation.Ball.HasOwner;
        }, 150);
        Assert.InRange(highest, 3, 6);
    }

    /// <summary>He doesn't leave his opponent for a place where he would be too late anyway.</summary>
    [Theory]
    [InlineData(72, 8)]
    [InlineData(71, 10)]
    public void A_marker_keeps_up_with_an_opponent_who_runs_to_a_cross(float x, float z)
    {
        using var game = new Situation(played: true, rest: -60);
        var (striker, marker) = (game.PutMine(Striker, 69, 8), game.PutOther(4, x, z));
        Cross(game, game.PutMine(Winger, 72, 56), 10);
        game.RunUntil(() => Situation.Ball.HasOwner, 150);
        Assert.InRange(Vector3.Distance(marker.Position, striker.Position), 0, 9);
    }

    /// <summary>
    /// Both run into the area at full sprint. If the striker expected to be slower, he would first run too far, and the marker would have the ball just before him.
    /// </summary>
    [Theory]
    [InlineData(56, -11, 1, 3.5f)]
    [InlineData(60, -11, 1, 2.5f)]
    [InlineData(64, -8, 0, 2.5f)]
    public void A_striker_at_full_sprint_gets_a_cross_before_the_marker_next_to_him(float x, float z, float ahead, float aside)
    {
        using var game = new Situation(played: true, rest: -60);
        var (striker, marker, winger) = (game.PutMine(Striker, x, z), game.PutOther(4, x + ahead, z + aside), game.PutMine(Winger, 66, 48));
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Input.ReportKey(Key.K, true);
        for (int frame = 0; Situation.Ball.HasOwner; frame++)
        {
            Assert.InRange(frame, 0, 90);
            if (frame == 16) game.Input.ReportKey(Key.K, false);
            foreach (var runner in (SoccerPlayer[])[striker, marker])
            {
                runner.Controller!.Sprint(true);
                runner.Controller.MovePlayerTo(game.At(95, z), allowSprint: true, isDirection: false);
            }
            game.Run(1);
        }
        game.RunUntil(() => Situation.Ball.HasOwner, 150);
        Assert.Equal(striker, Situation.Ball.Owner);
    }

    /// <summary>The last defender is still at the edge of the area.</summary>
    [Fact]
    public void Team_mates_run_into_the_area_while_the_winger_is_on_his_way_to_the_goal_line()
    {
        using var game = new Situation(played: true, rest: -20);
        var (winger, marker) = (game.PutMine(Winger, 40, 50), game.PutOther(4, 68, 0));
        var strikers = new[] { game.PutMine(Striker, 56, -4), game.PutMine(8, 54, -20) };
        Situation.GiveBall(winger);
        game.Play(winger);
        for (float ahead = 40; ahead < 62; ahead += 0.15f)
        {
            game.DelayActions();
            game.Put(winger, ahead, 50);
            game.Put(marker, 68, 0);
            game.Run(1);
        }
        Assert.All(strikers, striker => Assert.InRange(PitchSize.GoalLine - game.Ahead(striker.Position), 18, 30));
    }

    [Fact]
    public void A_cross_with_nobody_in_front_of_the_goal_is_no_shot()
    {
        using var game = new Situation(played: true, rest: -20);
        Cross(game, game.PutMine(Winger, 80, 52), 10);
        Assert.True(Situation.Ball.IsPassed);
        Assert.True(game.Ahead(Situation.Ball.Target) < PitchSize.GoalLine - PitchSize.GoalAreaDepth, $"{Situation.Ball.Target}");
    }

    /// <summary>The winger has run on from where the hint says “Cross” to where it says “Shoot”, or the other way round. If he steers back from there, he only means a cross.</summary>
    [Theory]
    [InlineData(60, 52, 64, 36, 12, 0, true)]
    [InlineData(60, 52, 64, 36, 45, 0, false)]
    [InlineData(64, 41, 72, 46, 12, 0, false)]
    [InlineData(64, 41, 72, 46, 12, -1, true)]
    [InlineData(64, 41, 72, 46, 45, 0, true)]
    public void A_key_pressed_right_after_its_hint_has_changed_does_what_the_hint_said(float fromX, float fromZ, float x, float z, int late, int steers, bool isCross)
    {
        using var game = new Situation(played: true, rest: -20);
        game.PutMine(Striker, 80, 0);
        var winger = game.PutMine(Winger, fromX, fromZ);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(40);
        game.PutMine(Winger, x, z);
        game.Run(late);
        if (steers != 0) game.Input.ReportKey(game.At(steers, 0).X > 0 ? Key.D : Key.A, true);
        game.Input.ReportKey(Key.K, true);
        game.Run(20);
        game.Input.ReportKey(Key.K, false);
        game.RunUntil(() => !Situation.Ball.HasOwner, 90);
        Assert.Equal(isCross, Situation.Ball.IsPassed);
    }

    /// <summary>He dribbles infield until the key would shoot, and back to the wing until it would cross again.</summary>
    [Fact]
    public void The_key_does_not_change_to_and_fro_between_a_cross_and_a_shot()
    {
        using var game = new Situation(played: true, rest: -20);
        var winger = game.PutMine(Winger, 64, 52);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(10);
        float shoots = Move(52, -1), crosses = Move(shoots, 1);
        Assert.InRange(crosses - shoots, 3, 10);

        float Move(float aside, int way)
        {
            bool crossed = PlayerInputManager.Instance!.Kicks.IsCross;
            Assert.Equal(way < 0, crossed);
            for (; PlayerInputManager.Instance!.Kicks.IsCross == crossed; aside += 0.5f * way)
            {
                Assert.InRange(aside, 20, 60);
                game.PutMine(Winger, 64, aside);
                game.Run(1);
            }
            return aside;
        }
    }

    /// <summary>The marker already stands where it drops. The user may hold a direction to aim.</summary>
    [Theory]
    [InlineData(Key.None)]
    [InlineData(Key.W)]
    [InlineData(Key.S)]
    public void A_player_for_whom_the_user_charges_a_header_runs_to_where_he_can_win_it(Key aim)
    {
        using var game = new Situation(played: true, rest: -60);
        var (striker, _, drop) = CrossHigh(game, his: 3, markers: 0);
        game.Input.ReportKey(Key.K, true);
        if (aim != Key.None) game.Input.ReportKey(aim, true);
        game.RunUntil(() => Situation.Ball.HasOwner || Situation.Ball.Position.Y < Ball.Crown, 60);
        Assert.InRange(((striker.Position - drop) with { Y = 0 }).Length(), 0, 2);
    }

    /// <summary>He would be the first to get it on the ground, but the striker heads it before that.</summary>
    [Fact]
    public void The_goalkeeper_stays_in_front_of_his_goal_if_an_opponent_will_head_a_cross()
    {
        using var game = new Situation(played: true, rest: -60);
        var (winger, striker) = (game.PutMine(Winger, 96, 60), game.PutMine(Striker, 84, 2));
        Situation.GiveBall(winger);
        winger.GiveBall(null);
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(82, -4), Steeper: 1.7f));
        SoccerPlayer.HandOver(striker);
        game.RunUntil(static () => Situation.Ball.HasOwner, 150);
        Assert.Same(striker, Situation.Ball.Owner);
        Assert.InRange(PitchSize.GoalLine - game.Ahead(game.Others.Brankar!.Position), 0, 8);
    }

    /// <param name="his">How far the user's player stands from where it drops.</param>
    /// <param name="markers">The same for his marker.</param>
    [Theory]
    [InlineData(0, 3, 17, 29)]
    [InlineData(3, 0, 1, 12)]
    public void The_better_placed_player_wins_most_high_crosses_but_not_all(float his, float markers, int atLeast, int atMost)
    {
        using var game = new Situation(played: true, rest: -60);
        int won = 0;
        for (int i = 0; i < 30; i++)
        {
            game.Game.UIGameTime.SetGameTime(0, 0);
            // Nobody jumps twice within a second.
            game.Clear(-60);
            Situation.GiveBall((SoccerPlayer)game.Mine.Players[Winger]!);
            game.DelayActions();
            game.Run(60);
            var (striker, _, _) = CrossHigh(game, his, markers);
            game.RunUntil(static () => Situation.Ball.HasOwner || Situation.Ball.WasReflected, 60);
            if ((Situation.Ball.Owner ?? Situation.Ball.PreviousOwner) == striker) won++;
        }
        Assert.InRange(won, atLeast, atMost);
    }

    /// <summary>He and his marker have jumped from equally far away.</summary>
    [Fact]
    public void The_player_who_is_under_a_cross_as_it_arrives_wins_most_headers()
    {
        using var game = new Situation(played: true, rest: -60);
        int won = 0, headers = 0;
        for (int i = 0; i < 20; i++)
        {
            game.Clear(-60);
            Situation.GiveBall((SoccerPlayer)game.Mine.Players[Winger]!);
            game.DelayActions();
            game.Run(60);
            var (striker, marker, drop) = CrossHigh(game, his: 2.4f, markers: 2.4f);
            var beside = new Vector3(0, 0, 2.4f);
            game.RunUntil(() =>
            {
                striker.SetPosition(drop + beside, useDefaultY: true);
                marker.SetPosition(drop - beside, useDefaultY: true);
                return striker.Controller!.JumpedFrom is not null && marker.Controller!.JumpedFrom is not null;
            }, 60);
            striker.SetPosition(drop, useDefaultY: true);
            marker.SetPosition(drop - 2 * beside, useDefaultY: true);
            // If the second one jumps late, it is already decided.
            if (Situation.Ball.DropsTo(Ball.Crown) is not { Seconds: > 0.2f }) continue;
            headers++;
            if (Situation.Ball.DecideHeader() == game.Mine) won++;
        }
        Assert.InRange(headers, 8, 20);
        Assert.InRange(won, headers * 3 / 5, headers);
    }

    /// <summary>
    /// The user presses the key just before the ball arrives, and goes on holding it. In front of the goal, a shot from the ground would be a goal far too often.
    /// </summary>
    [Theory]
    [InlineData(4, true)]
    [InlineData(20, false)]
    public void With_a_marker_next_to_him_he_heads_a_cross_instead_of_bringing_it_down(float away, bool heads)
    {
        using var game = new Situation(played: true, rest: -60);
        var (striker, marker, _) = CrossHigh(game, his: 0, markers: 20);
        game.RunUntil(static () => Situation.Ball.DropsTo(Ball.Crown) is not { Seconds: > 0.1f }, 60);
        game.Input.ReportKey(Key.K, true);
        // Too late to win it.
        game.Run(2);
        marker.SetPosition(striker.Position - game.At(away, 0), useDefaultY: true);
        game.RunUntil(static () => Situation.Ball.HasOwner, 60);
        Assert.Same(striker, Situation.Ball.Owner);
        game.RunUntil(static () => !Situation.Ball.HasOwner, 12);
        Assert.Equal(heads, !Situation.Ball.HasOwner && Situation.Ball.Position.Y > BodyPose.Chin);
    }

    [Fact]
    public void A_header_for_which_the_user_has_held_the_key_since_the_ball_was_kicked_is_never_forgotten()
    {
        using var game = new Situation(played: true, rest: -60);
        var striker = game.PutMine(Striker, 78, 0);
        game.Free(game.PutMine(Winger, 40, 60), 78, 50, new(0, 36, -29));
        Situation.Ball.Movement.UpdateTargetPosition();
        SoccerPlayer.HandOver(striker);
        game.Run(1);
        game.Input.ReportKey(Key.K, true);
        Assert.InRange(game.RunUntil(static () => Situation.Ball.HasOwner, 150), KickHand.OneTouchTimeout * 60 + 1, 149);
        Assert.Same(striker, Situation.Ball.Owner);
        Assert.InRange(game.RunUntil(static () => !Situation.Ball.HasOwner, 60), 0, 12);
    }

    /// <summary>It is half a second away from the heads of the striker and his marker.</summary>
    private static (AiTestPlayer Striker, AiTestPlayer Marker, Vector3 Drop) CrossHigh(Situation game, float his, float markers)
    {
        var (winger, striker, marker) = (game.PutMine(Winger, 80, 52), game.PutMine(Striker, 80, 5), game.PutOther(4, 80, 0));
        Situation.GiveBall(winger);
        winger.GiveBall(null);
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(80, -4), Steeper: 1.5f));
        SoccerPlayer.HandOver(striker);
        game.RunUntil(() => Situation.Ball.DropsTo(Ball.Crown) is not { Seconds: > 0.5f }, 150);
        var place = Situation.Ball.DropsTo(Ball.Crown)!.Value.Place;
        var drop = game.At(1, 0).X * place;
        game.Put(marker, drop.X, drop.Z - markers);
        game.Put(striker, drop.X, drop.Z + his);
        return (striker, marker, place);
    }

    private static void Cross(Situation game, AiTestPlayer winger, int held)
    {
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(2);
        game.Input.ReportKey(Key.K, true);
        game.Run(held);
        game.Input.ReportKey(Key.K, false);
        game.RunUntil(() => !Situation.Ball.HasOwner, 90);
        game.Run(1);
    }
}
