/*
 * Checks that canvases placed in 3D can still be touched at the right pixel. Hands supplies the
 * host, the screen and the taps, while each test adds its own camera and canvas. WorldToScreen
 * tells where a button appears, and the click count tells whether a tap there reached it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;

namespace Vantrel.Tests.Engine.Interface;

public class CameraCanvasTests
{
    [Fact]
    public void A_canvas_in_front_of_a_camera_fills_its_view_and_can_be_touched()
    {
        using var hands = new Hands();
        int clicks = 0;
        var camera = new Camera();
        var eye = Tree.Place(new GameObject { Position = new(3, 4, 5), Angles = new(10, 70, 0), Components = [camera] });
        var button = new Button { Frame = Frame.TopRight(100, 50, 200, 100), Clicked = () => clicks++ };
        var canvas = Tree.Place(new Canvas { Mode = CanvasMode.Camera, Camera = camera, Children = [button] });
        hands.Frames(1);
        for (int i = 0; i < 2; i++)
        {
            var seen = camera.WorldToScreen(button.WorldPosition);
            // On a screen of 1920 by 1080, 100 from the right and 50 from the top is (1820, 1030).
            Assert.Equal(new Vector2(1820, 1030), new(MathF.Round(seen.X), MathF.Round(seen.Y)));
            Assert.Equal(1 / Canvas.UnitsPerWorldUnit, canvas.Scale.X, 1e-5f);
            // The tap is 100 left of the middle and 50 below it, exactly on the button's corner,
            // so even a small error in scale would miss.
            hands.Tap(new Vector2(1720, 980));
            Assert.Equal(i + 1, clicks);
            eye.Angles = new(-20, 200, 0);
            // The canvas follows the turned camera during the frame, which the second round then
            // checks.
            hands.Frames(1);
        }
    }

    [Fact]
    public void A_board_in_the_world_is_touched_along_the_line_of_sight()
    {
        using var hands = new Hands();
        int clicks = 0;
        var camera = new Camera();
        Tree.Place(new GameObject { Position = new(0, 0, -10), Components = [camera] });
        var button = new Button { Frame = Frame.Fill(), Clicked = () => clicks++ };
        Tree.Place(new Canvas
        {
            Mode = CanvasMode.World,
            Camera = camera,
            Position = new(2, 1, 3),
            Angles = new(0, 40, 0),
            Scale = new(0.01f),
            Width = 200,
            Height = 100,
            Children = [button],
        });
        hands.Frames(1);
        var seen = camera.WorldToScreen(new(2, 1, 3));
        hands.Tap(new Vector2(seen.X, seen.Y));
        // This tap lands beside the board, so the count must stay at 1.
        hands.Tap(new Vector2(seen.X + 150, seen.Y));
        Assert.Equal(1, clicks);
    }
}
