using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>Where the team on the ball runs, and whether its player passes, dribbles or shoots.</summary>
public class AttackingTests
{
    /// <summary>If they wait at the edge of the area, a cross often lands behind them.</summary>
    [Fact]
    public void Forwards_run_to_both_posts_for_a_cross_and_get_it_ahead_of_them()
    {
        using var game = new Situation(played: true, rest: -80);
        AiTestPlayer[] mine = [.. game.FieldPlayers.Where(player => player.ParentTeam == game.Mine)];
        foreach (var mate in mine) mate.SetPosition(mate.DefaultFormationPosition + game.At(40, 0), useDefaultY: true);
        var winger = mine.Where(static player => player.PositionType == TeamPositionType.Attacker).MaxBy(static player => player.Position.Z)!;
        game.Put(winger, 78, game.At(0, 50).Z);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(210);
        AiTestPlayer[] inArea = [.. mine.Where(player => player != winger && Stadium.Instance!.IsInPenaltyArea(player.Position, game.Others.FieldSide))];
        Assert.Contains(inArea, static player => player.Position.Z > 0);
        Assert.Contains(inArea, static player => player.Position.Z < 0);
        Assert.All(inArea, player => Assert.True(game.Ahead(player.PassSpot) > game.Ahead(player.Position) - 1, $"{player.Position}: {player.PassSpot}"));
        // They don't walk the last metres.
        Assert.All(inArea, static player => Assert.InRange(Vector3.Distance(player.Position, player.TargetPosition), 0, 5));
    }

    /// <summary>Making room for the user's player can bring a midfielder and a winger to the same place.</summary>
    [Fact]
    public void Team_mates_ahead_of_the_users_player_go_to_different_places()
    {
        using var game = new Situation(played: true, rest: -80);
        // The opponents' last line, which nobody passes.
        for (int i = 1; i < 5; i++) game.PutOther(i, 45, 40 - 16 * i);
        var runner = game.PutMine(6, 25, -15);
        var midfielder = game.PutMine(7, 32, -22);
        var winger = game.PutMine(9, 38, -22);
        Situation.GiveBall(runner);
        game.Play(runner);
        game.Run(50);
        Assert.InRange(Vector3.Distance(midfielder.TargetPosition, winger.TargetPosition), 15, 60);
    }

    /// <summary>The key is held for the far team-mate, who is sprinting at the goal.</summary>
    [Fact]
    public void A_long_pass_lands_well_ahead_of_a_runner()
    {
        using var game = new Situation(played: true, rest: -80);
        var ball = Situation.Ball;
        var passer = game.PutMine(6, -40, 0);
        var runner = game.PutMine(9, 0, 5);
        Situation.GiveBall(passer);
        game.Play(passer);
        game.Input.ReportKey(Key.D, true);
        for (int frame = 0; frame < 60 && !ball.IsPassed; frame++)
        {
            if (frame == 25) game.Input.ReportKey(Key.J, true);
            if (frame == 40) game.Input.ReportKey(Key.J, false);
            runner.Controller!.RunTowards(game.At(1, 0), allowSprint: true);
            game.Run(1);
        }
        game.RunUntil(() => !ball.HasOwner, 60);
        Assert.Same(runner, game.Game.ControlledPlayer);
        Assert.InRange(game.Ahead(ball.Target) - game.Ahead(runner.Position), 7, 12);
    }

    /// <summary>He used to stop and turn round for it, although there was only grass ahead of him.</summary>
    [Theory]
    [InlineData(-40)]
    [InlineData(-50)]
    [InlineData(-60)]
    public void A_winger_with_open_grass_ahead_takes_a_long_pass_in_his_stride(float from)
    {
        using var game = new Situation(played: true, rest: -80);
        var passer = game.PutMine(6, from, 10);
        var winger = game.PutMine(9, -10, 40);
        Situation.GiveBall(passer);
        game.Play(passer);
        Key[] keys = [Key.D, game.At(0, 1).Z > 0 ? Key.W : Key.S];
        foreach (var key in keys) game.Input.ReportKey(key, true);
        for (int frame = 0; frame < 90 && Situation.Ball.HasOwner; frame++)
        {
            if (frame is 15 or 32) game.Input.ReportKey(Key.J, frame == 15);
            winger.Controller!.RunTowards(game.At(1, 0), allowSprint: true);
            game.Run(1);
        }
        foreach (var key in keys) game.Input.ReportKey(key, false);
        game.RunUntil(static () => Situation.Ball.HasOwner, 120);
        Assert.True(winger.HasBall);
        Assert.InRange(game.Ahead(winger.RunsOn(1)), 7, 17);
    }

