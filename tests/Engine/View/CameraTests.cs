/*
 * Checks that a camera's conversions between world, screen and viewport agree with each other and
 * with the way it looks. Each test opens a Host, places a camera on an object in the tree, and
 * compares converted points with a known side or with the way back. The third component of a
 * converted point is its depth along the view, which lets a screen point lead back into the world.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Tests.Engine.View;

public class CameraTests
{
    private static Camera At(Vector3 place, Vector3 angles)
    {
        var camera = new Camera { FieldOfView = 60 };
        Tree.Place(new GameObject("eye") { Position = place, Angles = angles, Components = [camera] });
        return camera;
    }

    [Fact]
    public void What_lies_to_the_right_of_the_camera_is_on_the_right_of_the_screen()
    {
        using var host = new Host();
        var camera = At(new(0, 10, -50), new(10, 0, 0));
        var seen = camera.WorldToScreen(new(5, 0, 0));
        Assert.InRange(seen.X, 641, 1280);
        // The camera is tilted 10 degrees down, so the depth is 50 * cos 10 + 10 * sin 10, or
        // about 50.98.
        Assert.InRange(seen.Z, 49, 52);
        // The higher point must have the larger Y, so screen Y grows upwards.
        Assert.True(camera.WorldToScreen(new(0, 8, 0)).Y > seen.Y);
        Assert.True(camera.WorldToViewport(new(0, 0, -80)).Z < 0);
    }

    [Theory]
    [InlineData(100, 650)]
    [InlineData(640, 360)]
    [InlineData(1200, 20)]
    public void Places_on_the_screen_lead_into_the_world_and_back(float x, float y)
    {
        using var host = new Host();
        var camera = At(new(3, 12, -40), new(20, 35, 0));
        var (from, way) = camera.ScreenToRay(new(x, y));
        var back = camera.WorldToScreen(from + way * 25);
        Assert.Equal(x, back.X, 0.05f);
        Assert.Equal(y, back.Y, 0.05f);
        Assert.True(Vector3.Distance(camera.ScreenToWorld(back), from + way * 25) < 0.01f);
    }

    [Theory]
    [InlineData(1.3f)]
    [InlineData(2.4f)]
    public void A_narrow_window_loses_nothing_at_its_sides(float aspect)
    {
        using var host = new Host();
        var camera = new Camera { FieldOfView = 60, NarrowestAspect = 1.6f, Aspect = 1.6f };
        Tree.Place(new GameObject("eye") { Components = [camera] });
        var edge = camera.ViewportToWorld(new(1, 0.5f, 20));
        // With an unchanged vertical angle, aspect 1.3 would push the edge to 0.5 + 0.5 * 1.6 /
        // 1.3, about 1.12 and out of sight. Below NarrowestAspect the camera therefore has to
        // widen its view.
        camera.Aspect = aspect;
        var seen = camera.WorldToViewport(edge);
        Assert.InRange(seen.X, 0.5f, 1.0001f);
        Assert.True(Vector3.Distance(edge, camera.ViewportToWorld(seen)) < 0.01f);
    }
}
