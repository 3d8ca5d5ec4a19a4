namespace Vantrel.Engine.Animation;

/// <summary>A condition of a transition, written like <c>Speed > 0.1f</c>, <c>KickNumber.Is(2)</c>, <c>!Defending</c> or just <c>Pass</c>.</summary>
public readonly record struct Condition(AnimatorParameter Parameter, Comparison Comparison, float Value)
{
    internal bool Holds(AnimatorParameters parameters, int layer)
    {
        float value = parameters.Read(Parameter);
        return Comparison switch
        {
            Comparison.Above => value > Value,
            Comparison.Below => value < Value,
            Comparison.Equal => value == Value,
            Comparison.Different => value != Value,
            _ => value != 0 && !parameters.IsTaken(Parameter, layer),
        };
    }
}
