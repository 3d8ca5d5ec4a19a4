namespace Vantrel.Kickvale;

/// <summary>Whom he watches while he defends, and how he steps without taking his eyes off him.</summary>
internal sealed class Watch
{
    public FieldObject? Target { get; set; }
    /// <summary>He faces his target and steps sideways and backwards.</summary>
    public bool IsFocused { get; set; }
    /// <summary>Somebody was near enough in the last frame, and is watched a little farther.</summary>
    public bool WasNear { get; set; }
    /// <summary>He turns to what he defends against before he lunges.</summary>
    public bool TurnsFirst { get; set; }
    /// <summary>The pace of his steps ahead and aside.</summary>
    public (float Ahead, float Aside) Steps { get; set; }

    public void Begin() => (Target, IsFocused, TurnsFirst, Steps) = (null, false, false, default);
}
