/*
 * Draws a host's scene in two steps. Prepare settles the quality, serves queued image requests,
 * then collects, sorts and batches what the main camera sees and draws the shadow maps. Draw
 * paints those lists through the presenter and empties them, so it needs a Prepare before it.
 * Requested images pass through the same lists and shadow maps, which is why they are finished
 * before the main camera's turn. Batches hold indices into _opaque, so that list must not change
 * between MakeBatches and the last draw.
 */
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
    private readonly ISceneCanvases _canvases;
    private readonly MeshDrawer _meshes = new();
    private readonly Presenter _presenter;
    private readonly QualityChooser _quality = new();
    private readonly List<MeshRenderer> _opaque = [], _transparent = [];
    private readonly List<DrawBatch> _batches = [];
    private readonly Comparison<MeshRenderer> _byLayer, _byDistance;
    private ShadowMap? _shadow;
    private LampShadowMap? _lamps;
    /// <summary>
    /// Set by FindVisible before it sorts, because _byDistance reads it during the sort.
    /// </summary>
    private Vector3 _eye;
    /// <summary>
    /// Milliseconds of the main camera's last FindVisible, which covers the visibility checks and
    /// batching as well as the sorting.
    /// </summary>
    private double _sortTime;

    public SceneDrawer(ISceneCanvases canvases)
    {
        _canvases = canvases;
        _presenter = new(_meshes);
        // The hash codes only bring equal materials and meshes next to each other, so that
        // MakeBatches can join them; their order means nothing. Should two objects share a hash,
        // batches may be split but not mixed up, since MakeBatches compares the references.
        _byLayer = static (a, b) =>
        {
            int order = a.Layer.CompareTo(b.Layer);
            if (order == 0) order = RuntimeHelpers.GetHashCode(a.Material).CompareTo(RuntimeHelpers.GetHashCode(b.Material));
            return order != 0 ? order : RuntimeHelpers.GetHashCode(a.Mesh).CompareTo(RuntimeHelpers.GetHashCode(b.Mesh));
        };
        // Within a layer the farthest comes first, as blending needs: squared distances 100 and 25
        // are drawn in that order. Squares sort like the distances themselves and save the root.
        _byDistance = (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
            : Vector3.DistanceSquared(b.Object.WorldPosition, _eye).CompareTo(Vector3.DistanceSquared(a.Object.WorldPosition, _eye));
    }

    public void Prepare(Host host)
    {
        var view = host.System<ViewSystem>();
        _quality.Watch(view);
        _meshes.BeginFrame(view.Quality);
        while (view.Requests.TryDequeue(out var request)) Render(request, view);
        if (view.MainCamera is not { } camera) return;
        long began = Stopwatch.GetTimestamp();
        FindVisible(view, camera);
        _sortTime = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
        if (view.Sun is { } sun) DrawShadows(view, sun);
    }

    /// <summary>Determines what is visible to a camera, and in which order it is drawn.</summary>
    private void FindVisible(ViewSystem view, Camera camera)
    {
        _eye = camera.Eye;
        ClearVisible();
        for (int i = 0; i < view.Renderers.Count; i++)
        {
            var renderer = view.Renderers[i];
            // The shift binds tighter than the and: an object in layer 3 is seen only if the
            // camera's mask contains 8.
            if ((camera.Layers & 1 << renderer.Object.Layer) == 0) continue;
            if (renderer.Prepare(camera)) (renderer.Material.Blend == Blend.Solid ? _opaque : _transparent).Add(renderer);
        }
        _opaque.Sort(_byLayer);
        _transparent.Sort(_byDistance);
        MakeBatches();
    }

    /// <summary>Combines neighbours that only differ in their positions into one batch.</summary>
    private void MakeBatches()
    {
        _meshes.Objects.Clear();
        // Each round takes one run of equal neighbours. With A, A, A, B, where the first three can
        // join, the batches start at 0 with 3 and at 3 with 1.
        for (int first = 0, next; first < _opaque.Count; first = next)
        {
            var renderer = _opaque[first];
            next = first + 1;
            bool canJoin = _meshes.CanJoin(renderer);
            while (canJoin && next < _opaque.Count && _opaque[next].Mesh == renderer.Mesh
                && _opaque[next].Material == renderer.Material && _meshes.CanJoin(_opaque[next]))
            {
                next++;
            }
            int place = 0;
            if (next - first > 1)
            {
                // Only the place of the first matrix is kept, so the others must follow directly
                // and in list order. A batch of one adds no matrix.
                place = _meshes.Objects.Add(renderer.Object.World);
                for (int i = first + 1; i < next; i++) _meshes.Objects.Add(_opaque[i].Object.World);
            }
            _batches.Add(new(first, next - first, place));
        }
        _meshes.Objects.Finish();
    }

    private void DrawShadows(ViewSystem view, Sun sun)
    {
        _shadow ??= new();
        _shadow.Begin(sun);
        DrawCasters(view, _shadow.Matrix);
        // Begin left the shadow map bound, and this static call unbinds whichever target is
        // active.
        RenderTarget.End();
        if (sun.Others.Count > 0 || _lamps != null)
        {
            _lamps ??= new();
            // Once the lamp map exists it is begun every time, with 0 when the other lights are
            // gone or the quality is low.
            _lamps.Begin(view.Quality > Quality.Low ? sun.Others.Count : 0);
            for (int i = 0; i < _lamps.Count; i++) DrawCasters(view, _lamps.LookFrom(sun, i));
            _lamps.End();
        }
        RestoreState();
    }

    private void DrawCasters(ViewSystem view, Matrix4x4 matrix)
    {
        foreach (var batch in _batches)
        {
            // Casters come from the opaque batches of the last FindVisible, so transparent things
            // throw no shadow. The first renderer's material stands for its whole batch, whose
            // members share it.
            var renderer = _opaque[batch.First];
            if (renderer.Material.Shadow is { } shader) _meshes.DrawShadow(renderer, batch, shader, view, matrix);
        }
    }

    public void Draw(Host host)
    {
        var view = host.System<ViewSystem>();
        if (view.MainCamera is not { } camera) return;
        _presenter.Begin(view, camera);
        DrawSeen(view, camera, host);
        _presenter.End(view, camera);
        RestoreState();
        // Otherwise they would keep a destroyed scene in memory until a camera sees another one.
        ClearVisible();
    }

    private void ClearVisible()
    {
        _opaque.Clear();
        _transparent.Clear();
        _batches.Clear();
    }

    private void DrawSeen(ViewSystem view, Camera camera, Host? host)
    {
        // Flushes raylib's own batch before the state changes, or its shapes would be drawn with
        // the scene's settings.
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        var matrix = camera.ViewProjection;
        foreach (var batch in _batches) _meshes.Draw(_opaque[batch.First], batch, view, camera, matrix, _shadow, _lamps);
        Rlgl.EnableColorBlend();
        // Transparent things are still tested against the depth of the opaque ones but leave none
        // themselves, so they don't cut each other off.
        Rlgl.DisableDepthMask();
        if (host != null) _canvases.BeginScene(host, camera);
        foreach (var renderer in _transparent)
        {
            // The dot product is the depth along the view direction, not the straight distance: 10
            // ahead and 3 aside gives 10.
            if (host != null) _canvases.DrawBeyond(camera, Vector3.Dot(renderer.Object.WorldPosition - camera.Eye, camera.Object.Forward));
            Rlgl.SetBlendMode(renderer.Material.Blend == Blend.Glowing ? BlendMode.Additive : BlendMode.AlphaPremultiply);
            // Transparent renderers are not joined, so an empty batch goes with each.
            _meshes.Draw(renderer, default, view, camera, matrix, _shadow, _lamps);
        }
        if (host != null) _canvases.DrawBeyond(camera, 0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>Restores the state that the window library expects.</summary>
    private static void RestoreState()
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

    private void Render(RenderRequest request, ViewSystem view)
    {
        // Images are drawn at high quality whatever the view uses, so its quality is remembered
        // here and put back before Done runs.
        var (camera, quality) = (request.Camera, view.Quality);
        // The camera may have gone while the request was queued; the request is then dropped
        // without a call to Done.
        if (camera.IsDestroyed) return;
        (camera.Aspect, view.Quality) = (request.Width / (float)request.Height, Quality.High);
        FindVisible(view, camera);
        // Has to come before the frame begins, because DrawShadows ends by binding the window
        // again.
        if (view.Sun is { } sun) DrawShadows(view, sun);
        // Drawn larger by Scale in both directions, then reduced by the Downsampler. The target is
        // freed only when the method returns, after its pixels were read.
        using var frame = new RenderTarget(request.Width * Downsampler.Scale, request.Height * Downsampler.Scale);
        frame.Begin();
        DrawSeen(view, camera, host: null);
        RestoreState();
        RenderTarget.End();
        (camera.Aspect, view.Quality) = (0, quality);
        request.Done(Downsampler.Of(frame));
    }

    public void AddStatistics(IDictionary<string, object> figures)
    {
        figures["drawCalls"] = _meshes.Calls;
        figures["triangles"] = _meshes.Triangles;
        figures["sortMs"] = Math.Round(_sortTime, 3);
    }

    public void Dispose() => _presenter.Dispose();
}
