using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Moves a thing to and fro between two places, or round and round where it turns.</summary>
public sealed class BouncingMover : Component
{
    private bool _back;

    /// <summary>Where it stands; it moves so far to either side of it.</summary>
    public Vector3 Middle { get; set; }
    /// <summary>Half its way, with its direction.</summary>
    public Vector3 Reach { get; set; }
    /// <summary>Units a second.</summary>
    public float Speed { get; set; }
    /// <summary>Degrees a second about the upright axis.</summary>
    public float Turns { get; set; }
    /// <summary>It only moves while an attempt runs; else always.</summary>
    public bool WaitsForPlay { get; init; } = true;

    /// <summary>Begins anywhere on its way, in any direction.</summary>
    public void Scatter() => Scatter(back: Chance.Range(0, 2) == 1);

    public void Scatter(bool back)
    {
        _back = back;
        Object.Position = Middle + Reach * Chance.Range(-0.7f, 0.7f);
    }

    protected override void OnPhysicsStep()
    {
        if (WaitsForPlay && PratciseGame.Instance?.Data is { IsDecided: true }) return;
        if (Turns != 0) Object.Rotation = Geometry.Yaw(Turns * Time.Delta) * Object.Rotation;
        if (Reach == Vector3.Zero) return;
        var end = Middle + (_back ? -Reach : Reach);
        Object.Position = Geometry.MoveTowards(Object.Position, end, Speed * Time.Delta);
        if (Object.Position == end) _back = !_back;
    }
}
