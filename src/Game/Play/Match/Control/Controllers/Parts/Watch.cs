namespace Vantrel.Kickvale;

/// <summary>Whom he watches while he defends, and how he steps without taking his eyes off him.</summary>
internal sealed class Watch
{
    private const float FocusStart = 20, FocusEnd = 25;

    private bool _wasNear;

    public FieldObject? Target { get; set; }
    /// <summary>He faces his target and steps sideways and backwards.</summary>
    public bool IsFocused { get; set; }
    /// <summary>He turns to what he defends against before he lunges.</summary>
    public bool TurnsFirst { get; set; }
    /// <summary>The pace of his steps ahead and aside.</summary>
    public (float Ahead, float Aside) Steps { get; set; }

    /// <summary>Whether he minds an opponent so far away; once minded, he is watched a little farther.</summary>
    public bool Minds(float distance) => _wasNear = distance < FocusStart || (_wasNear && distance < FocusEnd);

    public void Forget() => TurnsFirst = _wasNear = false;
    public void Begin() => (Target, IsFocused, TurnsFirst, Steps) = (null, false, false, default);
}
