/*
 * Writes each lifecycle call it receives into a list the test owns, so recorders that share a list
 * also show their order among each other.
 */
using Vantrel.Engine;

namespace Vantrel.Tests.Engine;

/// <summary>Records its calls in order.</summary>
public sealed class Recorder(List<string> into, string name = "", int order = 0) : Component
{
    public override int Order => order;
    /// <summary>
    /// Name and call are joined without a separator; with the default empty name a test can look
    /// for plain "physics".
    /// </summary>
    private void Note(string call) => into.Add(name + call);
    protected override void OnCreated() => Note("created");
    protected override void OnEnabled() => Note("enabled");
    protected override void OnStart() => Note("start");
    protected override void OnPhysicsStep() => Note("physics");
    protected override void OnFrame() => Note("frame");
    protected override void OnLateFrame() => Note("late");
    protected override void OnDisabled() => Note("disabled");
    protected override void OnDestroyed() => Note("destroyed");
}
