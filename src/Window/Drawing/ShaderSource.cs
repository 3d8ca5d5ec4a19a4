using System.Text;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Window;

/// <summary>Reads shaders with the files that they include: from their own folder first, then from that of all shaders.</summary>
internal static class ShaderSource
{
    private const string Root = "Shaders/";

    /// <summary>A whole shader. Its first line says the version, and the quality comes behind it.</summary>
    public static string Read(string file, Quality quality)
    {
        string text = Read(file);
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
