using Vantrel.Engine;

namespace Vantrel.Tests.Engine;

/// <summary>A component whose frame call is supplied by the test.</summary>
public sealed class Actor(Action<Actor>? frame = null) : Component
{
    protected override void OnFrame() => frame?.Invoke(this);
}
