using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;

namespace Vantrel.Kickvale;

/// <summary>The visible body of a footballer. It follows the animator on the same object; without one it just stands.</summary>
public sealed class Figure : Component
{
    public delegate void Poser(BodyPose pose);

    private const float AverageHeight = 1.80f;

    private Animator? _animator;

    public required FigureLook Look { get; set; }

    /// <summary>Turned off for portraits.</summary>
    public bool Blinks { get; init; } = true;

    /// <summary>Applied to the pose last: a head that follows the ball, a hand that reaches for it.</summary>
    public Poser? Adjust { get; set; }

    protected override void OnCreated() => _animator = Get<Animator>();
    protected override void OnEnabled() => Host.Current.System<FigureDrawing>().Add(this);
    protected override void OnDisabled() => Host.Current.System<FigureDrawing>().Remove(this);

    /// <summary>World units per metre of a man of average height.</summary>
    public float Size
    {
        get
        {
            var world = Object.World;
            return BodyPose.UnitsPerMetre * Look.Height / AverageHeight * new Vector3(world.M21, world.M22, world.M23).Length();
        }
    }

    /// <summary>Writes the current positions of his joints in the world; there must be room for all of <see cref="Rig.Bones"/>.</summary>
    public void ReadJoints(Span<Vector3> places)
    {
        Span<Quaternion> turns = stackalloc Quaternion[Rig.Bones];
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        Pose(pose);
        Rig.Solve(pose, turns, places, FigureRow.Broad(Look.Build));
        var (place, turn, size) = (Object.WorldPosition, Object.WorldRotation, Size);
        foreach (ref var joint in places) joint = place + Vector3.Transform(joint, turn) * size;
    }

    public Vector3 PlaceOf(Bone joint)
    {
        Span<Vector3> places = stackalloc Vector3[Rig.Bones];
        ReadJoints(places);
        return places[(int)joint];
    }

    internal void WritePose(Span<Vector4> row)
    {
        var pose = new BodyPose(stackalloc float[BodyPose.Length]);
        Pose(pose);
        FigureRow.WritePose(row, pose, Object.WorldPosition, Object.WorldRotation, Size, Blinks ? Blink() : 0);
    }

    private void Pose(BodyPose pose)
    {
        if (_animator != null) _animator.SamplePose(pose.Channels);
        else pose.Stand();
        Adjust?.Invoke(pose);
    }

    /// <summary>Every player blinks every few seconds, out of step with the others.</summary>
    private float Blink()
    {
        const float every = 3.7f, length = 0.17f;
        float at = (Time.UnscaledNow + Look.Number * 1.37f + Look.Height * 41) % every;
        return at < length ? MathF.Sin(at / length * MathF.PI) : 0;
    }
}
