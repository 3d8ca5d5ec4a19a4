/*
 * Exercises two menu parts on a bare host without the game around them: the Spotlight, which
 * limits input to one button, and the RewardTrack, which pays out gifts. Tests place their own
 * canvas in the tree, step the host by frames and send raw pointer or key input. The seed is
 * fixed, so runs repeat.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale.UI;

namespace Vantrel.Kickvale.Tests;

public sealed class RoadTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { Seed = 1 });

    public RoadTests() => _host.Screen.Resize(Canvas.Reference);

    /// <summary>
    /// Runs after each test, so a fault recorded by the host fails a test whose own assertions
    /// passed.
    /// </summary>
    public void Dispose()
    {
        Assert.Empty(_host.Faults);
        _host.Dispose();
    }

    private void Frames(int count)
    {
        for (int i = 0; i < count; i++) _host.Frame();
    }

    private void Finger(TouchPhase phase, Vector2 at)
    {
        _host.Input.ReportMouse(at);
        _host.Input.ReportFinger(0, phase, at);
        _host.Frame();
    }

    private static Vector2 MiddleOf(RectTransform element)
    {
        var middle = element.ToWorld(new(element.Size * (new Vector2(0.5f) - element.Pivot), 0));
        return new(middle.X, middle.Y);
    }

    [Fact]
    public void In_the_spotlight_only_the_thing_that_is_lit_can_be_pressed()
    {
        string pressed = "";
        Button lit = new("lit") { Frame = Frame.BottomLeft(60, 60, 300, 200), Clicked = () => pressed += "lit " },
            other = new("other") { Frame = Frame.TopRight(60, 60, 300, 200), Key = Key.Enter, Clicked = () => pressed += "other " };
        var canvas = Tree.Place(new Canvas { Children = [lit, other] });
        Tree.Place(new Spotlight(lit, "Press it."), canvas);
        Frames(60);
        // The unlit button is tried first by finger and last through its Enter key. If either got
        // through, "other " would appear in the text beside the one "lit ".
        foreach (var button in (Button[])[other, lit])
        {
            Finger(TouchPhase.Began, MiddleOf(button));
            Finger(TouchPhase.Ended, MiddleOf(button));
        }
        _host.Input.ReportKey(Key.Enter, true);
        _host.Frame();
        Assert.Equal("lit ", pressed);
    }

    /// <summary>
    /// The frame counts leave the track at different points of the payment, from soon after its
    /// start to long after its end.
    /// </summary>
    [Theory]
    [InlineData(5)]
    [InlineData(40)]
    [InlineData(400)]
    public void A_full_gift_is_given_once_whenever_the_player_leaves(int frames)
    {
        var track = new RewardTrack([new(3, null, 100), new(3, null, 150), new(3, null, 200)], 0, 2) { Width = 1800 };
        int given = 0;
        track.Gave.Add(gift => given += gift.Coins);
        Tree.Place(new Canvas { Children = [track] });
        Frames(2);
        track.Pay();
        Frames(frames);
        // Switching off and on again stands for leaving and returning. The gift of 100 must arrive
        // once, neither lost nor repeated; the next Pay adds 150, which makes 250.
        track.Active = false;
        track.Active = true;
        Frames(200);
        Assert.Equal((100, false), (given, track.IsPaying));
        track.Pay();
        Frames(200);
        Assert.Equal(250, given);
    }
}
