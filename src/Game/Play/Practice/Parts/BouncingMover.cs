using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Moves a thing back and forth between two points, or makes it rotate, while an attempt is running.</summary>
public sealed class BouncingMover : Component
{
    private bool _back;

    /// <summary>The centre of its movement.</summary>
    public Vector3 Middle { get; set; }
    /// <summary>From the centre to one end of its movement.</summary>
    public Vector3 Reach { get; set; }
    /// <summary>Units per second.</summary>
    public float Speed { get; set; }
    /// <summary>Degrees per second around the vertical axis.</summary>
    public float Turns { get; set; }

    /// <summary>Starts it at a random point, in a random direction.</summary>
    public void Scatter() => Scatter(back: Chance.Range(0, 2) == 1);

    public void Scatter(bool back)
    {
        _back = back;
        Object.Position = Middle + Reach * Chance.Range(-0.7f, 0.7f);
    }

    protected override void OnPhysicsStep()
    {
        if (PratciseGame.Instance?.Data is { IsDecided: true }) return;
        if (Turns != 0) Object.Rotation = Geometry.Yaw(Turns * Time.Delta) * Object.Rotation;
        if (Reach == Vector3.Zero) return;
        var end = Middle + (_back ? -Reach : Reach);
        Object.Position = Geometry.MoveTowards(Object.Position, end, Speed * Time.Delta);
        if (Object.Position == end) _back = !_back;
    }
}