    /// <summary>The forwards wait level with the last defender.</summary>
    [Fact]
    public void While_the_user_has_time_on_the_ball_one_forward_runs_behind_the_defence_and_comes_back()
    {
        using var game = new Situation(played: true, rest: -80);
        for (int i = 1; i < 5; i++) game.PutOther(i, 35, 40 - 16 * i);
        AiTestPlayer[] forwards = [game.PutMine(8, 32, 35), game.PutMine(9, 32, -35), game.PutMine(10, 32, 0)];
        var user = game.PutMine(6, -8, 0);
        Situation.GiveBall(user);
        game.Play(user);
        game.Run(70);
        Assert.Single(forwards, forward => game.Ahead(forward.Position) > 41);
        game.Run(120);
        Assert.True(user.HasBall);
        Assert.DoesNotContain(forwards, forward => game.Ahead(forward.Position) > 39);
    }

    /// <summary>He is still far from the goal, and everybody else is behind him.</summary>
    [Fact]
    public void An_opponent_with_open_grass_ahead_sprints()
    {
        using var game = new Situation(played: true, isAway: true, rest: -85);
        var carrier = game.PutMine(9, -25, 10);
        Situation.GiveBall(carrier);
        game.Run(75);
        Assert.True(carrier is { HasBall: true, Controller: { IsSprinting: true, RealAvgSpeed: > 12.5f } }, $"{carrier.Controller!.RealAvgSpeed}");
    }

    /// <summary>Also a defender, and although another opponent waits farther up.</summary>
    [Fact]
    public void An_opponent_with_the_user_at_his_heels_sprints_away()
    {
        using var game = new Situation(played: true, isAway: true, rest: 75);
        var carrier = game.PutMine(3, -30, 10);
        game.PutOther(5, 0, 10);
        game.Play(game.PutOther(9, -35, 10));
        Situation.GiveBall(carrier);
        game.DelayActions();
        game.Run(20);
        Assert.True(carrier is { HasBall: true, Controller.IsSprinting: true });
    }

    // ---- Shots -----------------------------------------------------------------------------------------------------

    /// <summary>From this far out on the wing there is little goal to aim at.</summary>
    [Theory]
    [InlineData(80, 0, true)]
    [InlineData(80, 20, true)]
    [InlineData(80, 50, false)]
    [InlineData(40, 0, false)]
    public void Wingers_do_not_shoot_from_the_touchline(float ahead, float aside, bool shoots)
    {
        using var game = new Situation();
        Situation.GiveBall(game.PutMine(9, ahead, aside));
        Think(game);
        Assert.Equal(shoots, game.Mind.GoalCells.ToArray().Any(cell => (game.Mind.Regions.FlagsFor(cell) & RegionFlags.GOAL_FLAG) != 0));
    }

    [Fact]
    public void With_only_the_goalkeeper_left_to_beat_he_shoots()
    {
        using var game = new Situation(rest: 0);
        var runner = game.PutMine(9, 40, 0);
        game.PutOther(3, 37, 0);
        game.PutMine(6, 45, 25);
        Situation.GiveBall(runner);
        var kick = PlayerState.Idle;
        runner.LocalPlayerChanged.Add(() => kick = runner.State is PlayerState.Passing or PlayerState.Shooting ? runner.State : kick);
        game.RunUntil(() => !runner.HasBall, 360);
        Assert.Equal(PlayerState.Shooting, kick);
    }

