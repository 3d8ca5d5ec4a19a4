/*
 * Runs the particle systems on its own object as one crowd effect. OnCreated collects them, Setup
 * colours them for the side of the stands they are on, and Play and Stop switch them together. A
 * system that ends by itself is played again by the listener from OnEnabled, for as long as
 * _stopped is false.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Smoke, paper or flashes at one place in the stands, in the colour of the supporters there.</summary>
public sealed class Particles(CrowdParticleType type, bool leftSide) : Component
{
    private const float ShortestPause = 0.5f, LongestPause = 3;

    private readonly List<ParticleSystem> _systems = [];
    private bool _stopped = true;

    public CrowdParticleType Type => type;

    protected override void OnCreated() => _systems.AddRange(Object.Components.OfType<ParticleSystem>());

    protected override void OnEnabled()
    {
        foreach (var system in _systems)
        {
            // Paper and flashes are repeated after a while, until they are stopped.
            Listen(system.Stopped, () => { if (!_stopped) Play(system); });
        }
    }

    public void Setup(SKColor leftSmokeColor, SKColor rightSmokeColor)
    {
        // Flashes have the same colour for both teams.
        if (type == CrowdParticleType.Flash) return;
        var color = (leftSide ? leftSmokeColor : rightSmokeColor).WithAlpha(255);
        if (type == CrowdParticleType.Konfety) _systems[0].Style.Color = color;
        else SetSmokeColor(color, new(127, 127, 127));
    }

    private void SetSmokeColor(SKColor from, SKColor to)
    {
        // Goes from the solid team colour through an even mix with grey at 80% opacity (204 of
        // 255) to transparent grey.
        foreach (var system in _systems) system.Style.ColorOverLife = new((0, from), (0.5f, Mixed(0.5f).WithAlpha(204)), (1, to.WithAlpha(0)));

        SKColor Mixed(float share) => from.Mix(to, share);
    }

    public void Play()
    {
        _stopped = false;
        foreach (var system in _systems) Play(system);
    }

    private void Play(ParticleSystem system)
    {
        // Drawn anew for each system and each round, so that they don't go off in step. Smoke
        // starts without a pause.
        if (type != CrowdParticleType.Smoke) system.Style.Delay = ShowChance.Range(ShortestPause, LongestPause);
        system.Play();
    }

    public void Stop()
    {
        // Set before the systems are stopped, or the listener would start them again.
        _stopped = true;
        foreach (var system in _systems)
        {
            if (type == CrowdParticleType.Smoke) system.Clear();
            system.Stop();
        }
    }
}
