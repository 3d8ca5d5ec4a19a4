/*
 * Runs one command of a command-line tool: args[0] picks the function, and what that function
 * returns becomes the exit code. The functions that play a scene here open it as a Host, advance
 * it frame by frame and end in Verdict, which turns logged faults into a failure. The exit code is
 * 0 for success, 1 for a bad result, 2 for wrong usage and 3 for a missing display or a failed
 * read or write.
 */
using System.Diagnostics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Stage;
using Vantrel.Stage.Scenes.Ai;
using Vantrel.Stage.Scenes.Match.Whole;
using Vantrel.Stage.Scenes.Practice;
using Vantrel.Window;

if (args.Length == 0)
{
    Console.Error.WriteLine("""
        usage: list | open NAME | step NAME --out a.png | shot NAME --out a.png | film NAME --out a.png | sheet NAME --out a.png
               listen NAME --out a.wav --frames N | run NAME --frames N --state out.json | bench NAME --frames N [--window] | icon FILE.ico|.icns
        options: --size 1280x720 --data DIR --seed N --set key=value --input FILE
        """);
    return 2;
}
try
{
    // Steps.Take and WindowSheet.Take return a number that may be anything, so it is cut down to 0
    // or 1 and can't be mistaken for the codes 2 and 3. "run" looks up the scene named by args[1]
    // for its own frame count and falls back to 600 if StageScenes.Own has no such name.
    return args[0] switch
    {
        "list" => List(),
        "open" => Open(StageOptions.Parse(args.AsSpan(1), 0)),
        "step" => Steps.Take(StageOptions.Parse(args.AsSpan(1), 0)) == 0 ? 0 : 1,
        "shot" => Shoot(StageOptions.Parse(args.AsSpan(1), 120)),
        "sheet" => WindowSheet.Take(StageOptions.Parse(args.AsSpan(1), 120)) == 0 ? 0 : 1,
        "film" => TakeFilm(StageOptions.Parse(args.AsSpan(1), 120)),
        "listen" => Listen(StageOptions.Parse(args.AsSpan(1), 1200)),
        "run" => Run(StageOptions.Parse(args.AsSpan(1), StageScenes.Own.FirstOrDefault(s => s.Name == args.ElementAtOrDefault(1))?.RunFrames ?? 600)),
        "judge" => Judge(args.ElementAtOrDefault(1) ?? ""),
        "icon" => MakeIcon(args.ElementAtOrDefault(1) ?? ""),
        "bench" => Measure(StageOptions.Parse(args.AsSpan(1), 1200)),
        _ => throw new FormatException($"Unknown command \"{args[0]}\"."),
    };
}
catch (Exception fault) when (fault is FormatException or NoDisplayException or IOException)
{
    Console.Error.WriteLine(fault.Message);
    // Only the kinds of exception in the filter end as a short message; any other one still stops
    // the program with its stack trace.
    return fault is FormatException ? 2 : 3;
}

static int List()
{
    foreach (string name in StageScenes.Names) Console.WriteLine(name);
    return 0;
}

static int Open(StageOptions options)
{
    using var host = StageScenes.Open(options, fixedLoadTimes: false);
    using var desktop = DesktopWindow.Open(new() { Title = $"Kickvale: {options.Scene}", Width = options.Width, Height = options.Height });
    desktop.Run(host);
    return Verdict(host);
}

static int Shoot(StageOptions options)
{
    using var host = StageScenes.Open(options);
    using var desktop = DesktopWindow.Open(new() { Width = options.Width, Height = options.Height, OneFrameEach = true, IsComplete = true });
    // The ??= keeps a quality that the scene has already fixed.
    host.System<ViewSystem>().FixedQuality ??= Quality.High;
    // Only the last frame is saved, so the ones before need no drawing.
    for (int i = 0; i < options.Frames - 1; i++) host.Frame();
    // The callback is asked after a picture whether to go on, so false stops after one. With 120
    // frames, 119 are played undrawn above and the 120th is drawn here, ready for TakePicture.
    desktop.Run(host, () => false);
    desktop.TakePicture(host, options.Out);
    return Verdict(host);
}

