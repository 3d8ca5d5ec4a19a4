using System.Text;

namespace Vantrel.Engine;

/// <summary>The read-only files that the game brings along.</summary>
public static class Content
{
    private static readonly Lazy<string> s_folder = new(FindFolder);

    public static string Folder => s_folder.Value;

    public static bool Exists(string path) => File.Exists(PathOf(path));

    /// <summary>Opens a file by its path below content/. Throws a message that names it where it is missing.</summary>
    public static Stream Open(string path)
    {
        string file = PathOf(path);
        return File.Exists(file) ? File.OpenRead(file) : throw new FileNotFoundException($"The game's file \"content/{path}\" is missing.", path);
    }

    public static byte[] ReadBytes(string path)
    {
        using var stream = Open(path);
        byte[] bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static string ReadText(string path) => Encoding.UTF8.GetString(ReadBytes(path)).TrimStart('\uFEFF');

    /// <summary>The files of a folder, by name.</summary>
    public static IEnumerable<string> Files(string folder, string pattern) =>
        Directory.GetFiles(PathOf(folder), pattern).Order(StringComparer.Ordinal).Select(file => Path.Combine(folder, Path.GetFileName(file)));

    private static string PathOf(string path) => Path.Combine(Folder, path);

    /// <summary>Beside the program where it is installed, above it where it is being built.</summary>
    private static string FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string folder = Path.Combine(at.FullName, "content");
            if (Directory.Exists(folder)) return folder;
        }
        throw new DirectoryNotFoundException("The game's folder \"content\" is missing.");
    }
}
