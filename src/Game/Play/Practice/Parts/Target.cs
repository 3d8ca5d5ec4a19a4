using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Something that the ball can knock over: a skittle, a crate, a dummy. It tells its level once that it has fallen or left its spot.</summary>
public sealed class Target : Component, IContactListener
{
    private const float Leaves = 1, Tilts = 50, Lowest = -0.5f;

    private readonly Body _body;
    private Vector3 _spot;
    private Quaternion _turn;
    private bool _isFresh;

    private Target(Body body) => _body = body;

    /// <summary>It has been told already.</summary>
    public bool IsMarked { get; set; }
    /// <summary>The ball has struck it.</summary>
    public Signal<Contact> Struck { get; } = new();
    /// <summary>Hangs where it is, whatever strikes it.</summary>
    public bool IsHeld { get => !_isFresh && _body.IsKinematic; set => _body.IsKinematic = value; }

    /// <summary>Gives a solid thing of a layout its weight.</summary>
    public static Target Of(GameObject thing, float mass = 1)
    {
        var body = new Body { Mass = mass, Drag = 0.1f, AngularDrag = 0.6f };
        thing.Add(body);
        var target = thing.Add(new Target(body));
        target.SetDefaultPos(thing.WorldPosition, thing.WorldRotation);
        return target;
    }

    public void SetDefaultPos(Vector3 pos, Quaternion turn)
    {
        (_spot, _turn) = (pos, turn);
        ResetPosition();
    }

    /// <summary>Stands on its spot again, at rest.</summary>
    public void ResetPosition()
    {
        Object.Active = true;
        _body.IsKinematic = true;
        (Object.WorldPosition, Object.WorldRotation) = (_spot, _turn);
        (IsMarked, _isFresh) = (false, true);
    }

    void IContactListener.OnContact(in Contact contact)
    {
        if (contact.Other.Object == Ball.Instance?.Object) Struck.Raise(contact);
    }

    public bool IsMoving() => Object.ActiveInTree && !_body.IsKinematic && !_body.IsAsleep;

    protected override void OnFrame()
    {
        if (_isFresh)
        {
            // For one frame it is held, so that nobody who stood in its place throws it away.
            _isFresh = false;
            _body.IsKinematic = false;
            _body.Sleep();
            return;
        }
        if (Object.WorldPosition.Y < Lowest) Object.WorldPosition = Object.WorldPosition with { Y = 0.1f };
        if (!IsMarked && (Strayed || Fallen)) ForceUpdateCounter();
    }

    private bool Strayed => Vector2.DistanceSquared(new(Object.WorldPosition.X, Object.WorldPosition.Z), new(_spot.X, _spot.Z)) > Leaves * Leaves;
    private bool Fallen => Vector3.Dot(Object.Up, Vector3.Transform(Vector3.UnitY, _turn)) < MathF.Cos(Tilts * Geometry.Radians);

    /// <summary>Counts as knocked over from now on.</summary>
    public void ForceUpdateCounter()
    {
        if (IsMarked) return;
        IsMarked = true;
        if (PratciseGame.Instance?.Data is not { } level) return;
        level.UpdateCounter(Object.WorldPosition);
        level.UpdateObject(Object);
    }
}
