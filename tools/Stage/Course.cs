using System.Globalization;
using Vantrel.Engine;
using Vantrel.Kickvale;

namespace Vantrel.Stage;

/// <summary>
/// Writes the course of a run into a file, a line a second: "--set course=a.txt". Two runs from the same seed and folder must write the
/// same; the first line in which they differ says where to look.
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
        _file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{host.Clock.Frame} {host.Scenes.Active.Name} rolls {host.Play.Rolls} {host.Show.Rolls} ball {ball.X:R} {ball.Y:R} {ball.Z:R}"));
    }

    protected override void OnHostClosed() => _file?.Dispose();
}
