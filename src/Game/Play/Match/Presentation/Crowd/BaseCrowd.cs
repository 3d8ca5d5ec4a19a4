/*
 * Starts and stops the stadium's particle emitters for match code that reaches them through the
 * static instance, claimed on creation. Callers pick emitters by kind with three switches, and a
 * flag shared by PlayParticles and StopParticles lets a stop return at once when nothing has been
 * started.
 */
using SkiaSharp;
using Vantrel.Engine;

namespace Vantrel.Kickvale;

/// <summary>The crowd of a stadium as seen by a match: it can be shown and hidden, and has smoke, paper and flashes.</summary>
internal sealed class BaseCrowd : Component
{
    private static readonly Slot<BaseCrowd> s_instance = new();

    private bool _particlesPlaying;

    public static BaseCrowd? Instance => s_instance.Value;

    public required IReadOnlyList<Particles> Emitters { get; init; }

    protected override void OnCreated() => s_instance.Claim(this);

    public void SetupParticles(SKColor leftSmokeColor, SKColor rightSmokeColor)
    {
        foreach (var emitter in Emitters) emitter.Setup(leftSmokeColor, rightSmokeColor);
    }

    public void PlayParticles(bool smoke, bool konfety, bool flash)
    {
        // Emitters that aren't chosen are left alone, so a call adds to whatever already plays.
        foreach (var emitter in Emitters)
        {
            if (IsChosen(emitter)) emitter.Play();
        }
        _particlesPlaying = smoke || konfety || flash;

        // A type other than Smoke or Konfety follows the flash switch.
        bool IsChosen(Particles emitter) => emitter.Type switch { CrowdParticleType.Smoke => smoke, CrowdParticleType.Konfety => konfety, _ => flash };
    }

    public void StopParticles(bool smoke, bool konfety, bool flash)
    {
        if (!_particlesPlaying) return;
        foreach (var emitter in Emitters)
        {
            if (emitter.Type switch { CrowdParticleType.Smoke => smoke, CrowdParticleType.Konfety => konfety, _ => flash }) emitter.Stop();
        }
        _particlesPlaying = !smoke && !konfety && !flash;
    }
}
