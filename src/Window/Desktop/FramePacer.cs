using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Converts real time into game frames: as many as are due, but never so many that a slow machine falls further behind.</summary>
internal sealed class FramePacer
{
    private const int MaxFrames = 4;
    private double _last, _owed;

    /// <summary>The number of game frames to run before the next rendered frame. At around 60 rendered frames per second, it is always one.</summary>
    public int Next(double now)
    {
        double passed = Math.Min(now - _last, 1);
        _last = now;
        double frames = passed / Clock.FrameLength;
        if (frames is > 0.9 and < 1.1) frames = 1;
        _owed += frames;
        int due = (int)(_owed + 0.02);
        _owed -= due;
        if (due <= MaxFrames) return due;
        _owed = 0;
        return MaxFrames;
    }

    /// <summary>Seconds until the next game frame is due.</summary>
    public double Rest => Math.Max(0, (1 - _owed) * Clock.FrameLength);
}
