/*
 * Checks that both stadium plans leave the match playable and visible: no seats on the pitch or at
 * the tunnels, and neither roof nor masonry in front of what the cameras look at. The theories run
 * once for each name in Plans, and each case builds its own model through Plan. The last two tests
 * need no theory data: one asks a hand-made SunBlocks roof which rays get through, the other
 * compares the culling of crowd blocks with the people who are really in view.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale.Tests;

public class StadiumTests
{
    public static TheoryData<string> Plans => ["kingdom", "grove"];
    /// <summary>
    /// Any name but Kingdom's gives Grove, so a third name in Plans needs its own branch here, or
    /// its cases would check Grove again.
    /// </summary>
    private static StadiumPlan Plan(string name) => name == StadiumPlan.Kingdom.Name ? StadiumPlan.Kingdom : StadiumPlan.Grove;

    [Theory]
    [MemberData(nameof(Plans))]
    public void Nobody_sits_on_the_pitch_or_in_the_way_of_the_teams(string name)
    {
        using var host = new Host();
        var seats = Plan(name).Build().Seats;
        var stadium = PitchTemplate.Create(0).Need<Stadium>();
        // The checks below would pass on an empty list, so the count has to come first.
        Assert.True(seats.Count > 5000);
        Assert.DoesNotContain(seats, s => MathF.Abs(s.Point.X) < PitchSize.GoalLine + PitchSize.GoalDepth && MathF.Abs(s.Point.Z) < PitchSize.TouchLine + 5);
        foreach (var side in (FieldSide[])[FieldSide.Left, FieldSide.Right])
        {
            var tunnel = stadium.Side(side).TunnelPosition.Position;
            // The seat is dropped to the ground before measuring, so its height adds nothing to
            // the distance. Seats at 5 or higher may lie right over the tunnel.
            Assert.DoesNotContain(seats, s => s.Point.Y < 5 && Vector3.Distance(s.Point with { Y = 0 }, tunnel) < 3);
        }
    }

    /// <summary>The camera gantry is the same in every stadium; the roof next to it is not.</summary>
    [Theory]
    [MemberData(nameof(Plans))]
    public void No_roof_hides_a_corner(string name)
    {
        var blocks = Plan(name).Build().Blocks;
        var shots = MatchShots.Create();
        foreach (int camera in (int[])
        [
            Core.VirtualCamera_CornerTopLeft, Core.VirtualCamera_CornerTopRight,
            Core.VirtualCamera_CornerBottomLeft, Core.VirtualCamera_CornerBottomRight,
        ])
        {
            var eye = shots[camera].StartPosition;
            // The side comes from the order of the camera constants: both top corners must be
            // numbered up to CornerTopRight and both bottom ones above it.
            int end = MathF.Sign(eye.X), side = camera <= Core.VirtualCamera_CornerTopRight ? 1 : -1;
            foreach (var spot in (Vector3[])
            [
                new(end * PitchSize.GoalLine, 0, side * PitchSize.TouchLine), new(end * PitchSize.GoalLine, 0, 0), new(end * PitchSize.PenaltySpot, 0, -25),
            ])
            {
                Assert.True(blocks.Reaches(eye, Vector3.Normalize(spot - eye)), $"{shots[camera].Name}: {spot}");
            }
        }
    }

    /// <summary>On the courses of some levels, the player runs closer to the camera than play in a match ever gets.</summary>
    [Theory]
    [MemberData(nameof(Plans))]
    public void Neither_roof_nor_columns_of_the_near_stand_hang_into_the_view_of_a_course(string name)
    {
        using var host = new Host();
        var follow = Tree.Place(CameraTemplate.Create()).Need<CameraFollowTarget>();
        host.Frame();
        follow.SwitchCameraMode(Core.CameraModeHigherNoTiltWithOffset);
        follow.SetTarget(new GameObject("runner") { Position = new(0, 0, -22) });
        follow.ForceUpdate();
        var camera = follow.Object.Need<Camera>();
        var mesh = Plan(name).Build().Masonry.ToMesh();
        var corners = MemoryMarshal.Cast<byte, StadiumVertex>(mesh.Vertices);
        const int pieces = 20, boards = 5;
        for (int i = 0; i < mesh.Indices.Length; i++)
        {
            // Each index starts one edge of its triangle, and the third one closes it: index 4
            // pairs with 5, but 5 goes back to 3.
            Vector3 from = corners[mesh.Indices[i]].Position, to = corners[mesh.Indices[i % 3 == 2 ? i - 2 : i + 1]].Position;
            // Only edges that lie wholly behind the near touch line count, at negative Z; one end
            // nearer to the pitch is enough to skip the edge.
            if (MathF.Max(from.Z, to.Z) > -PitchSize.TouchLine - 5) continue;
            // An edge can cross the view with both ends outside it, so 21 points along it are
            // tested.
            for (int piece = 0; piece <= pieces; piece++)
            {
                var place = Vector3.Lerp(from, to, piece / (float)pieces);
                var seen = camera.WorldToViewport(place);
                Assert.False(place.Y > boards && seen.Z > camera.Near && seen is { X: > 0 and < 1, Y: > 0 and < 1 }, $"{place}");
            }
        }
    }

    [Fact]
    public void A_roof_keeps_the_sun_off_what_lies_behind_it()
    {
        var blocks = new SunBlocks();
        blocks.Add(new(-10, 20, -10), new(10, 20, -10), new(10, 20, 10), new(-10, 20, 10));
        // At 45 degrees the ray from the origin is at x = 20 when it reaches the roof's height,
        // past the edge at 10. From x = -20 it meets the roof at x = 0.
        var slanting = Vector3.Normalize(new(1, 1, 0));
        Assert.False(blocks.Reaches(Vector3.Zero, Vector3.UnitY));
        Assert.True(blocks.Reaches(Vector3.Zero, slanting));
        Assert.False(blocks.Reaches(new(-20, 0, 0), slanting));
        Assert.True(blocks.Reaches(new(0, 25, 0), Vector3.UnitY));
    }

    [Fact]
    public void Everything_in_view_is_drawn()
    {
        using var host = new Host();
        var model = StadiumPlan.Grove.Build();
        var seating = new CrowdSeating(model.Seats, model.Blocks, Daylight.At(TimeOfDay.Night));
        var camera = new Camera { FieldOfView = 40 };
        var eye = Tree.Place(new GameObject("eye") { Components = [camera] });
        var dice = new RandomSource(3);
        int hidden = 0;
        for (int round = 0; round < 40; round++)
        {
            eye.Position = new(dice.Range(-90f, 90), dice.Range(2f, 50), dice.Range(-90f, 60));
            eye.Angles = new(dice.Range(-10f, 40), dice.Range(0f, 360), 0);
            foreach (var block in seating.Blocks)
            {
                bool isSeen = false;
                for (int i = block.First; i < block.First + block.Count && !isSeen; i++)
                {
                    var at = camera.WorldToViewport(seating.People[i].AsVector3());
                    isSeen = at is { Z: > 0, X: > 0 and < 1, Y: > 0 and < 1 };
                }
                // Only one direction is an error: a block with nobody in view may still count as
                // seen, but one with somebody in view must not be culled.
                if (isSeen) Assert.True(block.IsSeen(camera));
                else if (!block.IsSeen(camera)) hidden++;
            }
        }
        // Without this, an IsSeen that answers true for everything would pass. More than half of
        // all answers over the 40 rounds must be a correct cull.
        Assert.True(hidden > 40 * seating.Blocks.Count / 2);
    }
}
