/*
 * Checks the life of a particle system, from delay and emission to the last particle, and the
 * colours of a gradient. Place puts an emitter into the tree and Run advances the host by whole
 * frames, so a Host must be open before either is called. The tests then compare LiveCount,
 * IsPlaying and the Stopped event at chosen moments.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Tests.Engine.View;

public class ParticleTests
{
    private static ParticleSystem Place(ParticleStyle style)
    {
        var particles = new ParticleSystem(style);
        Tree.Place(new GameObject("emitter") { Components = [particles] });
        return particles;
    }

    private static void Run(Host host, float seconds)
    {
        // A fraction of a frame counts as a whole one, since i is compared with the unrounded
        // product.
        for (int i = 0; i < seconds * 60; i++) host.Frame();
    }

    [Fact]
    public void A_round_ends_when_its_last_particle_has_gone()
    {
        using var host = new Host();
        var particles = Place(new() { Burst = 5, Rate = 10, Duration = 1, Delay = 0.5f, Lifetime = new(1, 1) });
        int stops = 0;
        particles.Stopped.Add(() => stops++);
        particles.Play();
        Run(host, 0.4f);
        Assert.Equal(0, particles.LiveCount);
        Run(host, 0.2f);
        // At 0.6 seconds emission has run for 0.1: the burst of 5 and about 10 * 0.1 = 1 more.
        Assert.InRange(particles.LiveCount, 5, 7);
        Run(host, 1.2f);
        // Emission ended at 0.5 + 1 = 1.5 seconds, but particles born near the end live until
        // about 2.5. Stopped must wait for them, although IsPlaying is already false.
        Assert.Equal((false, 0), (particles.IsPlaying, stops));
        Run(host, 1.5f);
        Assert.Equal((0, 1), (particles.LiveCount, stops));
        particles.Play();
        Run(host, 0.6f);
        Assert.True(particles.LiveCount > 0);
    }

    [Fact]
    public void A_looping_emitter_runs_until_stopped_and_never_exceeds_its_maximum()
    {
        using var host = new Host();
        var particles = Place(new() { MaxCount = 20, Rate = 500, Duration = 0.2f, Loops = true, Lifetime = new(0.5f, 0.5f) });
        particles.Play();
        Run(host, 2);
        // Without the limit, about 500 * 0.5 = 250 particles would be alive.
        Assert.Equal(20, particles.LiveCount);
        // Stop ends emission but leaves living particles alone, while Clear removes them. Emit
        // works on a stopped emitter too.
        particles.Stop();
        Assert.Equal(20, particles.LiveCount);
        particles.Clear();
        Assert.Equal(0, particles.LiveCount);
        particles.Emit();
        Assert.Equal(1, particles.LiveCount);
    }

    [Theory]
    [InlineData(0.25f, 255, 0)]
    [InlineData(0.5f, 128, 128)]
    [InlineData(1f, 0, 255)]
    public void A_gradient_blends_between_its_colours(float at, int red, int blue)
    {
        // At 0.5 the position is halfway between the stops, so both colours are near 127.5. At 1
        // it is past the last stop and stays blue.
        var color = new Gradient((0.25f, SKColors.Red), (0.75f, SKColors.Blue)).At(at) * 255;
        Assert.True(Vector4.Distance(color, new(red, 0, blue, 255)) < 1.5f);
    }
}
