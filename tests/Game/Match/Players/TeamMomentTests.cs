/*
 * Checks how teams are arranged when the ball is not in open play: kick-off, change of ends, set
 * pieces, the run onto the pitch, the trophy and the scenes after a goal. A test places players
 * through Squads, makes a call on the team or the game and measures where everybody is and which
 * way they face. Where no frames run in between, the call itself has to have moved them. In the
 * goal scenes, ahead is 1 or -1 and turns the same layout round for the other end of the pitch.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class TeamMomentTests
{
    /// <summary>
    /// Height is left out, so a camera four units up is as near as the spot below it.
    /// </summary>
    private static float Away(Vector3 a, Vector3 b) => Vector3.Distance(a with { Y = 0 }, b with { Y = 0 });
    /// <summary>
    /// The goalkeeper is at index 0 of the line-up, so skipping one leaves the ten field players.
    /// </summary>
    private static IEnumerable<SoccerPlayer> Field(Team team) => team.Players.Skip(1)!;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void At_a_kick_off_all_players_are_in_their_own_half(bool leftKicks)
    {
        using var squads = new Squads();
        var (kicking, other) = leftKicks ? (squads.A, squads.B) : (squads.B, squads.A);
        // The team passed in is the one that does not kick off; the ball goes to the other.
        squads.Game.ResetTeams(other, moveToKickOffPosition: true);
        var taker = kicking.GetKickoffPlayer()!;
        Assert.Same(taker, Ball.Instance!.Owner);
        Assert.True(taker.Position.Length() < 3, $"{taker.Position}");
        // The left team's half has negative X. The taker alone is excused, as he stands at the
        // centre.
        Assert.All(squads.A.Players, player => Assert.True(player == taker || player!.Position.X < 0, $"{player!.Position}"));
        Assert.All(squads.B.Players, player => Assert.True(player == taker || player!.Position.X > 0, $"{player!.Position}"));
        // No opponent is closer than allowed, and no two players overlap.
        Assert.All(other.Players, player => Assert.True(player!.Position.Length() > 18, $"{player.Position}"));
        // A player is at distance 0 from himself, so that pair has to be let through.
        Assert.All(squads.Everybody, a => Assert.All(squads.Everybody, b => Assert.True(ReferenceEquals(a, b) || Away(a.Position, b.Position) > 3)));
    }

    /// <summary>They lead even so, and the final whistle blows.</summary>
    [Fact]
    public void Winners_who_have_just_conceded_a_goal_get_up_and_cheer()
    {
        using var game = new Situation();
        // The crying gets time to run first, so the cheer has to take over from it and not from
        // players who merely stand.
        game.Mine.Cry(true);
        game.Run(90);
        game.Mine.Celebrate(true);
        game.Run(40);
        Assert.All(Field(game.Mine), player => Assert.True(player.Object.Need<Figure>().PlaceOf(Bone.Head).Y > 4));
    }

    [Fact]
    public void After_half_time_both_teams_play_the_other_way()
    {
        using var squads = new Squads();
        // Without lerp the players are in formation at once, so their places can be noted without
        // running a frame.
        squads.A.ResetAllPlayers(useLerp: false, 0);
        var before = squads.A.Players.Select(player => player!.Position).ToArray();
        var (own, theirs) = (squads.A.Branka!, squads.B.Branka!);
        // Both teams switch before either is placed: after the first switch alone, the two would
        // have the same side.
        foreach (var team in (Team[])[squads.A, squads.B]) team.SwitchSide();
        foreach (var team in (Team[])[squads.A, squads.B]) team.ResetAllPlayers(useLerp: false, 0);

        Assert.Equal((FieldSide.Right, FieldSide.Left), (squads.A.FieldSide, squads.B.FieldSide));
        Assert.Equal((theirs, own), (squads.A.Branka, squads.B.Branka));
        // The goals stay where they are and the teams swap them, so the goal that was the
        // opponents' must now know this keeper.
        Assert.Same(squads.A.Brankar, theirs.Brankar);
        for (int i = 0; i < before.Length; i++)
        {
            // Changing ends is a half turn about the centre spot: a player from (-40, 20) belongs
            // at (40, -20). Mirroring X alone would put the left back on the right.
            Assert.True(Away(-before[i], squads.A.Players[i]!.Position) < 0.1f, $"{i}: {before[i]} {squads.A.Players[i]!.Position}");
        }
        // The left team now plays towards negative X. The limit of 0.9 allows about 26 degrees to
        // either side.
        Assert.All(squads.A.Players, player => Assert.True(player!.Object.Forward.X < -0.9f, $"{player.Object.Forward}"));
        Assert.All(squads.B.Players, player => Assert.True(player!.Object.Forward.X > 0.9f, $"{player.Object.Forward}"));
    }

    [Theory]
    [InlineData(FieldSide.Left, StadiumCornerSide.Bottom)]
    [InlineData(FieldSide.Left, StadiumCornerSide.Top)]
    [InlineData(FieldSide.Right, StadiumCornerSide.Bottom)]
    [InlineData(FieldSide.Right, StadiumCornerSide.Top)]
    public void At_a_corner_all_gather_before_the_goal_and_look_at_the_ball(FieldSide side, StadiumCornerSide corner)
    {
        using var squads = new Squads();
        // The side names the end at which the corner is taken, so the team that belongs there
        // defends.
        var (defending, attacking) = side == FieldSide.Left ? (squads.A, squads.B) : (squads.B, squads.A);
        var stadium = Stadium.Instance!;
        var (ball, goal) = (stadium.Corner(side, corner).BallPosition.WorldPosition, stadium.Branka(side).BrankarSpot);
        // The places are noted before the call, to show later that the taker was not moved.
        var places = attacking.Players.ToDictionary(static player => player!, static player => player!.Position);
        var taker = attacking.ApplyCornerFormation(stadium.AttackCornerFormation, ball, attackers: true, side, corner);
        Assert.Null(defending.ApplyCornerFormation(stadium.DefenseCornerFormation, ball, attackers: false, side, corner));

        // The centre forward is in front of the goal, and the taker doesn't have to cross the pitch.
        Assert.NotEqual((TeamPositionType.Attacker, TeamPositionSide.Center), (taker!.PositionType, taker.SideType));
        // Two Z values with the same sign have a positive product, so this holds only if his usual
        // place is on the corner's side of the pitch.
        Assert.True(taker.DefaultFormationPosition.Z * ball.Z > 0, $"{taker.DefaultFormationPosition}");
        // The call picks the taker and returns him, but leaves him standing where he was.
        Assert.Equal(places[taker], taker.Position);
        Assert.True(Field(defending).Count(player => Away(player.Position, goal) < 30) >= 6);
        Assert.True(Field(attacking).Count(player => Away(player.Position, goal) < 30) >= 4);
        // The near post is the one on the ball's side.
        Assert.Equal(MathF.Sign(ball.Z), MathF.Sign(defending.Players[1]!.Position.Z));
        foreach (var player in Field(defending).Concat(Field(attacking).Where(player => player != taker)))
        {
            // The product of two unit vectors is the cosine of the angle between them, so 0.99
            // allows about 8 degrees. The taker is left out above because the call doesn't place
            // him.
            Assert.True(Vector3.Dot(player.Object.Forward, Vector3.Normalize((ball - player.Position) with { Y = 0 })) > 0.99f);
        }
    }

    [Fact]
    public void Penalties_are_taken_from_the_last_man_to_the_keeper_and_round_again()
    {
        using var squads = new Squads();
        // Each call moves on to the next taker, so thirteen calls for eleven players show the wrap
        // from index 0 back to 10.
        int[] takers = [.. Enumerable.Range(0, 13).Select(_ => squads.A.Players.ToList().IndexOf(squads.A.GetPenaltyShooter()))];
        Assert.Equal([10, 9, 8, 7, 6, 5, 4, 3, 2, 1, 0, 10, 9], takers);
        // Without the reset, index 8 would be next after the thirteen calls above.
        squads.A.ResetPenaltyShooters();
        Assert.Same(squads.A.Players[^1], squads.A.GetPenaltyShooter());
    }

    [Fact]
    public void Set_pieces_get_the_room_they_need()
    {
        using var squads = new Squads();
        var (thrower, other, inside) = (squads.A.Players[3]!, squads.A.Players[4]!, squads.A.Players[5]!);
        (thrower.Position, other.Position, inside.Position) = (new(5, 0.2f, 63), new(8, 0.2f, 43), new(85, 0.2f, 6));
        // The thrower is passed in so that he is spared: he stays at Z 63, while his team-mate at
        // 43 is brought in to 40.
        squads.A.EnsureNobodyInAut(thrower);
        Assert.Equal((63, 40), (thrower.Position.Z, other.Position.Z));
        // The player at (85, 6) has to leave the penalty area along X only, so his Z is still 6
        // afterwards.
        squads.A.PenaltyPosition(FieldSide.Right, rotation: false);
        Assert.False(Stadium.Instance!.IsInPenaltyArea(inside.Position, FieldSide.Right));
        Assert.Equal(6, inside.Position.Z);
        other.Position = new(-4, 0.2f, 3);
        // A player at X -4 is sent back into his own half, to -24, and not across the halfway
        // line.
        squads.A.EnsureNobodyInCenter(Vector3.Zero);
        Assert.Equal(-24, other.Position.X);
    }

    [Fact]
    public void They_run_out_one_after_the_other_until_they_are_stopped()
    {
        using var squads = new Squads();
        var entry = new Vector3(0, 0, 70);
        // All start from one spot and stand still, so whoever moves later has been sent off by
        // Vybeh.
        foreach (var player in squads.A.Players) player!.SetPosition(entry, useDefaultY: true);
        // The second call must not start a second queue, or more than three would be running after
        // 0.7 seconds.
        squads.A.Vybeh(entry with { Z = 60 });
        squads.A.Vybeh(entry with { Z = 60 });
        squads.Run(0.7f);
        // Players set off by index, starting from 1; the keeper at 0 is not among the first three.
        Assert.Equal([false, true, true, true, false, false, false, false, false, false, false],
            squads.A.Players.Select(player => player!.Controller!.IsMoving));
        squads.A.StopVybeh();
        squads.Run(1);
        // Those already running carry on after the stop, but a further second brings no fourth
        // runner.
        Assert.Equal(3, squads.A.Players.Count(player => player!.Controller!.IsMoving));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_trophy_is_held_by_the_captain_or_else_by_the_keeper(bool hasCaptain)
    {
        using var squads = new Squads();
        var expected = squads.A.Players[hasCaptain ? 6 : 0]!;
        // An id of 0 means that there is no captain to find, and the keeper at index 0 takes his
        // place.
        Assert.Same(expected, squads.A.TrophyCelebration(hasCaptain ? expected.ID : 0));
        squads.B.SeciHet();
        Assert.All(squads.A.Players, player => Assert.True(Away(player!.Position, expected.Position) < 15));
        Assert.All(squads.B.Players,
            player => Assert.True(Away(player!.Position, Stadium.Instance!.Side(FieldSide.Right).PlayerPenaltyPoint.WorldPosition) <= 5));
        // Gathering within five units of the penalty spot must not put two players on the same
        // point.
        Assert.Equal(11, squads.B.Players.Select(player => player!.Position).Distinct().Count());
    }

    [Fact]
    public void Winners_on_their_way_to_the_dressing_room_come_back_for_the_trophy()
    {
        using var squads = new Squads();
        squads.A.DoSatne();
        // Half a second lets the walk to the dressing room get under way, so that there is
        // something to call off.
        squads.Run(0.5f);
        var captain = squads.A.TrophyCelebration(squads.A.Players[6]!.ID)!;
        // The captain is turned by hand, and half a second later he must still face that way. A
        // walk that went on would steer him round again.
        captain.SetAngle(180);
        squads.Run(0.5f);
        Assert.DoesNotContain(squads.A.Players, player => player!.Controller!.IsMoving);
        // A turn of 180 degrees takes +Z to -Z, so the product is near 1 as long as he keeps his
        // heading.
        Assert.True(Vector3.Dot(Vector3.Transform(Vector3.UnitZ, captain.Controller!.Object.WorldRotation), -Vector3.UnitZ) > 0.9f);
    }

    /// <summary>Only the scorer and the team-mates who join him get in front of the camera.</summary>
    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    public void After_a_goal_the_cameras_see_the_scorer(bool leftScored, bool isOwnGoal)
    {
        using var squads = new Squads();
        var (scorers, others) = leftScored ? (squads.A, squads.B) : (squads.B, squads.A);
        var scorer = scorers.Players[9]!;
        // The left team attacks towards positive X, so its goals are filmed at X 80 and those of
        // the right team at -80.
        int ahead = leftScored ? 1 : -1;
        scorer.Position = new(80 * ahead, 0.2f, -40);
        GameObject camera = new("film") { Position = new(70 * ahead, 4, -55) };
        var blocking = others.Players[4]!;
        // This opponent is about five units from the camera and only one beside its line to the
        // scorer, so he would be in the picture.
        blocking.Position = new(72 * ahead, 0.2f, -50);
        // Everybody lists the players in a fixed order, so the heights before and after can be
        // compared one by one.
        var heights = squads.Everybody.Select(player => player.Position.Y).ToArray();

        scorers.SetGoalPlayerPositions(others, scorer, new([camera], camera, camera, isOwnGoal));
        Assert.Equal(new(80 * ahead, 0.2f, -40), scorer.Position);
        Assert.Equal(heights, squads.Everybody.Select(player => player.Position.Y));
        Assert.True(Away(blocking.Position, camera.Position) > 5, $"{blocking.Position}");
        // Exactly two team-mates may come within 75 units of the camera; the other eight, the
        // keeper included, have to be farther off.
        Assert.Equal(2, scorers.Players.Count(player => player != scorer && Away(player!.Position, camera.Position) < 75));
        // The beaten goalkeeper lies in his goal or next to it.
        Assert.True(Away(others.Brankar!.Position, others.Branka!.Object.WorldPosition) < (isOwnGoal ? 0.1f : 10), $"{others.Brankar.Position}");
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Nobody_stands_close_to_the_camera_that_runs_in_front_of_the_scorer(int ahead)
    {
        using var squads = new Squads();
        var (scorers, others) = ahead > 0 ? (squads.A, squads.B) : (squads.B, squads.A);
        var scorer = scorers.Players[9]!;
        scorer.Position = new(75 * ahead, 0.2f, 0);
        Vector3 offset = new(-9 * ahead, 2.6f, 15 * ahead);
        // The opponents stand in a row that passes the camera's first place. For i = 2 one is at
        // (-4, 14) from the scorer, only about five units from the offset (-9, 15), so he has to
        // be moved.
        for (int i = 1; i < 9; i++) others.Players[i]!.Position = scorer.Position + new Vector3(-2 * i * ahead, 0, 7 * i * ahead);

        GameObject camera = new("corner") { Position = new(52 * ahead, 4, 67 * ahead) };
        scorers.SetGoalPlayerPositions(others, scorer, new([camera], camera, camera, IsOwnGoal: false, offset));
        var spot = Stadium.Instance!.Side(ahead > 0 ? FieldSide.Right : FieldSide.Left).CelebrationSpot.WorldPosition;
        for (float way = 0; way <= 1; way += 0.1f)
        {
            // The camera keeps its offset while the scorer runs straight to the celebration spot,
            // so the space around it must be clear along the whole way and not just at the start.
            var film = Vector3.Lerp(scorer.Position, spot, way) + offset;
            Assert.All(squads.Everybody.Where(player => player != scorer), player =>
                Assert.True(Away(player.Position, film) > 12, $"{player} {player.Position} {film}"));
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Nobody_hides_the_scorer_who_sets_off(int ahead)
    {
        using var squads = new Squads();
        var (scorers, others) = ahead > 0 ? (squads.A, squads.B) : (squads.B, squads.A);
        var scorer = scorers.Players[9]!;
        scorer.Position = new(85 * ahead, 0.2f, 10 * ahead);
        // With ahead at 1 the team-mates stand from (54, 10) to (82, 31), all between the first
        // camera at X 3 and the scorer at X 85.
        for (int i = 1; i < 9; i++) scorers.Players[i]!.Position = new((50 + 4 * i) * ahead, 0.2f, (7 + 3 * i) * ahead);

        GameObject first = new("run") { Position = new(3 * ahead, 13, 10 * ahead) }, corner = new("corner") { Position = new(52 * ahead, 4, 67 * ahead) };
        scorers.SetGoalPlayerPositions(others, scorer, new([first, corner], corner, corner, IsOwnGoal: false, new(-9 * ahead, 2.6f, 15 * ahead)));
        // This is 1 or -1 for the way he runs along Z. Multiplied by it, distances in front of him
        // are positive at both ends of the pitch.
        float run = MathF.Sign(Stadium.Instance!.Side(ahead > 0 ? FieldSide.Right : FieldSide.Left).CelebrationSpot.WorldPosition.Z - scorer.Position.Z);
        // The strip to be kept free reaches from the camera to the scorer, and from 4 units behind
        // him to 20 in the direction of his run, so that he doesn't disappear behind someone after
        // the first steps.
        Assert.All(scorers.Players.Where(player => player != scorer), player =>
            Assert.False(player!.Position.X * ahead is > 3 and < 85 && (player.Position.Z - scorer.Position.Z) * run is > -4 and < 20,
                $"{player} {player.Position}"));
    }

    /// <summary>The boards are six units behind the lines.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Nobody_is_left_standing_in_the_advertising_boards(int ahead)
    {
        using var squads = new Squads();
        var (scorers, others) = ahead > 0 ? (squads.A, squads.B) : (squads.B, squads.A);
        var scorer = scorers.Players[9]!;
        scorer.Position = new(75 * ahead, 0.2f, 0);
        // He is left far out near the touchline, where he has to be fetched from although he is in
        // nobody's picture on purpose.
        others.Players[4]!.Position = new(60 * ahead, 0.2f, 72 * ahead);
        GameObject corner = new("corner") { Position = new(52 * ahead, 4, 67 * ahead) };
        scorers.SetGoalPlayerPositions(others, scorer, new([corner], corner, corner, IsOwnGoal: false, new(-9 * ahead, 2.6f, 15 * ahead)));
        // The negative value widens the pitch by five units, which ends one unit short of the
        // boards.
        Assert.All(squads.Everybody, player => Assert.True(PitchSize.Contains(player.Position, inside: -5), $"{player} {player.Position}"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Wherever_they_were_nobody_stands_in_front_of_the_scorer_in_the_corner(int ahead)
    {
        using var squads = new Squads();
        var (scorers, others) = ahead > 0 ? (squads.A, squads.B) : (squads.B, squads.A);
        var scorer = scorers.Players[9]!;
        var spot = Stadium.Instance!.Side(ahead > 0 ? FieldSide.Right : FieldSide.Left).CelebrationSpot.WorldPosition;
        GameObject camera = new("corner") { Position = new(52 * ahead, 4, 67 * ahead) };
        var view = (spot - camera.Position) with { Y = 0 };
        // Fifty random layouts are tried in one match. The keepers are not scattered again, so
        // they start each round where the last one left them.
        for (int round = 0; round < 50; round++)
        {
            foreach (var player in squads.Everybody.Where(player => player.Type == FieldObjectType.FieldPlayer))
            {
                player.Position = new(Chance.Range(20f, 95) * ahead, 0.2f, Chance.Range(-60f, 60));
            }
            // The scorer is a field player too, so he gets his place only after the scattering,
            // which would otherwise overwrite it.
            scorer.Position = new(80 * ahead, 0.2f, Chance.Range(-30f, 30));
            scorers.SetGoalPlayerPositions(others, scorer, new([camera], camera, camera, IsOwnGoal: false, new(-9 * ahead, 2.6f, 15 * ahead)));
            foreach (var player in squads.Everybody.Where(player => player != scorer))
            {
                var way = (player.Position - camera.Position) with { Y = 0 };
                // This is how far the player is from the camera, measured along its line to the
                // celebration spot.
                float along = Vector3.Dot(way, Vector3.Normalize(view));
                // By Pythagoras, the squared distance minus the squared part along the line leaves
                // the squared part beside it. A player is in view if that is less than a third of
                // the way along: 15 units out, 4 beside the line hides the scorer and 6 doesn't.
                // The last three units before the spot don't count.
                bool isInView = along > 0 && along < view.Length() - 3 && way.LengthSquared() - along * along < along * along / 9;
                Assert.False(isInView, $"{player} {player.Position} in round {round}");
            }
        }
    }
}