static int TakeFilm(StageOptions options)
{
    using var host = StageScenes.Open(options);
    using var desktop = DesktopWindow.Open(new() { Width = options.Width, Height = options.Height, OneFrameEach = true, IsComplete = true });
    for (int i = 0; i < options.Frames - 1; i++) host.Frame();
    Film.Take(host, desktop, options);
    return Verdict(host);
}

static int Listen(StageOptions options)
{
    using var host = StageScenes.Open(options);
    // Recording.Take plays the frames itself, so none may be played before it or the sound would
    // start late in the scene.
    Recording.Take(host, options);
    return Verdict(host);
}

static int Run(StageOptions options)
{
    // Series of games are handed over before a scene is opened here. "tries" wins over "matches",
    // and "kinds" only matters together with "matches".
    if (options.Get("tries", 0f) > 0) return GamesSeries.Run(options);
    if (options.Get("matches", 0f) > 0) return options.Settings.ContainsKey("kinds") ? WholeSeries.Run(options) : MatchSeries.Run(options);
    using var host = StageScenes.Open(options);
    // A scene may end its run early by calling Quit, as Trainee does after its last run, so the
    // number of frames is an upper limit.
    for (int i = 0; i < options.Frames && !host.WantsToQuit; i++) host.Frame();
    string state = StateReport.Of(host);
    if (options.State != null) File.WriteAllText(options.State, state);
    else Console.WriteLine(state);
    return Verdict(host);
}

static int Measure(StageOptions options)
{
    using var alone = Bench.Alone();
    // Measure the game, not the recorder.
    options = options.WithDefault("record", "0");
    // With a window, loading times are real.
    using var host = StageScenes.Open(options, fixedLoadTimes: !options.Window);
    if (!options.Window)
    {
        Bench.Print(options.Scene, Bench.Run(host, options.Frames));
        return Verdict(host);
    }
    using var desktop = DesktopWindow.Open(new() { Width = options.Width, Height = options.Height, OneFrameEach = true });
    host.System<ViewSystem>().FixedQuality ??= Quality.Medium;
    int pictures = 0, warmUp = 30;
    double drawing = 0;
    var clock = new Stopwatch();
    // A frame lasts until it has been drawn.
    var diary = new FrameDiary(host);
    diary.Begin();
    desktop.Run(host, () =>
    {
        diary.End();
        diary.Begin();
        // The first 30 pictures only warm up. At the 30th, the thread's time so far is noted and
        // the clock starts; with 1200 frames, Run goes on to picture 1230, so exactly 1200 are
        // timed.
        if (++pictures == warmUp) (drawing, _) = (Bench.ThreadMilliseconds(), clock = Stopwatch.StartNew());
        return pictures < warmUp + options.Frames;
    });
    // The clock is still running, so it must be read before anything else is done.
    double fps = options.Frames / clock.Elapsed.TotalSeconds;
    // Until here, drawing held the thread's time at the end of the warm-up; now it becomes the
    // average milliseconds for each timed picture.
    drawing = (Bench.ThreadMilliseconds() - drawing) / options.Frames;
    var figures = Bench.Run(host, options.Frames, diary);
    figures["drawFps"] = Math.Round(fps, 1);
    figures["drawThreadMs"] = Math.Round(drawing, 2);
    desktop.MeasureFrame(host, figures);
    Bench.Print(options.Scene, figures);
    return Verdict(host);
}

static int MakeIcon(string path)
{
    AppIcon.Write(path);
    return 0;
}

// Returns whether a picture shows anything.
static int Judge(string path)
{
    using var picture = SKBitmap.Decode(path) ?? throw new IOException($"\"{path}\" isn't an image.");
    int colours = picture.Pixels.Distinct().Count();
    Console.WriteLine($"{picture.Width}x{picture.Height}, {colours} colours");
    // A picture in a single colour gives 1, one with 100 or more colours gives 0.
    return colours < 100 ? 1 : 0;
}

static int Verdict(Host host)
{
    if (host.Faults.Count == 0) return 0;
    Console.Error.WriteLine($"{host.Faults.Count} faults were logged.");
    return 1;
}
