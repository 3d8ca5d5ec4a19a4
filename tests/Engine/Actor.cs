using Vantrel.Engine;

namespace Vantrel.Tests.Engine;

/// <summary>A component whose frame call a test gives it.</summary>
public sealed class Actor(Action<Actor>? frame = null) : Component
{
    protected override void OnFrame() => frame?.Invoke(this);
}
