using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;
using Vantrel.Program;
using Vantrel.Window;

const int firstScene = 0;

ProgramOptions? options = null;
try
{
    options = ProgramOptions.Parse(args);
    using var claim = Claim(options.Data);
    using var host = new Host(new HostOptions
    {
        DataFolder = options.Data,
        Scenes = SceneTable.Create(),
        Seed = Environment.TickCount,
        FixedLoadTimes = false,
        Log = static line => { if (line.Level > LogLevel.Info) Console.Error.WriteLine(line); },
    });
    if (options.Input != null) host.System<InputScript>().Read(File.ReadAllText(options.Input));
    // Starts loading its font while the window opens.
    host.System<InterfaceSystem>();
    using var desktop = OpenWindow(options.FullScreen);
    host.Scenes.Load(firstScene);
    if (options.Frames is { } frames)
    {
        desktop.Run(host, () => host.Clock.Frame < frames);
        if (options.Picture != null) desktop.TakePicture(host, options.Picture);
        return host.Faults.Count == 0 ? 0 : 1;
    }
    desktop.Run(host);
    return host.FatalError is { } trouble ? throw new IOException(Explain(trouble), trouble) : 0;
}
catch (Exception fault) when (fault is NoDisplayException or FormatException)
{
    ErrorMessage.Show(fault.Message);
    return fault is FormatException ? 2 : 3;
}
catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
{
    // A script would wait forever for someone to close the window.
    if (!ErrorMessage.Show(fault.Message) && options?.Frames == null) ShowInWindow(fault.Message);
    return 3;
}
catch (DllNotFoundException fault)
{
    // For example, when started from inside the archive.
    ErrorMessage.Show($"Files that belong to Kickvale are missing. Please unpack all of them into one folder, and start it there.\n\n{fault.Message}");
    return 3;
}

static string Explain(Exception trouble) => trouble is ContentException damaged
    ? $"Kickvale can't continue because some of its files are missing or damaged. Please unpack or install it again.\n\n{damaged.File}"
    : $"Kickvale has run into a problem and can't continue. Please start it again.\n\n{trouble.Message}";

static DesktopWindow OpenWindow(bool fullScreen = false) =>
    DesktopWindow.Open(new WindowOptions { FullScreen = fullScreen, Icon = ProgramIcon.Paint });

static void ShowInWindow(string text)
{
    try
    {
        using var host = new Host(new HostOptions { FixedLoadTimes = false });
        using var desktop = OpenWindow();
        host.Scenes.Open("trouble", () => FatalErrorScene.Create(text));
        desktop.Run(host);
    }
    catch (NoDisplayException)
    {
        // Then only the terminal can show it.
    }
}

// Two running games would overwrite each other's progress.
static FileStream? Claim(string folder)
{
    string file = Path.Combine(folder, ".running");
    try
    {
        Directory.CreateDirectory(folder);
        return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None, 1, FileOptions.DeleteOnClose);
    }
    catch (IOException) when (IsHeld(file))
    {
        throw new IOException("Kickvale is already running.");
    }
    catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
    {
        // Nothing can be saved there anyway, and the game itself tells the player.
        return null;
    }
}

// On a read-only disk, the file that a killed game has left can't be opened for writing either.
static bool IsHeld(string file)
{
    try
    {
        using var left = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None);
        return false;
    }
    catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
    {
        return File.Exists(file) && fault is IOException;
    }
}
