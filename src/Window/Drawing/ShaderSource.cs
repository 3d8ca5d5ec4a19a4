using System.Text;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Reads shaders with the files they include: from their own folder first, then from the common shader folder.</summary>
internal static class ShaderSource
{
    private const string Root = "Shaders/";

    private const string OneObject = "uniform mat4 object;";

    // The same for many objects in one call: each instance looks up its own transform in a data texture.
    private const string ManyObjects = """
        uniform sampler2D objects;
        uniform int firstObject;
        mat4 objectOfInstance()
        {
            int i = (firstObject + gl_InstanceID) * 4;
            ivec2 at = ivec2(i % 1024, i / 1024);
            return mat4(
                texelFetch(objects, at, 0), texelFetch(objects, at + ivec2(1, 0), 0),
                texelFetch(objects, at + ivec2(2, 0), 0), texelFetch(objects, at + ivec2(3, 0), 0));
        }
        #define object objectOfInstance()
        """;

    /// <summary>Whether the shader can draw many objects in one call.</summary>
    public static bool TakesMany(string vertex) => Content.Exists(Root + vertex + ".vs") && Read(vertex + ".vs").Contains(OneObject);

    /// <summary>A complete shader. Its first line contains the version, followed by the quality.</summary>
    public static string Read(string file, Quality quality, bool many)
    {
        string text = Read(file);
        // A file that was cut would not compile either, but that could also be the driver's fault.
        if (!text.Contains("void main()") || text.Count('{') != text.Count('}')) throw new ContentException(Root + file, "is damaged.");
        if (many) text = text.Replace(OneObject, ManyObjects);
        int second = text.IndexOf('\n') + 1;
        return $"{text[..second]}#define QUALITY {(int)quality}\n{text[second..]}";
    }

    private static string Read(string file)
    {
        string folder = file.Contains('/') ? file[..(file.LastIndexOf('/') + 1)] : "";
        var text = new StringBuilder();
        foreach (string line in Content.ReadText(Root + file).Split('\n'))
        {
            if (!line.StartsWith("#include ", StringComparison.Ordinal))
            {
                text.Append(line).Append('\n');
                continue;
            }
            string name = line[9..].Trim().Trim('"');
            text.Append(Read(Content.Exists(Root + folder + name) ? folder + name : name));
        }
        return text.ToString();
    }
}
