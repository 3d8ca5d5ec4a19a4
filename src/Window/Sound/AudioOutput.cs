using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Plays the sound of a host. Without a sound device it stays silent, which is not an error, until one is connected.</summary>
internal sealed unsafe class AudioOutput : IDisposable
{
    private const int Bits = 32, Channels = 2;
    /// <summary>Milliseconds between checks of the device, which asks for samples many times in between.</summary>
    private const int CheckInterval = 3000;

    // The device calls back on its own thread, and only accepts plain functions.
    private static volatile SoundSystem? s_source;
    private static volatile bool s_isMuted, s_wasAsked, s_isPretended;

    private readonly ManualResetEventSlim _isOver = new();
    private readonly Thread _watch;
    private AudioStream _stream;
    private bool _works;

    public AudioOutput()
    {
        AlsaLog.Silence();
        Open();
        _watch = new(Watch) { IsBackground = true, Name = "loudspeaker" };
        _watch.Start();
    }

    /// <summary>Silences the output and pauses all sounds.</summary>
    public bool IsMuted { set => s_isMuted = value; }

    public void Play(Host host)
    {
        s_source = host.System<SoundSystem>();
        s_source.HasOutput = _works;
    }

    private void Open()
    {
        s_isPretended = false;
        Raylib.SetTraceLogCallback(&OnLogMessage);
        Raylib.SetTraceLogLevel(TraceLogLevel.Info);
        Raylib.InitAudioDevice();
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        Raylib.SetTraceLogCallback(null);
        _works = Raylib.IsAudioDeviceReady() && !s_isPretended;
        if (!_works)
        {
            Raylib.CloseAudioDevice();
            return;
        }
        _stream = Raylib.LoadAudioStream(AudioClip.Rate, Bits, Channels);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    private void Close()
    {
        if (!_works) return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
        _works = false;
    }

    /// <summary>A device that was unplugged stops asking for samples without any notice, so another one is opened in its place.</summary>
    private void Watch()
    {
        while (!_isOver.Wait(CheckInterval))
        {
            if (s_wasAsked)
            {
                s_wasAsked = false;
                continue;
            }
            Close();
            Open();
            if (s_source is { } source) source.HasOutput = _works;
        }
    }

    public void Dispose()
    {
        s_source = null;
        _isOver.Set();
        // Closing a device that the sound server has already removed can take forever.
        const int patience = 1000;
        if (_watch.Join(patience)) Close();
    }

    // Without a device, the library pretends to have one; only its log reveals that.
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnLogMessage(int level, sbyte* text, sbyte* values)
    {
        if (Logging.GetLogMessage((nint)text, (nint)values).Contains("| Null")) s_isPretended = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* stretch, uint frames)
    {
        s_wasAsked = true;
        var samples = new Span<float>(stretch, (int)frames * Channels);
        if (s_source is { } source && !s_isMuted) source.Mix(samples);
        else samples.Clear();
    }
}
