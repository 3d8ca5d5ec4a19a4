namespace Vantrel.Engine.Animation;

/// <summary>Stays set until a transition takes it. All layers see it in the frame in which one of them does.</summary>
public sealed class TriggerParameter(string name) : AnimatorParameter(name)
{
    public static implicit operator Condition(TriggerParameter parameter) => new(parameter, Comparison.Fired, 0);
}
