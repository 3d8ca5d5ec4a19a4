using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Vantrel.Engine;

namespace Vantrel.Window;

/// <summary>Plays the sound of a host. Without a sound device it stays silent, which is not an error.</summary>
public sealed unsafe class Loudspeaker : IDisposable
{
    private const int Bits = 32, Channels = 2;

    // The device calls back on its own thread, and only accepts plain functions.
    private static volatile SoundSystem? s_source;

    private readonly AudioStream _stream;
    private readonly bool _works;

    public Loudspeaker()
    {
        AlsaSilence.Keep();
        Raylib.InitAudioDevice();
        _works = Raylib.IsAudioDeviceReady();
        if (!_works) return;
        _stream = Raylib.LoadAudioStream(AudioClip.Rate, Bits, Channels);
        Raylib.SetAudioStreamCallback(_stream, &Fill);
        Raylib.PlayAudioStream(_stream);
    }

    public void Play(Host host)
    {
        if (!_works) return;
        s_source = host.System<SoundSystem>();
        s_source.IsHeard = true;
    }

    public void Dispose()
    {
        s_source = null;
        if (!_works) return;
        Raylib.UnloadAudioStream(_stream);
        Raylib.CloseAudioDevice();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(void* stretch, uint frames)
    {
        var samples = new Span<float>(stretch, (int)frames * Channels);
        if (s_source is { } source) source.Mix(samples);
        else samples.Clear();
    }
}
