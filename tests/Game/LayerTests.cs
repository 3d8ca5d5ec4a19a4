using System.Reflection;
using System.Text.RegularExpressions;

namespace Vantrel.Kickvale.Tests;

/// <summary>Rules that keep the layers of the code apart.</summary>
public partial class LayerTests
{
    private static readonly string s_source = Path.Combine(Vantrel.Engine.Content.Folder, "..", "src");

    [Theory]
    [InlineData("Kickvale.Screens", "Kickvale.Window")]
    [InlineData("Kickvale.Screens", "Raylib-cs")]
    [InlineData("Kickvale.Engine", "Raylib-cs")]
    public void Dependencies_point_downwards(string from, string to) =>
        Assert.DoesNotContain(to, Assembly.Load(from).GetReferencedAssemblies().Select(a => a.Name));

    [Fact]
    public void The_game_reads_no_clock_and_rolls_no_dice_of_its_own() => Assert.Empty(FilesWith(ForeignClocks(), "Game"));

    /// <summary>They ask the current play scene, whatever it is, and leave it to the match what is shown.</summary>
    [Theory]
    [InlineData("Pitch")]
    [InlineData("Control")]
    [InlineData("Ai")]
    [InlineData("Coaching")]
    [InlineData("Diagnostics")]
    [InlineData("Scene")]
    public void Ball_players_and_input_know_neither_referee_nor_presentation(string folder)
    {
        string[] match = [s_source, "Game", "Play", "Match"];
        var types = from upper in (string[])["Flow", "Presentation"]
                    from file in Directory.GetFiles(Path.Combine([.. match, upper]), "*.cs", SearchOption.AllDirectories)
                    select Path.GetFileNameWithoutExtension(file) into name
                    where !name.Contains('.')
                    select name;
        // A method may have the name of a type.
        string any = $@"(?:{string.Join('|', types)})\b";
        Assert.Empty(FilesWith(new($@"\b{any}[^(]|\bnew {any}"), "Game", "Play", "Match", folder));
    }

    /// <summary>What the player owns or has renamed is up to the records that save it.</summary>
    [Theory]
    [InlineData("Catalogue")]
    [InlineData("Content")]
    public void Catalogues_do_not_depend_on_progress(string folder) => Assert.Empty(FilesWith(Progress(), "Game", "Records", folder));

    private static IEnumerable<string?> FilesWith(Regex what, params string[] folder) =>
        from file in Directory.GetFiles(Path.Combine([s_source, .. folder]), "*.cs", SearchOption.AllDirectories)
        where what.IsMatch(Comments().Replace(File.ReadAllText(file), ""))
        select Path.GetFileName(file);

    [GeneratedRegex(@"//.*|""(?:[^""\\]|\\.)*""")]
    private static partial Regex Comments();

    [GeneratedRegex(@"\bDateTime(Offset)?\.(Utc)?Now\b|\bStopwatch\b|\bnew Random\(|\bRandom\.Shared\b|\bEnvironment\.TickCount")]
    private static partial Regex ForeignClocks();

    [GeneratedRegex(@"\bProgressManager\b")]
    private static partial Regex Progress();
}
