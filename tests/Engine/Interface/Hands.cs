/*
 * Runs an interface without a window: it owns a Host and a Canvas, and simulates fingers, keys and
 * typing for the tests. The input methods report something and then run frames themselves, so the
 * controls have reacted when a call returns. Dispose must run at the end, as it is there that
 * faults make the test fail.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

/// <summary>A host with a canvas and simulated touches. Positions are pixels from the bottom left.</summary>
internal sealed class Hands : IDisposable
{
    public Hands(params RectTransform[] elements)
    {
        Host = new(new HostOptions { Seed = 1 });
        // One pixel per unit.
        Host.Screen.Resize(Canvas.Reference);
        Canvas = Tree.Place(new Canvas { Children = elements });
        Host.Frame();
    }

    public Host Host { get; }
    public Canvas Canvas { get; }

    public static Vector2 MiddleOf(RectTransform element)
    {
        // The offset starts at the pivot: for a size of 200 by 100 and a pivot of (0, 1) it is
        // (100, -50).
        var middle = element.ToWorld(new(element.Size * (new Vector2(0.5f) - element.Pivot), 0));
        return new(middle.X, middle.Y);
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++) Host.Frame();
    }

    public void Finger(TouchPhase phase, Vector2 at, int finger = 0)
    {
        // The first finger also moves the mouse, so the pointer is in the same place.
        if (finger == 0) Host.Input.ReportMouse(at);
        Host.Input.ReportFinger(finger, phase, at);
        Host.Frame();
    }

    public void Tap(Vector2 at)
    {
        Finger(TouchPhase.Began, at);
        Finger(TouchPhase.Ended, at);
    }

    public void Tap(RectTransform element) => Tap(MiddleOf(element));

    public void Drag(Vector2 from, Vector2 way, int frames = 10)
    {
        Finger(TouchPhase.Began, from);
        // The last step reaches the full way, so the finger is lifted without a jump. A drag takes
        // frames + 2 host frames in all.
        for (int i = 1; i <= frames; i++) Finger(TouchPhase.Moved, from + way * i / frames);
        Finger(TouchPhase.Ended, from + way);
    }

    public void Press(params Key[] keys)
    {
        // The keys go down together and are held for one frame, which makes combinations possible.
        foreach (var key in keys) Host.Input.ReportKey(key, true);
        Host.Frame();
        foreach (var key in keys) Host.Input.ReportKey(key, false);
        Host.Frame();
    }

    public void Type(string text)
    {
        // The whole text arrives within a single frame.
        foreach (char letter in text) Host.Input.ReportText(letter);
        Host.Frame();
    }

    public void Dispose()
    {
        Assert.Empty(Host.Faults);
        Host.Dispose();
    }
}