    /// <summary>Defenders closer to the goal don't count if they are not in his way, nor does the free team-mate beyond them.</summary>
    [Theory]
    [InlineData(73, 2)]
    [InlineData(76, 8)]
    [InlineData(80, -10)]
    public void With_a_free_view_of_the_goal_he_shoots_past_the_goalkeeper(float ahead, float aside)
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        var shooter = game.PutMine(10, ahead, aside);
        game.PutOther(3, ahead - 3, aside - 2);
        game.PutOther(4, ahead + 4, aside + 17);
        game.PutOther(2, ahead + 5, aside + 21);
        game.PutMine(9, ahead + 3, aside + 30);
        Situation.GiveBall(shooter);
        AssertShot(game, shooter, 60);
    }

    /// <summary>He used to run out of the area to get away from the user's player, or to pass back.</summary>
    /// <param name="turn">How far he has turned away from the goal line.</param>
    [Theory]
    [InlineData(72, 8, 110, 5, 2)]
    [InlineData(78, 0, 180, 5, 2)]
    [InlineData(88, 23, 0, 2, -4)]
    public void An_opponent_in_the_users_penalty_area_turns_and_shoots(float ahead, float aside, float turn, float userAhead, float userAside)
    {
        using var game = new Situation(played: true, isAway: true, rest: 20);
        var shooter = game.PutMine(10, ahead, aside);
        var (sin, cos) = MathF.SinCos(turn * MathF.PI / 180);
        shooter.SetAngle(Geometry.YawOf(game.At(cos, sin)));
        game.PutMine(7, 55, -15);
        game.PutOther(3, ahead + 6, aside - 6);
        game.Play(game.PutOther(5, ahead + userAhead, aside + userAside));
        Situation.GiveBall(shooter);
        AssertShot(game, shooter, 45);
    }

    /// <summary>A winger who is challenged looks for the team-mate in front of the goal, who needs no second touch.</summary>
    [Fact]
    public void A_winger_squares_the_ball_to_a_free_team_mate_who_shoots()
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        var winger = game.PutMine(9, 78, 35);
        game.PutOther(2, 80, 39);
        var shooter = game.PutMine(10, 74, -2);
        Situation.GiveBall(winger);
        AssertShot(game, shooter, 150);
    }

    /// <summary>Within this many frames, he has to shoot at the side of the goal that the goalkeeper leaves open.</summary>
    private static void AssertShot(Situation game, SoccerPlayer shooter, int frames)
    {
        (BallLaunch Shot, float Open)? seen = null;
        PhysicsBallMovement.BallTrajectory.Add(launch =>
        {
            if (Situation.Ball.PreviousOwner == shooter) seen ??= (launch, game.Others.Branka!.OpenSide(launch.From).Z);
        });
        game.RunUntil(() => seen != null, frames);
        Assert.NotNull(seen);
        var (from, way) = (seen.Value.Shot.From, seen.Value.Shot.Velocity);
        float crosses = from.Z + (game.Mine.Goal.X - from.X) / way.X * way.Z;
        Assert.InRange(crosses * MathF.Sign(seen.Value.Open), 1, 14);
    }

    /// <summary>He has reached his attacking position, a team-mate next to him is free, and both defenders are closer to the goal than he is.</summary>
    [Fact]
    public void A_midfielder_with_nobody_in_his_way_usually_runs_at_the_goal()
    {
        int runs = 0;
        for (int seed = 1; seed <= 8; seed++)
        {
            using var game = new Situation(rest: -20, seed: seed);
            var runner = game.PutMine(6, 48, 0);
            var mate = game.PutMine(7, 44, 22);
            game.PutOther(1, 75, 45);
            game.PutOther(4, 75, -45);
            Situation.GiveBall(runner);
            (runner.AttackSpot, mate.AttackSpot) = (runner.Position, game.At(90, 22));
            game.RunUntil(() => !runner.HasBall || game.Ahead(runner.Position) > 60, 180);
            if (game.Ahead(runner.Position) > 60) runs++;
        }
        Assert.InRange(runs, 5, 8);
    }

    /// <summary>Otherwise, the opponents would be back in position before a counter-attack begins.</summary>
    [Theory]
    [InlineData(-60, false)]
    [InlineData(60, true)]
    public void After_winning_the_ball_a_team_only_takes_its_time_against_a_settled_defence(float defence, bool mayWait)
    {
        using var game = new Situation(rest: defence);
        var winner = game.PutMine(6, 0, 0);
        bool waits = false;
        for (int i = 0; i < 30; i++)
        {
            Situation.GiveBall(game.Others.Players[5]!);
            Situation.GiveBall(winner);
            waits |= game.Mind.IsCalm;
        }
        Assert.Equal(mayWait, waits);
    }

    /// <summary>Ten minutes before the end, a team that leads keeps the ball, and one that needs a goal to win has no time for that.</summary>
    [Theory]
    [InlineData(0, 80, 0, 0)]
    [InlineData(2, 80, 30, 30)]
    [InlineData(1, 80, 0, 0)]
    [InlineData(2, 50, 5, 25)]
    public void Shortly_before_the_end_only_a_team_that_leads_always_takes_its_time(int goals, int minute, int least, int most)
    {
        using var game = new Situation(rest: 60);
        SetScore(game, goals, minute);
        var winner = game.PutMine(6, 0, 0);
        int waits = 0;
        for (int i = 0; i < 30; i++)
        {
            Situation.GiveBall(game.Others.Players[5]!);
            Situation.GiveBall(winner);
            if (game.Mind.IsCalm) waits++;
        }
        Assert.InRange(waits, least, most);
    }

    /// <summary>The holding midfielder usually stays behind the ball.</summary>
    [Theory]
    [InlineData(false, 0, 80, true)]
    [InlineData(true, 0, 80, true)]
    [InlineData(false, 1, 80, true)]
    [InlineData(false, 2, 80, false)]
    [InlineData(false, 0, 40, false)]
    public void A_team_that_is_not_ahead_shortly_before_the_end_attacks_with_more_players(bool isAway, int goals, int minute, bool joins)
    {
        using var game = new Situation(isAway: isAway);
        SetScore(game, goals, minute);
        var carrier = game.PutMine(5, 10, 30);
        for (int i = 0; i < 300; i++)
        {
            if (!carrier.HasBall) Situation.GiveBall(carrier);
            game.Put(carrier, 10, 30);
            game.DelayActions();
            game.Run(1);
        }
        Assert.Equal(joins, game.Ahead(game.Mine.Players[6]!.Position) > 10);
    }

    /// <summary>All team-mates ahead are marked, and a centre back is free. An opponent comes, but he isn't there yet.</summary>
    [Theory]
    [InlineData(0, 80, false)]
    [InlineData(1, 80, false)]
    [InlineData(2, 80, true)]
    [InlineData(1, 40, false)]
    [InlineData(2, 40, true)]
    public void When_behind_or_level_shortly_before_the_end_the_users_opponents_go_forward_instead_of_passing_back(int goals, int minute, bool passesBack)
    {
        using var game = new Situation(played: true, isAway: true, rest: 60);
        SetScore(game, goals, minute);
        var free = game.PutMine(3, -30, 5);
        var carrier = game.PutMine(6, -5, 0);
        game.PutOther(6, 3, 0);
        game.Play(game.Others.Players[8]!);
        Situation.GiveBall(carrier);
        game.RunUntil(() => free.IsPasee, 40);
        Assert.Equal(passesBack, free.IsPasee);
    }

    /// <summary>The user is right next to him, the forward in front of the goal is marked, and the full back behind him is free.</summary>
    [Theory]
    [InlineData(0, 85, false)]
    [InlineData(2, 85, true)]
    public void Pressed_near_the_area_shortly_before_the_end_an_opponent_who_is_losing_crosses(int goals, int minute, bool passesBack)
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        SetScore(game, goals, minute);
        var back = game.PutMine(1, 20, 45);
        var carrier = game.PutMine(6, 45, 28);
        carrier.SetAngle(Geometry.YawOf(game.At(0, 1)));
        var forward = game.PutMine(10, 76, 8);
        game.PutOther(2, 80, 8);
        game.Play(game.PutOther(7, 50, 26));
        Situation.GiveBall(carrier);
        game.RunUntil(() => back.IsPasee || forward.IsPasee, 60);
        Assert.Equal((passesBack, !passesBack), (back.IsPasee, forward.IsPasee));
    }

    /// <summary>The only free team-mate waits in front of his own goal.</summary>
    [Theory]
    [InlineData(5, 8, false)]
    [InlineData(-5, 8, true)]
    [InlineData(-5, 16, false)]
    public void The_users_opponents_only_pass_back_when_an_opponent_comes_and_they_have_not_crossed_the_middle(float wonAt, float away, bool passesBack)
    {
        using var game = new Situation(played: true, isAway: true, rest: 60);
        SetScore(game, goals: 2, minute: 40);
        var free = game.PutMine(3, -50, 5);
        var carrier = game.PutMine(6, wonAt, 0);
        Situation.GiveBall(carrier);
        game.DelayActions();
        game.Run(2);
        game.Put(carrier, -25, 0);
        game.PutOther(6, -25 + away, 0);
        game.RunUntil(() =>
        {
            // Otherwise, the user would get the one who comes, and the carrier might overlook him.
            game.Play(game.Others.Players[8]!);
            return free.IsPasee;
        }, 90);
        Assert.Equal(passesBack, free.IsPasee);
    }

    [Fact]
    public void Midfielders_do_not_leave_a_defender_alone_with_the_ball()
    {
        using var game = new Situation(played: true, isAway: true);
        var carrier = game.PutMine(2, -70, 10);
        Situation.GiveBall(carrier);
        for (int i = 0; i < 300; i++)
        {
            game.Put(carrier, -70, 10);
            game.DelayActions();
            game.Run(1);
        }
        Assert.All(game.Mine.Players.Where(static mate => mate!.PositionType == TeamPositionType.Midfielder), mate => Assert.InRange(game.Ahead(mate!.Position), -90, 5));
    }

    /// <param name="goals">This team's; the other one has scored once.</param>
    private static void SetScore(Situation game, int goals, int minute)
    {
        bool isHome = game.Mine == game.Game.HomeTeam;
        game.Game.UIGameScore.SetScore(isHome ? goals : 1, isHome ? 1 : goals);
        game.Game.UIGameTime.SetGameTime(minute, 0);
    }

    // ---- Passes ----------------------------------------------------------------------------------------------------

    /// <summary>An opponent who cuts it out would be right in front of the goal. Farther up the pitch, the same pass is safe.</summary>
    [Theory]
    [InlineData(-85, 25, false)]
    [InlineData(-55, 9, false)]
    [InlineData(-55, 20, true)]
    [InlineData(0, 9, true)]
    public void No_pass_goes_across_the_front_of_the_own_goal_past_an_opponent(float ahead, float away, bool isSafe)
    {
        using var game = new Situation(rest: 90);
        Situation.GiveBall(game.PutMine(2, ahead, -16));
        var mate = game.PutMine(3, ahead, 16);
        game.PutOther(10, ahead + away, -6);
        Think(game);
        Assert.Equal(isSafe, mate.Freedom > 0);
    }

    /// <summary>He isn't close to the way of the ball, but faster than the centre back who should get it.</summary>
    [Theory]
    [InlineData(-62, 14, false)]
    [InlineData(-35, 30, true)]
    public void No_pass_goes_across_the_front_of_the_own_goal_if_the_users_striker_can_sprint_to_it(float ahead, float aside, bool isSafe)
    {
        using var game = new Situation(played: true, isAway: true, rest: 90);
        Situation.GiveBall(game.PutMine(6, -66, -24));
        var mate = game.PutMine(3, -67, 5);
        game.PutOther(10, ahead, aside);
        Think(game);
        Assert.True(mate.Freedom > 0 == isSafe, $"{mate.Freedom}");
    }

    /// <summary>At a jog, the nearer defender would be too late.</summary>
    [Theory]
    [InlineData(20, false)]
    [InlineData(40, true)]
    public void Nobody_is_free_for_a_long_ball_that_a_defender_can_sprint_to(float away, bool isFree)
    {
        using var game = new Situation(played: true, isAway: true, rest: -80);
        Situation.GiveBall(game.PutMine(6, -50, 0));
        var mate = game.PutMine(10, 45, 0);
        game.PutOther(3, 45 + away, 0);
        Think(game);
        Assert.True(mate.Freedom > 0.1f == isFree, $"{mate.Freedom}");
    }

    /// <summary>Team-mates on the wings are worth more to a player in the middle than to each other.</summary>
    [Fact]
    public void Wingers_seldom_play_right_across_the_pitch()
    {
        using var game = new Situation(rest: -80);
        var right = game.PutMine(9, 40, -45);
        Assert.True(WorthFrom(0) > WorthFrom(45), $"{WorthFrom(0)}, {WorthFrom(45)}");

        int WorthFrom(float aside)
        {
            Situation.GiveBall(game.PutMine(8, 40, aside));
            Think(game);
            return Worth(game, right);
        }
    }

    /// <summary>Neither a team-mate right next to the passer nor a winger on the far side is as good a choice.</summary>
    [Fact]
    public void The_best_pass_is_to_a_free_forward_in_front_of_goal()
    {
        using var game = new Situation(rest: -80);
        var passer = game.PutMine(9, 66, -28);
        var beside = game.PutMine(7, 62, -24);
        var winger = game.PutMine(8, 68, 45);
        var forward = game.PutMine(10, 74, 4);
        do
        {
            Situation.GiveBall(game.Others.Players[5]!);
            Situation.GiveBall(passer);
        }
        while (game.Mind.IsCalm);
        Think(game);
        int best = Worth(game, forward);
        Assert.True(best > Worth(game, beside) && best > Worth(game, winger), $"{best}, {Worth(game, beside)}, {Worth(game, winger)}");
    }

    /// <summary>He stays near the winger on his side while the ball is on the other one. He used to run to and fro as it crossed the middle.</summary>
    [Fact]
    public void A_full_back_drops_back_little_by_little_as_the_ball_goes_to_the_other_side()
    {
        using var game = new Situation();
        var back = (AiTestPlayer)game.Mine.Players.First(mate => mate is { PositionType: TeamPositionType.Defender, SideType: not TeamPositionSide.Center })!;
        float side = MathF.Sign(back.DefaultFormationPosition.Z) * game.At(0, 1).Z;
        foreach (var winger in game.Others.Players.Where(static player => player is { PositionType: TeamPositionType.Attacker })) game.Put((AiTestPlayer)winger!, -40, 40 * side);
        float own = Place(40), near = Place(2), past = Place(-2), far = Place(-40);
        Assert.True(far < own - 8, $"{own}, {near}, {past}, {far}");
        Assert.True(MathF.Abs(near - past) < 10, $"{own}, {near}, {past}, {far}");

        float Place(float aside)
        {
            Situation.GiveBall(game.PutMine(6, 30, aside * side));
            Think(game);
            return game.Ahead(back.TargetPosition);
        }
    }

    private static void Think(Situation game)
    {
        game.Mind.ActionCooldown(100);
        game.Mind.Tick(0);
    }

    private static int Worth(Situation game, SoccerPlayer mate) => game.Mind.Regions.WorldPosToRegion(mate.Position).Weight;

    /// <summary>Otherwise, wingers would score most goals, all of them in the same way.</summary>
    [Theory]
    [InlineData(70, 20, 82, -4, true)]
    [InlineData(82, -4, 70, 20, false)]
    public void A_player_leaves_the_shot_to_a_free_team_mate_who_sees_more_of_the_goal(int ahead, int aside, int mateAhead, int mateAside, bool passes)
    {
        using var game = new Situation(rest: -80);
        var carrier = game.PutMine(8, ahead, aside);
        var mate = game.PutMine(10, mateAhead, mateAside);
        Situation.GiveBall(carrier);
        game.RunUntil(() => !carrier.HasBall, 120);
        Assert.False(carrier.HasBall);
        Assert.Equal(passes, mate.IsPasee);
    }

    [Fact]
    public void Nobody_shoots_from_beside_the_goal()
    {
        using var game = new Situation(rest: -80);
        var carrier = game.PutMine(8, 88, 30);
        Situation.GiveBall(carrier);
        game.RunUntil(() => !carrier.HasBall, 300);
        Assert.False(carrier.HasBall);
        Assert.InRange(MathF.Abs(carrier.Position.Z), 0, 20);
    }

    /// <summary>He has no time to place it. Otherwise, nearly every second corner that reached a team-mate was a goal.</summary>
    [Fact]
    public void A_header_is_less_accurate_than_a_shot_from_the_ground()
    {
        using var game = new Situation(rest: -20);
        float header = Spread(isHeader: true), shot = Spread(isHeader: false);
        Assert.True(header > 2 * shot, $"{header}, {shot}");

        // How far he misses the place next to a post at which he aims.
        float Spread(bool isHeader)
        {
            const int shots = 30, aim = 8;
            float beside = 0;
            for (int i = 0; i < shots; i++)
            {
                game.Clear(-20);
                var shooter = game.PutMine(10, 78, 0);
                shooter.StopAll(force: true);
                game.Free(shooter, 78, 0);
                Situation.Ball.SetIsPassed(isHeader);
                Situation.GiveBall(shooter);
                game.RunUntil(() => !Situation.Ball.HasOwner, 120);
                Vector3 from = Situation.Ball.Position, way = Situation.Ball.Velocity;
                beside += MathF.Abs(MathF.Abs(from.Z + way.Z / MathF.Abs(way.X) * (PitchSize.GoalLine - MathF.Abs(from.X))) - aim);
            }
            return beside / shots;
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(-2)]
    public void A_player_with_the_ball_runs_past_an_opponent_instead_of_into_him(float aside)
    {
        using var game = new Situation(played: true, isAway: true, rest: -60);
        var dribbler = game.PutMine(9, -30, 0);
        Situation.GiveBall(dribbler);
        game.Run(60);
        var straight = Vector3.Normalize((dribbler.AttackSpot - dribbler.Position) with { Y = 0 });
        var opponent = game.Others.Players[2]!;
        opponent.SetPosition(dribbler.Position + 6 * straight + aside * Vector3.Cross(straight, Vector3.UnitY), useDefaultY: true);
        game.Run(1);
        var way = Vector3.Normalize((dribbler.TargetPosition - dribbler.Position) with { Y = 0 });
        var there = (opponent.Position - dribbler.Position) with { Y = 0 };
        Assert.InRange((there - way * Math.Max(0, Vector3.Dot(there, way))).Length(), 3, 8);
    }

    /// <summary>The forward is the more tempting target, but an opponent stands in between.</summary>
    [Fact]
    public void Under_pressure_he_passes_to_a_free_team_mate_instead_of_an_opponent()
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        game.PutOther(2, 23, 0);
        game.PutMine(10, 42, 4);
        game.PutOther(3, 37, 3);
        var free = game.PutMine(7, 14, -22);
        // He might take the user's player on instead.
        game.Play(game.Others.Players[8]!);
        Assert.Same(free, ReceiverOf(game, game.PutMine(9, 20, 0)));
    }

    /// <summary>The winger would only just be first at the ball.</summary>
    [Fact]
    public void Under_pressure_he_passes_to_a_free_team_mate_instead_of_a_winger_with_an_opponent_next_to_him()
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        game.PutOther(6, 22, 4);
        game.PutMine(9, 30, -36);
        game.PutOther(1, 41, -36);
        var free = game.PutMine(5, 12, -20);
        game.Play(game.Others.Players[8]!);
        Assert.Same(free, ReceiverOf(game, game.PutMine(7, 20, 0)));
    }

    /// <summary>His team leads, and he has come to meet the ball with his back to the goal. The others are far behind.</summary>
    [Fact]
    public void Under_pressure_he_passes_back_to_a_free_team_mate_in_front_of_him()
    {
        using var game = new Situation(played: true, isAway: true, rest: -90);
        SetScore(game, goals: 2, minute: 40);
        var mate = game.PutMine(6, -14, -4);
        var passer = game.PutMine(9, 20, 0);
        passer.SetAngle(Geometry.YawOf(game.At(-1, 0)));
        game.Play(game.PutOther(8, 28, 2));
        Assert.Same(mate, ReceiverOf(game, passer));
    }

    /// <summary>The forward is marked, but may win the header. Without the cross, the winger would soon lose the ball.</summary>
    [Fact]
    public void A_winger_crosses_before_the_user_reaches_him()
    {
        using var game = new Situation(played: true, isAway: true, rest: 20);
        var winger = game.PutMine(9, 72, 44);
        var forward = game.PutMine(10, 80, 0);
        winger.SetAngle(Geometry.YawOf(game.At(1, -1)));
        game.PutOther(2, 85, 4);
        game.Play(game.PutOther(3, 77, 40));
        Situation.GiveBall(winger);
        game.RunUntil(() => !winger.HasBall, 120);
        Assert.True(forward.IsPasee);
    }

    /// <summary>Two centre backs would otherwise pass the ball to each other in front of their own goal until one of them loses it.</summary>
    [Fact]
    public void A_defender_under_pressure_plays_a_long_pass_if_nobody_near_him_is_free()
    {
        using var game = new Situation(played: true, isAway: true, rest: 0);
        game.PutOther(5, -47, 12);
        var marked = game.PutMine(3, -51, -8);
        game.PutOther(10, -46, -8);
        game.PutMine(8, 12, -30);
        var receiver = ReceiverOf(game, game.PutMine(2, -56, 8));
        Assert.NotNull(receiver);
        Assert.NotSame(marked, receiver);
    }

    /// <summary>He can't be robbed for the first third of a second. His team has only just passed, too.</summary>
    [Fact]
    public void A_defender_who_gets_the_ball_with_an_opponent_at_his_heels_passes_at_once()
    {
        using var game = new Situation(played: true, isAway: true, rest: 20);
        var defender = game.PutMine(2, -60, 8);
        var free = game.PutMine(6, -42, -8);
        game.Play(game.PutOther(9, -64, 9));
        game.Mind.ActionCooldown(game.Mind.ActionPause);
        Situation.GiveBall(defender);
        game.RunUntil(() => free.IsPasee, 12);
        Assert.True(free.IsPasee);
    }

    /// <summary>If he always cleared it, the user would know what comes.</summary>
    [Fact]
    public void A_pressed_defender_has_several_ways_out()
    {
        using var game = new Situation(played: true, isAway: true);
        var ball = Situation.Ball;
        int far = 0, near = 0, keeper = 0, kept = 0;
        for (int i = 0; i < 20; i++)
        {
            float side = i % 2 == 0 ? 1 : -1, ahead = i < 10 ? -66 : -45;
            var defender = game.PutMine(1 + i % 4, ahead, 22 * side);
            Situation.GiveBall(defender);
            game.Play(game.PutOther(9, ahead + 12, 17 * side));
            game.Input.ReportKey(Key.K, true);
            game.RunUntil(() => !ball.HasOwner || !game.Game.IsPlaying, 90);
            if (!ball.IsPassed) kept++;
            else if (game.Mine.Brankar!.IsPasee) keeper++;
            else if (Vector3.Distance(ball.Target, defender.Position) > 45) far++;
            else near++;
            game.RunUntil(() => game.Game.IsPlaying, 900);
        }
        Assert.True(far is > 0 and < 15 && near > 0 && keeper < 6, $"{far} far, {near} near, {keeper} to the goalkeeper, {kept} not kicked");
    }

    /// <summary>Both were up the pitch, so the winger far from the ball was free whenever the team lost it.</summary>
    [Theory]
    [InlineData(30, 40)]
    [InlineData(-30, 40)]
    [InlineData(30, 88)]
    public void The_full_back_far_from_the_ball_stays_behind_the_opponents_winger(float side, int minute)
    {
        using var game = new Situation(played: true, isAway: true);
        SetScore(game, 0, minute);
        var carrier = game.PutMine(6, 50, side);
        AiTestPlayer[] wingers = [.. game.FieldPlayers.Where(player => player is { PositionType: TeamPositionType.Attacker, SideType: not TeamPositionSide.Center } && player.ParentTeam == game.Others)
            .OrderBy(player => player.DefaultFormationPosition.Z * game.At(0, side).Z)];
        var winger = wingers[0];
        for (int i = 0; i < 360; i++)
        {
            if (!carrier.HasBall) Situation.GiveBall(carrier);
            game.Put(carrier, 50, side);
            game.Put(winger, 0, -1.3f * side);
            game.Put(wingers[1], 0, 1.3f * side);
            game.DelayActions();
            game.Run(1);
        }
        var backs = game.Mine.Players.Where(static player => player!.IsFullBack).OrderBy(player => player!.Position.Z * game.At(0, side).Z).ToArray();
        Assert.True(game.Ahead(backs[0]!.Position) < game.Ahead(winger.Position), $"{backs[0]!.Position}, {winger.Position}");
        Assert.True(game.Ahead(backs[1]!.Position) > game.Ahead(winger.Position) + 5, $"{backs[1]!.Position}, {winger.Position}");
    }

    /// <summary>The user's defence has moved up to the halfway line, and his opponents win the ball deep in their own half.</summary>
    [Fact]
    public void A_forward_runs_behind_a_high_defence_and_can_get_the_ball_there()
    {
        using var game = new Situation(played: true, isAway: true, rest: -80);
        for (int i = 1; i < 5; i++) game.PutOther(i, 0, 40 - 16 * i);
        var forward = game.PutMine(10, -3, 0);
        Situation.GiveBall(game.PutMine(6, -45, 0));
        game.DelayActions();
        game.Run(50);
        Assert.InRange(game.Ahead(forward.Position), 3, 20);
        Assert.InRange(game.Ahead(forward.PassSpot) - game.Ahead(forward.Position), 15, 40);
    }

    /// <summary>At a corner, nobody is far up the pitch, and everybody else is in the penalty area.</summary>
    [Theory]
    [InlineData(-46)]
    [InlineData(-60)]
    public void A_defender_who_wins_a_corner_among_opponents_clears_it_to_his_forward(float ahead)
    {
        using var game = new Situation(played: true, isAway: true, rest: -90);
        var defender = game.PutMine(3, -80, 0);
        var forward = game.PutMine(10, ahead, -4);
        game.PutOther(1, ahead + 5, -4);
        game.PutOther(6, -75, 3);
        game.Play(game.PutOther(9, -78, -7));
        Situation.GiveBall(defender);
        game.RunUntil(() => forward.IsPasee, 40);
        Assert.True(forward.IsPasee);
    }

    /// <summary>Both wingers are equally free.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void After_two_long_balls_to_one_wing_the_next_one_goes_to_the_other(int last)
    {
        using var game = new Situation(played: true, isAway: true, rest: -90);
        AiTestPlayer[] wingers = [game.PutMine(8, -35, 45), game.PutMine(9, -35, -45)];
        var defender = game.PutMine(3, -80, 0);
        game.Play(game.PutOther(9, -85, 0));
        for (int i = 0; i < 2; i++) game.Mind.RememberPass(defender, wingers[last], 60);
        Situation.GiveBall(defender);
        game.RunUntil(() => wingers.Any(static winger => winger.IsPasee), 40);
        Assert.True(wingers[1 - last].IsPasee);
    }

    /// <summary>The pass was meant to land where its receiver couldn't get in time, near a touchline or behind the defence.</summary>
    [Theory]
    [InlineData(-49, -15, -64, -42, -50, -52)]
    [InlineData(64, 40, 64, 7, 78, 5)]
    public void An_opponent_gets_a_pass_before_it_rolls_off_the_pitch(float fromAhead, float fromAside, float ahead, float aside, float aimAhead, float aimAside)
    {
        using var game = new Situation(played: true, isAway: true, rest: 30);
        var passer = game.PutMine(2, fromAhead, fromAside);
        var receiver = game.PutMine(1, ahead, aside);
        Situation.GiveBall(passer);
        passer.PassBall(receiver, overridePassPosition: true, game.At(aimAhead, aimAside));
        game.RunUntil(() => !passer.HasBall, 60);
        game.RunUntil(() => Situation.Ball.HasOwner || !game.Game.IsInPlay, 240);
        Assert.Same(receiver, Situation.Ball.Owner);
    }

    /// <summary>The team-mates on both wings are free, but far away.</summary>
    [Fact]
    public void Hurried_by_the_user_in_front_of_his_goal_an_opponent_shoots_from_afar()
    {
        using var game = new Situation(played: true, isAway: true, rest: -20);
        var shooter = game.PutMine(10, 46, 4);
        game.PutMine(8, 50, 50);
        game.PutMine(9, 50, -50);
        game.Play(game.PutOther(3, 55, 5));
        var kick = PlayerState.Idle;
        shooter.LocalPlayerChanged.Add(() => kick = shooter.State is PlayerState.Passing or PlayerState.Shooting ? shooter.State : kick);
        Situation.GiveBall(shooter);
        game.RunUntil(() => !shooter.HasBall, 180);
        Assert.Equal(PlayerState.Shooting, kick);
    }

    /// <summary>The team-mate to whom he passes within one and a half seconds.</summary>
    private static SoccerPlayer? ReceiverOf(Situation game, SoccerPlayer passer)
    {
        Situation.GiveBall(passer);
        game.RunUntil(() => game.Mine.Players.Any(static mate => mate!.IsPasee), 90);
        return game.Mine.Players.FirstOrDefault(static mate => mate!.IsPasee);
    }

    /// <summary>The user's player runs to where he can head the ball, in front of a receiver who waits where it lands.</summary>
    [Theory]
    [InlineData(40)]
    [InlineData(-25)]
    public void A_team_mate_comes_to_meet_the_goalkeepers_long_kick(float aside)
    {
        using var game = new Situation(played: true, isAway: true, rest: 85);
        var receiver = game.PutMine(7, 0, aside);
        game.Mine.Brankar!.GiveBall(Situation.Ball, toHands: true);
        game.RunUntil(static () => !Situation.Ball.HasOwner, 400);
        Assert.True(receiver.IsPasee);
        float lands = game.Ahead(Situation.Ball.Target);
        aside = game.At(0, Situation.Ball.Target.Z).Z;
        game.Put(receiver, lands, aside);
        game.Play(game.PutOther(3, lands - 20, aside));
        game.Input.ReportKey(Key.K, true);
        game.RunUntil(static () => Situation.Ball.HasOwner || Situation.Ball.WasReflected, 300);
        var gap = (receiver.Position - Situation.Ball.Position) with { Y = 0 };
        Assert.InRange(gap.Length(), 0, 4);
    }
}
