using System.Numerics;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Draws everything that a host's main camera sees.</summary>
internal sealed class SceneDrawer : IDrawer
{
    private const string ShadowPaint = "View/shadow";

    private readonly Dictionary<(string, string), ShaderProgram> _programs = [];
    private readonly ISceneGuests _guests;
    private readonly PictureStore _pictures = new();
    private readonly MeshStore _meshes = new();
    private readonly List<MeshRenderer> _solid = [], _clear = [];
    private readonly Comparison<MeshRenderer> _byLayer, _byDistance;
    private ShadowPicture? _shadow;
    private Vector3 _eye;
    private int _calls;
    private long _triangles;

    public SceneDrawer(ISceneGuests guests)
    {
        _guests = guests;
        _byLayer = static (a, b) => a.Layer.CompareTo(b.Layer);
        _byDistance = (a, b) => a.Layer != b.Layer ? a.Layer.CompareTo(b.Layer)
            : Vector3.DistanceSquared(b.Object.WorldPosition, _eye).CompareTo(Vector3.DistanceSquared(a.Object.WorldPosition, _eye));
    }

    public void Prepare(Host host)
    {
        _calls = 0;
        _triangles = 0;
        var view = host.System<ViewSystem>();
        if (view.MainCamera is not { } camera) return;
        PictureStore.FreeLeft();
        MeshStore.FreeLeft();
        Sort(view, camera);
        if (view.Sun is { } sun) DrawShadows(view, sun);
    }

    private void Sort(ViewSystem view, Camera camera)
    {
        _eye = camera.Eye;
        _solid.Clear();
        _clear.Clear();
        for (int i = 0; i < view.Renderers.Count; i++)
        {
            var renderer = view.Renderers[i];
            renderer.BeforeDrawing(camera);
            if (renderer.Instances > 0) (renderer.Material.Blend == Blend.Solid ? _solid : _clear).Add(renderer);
        }
        _solid.Sort(_byLayer);
        _clear.Sort(_byDistance);
    }

    private ShaderProgram Program(string vertex, string fragment)
    {
        if (!_programs.TryGetValue((vertex, fragment), out var program)) _programs[(vertex, fragment)] = program = new(vertex, fragment);
        return program;
    }

    // ---- Shadows ---------------------------------------------------------------------------------------------------

    private void DrawShadows(ViewSystem view, Sun sun)
    {
        _shadow ??= new();
        _shadow.Begin(sun);
        foreach (var renderer in _solid)
        {
            if (renderer.Material.Shadow is not { } shadow) continue;
            var program = Program(shadow, ShadowPaint);
            program.Use();
            program.Set("viewProjection", _shadow.Matrix);
            Draw(renderer, program, view);
        }
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        ShadowPicture.End();
    }

    // ---- The picture -----------------------------------------------------------------------------------------------

    public void Draw(Host host)
    {
        var view = host.System<ViewSystem>();
        if (view.MainCamera is not { } camera) return;
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableDepthTest();
        Rlgl.EnableDepthMask();
        Rlgl.DisableColorBlend();
        var matrix = camera.ViewProjection;
        foreach (var renderer in _solid) Draw(renderer, view, camera, matrix);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        _guests.BeginScene(host, camera);
        foreach (var renderer in _clear)
        {
            _guests.DrawBeyond(camera, Vector3.Dot(renderer.Object.WorldPosition - camera.Eye, camera.Object.Forward));
            Rlgl.SetBlendMode(renderer.Material.Blend == Blend.Glowing ? BlendMode.Additive : BlendMode.AlphaPremultiply);
            Draw(renderer, view, camera, matrix);
        }
        _guests.DrawBeyond(camera, 0);
        Rlgl.SetBlendMode(BlendMode.Alpha);
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableVertexArray();
        Rlgl.DisableShader();
        Rlgl.ActiveTextureSlot(0);
    }

    private void Draw(MeshRenderer renderer, ViewSystem view, Camera camera, in Matrix4x4 matrix)
    {
        var material = renderer.Material;
        var program = Program(material.Vertex, material.Fragment);
        program.Use();
        program.Set("viewProjection", matrix);
        program.Set("eye", camera.Eye);
        program.Set("right", camera.Object.Right);
        if (view.Sun is { } sun && _shadow != null)
        {
            program.Set("sunDirection", -sun.Object.Forward);
            program.Set("sunLight", sun.Light);
            program.Set("skyLight", sun.Sky);
            program.Set("groundLight", sun.Ground);
            program.Set("hazeLight", sun.Haze);
            program.Set("sunMatrix", _shadow.Matrix);
            program.SetPicture("shadowDepth", _shadow.Depth);
            program.SetPicture("shadowCover", _shadow.Cover);
        }
        if (material.TwoSided) Rlgl.DisableBackfaceCulling();
        else Rlgl.EnableBackfaceCulling();
        Draw(renderer, program, view);
    }

    private void Draw(MeshRenderer renderer, ShaderProgram program, ViewSystem view)
    {
        program.Set("object", renderer.Object.World);
        program.Set(view.Shared, _pictures);
        program.Set(renderer.Material.Values, _pictures);
        program.Set(renderer.Values, _pictures);
        _meshes.Draw(renderer.Mesh, renderer.Instances);
        _calls++;
        _triangles += (long)renderer.Mesh.Triangles * renderer.Instances;
    }

    public void Tell(IDictionary<string, object> figures)
    {
        figures["drawCalls"] = _calls;
        figures["triangles"] = _triangles;
    }

    public void Dispose() { }
}
