using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A clip in a row of moments, those of its events among them.</summary>
internal static class ClipStrip
{
    /// <param name="side">Degrees from which he is seen.</param>
    public static void Paint(SKCanvas canvas, SKRect box, BodyClip clip, int moments, float side)
    {
        canvas.Fill(box, 8, new SKColor(0xFF2F8F4E), new SKColor(0xFF23743F));
        var doll = new Mannequin();
        var pose = new BodyPose(new float[BodyPose.Length]);
        float scale = MathF.Min(box.Height / 2.35f, box.Width / moments / 0.9f);
        for (int i = 0; i < moments; i++)
        {
            float time = clip.Seconds * i / (clip.IsLoop ? moments : moments - 1);
            // The moment of a touch stands in for the nearest one.
            if (clip.Touch is { } touch && MathF.Abs(touch.Time - time) < clip.Seconds / moments / 2) time = touch.Time;
            SampleAtStart(clip, time, pose);
            bool touches = clip.Touch is { } now && now.Time == time;
            doll.Paint(canvas, pose, new(box.Left + box.Width * (i + 0.5f) / moments, box.Bottom - box.Height * 0.10f), side, scale, touches ? clip.Touch!.Value.Place - Place(clip, time) : null);
        }
    }

    /// <summary>The pose with its hips over its own place but turned as far as the clip has turned it, so that turns can be seen.</summary>
    public static void SampleAtStart(BodyClip clip, float time, BodyPose pose)
    {
        pose.Stand();
        clip.Sample(time, pose);
        pose.Leave(0, 0, clip.WayAt(time).Yaw);
    }

    private static Vector3 Place(BodyClip clip, float time) => new(clip.WayAt(time).X, 0, clip.WayAt(time).Z);
}
