namespace Vantrel.Engine.Animation;

/// <summary>Plays a state machine.</summary>
public sealed class Animator : Component
{
    public required StateMachine Machine { get; init; }
    public AnimatorParameters Parameters { get; } = new();
}
