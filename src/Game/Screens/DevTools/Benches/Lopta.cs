using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>Fires the ball it is attached to, bends its flight, and measures it until it touches something.</summary>
internal sealed class Lopta : Component, IContactListener
{
    private const float MostSpin = 45, TellsUntil = 0.05f;

    private Ball _ball = null!;
    private Vector3 _from, _curve;
    private float _age, _highest;
    private bool _flies;

    /// <summary>0 to 1.</summary>
    public float Power { get; set; } = 0.5f;
    /// <summary>The elevation of the kick in degrees.</summary>
    public float Height { get; set; } = 15;
    /// <summary>-1 bends the flight fully to the left, 1 to the right.</summary>
    public float Spin { get; set; }

    /// <summary>Distance, duration and greatest height of the last flight.</summary>
    public (float Distance, float Seconds, float Height) Flight { get; private set; }

    protected override void OnCreated() => _ball = Object.Need<Ball>();

    /// <summary>Fires the loose ball towards a point.</summary>
    public void Launch(Vector3 target)
    {
        var way = Vector3.Normalize((target - _ball.Position) with { Y = 0 });
        _ball.Parent = null;
        _ball.FreeKickShoot(new(-MathF.Atan2(way.Z, way.X) / Geometry.Radians, Height, 0), Power);
        _curve = new Vector3(way.Z, 0, -way.X) * (Spin * MostSpin);
        (_from, _age, _highest, _flies) = (_ball.Position, 0, _ball.Position.Y, true);
    }

    protected override void OnPhysicsStep()
    {
        if (!_flies) return;
        _age += Time.Delta;
        _highest = Math.Max(_highest, _ball.Position.Y);
        if (_ball.HasOwner)
        {
            Land();
            return;
        }
        if (_curve == default) return;
        Object.Need<Body>().Velocity += _curve * Time.Delta;
        _ball.Movement.UpdateTargetPosition();
        _ball.UpdateTargetMarker();
    }

    /// <summary>At first, the ball still touches the grass from which it was kicked.</summary>
    void IContactListener.OnContact(in Contact contact)
    {
        if (_flies && _age > TellsUntil) Land();
    }

    private void Land()
    {
        _flies = false;
        Flight = (Vector3.Distance(_from with { Y = 0 }, _ball.Position with { Y = 0 }), _age, _highest);
    }
}
