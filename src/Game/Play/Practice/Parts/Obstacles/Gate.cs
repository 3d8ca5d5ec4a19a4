using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Kickvale;

/// <summary>A barrier across a course. Once its section is done, it tips over and sinks into the ground.</summary>
public sealed class Gate : Component
{
    private const float TipTime = 0.25f, Sinks = 10, Deepest = -10;

    private Vector3 _place;
    private Quaternion _turn;
    private float _tipped;
    private bool _isGoing;

    public void SetDefaultPos(Vector3 place, Quaternion turn)
    {
        (_place, _turn) = (place, turn);
        ResetPosition();
    }

    /// <summary>Puts it back up to block the way again.</summary>
    public void ResetPosition()
    {
        (Object.WorldPosition, Object.WorldRotation) = (_place, _turn);
        (_isGoing, _tipped) = (false, 0);
        Object.Need<BoxCollider>().Enabled = true;
    }

    public void GateDown() => (_isGoing, _tipped) = (true, 0);

    protected override void OnFrame()
    {
        if (!_isGoing) return;
        if (_tipped < 1)
        {
            _tipped = Math.Min(1, _tipped + Time.Delta / TipTime);
            Object.WorldRotation = _turn * Quaternion.CreateFromAxisAngle(Vector3.UnitX, 90 * _tipped * Geometry.Radians);
            if (_tipped < 1) return;
            Object.Need<BoxCollider>().Enabled = false;
        }
        Object.WorldPosition -= Vector3.UnitY * Sinks * Time.Delta;
        _isGoing = Object.WorldPosition.Y > Deepest;
    }
}
