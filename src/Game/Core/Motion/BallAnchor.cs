using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>Where the ball of a player hangs: before his feet, between his hands at a throw, wherever his clip takes it. Stands below the player.</summary>
public sealed class BallAnchor : Component
{
    private const float Radius = BodyPose.BallRadius * BodyPose.UnitsPerMetre, Arrival = 0.09f, ArrivalOfFar = 0.2f, Near = 9;

    private Animator? _animator;
    private Vector3 _short, _last;
    private float _arrival = Arrival;

    /// <summary>Follows his hands whatever his clip says of the ball: for a goalkeeper who has caught it.</summary>
    public bool InHands { get; init; }

    protected override void OnCreated() => _animator = Object.GetInParents<Animator>();

    /// <summary>A ball from near by does not jump to him; he gathers it in.</summary>
    public void Gather(Vector3 ball)
    {
        Place();
        _short = ball - Object.WorldPosition;
        float way = _short.Length();
        if (way > Near) _short = default;
        // What he takes off his chest needs time to drop to his feet.
        _arrival = Geometry.Lerp(Arrival, ArrivalOfFar, way / Near);
        _last = ball;
        Object.WorldPosition += _short;
    }

    protected override void OnAnimate()
    {
        // Worked out only while something hangs here.
        if (Object.Children.Count == 0) return;
        Place();
        _short *= MathF.Exp(-Time.Delta / _arrival);
        Object.WorldPosition += _short;
        Roll();
    }

    private void Place()
    {
        if (_animator == null) return;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        _animator.SamplePose(pose.Channels);
        var place = InHands ? BetweenPalms(pose) : new Vector3(pose[BallX], pose[BallY], pose[BallZ]);
        Object.Position = place * BodyPose.UnitsPerMetre;
    }

    /// <summary>A ball on the grass turns as it goes.</summary>
    private void Roll()
    {
        var way = Object.WorldPosition - _last;
        _last = Object.WorldPosition;
        if (InHands || Object.Position.Y > Radius * 1.5f || way.Length() is < 0.001f or > 2) return;
        var axis = Vector3.Cross(Vector3.UnitY, way);
        if (axis.LengthSquared() < 1e-8f) return;
        Object.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), way.Length() / Radius) * Object.WorldRotation;
    }

    private static Vector3 BetweenPalms(BodyPose pose)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        Rig.Solve(pose, turns, places);
        return (places[(int)Bone.LeftFingers] + places[(int)Bone.RightFingers]) / 2;
    }
}
