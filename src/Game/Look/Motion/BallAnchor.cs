using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using static Vantrel.Kickvale.BodyChannel;

namespace Vantrel.Kickvale;

/// <summary>The position of a player's ball: at his feet, between his hands for a throw, wherever his clip takes it. A child of the player.</summary>
public sealed class BallAnchor : Component
{
    private const float Radius = BodyPose.BallRadius * BodyPose.UnitsPerMetre, Arrival = 0.09f, ArrivalOfFar = 0.17f, Near = 9;
    /// <summary>How many seconds a ball takes to fall from his head to his feet.</summary>
    private const float Falls = 0.36f;
    /// <summary>How many seconds he takes to meet it with his forehead instead, and how high his clip has the ball at least if he heads it.</summary>
    private const float Meets = 0.05f, Headed = 0.3f;
    /// <summary>The middle of a ball on his forehead, relative to the joint below his head.</summary>
    private static readonly Vector3 s_forehead = new(0, 0.22f, 0.23f);

    private Animator? _animator;
    private Figure? _figure;
    private Vector3 _from, _last;
    private float _arrival = Arrival, _toGo, _fallen;
    private bool _isHeaded;

    /// <summary>Follows his hands regardless of his clip: for a goalkeeper who has caught the ball.</summary>
    public bool InHands { get; init; }

    protected override void OnCreated() => (_animator, _figure) = (Object.GetInParents<Animator>(), Object.GetInParents<Figure>());

    /// <summary>A ball close to him doesn't jump into place; he gathers it in.</summary>
    public void Gather(Vector3 ball)
    {
        Place();
        float way = Vector3.Distance(ball, Object.WorldPosition);
        _toGo = way > Near ? 0 : 1;
        // A ball taken on the chest needs time to drop to his feet.
        _arrival = Geometry.Lerp(Arrival, ArrivalOfFar, way / Near);
        _last = ball;
        (_isHeaded, _fallen) = (!InHands && ball.Y > BodyPose.Chin, 0);
        if (_toGo == 0) return;
        Object.WorldPosition = ball;
        _from = Object.Position;
    }

    protected override void OnAnimate()
    {
        // Only computed while something is attached.
        if (Object.Children.Count == 0) return;
        bool isOnHead = Place();
        _fallen += Time.Delta / Falls;
        _toGo = isOnHead ? Math.Max(0, _toGo - Time.Delta / Meets)
            : _isHeaded ? Math.Min(_toGo, Math.Max(0, 1 - _fallen * _fallen))
            : _toGo * MathF.Exp(-Time.Delta / _arrival);
        // A trick may lift it above his head again.
        _isHeaded &= isOnHead || _toGo > 0;
        Object.Position = Vector3.Lerp(Object.Position, _from, _toGo);
        Roll();
    }

    /// <summary>Returns whether the ball is on his forehead.</summary>
    private bool Place()
    {
        if (_animator == null) return false;
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        _animator.SamplePose(pose.Channels);
        bool isOnHead = _isHeaded && _figure != null && pose[BallY] > Headed;
        Object.Position = isOnHead ? OnForehead(pose) * _figure!.Size
            : (InHands ? BetweenPalms(pose) : new Vector3(pose[BallX], pose[BallY], pose[BallZ])) * BodyPose.UnitsPerMetre;
        return isOnHead;
    }

    /// <summary>Rolls the ball as it moves over the grass.</summary>
    private void Roll()
    {
        var way = Object.WorldPosition - _last;
        _last = Object.WorldPosition;
        if (InHands || Object.Position.Y > Radius * 1.5f || way.Length() is < 0.001f or > 2) return;
        var axis = Vector3.Cross(Vector3.UnitY, way);
        if (axis.LengthSquared() < 1e-8f) return;
        Object.WorldRotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), way.Length() / Radius) * Object.WorldRotation;
    }

    private static Vector3 OnForehead(BodyPose pose)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        Rig.Solve(pose, turns, places);
        return places[(int)Bone.Head] + Vector3.Transform(s_forehead, turns[(int)Bone.Head]);
    }

    private static Vector3 BetweenPalms(BodyPose pose)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        Rig.Solve(pose, turns, places);
        return (places[(int)Bone.LeftFingers] + places[(int)Bone.RightFingers]) / 2;
    }
}
