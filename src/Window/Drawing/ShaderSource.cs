using System.Text;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Reads shaders with the files that they include: from their own folder first, then from that of all shaders.</summary>
internal static class ShaderSource
{
    private const string Root = "Shaders/";

    public static string Read(string file)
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
