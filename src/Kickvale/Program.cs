using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Window;

const int firstScene = 0;

try
{
    using var host = new Host(new HostOptions
    {
        DataFolder = StorageFolder.DefaultFolder,
        Scenes = SceneTable.Create(),
        FixedLoadTimes = false,
        Log = static line => { if (line.Level > LogLevel.Info) Console.Error.WriteLine(line); },
    });
    using var desktop = GameWindow.Open(new WindowOptions { FullScreen = args.Contains("--fullscreen") });
    host.Scenes.Load(firstScene);
    desktop.Run(host);
    return 0;
}
catch (NoDisplayException missing)
{
    Console.Error.WriteLine(missing.Message);
    return 3;
}
