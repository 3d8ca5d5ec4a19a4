/*
 * Reads text files from one folder and serves them as plain lines, as rows of columns or as rows
 * grouped by heading. Rows and Parts both build on Lines, which drops empty lines and comments.
 * Lines are read as the caller goes through the result, not all at once.
 */
using System.Text.RegularExpressions;
using Vantrel.Engine;

namespace Vantrel.ContentMaker;

/// <summary>Reads the hand-written lists. Lines starting with "#" are comments, "=" starts a section, "|" separates columns.</summary>
internal sealed partial class WordLists
{
    private static readonly string s_folder = Path.Combine(Content.Folder, "..", "tools", "Content", "Lists");

    private readonly Dictionary<string, string> _colors;

    public WordLists()
    {
        _colors = Lines("colours").Select(line => line.Split(' ')).ToDictionary(words => words[0], words => words[1]);
    }

    public IEnumerable<string> Lines(string list) => File.ReadLines(Path.Combine(s_folder, list + ".txt")).Where(line => line.Length > 0 && line[0] != '#');

    public IEnumerable<string[]> Rows(string list) => Lines(list).Where(line => line[0] != '=').Select(Columns);

    /// <summary>The rows below each heading.</summary>
    public IEnumerable<(string Heading, string[][] Rows)> Parts(string list)
    {
        string heading = "";
        var rows = new List<string[]>();
        // The added heading flushes the last part. A heading without rows yields nothing.
        foreach (string line in Lines(list).Append("="))
        {
            if (line[0] != '=') { rows.Add(Columns(line)); continue; }
            // The rows are copied, because the list is cleared for the next heading.
            if (rows.Count > 0) yield return (heading, [.. rows]);
            heading = line[1..].Trim();
            rows.Clear();
        }
    }

    /// <summary>Replaces colour names with the colours themselves.</summary>
    public string Colored(string words) => Word().Replace(words, word => _colors.GetValueOrDefault(word.Value, word.Value));

    private static string[] Columns(string line) => line.Split('|', StringSplitOptions.TrimEntries);

    /// <summary>
    /// Matches whole lower-case words, so colours written in capitals, such as #C6F135, stay as
    /// they are.
    /// </summary>
    [GeneratedRegex(@"\b[a-z]+\b")]
    private static partial Regex Word();
}
