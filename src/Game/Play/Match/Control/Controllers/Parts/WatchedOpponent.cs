namespace Vantrel.Kickvale;

/// <summary>Whom he watches while defending, and how he moves without taking his eyes off him.</summary>
internal sealed class WatchedOpponent
{
    private const float FocusStart = 20, FocusEnd = 25;

    private bool _wasNear;

    public FieldObject? Target { get; set; }
    /// <summary>Whether he faces his target while stepping sideways and backwards.</summary>
    public bool IsFocused { get; set; }
    /// <summary>Speed of his steps forwards and sideways.</summary>
    public (float Ahead, float Aside) Steps { get; set; }

    /// <summary>Whether he watches an opponent at this distance. Once he does, he keeps watching him a little farther.</summary>
    public bool IsNear(float distance) => _wasNear = distance < FocusStart || (_wasNear && distance < FocusEnd);

    public void Forget() => _wasNear = false;
    public void Begin() => (Target, IsFocused, Steps) = (null, false, default);
}
