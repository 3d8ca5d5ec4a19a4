/*
 * Runs a player in a host, frame by frame, and judges the pose that his figure hands to Adjust.
 * One test steers the animator through several ways of moving and lets a SlideMeter add up the
 * sliding of planted feet. The other moves a figure without an animator and reads how far its hips
 * pitch.
 */
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.PlayerParameters;

namespace Vantrel.Kickvale.Tests;

public class CarriageTests
{
    public static TheoryData<string> Ways => ["walk", "jog", "run", "sprint", "curve", "jockey sideways", "speeding up and slowing down", "stop and go"];

    private static void Steer(string way, float now, Animator animator)
    {
        var parameters = animator.Parameters;
        // The changing speed swings between 0.1 and 1.9; stop and go runs for 1.5 s of every 3 s.
        // Curve and jockey start from the default of 1.
        parameters[Speed] = way switch
        {
            "walk" => 0.4f,
            "jog" => 0.8f,
            "sprint" => 2,
            "speeding up and slowing down" => 1 + 0.9f * MathF.Sin(now * 1.2f),
            "stop and go" => now % 3 < 1.5f ? 1.2f : 0,
            _ => 1,
        };
        // Replaces the speed of 1 set just above.
        if (way == "jockey sideways") (parameters[Defending], parameters[XDot], parameters[ZDot], parameters[Speed]) = (true, 0.5f, 1, 0.6f);
        if (way != "curve") return;
        parameters[Direction] = 0.4f;
        animator.Object.Rotation *= Geometry.Yaw(50 * Time.Delta);
    }

    [Theory, MemberData(nameof(Ways))]
    public void Planted_feet_stay_in_place(string way)
    {
        using var host = new Host(new HostOptions { Seed = 1 });
        var animator = new Animator { Machine = PlayerMachines.FieldPlayer };
        var figure = new Figure { Look = new() { Kit = Kit.Parse("plain #FFFFFF #FFFFFF") } };
        Tree.Place(new GameObject("player") { Components = [new Athlete(), animator, figure, new Carriage()] });
        var meter = new SlideMeter();
        // The meter counts in metres, so the world position is divided by the figure's size. The
        // handler must be attached before the first frame.
        figure.Adjust += pose => meter.Watch(pose, figure.Object.WorldPosition / figure.Size, figure.Object.WorldRotation, Time.Delta);
        // 900 frames are 15 s, enough for five rounds of stop and go.
        for (int frame = 0; frame < 900; frame++)
        {
            Steer(way, Time.Now, animator);
            host.Frame();
            figure.PlaceOf(Bone.Head);
        }
        Assert.Empty(host.Faults);
        Assert.True(meter.Speed <= 0.08f, $"{way}: feet slide at {meter.Speed * 100:0} cm/s.");
    }

    /// <summary>Slow machines draw only every second or third frame.</summary>
    [Fact]
    public void He_leans_into_a_start_at_any_frame_rate()
    {
        Assert.InRange(LeanOf(seenEvery: 1), 2, 5);
        // Seen every third frame, the last look is at frame 33 instead of 35, so the two leans may
        // differ a little.
        Assert.Equal(LeanOf(seenEvery: 1), LeanOf(seenEvery: 3), 0.4f);
    }

    private static float LeanOf(int seenEvery)
    {
        using var host = new Host();
        var figure = new Figure { Look = new() { Kit = Kit.Parse("plain #FFFFFF #FFFFFF") } };
        var player = Tree.Place(new GameObject("player") { Components = [figure, new Carriage()] });
        float lean = 0;
        figure.Adjust += pose => lean = pose[BodyChannel.HipPitch];
        const float faster = 20;
        for (int frame = 0; frame < 36; frame++)
        {
            host.Frame();
            // Distance under steady acceleration, a * t² / 2: after 0.6 s he is 3.6 units ahead.
            player.Position = new(0, 0, faster * Time.Now * Time.Now / 2);
            if (frame % seenEvery == 0) figure.PlaceOf(Bone.Head);
        }
        return lean;
    }
}
