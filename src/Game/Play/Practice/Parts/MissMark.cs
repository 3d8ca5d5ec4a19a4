/*
 * Builds a ground ring with a springing cross above it. At puts the component on the cross alone,
 * so the scaling and turning in Pose leave the ring as it is.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>A red cross where an attempt has failed, until the next one starts.</summary>
public sealed class MissMark : Component
{
    private const float Tall = 4.5f, Ring = 5, Grows = 0.18f, Above = 2.6f;
    private const int OnTop = 5;

    private readonly Text3D _cross = new(Lettering.Score) { Text = "×", Color = PracticeProps.Red, Height = Tall, Layer = OnTop };
    private float _age;

    public static GameObject At(Vector3 place)
    {
        var mark = new MissMark();
        // The parent lies at height 0, so this is the height above the ground: a place at 1 puts
        // the cross at 2.6, one at 4 leaves it at 4.
        var cross = new GameObject("cross") { Position = new(0, Math.Max(Above, place.Y), 0), Components = [mark._cross, mark] };
        return new("miss") { Position = place with { Y = 0 }, Children = [GroundMark.Ring("ring", PracticeProps.Red, Ring), cross] };
    }

    /// <summary>
    /// Posed at once, so that it starts small instead of at full size.
    /// </summary>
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
