using System.Diagnostics;
using System.Numerics;
using System.Runtime.CompilerServices;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Draws everything that is visible to a host's cameras.</summary>
internal sealed class SceneDrawer : IDrawer
{
    private readonly ISceneGuests _guests;
    private readonly SceneBrush _brush = new();
    private readonly Presenter _presenter;
    private readonly QualityChooser _quality = new();
    private readonly List<MeshRenderer> _solid = [], _clear = [];
    private readonly List<SceneRun> _runs = [];
    private readonly Comparison<MeshRenderer> _byLayer, _byDistance;
    private ShadowPicture? _shadow;
    private LampShadows? _lamps;
    private Vector3 _eye;
    private double _looking;

    public SceneDrawer(ISceneGuests guests)
    {
        _guests = guests;
        _presenter = new(_brush);
        _byLayer = static (a, b) =>
        {
            int order = a.Layer.CompareTo(b.Layer);
            if (order == 0) order = RuntimeHelpers.GetHashCode(a.Material).CompareTo(RuntimeHelpers.GetHashCode(b.Material));
            return order != 0 ? order : RuntimeHelpers.GetHashCode(a.Mesh).CompareTo(RuntimeHelpers.GetHashCode(b.Mesh));
        };
        _byDistance = (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
            : Vector3.DistanceSquared(b.Object.WorldPosition, _eye).CompareTo(Vector3.DistanceSquared(a.Object.WorldPosition, _eye));
    }

    public void Prepare(Host host)
    {
        var view = host.System<ViewSystem>();
        _quality.Watch(view);
        _brush.BeginPicture(view.Quality);
        while (view.Requests.TryDequeue(out var request)) Take(request, view);
        if (view.MainCamera is not { } camera) return;
        long began = Stopwatch.GetTimestamp();
        Look(view, camera);
        _looking = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        if (view.Sun is { } sun) DrawShadows(view, sun);
    }

    /// <summary>Determines what is visible to a camera, and in which order it is drawn.</summary>
    private void Look(ViewSystem view, Camera camera)
    {
        _eye = camera.Eye;
        Forget();
        for (int i = 0; i < view.Renderers.Count; i++)
        {
            var renderer = view.Renderers[i];
            if ((camera.Layers & 1 << renderer.Object.Layer) == 0) continue;
            if (renderer.Prepare(camera)) (renderer.Material.Blend == Blend.Solid ? _solid : _clear).Add(renderer);
        }
        _solid.Sort(_byLayer);
        _clear.Sort(_byDistance);
        Join();
    }

    /// <summary>Combines neighbours that only differ in their positions into one run.</summary>
    private void Join()
    {
        _brush.Objects.Clear();
        for (int first = 0, next; first < _solid.Count; first = next)
        {
            var renderer = _solid[first];
            next = first + 1;
            bool canJoin = _brush.CanJoin(renderer);
            while (canJoin && next < _solid.Count && _solid[next].Mesh == renderer.Mesh
                && _solid[next].Material == renderer.Material && _brush.CanJoin(_solid[next]))
            {
                next++;
            }
            int place = 0;
            if (next - first > 1)
            {
                place = _brush.Objects.Add(renderer.Object.World);
                for (int i = first + 1; i < next; i++) _brush.Objects.Add(_solid[i].Object.World);
            }
            _runs.Add(new(first, next - first, place));
        }
        _brush.Objects.Finish();
    }

    private void DrawShadows(ViewSystem view, Sun sun)
    {
        _shadow ??= new();
        _shadow.Begin(sun);
        DrawCasters(view, _shadow.Matrix);
        FramePicture.End();
        if (sun.Others.Count > 0 || _lamps != null)
        {
            _lamps ??= new();
            _lamps.Begin(view.Quality > Quality.Low ? sun.Others.Count : 0);
            for (int i = 0; i < _lamps.Count; i++) DrawCasters(view, _lamps.LookFrom(sun, i));
            _lamps.End();
        }
        Finish();
    }

    private void DrawCasters(ViewSystem view, Matrix4x4 matrix)
    {
        foreach (var run in _runs)
        {
            var renderer = _solid[run.First];
            if (renderer.Material.Shadow is { } shader) _brush.DrawShadow(renderer, run, shader, view, matrix);
        }
    }

    public void Draw(Host host)
    {
        var view = host.System<ViewSystem>();
        if (view.MainCamera is not { } camera) return;
        _presenter.Begin(view, camera);
        DrawSeen(view, camera, host);
        _presenter.End(view, camera);
        Finish();
        // Otherwise they would keep a destroyed scene in memory until a camera sees another one.
        Forget();
    }

    private void Forget()
    {
        _solid.Clear();
        _clear.Clear();
        _runs.Clear();
    }

    private void DrawSeen(ViewSystem view, Camera camera, Host? host)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        var matrix = camera.ViewProjection;
        foreach (var run in _runs) _brush.Draw(_solid[run.First], run, view, camera, matrix, _shadow, _lamps);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        if (host != null) _guests.BeginScene(host, camera);
        foreach (var renderer in _clear)
        {
            if (host != null) _guests.DrawBeyond(camera, Vector3.Dot(renderer.Object.WorldPosition - camera.Eye, camera.Object.Forward));
            Rlgl.SetBlendMode(renderer.Material.Blend == Blend.Glowing ? BlendMode.Additive : BlendMode.AlphaPremultiply);
            _brush.Draw(renderer, default, view, camera, matrix, _shadow, _lamps);
        }
        if (host != null) _guests.DrawBeyond(camera, 0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Restores the state that the window library expects.</summary>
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

    // ---- Requested images ------------------------------------------------------------------------------------------

    private void Take(PictureRequest request, ViewSystem view)
    {
        var (camera, quality) = (request.Camera, view.Quality);
        if (camera.IsDestroyed) return;
        (camera.Aspect, view.Quality) = (request.Width / (float)request.Height, Quality.High);
        Look(view, camera);
        if (view.Sun is { } sun) DrawShadows(view, sun);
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
        figures["sortMs"] = Math.Round(_looking, 3);
    }

    public void Dispose() => _presenter.Dispose();
}
