/*
 * Plays the machines of field player and goalkeeper in a host and checks what comes out: the
 * states entered, the calls made to the athlete, and where the player ends up. A test places an
 * athlete, sets parameters, fires a trigger and lets Run pass the time. Parameters have to be set
 * before the trigger that reads them. Run also fails the test if the host has collected faults.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale.Tests;

public class PlayerMachineTests
{
    private static void Run(Host host, float seconds)
    {
        // A second is 60 frames, and a part of a frame counts as a whole one.
        for (int i = 0; i < seconds * 60; i++) host.Frame();
        Assert.Empty(host.Faults);
    }

    /// <summary>
    /// A row holds the layer, the trigger, the variant, a state that must be entered, and the calls
    /// in their order, parted by spaces. An empty last column means that the action must call
    /// nothing.
    /// </summary>
    public static TheoryData<int, string, float, string, string> Actions => new()
    {
        { 1, "pass", 0, "prihravka", "PassingBall" },
        { 1, "pass", 20, "prihravka_RF_R", "PassingBall" },
        { 1, "pass", 90, "prihravka_90_right", "PassingBall" },
        { 1, "pass", -90, "prihravka_90_left", "PassingBall" },
        { 1, "pass", 170, "prihravka_180_right", "PassingBall" },
        { 1, "pass", -170, "prihravka_180_left", "PassingBall" },
        { 1, "kick", 0, "KickLeftFoot", "ShootingDoneEvent" },
        { 1, "kick", 1, "KickRightFoot", "ShootingDoneEvent" },
        { 1, "kick", 2, "kop_90", "ShootingDoneEvent" },
        { 1, "kick", 3, "kop_90_R", "ShootingDoneEvent" },
        { 1, "kick", 4, "kop_180_R", "ShootingDoneEvent" },
        { 1, "trick", 0, "skok", "TrickDoneEvent Trick" },
        { 1, "trick", 1, "finta_R", "TrickDoneEvent Trick" },
        { 1, "trick", 2, "prekop_180", "TrickDoneEvent Trick" },
        { 1, "trick", 3, "prehadzovacka", "Trick TrickDoneEvent" },
        { 1, "trick", 4, "vrtulovka", "TrickDoneEvent Trick" },
        { 2, "tackle", 0, "tackle_R_move_L", "Tackle" },
        { 2, "slide", 0, "slide", "SlideTackle" },
        { 2, "stagger", 0, "stagger", "" },
        { 2, "fall", 0, "standup", "" },
        { 0, "rohr", 0, "roh_R", "RohDone PenaltyDoneEvent" },
        { 3, "gkJump", (int)KeeperSave.FullDive, "master_catch", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.LowDive, "dive_catch", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.HighCatch, "catch_easy_jump", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.MiddleDive, "stand_with_ball", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.Beaten, "jumptoside_fail_backup", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.Catch, "easycatch", "Dummy" },
        { 3, "gkJump", (int)KeeperSave.PickUp, "zdvihnutie_lopty", "Dummy" },
        { 3, "gkVybeh", 1, "vybeh_standup", "Zakrok 1" },
        { 3, "vykop", 0, "vykop_z_ruk", "ShootHands" },
        { 3, "passhands", 0, "rozohravka_rukou", "PassHands" },
        { 3, "obzretie", 0, "goalkeeper_obzretie", "" },
    };

    [Theory, MemberData(nameof(Actions))]
    public void An_action_plays_calls_once_and_ends(int layer, string trigger, float variant, string state, string calls)
    {
        // Layer 3 is tested on the goalkeeper's machine, the lower ones on the field player's.
        var (host, animator, athlete) = Athlete.Place(layer == 3 ? PlayerMachines.Goalkeeper : PlayerMachines.FieldPlayer);
        using var _ = host;
        var parameters = animator.Parameters;
        // Read before the trigger fires, as this is the state the layer has to come back to.
        int idle = animator.State(layer).Hash;
        parameters[PassAngle] = variant;
        // The variant goes into all the number parameters as well as the pass angle, so a row need
        // not say which one its trigger reads. The pass angle is set apart because it keeps its
        // fraction.
        parameters[KickNumber] = parameters[TrickNumber] = parameters[SaveNumber] = parameters[RushOutNumber] = (int)variant;
        parameters.Fire(new TriggerParameter(trigger));
        Run(host, 5);

        // An action may pass through several states, so it is enough that the expected one is
        // among them.
        Assert.Contains(NameHash.Of(state), athlete.Entered);
        // Comparing the joined text catches a call that is missing, made twice or out of order.
        Assert.Equal(calls, string.Join(' ', athlete.Calls));
        Assert.Equal(idle, animator.State(layer).Hash);
    }

    [Fact]
    public void The_first_throw_order_readies_and_the_second_throws()
    {
        var (host, animator, athlete) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var _ = host;
        animator.Parameters.Fire(ThrowIn);
        Run(host, 2);
        // Two seconds after the first order he still waits and has called nothing, so the wait
        // does not run out by itself in that time.
        Assert.Equal(NameHash.Of("out_wait"), animator.State(1).Hash);
        Assert.Empty(athlete.Calls);
        animator.Parameters.Fire(ThrowIn);
        Run(host, 2);
        Assert.Equal(["Throw"], athlete.Calls);
        Assert.Equal(NameHash.Of("None"), animator.State(1).Hash);
    }

    [Fact]
    public void A_tackled_player_never_shoots()
    {
        var (host, animator, athlete) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var _ = host;
        animator.Parameters.Fire(Strike);
        // Twelve frames: the shot has begun, but its call has not been made yet.
        Run(host, 0.2f);
        // Both triggers are fired before the next frame, so the machine meets the stop and the
        // stagger together.
        animator.Parameters.Fire(ForceStop);
        animator.Parameters.Fire(Stagger);
        Run(host, 2);
        Assert.Empty(athlete.Calls);
    }

    [Fact]
    public void He_shoots_a_ball_that_comes_back_while_his_leg_still_swings()
    {
        var (host, animator, athlete) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var _ = host;
        var moves = new PlayerMoves(animator);
        moves.Pass(0);
        // After 21 frames the pass has made its call, as the next line proves, but its clip is
        // still running.
        Run(host, 0.35f);
        Assert.Equal(["PassingBall"], athlete.Calls);
        // The touch is reported before the shot is ordered; the shot must then get through without
        // waiting for the pass to end, and the pass must not call again.
        moves.TouchBall();
        moves.Shoot(0);
        Run(host, 2);
        Assert.Equal(["PassingBall", "ShootingDoneEvent"], athlete.Calls);
    }

    [Theory]
    [InlineData(0.15f, 1.2f), InlineData(1, 3.667f), InlineData(2, 5.5f)]
    public void His_pace_follows_the_speed_parameter(float speed, float pace)
    {
        var (host, animator, _) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var hosted = host;
        animator.Parameters[Speed] = speed;
        // The first two seconds let him get up to pace; the way is measured over the next two.
        Run(host, 2);
        var from = animator.Object.WorldPosition;
        Run(host, 2);
        var way = animator.Object.WorldPosition - from;
        float units = pace * BodyPose.UnitsPerMetre;
        // Two seconds of way are halved to units per second and may be 1% off. At speed 1 that is
        // 3.667 m/s times the units in a metre.
        Assert.InRange(way.Z / 2, 0.99f * units, 1.01f * units);
        Assert.InRange(way.X, -0.01f, 0.01f);
    }

    [Theory]
    [InlineData(150, "TurnRight"), InlineData(-170, "TurnLeft")]
    public void The_player_on_the_ball_turns_by_the_wanted_angle(float angle, string state)
    {
        var (host, animator, athlete) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var _ = host;
        animator.Parameters[Speed] = 1;
        Run(host, 1);
        animator.Parameters[Angle] = angle;
        // Held for 18 frames to start the turn and then released, so that the second that follows
        // can finish it without starting another.
        animator.Parameters[WaitForTurn] = true;
        Run(host, 0.3f);
        animator.Parameters[WaitForTurn] = false;
        Run(host, 1);
        Assert.Contains(NameHash.Of(state), athlete.Entered);
        // He started out facing zero, so his yaw now should be the angle he turned by, give or
        // take 12 degrees.
        Assert.InRange(Geometry.AngleBetween(angle, Geometry.YawOf(animator.Object.Forward)), -12, 12);
    }

    /// <summary>
    /// The pairs cover both directions; kick 4 is tried to either side, so its turn cannot be fixed
    /// to one of them.
    /// </summary>
    [Theory]
    [InlineData(1, -40), InlineData(0, 40), InlineData(2, 110), InlineData(3, -70), InlineData(4, 160), InlineData(4, -160)]
    public void A_shot_turns_the_player_towards_its_target(int number, float angle)
    {
        var (host, animator, _) = Athlete.Place(PlayerMachines.FieldPlayer);
        using var hosted = host;
        (animator.Parameters[KickNumber], animator.Parameters[KickAngle]) = (number, angle);
        animator.Parameters.Fire(Strike);
        Run(host, 1.5f);
        Assert.InRange(Geometry.AngleBetween(angle, Geometry.YawOf(animator.Object.Forward)), -12, 12);
    }

    [Theory]
    [InlineData(-1), InlineData(1)]
    public void A_save_goes_to_the_right_and_mirrored_to_the_left(int side)
    {
        var (host, animator, _) = Athlete.Place(PlayerMachines.Goalkeeper);
        using var hosted = host;
        // The same save serves both sides: the flag alone sends it to the left.
        animator.Parameters[Mirrored] = side < 0;
        animator.Parameters[SaveNumber] = (int)KeeperSave.FullDive;
        animator.Parameters.Fire(Save);
        Run(host, 1.2f);
        // Multiplying by the side folds the left onto the right: at side -1, an X of -7 becomes 7
        // and passes.
        Assert.InRange(animator.Object.WorldPosition.X * side, 6, 9);
    }
}
