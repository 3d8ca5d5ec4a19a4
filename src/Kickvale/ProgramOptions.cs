using System.Globalization;

namespace Vantrel.Program;

internal sealed record ProgramOptions
{
    public const string Usage = "usage: Kickvale [--fullscreen] [--data DIR] [--input FILE] [--frames N] [--picture FILE]";

    public bool FullScreen { get; private init; }
    /// <summary>The folder for all saved data.</summary>
    public string Data { get; private init; } = "";
    /// <summary>The path of a file with scripted input to play.</summary>
    public string? Input { get; private init; }
    /// <summary>Quits automatically after this many game frames.</summary>
    public int? Frames { get; private init; }
    /// <summary>Where to save the last frame as an image.</summary>
    public string? Picture { get; private init; }

    /// <summary>The system's folder for application data, or the folder named by KICKVALE_DATA.</summary>
    private static string UsualData =>
        Environment.GetEnvironmentVariable("KICKVALE_DATA") is { Length: > 0 } chosen
            ? chosen
            : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Kickvale");

    /// <exception cref="FormatException">An option is unknown or has no value.</exception>
    public static ProgramOptions Parse(string[] words)
    {
        var options = new ProgramOptions();
        for (int i = 0; i < words.Length; i++)
        {
            string Next() => ++i < words.Length && words[i].Length > 0 ? words[i] : throw new FormatException(Usage);
            options = words[i] switch
            {
                "--fullscreen" => options with { FullScreen = true },
                "--data" => options with { Data = Next() },
                "--input" => options with { Input = Next() },
                "--frames" => options with
                {
                    Frames = int.TryParse(Next(), NumberStyles.None, CultureInfo.InvariantCulture, out int frames) ? frames : throw new FormatException(Usage),
                },
                "--picture" => options with { Picture = Next() },
                _ => throw new FormatException(Usage),
            };
        }
        return options.Data.Length > 0 ? options : options with { Data = UsualData };
    }
}
