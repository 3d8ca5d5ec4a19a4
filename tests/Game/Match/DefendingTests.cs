using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>How a team without the ball keeps its shape, marks opponents and wins the ball.</summary>
public class DefendingTests
{
    /// <summary>The user needs a moment to see where it lands, too.</summary>
    [Fact]
    public void An_opponent_runs_for_a_long_ball_a_moment_after_the_kick()
    {
        using var game = new Situation(played: true, isAway: true, rest: -60);
        var kicker = game.PutMine(3, -50, 0);
        var receiver = game.PutMine(6, 40, 20);
        Situation.GiveBall(kicker);
        kicker.GiveBall(null);
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(30, 0), Steeper: 1.3f));
        receiver.SetIsPasee();
        receiver.Controller!.LockOnBall(true);
        game.Run(12);
        Assert.False(RunsToBall());
        game.Run(8);
        Assert.True(RunsToBall());

        bool RunsToBall() => ((NewPlayerController)receiver.Controller).Destination is { } place && Vector3.Distance(place, Situation.Ball.Target) < 10;
    }

    /// <summary>
    /// He is far up the pitch, next to an opponent who stands there with the ball. Otherwise, the next pass would go through the gap he has left.
    /// </summary>
    [Fact]
    public void A_midfielder_takes_the_place_of_a_defender_who_has_left_the_back_line()
    {
        using var game = new Situation(played: true);
        var opponent = game.PutOther(9, 0, 0);
        var back = game.FieldPlayers.Single(player =>
            player.ParentTeam == game.Mine && player is { PositionType: TeamPositionType.Defender, SideType: TeamPositionSide.Center, DefenseFormationPosition.Z: > 0 });
        Situation.GiveBall(opponent);
        game.Play(back);
        for (int frame = 0; frame < 240; frame++)
        {
            game.Put(opponent, 0, 0);
            game.Put(back, -8, 0);
            game.DelayActions();
            game.Run(1);
        }
        Assert.Same(opponent, Situation.Ball.Owner);
        Assert.Same(back, game.Game.ControlledPlayer);
        float line = game.Mine.Players.Where(player => player is { PositionType: TeamPositionType.Defender } && player != back)
            .Average(static player => player!.Position.X);
        float nearest = game.Mine.Players.Where(static player => player is { PositionType: TeamPositionType.Midfielder })
            .Min(player => MathF.Abs(player!.Position.X - line));
        Assert.InRange(nearest, 0, 8);
    }

    /// <summary>Defending by hand would otherwise be running after the ball. People need 0.3 seconds to react to the chance.</summary>
    [Fact]
    public void Most_dribblers_hesitate_when_the_user_is_in_their_way_and_then_he_has_time_to_win_the_ball()
    {
        int hesitate = 0, chances = 0;
        // The way a team attacks decides where the dribbler goes, and hardly changes between the duels of one match.
        for (int seed = 1; seed <= 6; seed++)
        {
            using var game = new Situation(played: true, seed: seed);
            for (int duel = 0; duel < 5; duel++)
            {
                var (man, dribbler) = (game.PutMine(3, -24, 0), game.PutOther(9, -20, 0));
                dribbler.SetAngle(Geometry.YawOf(man.Position - dribbler.Position));
                game.Play(man);
                Situation.GiveBall(dribbler);
                bool hesitates = false;
                int lit = 0;
                game.RunUntil(() =>
                {
                    hesitates |= dribbler.IsHeldUp;
                    lit = man.CanWinBall ? lit + 1 : 0;
                    return lit == 18 || !dribbler.HasBall;
                }, 120);
                if (!hesitates) continue;
                hesitate++;
                if (lit == 18) chances++;
            }
        }
        Assert.InRange(hesitate, 15, 28);
        Assert.InRange(chances, hesitate * 2 / 3, hesitate);
    }

    /// <summary>Defending by hand means running after the ball. If every dribbler passed just before the user's player arrives, that would never pay.</summary>
    [Theory]
    [InlineData(false, 7, 24)]
    [InlineData(true, 1, 8)]
    public void Dribblers_overlook_a_player_who_runs_at_them_more_often_if_he_saves_his_sprint_for_the_last_steps(bool sprintsFromAfar, int least, int most)
    {
        using var game = new Situation(played: true);
        int overlook = 0, chances = 0;
        for (int chase = 0; chase < 60; chase++)
        {
            game.Clear(-60);
            foreach (var mate in game.FieldPlayers.Where(player => player.ParentTeam == game.Others)) game.Put(mate, 40, mate.Position.Z);
            var (man, dribbler) = (game.PutMine(6, -10, 30), game.PutOther(7, 10, 0));
            dribbler.SetAngle(Geometry.YawOf(game.At(-1, 0)));
            game.Play(man);
            Situation.GiveBall(dribbler);
            bool isOverlooked = false, isLit = false;
            game.RunUntil(() =>
            {
                var way = dribbler.Position + dribbler.RunsOn(0.5f) - man.Position;
                bool isClose = Vector3.Distance(dribbler.Position, man.Position) < 11;
                foreach (var (key, side) in ((Key, Vector3)[])[(Key.D, Vector3.UnitX), (Key.A, -Vector3.UnitX), (Key.W, Vector3.UnitZ), (Key.S, -Vector3.UnitZ)])
                {
                    game.Input.ReportKey(key, Vector3.Dot(way, side) > 2);
                }
                foreach (var key in (Key[])[Key.K, Key.L]) game.Input.ReportKey(key, sprintsFromAfar || isClose);
                isOverlooked |= !isClose && dribbler.IsHeldUp;
                isLit |= isClose && man.CanWinBall;
                return isLit || !dribbler.HasBall;
            }, 180);
            if (isOverlooked) overlook++;
            if (isOverlooked && isLit) chances++;
            foreach (var key in (Key[])[Key.K, Key.L, Key.D, Key.A, Key.W, Key.S]) game.Input.ReportKey(key, false);
            game.Run(30);
        }
        Assert.InRange(overlook, least, most);
        Assert.InRange(chances, overlook / 2, overlook);
    }

    /// <summary>Otherwise, the user would gain nothing from having almost reached a dribbler who then passes.</summary>
    [Theory]
    [InlineData(-5, 3, 20)]
    [InlineData(40, 0, 2)]
    public void Some_passes_of_an_opponent_go_astray_if_the_user_is_next_to_him(float ahead, int least, int most)
    {
        using var game = new Situation(played: true);
        int passes = 0, astray = 0;
        for (int i = 0; i < 40; i++)
        {
            var (man, passer) = (game.PutMine(6, ahead, 0), game.PutOther(7, 0, 0));
            game.PutOther(9, -25, 15);
            game.PutOther(10, -25, -15);
            passer.SetAngle(Geometry.YawOf(game.At(-1, 0)));
            game.Play(man);
            Situation.GiveBall(passer);
            game.RunUntil(() => passer.State == PlayerState.Passing || !passer.HasBall, 180);
            if (game.FieldPlayers.FirstOrDefault(static player => player.IsPasee) is not { } receiver) continue;
            var spot = receiver.PassSpot;
            game.RunUntil(() => !passer.HasBall, 60);
            passes++;
            if (Vector3.Distance(Situation.Ball.Target with { Y = 0 }, spot with { Y = 0 }) > 5) astray++;
        }
        Assert.InRange(passes, 10, 40);
        Assert.InRange(astray, least, most);
    }

    /// <summary>An opponent deep in his own half has the ball. If nobody came, he would keep it until the match is over.</summary>
    [Theory]
    [InlineData(0, 80, true)]
    [InlineData(2, 80, false)]
    [InlineData(0, 40, false)]
    public void The_user_has_help_against_opponents_who_play_for_time(int goals, int minute, bool helps)
    {
        using var game = new Situation(played: true);
        game.Game.UIGameScore.SetScore(goals, 1);
        game.Game.UIGameTime.SetGameTime(minute, 0);
        var (user, opponent) = (game.PutMine(9, -30, -40), game.PutOther(3, 60, 0));
        Situation.GiveBall(opponent);
        game.Play(user);
        float nearest = float.PositiveInfinity;
        for (int frame = 0; frame < 240; frame++)
        {
            game.Put(opponent, 60, 0);
            game.DelayActions();
            game.Run(1);
            nearest = Math.Min(nearest,
                game.Mine.Players.Where(mate => mate != game.Game.ControlledPlayer).Min(mate => Vector3.Distance(mate!.Position, opponent.Position)));
        }
        Assert.Equal(helps, nearest < 8);
    }

    /// <summary>At full speed, he would run past him and miss the ball.</summary>
    [Theory]
    [InlineData(-12, 2)]
    [InlineData(3, -12)]
    public void The_nearest_opponent_takes_the_ball_off_a_user_who_stands_still(int ahead, int aside)
    {
        using var game = new Situation(played: true, rest: -40);
        var user = game.PutMine(6, 20, 0);
        Situation.GiveBall(user);
        game.Play(user);
        game.DelayActions();
        game.RunUntil(() => user.Controller!.RealAvgSpeed < 0.5f, 90);
        game.PutOther(5, 20 + ahead, aside);
        Assert.Same(user, Situation.Ball.Owner);
        Assert.InRange(game.RunUntil(() => Situation.Ball.Owner != user, 300), 30, 130);
    }

    /// <summary>A centre back is not far from the winger. If he went with him, a pass inside would find a forward alone.</summary>
    [Fact]
    public void The_centre_backs_stay_in_the_middle_while_a_winger_runs_down_the_line()
    {
        using var game = new Situation(played: true, rest: 0);
        var winger = game.PutMine(game.At(0, 1).Z > 0 ? 9 : 8, 30, 45);
        game.PutMine(10, 38, 0);
        game.PutMine(7, 38, -15);
        var defenders = game.Others.Players.OfType<AiTestPlayer>().Where(static player => player.PositionType == TeamPositionType.Defender).ToArray();
        foreach (var back in defenders.Where(static player => !player.IsCentreBack)) game.Put(back, 45, 40 * MathF.Sign(back.Position.Z));
        AiTestPlayer[] centreBacks = [.. defenders.Where(static player => player.IsCentreBack)];
        game.Put(centreBacks[0], 45, 20);
        game.Put(centreBacks[1], 45, -10);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Input.ReportKey(Key.D, true);
        game.Input.ReportKey(Key.L, true);
        float farthest = 0;
        game.RunUntil(() =>
        {
            farthest = Math.Max(farthest, centreBacks.Max(static back => MathF.Abs(back.Position.Z)));
            return !winger.HasBall || game.Ahead(winger.Position) > 75;
        }, 240);
        Assert.InRange(farthest, 0, 30);
    }

    /// <summary>If he went up to the winger, that one would only have to sprint to leave him behind.</summary>
    [Fact]
    public void A_full_back_stays_in_front_of_a_winger_who_has_just_got_the_ball()
    {
        using var game = new Situation(played: true, rest: 0);
        var winger = game.PutMine(game.At(0, 1).Z > 0 ? 9 : 8, 38, 51);
        var defenders = game.Others.Players.OfType<AiTestPlayer>().Where(static player => player.PositionType == TeamPositionType.Defender).ToArray();
        var back = defenders.Where(static player => player.IsFullBack).MinBy(player => Vector3.Distance(player.Position, winger.Position))!;
        game.Put(back, 40, 44);
        foreach (var centreBack in defenders.Where(static player => player.IsCentreBack)) game.Put(centreBack, 48, 8 * MathF.Sign(centreBack.Position.Z));
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Run(24);
        game.Input.ReportKey(Key.D, true);
        game.Input.ReportKey(Key.L, true);
        float behind = 0;
        game.RunUntil(() =>
        {
            behind = game.Ahead(winger.Position) - game.Ahead(back.Position);
            return !winger.HasBall;
        }, 75);
        Assert.InRange(behind, -20, 3);
    }

    /// <summary>Nobody else could stop the winger, and there is no forward in the middle to whom he could pass.</summary>
    [Fact]
    public void A_spare_centre_back_comes_out_to_a_winger_who_has_got_past_the_full_back()
    {
        using var game = new Situation(played: true, rest: 0);
        var winger = game.PutMine(game.At(0, 1).Z > 0 ? 9 : 8, 35, 45);
        var centreBacks = game.Others.Players.OfType<AiTestPlayer>().Where(static player => player.IsCentreBack).ToArray();
        game.Put(centreBacks[0], 50, 15);
        game.Put(centreBacks[1], 50, -10);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Input.ReportKey(Key.D, true);
        game.Input.ReportKey(Key.L, true);
        bool IsStopped() => centreBacks.Any(back => (back.Position - winger.Position).Length() < 6 && game.Ahead(back.Position) > game.Ahead(winger.Position));
        game.RunUntil(() => IsStopped() || !winger.HasBall || game.Ahead(winger.Position) > 85, 300);
        Assert.True(IsStopped() || !winger.HasBall);
    }

    /// <summary>Otherwise, he would be at the winger's shoulder again at once, and getting past him would win nothing.</summary>
    [Fact]
    public void A_defender_whom_the_user_runs_past_needs_a_moment_to_turn()
    {
        using var game = new Situation(played: true, rest: -60);
        var winger = game.PutMine(9, 0, 45);
        Situation.GiveBall(winger);
        game.Play(winger);
        game.Input.ReportKey(Key.D, true);
        game.Input.ReportKey(Key.L, true);
        game.Run(45);
        var back = game.PutOther(4, game.Ahead(winger.Position) + 4, 41);
        back.Controller!.ForceStop();
        back.SetAngle(Geometry.YawOf(winger.Position - back.Position));
        game.DelayActions();
        game.RunUntil(() => game.Ahead(winger.Position) > game.Ahead(back.Position), 60);
        game.Run(45);
        Assert.True(winger.HasBall);
        Assert.InRange(Vector3.Distance(back.Position, winger.Position), 5, 12);
    }

    [Fact]
    public void Defenders_remember_after_half_time_on_which_wing_the_user_has_got_behind_them()
    {
        using var game = new Situation(played: true, rest: 0);
        var wing = game.At(85, 45);
        Situation.GiveBall(game.PutMine(9, 85, 45));
        game.Run(2);
        foreach (var team in (Team[])[game.Mine, game.Others]) team.SwitchSide();
        Assert.True(Situation.MindOf(game.Others).DropsOffBy(-wing) > 0);
    }

    /// <summary>Otherwise, the same pass into the space behind them would work all match long.</summary>
    [Fact]
    public void Defenders_drop_off_earlier_where_the_user_has_got_behind_them()
    {
        using var game = new Situation(played: true);
        var (passer, forward) = (game.PutMine(6, 0, 0), game.PutMine(10, 30, 0));
        // After the kick-off, everybody still runs ahead.
        LineInMiddle();
        LineInMiddle();
        float before = LineInMiddle();
        for (int i = 0; i < 3; i++)
        {
            Situation.GiveBall(game.Others.Players[5]!);
            game.Run(2);
            Situation.GiveBall(game.PutMine(10, 85, 0));
            game.Run(2);
        }
        Assert.InRange(LineInMiddle() - before, 4, 12);

        float LineInMiddle()
        {
            for (int frame = 0; frame < 240; frame++)
            {
                if (!passer.HasBall) Situation.GiveBall(passer);
                game.Put(passer, 0, 0);
                game.Put(forward, 30, 0);
                game.DelayActions();
                game.Run(1);
            }
            return game.Others.Players.OfType<AiTestPlayer>().Where(static player => player.IsCentreBack).Average(player => game.Ahead(player.Position));
        }
    }

    /// <summary>A team that loses the ball on the halfway line with everybody ahead of it can't stop the counter-attack.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Centre_backs_and_the_holding_midfielder_stay_behind_the_ball(bool isAway)
    {
        using var game = new Situation(played: true, isAway);
        var carrier = game.PutMine(5, 5, 30);
        for (int i = 0; i < 300; i++)
        {
            if (!carrier.HasBall) Situation.GiveBall(carrier);
            game.Put(carrier, 5, 30);
            game.DelayActions();
            game.Run(1);
        }
        var guards = game.Mine.Players.Where(player =>
            player is { SideType: TeamPositionSide.Center, PositionType: TeamPositionType.Defender or TeamPositionType.Midfielder } && player != carrier);
        Assert.Equal(3, guards.Count());
        Assert.All(guards, player => Assert.InRange(game.Ahead(player!.Position), -90, 2));
    }

    /// <summary>If he only set off once the hole is there, he would be late.</summary>
    [Fact]
    public void A_midfielder_drops_back_as_soon_as_a_defender_goes_for_the_ball()
    {
        using var game = new Situation(played: true, isAway: true, rest: 20);
        for (int number = 1; number < 11; number++)
        {
            if (game.Mine.Players[number]!.PositionType == TeamPositionType.Defender) game.PutMine(number, -60, 12 * (number % 5) - 24);
        }
        Situation.Ball.Owner?.GiveBall(null);
        Situation.Ball.SetPosition(game.At(-35, 0), useDefaultY: true);
        game.Run(5);
        Assert.Equal(TeamPositionType.Defender, game.Mind.PlayerMarkingBall?.PositionType);
        Assert.Equal(TeamPositionType.Midfielder, game.Mind.Filler?.PositionType);
    }

    /// <summary>Not only once the ball is near.</summary>
    [Fact]
    public void Midfielders_sprint_back_if_the_opponents_outnumber_the_defence()
    {
        using var game = new Situation(played: true);
        for (int number = 1; number < 11; number++)
        {
            bool defends = game.Mine.Players[number]!.PositionType == TeamPositionType.Defender;
            game.PutMine(number, defends ? -70 : 20, 12 * number - 66);
            game.PutOther(11 - number, number <= 6 ? -45 : 30, 12 * number - 66);
        }
        Situation.GiveBall(game.Others.Players[8]!);
        game.Run(75);
        var midfield = game.Mine.Players.Where(static player => player is { PositionType: TeamPositionType.Midfielder, IsPlayerControlled: false });
        Assert.All(midfield, static player => Assert.InRange(player!.Controller!.RealAvgSpeed, 13, 20));
    }

    /// <summary>With only the back four in his way, the user would shoot in every attack of a long match.</summary>
    [Fact]
    public void Midfielders_get_behind_the_ball_when_the_user_attacks()
    {
        using var game = new Situation(played: true, isAway: true, order: static info => info.SetGameParams(1, 1, 5, SpecialMode.None));
        var user = game.PutOther(5, -45, 0);
        Situation.GiveBall(user);
        game.Play(user);
        for (int i = 0; i < 300; i++)
        {
            game.Put(user, -45, 0);
            game.DelayActions();
            game.Run(1);
        }
        Assert.Same(user, Situation.Ball.Owner);
        Assert.All(game.Mine.Players.Where(static player => player is { PositionType: TeamPositionType.Midfielder }),
            player => Assert.InRange(game.Ahead(player!.Position), -90, -40));
    }

    /// <summary>The other team drops back before a long ball lands, no matter which team has played it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_defence_drops_while_a_long_ball_is_in_the_air(bool played)
    {
        using var game = new Situation(played, rest: -20);
        for (int number = 1; number < 11; number++) game.PutOther(number, 30, 5 * number);
        var (passer, back) = (game.Others.Players[5]!, (AiTestPlayer)game.Mine.Players[4]!);
        Situation.GiveBall(passer);
        game.Run(5);
        float before = game.Ahead(back.TargetPosition);
        game.Free(passer, game.Ahead(passer.Position) - 3, 25);
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(-60, 0)));
        game.Run(5);
        Assert.InRange(game.Ahead(Situation.Ball.Position), 0, 40);
        Assert.True(game.Ahead(back.TargetPosition) < before - 10, $"{before}, {game.Ahead(back.TargetPosition)}");
    }

    /// <summary>Otherwise, a pass behind the full-back would leave the winger alone with the goalkeeper.</summary>
    [Fact]
    public void Full_backs_stay_closer_to_their_goal_than_the_foremost_opponent()
    {
        using var game = new Situation(played: true, isAway: true);
        var carrier = game.PutOther(5, -10, 0);
        Situation.GiveBall(carrier);
        for (int i = 0; i < 240; i++)
        {
            game.Put(carrier, -10, 0);
            game.PutOther(9, -55, 45);
            game.DelayActions();
            game.Run(1);
        }
        Assert.Same(carrier, Situation.Ball.Owner);
        Assert.All(game.Mine.Players.Where(static player => player is { PositionType: TeamPositionType.Defender }),
            back => Assert.InRange(game.Ahead(back!.Position), -90, -54));
    }

    /// <summary>The user goes for the ball with a centre back. The other one alone couldn't stop the forwards behind them.</summary>
    [Fact]
    public void Two_defenders_stay_behind_the_foremost_opponent_when_the_user_steps_out()
    {
        using var game = new Situation(played: true);
        var carrier = game.PutOther(5, 0, 0);
        var back = game.FieldPlayers.First(player => player.ParentTeam == game.Mine && player.IsCentreBack);
        Situation.GiveBall(carrier);
        game.Play(back);
        for (int i = 0; i < 240; i++)
        {
            game.Put(carrier, 0, 0);
            game.Put(back, -8, 0);
            game.PutOther(10, -50, 0);
            game.DelayActions();
            game.Run(1);
        }
        Assert.Same(carrier, Situation.Ball.Owner);
        Assert.Same(back, game.Game.ControlledPlayer);
        Assert.InRange(game.Mine.Players.Count(player => player is { PositionType: TeamPositionType.Defender } && game.Ahead(player.Position) < -50), 2, 3);
    }

    /// <summary>The goalkeeper has only pushed the ball away, so his defenders don't move up yet, and the attackers don't fall back.</summary>
    [Fact]
    public void Nobody_leaves_the_area_after_a_save()
    {
        using var game = new Situation();
        var shooter = game.PutOther(10, -80, 0);
        Situation.GiveBall(shooter);
        Situation.Ball.SetPosition(shooter.Position);
        float[] before = Places();
        shooter.GiveBall(null);
        Situation.Ball.BounceOffBody(game.Mine.Brankar!);
        float[] after = Places();
        Assert.All(before.Zip(after), place => Assert.Equal(place.First, place.Second, 5f));

        float[] Places()
        {
            foreach (var team in (Team[])[game.Mine, game.Others]) team.TeamAI!.Tick(0);
            return [.. game.FieldPlayers.Where(player => player != shooter).Select(static player => player.TargetPosition.X)];
        }
    }

    /// <summary>He makes room for his goalkeeper, but not by running into the side of the net.</summary>
    [Fact]
    public void A_player_in_the_goal_leaves_it_by_the_mouth()
    {
        using var game = new Situation();
        var keeper = game.Mine.Brankar!;
        foreach (int z in (int[])[-6, -3, 0])
        {
            keeper.StopAll(force: true);
            keeper.SetPosition(game.At(-94, -8), useDefaultY: true);
            keeper.GiveBall(Situation.Ball, toHands: true);
            game.Mine.Players[4]!.StopAll(force: true);
            var player = game.PutMine(4, -103, z);
            game.Run(75);
            Assert.True(game.Ahead(player.Position) > -PitchSize.GoalLine, $"from {z} to {player.Position}");
        }
    }

    /// <summary>He has run on while the goalkeeper was catching the ball.</summary>
    [Fact]
    public void The_users_player_comes_out_of_the_goal_when_he_is_let_go()
    {
        using var game = new Situation(played: true);
        var keeper = game.Others.Brankar!;
        keeper.SetPosition(game.At(94, 8), useDefaultY: true);
        Situation.Ball.Owner?.GiveBall(null);
        keeper.GiveBall(Situation.Ball, toHands: true);
        var man = game.PutMine(9, PitchSize.GoalLine + 3, -2);
        game.Play(man);
        game.Run(60);
        Assert.True(game.Ahead(man.Position) < PitchSize.GoalLine, $"{man.Position}");
        Assert.True(man.IsPlayerControlled);
    }

    // ---- Marking ---------------------------------------------------------------------------------------------------

    /// <summary>Otherwise, the same pass would work all match long.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_back_moves_closer_to_a_winger_who_gets_one_pass_after_another(bool isAway)
    {
        using var game = new Situation(played: true, isAway);
        var (passer, winger) = (game.Others.Players[6]!, game.Others.Players[8]!);
        float side = MathF.Sign(winger.DefenseFormationPosition.Z) * (game.Mine.FieldSide == FieldSide.Left ? 1 : -1), before = Room();
        for (int pass = 0; pass < 8; pass++)
        {
            Situation.GiveBall(passer);
            Situation.GiveBall(winger);
        }
        float after = Room();
        Assert.True(after < before - 5, $"{before}, {after}");

        float Room()
        {
            for (int i = 0; i < 240; i++)
            {
                if (!passer.HasBall) Situation.GiveBall(passer);
                game.PutOther(6, 20, -30 * side);
                game.PutOther(8, -20, 50 * side);
                game.DelayActions();
                game.Run(1);
            }
            return game.Mine.Players.Min(player => Vector3.Distance(player!.Position, winger.Position));
        }
    }

    /// <summary>
    /// He used to stand between his winger and the ball, or in the middle, and a long ball found that winger alone. The one
    /// far from the ball may be free.
    /// </summary>
    [Theory]
    [InlineData(false, 30, 1, 12)]
    [InlineData(false, -50, 15, 40)]
    [InlineData(true, 30, 1, 12)]
    [InlineData(true, -50, 15, 40)]
    public void A_full_back_stays_on_the_goal_side_of_the_winger_near_the_ball(bool isAway, float aside, float least, float most)
    {
        using var game = new Situation(played: true, isAway);
        var (passer, winger) = (game.Others.Players[6]!, game.Others.Players[8]!);
        float side = MathF.Sign(winger.DefenseFormationPosition.Z) * (game.Mine.FieldSide == FieldSide.Left ? 1 : -1);
        for (int i = 0; i < 240; i++)
        {
            if (!passer.HasBall) Situation.GiveBall(passer);
            game.PutOther(6, 20, aside * side);
            game.PutOther(8, -30, 50 * side);
            game.DelayActions();
            game.Run(1);
        }
        var back = game.Mine.Players.MinBy(player => Vector3.Distance(player!.Position, winger.Position))!;
        Assert.InRange(Vector3.Distance(back.Position, winger.Position), least, most);
        Assert.True(game.Ahead(back.Position) < game.Ahead(winger.Position), $"{back.Position}, {winger.Position}");
    }

    /// <summary>He used to go inside with the midfielder, away from the winger to whom the next long ball was played.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_back_stays_with_the_winger_if_a_midfielder_runs_past_on_the_inside(bool isAway)
    {
        using var game = new Situation(played: true, isAway);
        var (passer, winger) = (game.Others.Players[6]!, game.Others.Players[8]!);
        float side = MathF.Sign(winger.DefenseFormationPosition.Z) * (game.Mine.FieldSide == FieldSide.Left ? 1 : -1);
        Hold(game, passer, () =>
        {
            game.PutOther(6, 15, 10 * side);
            game.PutOther(7, -34, 27 * side);
            game.PutOther(8, -30, 52 * side);
        });
        Assert.InRange(game.Mine.Players.Where(static player => player!.IsFullBack).Min(player => Vector3.Distance(player!.Position, winger.Position)), 0, 18);
    }

    /// <summary>The passer keeps the ball for four seconds, and everyone who is placed stays there.</summary>
    private static void Hold(Situation game, SoccerPlayer passer, Action place)
    {
        for (int i = 0; i < 240; i++)
        {
            if (!passer.HasBall) Situation.GiveBall(passer);
            place();
            game.DelayActions();
            game.Run(1);
        }
    }

    /// <summary>He marks a forward in front of the goal, and nobody at all used to go to the winger.</summary>
    [Fact]
    public void A_full_back_goes_to_his_winger_when_a_long_ball_is_on_its_way_there()
    {
        using var game = new Situation(played: true);
        var (passer, winger) = (game.Others.Players[6]!, game.Others.Players[8]!);
        float side = MathF.Sign(winger.DefenseFormationPosition.Z) * (game.Mine.FieldSide == FieldSide.Left ? 1 : -1);
        Hold(game, passer, () =>
        {
            game.PutOther(6, -25, -10 * side);
            game.PutOther(8, -45, 54 * side);
            game.PutOther(10, -60, 24 * side);
        });
        passer.PassBall(winger, overridePassPosition: true, winger.Position, 1);
        game.RunUntil(static () => Situation.Ball.Owner is null, 60);
        game.Run(27);
        Assert.True(game.Mind.PlayerMarkingBall is { IsFullBack: true } || game.Game.ControlledPlayer is SoccerPlayer { IsFullBack: true });
    }

    /// <summary>
    /// The full-back used to be far away, or ran past the ball. If the same long ball has already worked twice, he is right next to the winger.
    /// </summary>
    [Theory]
    [InlineData(-1, 0, 4, 10)]
    [InlineData(1, 0, 4, 10)]
    [InlineData(-1, 2, 0, 4)]
    [InlineData(1, 2, 0, 4)]
    public void The_users_long_ball_after_the_kick_off_does_not_find_his_winger_alone(float side, int worked, float least, float most)
    {
        using var match = new WholeMatch(seed: 3, played: true, order: static info => info.SetSeasonGame(1));
        match.UntilPlay();
        var user = match.Game.HumanTeam!;
        float ahead = MathF.Sign(user.Goal.X);
        var passer = user.Players.Where(static player => player!.PositionType == TeamPositionType.Midfielder).MinBy(static player => MathF.Abs(player!.Position.Z))!;
        var winger = (AiTestPlayer)user.Players.Where(static player => player!.PositionType == TeamPositionType.Attacker).MaxBy(player => player!.Position.Z * side)!;
        passer.SetPosition(new(-40 * ahead, 0, 18 * side), useDefaultY: true);
        for (int i = 0; i < worked; i++)
        {
            Situation.GiveBall(passer);
            Situation.GiveBall(winger);
        }
        passer.SetPosition(new(-10 * ahead, 0, 18 * side), useDefaultY: true);
        passer.SetAngle(90 * ahead);
        Situation.GiveBall(passer);
        match.Game.SwitchControlledPlayer(passer, ignoreTimer: true, force: true);
        match.Run(60);
        match.Host.Input.ReportStick(new Vector2(0.88f * ahead, 0.48f * side));
        match.Run(3);
        match.Press(Key.PadSouth, 15);
        match.Until(() => WholeMatch.Ball.Owner is { } owner && owner != passer, 3);
        var back = match.Game.OtherTeam(user)!.Players.OfType<AiTestPlayer>().Where(static player => player.IsFullBack).MaxBy(player => player.Position.Z * side)!;
        Assert.InRange(Vector3.Distance(back.Position, winger.Position), least, most);
    }

    /// <summary>As in a match of the user's, in which the full-back went for the midfielder each time, and the next pass found the winger alone.</summary>
    /// <param name="ahead">Where the full-back is when the midfielder gets a pass: next to his winger, or still up the pitch after an attack.</param>
    [Theory]
    [InlineData(-23)]
    [InlineData(0)]
    public void A_full_back_leaves_a_midfielder_to_others_while_his_winger_waits_ahead_of_the_ball(float ahead)
    {
        using var game = new Situation(played: true, isAway: true, rest: 60);
        var (passer, receiver, winger, back) = (game.Others.Players[6]!, game.Others.Players[7]!, game.Others.Players[9]!, game.Mine.Players[1]!);
        float side = MathF.Sign(back.DefenseFormationPosition.Z) * (game.Mine.FieldSide == FieldSide.Left ? 1 : -1);
        game.PutOther(6, 33, 2 * side);
        game.PutOther(7, -7, 29 * side);
        game.PutMine(1, ahead, 38 * side);
        for (int other = 2; other < 5; other++) game.PutMine(other, -28, (58 - 23 * other) * side);
        Situation.GiveBall(passer);
        passer.PassBall(receiver, overridePassPosition: true, receiver.Position, 1);
        for (int frame = 0; frame < 120; frame++)
        {
            game.PutOther(9, -23, 47 * side);
            game.Run(1);
        }
        Assert.True(receiver.HasBall);
        Assert.InRange(game.Ahead(winger.Position) - game.Ahead(back.Position), 0, 16);
    }

    /// <summary>A defender had it last, and nobody was given the ball at the corner flag.</summary>
    [Fact]
    public void At_a_corner_the_defenders_mark_their_opponents()
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        var defending = match.Game.TeamA!;
        match.PutOut(defending, Moment.Corner, defending.FieldSide);
        match.Until(() => match.Game.IsInPlay);
        match.Run(15);
        Assert.InRange(defending.Players.Count(player => player is AiTestPlayer { MarkedPlayer: not null }), 5, 10);
    }

    /// <summary>The opponents' goalkeeper has caught it, and the centre backs are still on their way back when he throws or kicks the ball out.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void After_a_corner_someone_is_always_between_the_opponents_forward_and_the_goal(bool played)
    {
        using var game = new Situation(played, rest: 65, seed: 1);
        foreach (var (back, ahead, aside) in ((int, float, float)[])[(1, 33, -11), (2, 84, -8), (3, 80, 14), (4, 36, 2)]) game.PutMine(back, ahead, aside);
        var forward = game.PutOther(10, 48, -2);
        game.Others.Players[0]!.GiveBall(Situation.Ball, toHands: true);
        if (played) game.Play(game.Mine.Players[5]!);
        int alone = game.RunUntil(() => game.Mine.Players.Skip(1).All(player => game.Ahead(player!.Position) > game.Ahead(forward.Position)), 240);
        Assert.Equal(240, alone);
    }

    /// <summary>Otherwise, an aim that has led to a goal would do so every time.</summary>
    [Fact]
    public void Players_wait_in_other_places_at_the_next_corner()
    {
        using var match = new WholeMatch();
        match.UntilPlay();
        var defending = match.Game.TeamA!;
        Vector3[] first = Places(), second = Places();
        Assert.InRange(first.Zip(second).Average(static place => Vector3.Distance(place.First, place.Second)), 1, 6);

        Vector3[] Places()
        {
            match.PutOut(defending, Moment.Corner, defending.FieldSide);
            match.Until(() => match.Game.Moment == Moment.Corner && WholeMatch.Ball.Owner != null);
            Vector3[] places = [.. defending.Players.Skip(1).Select(static player => player!.Position)];
            match.Until(() => match.Game.IsInPlay);
            return places;
        }
    }

    /// <summary>From behind, he would only watch.</summary>
    [Fact]
    public void A_marker_challenges_his_opponent_for_a_cross()
    {
        using var game = new Situation(rest: 20);
        var man = game.PutOther(10, -78, -8);
        var marker = game.PutMine(3, -82, -7);
        var winger = game.PutOther(8, -75, -62);
        Situation.GiveBall(winger);
        game.Run(15);
        game.Put(man, -78, -8);
        game.Put(marker, -82, -7);
        game.Free(winger, -75, -59);
        man.SetIsPasee();
        Situation.Ball.SetIsPassed(true);
        Situation.Ball.Launch(new(KickKind.Pass, game.At(-79, -10)));
        game.RunUntil(() => Situation.Ball.HasOwner || Vector3.Distance(Situation.Ball.Position, man.Position) < 5, 180);
        Assert.InRange(Vector3.Distance(marker.Position, winger.Position), 0, Vector3.Distance(man.Position, winger.Position));
    }

    /// <summary>The user's player and the other centre back are at the ball, so a full-back has to leave his wing.</summary>
    [Fact]
    public void A_forward_in_front_of_the_goal_is_not_left_alone()
    {
        using var game = new Situation(played: true, rest: 20);
        var man = game.PutMine(2, -47, 20);
        game.PutMine(3, -50, 24);
        var back = game.PutMine(4, -55, -40);
        var carrier = game.PutOther(6, -42, 22);
        var forward = game.PutOther(10, -75, -12);
        Situation.GiveBall(carrier);
        game.Play(man);
        game.RunUntil(() => back.MarkedPlayer == forward, 20);
        Assert.Same(forward, back.MarkedPlayer);
    }

    /// <summary>Even in a short match, in which they leave most dribblers to the user. His player is behind this one.</summary>
    [Fact]
    public void A_team_mate_of_the_user_steps_out_to_an_opponent_in_the_penalty_area()
    {
        using var game = new Situation(played: true, rest: 20, order: static info => info.SetGameParams(1, 1, 1, SpecialMode.None));
        AiTestPlayer man = game.PutMine(2, -66, 14), back = game.PutMine(3, -88, 0), carrier = game.PutOther(9, -72, 14);
        Situation.GiveBall(carrier);
        game.Play(man);
        for (int frame = 0; frame < 90; frame++)
        {
            game.Put(carrier, -72, 14);
            game.DelayActions();
            game.Run(1);
        }
        Assert.True(carrier.HasBall);
        Assert.InRange(Vector3.Distance(back.Position, carrier.Position), 0, 8);
    }

    /// <summary>The user is at the goal line and could pass square. The man in the middle matters more than a second one against the user's.</summary>
    [Fact]
    public void A_forward_in_the_middle_is_marked_while_others_go_for_the_ball()
    {
        using var game = new Situation(played: true, rest: 20);
        AiTestPlayer winger = game.PutMine(8, 84, 38), forward = game.PutMine(10, 72, 0);
        AiTestPlayer[] backs = [game.PutOther(2, 82, 26), game.PutOther(3, 78, 12), game.PutOther(4, 74, -20)];
        Situation.GiveBall(winger);
        game.Play(winger);
        for (int frame = 0; frame < 75; frame++)
        {
            game.Put(winger, 84, 38);
            game.DelayActions();
            game.Run(1);
        }
        Assert.True(winger.HasBall);
        var marker = backs.MinBy(back => Vector3.Distance(back.Position, forward.Position))!;
        Assert.True(Vector3.Distance(marker.Position, forward.Position) < 6 && game.Ahead(marker.Position) > game.Ahead(forward.Position),
            $"{forward.Position}, {string.Join(", ", backs.Select(b => $"{b.Position} {b.Role} {b.MarkedPlayer?.PlayerNumber}"))}");
    }

    /// <summary>Another one, who marks nobody, can be in the dribbler's way only a moment later.</summary>
    [Fact]
    public void A_player_stays_with_a_forward_in_front_of_the_goal_while_others_stop_the_dribbler()
    {
        using var game = new Situation(played: true, isAway: true, rest: 60);
        var marker = game.PutMine(2, -62, -6);
        game.PutMine(3, -62, 8);
        game.PutMine(4, -60, 12);
        var carrier = game.PutOther(8, -40, 0);
        var forward = game.PutOther(10, -58, -8);
        Situation.GiveBall(game.Others.Players[5]!);
        game.Run(15);
        Assert.Same(forward, marker.MarkedPlayer);
        game.Put(carrier, -40, 0);
        Situation.GiveBall(carrier);
        game.Run(15);
        Assert.Contains(game.Mine.Players, static player => player is AiTestPlayer { Role: DefenceRole.First });
        Assert.Same(forward, marker.MarkedPlayer);
    }

    /// <summary>Those who came for the corner are on their way back to their own positions.</summary>
    [Fact]
    public void A_player_goes_for_an_opponent_who_runs_off_with_the_ball_after_a_corner()
    {
        using var game = new Situation(played: true, rest: 80);
        var back = game.PutMine(2, 35, 0);
        var carrier = game.PutOther(7, 45, 12);
        game.Play(game.PutMine(8, 50, 14));
        Situation.GiveBall(carrier);
        game.Run(20);
        Assert.Same(carrier, back.MarkedPlayer);
    }

    // ---- Winning the ball ------------------------------------------------------------------------------------------

    /// <summary>He would otherwise be left alone, or a defender would run circles around him.</summary>
    [Theory]
    [InlineData(10, 8)]
    [InlineData(-2, 1)]
    public void An_opponent_who_stands_still_with_the_ball_loses_it(float ahead, float beside)
    {
        using var game = new Situation(played: true);
        var stands = game.PutMine(3, -75, 0);
        Situation.GiveBall(stands);
        var forward = game.PutOther(10, -75 + ahead, beside);
        game.RunUntil(() => !stands.HasBall, 240);
        Assert.False(stands.HasBall, $"{forward.Position - stands.Position}");
    }

    /// <summary>In the first match, he has time to think, but not to run down the clock.</summary>
    [Theory]
    [InlineData(1, 2.7f, 8)]
    [InlineData(2, 0.5f, 2.5f)]
    public void Opponents_wait_for_a_beginner_unless_he_leads(int goals, float least, float most)
    {
        using var game = new Situation(played: true, order: static info => info.SetPratciseGame(2));
        game.Game.UIGameScore.SetScore(goals, 1);
        game.Run(300);
        var man = game.PutMine(5, 0, 0);
        game.PutOther(6, 8, 8);
        Situation.GiveBall(man);
        game.Play(man);
        Assert.InRange(game.RunUntil(() => !man.HasBall, 600) / 60f, least, most);
    }

    /// <summary>A defender comes running. The user's player does a trick at the last moment, again and again, and sometimes gets past him with the ball.</summary>
    [Fact]
    public void A_trick_at_the_right_moment_does_not_always_beat_a_defender_who_comes_running()
    {
        using var game = new Situation(played: true, rest: -85);
        int beaten = 0;
        for (int i = 0; i < 24; i++)
        {
            game.Clear(-85);
            var (dribbler, defender) = (game.PutMine(9, 0, 0), game.PutOther(2 + i % 4, 24, i % 3 - 1));
            defender.SetAngle(Geometry.YawOf(dribbler.Position - defender.Position));
            Situation.GiveBall(dribbler);
            game.Play(dribbler);
            game.Input.ReportKey(Key.D, true);
            game.RunUntil(() => Vector3.Distance(dribbler.Position, defender.Position) < 6, 120);
            dribbler.SpecialMove();
            game.Run(40);
            if (dribbler.HasBall && game.Ahead(dribbler.Position) > game.Ahead(defender.Position)) beaten++;
            game.Run(60);
        }
        Assert.InRange(beaten, 3, 17);
    }

    /// <summary>A defender comes out to the user's player, who swerves shortly before they meet. If he lunged at once, he would nearly always be beaten.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 45)]
    public void A_swerve_does_not_usually_beat_a_defender_who_comes_running(float ahead, float aside)
    {
        using var game = new Situation(played: true, rest: -85);
        int beaten = 0;
        for (int i = 0; i < 12; i++)
        {
            game.Clear(-85);
            var (dribbler, defender) = (game.PutMine(9, ahead, aside), game.PutOther(1 + i % 4, ahead + 24, aside + i % 3 - 1));
            defender.SetAngle(Geometry.YawOf(dribbler.Position - defender.Position));
            Situation.GiveBall(dribbler);
            game.Play(dribbler);
            game.Input.ReportKey(Key.D, true);
            game.RunUntil(() => Vector3.Distance(dribbler.Position, defender.Position) < 10, 120);
            var swerve = aside == 0 && i % 2 == 0 ? Key.S : Key.W;
            game.Input.ReportKey(swerve, true);
            game.RunUntil(() => !dribbler.HasBall, 75);
            if (dribbler.HasBall && game.Ahead(dribbler.Position) > game.Ahead(defender.Position) + 2) beaten++;
            game.Input.ReportKey(swerve, false);
        }
        Assert.InRange(beaten, 0, 3);
    }

    /// <summary>Each defender sees the same few tricks, but his team-mates have seen the others. If nobody learned, half of the tricks would work.</summary>
    [Fact]
    public void Defenders_learn_from_the_tricks_that_have_beaten_their_team_mates()
    {
        using var game = new Situation(played: true, rest: -85);
        int stumbles = 0;
        for (int i = 0; i < 40; i++)
        {
            game.Clear(-85);
            var (dribbler, defender) = (game.PutMine(9, 0, 0), game.PutOther(1 + i % 10, 5, 0));
            Situation.GiveBall(dribbler);
            game.Play(dribbler);
            game.DelayActions();
            game.Run(2);
            dribbler.SpecialMove();
            if (game.RunUntil(() => defender.Controller!.Leans > 0, 10) < 10) stumbles++;
            game.Run(80);
        }
        Assert.InRange(stumbles, 3, 11);
    }

    /// <summary>The user runs at the goal. A defender who starts next to him catches up and tries to stop him, instead of just running along.</summary>
    [Theory]
    [InlineData(4, 6)]
    [InlineData(5, 2)]
    public void A_defender_level_with_a_dribbler_tackles(float beside, int number)
    {
        using var game = new Situation(played: true, rest: -85);
        var dribbler = game.PutMine(6, -30, 0);
        var defender = game.PutOther(number, -30, beside);
        Situation.GiveBall(dribbler);
        game.Play(dribbler);
        game.Input.ReportKey(Key.D, true);
        Assert.InRange(game.RunUntil(() => defender.IsLocked, 200), 10, 95);
    }

    /// <summary>The user runs diagonally towards the goal, past a defender who hardly reaches the ball. If he takes his time for a shot, that one has to try.</summary>
    [Theory]
    [InlineData(true, 3, 8)]
    [InlineData(false, 0, 2)]
    public void A_defender_goes_for_the_ball_of_a_user_who_charges_a_shot(bool shoots, int least, int most)
    {
        using var game = new Situation(played: true, rest: -60);
        int lunges = 0;
        for (int i = 0; i < 8; i++)
        {
            game.Clear(-60);
            var shooter = game.PutMine(9, 60, -6);
            var defender = game.PutOther(4, 65, -4);
            Situation.GiveBall(shooter);
            game.Play(shooter);
            foreach (var key in (Key[])[Key.D, Key.W]) game.Input.ReportKey(key, true);
            for (int frame = 0; frame < 30; frame++)
            {
                float run = 0.15f * frame;
                game.Clear(-60);
                shooter.SetPosition(game.At(60 + run, run - 6), useDefaultY: true);
                defender.SetPosition(game.At(65 + run, run - 4 + 0.1f * i), useDefaultY: true);
                Situation.MindOf(game.Others).ActionCooldown(0.05f);
                game.Run(1);
            }
            if (!shooter.HasBall) Situation.GiveBall(shooter);
            game.Input.ReportKey(Key.K, shoots);
            game.RunUntil(() => defender.IsLocked || !shooter.HasBall, 34);
            if (defender.IsLocked) lunges++;
            // A goal would end the series.
            if (shooter.HasBall && shoots) shooter.GiveBall(null);
            foreach (var key in (Key[])[Key.D, Key.W, Key.K]) game.Input.ReportKey(key, false);
            game.Run(60);
        }
        Assert.InRange(lunges, least, most);
    }

    /// <summary>Farther from the goal, he leaves that opponent to the user's player. Here, the user may come too late.</summary>
    [Theory]
    [InlineData(-65, true)]
    [InlineData(-25, false)]
    public void A_team_mate_goes_for_the_users_opponent_only_in_front_of_the_goal(float ahead, bool goes)
    {
        using var game = new Situation(played: true, rest: 40);
        var forward = game.PutOther(10, ahead, 0);
        var beside = game.PutMine(3, ahead - 2, 5);
        game.Play(game.PutMine(2, ahead - 5, -2));
        Situation.GiveBall(forward);
        game.DelayActions();
        game.Run(15);
        Assert.Equal(goes, beside.MarkedPlayer == forward);
    }

    /// <summary>His team-mates used to stand by and watch while an opponent kept the ball from him.</summary>
    [Fact]
    public void A_team_mate_helps_the_user_if_he_does_not_win_the_ball_at_once()
    {
        using var game = new Situation(played: true);
        var (dribbler, user, mate) = (game.PutOther(7, 10, 0), game.PutMine(6, 5, 0), game.PutMine(7, 8, 10));
        game.Play(user);
        Situation.GiveBall(dribbler);
        int frames = game.RunUntil(() =>
        {
            game.DelayActions();
            game.Put(dribbler, 10, 0);
            game.Put(user, 5, 0);
            return mate.Role == DefenceRole.Chase;
        }, 90);
        Assert.InRange(frames, 30, 60);
    }

    /// <summary>Three of them used to stand next to him, while his team-mates were free.</summary>
    [Theory]
    [InlineData(12, false)]
    [InlineData(-12, true)]
    public void A_dribbler_is_left_to_the_user_who_stands_in_his_way(float before, bool isStopped)
    {
        using var game = new Situation(played: true);
        var dribbler = game.PutOther(10, 10, 20);
        dribbler.SetAngle(Geometry.YawOf(game.At(-1, 0)));
        var user = game.PutMine(4, 0, 20);
        game.Play(user);
        Situation.GiveBall(dribbler);
        bool isSent = game.RunUntil(() =>
        {
            game.DelayActions();
            game.Put(user, game.Ahead(dribbler.Position) - before, dribbler.Position.Z);
            dribbler.Controller!.Sprint(true);
            return game.Mine.Players.Any(static player => player is AiTestPlayer { Role: DefenceRole.First });
        }, 120) < 120;
        Assert.Equal(isStopped, isSent);
    }

    /// <summary>The user comes to meet him. The full-back used to come as well, and left his winger alone.</summary>
    [Theory]
    [InlineData(22)]
    [InlineData(-10)]
    public void Only_one_team_mate_helps_the_user_to_stop_a_dribbler(float before)
    {
        using var game = new Situation(played: true);
        var dribbler = game.PutOther(7, 30, 27);
        var user = game.PutMine(2, 0, 27);
        game.Play(user);
        Situation.GiveBall(dribbler);
        int most = 0;
        for (int frame = 0; frame < 120; frame++)
        {
            game.DelayActions();
            game.Put(user, game.Ahead(dribbler.Position) - before, 27);
            dribbler.Controller!.Sprint(true);
            game.Run(1);
            most = Math.Max(most, game.Mine.Players.Count(player => player is AiTestPlayer { IsPlayerControlled: false } mate && mate.MarkedPlayer == dribbler));
        }
        Assert.True(dribbler.HasBall);
        Assert.Equal(1, most);
    }

    /// <summary>Others closer to the goal stand in the way. He is slightly faster than a dribbler, so he doesn't leave it to them.</summary>
    [Fact]
    public void A_player_whom_a_dribbler_has_got_past_runs_after_him()
    {
        using var game = new Situation(played: true);
        var dribbler = game.PutMine(6, -20, 0);
        Situation.GiveBall(dribbler);
        game.Play(dribbler);
        game.Input.ReportKey(Key.D, true);
        game.Input.ReportKey(Key.L, true);
        for (int frame = 0; frame < 120; frame++)
        {
            for (int number = 1; number < 11; number++) game.PutOther(number, 6 * (number + 7), 10 * (number % 3 - 1));
            game.Run(1);
        }
        var beaten = game.PutOther(6, game.Ahead(dribbler.Position) - 7, game.At(0, dribbler.Position.Z).Z);
        // He needs a moment to reach full speed.
        game.Run(30);
        float away = Vector3.Distance(beaten.Position, dribbler.Position);
        Assert.InRange(game.RunUntil(() => Vector3.Distance(beaten.Position, dribbler.Position) < away - 0.7f, 120), 1, 119);
        Assert.True(dribbler.HasBall);
    }

    /// <summary>He waits next to the duel instead of getting in their way.</summary>
    [Fact]
    public void A_third_player_keeps_out_of_a_duel()
    {
        using var game = new Situation(played: true, rest: 40);
        var dribbler = game.PutMine(6, -20, 0);
        Situation.GiveBall(dribbler);
        game.Play(dribbler);
        game.Input.ReportKey(Key.D, true);
        var third = (AiTestPlayer)game.Others.Players[7]!;
        for (int frame = 0; frame < 80; frame++)
        {
            float ahead = game.Ahead(dribbler.Position), aside = game.At(0, dribbler.Position.Z).Z;
            game.DelayActions();
            game.PutOther(4, ahead + 4, aside - 2.5f);
            game.PutOther(6, ahead + 4, aside + 2.5f);
            if (frame < 40) game.Put(third, ahead - 1, aside + 4.5f);
            game.Run(1);
        }
        Assert.True(dribbler.HasBall);
        Assert.InRange(Vector3.Distance(third.Position, Situation.Ball.Position), 6, 20);
    }

    /// <summary>Once a slide is on its way to the ball, it's too late for a pass.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(15, false)]
    public void A_well_timed_slide_wins_the_ball(float away, bool wins)
    {
        int tried = 0, won = 0;
        for (int seed = 1; seed <= 3; seed++)
        {
            using var game = new Situation(played: true, seed: seed);
            var man = game.Mine.Players[6]!;
            foreach (var carrier in game.Others.Players.Skip(1))
            {
                Situation.GiveBall(carrier!);
                game.Run(24);
                if (!carrier!.HasBall || carrier.IsLocked) continue;
                var meeting = Situation.Ball.Position + carrier.RunsOn(man.SlideReach.Time);
                man.SetPosition(meeting + away * carrier.Object.Right, useDefaultY: true);
                man.Controller!.LookAt(meeting);
                game.Play(man);
                man.TacklePlayer(slide: true);
                game.Run(36);
                tried++;
                if (Situation.Ball.PreviousOwner == man) won++;
                game.Run(120);
            }
        }
        Assert.True(tried > 6 && (wins ? won > tried / 2 : won <= tried / 5), $"{won} of {tried}");
    }

    /// <summary>An opponent runs with the ball at the user's player.</summary>
    private static Situation Duel(int seed, out SoccerPlayer user, out SoccerPlayer opponent)
    {
        var game = new Situation(played: true, rest: 60, seed: seed);
        (user, opponent) = (game.PutMine(6, -40, 0), game.PutOther(9, 0, 0));
        opponent.SetAngle(game.Mine.FieldSide == FieldSide.Left ? -90 : 90);
        Situation.GiveBall(opponent);
        game.Play(user);
        return game;
    }

    /// <summary>The user either waits for an opponent who comes towards him, and presses the key once he is close, or runs at him with the key held.</summary>
    [Theory]
    [InlineData(true, 6, 8)]
    [InlineData(false, 0, 3)]
    public void A_well_timed_tackle_wins_the_ball_and_a_hasty_one_is_beaten(bool waits, int least, int most)
    {
        int won = 0;
        for (int seed = 0; seed < 8; seed++)
        {
            using var game = Duel(seed, out var user, out var opponent);
            game.Input.ReportKey(Key.K, !waits);
            game.RunUntil(IsClose, 240);
            game.Input.ReportKey(Key.K, true);
            game.RunUntil(() => user.State == PlayerState.Tackling, 60);
            game.RunUntil(() => !opponent.HasBall, 40);
            if (!opponent.HasBall) won++;

            bool IsClose()
            {
                game.DelayActions();
                return Vector3.Distance(user.Position, opponent.Position) < 9;
            }
        }
        Assert.InRange(won, least, most);
    }

    [Theory]
    [InlineData(5, 4, 10)]
    [InlineData(9, 4, 10)]
    [InlineData(14, 0, 0)]
    public void A_defender_often_stumbles_over_a_trick_if_he_is_close(float away, int least, int most)
    {
        int fooled = 0;
        for (int seed = 0; seed < 12; seed++)
        {
            using var game = new Situation(played: true, rest: -70, seed: seed);
            AiTestPlayer user = game.PutMine(9, 0, 0), defender = game.PutOther(3, away, 0);
            Situation.GiveBall(user);
            game.Play(user);
            user.SpecialMove();
            game.Run(10);
            if (defender.Controller!.Leans > 0) fooled++;
        }
        Assert.InRange(fooled, least, most);
    }

    [Fact]
    public void A_defender_who_has_stumbled_over_a_trick_is_warier_of_the_next_ones()
    {
        const int games = 8, tricks = 5;
        int first = 0, later = 0;
        for (int seed = 0; seed < games; seed++)
        {
            using var game = new Situation(played: true, rest: -70, seed: seed);
            for (int i = 0, fooled = 0; i < tricks; i++)
            {
                AiTestPlayer user = game.PutMine(9, 0, 0), defender = game.PutOther(3, 6, 0);
                Situation.GiveBall(user);
                game.Play(user);
                user.SpecialMove();
                game.Run(10);
                bool isFooled = defender.Controller!.Leans > 0;
                if (isFooled && fooled++ == 0) first++;
                else if (isFooled) later++;
                game.Run(150);
            }
        }
        Assert.InRange(first, games - 2, games);
        Assert.InRange(later, 1, games);
    }

    /// <summary>The next defender comes out to him, which leaves a team-mate free. Nobody used to pass before he was caught.</summary>
    [Fact]
    public void Past_the_user_an_opponent_draws_the_next_defender_and_then_passes()
    {
        int beaten = 0, passed = 0;
        for (int seed = 0; seed < 32; seed++)
        {
            using var game = Duel(seed, out var user, out var opponent);
            game.Input.ReportKey(Key.K, true);
            game.RunUntil(() => opponent.Controller!.IsSpecialMove || !opponent.HasBall, 240);
            if (!opponent.HasBall) continue;
            beaten++;
            float ahead = game.Ahead(opponent.Position);
            game.PutMine(3, ahead - 14, 0);
            game.PutOther(10, ahead - 15, 32);
            game.RunUntil(HasPassed, 60);
            if (HasPassed()) passed++;

            bool HasPassed() => game.Others.Players.Any(static mate => mate!.IsPasee);
        }
        Assert.True(beaten > 8 && passed > 0, $"{passed} of {beaten}");
    }

    /// <summary>A defender who runs back to a loose ball in front of his goal mustn't carry it over the line.</summary>
    [Fact]
    public void A_user_who_takes_the_ball_on_the_run_stops_before_his_own_goal()
    {
        using var game = new Situation(played: true, rest: 20);
        var back = game.PutMine(3, 13 - PitchSize.GoalLine, 2);
        back.SetAngle(90 * MathF.Sign(game.At(-1, 0).X));
        game.Play(back);
        for (int i = 0; i < 50; i++)
        {
            back.Controller!.InputRunTowards(Vector3.Normalize(game.At(-1, 0)), allowSprint: false);
            game.Run(1);
        }
        Situation.GiveBall(back);
        game.Run(60);
        Assert.True(back.HasBall);
        Assert.InRange(game.Ahead(Situation.Ball.Position), -PitchSize.GoalLine, 0);
    }

    /// <summary>A goalkeeper with the ball at his feet would be robbed if he waited as long as with the ball in his hands.</summary>
    [Theory]
    [InlineData(4, 12)]
    [InlineData(-10, 20)]
    [InlineData(15, 25)]
    public void A_goalkeeper_plays_a_pass_back_on_before_the_user_reaches_him(int aside, int away)
    {
        using var game = new Situation(played: true, rest: 20);
        var keeper = (AiTestPlayer)game.Others.Brankar!;
        var back = game.PutOther(3, 60, 25);
        Situation.GiveBall(back);
        back.PassBall(keeper, overridePassPosition: true, keeper.Position, 1);
        game.RunUntil(() => keeper.HasBall, 180);
        Assert.False(keeper.BallInHands);
        var user = game.PutMine(9, game.Ahead(keeper.Position) - away, aside);
        game.Play(user);
        game.Input.ReportKey(Key.K, true);
        Assert.InRange(game.RunUntil(() => !keeper.HasBall, 90), 1, 60);
        Assert.False(user.HasBall);
        Assert.Same(keeper, Situation.Ball.PreviousOwner);
    }

    /// <summary>If the goalkeeper misses it, it must not be an own goal, and if he can't be there in time, nobody passes to him.</summary>
    [Theory]
    [InlineData(82, 45, 13, false)]
    [InlineData(79, -40, -14, false)]
    [InlineData(79, -40, -14, true)]
    [InlineData(75, 30, 14, null)]
    [InlineData(81, 12, 3, null)]
    public void A_pass_back_goes_past_the_goal_and_the_goalkeeper_meets_it(int ahead, int aside, int keeperAside, bool? misses)
    {
        using var game = new Situation(played: true, rest: 0);
        var keeper = (AiTestPlayer)game.Others.Brankar!;
        var back = game.PutOther(3, ahead, aside);
        Situation.GiveBall(back);
        keeper.SetPosition(game.At(95, keeperAside), useDefaultY: true);
        Situation.MindOf(game.Others).PlanPassBack(back, keeper);
        Assert.Equal(misses == null, keeper.Freedom == float.NegativeInfinity);
        if (misses == null) return;
        ((NewBrankarController)keeper.Controller!).CompleteBlock = misses.Value;
        back.PassBall(keeper, overridePassPosition: true, keeper.PassSpot);
        game.RunUntil(() => keeper.HasBall || game.Ahead(Situation.Ball.Position) > PitchSize.GoalLine, 300);
        Assert.Equal(misses, !keeper.HasBall);
        Assert.False(keeper.BallInHands);
        if (misses.Value) Assert.True(MathF.Abs(Situation.Ball.Position.Z) > PitchSize.GoalWidth / 2);
    }

    /// <summary>He catches up and then has to lunge, not just run along next to him.</summary>
    [Fact]
    public void Holding_the_tackle_key_often_stops_a_sprinter()
    {
        (int Number, int Seed)[] sprinters = [.. from number in Enumerable.Range(4, 7) from seed in new[] { 1, 3 } select (number, seed)];
        int stopped = sprinters.Count(static sprinter => Stops(sprinter.Number, sprinter.Seed));
        Assert.InRange(stopped, 3, sprinters.Length);

        static bool Stops(int number, int seed)
        {
            using var game = new Situation(played: true, isAway: true, rest: -85, seed: seed);
            var carrier = game.PutMine(number, 0, 10);
            var man = game.PutOther(6, -3, 10);
            Situation.GiveBall(carrier);
            game.Play(man);
            game.Input.ReportKey(Key.K, true);
            game.RunUntil(() => !carrier.HasBall, 240);
            return !carrier.HasBall && (Situation.Ball.PreviousOwner == man || man.HasBall);
        }
    }

    /// <summary>Holding the key or button with which he has won the ball doesn't protect it: nobody may run down the clock like that.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_player_who_only_holds_a_key_loses_the_ball_to_the_opponent_next_to_him(bool byFinger)
    {
        List<int> frames = [];
        using var game = new Situation(played: true);
        for (int i = 0; i < 7; i++)
        {
            var man = game.PutMine(6, 0, 0);
            var opponent = game.PutOther(6, 3, 2);
            Situation.GiveBall(opponent);
            game.Play(man);
            Hold(true);
            game.Run(1);
            Situation.GiveBall(man);
            frames.Add(game.RunUntil(() => (Situation.Ball.Owner ?? Situation.Ball.PreviousOwner)!.ParentTeam != game.Mine, 300));
            Hold(false);
            game.Run(120);
        }
        frames.Sort();
        Assert.InRange(frames[frames.Count / 2], 30, 150);

        void Hold(bool on)
        {
            if (byFinger) game.Input.ReportFinger(1, on ? TouchPhase.Began : TouchPhase.Ended, new(300, 420));
            else game.Input.ReportKey(Key.K, on);
        }
    }
}
