/*
 * Checks how raw reports of keys, fingers and text turn into what a game sees frame by frame.
 * Tests report to host.Input, run a frame and then read the static Input class. Reports wait for
 * the next frame, and a beginning and an end that arrive together are spread over two frames, so
 * that a game polling once per frame misses neither.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Inputs;

public class InputTests
{
    [Fact]
    public void A_press_belongs_to_one_frame_even_if_released_at_once()
    {
        using var host = new Host();
        host.Input.ReportKey(Key.J, true);
        host.Input.ReportKey(Key.J, false);
        var seen = new List<(bool, bool, bool)>();
        for (int i = 0; i < 3; i++)
        {
            host.Frame();
            seen.Add((Input.IsPressed(Key.J), Input.IsDown(Key.J), Input.IsReleased(Key.J)));
        }
        // Frame 1 shows the press, frame 2 the release that was held back, and frame 3 nothing.
        Assert.Equal([(true, true, false), (false, false, true), (false, false, false)], seen);
    }

    [Fact]
    public void A_quick_touch_begins_in_one_frame_and_ends_in_the_next()
    {
        using var host = new Host();
        host.Input.ReportFinger(0, TouchPhase.Began, new(10, 20));
        host.Input.ReportFinger(0, TouchPhase.Moved, new(15, 20));
        host.Input.ReportFinger(0, TouchPhase.Ended, new(15, 20));
        host.Frame();
        // The beginning keeps the position where the finger went down; the later move to 15 shows
        // only with the end.
        Assert.Equal((TouchPhase.Began, new Vector2(10, 20)), (Input.Touches[0].Phase, Input.Touches[0].Position));
        host.Frame();
        Assert.Equal((TouchPhase.Ended, new Vector2(15, 20)), (Input.Touches[0].Phase, Input.Touches[0].Position));
        host.Frame();
        Assert.Equal(0, Input.Touches.Length);
    }

    [Theory]
    [InlineData(Key.Escape, InputDevice.Mouse)]
    [InlineData(Key.J, InputDevice.Keyboard)]
    public void Escape_does_not_change_the_device_used_to_play(Key key, InputDevice expected)
    {
        using var host = new Host();
        // The touch makes Mouse the device in use for playing, so the test can see whether the key
        // changes that.
        host.Input.ReportFinger(0, TouchPhase.Began, new(10, 20));
        host.Frame();
        host.Input.ReportKey(key, true);
        host.Frame();
        // Both keys change Device, but Escape leaves PlayDevice alone.
        Assert.Equal((InputDevice.Keyboard, expected), (host.Input.Device, host.Input.PlayDevice));
    }

    [Fact]
    public void Named_buttons_and_axes_answer_to_any_of_their_keys()
    {
        using var host = new Host();
        host.Input.Map.Button("Pass", Key.J, Key.PadSouth);
        host.Input.ReportKey(Key.PadSouth, true);
        host.Input.ReportKey(Key.A, true);
        host.Frame();
        Assert.True(Input.IsPressed("Pass"));
        Assert.Equal(-1, Input.Axis("Horizontal"));
        // Releasing everything still produces a normal release of the named button, which lasts
        // one frame.
        host.Input.ReleaseAll();
        host.Frame();
        Assert.True(Input.IsReleased("Pass"));
        Assert.Equal(0, Input.Axis("Horizontal"));
    }

    [Fact]
    public void A_script_plays_on_time_and_counts_from_the_top_left()
    {
        using var host = new Host();
        // Each line starts with its frame, and the lines needn't be sorted. Text after # is
        // ignored, and typed text keeps its spaces.
        host.System<InputScript>().Read("5 drag 100 700 300 700 4   # a slow one\n6 type Ma ra\n2 down D\n8 up D");
        var touches = new List<(int, TouchPhase, Vector2)>();
        string typed = "";
        int held = 0;
        for (int frame = 1; frame <= 12; frame++)
        {
            host.Frame();
            typed += Input.Typed;
            if (Input.IsDown(Key.D)) held++;
            foreach (var touch in Input.Touches) touches.Add((frame, touch.Phase, touch.Position));
        }
        Assert.Equal("Ma ra", typed);
        // Down from frame 2 and up in frame 8 makes six frames: 2 to 7.
        Assert.Equal(6, held);
        // Scripts count from the top and touches from the bottom: on a screen 720 high, 700
        // becomes 20.
        Assert.Equal((5, TouchPhase.Began, new Vector2(100, 20)), touches[0]);
        // The finger goes down in frame 5, moves for four frames and is lifted in frame 10.
        Assert.Equal((10, TouchPhase.Ended, new Vector2(300, 20)), touches[^1]);
        // An unknown command is refused while reading, before any frame runs.
        Assert.Throws<FormatException>(() => host.System<InputScript>().Read("3 jump"));
    }

    [Fact]
    public void A_finger_is_lifted_when_the_window_loses_focus()
    {
        using var host = new Host();
        host.Input.ReportFinger(0, TouchPhase.Began, new(10, 20));
        host.Frame();
        host.Input.ReleaseAll();
        host.Frame();
        // The phase is Canceled and not Ended, so a game can tell it from a finger that was lifted
        // on purpose.
        Assert.Equal(TouchPhase.Canceled, Input.Touches[0].Phase);
        host.Frame();
        Assert.Equal(0, Input.Touches.Length);
    }
}
