using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Program;
using Vantrel.Window;

const int firstScene = 0;

try
{
    var options = ProgramOptions.Parse(args);
    using var host = new Host(new HostOptions
    {
        DataFolder = options.Data,
        Scenes = SceneTable.Create(),
        FixedLoadTimes = false,
        Log = static line => { if (line.Level > LogLevel.Info) Console.Error.WriteLine(line); },
    });
    if (options.Input != null) host.System<InputScript>().Read(File.ReadAllText(options.Input));
    using var desktop = GameWindow.Open(new WindowOptions { FullScreen = options.FullScreen });
    host.Scenes.Load(firstScene);
    if (options.Frames is { } frames)
    {
        desktop.Run(host, () => host.Clock.Frame < frames);
        if (options.Picture != null) desktop.TakePicture(host, options.Picture);
        return host.Faults.Count == 0 ? 0 : 1;
    }
    desktop.Run(host);
    return 0;
}
catch (Exception fault) when (fault is NoDisplayException or FormatException or IOException)
{
    Console.Error.WriteLine(fault.Message);
    return fault is FormatException ? 2 : 3;
}
