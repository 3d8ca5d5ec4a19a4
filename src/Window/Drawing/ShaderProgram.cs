/*
 * Compiles a vertex and a fragment shader into one program and passes values to its uniforms. The
 * constructor falls back to the plain shader if the wanted pair can't be read or compiled. For
 * each draw, Use comes first and the setters after it, because uniforms go to the bound program
 * and texture slots are counted from Use. Names that the shader doesn't have are skipped without a
 * message, so callers can offer more values than it takes.
 */
using System.Numerics;
using System.Text;
using Raylib_cs;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>A compiled shader. If the graphics driver rejects it, this is logged once and a plain one is used instead.</summary>
internal sealed unsafe class ShaderProgram
{
    private const string Plain = "View/plain";

    private static readonly HashSet<string> s_reported = [];

    private readonly uint _id;
    /// <summary>
    /// Uniform locations by name. A missing uniform is kept as -1, so it is looked up only once
    /// too.
    /// </summary>
    private readonly Dictionary<string, int> _places = [];
    private int _nextSlot;

    public ShaderProgram(string vertex, string fragment, Quality quality, bool many)
    {
        _id = Compile(vertex, fragment, quality, many);
        if (_id == 0) _id = Compile(Plain, Plain, quality, many);
    }

    private static uint Compile(string vertex, string fragment, Quality quality, bool many)
    {
        try
        {
            // Only the vertex text gets the lookup for many objects, since gl_InstanceID does not
            // exist in fragment shaders.
            string vertexText = ShaderSource.Read(vertex + ".vs", quality, many), fragmentText = ShaderSource.Read(fragment + ".fs", quality, many: false);
            uint id = Raylib.LoadShaderFromMemory(vertexText, fragmentText).Id;
            // When compiling fails, raylib may hand back its default shader, so an id other than 0
            // is not yet a success.
            if (id != 0 && id != Rlgl.GetShaderIdDefault()) return id;
            Report($"The shader \"{vertex}\" with \"{fragment}\" does not compile.");
        }
        catch (ContentException broken)
        {
            Report(broken.Message, broken);
        }
        return 0;
    }

    private static void Report(string text, ContentException? broken = null)
    {
        // Add returns false for a text that was seen before. The set is shared by all programs and
        // the compile message doesn't name the quality, so a pair that fails at two qualities is
        // logged once.
        if (s_reported.Add(text)) Log.Error(text, broken);
    }

    public void Use()
    {
        Rlgl.EnableShader(_id);
        _nextSlot = 0;
    }

    private int Location(string name)
    {
        if (_places.TryGetValue(name, out int place)) return place;
        // OpenGL expects a name that ends with a zero byte.
        byte[] bytes = Encoding.ASCII.GetBytes(name + "\0");
        fixed (byte* p = bytes) place = Rlgl.GetLocationUniform(_id, (sbyte*)p);
        return _places[name] = place;
    }

    /// <summary>The shader sees "matrix * vector".</summary>
    public void Set(string name, in Matrix4x4 value)
    {
        int place = Location(name);
        // System.Numerics keeps the translation in the fourth row; transposing moves it to the
        // fourth column, where a shader that multiplies column vectors needs it.
        if (place >= 0) Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value));
    }

    public void Set(string name, float value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Float, 1);
    }

    public void Set(string name, int value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Int, 1);
    }

    public void Set(string name, Vector2 value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec2, 1);
    }

    public void Set(string name, Vector3 value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec3, 1);
    }

    public void Set(string name, Vector4 value)
    {
        int place = Location(name);
        if (place >= 0) Rlgl.SetUniform(place, &value, (int)ShaderUniformDataType.Vec4, 1);
    }

    public void SetTexture(string name, uint texture)
    {
        int place = Location(name);
        if (place < 0) return;
        // Taken only after the location check, so a texture the shader ignores uses up no slot.
        // Slots 0 to 14 are free for this; a sixteenth texture would share slot 15 with the
        // loading in TextureStore.
        int slot = _nextSlot++;
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.SetUniform(place, &slot, (int)ShaderUniformDataType.Int, 1);
    }

    public void Set(ShaderValues values, TextureStore textures)
    {
        for (int i = 0; i < values.Count; i++)
        {
            var value = values[i];
            int place = Location(value.Name);
            if (place < 0) continue;
            var vector = value.Vector;
            switch (value.Kind)
            {
                // X, Y, Z and W lie in this order in memory, so a pointer to the whole vector also
                // serves the kinds with fewer components.
                case ShaderValues.Kind.Float: Rlgl.SetUniform(place, &vector, (int)ShaderUniformDataType.Float, 1); break;
                case ShaderValues.Kind.Vector2: Rlgl.SetUniform(place, &vector, (int)ShaderUniformDataType.Vec2, 1); break;
                case ShaderValues.Kind.Vector3: Rlgl.SetUniform(place, &vector, (int)ShaderUniformDataType.Vec3, 1); break;
                case ShaderValues.Kind.Vector4: Rlgl.SetUniform(place, &vector, (int)ShaderUniformDataType.Vec4, 1); break;
                case ShaderValues.Kind.Int:
                    // Whole numbers travel as a float in X, which is exact up to 16,777,216; the
                    // cast cuts off any fraction.
                    int whole = (int)vector.X;
                    Rlgl.SetUniform(place, &whole, (int)ShaderUniformDataType.Int, 1);
                    break;
                case ShaderValues.Kind.Matrix: Rlgl.SetUniformMatrix(place, Matrix4x4.Transpose(value.Matrix)); break;
                // IdOf may switch the active slot to load the image, but it runs before SetTexture
                // chooses its own.
                case ShaderValues.Kind.Texture: SetTexture(value.Name, textures.IdOf(value.Texture!)); break;
            }
        }
    }
}
