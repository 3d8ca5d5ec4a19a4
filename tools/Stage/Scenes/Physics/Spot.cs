/*
 * Runs a nine-second cycle: the body goes back to where it started, gets one second of rest,
 * receives Shot and is left alone for eight seconds. Age restarts with the cycle, so gauges can
 * tell a new attempt by it.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Physics;

namespace Vantrel.Stage.Scenes.Physics;

/// <summary>Repeatedly returns a body to its starting position and optionally launches it.</summary>
internal sealed class Spot : Component
{
    private const float Round = 9, Aim = 1;

    private Vector3 _place;
    private Quaternion _turn;

    public Vector3 Shot { get; init; }
    public Body Body { get; private set; } = null!;

    /// <summary>The time since it was returned.</summary>
    public float Age { get; private set; }

    protected override void OnStart()
    {
        // Fetched before the routine starts, because Repeat writes to it.
        Body = Object.Need<Body>();
        (_place, _turn) = (Object.Position, Object.Rotation);
        StartRoutine(Repeat());
    }

    protected override void OnFrame() => Age += Time.Delta;

    private IEnumerator<Wait> Repeat()
    {
        while (true)
        {
            Age = 0;
            (Object.Position, Object.Rotation) = (_place, _turn);
            Body.Velocity = Body.AngularVelocity = Vector3.Zero;
            yield return Wait.Seconds(Aim);
            // Added rather than assigned, so speed gained since the reset is kept.
            Body.Velocity += Shot;
            yield return Wait.Seconds(Round - Aim);
        }
    }
}
