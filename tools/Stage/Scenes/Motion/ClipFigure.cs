using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Vantrel.Stage.Scenes.Figures;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A footballer at one moment of a clip, including its root rotation, with the ball if he touches it.</summary>
internal sealed class ClipFigure : GameObject
{
    private const float Metre = BodyPose.UnitsPerMetre, Touches = 0.01f;

    private static readonly IReadOnlyList<FigureLook> s_men = Eleven.Wearing("stripes #D8232F #F7F5F0 #15203A");
    private static readonly Lazy<Material> s_leather = new(() => new("Ball/ball") { Shadow = "View/plain" });

    private readonly GameObject _ball = new("ball")
    {
        Scale = new(BodyPose.BallRadius * 2 * Metre),
        Components = [new MeshRenderer { Mesh = Engine.View.Shapes.Ball, Material = s_leather.Value }],
    };

    /// <param name="at">Metres from the centre of the picture.</param>
    /// <param name="side">The viewing angle in degrees: 0 from the front, 90 from his right.</param>
    public ClipFigure(BodyClip clip, float time, Vector2 at, float side, float size = 1) : base(clip.Name)
    {
        (Clip, Seconds, Side) = (clip, time, side);
        Position = new Vector3(at, 0) * Metre;
        Scale = new(size);
        var look = s_men[clip.Family == "Goalkeeper" || clip.Name.StartsWith("gk_", StringComparison.Ordinal) ? 0 : 1 + Math.Abs(NameHash.Of(clip.Name)) % 10];
        Components = [new Figure { Look = look with { Height = 1.8f }, Adjust = Show }];
        _ball.SetParent(this, keepWorld: false);
    }

    public BodyClip Clip { get; set; }
    public float Seconds { get; set; }
    public float Side { get; set => Rotation = Geometry.Yaw(180 - (field = value)); }

    /// <summary>One figure for each of several moments, including the one where he touches the ball.</summary>
    public static IEnumerable<ClipFigure> Row(BodyClip clip, int count, Vector2 at, float spacing, float side)
    {
        for (int i = 0; i < count; i++)
        {
            float time = clip.Seconds * i / (clip.IsLoop ? count : count - 1);
            if (clip.Touch is { } touch && MathF.Abs(touch.Time - time) < clip.Seconds / count / 2) time = touch.Time;
            yield return new(clip, time, at + new Vector2((i - (count - 1) / 2f) * spacing, 0), side);
        }
    }

    private void Show(BodyPose pose)
    {
        pose.Stand();
        Clip.Sample(Seconds, pose);
        var (x, z, yaw) = Clip.WayAt(Seconds);
        pose.Leave(0, 0, yaw);
        // Out of view while it is not involved.
        var ball = new Vector3(0, -300, 0);
        if (Clip.Family == "Tricks") ball = new(pose[BodyChannel.BallX], pose[BodyChannel.BallY], pose[BodyChannel.BallZ]);
        else if (Clip.Touch is { } touch && MathF.Abs(touch.Time - Seconds) < Touches) ball = touch.Place - new Vector3(x, 0, z);
        _ball.Position = ball * Metre;
    }
}
