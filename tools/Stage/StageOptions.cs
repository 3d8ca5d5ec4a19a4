/*
 * Holds the parsed command line as an immutable record that scenes query through Get. Parse builds
 * it from the words, and For creates one directly for a scene. WithDefault, With and In return
 * changed copies; they copy the settings dictionary before changing it, because a copied record
 * would otherwise share it with the first.
 */
using System.Globalization;

namespace Vantrel.Stage;

/// <summary>The command line after the verb.</summary>
public sealed record StageOptions
{
    public string Scene { get; private init; } = "";
    public string Out { get; private init; } = "";
    /// <summary>
    /// Null if the option wasn't given, as with Input and Data.
    /// </summary>
    public string? State { get; private init; }
    public string? Input { get; private init; }
    public string? Data { get; private init; }
    public int Frames { get; private init; }
    public int Width { get; private init; } = 1280;
    public int Height { get; private init; } = 720;
    public int Seed { get; private init; } = 1;
    public bool Window { get; private init; }
    /// <summary>
    /// Keys are compared exactly, including upper and lower case.
    /// </summary>
    public IReadOnlyDictionary<string, string> Settings { get; private init; } = new Dictionary<string, string>();

    public string Get(string setting, string fallback) => Settings.GetValueOrDefault(setting, fallback);
    /// <summary>
    /// Calls with a whole number as fallback, such as Get("shot", 0), also arrive here. A setting
    /// that is present but not a number throws instead of giving the fallback; decimals need a
    /// point in any culture.
    /// </summary>
    public float Get(string setting, float fallback) =>
        Settings.TryGetValue(setting, out string? text) ? float.Parse(text, CultureInfo.InvariantCulture) : fallback;

    /// <summary>
    /// A setting that is already there wins, and then the same instance is returned.
    /// </summary>
    public StageOptions WithDefault(string setting, string value) =>
        Settings.ContainsKey(setting) ? this : this with { Settings = new Dictionary<string, string>(Settings) { [setting] = value } };

    /// <param name="settings">In the form key=value; overridden by those on the command line.</param>
    public StageOptions With(int seed, params ReadOnlySpan<string> settings)
    {
        var all = new Dictionary<string, string>(Settings);
        // Splits at the first "=", so the value may contain more of them. A pair replaces an
        // existing setting of that name, and a later pair an earlier one; a pair without "="
        // throws.
        foreach (string pair in settings) all[pair[..pair.IndexOf('=')]] = pair[(pair.IndexOf('=') + 1)..];
        return this with { Seed = seed, Settings = all };
    }

    /// <summary>
    /// Everything else keeps its initial value, so Out is empty here, whereas Parse derives a file
    /// name from the scene.
    /// </summary>
    public static StageOptions For(string scene, int frames = 0) => new() { Scene = scene, Frames = frames };

    /// <summary>The same scene in another language and window size.</summary>
    public StageOptions In(string language, int width, int height) => new()
    {
        Scene = Scene,
        Data = Data,
        Input = Input,
        Frames = Frames,
        Seed = Seed,
        Width = width,
        Height = height,
        Settings = new Dictionary<string, string>(Settings) { ["language"] = language },
    };

    /// <exception cref="FormatException">An argument is unknown or has no value.</exception>
    public static StageOptions Parse(ReadOnlySpan<string> words, int defaultFrames)
    {
        var named = new Dictionary<string, string>();
        var settings = new Dictionary<string, string>();
        string scene = "";
        for (int i = 0; i < words.Length; i++)
        {
            // A word without dashes names the scene; if there are several, the last one counts.
            if (!words[i].StartsWith("--", StringComparison.Ordinal)) { scene = words[i]; continue; }
            string name = words[i][2..];
            if (name is not ("out" or "frames" or "size" or "state" or "data" or "seed" or "set" or "input" or "window"))
            {
                throw new FormatException($"\"{words[i]}\" isn't an option.");
            }
            // The only option without a value, so it must be handled before the next word is
            // consumed.
            if (name == "window") { named[name] = ""; continue; }
            // Moves on to the value, which is taken as it is, even if it begins with dashes.
            if (++i == words.Length) throw new FormatException($"\"--{name}\" needs a value.");
            if (name != "set") { named[name] = words[i]; continue; }
            // The limit of 2 keeps further "=" in the value: "a=b=c" gives "a" and "b=c". "a=" is
            // valid and sets an empty text.
            string[] pair = words[i].Split('=', 2);
            if (pair.Length < 2) throw new FormatException($"\"{words[i]}\" is not of the form key=value.");
            settings[pair[0]] = pair[1];
        }
        string[] size = named.GetValueOrDefault("size", "1280x720").Split('x');
        // "1280x720" gives two parts; any other number of parts ends in the exception at Height.
        // Without "out" the file is named after the scene, for example "field.png".
        return new()
        {
            Scene = scene,
            Out = named.GetValueOrDefault("out", $"{scene}.png"),
            State = named.GetValueOrDefault("state"),
            Input = named.GetValueOrDefault("input"),
            Data = named.GetValueOrDefault("data"),
            Frames = named.TryGetValue("frames", out string? frames) ? Whole(frames) : defaultFrames,
            Width = Whole(size[0]),
            Height = size.Length == 2 ? Whole(size[1]) : throw new FormatException("A size looks like 1280x720."),
            Seed = Whole(named.GetValueOrDefault("seed", "1")),
            Window = named.ContainsKey("window"),
            Settings = settings,
        };
    }

    /// <summary>
    /// Throws FormatException if the text isn't a whole number, and OverflowException if it doesn't
    /// fit an int.
    /// </summary>
    private static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);
}
