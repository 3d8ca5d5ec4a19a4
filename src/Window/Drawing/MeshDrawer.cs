/*
 * Draws a renderer or a batch of them, either with light or into a shadow map, and keeps the
 * programs, textures and meshes for it. BeginFrame has to come first in a frame: it resets the
 * statistics and frees what is no longer used. Draw and DrawShadow choose a program and set the
 * values of their pass, then share the private Draw, which adds transforms and material values and
 * issues the call. The transforms of a batch must already be in Objects by then.
 */
using System.Numerics;
using Raylib_cs;
using Vantrel.Engine.View;
using Mesh = Vantrel.Engine.View.Mesh;

namespace Vantrel.Window;

/// <summary>Draws the objects of a scene with the values that their shaders need.</summary>
internal sealed class MeshDrawer
{
    /// <summary>
    /// SetLight takes one name per lamp, so there must be at least LampShadowMap.MaxCount of them.
    /// </summary>
    private static readonly string[] s_lampMatrices = ["lampMatrix0", "lampMatrix1", "lampMatrix2"];

    /// <summary>
    /// The quality is part of the key, so changing it creates further programs and keeps the
    /// earlier ones.
    /// </summary>
    private readonly Dictionary<(string, string, Quality, bool), ShaderProgram> _programs = [];
    private readonly Dictionary<string, bool> _takesMany = [];
    private readonly TextureStore _textures = new();
    private readonly MeshStore _meshes = new();

    public TransformTexture Objects { get; } = new();
    public int Calls { get; private set; }
    public long Triangles { get; private set; }

    public void BeginFrame(Quality quality)
    {
        _textures.BlendsMipmaps = quality > Quality.Low;
        Calls = 0;
        Triangles = 0;
        _textures.FreeUnused();
        _meshes.FreeUnused();
    }

    /// <summary>
    /// Creates a program at its first use and returns the same one from then on. With many, it is
    /// the variant for batches, which gets its transforms from a texture instead of the value
    /// "object".
    /// </summary>
    public ShaderProgram Program(string vertex, string fragment, Quality quality, bool many = false)
    {
        var key = (vertex, fragment, quality, many);
        if (!_programs.TryGetValue(key, out var program)) _programs[key] = program = new(vertex, fragment, quality, many);
        return program;
    }

    /// <summary>Whether only the position of the renderer is specific to it, so that it can be drawn together with others like it.</summary>
    public bool CanJoin(MeshRenderer renderer)
    {
        // A batch is drawn with the values of a single renderer, so values of its own would apply
        // to all the others. It also needs the instance count for its objects, which leaves none
        // for a renderer that repeats itself.
        if (renderer.Instances != 1 || renderer.Values.Count > 0) return false;
        string shader = renderer.Material.Vertex;
        if (!_takesMany.TryGetValue(shader, out bool takesMany)) _takesMany[shader] = takesMany = ShaderSource.TakesMany(shader);
        return takesMany;
    }

    public void Draw(MeshRenderer renderer, DrawBatch batch, ViewSystem view, Camera camera, in Matrix4x4 matrix, ShadowMap? shadow, LampShadowMap? lamps)
    {
        var material = renderer.Material;
        var program = Program(material.Vertex, material.Fragment, view.Quality, batch.Count > 1);
        program.Use();
        program.Set("viewProjection", matrix);
        program.Set("eye", camera.Eye);
        program.Set("right", camera.Object.Right);
        if (view.Sun is { } sun && shadow != null) SetLight(program, sun, shadow, lamps);
        // Culling stays as the previous object left it, so both cases have to set it.
        if (material.TwoSided) Rlgl.DisableBackfaceCulling();
        else Rlgl.EnableBackfaceCulling();
        Draw(renderer, renderer.ShadowMesh ?? renderer.Mesh, batch, program, view, material.Fragment);
    }

    private void SetLight(ShaderProgram program, Sun sun, ShadowMap shadow, LampShadowMap? lamps)
    {
        program.Set("sunDirection", -sun.Object.Forward);
        program.Set("sunLight", sun.Light);
        program.Set("skyLight", sun.Sky);
        program.Set("groundLight", sun.Ground);
        program.Set("hazeLight", sun.Haze);
        program.Set("hazeReach", sun.HazeReach);
        program.Set("sunMatrix", shadow.Matrix);
        program.SetTexture("shadowDepth", shadow.Depth);
        program.SetTexture("shadowCover", shadow.Cover);
        // A program keeps its values between draws, so the zero has to be written too; otherwise
        // the size from an earlier sun would remain.
        program.Set("sunReachSize", sun.Reach == null ? Vector2.Zero : sun.ReachSize);
        if (sun.Reach != null) program.SetTexture("sunReach", _textures.IdOf(sun.Reach));
        program.Set("lampCount", lamps?.Count ?? 0);
        if (lamps is not { Count: > 0 }) return;
        program.SetTexture("lampCover", lamps.Cover);
        // Matrices from Count on may be left from an earlier frame; lampCount tells how many are
        // current.
        for (int i = 0; i < LampShadowMap.MaxCount; i++) program.Set(s_lampMatrices[i], lamps.Matrices[i]);
    }

    /// <summary>
    /// Sets neither light nor culling, so culling remains as the caller has left it.
    /// </summary>
    public void DrawShadow(MeshRenderer renderer, DrawBatch batch, string shader, ViewSystem view, in Matrix4x4 matrix)
    {
        var program = Program(shader, "View/shadow", view.Quality, batch.Count > 1);
        program.Use();
        program.Set("viewProjection", matrix);
        Draw(renderer, renderer.ShadowMesh ?? renderer.Mesh, batch, program, view, "shadows");
    }

    private void Draw(MeshRenderer renderer, Mesh mesh, DrawBatch batch, ShaderProgram program, ViewSystem view, string pass)
    {
        int instances = renderer.Instances;
        if (batch.Count > 1)
        {
            program.SetTexture("objects", _textures.IdOf(Objects.Texture));
            program.Set("firstObject", batch.FirstObject);
            instances = batch.Count;
        }
        else
        {
            program.Set("object", renderer.Object.World);
        }
        // From general to specific: where names coincide, the material replaces a shared value,
        // and the renderer replaces both.
        program.Set(view.Shared, _textures);
        program.Set(renderer.Material.Values, _textures);
        program.Set(renderer.Values, _textures);
        // Only the draw call itself is enclosed, so that its pixels are counted for this pass.
        PixelCounter.Begin();
        _meshes.Draw(mesh, instances);
        PixelCounter.End(pass);
        Calls++;
        // Widened before multiplying: 5,000 triangles in 500,000 instances are 2.5 billion, too
        // many for an int.
        Triangles += (long)mesh.Triangles * instances;
    }
}
