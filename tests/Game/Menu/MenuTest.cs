using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

/// <summary>A running game with its own data folder, and simulated key presses.</summary>
public abstract class MenuTest : IDisposable
{
    protected readonly SavedGame _game = new();
    protected Host _host = null!;
    /// <summary>Number of errors the test provokes.</summary>
    protected int _faults;

    public void Dispose()
    {
        Assert.True(_host.Faults.Count == _faults, string.Join('\n', _host.Faults));
        _host.Dispose();
        _game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Frames(int count)
    {
        for (int i = 0; i < count; i++) _host.Frame();
    }

    protected void Press(Key key)
    {
        _host.Input.ReportKey(key, true);
        _host.Input.ReportKey(key, false);
        Frames(30);
    }
}
