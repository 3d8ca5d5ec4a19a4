using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The grass and all other ground. From a low camera, its lines are drawn in more detail.</summary>
internal sealed class GroundRenderer : MeshRenderer
{
    private const float Far = 800, CloseHeight = 16;
    private static readonly Vector2 s_seen = new(106, 70);
    private static readonly Vector2[] s_corners = [new(0, 0), new(1, 0), new(0, 1), new(1, 1), new(0.5f, 0)];

    private readonly Material _far, _close;

    /// <param name="lies">Whether there is water or snow on the grass.</param>
    [SetsRequiredMembers]
    public GroundRenderer(bool lies = false)
    {
        string weather = lies ? "Weather" : "";
        _far = new("Stadium/pitch") { Fragment = "Stadium/pitch" + weather };
        _close = new("Stadium/pitch") { Fragment = "Stadium/pitchClose" + weather };
        Mesh = Mesh.Of<Vector3>([new(-Far, 0, -Far), new(Far, 0, -Far), new(Far, 0, Far), new(-Far, 0, Far)],
            [0, 1, 2, 0, 2, 3], new VertexPart(0, 3, NumberFormat.Float, 0));
        Material = _far;
    }

    protected override void BeforeDrawing(Camera camera)
    {
        Material = camera.Eye.Y < CloseHeight ? _close : _far;
        if (Host.Current.System<ViewSystem>().Sun is { } sun) Aim(sun, camera);
    }

    /// <summary>Shadows are only needed on the visible part of the pitch, and the smaller that is, the finer they are.</summary>
    private static void Aim(Sun sun, Camera camera)
    {
        Vector2 min = new(float.MaxValue), max = new(float.MinValue);
        foreach (var corner in s_corners)
        {
            var ray = camera.ViewportToWorld(new(corner, 1)) - camera.Eye;
            float distance = ray.Y < -0.001f ? Math.Min(-camera.Eye.Y / ray.Y, Far) : Far;
            var at = camera.Eye + ray * distance;
            var place = Vector2.Clamp(new(at.X, at.Z), -s_seen, s_seen);
            min = Vector2.Min(min, place);
            max = Vector2.Max(max, place);
        }
        var centre = (min + max) / 2;
        sun.ShadowCentre = new(centre.X, 0, centre.Y);
        sun.ShadowRadius = Math.Clamp((max - min).Length() / 2 + 4, 12, 130);
    }
}
