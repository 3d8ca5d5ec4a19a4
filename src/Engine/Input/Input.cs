/*
 * Forwards input queries to the host that is current on the calling thread. The host is looked up
 * anew on each call, so nothing is kept here, and a thread without one gets an
 * InvalidOperationException.
 */
namespace Vantrel.Engine;

/// <summary>The current host's input in this frame.</summary>
public static class Input
{
    private static InputState State => Host.Current.Input;

    /// <summary>
    /// A view into the list that the next frame edits in place, so use it within this frame.
    /// </summary>
    public static ReadOnlySpan<Touch> Touches => State.Touches;
    public static string Typed => State.Typed;
    public static bool AnyPressed => State.AnyPressed;
    public static bool IsDown(Key key) => State.IsDown(key);
    public static bool IsPressed(Key key) => State.IsPressed(key);
    public static bool IsReleased(Key key) => State.IsReleased(key);
    /// <summary>The state of a named button, such as "Pass".</summary>
    public static bool IsDown(string button) => State.IsDown(button);
    public static bool IsPressed(string button) => State.IsPressed(button);
    public static bool IsReleased(string button) => State.IsReleased(button);
    public static float Axis(string name) => State.Axis(name);
}
