using System.Text;

namespace Vantrel.Engine;

/// <summary>The read-only files that ship with the game.</summary>
public static class Content
{
    private static readonly Lazy<string> s_folder = new(FindFolder);

    public static string Folder => s_folder.Value;

    public static bool Exists(string path) => File.Exists(PathOf(path));

    /// <summary>Opens a file by its path below content/. If it is missing, throws an exception that names it.</summary>
    public static Stream Open(string path)
    {
        string file = PathOf(path);
        return File.Exists(file) ? File.OpenRead(file) : throw new ContentException(path, "is missing.");
    }

    public static byte[] ReadBytes(string path)
    {
        using var stream = Open(path);
        byte[] bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    public static string ReadText(string path) => Encoding.UTF8.GetString(ReadBytes(path)).TrimStart('\uFEFF');

    /// <summary>Reads a file and names it if its content turns out to be invalid.</summary>
    public static T Read<T>(string path, Func<string, T> parse)
    {
        string text = ReadText(path);
        try
        {
            return parse(text);
        }
        catch (Exception fault)
        {
            throw new ContentException(path, $"is damaged: {fault.Message}", fault);
        }
    }

    /// <summary>The files in a folder, sorted by name.</summary>
    public static IEnumerable<string> Files(string folder, string pattern) =>
        (Directory.Exists(PathOf(folder))
            ? Directory.GetFiles(PathOf(folder), pattern)
            : throw new ContentException(folder, "is missing.")).Order(StringComparer.Ordinal)
            .Select(file => Path.Combine(folder, Path.GetFileName(file)));

    private static string PathOf(string path) => Path.Combine(Folder, path);

    /// <summary>Next to the program when installed, in a parent folder when running from a build.</summary>
    private static string FindFolder()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            string folder = Path.Combine(at.FullName, "content");
            if (Directory.Exists(folder)) return folder;
        }
        throw new ContentException("", "is missing.");
    }
}
