using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;
using Vantrel.Kickvale.UI;
using Vantrel.Stage;

namespace Vantrel.Kickvale.Tests;

public class TeamAiTests
{
    private const int ShortMatch = 12_000;

    private static Host Play(params string[] settings) =>
        StageScenes.Open(StageOptions.Parse(
            ["match", "--seed", "3", "--set", "type=Season", "--set", "length=0", .. settings.SelectMany(s => (string[])["--set", s])], ShortMatch));

    /// <summary>The same, from the moment when the ball is free.</summary>
    private static Host PlayOn(params string[] settings)
    {
        var host = Play(settings);
        while (Game.Instance is not { IsPlaying: true, LockedByKickoff: false }) host.Frame();
        return host;
    }

    /// <summary>The same, with everyone out of the way.</summary>
    private static Host PlayApart(params string[] settings)
    {
        var host = PlayOn(settings);
        foreach (var player in Game.Instance!.AllPlayers) player.SetPosition(new(-80, 0, 0), useDefaultY: true);
        return host;
    }

    /// <summary>A team that mirrors its side incorrectly plays well until half-time.</summary>
    [Fact]
    public void Players_mark_and_chase_in_both_halves()
    {
        using var host = Play();
        int[] marks = [0, 0], chases = [0, 0];
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true } match) continue;
            int half = match.IsFirstHalf ? 0 : 1;
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam])
            {
                var mind = (AiTestTeam)team.TeamAI!;
                Assert.Equal(team.FieldSide == FieldSide.Left, mind.BrankaPosition.X < 0);
                if (mind.PlayerMarkingBall is { } chaser)
                {
                    Assert.Equal(FieldObjectType.FieldPlayer, chaser.Type);
                    chases[half]++;
                }
                foreach (var player in mind.Players)
                {
                    if (player.ParentPlayerAi.MarkedPlayer is not { } marked) continue;
                    Assert.NotEqual(team, marked.ParentTeam);
                    marks[half]++;
                }
            }
        }
        Assert.Empty(host.Faults);
        Assert.All([.. marks, .. chases], count => Assert.True(count > 300, $"marks {marks[0]}, {marks[1]}, chases {chases[0]}, {chases[1]}"));
        Assert.InRange(marks[1] / (float)marks[0], 0.5f, 2);
    }

    /// <summary>There is no offside rule, so a long ball would leave him alone with the goalkeeper.</summary>
    [Fact]
    public void Nobody_waits_behind_the_opponents_last_defender()
    {
        using var host = Play("length=1");
        int moments = 0, waits = 0;
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (frame % 10 != 0 || Game.Instance is not { IsPlaying: true } match) continue;
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam])
            {
                float way = team.FieldSide == FieldSide.Left ? 1 : -1, last = Math.Max(Foremost(match.OtherTeam(team)!, way), Ball.Instance!.Position.X * way);
                moments++;
                if (Foremost(team, way) > last + 5) waits++;
            }
        }
        Assert.True(waits * 8 < moments, $"{waits} of {moments}");

        static float Foremost(Team team, float way) =>
            team.Players.Where(player => player is { Type: FieldObjectType.FieldPlayer }).Max(player => player!.Position.X * way);
    }

    /// <summary>Otherwise, the ball would be gone whenever the user arrives, whichever way he comes.</summary>
    [Fact]
    public void The_users_opponents_turn_to_a_team_mate_before_they_pass()
    {
        using var host = PlayOn("played=home", "length=1");
        var match = Game.Instance!;
        var ball = Ball.Instance!;
        int passes = 0;
        bool wasPassing = true;
        for (int frame = 0; frame < ShortMatch / 2; frame++)
        {
            host.Frame();
            bool isPassing = match.IsPlaying && ball is { IsPassed: true, Owner: AiTestPlayer { IsLocked: true, Type: FieldObjectType.FieldPlayer } };
            // A kick-off goes back.
            if (isPassing && !wasPassing && ball.Owner is AiTestPlayer passer && passer.ParentTeam == match.AwayTeam && passer.Position.Length() > 5)
            {
                var way = passer.ParentTeam.Players.Single(static mate => mate is { IsPasee: true })!.Position - passer.Position;
                Assert.InRange(Vector3.Dot(Vector3.Normalize(way), passer.Object.Forward), -0.3f, 1);
                passes++;
            }
            wasPassing = isPassing;
        }
        Assert.True(passes > 5, $"{passes}");
    }

    /// <summary>He makes room for his goalkeeper, but not by running into the side of the net.</summary>
    [Fact]
    public void A_player_in_the_goal_leaves_it_by_the_mouth()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var team = match.HomeTeam.FieldSide == FieldSide.Left ? match.HomeTeam : match.AwayTeam;
        var player = (AiTestPlayer)team.Players[4]!;
        foreach (int z in (int[])[-6, -3, 0])
        {
            team.Brankar!.StopAll(force: true);
            team.Brankar.SetPosition(new(-94, 0, -8), useDefaultY: true);
            team.Brankar.GiveBall(Ball.Instance!, toHands: true);
            player.StopAll(force: true);
            player.SetPosition(new(-103, 0, z), useDefaultY: true);
            for (int frame = 0; frame < 75; frame++) host.Frame();
            Assert.True(player.Position.X > -PitchSize.GoalLine, $"from {z} to {player.Position}");
        }
    }

    /// <summary>With the pitch rotated and the teams swapped, the decisions are the same.</summary>
    [Fact]
    public void Both_sides_think_alike()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var dice = new RandomSource(5);
        for (int round = 0; round < 100; round++)
        {
            var spots = Enumerable.Range(0, 22).Select(i => new Vector3(i % 11 == 0 ? (i - 5) * 16 : dice.Range(-95f, 95), 0, dice.Range(-60f, 60))).ToArray();
            int carrier = dice.Range(1, 11);
            Assert.Equal(Think(match.HomeTeam, match.AwayTeam, spots, carrier, round), Think(match.AwayTeam, match.HomeTeam, spots, carrier, round));
        }
    }

    /// <param name="spots">Positions of the attackers, then the defenders, as seen by a team on the left.</param>
    private static List<string> Think(Team attacking, Team defending, Vector3[] spots, int carrier, int seed)
    {
        float turn = attacking.FieldSide == FieldSide.Left ? 1 : -1;
        var ball = Ball.Instance!;
        AiTestPlayer[] everybody = [.. attacking.Players.Concat(defending.Players).Cast<AiTestPlayer>()];
        foreach (int owner in (int[])[12, carrier])
        {
            // Both sides have to draw the same way to attack, no matter who had the ball before.
            Host.Current.GameRandom = new RandomSource(seed);
            for (int i = 0; i < everybody.Length; i++)
            {
                everybody[i].StopAll(force: true);
                // Where he was going before doesn't matter, either.
                everybody[i].ResetPosition(useLerp: false, 0);
                everybody[i].SetPosition(spots[i] * turn, useDefaultY: true);
                everybody[i].SetAngle(turn * 90);
                everybody[i].MarkedByPlayers.Clear();
            }
            everybody[owner].GiveBall(ball);
            ball.SetPosition(spots[owner] * turn, useDefaultY: true);
            // Twice, because the first team sees where the other one's defence was in the frame before.
            AiTestTeam[] minds = [(AiTestTeam)attacking.TeamAI!, (AiTestTeam)defending.TeamAI!];
            foreach (var mind in (AiTestTeam[])[.. minds, .. minds])
            {
                mind.StartPlaying();
                mind.ActionCooldown(100);
                mind.Tick(2);
            }
        }
        var thoughts = new List<string>();
        foreach (var player in everybody)
        {
            var place = player.TargetPosition * turn;
            thoughts.Add($"{thoughts.Count} to {(int)MathF.Round(place.X)}, {(int)MathF.Round(place.Z)}, marks {Array.IndexOf(everybody, player.MarkedPlayer)} {player.IsTackling}");
        }
        var grid = ((AiTestTeam)attacking.TeamAI!).Regions;
        for (int i = 0; i < grid.All.Length; i++) thoughts.Add($"cell {i}: {grid.IndexToRegion(i, attacking.FieldSide).Weight}");
        var here = grid.WorldPosToRegion(everybody[carrier].Position);
        var best = ((AiTestTeam)attacking.TeamAI!).GetBestRegion(here, everybody[carrier]);
        thoughts.Add($"plays to {(best == null ? null : grid.IndexToRegion(best.Index, attacking.FieldSide))}");
        return thoughts;
    }

    /// <summary>He is far up the pitch, next to an opponent who stands there with the ball. Otherwise, the next pass would go through the gap he has left.</summary>
    [Fact]
    public void A_midfielder_takes_the_place_of_a_defender_who_has_left_the_back_line()
    {
        using var host = PlayOn("played=home", "guard=Nothing", "length=1");
        var match = Game.Instance!;
        var (mine, opponent) = (match.HomeTeam, match.AwayTeam.Players[9]!);
        float ahead = mine.FieldSide == FieldSide.Left ? 1 : -1;
        var back = mine.Players.Single(static player => player is { PositionType: TeamPositionType.Defender, SideType: TeamPositionSide.Center, DefenseFormationPosition.Z: > 0 })!;
        Ball.Instance!.Owner?.GiveBall(null);
        opponent.GiveBall(Ball.Instance);
        match.SwitchControlledPlayer(back, ignoreTimer: true, force: true);
        for (int frame = 0; frame < 240; frame++)
        {
            opponent.SetPosition(default, useDefaultY: true);
            back.SetPosition(new(-8 * ahead, 0, 0), useDefaultY: true);
            // He neither passes nor is tackled.
            foreach (var team in (Team[])[mine, match.AwayTeam]) ((AiTestTeam)team.TeamAI!).ActionCooldown(1);
            host.Frame();
        }
        Assert.Same(opponent, Ball.Instance.Owner);
        Assert.Same(back, match.ControlledPlayer);
        float line = mine.Players.Where(player => player is { PositionType: TeamPositionType.Defender } && player != back).Average(static player => player!.Position.X);
        float nearest = mine.Players.Where(static player => player is { PositionType: TeamPositionType.Midfielder }).Min(player => MathF.Abs(player!.Position.X - line));
        Assert.InRange(nearest, 0, 8);
    }

    /// <summary>The player it was meant for would only run behind it.</summary>
    [Fact]
    public void The_player_who_can_reach_a_rolling_ball_first_goes_for_it()
    {
        using var host = PlayApart();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (passee, mate) = (match.HomeTeam.Players[5]!, match.HomeTeam.Players[6]!);
        passee.SetPosition(default, useDefaultY: true);
        mate.SetPosition(new(25, 0, 12), useDefaultY: true);
        passee.GiveBall(ball);
        passee.GiveBall(null);
        ball.SetPosition(new(6, 0, 0), useDefaultY: true);
        ball.PassTo(new(16, 0, 0), 0.15f, isThrow: false, updateMarker: false, updateStats: false);
        passee.SetIsPasee();
        int frames = 0;
        for (; !ball.HasOwner && frames < 240; frames++) host.Frame();
        Assert.True(ReferenceEquals(ball.Owner, mate), $"{frames} frames, {ball.Position}, {passee.Position}, {mate.Position}");
    }

    /// <summary>Instead of running alongside it until it is slow.</summary>
    [Fact]
    public void A_player_runs_straight_to_where_he_gets_a_fast_loose_ball()
    {
        using var host = PlayApart();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (kicker, mate) = (match.AwayTeam.Players[5]!, match.HomeTeam.Players[3]!);
        kicker.GiveBall(ball);
        kicker.GiveBall(null);
        ball.SetPosition(new(-40, 0, 0), useDefaultY: true);
        ball.PassTo(new(-20, 0, 0), 0.8f, isThrow: false, updateMarker: false, updateStats: false);
        while (ball.IsBallMovingToTarget()) host.Frame();
        mate.SetPosition(ball.Position + new Vector3(30, 0, 20), useDefaultY: true);
        mate.SetAngle(180);
        host.Frame();
        var planned = ((AiTestTeam)match.HomeTeam.TeamAI!).MarkedBallPos;
        while (!ball.HasOwner && match.IsPlaying) host.Frame();
        Assert.Same(mate, ball.Owner);
        Assert.InRange(Vector3.Distance(planned, ball.Position), 0, 6);
    }

    /// <summary>At a run, he would only follow it off the pitch.</summary>
    [Fact]
    public void A_receiver_sprints_to_a_pass_that_would_go_out()
    {
        using var host = PlayApart();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (passer, receiver) = (match.HomeTeam.Players[5]!, match.HomeTeam.Players[6]!);
        passer.SetPosition(default, useDefaultY: true);
        receiver.SetPosition(new(10, 0, 16), useDefaultY: true);
        receiver.SetAngle(0);
        passer.GiveBall(ball);
        passer.GiveBall(null);
        ball.SetPosition(new(0, 0, 12), useDefaultY: true);
        ball.PassTo(new(0, 0, 30), 0.5f, isThrow: false, updateMarker: false, updateStats: false);
        ball.SetIsPassed(true);
        receiver.SetIsPasee();
        SoccerPlayer.HandOver(receiver);
        while (!ball.HasOwner && match.IsPlaying) host.Frame();
        Assert.True(ReferenceEquals(ball.Owner, receiver) && PitchSize.Contains(ball.Position), $"{ball.Position}, {receiver.Position}");
    }

    [Fact]
    public void No_team_mate_goes_for_a_pass_to_the_users_player()
    {
        using var host = PlayApart("played=home", "plan=Nothing");
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (passer, receiver, mate) = (match.HomeTeam.Players[5]!, match.HomeTeam.Players[6]!, match.HomeTeam.Players[7]!);
        passer.SetPosition(default, useDefaultY: true);
        receiver.SetPosition(new(40, 0, 0), useDefaultY: true);
        mate.SetPosition(new(40, 0, 12), useDefaultY: true);
        passer.GiveBall(ball);
        match.SwitchControlledPlayer(receiver, ignoreTimer: true, force: true);
        passer.PassBall(receiver, overridePassPosition: false, default);
        while (passer.HasBall) host.Frame();
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.True(receiver is { IsPlayerControlled: true, IsPasee: true }, $"{match.ControlledPlayer}");
        Assert.Null(((AiTestTeam)match.HomeTeam.TeamAI!).PlayerMarkingBall);
    }

    /// <summary>Two players can be there long before the ball. The one nearby goes, and then he no longer runs to and fro.</summary>
    [Fact]
    public void The_nearest_player_waits_under_the_opponents_high_ball()
    {
        using var host = PlayApart();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (passer, far, near) = (match.HomeTeam.Players[5]!, match.AwayTeam.Players[2]!, match.AwayTeam.Players[8]!);
        passer.SetPosition(new(-40, 0, 0), useDefaultY: true);
        passer.GiveBall(ball);
        passer.GiveBall(null);
        ball.SetPosition(new(-38, 0, 0), useDefaultY: true);
        ball.Launch(new(KickKind.Pass, new(30, 0, 0)));
        far.SetPosition(new(18, 0, 12), useDefaultY: true);
        near.SetPosition(new(18, 0, -5), useDefaultY: true);
        for (int i = 0; i < 3; i++) host.Frame();
        float run = 0;
        while (ball.IsHigh)
        {
            Assert.Equal(near, ((AiTestTeam)match.AwayTeam.TeamAI!).PlayerMarkingBall);
            var before = near.Position;
            host.Frame();
            run += Vector3.Distance(before, near.Position);
        }
        Assert.InRange(run, 2, 8);
    }

    /// <summary>Whoever plays the long ball, the defence must not wait for it to land before it drops.</summary>
    [Theory]
    [InlineData("none")]
    [InlineData("home")]
    public void The_defence_drops_while_a_long_ball_is_in_the_air(string played)
    {
        using var host = PlayOn($"played={played}", "plan=Nothing");
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        float turn = match.HomeTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers)
        {
            if (player.Type == FieldObjectType.FieldPlayer) player.SetPosition(new Vector3(player.ParentTeam == match.AwayTeam ? 30 : -20, 0, 5 * player.PlayerNumber % 50) * turn, useDefaultY: true);
        }
        var (passer, back) = (match.AwayTeam.Players[5]!, (AiTestPlayer)match.HomeTeam.Players[4]!);
        passer.GiveBall(ball);
        for (int i = 0; i < 5; i++) host.Frame();
        float before = back.TargetPosition.X * turn;
        passer.GiveBall(null);
        ball.SetPosition(passer.Position - new Vector3(3, 0, 0) * turn, useDefaultY: true);
        ball.SetIsPassed(true);
        ball.Launch(new(KickKind.Pass, new Vector3(-60, 0, 0) * turn));
        for (int i = 0; i < 5; i++) host.Frame();
        Assert.InRange(ball.Position.X * turn, 0, 40);
        Assert.True(back.TargetPosition.X * turn < before - 10, $"{before}, {back.TargetPosition.X * turn}");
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

    /// <summary>If they wait at the edge of the area, a cross often lands behind them.</summary>
    [Fact]
    public void Forwards_run_to_both_posts_for_a_cross_and_get_it_ahead_of_them()
    {
        using var host = PlayApart("played=home", "plan=Nothing");
        var match = Game.Instance!;
        foreach (var mate in match.HomeTeam.Players) mate!.SetPosition(mate.DefaultFormationPosition + new Vector3(40, 0, 0), useDefaultY: true);
        var winger = match.HomeTeam.Players.OfType<AiTestPlayer>().Where(p => p.PositionType == TeamPositionType.Attacker).MaxBy(p => p.Position.Z)!;
        winger.SetPosition(new(78, 0, 50), useDefaultY: true);
        winger.GiveBall(Ball.Instance!);
        match.SwitchControlledPlayer(winger, ignoreTimer: true, force: true);
        for (int i = 0; i < 210; i++) host.Frame();
        AiTestPlayer[] inArea = [.. match.HomeTeam.Players.OfType<AiTestPlayer>().Where(p => p != winger && Stadium.Instance!.IsInPenaltyArea(p.Position, FieldSide.Right))];
        Assert.Contains(inArea, p => p.Position.Z > 0);
        Assert.Contains(inArea, p => p.Position.Z < 0);
        Assert.All(inArea, p => Assert.True(p.PassSpot.X > p.Position.X - 1, $"{p.Position}: {p.PassSpot}"));
        // They don't walk the last metres.
        Assert.All(inArea, p => Assert.InRange(Vector3.Distance(p.Position, p.CrossSpot!.Value), 0, 5));
    }

    /// <summary>Making room for the user's player can bring a midfielder and a winger to the same place.</summary>
    [Fact]
    public void Team_mates_ahead_of_the_users_player_go_to_different_places()
    {
        using var host = PlayApart("played=home", "plan=Nothing", "guard=Nothing");
        var match = Game.Instance!;
        var (runner, midfielder, winger) = (match.HomeTeam.Players[6]!, (AiTestPlayer)match.HomeTeam.Players[7]!, (AiTestPlayer)match.HomeTeam.Players[9]!);
        // The opponents' last line, which nobody passes.
        for (int i = 1; i < 5; i++) match.AwayTeam.Players[i]!.SetPosition(new(45, 0, 40 - 16 * i), useDefaultY: true);
        runner.SetPosition(new(25, 0, -15), useDefaultY: true);
        midfielder.SetPosition(new(32, 0, -22), useDefaultY: true);
        winger.SetPosition(new(38, 0, -22), useDefaultY: true);
        runner.GiveBall(Ball.Instance!);
        match.SwitchControlledPlayer(runner, ignoreTimer: true, force: true);
        for (int i = 0; i < 50; i++) host.Frame();
        Assert.InRange(Vector3.Distance(midfielder.TargetPosition, winger.TargetPosition), 15, 60);
    }

    /// <summary>One of them would only be in the other's way. After a shot, the user's player may still run towards the ball without being steered.</summary>
    [Theory]
    [InlineData(true, 13)]
    [InlineData(true, 20)]
    [InlineData(false, 13)]
    public void A_loose_ball_is_left_to_the_user_if_he_runs_for_it_and_is_hardly_farther_away(bool runs, float away)
    {
        using var host = PlayApart("played=home", "plan=Nothing", "guard=Nothing");
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (user, mate) = (match.HomeTeam.Players[6]!, match.HomeTeam.Players[8]!);
        user.SetPosition(new(away, 0, 0), useDefaultY: true);
        mate.SetPosition(new(0, 0, 12), useDefaultY: true);
        match.AwayTeam.Players[5]!.GiveBall(ball);
        ball.Owner!.GiveBall(null);
        ball.SetPosition(default, useDefaultY: true);
        match.SwitchControlledPlayer(user, ignoreTimer: true, force: true);
        user.SetAngle(-90);
        user.Controller!.RunTowards(-Vector3.UnitX, allowSprint: false);
        if (runs) user.SetFocusTarget(ball, indicators: false);
        match.HomeTeam.TeamAI!.Tick(0);
        Assert.Equal(runs && away < 14 ? null : mate, ((AiTestTeam)match.HomeTeam.TeamAI!).PlayerMarkingBall);
    }

    /// <summary>He is running the other way, and the user is chasing the ball from farther away.</summary>
    [Fact]
    public void A_team_mate_near_a_loose_ball_turns_sharply_and_takes_it()
    {
        using var host = PlayApart("played=home", "plan=Nothing", "guard=Nothing");
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (user, mate) = (match.HomeTeam.Players[6]!, match.HomeTeam.Players[8]!);
        match.AwayTeam.Players[5]!.GiveBall(ball);
        ball.Owner!.GiveBall(null);
        ball.SetPosition(default, useDefaultY: true);
        ball.PassTo(ball.Position + Vector3.UnitX, 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        ball.Object.Need<Body>().Velocity = new(10, 0, 0);
        mate.SetPosition(new(-8, 0, 10), useDefaultY: true);
        mate.SetAngle(0);
        mate.Controller!.RunTowards(Vector3.UnitZ, allowSprint: false);
        user.SetPosition(new(45, 0, 0), useDefaultY: true);
        match.SwitchControlledPlayer(user, ignoreTimer: true, force: true);
        user.SetFocusTarget(ball, indicators: false);
        int frames = 0;
        for (; !ball.HasOwner && frames < 200; frames++) host.Frame();
        Assert.Same(mate, ball.Owner);
        Assert.Same(mate, match.ControlledPlayer);
        Assert.InRange(frames, 1, 85);
    }

    /// <summary>The goalkeeper has only pushed the ball away, so his defenders don't move up yet, and the attackers don't fall back.</summary>
    [Fact]
    public void Nobody_leaves_the_area_after_a_save()
    {
        using var host = PlayOn();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var shooter = match.AwayTeam.Players[10]!;
        shooter.SetPosition(-0.8f * match.HomeTeam.Goal, useDefaultY: true);
        shooter.GiveBall(ball);
        ball.SetPosition(shooter.Position);
        float[] before = Places();
        shooter.GiveBall(null);
        ball.BounceOffBody(match.HomeTeam.Brankar!);
        float[] after = Places();
        Assert.All(before.Zip(after), place => Assert.Equal(place.First, place.Second, 5f));

        float[] Places()
        {
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam]) team.TeamAI!.Tick(0);
            return [.. match.AllPlayers.OfType<AiTestPlayer>().Where(p => p.Type == FieldObjectType.FieldPlayer && p != shooter).Select(p => p.TargetPosition.X)];
        }
    }

    [Fact]
    public void Players_close_to_a_ball_that_has_been_saved_come_to_it()
    {
        using var host = PlayOn();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var (shooter, mate) = (match.AwayTeam.Players[10]!, (AiTestPlayer)match.AwayTeam.Players[9]!);
        shooter.SetPosition(-0.8f * match.HomeTeam.Goal, useDefaultY: true);
        mate.SetPosition(shooter.Position + new Vector3(0, 0, 15), useDefaultY: true);
        shooter.GiveBall(ball);
        ball.SetPosition(shooter.Position);
        shooter.GiveBall(null);
        ball.BounceOffBody(match.HomeTeam.Brankar!);
        match.AwayTeam.TeamAI!.Tick(0);
        Assert.InRange(Vector3.Distance(mate.TargetPosition, ball.Position), 0, 8);
    }

    /// <summary>From this far out on the wing there is little goal to aim at.</summary>
    [Theory]
    [InlineData(80, 0, true)]
    [InlineData(80, 20, true)]
    [InlineData(80, 50, false)]
    [InlineData(40, 0, false)]
    public void Wingers_do_not_shoot_from_the_touchline(float x, float z, bool shoots)
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var mind = (AiTestTeam)(match.HomeTeam.FieldSide == FieldSide.Left ? match.HomeTeam : match.AwayTeam).TeamAI!;
        var winger = mind.ParentTeam.Players[9]!;
        winger.SetPosition(new(x, 0, z), useDefaultY: true);
        winger.GiveBall(Ball.Instance!);
        mind.ActionCooldown(100);
        mind.Tick(0);
        Assert.Equal(shoots, mind.GoalCells.ToArray().Any(cell => (mind.Regions.FlagsFor(cell) & RegionFlags.GOAL_FLAG) != 0));
    }

    /// <summary>Team-mates on the wings are worth more to a player in the middle than to each other.</summary>
    [Fact]
    public void Wingers_seldom_play_right_across_the_pitch()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var mind = (AiTestTeam)(match.HomeTeam.FieldSide == FieldSide.Left ? match.HomeTeam : match.AwayTeam).TeamAI!;
        foreach (var player in match.AllPlayers) player.SetPosition(new(-80, 0, 0), useDefaultY: true);
        var (left, right) = (mind.ParentTeam.Players[8]!, mind.ParentTeam.Players[9]!);
        right.SetPosition(new(40, 0, -45), useDefaultY: true);
        Assert.True(Worth(0) > Worth(45), $"{Worth(0)}, {Worth(45)}");

        int Worth(float z)
        {
            left.SetPosition(new(40, 0, z), useDefaultY: true);
            left.GiveBall(Ball.Instance!);
            mind.ActionCooldown(100);
            mind.Tick(0);
            return mind.Regions.WorldPosToRegion(right.Position).Weight;
        }
    }

    /// <summary>Neither a team-mate right next to the passer nor a winger on the far side is as good a choice.</summary>
    [Fact]
    public void The_best_pass_is_to_a_free_forward_in_front_of_goal()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        var mind = (AiTestTeam)(match.HomeTeam.FieldSide == FieldSide.Left ? match.HomeTeam : match.AwayTeam).TeamAI!;
        foreach (var player in match.AllPlayers) player.SetPosition(new(player.Type == FieldObjectType.Goalkeeper ? player.Position.X : -80, 0, 0), useDefaultY: true);
        var (passer, beside, winger, forward) = (mind.ParentTeam.Players[9]!, mind.ParentTeam.Players[7]!, mind.ParentTeam.Players[8]!, mind.ParentTeam.Players[10]!);
        passer.SetPosition(new(66, 0, -28), useDefaultY: true);
        beside.SetPosition(new(62, 0, -24), useDefaultY: true);
        winger.SetPosition(new(68, 0, 45), useDefaultY: true);
        forward.SetPosition(new(74, 0, 4), useDefaultY: true);
        do
        {
            match.OtherTeam(mind.ParentTeam)!.Players[5]!.GiveBall(Ball.Instance!);
            passer.GiveBall(Ball.Instance!);
        }
        while (mind.IsCalm);
        mind.ActionCooldown(100);
        mind.Tick(0);
        int best = Worth(forward);
        Assert.True(best > Worth(beside) && best > Worth(winger), $"{best}, {Worth(beside)}, {Worth(winger)}");

        int Worth(SoccerPlayer mate) => mind.Regions.WorldPosToRegion(mate.Position).Weight;
    }

    /// <summary>The user's player and the other centre back are at the ball, so a full-back has to leave his wing.</summary>
    [Fact]
    public void A_forward_in_front_of_the_goal_is_not_left_alone()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var match = Game.Instance!;
        float turn = match.HomeTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers) Place(player, player.Type == FieldObjectType.Goalkeeper ? player.Position.X * turn : 20, player.PlayerNumber);
        var (man, mate, back, carrier, forward) = (match.HomeTeam.Players[2]!, match.HomeTeam.Players[3]!, match.HomeTeam.Players[4]!, match.AwayTeam.Players[6]!, match.AwayTeam.Players[10]!);
        Place(man, -47, 20);
        Place(mate, -50, 24);
        Place(back, -55, -40);
        Place(carrier, -42, 22);
        Place(forward, -75, -12);
        carrier.GiveBall(Ball.Instance!);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        for (int i = 0; i < 20 && ((AiTestPlayer)back).MarkedPlayer != forward; i++) host.Frame();
        Assert.Same(forward, ((AiTestPlayer)back).MarkedPlayer);

        void Place(SoccerPlayer player, float x, float z) => player.SetPosition(new Vector3(x, 0, z) * turn, useDefaultY: true);
    }

    /// <summary>Another one, who marks nobody, can be in the dribbler's way only a moment later.</summary>
    [Fact]
    public void A_player_stays_with_a_forward_in_front_of_the_goal_while_others_stop_the_dribbler()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var match = Game.Instance!;
        float turn = match.AwayTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers) Place(player, player.Type == FieldObjectType.Goalkeeper ? player.Position.X * turn : 60, 4 * player.PlayerNumber);
        var (marker, carrier, forward) = ((AiTestPlayer)match.AwayTeam.Players[2]!, match.HomeTeam.Players[8]!, match.HomeTeam.Players[10]!);
        Place(marker, -62, -6);
        Place(match.AwayTeam.Players[3]!, -62, 8);
        Place(match.AwayTeam.Players[4]!, -60, 12);
        Place(carrier, -40, 0);
        Place(forward, -58, -8);
        match.HomeTeam.Players[5]!.GiveBall(Ball.Instance!);
        for (int i = 0; i < 15; i++) host.Frame();
        Assert.Same(forward, marker.MarkedPlayer);
        match.HomeTeam.Players[5]!.GiveBall(null);
        Place(carrier, -40, 0);
        carrier.GiveBall(Ball.Instance!);
        for (int i = 0; i < 15; i++) host.Frame();
        Assert.Contains(match.AwayTeam.Players, player => player is AiTestPlayer { Role: DefenceRole.First });
        Assert.Same(forward, marker.MarkedPlayer);

        void Place(SoccerPlayer player, float x, float z) => player.SetPosition(new Vector3(x, 0, z) * turn, useDefaultY: true);
    }

    /// <summary>Otherwise, a pass behind the full-back would leave the winger alone with the goalkeeper.</summary>
    [Fact]
    public void Full_backs_stay_closer_to_their_goal_than_the_foremost_opponent()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var match = Game.Instance!;
        var (carrier, winger) = (match.HomeTeam.Players[5]!, match.HomeTeam.Players[9]!);
        float turn = match.AwayTeam.FieldSide == FieldSide.Left ? 1 : -1;
        carrier.GiveBall(Ball.Instance!);
        for (int i = 0; i < 240; i++)
        {
            carrier.SetPosition(new Vector3(-10, 0, 0) * turn, useDefaultY: true);
            winger.SetPosition(new Vector3(-55, 0, 45) * turn, useDefaultY: true);
            foreach (var team in (Team[])[match.HomeTeam, match.AwayTeam]) ((AiTestTeam)team.TeamAI!).ActionCooldown(1);
            host.Frame();
        }
        Assert.Same(carrier, Ball.Instance!.Owner);
        Assert.All(match.AwayTeam.Players.Where(static player => player is { PositionType: TeamPositionType.Defender }), back => Assert.InRange(back!.Position.X * turn, -90, -54));
    }

    /// <summary>If he only set off once the hole is there, he would be late.</summary>
    [Fact]
    public void A_midfielder_drops_back_as_soon_as_a_defender_goes_for_the_ball()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var match = Game.Instance!;
        var mind = (AiTestTeam)match.AwayTeam.TeamAI!;
        float turn = match.AwayTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers)
        {
            if (player.Type == FieldObjectType.FieldPlayer) Place(player, player.PositionType == TeamPositionType.Defender ? -60 : 20, 12 * (player.PlayerNumber % 5) - 24);
        }
        var ball = Ball.Instance!;
        ball.Owner?.GiveBall(null);
        ball.SetPosition(new Vector3(-35, 0, 0) * turn, useDefaultY: true);
        for (int i = 0; i < 5; i++) host.Frame();
        Assert.Equal(TeamPositionType.Defender, mind.PlayerMarkingBall?.PositionType);
        Assert.Equal(TeamPositionType.Midfielder, mind.Filler?.PositionType);

        void Place(SoccerPlayer player, float x, float z) => player.SetPosition(new Vector3(x, 0, z) * turn, useDefaultY: true);
    }

    /// <summary>Those who came for the corner are on their way back to their own positions.</summary>
    [Fact]
    public void A_player_goes_for_an_opponent_who_runs_off_with_the_ball_after_a_corner()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var match = Game.Instance!;
        float turn = match.HomeTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers) Place(player, player.Type == FieldObjectType.Goalkeeper ? player.Position.X * turn : 80, 4 * player.PlayerNumber);
        var (back, user, carrier) = (match.HomeTeam.Players[2]!, match.HomeTeam.Players[8]!, match.AwayTeam.Players[7]!);
        Place(back, 35, 0);
        Place(user, 50, 14);
        Place(carrier, 45, 12);
        carrier.GiveBall(Ball.Instance!);
        match.SwitchControlledPlayer(user, ignoreTimer: true, force: true);
        for (int i = 0; i < 20; i++) host.Frame();
        Assert.Same(carrier, ((AiTestPlayer)back).MarkedPlayer);

        void Place(SoccerPlayer player, float x, float z) => player.SetPosition(new Vector3(x, 0, z) * turn, useDefaultY: true);
    }

    /// <summary>He would otherwise be left alone, or a defender would run circles around him.</summary>
    [Theory]
    [InlineData(10, 8)]
    [InlineData(-2, 1)]
    public void An_opponent_who_stands_still_with_the_ball_loses_it(float ahead, float beside)
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        float turn = match.HomeTeam.FieldSide == FieldSide.Left ? 1 : -1;
        var (stands, forward) = (match.HomeTeam.Players[3]!, match.AwayTeam.Players[10]!);
        stands.SetPosition(new Vector3(-75, 0, 0) * turn, useDefaultY: true);
        stands.SetAngle(turn * 90);
        stands.GiveBall(ball);
        forward.SetPosition(new Vector3(-75 + ahead, 0, beside) * turn, useDefaultY: true);
        int frames = 0;
        for (; stands.HasBall && frames < 240; frames++) host.Frame();
        Assert.False(stands.HasBall, $"{forward.Position - stands.Position}");
    }

    /// <summary>Opponents leave a person some space, but not for long.</summary>
    [Fact]
    public void A_person_who_waits_with_the_ball_is_soon_challenged()
    {
        using var host = PlayOn("played=home", "plan=Nothing");
        const int tries = 4;
        int frames = 0;
        for (int i = 0; i < tries; i++)
        {
            for (int wait = 0; wait < 120; wait++) host.Frame();
            var (match, man) = (Game.Instance!, Game.Instance!.HomeTeam.Players[5]!);
            Ball.Instance!.Owner?.GiveBall(null);
            man.SetPosition(default, useDefaultY: true);
            man.GiveBall(Ball.Instance!);
            match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
            for (; man.HasBall && frames < 600 * tries; frames++) host.Frame();
        }
        Assert.InRange(frames / 60f / tries, 1, 4.5f);
    }

    /// <summary>In the first match, he has time to think, but not to run down the clock.</summary>
    [Theory]
    [InlineData(1, 4, 8)]
    [InlineData(2, 0.5f, 3.5f)]
    public void Opponents_wait_for_a_beginner_unless_he_leads(int goals, float least, float most)
    {
        using var host = PlayOn("type=Pratcise", "level=2", "played=home", "plan=Nothing");
        var match = Game.Instance!;
        match.UIGameScore.SetScore(goals, 1);
        for (int wait = 0; wait < 300; wait++) host.Frame();
        Ball.Instance!.Owner?.GiveBall(null);
        var man = match.HomeTeam.Players[5]!;
        man.SetPosition(default, useDefaultY: true);
        match.AwayTeam.Players[6]!.SetPosition(new(8, 0, 8), useDefaultY: true);
        man.GiveBall(Ball.Instance);
        match.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        int frames = 0;
        for (; man.HasBall && frames < 600; frames++) host.Frame();
        Assert.InRange(frames / 60f, least, most);
    }

    [Fact]
    public void With_only_the_goalkeeper_left_to_beat_he_shoots()
    {
        using var host = PlayOn();
        var match = Game.Instance!;
        float turn = match.HomeTeam.FieldSide == FieldSide.Left ? 1 : -1;
        foreach (var player in match.AllPlayers)
        {
            if (player.Type != FieldObjectType.Goalkeeper) player.SetPosition(new Vector3(0, 0, 40) * turn, useDefaultY: true);
        }
        var (runner, chaser, mate) = (match.HomeTeam.Players[9]!, match.AwayTeam.Players[3]!, match.HomeTeam.Players[6]!);
        runner.SetPosition(new Vector3(40, 0, 0) * turn, useDefaultY: true);
        runner.SetAngle(turn * 90);
        chaser.SetPosition(new Vector3(37, 0, 0) * turn, useDefaultY: true);
        mate.SetPosition(new Vector3(45, 0, 25) * turn, useDefaultY: true);
        runner.GiveBall(Ball.Instance!);
        var kick = PlayerState.Idle;
        runner.LocalPlayerChanged.Add(() => kick = runner.State is PlayerState.Passing or PlayerState.Shooting ? runner.State : kick);
        for (int i = 0; i < 360 && runner.HasBall; i++) host.Frame();
        Assert.Equal(PlayerState.Shooting, kick);
    }

    /// <summary>Defenders closer to the goal don't count if they are not in his way, nor does the free team-mate beyond them.</summary>
    [Theory]
    [InlineData(73, 2)]
    [InlineData(76, 8)]
    [InlineData(80, -10)]
    public void With_a_free_view_of_the_goal_he_shoots_past_the_goalkeeper(float x, float z)
    {
        using var host = PlayOn("played=home");
        var attack = new Attack(Game.Instance!);
        attack.Put(attack.Mine.Players[10]!, x, z);
        attack.Put(attack.Others.Players[3]!, x - 3, z - 2);
        attack.Put(attack.Others.Players[4]!, x + 4, z + 17);
        attack.Put(attack.Others.Players[2]!, x + 5, z + 21);
        attack.Put(attack.Mine.Players[9]!, x + 3, z + 30);
        attack.Mine.Players[10]!.GiveBall(Ball.Instance!);
        attack.AssertShot(host, attack.Mine.Players[10]!, 60);
    }

    /// <summary>A winger who is challenged looks for the team-mate in front of the goal, who needs no second touch.</summary>
    [Fact]
    public void A_winger_squares_the_ball_to_a_free_team_mate_who_shoots()
    {
        using var host = PlayOn("played=home");
        var attack = new Attack(Game.Instance!);
        attack.Put(attack.Mine.Players[9]!, 78, 35);
        attack.Put(attack.Others.Players[2]!, 80, 39);
        attack.Put(attack.Mine.Players[10]!, 74, -2);
        attack.Mine.Players[9]!.GiveBall(Ball.Instance!);
        attack.AssertShot(host, attack.Mine.Players[10]!, 150);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    [InlineData(-2)]
    public void A_player_with_the_ball_runs_past_an_opponent_instead_of_into_him(float aside)
    {
        using var host = PlayOn("played=home", "plan=Nothing", "guard=Nothing");
        var attack = new Attack(Game.Instance!);
        var (dribbler, opponent) = ((AiTestPlayer)attack.Mine.Players[9]!, attack.Others.Players[2]!);
        attack.Put(dribbler, -30, 0);
        dribbler.GiveBall(Ball.Instance!);
        for (int i = 0; i < 60; i++) host.Frame();
        var straight = Vector3.Normalize((dribbler.AttackSpot - dribbler.Position) with { Y = 0 });
        opponent.SetPosition(dribbler.Position + 6 * straight + aside * Vector3.Cross(straight, Vector3.UnitY), useDefaultY: true);
        host.Frame();
        var way = Vector3.Normalize((dribbler.TargetPosition - dribbler.Position) with { Y = 0 });
        var there = (opponent.Position - dribbler.Position) with { Y = 0 };
        Assert.InRange((there - way * Math.Max(0, Vector3.Dot(there, way))).Length(), 3, 8);
    }

    /// <summary>The forward is the more tempting target, but an opponent stands in between.</summary>
    [Fact]
    public void Under_pressure_he_passes_to_a_free_team_mate_instead_of_an_opponent()
    {
        using var host = PlayOn("played=home");
        var attack = new Attack(Game.Instance!);
        var (passer, free) = (attack.Mine.Players[9]!, attack.Mine.Players[7]!);
        attack.Put(passer, 20, 0);
        attack.Put(attack.Others.Players[2]!, 23, 0);
        attack.Put(attack.Mine.Players[10]!, 42, 4);
        attack.Put(attack.Others.Players[3]!, 37, 3);
        attack.Put(free, 14, -22);
        passer.GiveBall(Ball.Instance!);
        for (int i = 0; i < 90 && !free.IsPasee; i++) host.Frame();
        Assert.True(free.IsPasee);
    }

    /// <summary>The winger would only just be first at the ball.</summary>
    [Fact]
    public void Under_pressure_he_passes_to_a_free_team_mate_instead_of_a_winger_with_an_opponent_next_to_him()
    {
        using var host = PlayOn("played=home", "plan=Nothing", "guard=Nothing");
        var attack = new Attack(Game.Instance!);
        var (passer, free) = (attack.Mine.Players[7]!, attack.Mine.Players[6]!);
        attack.Put(passer, 20, 0);
        attack.Put(attack.Others.Players[6]!, 22, 4);
        attack.Put(attack.Mine.Players[9]!, 30, -36);
        attack.Put(attack.Others.Players[1]!, 41, -36);
        attack.Put(free, 12, -20);
        passer.GiveBall(Ball.Instance!);
        for (int i = 0; i < 90 && !attack.Mine.Players.Any(mate => mate!.IsPasee); i++) host.Frame();
        Assert.True(free.IsPasee);
    }

    /// <summary>Two centre backs would otherwise pass the ball to each other in front of their own goal until one of them loses it.</summary>
    [Fact]
    public void A_defender_under_pressure_plays_a_long_pass_if_nobody_near_him_is_free()
    {
        using var host = PlayOn("played=home", "plan=Nothing", "guard=Nothing");
        var attack = new Attack(Game.Instance!);
        var (passer, marked) = (attack.Mine.Players[2]!, attack.Mine.Players[3]!);
        attack.Put(passer, -56, 8);
        attack.Put(attack.Others.Players[5]!, -47, 12);
        attack.Put(marked, -51, -8);
        attack.Put(attack.Others.Players[10]!, -46, -8);
        attack.Put(attack.Mine.Players[8]!, 12, -30);
        passer.GiveBall(Ball.Instance!);
        for (int i = 0; i < 90 && !attack.Mine.Players.Any(mate => mate!.IsPasee); i++) host.Frame();
        Assert.Contains(attack.Mine.Players, mate => mate!.IsPasee && mate != marked);
    }

    /// <summary>An attack on the user's goal. All other players are far away.</summary>
    private sealed class Attack
    {
        private readonly float _turn;

        public Attack(Game match)
        {
            (Mine, Others) = (match.AwayTeam, match.HomeTeam);
            _turn = Mine.FieldSide == FieldSide.Left ? 1 : -1;
            foreach (var player in match.AllPlayers)
            {
                if (player.Type != FieldObjectType.Goalkeeper) Put(player, 0, 40);
            }
        }

        public Team Mine { get; }
        public Team Others { get; }

        public void Put(SoccerPlayer player, float ahead, float aside)
        {
            player.SetPosition(new Vector3(ahead, 0, aside) * _turn, useDefaultY: true);
            player.SetAngle(90 * _turn);
        }

        /// <summary>Within this many frames, he has to shoot at the side of the goal that the goalkeeper leaves open.</summary>
        public void AssertShot(Host host, SoccerPlayer shooter, int frames)
        {
            (BallLaunch Shot, float Open)? seen = null;
            PhysicsBallMovement.BallTrajectory.Add(launch =>
            {
                if (Ball.Instance!.PreviousOwner == shooter) seen ??= (launch, Others.Branka!.OpenSide(launch.From).Z);
            });
            for (int i = 0; i < frames && seen == null; i++) host.Frame();
            Assert.NotNull(seen);
            var (from, way) = (seen.Value.Shot.From, seen.Value.Shot.Velocity);
            float crosses = from.Z + (_turn * PitchSize.GoalLine - from.X) / way.X * way.Z;
            Assert.InRange(crosses * MathF.Sign(seen.Value.Open), 1, 14);
        }
    }

    /// <summary>Opponents are tuned in matches without a show, so the controls have to work there too.</summary>
    [Fact]
    public void The_user_has_control_whenever_the_ball_is_live()
    {
        using var host = Play("played=home");
        int live = 0, late = 0;
        for (int frame = 0; frame < ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true, LockedByKickoff: false } match) continue;
            Assert.False(PlayerInputManager.Instance!.IsHidden, $"minute {match.UIGameTime.GameMinutes}");
            live++;
            if (!match.IsFirstHalf) late++;
        }
        Assert.True(late > 1000, $"{live} frames in play, {late} of them after the break");
    }

    /// <summary>He is already running when the ball is kicked, so it must not be played to where he was standing.</summary>
    [Theory]
    [InlineData(12)]
    [InlineData(13)]
    [InlineData(14)]
    [InlineData(15)]
    public void The_kick_off_reaches_a_team_mate_at_once(int seed)
    {
        using var host = StageScenes.Open(StageOptions.Parse(["match", "--seed", $"{seed}", "--set", "played=home"], ShortMatch));
        while (Ball.Instance is not { HasOwner: false, IsPassed: true }) host.Frame();
        int frames = 0;
        for (; !Ball.Instance.HasOwner && frames < 120; frames++) host.Frame();
        Assert.InRange(frames, 1, 60);
    }

    /// <summary>Until the user may begin, without the bot that would do it for him.</summary>
    private static void AwaitKickOff(Host host)
    {
        host.Frame();
        var parts = new List<Component>();
        Find.All(parts);
        parts.First(part => part.GetType().Name == "MatchBot").Enabled = false;
        while (Game.Instance is not { WaitForTap: true, Stopped: Stoppage.KickOff }) host.Frame();
        host.Frame();
    }

    /// <summary>The click that lets play begin already says who gets the ball.</summary>
    [Theory]
    [InlineData(2)]
    [InlineData(8)]
    public void A_click_on_a_team_mate_at_the_kick_off_passes_to_him(int number)
    {
        using var host = Play("played=home");
        Settings.ToggleSwipe(true);
        AwaitKickOff(host);
        var mate = Game.Instance!.HomeTeam.Players[number]!;
        var seen = Engine.View.Camera.Main!.WorldToScreen(mate.Position + 2.7f * Vector3.UnitY);
        host.Input.ReportFinger(0, TouchPhase.Began, new(seen.X, seen.Y));
        host.Frame();
        while (Ball.Instance is not { HasOwner: false, IsPassed: true }) host.Frame();
        Assert.Same(mate, Game.Instance.ControlledPlayer);
    }

    /// <summary>Both keys are up again long before the pass is played.</summary>
    [Theory]
    [InlineData(Key.W, 1)]
    [InlineData(Key.S, -1)]
    public void A_tap_with_a_direction_at_the_kick_off_passes_there(Key way, int side)
    {
        using var host = Play("played=home");
        AwaitKickOff(host);
        foreach (bool isDown in (bool[])[true, false])
        {
            host.Input.ReportKey(way, isDown);
            host.Input.ReportKey(Key.J, isDown);
            for (int i = 0; i < 6; i++) host.Frame();
        }
        while (Ball.Instance is not { HasOwner: false, IsPassed: true }) host.Frame();
        Assert.Equal(side, MathF.Sign(Game.Instance!.ControlledPlayer!.Position.Z));
    }

    /// <summary>A ball can't be taken right after a kick. A player who is at it then must not run alongside it forever.</summary>
    [Fact]
    public void The_player_who_keeps_up_with_the_ball_gets_it()
    {
        using var host = PlayApart();
        var (match, ball) = (Game.Instance!, Ball.Instance!);
        var runner = match.HomeTeam.Players[5]!;
        runner.SetPosition(default, useDefaultY: true);
        runner.GiveBall(ball);
        runner.GiveBall(null);
        ball.PassTo(new(20, 0, 0), 0.1f, isThrow: false, updateMarker: false, updateStats: false);
        int frames = 0;
        for (; !ball.HasOwner && frames < 60; frames++)
        {
            runner.SetPosition(ball.Position - new Vector3(0.5f, 0, 0), useDefaultY: true);
            host.Frame();
        }
        Assert.True(ReferenceEquals(ball.Owner, runner) && frames < 30, $"{frames} frames, {ball.Owner?.ID}");
    }

    /// <summary>Nobody can keep the ball standing still until time runs out.</summary>
    [Fact]
    public void A_player_who_stands_still_with_the_ball_loses_it()
    {
        using var host = PlayOn("played=home");
        var match = Game.Instance!;
        var parts = new List<Component>();
        Find.All(parts);
        // There is no user input except for restarts.
        var bot = parts.First(part => part.GetType().Name == "MatchBot");
        int held = 0;
        int[] carriers = [2, 5, 6, 8, 9];
        foreach (int number in carriers)
        {
            bot.Enabled = true;
            for (int frame = 0; frame < 240 || !match.IsInPlay; frame++) host.Frame();
            bot.Enabled = false;
            var carrier = match.HomeTeam.Players[number]!;
            carrier.GiveBall(Ball.Instance!);
            match.SwitchControlledPlayer(carrier, ignoreTimer: true, force: true);
            for (; carrier.HasBall && match.IsInPlay; held++) host.Frame();
        }
        Assert.InRange(held / 60f / carriers.Length, 1, 8);
    }

    /// <summary>Once a slide is on its way to the ball, it's too late for a pass.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(15, false)]
    public void A_well_timed_slide_wins_the_ball(float away, bool wins)
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var man = match.Game.TeamA!.Players[6]!;
        int tried = 0, won = 0;
        foreach (var carrier in match.Game.TeamB!.Players.Skip(1))
        {
            WholeMatch.Ball.Owner?.GiveBall(null);
            carrier!.GiveBall(WholeMatch.Ball);
            match.Run(24);
            if (!carrier.HasBall || carrier.IsLocked) continue;
            var meeting = WholeMatch.Ball.Position + carrier.RunsOn(man.SlideReach.Time);
            man.SetPosition(meeting + away * carrier.Object.Right, useDefaultY: true);
            man.Controller!.LookAt(meeting);
            match.Game.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
            man.TacklePlayer(slide: true);
            match.Run(36);
            tried++;
            if (WholeMatch.Ball.PreviousOwner == man) won++;
            match.Run(120);
        }
        Assert.True(tried > 2 && (wins ? won > tried / 2 : won <= tried / 5), $"{won} of {tried}");
    }

    /// <summary>He catches up and then has to lunge, not just run along next to him.</summary>
    [Fact]
    public void Holding_the_tackle_key_usually_stops_a_sprinter()
    {
        int[] sprinters = [4, 5, 6, 7, 8, 9, 10];
        Assert.InRange(sprinters.Count(StopsSprinter), 4, sprinters.Length);
    }

    private static bool StopsSprinter(int number)
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var goal = match.Game.TeamB!.Goal;
        foreach (var player in match.Game.AllPlayers)
        {
            if (player.Type != FieldObjectType.Goalkeeper) player.SetPosition(new(-0.85f * goal.X, 0, 4 * player.PlayerNumber), useDefaultY: true);
        }
        var (man, carrier) = (match.Game.TeamA!.Players[6]!, match.Game.TeamB.Players[number]!);
        WholeMatch.Ball.Owner?.GiveBall(null);
        carrier.SetPosition(new(0, 0, 10), useDefaultY: true);
        man.SetPosition(new(-0.03f * goal.X, 0, 10), useDefaultY: true);
        foreach (var player in (SoccerPlayer[])[man, carrier]) player.Controller!.LookAt(goal);
        carrier.GiveBall(WholeMatch.Ball);
        match.Game.SwitchControlledPlayer(man, ignoreTimer: true, force: true);
        match.Host.Input.ReportKey(Key.K, true);
        for (int second = 0; second < 4 && carrier.HasBall; second++) match.Run(60);
        return !carrier.HasBall && (WholeMatch.Ball.PreviousOwner == man || man.HasBall);
    }

    /// <summary>The user runs at the goal. A defender who starts next to him catches up and tries to stop him, instead of just running along.</summary>
    [Theory]
    [InlineData(4, 6)]
    [InlineData(5, 2)]
    public void A_defender_level_with_a_dribbler_tackles(float beside, int number)
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var goal = match.Game.TeamA!.Goal;
        foreach (var player in match.Game.AllPlayers)
        {
            if (player.Type != FieldObjectType.Goalkeeper) player.SetPosition(new(-0.85f * goal.X, 0, 4 * player.PlayerNumber), useDefaultY: true);
        }
        var (dribbler, defender) = (match.Game.TeamA.Players[6]!, match.Game.TeamB!.Players[number]!);
        WholeMatch.Ball.Owner?.GiveBall(null);
        dribbler.SetPosition(new(-0.3f * goal.X, 0, 0), useDefaultY: true);
        defender.SetPosition(new(-0.3f * goal.X, 0, beside), useDefaultY: true);
        foreach (var player in (SoccerPlayer[])[dribbler, defender]) player.Controller!.LookAt(goal);
        dribbler.GiveBall(WholeMatch.Ball);
        match.Game.SwitchControlledPlayer(dribbler, ignoreTimer: true, force: true);
        match.Host.Input.ReportKey(Key.D, true);
        int frames = 0;
        for (; frames < 200 && !defender.IsLocked; frames++) match.Run(1);
        Assert.InRange(frames, 10, 95);
    }

    /// <summary>The key is held for the far team-mate, who is sprinting at the goal.</summary>
    [Fact]
    public void A_long_pass_lands_well_ahead_of_a_runner()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var (goal, ball) = (match.Game.TeamA!.Goal, WholeMatch.Ball);
        var (passer, runner) = (match.Game.TeamA.Players[6]!, match.Game.TeamA.Players[9]!);
        foreach (var player in match.Game.AllPlayers)
        {
            if (player.Type != FieldObjectType.Goalkeeper) player.SetPosition(new(-0.8f * goal.X, 0, 4 * player.PlayerNumber), useDefaultY: true);
        }
        ball.Owner?.GiveBall(null);
        passer.SetPosition(new(-0.4f * goal.X, 0, 0), useDefaultY: true);
        runner.SetPosition(new(0, 0, 5), useDefaultY: true);
        passer.GiveBall(ball);
        match.Game.SwitchControlledPlayer(passer, ignoreTimer: true, force: true);
        match.Host.Input.ReportKey(Key.D, true);
        for (int frame = 0; frame < 60 && !ball.IsPassed; frame++)
        {
            if (frame == 25) match.Host.Input.ReportKey(Key.J, true);
            if (frame == 40) match.Host.Input.ReportKey(Key.J, false);
            runner.Controller!.RunTowards(Vector3.Normalize(goal with { Y = 0 }), allowSprint: true);
            match.Run(1);
        }
        while (ball.HasOwner) match.Run(1);
        float ahead = (ball.Target.X - runner.Position.X) * MathF.Sign(goal.X);
        Assert.Same(runner, match.Game.ControlledPlayer);
        Assert.InRange(ahead, 7, 12);
    }

    /// <summary>Others closer to the goal stand in the way. He is slightly faster than a dribbler, so he doesn't leave it to them.</summary>
    [Fact]
    public void A_player_whom_a_dribbler_has_got_past_runs_after_him()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var goal = match.Game.TeamA!.Goal;
        var (dribbler, beaten) = (match.Game.TeamA.Players[6]!, (AiTestPlayer)match.Game.TeamB!.Players[6]!);
        WholeMatch.Ball.Owner?.GiveBall(null);
        dribbler.SetPosition(new(-0.2f * goal.X, 0, 0), useDefaultY: true);
        dribbler.GiveBall(WholeMatch.Ball);
        match.Game.SwitchControlledPlayer(dribbler, ignoreTimer: true, force: true);
        match.Host.Input.ReportKey(Key.D, true);
        match.Host.Input.ReportKey(Key.L, true);
        for (int frame = 0; frame < 120; frame++)
        {
            for (int number = 1; number < 11; number++)
            {
                match.Game.TeamB.Players[number]!.SetPosition(new(0.06f * (number + 7) * goal.X, 0, 10 * (number % 3 - 1)), useDefaultY: true);
            }
            match.Run(1);
        }
        beaten.SetPosition(dribbler.Position - 0.07f * goal, useDefaultY: true);
        beaten.Controller!.LookAt(goal);
        // He needs a moment to reach full speed.
        match.Run(30);
        float away = Vector3.Distance(beaten.Position, dribbler.Position);
        match.Until(() => Vector3.Distance(beaten.Position, dribbler.Position) < away - 0.7f, 2);
        Assert.True(dribbler.HasBall);
    }

    /// <summary>Not only once the ball is near.</summary>
    [Fact]
    public void Midfielders_sprint_back_if_the_opponents_outnumber_the_defence()
    {
        using var match = new WholeMatch(played: true);
        match.UntilPlay();
        var (mine, others) = (match.Game.TeamA!, match.Game.TeamB!);
        WholeMatch.Ball.Owner?.GiveBall(null);
        for (int number = 1; number < 11; number++)
        {
            bool defends = mine.Players[number]!.PositionType == TeamPositionType.Defender;
            mine.Players[number]!.SetPosition(new(others.Goal.X * (defends ? 0.7f : -0.2f), 0, 12 * number - 66), useDefaultY: true);
            others.Players[11 - number]!.SetPosition(new(others.Goal.X * (number <= 6 ? 0.45f : -0.3f), 0, 12 * number - 66), useDefaultY: true);
        }
        others.Players[8]!.GiveBall(WholeMatch.Ball);
        match.Run(75);
        var midfield = mine.Players.Where(static player => player is { PositionType: TeamPositionType.Midfielder, IsPlayerControlled: false });
        Assert.All(midfield, static player => Assert.InRange(player!.Controller!.RealAvgSpeed, 13, 20));
    }

    /// <summary>After an interception, control leaves a receiver who is far away, but stays with one who is in the opponent's way.</summary>
    [Theory]
    [InlineData(60, false)]
    [InlineData(-8, true)]
    public void Losing_the_ball_gives_the_user_a_player_who_can_stop_the_opponent(float away, bool keepsHim)
    {
        using var host = PlayOn("played=home");
        var match = Game.Instance!;
        var ball = Ball.Instance!;
        var (receiver, thief) = (match.HomeTeam.Players[9]!, match.AwayTeam.Players[6]!);
        match.HomeTeam.Players[5]!.GiveBall(ball);
        match.SwitchControlledPlayer(receiver, ignoreTimer: true, force: true);
        thief.SetPosition(Vector3.Zero, useDefaultY: true);
        receiver.SetPosition(match.HomeTeam.Goal * (away / match.HomeTeam.Goal.Length()), useDefaultY: true);
        match.HomeTeam.Players[5]!.GiveBall(null);
        ball.SetPosition(Vector3.Zero, useDefaultY: true);
        thief.GiveBall(ball);
        // He has only just been given the receiver.
        for (int i = 0; i < 35; i++) host.Frame();
        Assert.Equal(keepsHim, ReferenceEquals(match.ControlledPlayer, receiver));
        if (!keepsHim) Assert.True(Vector3.Distance(match.ControlledPlayer!.Position, ball.Position) < 30);
    }

    [Fact]
    public void The_AI_allocates_nothing()
    {
        using var host = Play();
        int thoughts = 0, costly = 0;
        for (int frame = 0; frame < 3000; frame++)
        {
            host.Frame();
            if (Game.Instance is not { IsPlaying: true } match || frame < 1000) continue;
            long before = GC.GetAllocatedBytesForCurrentThread();
            match.HomeTeam.TeamAI!.Tick(0);
            thoughts++;
            if (GC.GetAllocatedBytesForCurrentThread() > before) costly++;
        }
        // A kick may allocate: a sound, a routine.
        Assert.True(thoughts > 500 && costly < thoughts / 50, $"{costly} of {thoughts}");
    }

    [Fact]
    public void The_overlay_shows_the_weights_of_a_team()
    {
        using var host = Play("regions=away");
        for (int frame = 0; frame < 1200; frame++) host.Frame();
        var board = Find.Any<RegionsUI>()!;
        var grid = board.AiTestTeam!.Regions;
        Assert.Equal(TeamSide.Away, board.AiTestTeam.ParentTeam.TeamSide);
        var cells = new List<RegionUI>();
        Find.All(cells);
        Assert.Equal(grid.All.Length, cells.Count);
        foreach (var cell in cells) Assert.Equal(grid.All[cell.Index].Weight, cell.Weight);
        Assert.Contains(cells, cell => cell.Weight < 0);
        Assert.All(cells.Where(cell => cell.Level != RegionLevel.Best),
            cell => Assert.Equal(cell.Weight switch { > 50 => RegionLevel.VeryHigh, > 25 => RegionLevel.High, > 0 => RegionLevel.Medium, _ => RegionLevel.Low },
                cell.Level));
    }

    /// <summary>The first-generation AI plays whole matches too: the ball keeps moving, and there are shots.</summary>
    [Fact]
    public void Teams_of_the_first_generation_play()
    {
        const int longestHold = 20 * 60;
        using var host = Play("generation=First", "length=1");
        BallOwner? carrier = null;
        for (int frame = 0, since = 0; frame < 2 * ShortMatch && !host.WantsToQuit; frame++)
        {
            host.Frame();
            if (Ball.Instance?.Owner != carrier) (carrier, since) = (Ball.Instance?.Owner, frame);
            if (carrier != null) Assert.True(frame - since < longestHold, $"{carrier.Object.Name} has had the ball since frame {since}.");
        }
        Assert.Empty(host.Faults);
        var stats = GameStats.Instance!;
        Assert.All([stats.Stats(TeamSide.Home), stats.Stats(TeamSide.Away)], side => Assert.True(side.GetPassesCompleted > 5));
    }
}
