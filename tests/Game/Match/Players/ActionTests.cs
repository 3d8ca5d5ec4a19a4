/*
 * Takes players through their actions, from passes and set pieces to tackles and tricks, and
 * checks when the ball is kicked and when the player is locked or free. Prepare brings a Kickabout
 * into the state an action needs and returns the player who performs it; Begin then gives him the
 * command. The tests advance the frames and read the recorded kicks, the lock and the player's
 * state.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class ActionTests
{
    /// <summary>
    /// A new value needs a look at both switches below. Without a case of its own, Prepare gives
    /// the first friend the ball and Begin makes him shoot.
    /// </summary>
    public enum Doing { Pass, PassToMate, Shot, ThrowIn, Penalty, Corner, FreeKick, GoalKick, Punt, HandThrow, Tackle, Slide, Trick }

    private static readonly Vector3 s_spot = new(60, 0, 12);

    /// <summary>A player ready for the action, with everything it requires.</summary>
    private static SoccerPlayer Prepare(Kickabout game, Doing doing)
    {
        // The first friend acts in open play. Set pieces use the player returned by SetUp, and a
        // punt or a throw by hand uses the goalkeeper.
        var player = game.Friends[0]!;
        switch (doing)
        {
            case Doing.ThrowIn: return game.SetUp(GameState.ThrowIn, new(0, 0, -PitchSize.TouchLine), -90);
            case Doing.Penalty: return game.SetUp(GameState.PenaltyAttacking, new(79, 0, 0), 0);
            case Doing.Corner: return game.SetUp(GameState.Corner, new(98, 0, -63), -112.5f);
            case Doing.FreeKick: return game.SetUp(GameState.FreeKick, s_spot, 0);
            case Doing.GoalKick:
                game.Keep();
                return game.SetUp(GameState.BrankarKickIn, new(-88, 0, 8), 0);
            case Doing.Punt or Doing.HandThrow:
                var keeper = game.Keep();
                // The match state is set before the goalkeeper gets the ball in his hands, and 60
                // frames let him settle so that he is not locked when the test starts.
                game.Begin(GameState.Match);
                keeper.GiveBall(game.Ball, toHands: true);
                game.Run(60);
                return keeper;
            case Doing.Tackle or Doing.Slide:
                // A slide starts 6 units from the carrier and a standing tackle 3. The target is
                // set here because TacklePlayer takes only the kind of tackle.
                var carrier = game.Oppose(new(doing == Doing.Slide ? 6 : 3, 0));
                carrier.SetAngle(-90);
                player.SetTackleTarget(carrier);
                game.Run(30);
                return player;
            default:
                game.GiveBall((SoccerPlayer)player);
                game.Run(60);
                return player;
        }
    }

    /// <summary>
    /// Expects the player and the state that Prepare left for the same action. It only gives the
    /// command, so the caller has to run the frames.
    /// </summary>
    private static void Begin(Kickabout game, SoccerPlayer player, Doing doing)
    {
        switch (doing)
        {
            case Doing.Pass: player.PassBall(player.Position + 20 * player.Object.Forward); break;
            case Doing.PassToMate: player.PassBall(game.Friends[1], overridePassPosition: false, default); break;
            case Doing.ThrowIn: player.ThrowBall(player.Position + new Vector3(4, 0, 15)); break;
            case Doing.GoalKick: player.BrankarKickinShootBall(new Vector3(-50, 0, 0)); break;
            case Doing.Punt: player.ShootBall(new(0, 0, 5), fromGround: false); break;
            case Doing.HandThrow: player.PassBall(new(-60, 0, 10)); break;
            case Doing.Tackle or Doing.Slide: player.TacklePlayer(doing == Doing.Slide); break;
            case Doing.Trick: player.SpecialMove(); break;
            default: player.ShootAt(new Vector3(PitchSize.GoalLine, 0, 4), power: 0.6f); break;
        }
    }

    private static Kickabout Friends(PlayerGeneration generation = PlayerGeneration.Second) =>
        new(generation, swipe: true, new(0, 0), new(25, 6), new(30, -20));

    /// <summary>
    /// Pairs each of the 13 actions with both player generations, 26 cases in all.
    /// </summary>
    public static IEnumerable<object[]> Everything =>
        Enum.GetValues<Doing>().SelectMany(static doing => (object[][])[[doing, PlayerGeneration.First], [doing, PlayerGeneration.Second]]);

    /// <summary>A command only starts an animation. The ball leaves in the frame given by the clip, and then he is free again.</summary>
    [Theory, MemberData(nameof(Everything))]
    public void An_action_ends_with_its_clip(Doing doing, PlayerGeneration generation)
    {
        // A trick keeps the ball at his feet. The other actions, tackles included, must produce
        // exactly one kick.
        int kicks = doing == Doing.Trick ? 0 : 1;
        using var game = Friends(generation);
        var player = Prepare(game, doing);
        Assert.False(player.IsLocked);
        Assert.Empty(game.Kicks);

        Begin(game, player, doing);
        Assert.True(player.IsLocked);
        // The lock is there at once, but after 4 frames the ball must still be untouched, which
        // shows that the command itself does not kick.
        game.Run(4);
        Assert.True(player.IsLocked);
        Assert.Empty(game.Kicks);

        game.RunUntil(() => !player.IsLocked);
        Assert.Equal(kicks, game.Kicks.Count);
        Assert.Equal(PlayerState.Idle, player.State);
        // Another 90 frames would reveal a second kick or a lock that returns late.
        game.Run(90);
        Assert.Equal(kicks, game.Kicks.Count);
        Assert.False(player.IsLocked);
    }

    /// <summary>An interrupted action frees him for the next one.</summary>
    [Theory]
    [InlineData(Doing.Pass, false, PlayerGeneration.Second)]
    [InlineData(Doing.Pass, true, PlayerGeneration.First)]
    [InlineData(Doing.Shot, false, PlayerGeneration.First)]
    [InlineData(Doing.Shot, true, PlayerGeneration.Second)]
    [InlineData(Doing.Penalty, true, PlayerGeneration.Second)]
    [InlineData(Doing.Penalty, false, PlayerGeneration.First)]
    [InlineData(Doing.Punt, false, PlayerGeneration.Second)]
    [InlineData(Doing.Punt, true, PlayerGeneration.First)]
    [InlineData(Doing.HandThrow, false, PlayerGeneration.Second)]
    [InlineData(Doing.HandThrow, false, PlayerGeneration.First)]
    [InlineData(Doing.Slide, false, PlayerGeneration.Second)]
    [InlineData(Doing.Slide, false, PlayerGeneration.First)]
    [InlineData(Doing.Trick, false, PlayerGeneration.Second)]
    [InlineData(Doing.Trick, true, PlayerGeneration.Second)]
    [InlineData(Doing.Trick, false, PlayerGeneration.First)]
    public void An_interrupted_action_locks_no_player(Doing doing, bool leaving, PlayerGeneration generation)
    {
        using var game = Friends(generation);
        var player = Prepare(game, doing);
        Begin(game, player, doing);
        // Five frames leave the action in progress with the ball not yet kicked. The empty list of
        // kicks below holds only if the stop also cancels the pending kick.
        game.Run(5);
        // Covers both ways out: forcing the controller to stop and stopping the player himself.
        if (leaving) player.Controller!.ForceStop();
        else player.StopAll(force: true);
        game.Run(60);
        Assert.False(player.IsLocked);
        Assert.False(player.Controller!.IsSpecialMove);
        Assert.Empty(game.Kicks);

        // Set pieces leave another game state and a tackler has no ball, so both are put right
        // before the next pass. That pass has to kick and release him, which proves that nothing
        // of the old action remains.
        game.Begin(GameState.Match);
        if (!player.HasBall) game.GiveBall(player);
        player.PassBall(player.Position + 20 * player.Object.Forward);
        game.RunUntil(() => game.Kicks.Count == 1);
        Assert.False(player.IsLocked);
    }

    /// <summary>He runs at a defender until neither lets the other come any closer.</summary>
    [Theory]
    [InlineData(6, true)]
    [InlineData(20, false)]
    public void A_trick_counts_if_there_is_an_opponent_to_fool(float away, bool counts)
    {
        using var game = Friends();
        game.Oppose(new(away, 0));
        game.GiveBall(game.Friends[0]!);
        // The run with D comes first because the trick counts only near an opponent: one 6 units
        // ahead is reached, one at 20 is not. L is then held for 3 frames.
        game.Hold(Key.D, 40);
        game.Hold(Key.L, 3);
        game.Run(60);
        Assert.Equal(counts, game.Counted.Contains(GameStatType.Trick));
    }

    /// <summary>A penalty that may not be taken yet changes nothing.</summary>
    [Fact]
    public void A_player_who_may_not_shoot_yet_is_not_locked()
    {
        using var game = Friends();
        var taker = Prepare(game, Doing.Penalty);
        game.Begin(GameState.PenaltyAttacking);
        // Puts the penalty into a stage where the shot is refused. ShootAt must then return
        // without a lock or a change of state, or the taker would wait for a clip that never
        // starts.
        TeamGame.Instance!.PenaltyShotStart(attacking: true);
        taker.ShootAt(new Vector3(PitchSize.GoalLine, 0, 4), power: 0.6f);
        Assert.False(taker.IsLocked);
        Assert.Equal(PlayerState.Idle, taker.State);
    }

    /// <summary>In a long shoot-out the goalkeeper takes a real penalty too.</summary>
    [Fact]
    public void A_goalkeeper_can_take_a_penalty()
    {
        using var game = Friends();
        // The goalkeeper joins before the set piece is set up, as for a goal kick, so that he can
        // be its taker.
        game.Keep();
        var taker = game.SetUp(GameState.PenaltyAttacking, new(79, 0, 0), 0);
        taker.ShootBall(1f);
        game.RunUntil(() => game.Kicks.Count == 1);
        // The range demands a hard shot toward the right goal. CanShootPenalty must be false
        // afterwards, so the same penalty cannot be taken twice.
        Assert.InRange(game.Kicks[0].Velocity.X, 40, 80);
        Assert.False(TeamGame.Instance!.CanShootPenalty);
        Assert.False(taker.IsLocked);
    }

    /// <summary>The target of a slide does not carry over to the next tackle.</summary>
    [Fact]
    public void Each_tackle_has_its_own_opponent()
    {
        using var game = Friends();
        var player = Prepare(game, Doing.Slide);
        player.TacklePlayer(slide: true);
        game.RunUntil(() => !player.IsLocked);
        // The slide is over and 120 frames have passed. The standing tackle gets no new target, so
        // it must not start, and the missing lock shows that.
        game.Run(120);
        player.TacklePlayer(slide: false);
        Assert.False(player.IsLocked);
    }

    /// <summary>After a real shot the user controls the player nearest to where the ball lands.</summary>
    [Theory]
    [InlineData(0.2f, false)]
    [InlineData(0.25f, true)]
    public void After_a_shot_the_user_controls_another_player(float power, bool isHandedOn)
    {
        using var game = Friends();
        var player = Prepare(game, Doing.Shot);
        // The two cases enclose the limit: at 0.2 the user keeps the shooter, at 0.25 the control
        // passes on.
        player.ShootAt(new Vector3(PitchSize.GoalLine, 0, 4), power);
        game.RunUntil(() => game.Kicks.Count == 1);
        Assert.Equal(isHandedOn, !ReferenceEquals(player, game.Played));
    }

    /// <summary>A rebound belongs to the shooter if nobody is nearer to the goal.</summary>
    [Fact]
    public void A_striker_alone_before_the_goal_follows_up_his_shot()
    {
        // The shooter stands at X 75 and his mates at 60 and 30, both further from the goal. Even
        // at full power he therefore stays the controlled player.
        using var game = new Kickabout(PlayerGeneration.Second, swipe: true, new(75, 0), new(60, -25), new(30, 20));
        var player = Prepare(game, Doing.Shot);
        player.ShootAt(new Vector3(PitchSize.GoalLine, 0, 4), 1);
        game.RunUntil(() => game.Kicks.Count == 1);
        Assert.Same(player, game.Played);
    }
}
