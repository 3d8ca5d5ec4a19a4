using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.Physics;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A target that drifts across a goal mouth during an attempt, and bounces off an invisible frame.</summary>
public sealed class Drift : Component
{
    private static readonly Vector2 s_middle = new(0, 3.5f);

    /// <summary>From the side, a ball that only just misses it looks like a hit.</summary>
    private const float Around = 0.5f;

    private Vector3 _way;

    /// <summary>How far it goes to the sides, and up and down.</summary>
    public Vector2 Reach { get; init; } = new(7.4f, 0.5f);
    /// <summary>Units per second.</summary>
    public required float Speed { get; set; }

    private BoxCollider Trigger => Object.Need<PratciseCheckpoint>().Trigger!;

    protected override void OnStart() => Trigger.Size += new Vector3(0, 2 * Around, 2 * Around);

    /// <summary>Starts it at a random point, in a random direction.</summary>
    public void Scatter()
    {
        Object.Position = Draw();
        _way = Vector3.Normalize(Draw() - Object.Position) * Speed;
    }

    /// <summary>
    /// Whether the ball is in front of the target or behind it, as the camera sees it. From the side, a ball that flies past it can't be told
    /// from one that goes through.
    /// </summary>
    public bool IsSeenBehind(Vector3 ball)
    {
        Vector3 eye = Object.ToLocal(Camera.Main!.Eye), at = Object.ToLocal(ball);
        var place = Vector3.Lerp(eye, at, eye.X / (eye.X - at.X));
        return MathF.Abs(place.Y) < Trigger.Size.Y / 2 && MathF.Abs(place.Z) < Trigger.Size.Z / 2;
    }

    /// <summary>How a ball that has arrived at this place has missed it.</summary>
    public Text MissOf(Vector3 ball)
    {
        var off = (ball - Object.WorldPosition) / Trigger.Size;
        if (MathF.Abs(off.Y) > MathF.Abs(off.Z)) return off.Y > 0 ? Failure.High : Failure.Low;
        return off.Z * _way.Z > 0 ? Failure.Early : Failure.Late;
    }

    private Vector3 Draw() => new(Object.Position.X, s_middle.Y + Chance.Range(-Reach.Y, Reach.Y), s_middle.X + Chance.Range(-Reach.X, Reach.X));

    protected override void OnPhysicsStep()
    {
        if (PratciseGame.Instance?.Data is not { IsDecided: false }) return;
        var place = Object.Position += _way * Time.Delta;
        _way.Y = TurnBack(_way.Y, place.Y - s_middle.Y, Reach.Y);
        _way.Z = TurnBack(_way.Z, place.Z - s_middle.X, Reach.X);
    }

    private static float TurnBack(float speed, float at, float reach) => MathF.Abs(at) < reach ? speed : -MathF.CopySign(speed, at);
}
