using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Something the ball can knock over: a skittle, a crate, a dummy. It notifies its level once when it has fallen or left its spot.</summary>
public sealed class Target : Component, IContactListener
{
    private const float Leaves = 1, Tilts = 50, Lowest = -0.5f, Above = 1.5f;

    private readonly Body _body;
    private Vector3 _spot;
    private Quaternion _turn;
    private bool _isFresh;

    private Target(Body body) => _body = body;

    /// <summary>Whether the level has already been notified.</summary>
    public bool IsMarked { get; set; }
    /// <summary>Raised when the ball has struck it.</summary>
    public Signal<Contact> Struck { get; } = new();
    /// <summary>Whether it stays where it is, whatever strikes it.</summary>
    public bool IsHeld { get => !_isFresh && _body.IsKinematic; set => _body.IsKinematic = value; }

    /// <summary>Makes a solid thing from a layout movable by giving it a mass.</summary>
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

    /// <summary>Puts it back on its spot, at rest.</summary>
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

    public float Speed => _body.Velocity.Length();

    /// <summary>Whether a place is above it.</summary>
    public bool IsBelow(Vector3 place)
    {
        var off = (place - Object.WorldPosition) with { Y = 0 };
        return place.Y > Object.Need<Collider>().Bounds.High.Y && off.LengthSquared() < Above * Above;
    }

    protected override void OnFrame()
    {
        if (_isFresh)
        {
            // It is held for one frame, so that a player who was standing in its place doesn't knock it away.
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

    /// <summary>Marks it as knocked over.</summary>
    public void ForceUpdateCounter()
    {
        if (IsMarked) return;
        IsMarked = true;
        if (PratciseGame.Instance?.Data is not { } level) return;
        level.UpdateCounter(Object.WorldPosition);
        level.UpdateObject(Object);
    }
}
