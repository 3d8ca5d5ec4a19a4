/*
 * Eases the camera's object toward its starting position, shifted by the ball's X and by 0.7 of
 * its Z; the height stays at the starting one.
 */
using System.Numerics;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>Keeps the ball in the middle of the picture.</summary>
internal sealed class SparringView : Component
{
    private Vector3 _home, _speed;

    protected override void OnStart() => _home = Object.Position;

    protected override void OnLateFrame()
    {
        if (Ball.Instance is not { } ball) return;
        var wanted = _home + new Vector3(ball.Position.X, 0, ball.Position.Z * 0.7f);
        Object.Position = Geometry.SmoothDamp(Object.Position, wanted, ref _speed, 0.35f, Time.Delta);
    }
}
