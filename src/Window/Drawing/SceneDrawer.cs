using System.Numerics;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Draws everything that a host's cameras see.</summary>
internal sealed class SceneDrawer : IDrawer
{
    private readonly ISceneGuests _guests;
    private readonly SceneBrush _brush = new();
    private readonly Presenter _presenter;
    private readonly QualityChooser _quality = new();
    private readonly List<MeshRenderer> _solid = [], _clear = [];
    private readonly Comparison<MeshRenderer> _byLayer, _byDistance;
    private ShadowPicture? _shadow;
    private Vector3 _eye;

    public SceneDrawer(ISceneGuests guests)
    {
        _guests = guests;
        _presenter = new(_brush);
        _byLayer = static (a, b) => a.Layer.CompareTo(b.Layer);
        _byDistance = (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
            : Vector3.DistanceSquared(b.Object.WorldPosition, _eye).CompareTo(Vector3.DistanceSquared(a.Object.WorldPosition, _eye));
    }

    public void Prepare(Host host)
    {
        var view = host.System<ViewSystem>();
        _quality.Watch(view);
        _brush.BeginPicture();
        while (view.Requests.TryDequeue(out var request)) Take(request, view);
        if (view.MainCamera is { } camera) Look(view, camera);
    }

    /// <summary>Finds out what a camera sees, and what falls into shadow there.</summary>
    private void Look(ViewSystem view, Camera camera)
    {
        _eye = camera.Eye;
        _solid.Clear();
        _clear.Clear();
        for (int i = 0; i < view.Renderers.Count; i++)
        {
            var renderer = view.Renderers[i];
            if ((camera.Layers & 1 << renderer.Object.Layer) == 0) continue;
            renderer.BeforeDrawing(camera);
            if (renderer.Instances > 0) (renderer.Material.Blend == Blend.Solid ? _solid : _clear).Add(renderer);
        }
        _solid.Sort(_byLayer);
        _clear.Sort(_byDistance);
        if (view.Sun is { } sun) DrawShadows(view, sun);
    }

    private void DrawShadows(ViewSystem view, Sun sun)
    {
        _shadow ??= new();
        _shadow.Begin(sun);
        foreach (var renderer in _solid)
        {
            if (renderer.Material.Shadow is { } shader) _brush.DrawShadow(renderer, shader, view, _shadow.Matrix);
        }
        Finish();
        ShadowPicture.End();
    }

    public void Draw(Host host)
    {
        var view = host.System<ViewSystem>();
        if (view.MainCamera is not { } camera) return;
        _presenter.Begin(view, camera);
        DrawSeen(view, camera, host);
        _presenter.End(view, camera);
        Finish();
    }

    private void DrawSeen(ViewSystem view, Camera camera, Host? host)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        var matrix = camera.ViewProjection;
        foreach (var renderer in _solid) _brush.Draw(renderer, view, camera, matrix, _shadow);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        if (host != null) _guests.BeginScene(host, camera);
        foreach (var renderer in _clear)
        {
            if (host != null) _guests.DrawBeyond(camera, Vector3.Dot(renderer.Object.WorldPosition - camera.Eye, camera.Object.Forward));
            Rlgl.SetBlendMode(renderer.Material.Blend == Blend.Glowing ? BlendMode.Additive : BlendMode.AlphaPremultiply);
            _brush.Draw(renderer, view, camera, matrix, _shadow);
        }
        if (host != null) _guests.DrawBeyond(camera, 0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Leaves everything as the window library expects it.</summary>
    private static void Finish()
    {
        Rlgl.EnableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
    }

    // ---- Pictures of their own -------------------------------------------------------------------------------------

    private void Take(PictureRequest request, ViewSystem view)
    {
        var (camera, quality) = (request.Camera, view.Quality);
        if (camera.IsDestroyed) return;
        (camera.Aspect, view.Quality) = (request.Width / (float)request.Height, Quality.High);
        Look(view, camera);
        using var frame = new FramePicture(request.Width * SmallCopy.Scale, request.Height * SmallCopy.Scale);
        frame.Begin();
        DrawSeen(view, camera, host: null);
        Finish();
        FramePicture.End();
        (camera.Aspect, view.Quality) = (0, quality);
        request.Done(SmallCopy.Of(frame));
    }

    public void Tell(IDictionary<string, object> figures)
    {
        figures["drawCalls"] = _brush.Calls;
        figures["triangles"] = _brush.Triangles;
    }

    public void Dispose() => _presenter.Dispose();
}
