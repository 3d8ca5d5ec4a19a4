/*
 * Draws one mesh renderer at a time, for the picture or for a shadow, and counts calls and
 * triangles. BeginPicture starts the counts again, so it belongs before the first draw of a
 * picture. The public draw methods take a program from the cache, bind it and set the values of
 * their pass; both end in the private Draw, which adds the object's values and issues the mesh.
 */
using System.Numerics;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Draws single things of a scene with the values that their shaders ask for.</summary>
internal sealed class SceneBrush
{
    private readonly Dictionary<(string, string, Quality), ShaderProgram> _programs = [];
    private readonly PictureStore _pictures = new();
    private readonly MeshStore _meshes = new();

    public int Calls { get; private set; }
    public long Triangles { get; private set; }

    public void BeginPicture()
    {
        Calls = 0;
        Triangles = 0;
        PictureStore.FreeLeft();
        MeshStore.FreeLeft();
    }

    public ShaderProgram Program(string vertex, string fragment, Quality quality)
    {
        // Quality belongs to the key because it is compiled into the shader text as a define.
        if (!_programs.TryGetValue((vertex, fragment, quality), out var program)) _programs[(vertex, fragment, quality)] = program = new(vertex, fragment, quality);
        return program;
    }

    public void Draw(MeshRenderer renderer, ViewSystem view, Camera camera, in Matrix4x4 matrix, ShadowPicture? shadow)
    {
        var material = renderer.Material;
        var program = Program(material.Vertex, material.Fragment, view.Quality);
        program.Use();
        program.Set("viewProjection", matrix);
        program.Set("eye", camera.Eye);
        program.Set("right", camera.Object.Right);
        if (view.Sun is { } sun && shadow != null)
        {
            // Forward points away from the sun, so the shader gets the direction towards the
            // light.
            program.Set("sunDirection", -sun.Object.Forward);
            program.Set("sunLight", sun.Light);
            program.Set("skyLight", sun.Sky);
            program.Set("groundLight", sun.Ground);
            program.Set("hazeLight", sun.Haze);
            program.Set("sunMatrix", shadow.Matrix);
            program.SetPicture("shadowDepth", shadow.Depth);
            program.SetPicture("shadowCover", shadow.Cover);
        }
        // Culling is global state that the previous renderer may have changed, so both cases set
        // it.
        if (material.TwoSided) Raylib_cs.Rlgl.DisableBackfaceCulling();
        else Raylib_cs.Rlgl.EnableBackfaceCulling();
        Draw(renderer, program, view);
    }

    public void DrawShadow(MeshRenderer renderer, string shader, ViewSystem view, in Matrix4x4 matrix)
    {
        var program = Program(shader, "View/shadow", view.Quality);
        program.Use();
        program.Set("viewProjection", matrix);
        Draw(renderer, program, view);
    }

    private void Draw(MeshRenderer renderer, ShaderProgram program, ViewSystem view)
    {
        program.Set("object", renderer.Object.World);
        // From general to specific: where names coincide, the material overrides the shared values
        // and the renderer overrides both.
        program.Set(view.Shared, _pictures);
        program.Set(renderer.Material.Values, _pictures);
        program.Set(renderer.Values, _pictures);
        _meshes.Draw(renderer.Mesh, renderer.Instances);
        Calls++;
        // The cast comes before the multiplication, which could overflow an int.
        Triangles += (long)renderer.Mesh.Triangles * renderer.Instances;
    }
}
