namespace Vantrel.Engine.Animation;

/// <summary>Stays set until a transition consumes it. All layers can still see it in that frame.</summary>
public sealed class TriggerParameter(string name) : AnimatorParameter(name)
{
    public static implicit operator Condition(TriggerParameter parameter) => new(parameter, Comparison.Fired, 0);
}
