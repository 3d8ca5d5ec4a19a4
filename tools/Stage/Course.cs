using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage;

/// <summary>
/// Writes a log of the run to a file, one line per second: "--set course=a.txt". Two runs with the same seed and data folder must produce
/// the same log; the first line that differs shows where to look.
/// </summary>
internal sealed class Course : HostSystem
{
    private const int Step = 60;

    private StreamWriter? _file;

    public void Begin(string path) => _file = new(path) { AutoFlush = true };

    protected override void OnLayout()
    {
        var host = Host.Current;
        if (_file == null || host.Clock.Frame % Step != 0) return;
        var ball = Ball.Instance is { IsDestroyed: false } found ? found.Position : default;
        _file.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"{host.Clock.Frame} {host.Scenes.Active.Name} rolls {host.GameRandom.Rolls} {host.ShowRandom.Rolls} ball {ball.X:R} {ball.Y:R} {ball.Z:R}"));
    }

    protected override void OnHostClosed() => _file?.Dispose();
}
