/*
 * Checks how several gamepads are merged into one set of buttons and sticks. Each Report passes
 * the complete list of gamepads plugged in at that moment, so a gamepad is unplugged by leaving it
 * out. What was reported becomes visible through Input only after the next Host.Frame. The
 * namespace ends in Inputs because one called Input would hide the Input class in these tests.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Tests.Engine.Inputs;

/// <summary>Gamepads as the window's library reports them: plugged in, taken out, and more than one.</summary>
public class GamepadTests
{
    /// <summary>
    /// The held buttons are packed into one number by combining the bit of each key; with no keys
    /// it is 0.
    /// </summary>
    private static PadReading Pad(int id, Vector2 left = default, string name = "Pad", params Key[] held) =>
        new(id, name, held.Aggregate(0u, static (bits, key) => bits | PadReading.Bit(key)), left, default);

    [Fact]
    public void Either_of_two_gamepads_can_be_used()
    {
        using var host = new Host();
        var pads = new Gamepads(host.Input);
        // One gamepad supplies the button and the other the stick, in the same frame.
        pads.Report([Pad(0, held: Key.PadWest), Pad(1, new(0, 1))]);
        host.Frame();
        Assert.True(Input.IsPressed(Key.PadWest));
        Assert.Equal(1, Input.Axis("Vertical"));
        // The second one takes over the button while the first one still holds it: that is one press.
        pads.Report([Pad(0, held: Key.PadWest), Pad(1, held: Key.PadWest)]);
        host.Frame();
        pads.Report([Pad(0), Pad(1, held: Key.PadWest)]);
        host.Frame();
        // The button was never up on both gamepads at once, so it must stay down without counting
        // as a second press.
        Assert.True(Input.IsDown(Key.PadWest) && !Input.IsPressed(Key.PadWest));
    }

    [Fact]
    public void A_stick_points_exactly_where_it_is_pushed_and_is_at_rest_near_its_centre()
    {
        using var host = new Host();
        var pads = new Gamepads(host.Input);
        pads.Report([Pad(0, new(0.9f, 0.2f))]);
        host.Frame();
        // The ratio of the axes is the direction. Cutting off a dead zone on each axis separately
        // would shrink 0.2 more than 0.9 in proportion and bend it.
        Assert.Equal(0.2f / 0.9f, host.Input.Stick(PadAxis.LeftY) / host.Input.Stick(PadAxis.LeftX), 0.001f);
        // This push has a length of about 0.14, which still counts as rest.
        pads.Report([Pad(0, new(0.1f, -0.1f))]);
        host.Frame();
        Assert.Equal((0, 0), (host.Input.Stick(PadAxis.LeftX), host.Input.Stick(PadAxis.LeftY)));
    }

    [Fact]
    public void A_script_can_push_the_stick_if_no_gamepad_is_plugged_in()
    {
        using var host = new Host();
        host.Input.ReportStick(PadAxis.LeftX, 1);
        host.Frame();
        // An empty report must not reset the stick when there was no gamepad before, or scripted
        // input would be wiped out.
        new Gamepads(host.Input).Report([]);
        host.Frame();
        Assert.Equal(1, host.Input.Stick(PadAxis.LeftX));
    }

    [Fact]
    public void An_unplugged_gamepad_releases_its_buttons_and_works_again_when_plugged_in()
    {
        using var host = new Host();
        var pads = new Gamepads(host.Input);
        int lost = 0;
        host.Input.PadLost.Add(() => lost++);
        // A key of the keyboard is held throughout, to show that losing a gamepad releases only
        // what the gamepad held.
        host.Input.ReportKey(Key.W, true);
        pads.Report([Pad(0), Pad(1, new(1, 0), held: Key.PadSouth)]);
        host.Frame();
        // A gamepad that isn't in use can be unplugged without a pause.
        pads.Report([Pad(1, new(1, 0), held: Key.PadSouth)]);
        host.Frame();
        Assert.Equal((0, true), (lost, Input.IsDown(Key.PadSouth)));
        pads.Report([]);
        host.Frame();
        // Losing the gamepad in use is announced once, and both its button and its stick go back
        // to rest.
        Assert.Equal((1, false, 0), (lost, Input.IsDown(Key.PadSouth), Input.Axis("Horizontal")));
        Assert.True(Input.IsDown(Key.W));
        pads.Report([Pad(1, held: Key.PadSouth)]);
        host.Frame();
        // The button counts as newly pressed, although the gamepad came back with it already held.
        Assert.Equal((1, true), (lost, Input.IsPressed(Key.PadSouth)));
    }

    [Theory]
    [InlineData("Xbox Wireless Controller", PadLabels.Letters)]
    [InlineData("Microsoft X-Box 360 pad", PadLabels.Letters)]
    [InlineData("Logitech Gamepad F310", PadLabels.Letters)]
    [InlineData("Wireless Controller", PadLabels.Shapes)]
    [InlineData("Sony Interactive Entertainment DualSense Wireless Controller", PadLabels.Shapes)]
    [InlineData("PS4 Controller", PadLabels.Shapes)]
    [InlineData("Nintendo Switch Pro Controller", PadLabels.MirroredLetters)]
    [InlineData("Pro Controller", PadLabels.MirroredLetters)]
    public void Buttons_are_labelled_as_on_the_gamepad_in_use(string name, PadLabels expected)
    {
        using var host = new Host();
        // The second gamepad is the one in use because it holds a button, so its name decides and
        // not that of the first. Names overlap: "Wireless Controller" alone means shapes, but with
        // "Xbox" in front it means letters.
        new Gamepads(host.Input).Report([Pad(0, name: "Other"), Pad(1, name: name, held: Key.PadSouth)]);
        host.Frame();
        Assert.Equal((expected, InputDevice.Gamepad), (host.Input.PadLabels, host.Input.Device));
    }
}
