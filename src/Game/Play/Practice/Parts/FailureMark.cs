using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A red cross where an attempt has failed, until the next one starts.</summary>
internal sealed class FailureMark : Component
{
    private const float Tall = 4.5f, Wider = 1.3f, Ring = 5, Grows = 0.18f, Above = 1.5f;
    private const int OnTop = 6;

    private float _age;

    public static GameObject At(Vector3 place)
    {
        // The white edge keeps it visible in front of red stands.
        var cross = new GameObject("cross")
        {
            Position = new(0, Math.Max(Above, place.Y), 0),
            Components = [Cross(SKColors.White, Tall * Wider, OnTop - 1), Cross(PracticeProps.Red, Tall, OnTop), new FailureMark()],
        };
        return new("miss") { Position = place with { Y = 0 }, Children = [GroundMark.Ring("ring", PracticeProps.Red, Ring), cross] };
    }

    private static Text3D Cross(SKColor color, float tall, int layer) => new(Lettering.Score) { Text = "×", Color = color, Height = tall, Layer = layer };

    protected override void OnCreated() => Pose();

    protected override void OnFrame()
    {
        _age += Time.Delta;
        Pose();
    }

    /// <summary>It faces the camera.</summary>
    private void Pose()
    {
        Object.Scale = new(Timing.Spring(Math.Clamp(_age / Grows, 0.01f, 1)));
        if (Camera.Main is { } camera) Object.WorldRotation = Geometry.LookAlong(Object.WorldPosition - camera.Eye);
    }
}
