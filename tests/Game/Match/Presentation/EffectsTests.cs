/*
 * Runs Effects frame by frame on a canvas and compares scale, angle, transparency and triggers
 * with the values expected at set times. The constructor puts Effects on a transform with the
 * image as its child, so pulses and turns are read from that transform and fades from the image.
 * Tests start an effect, let time pass with Seconds and measure. Dispose also fails the test if
 * the host has collected a fault.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Animation;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.Tests;

public sealed class EffectsTests : IDisposable
{
    private readonly Host _host = new(new HostOptions { Seed = 1 });
    private readonly Image _image = new();
    private readonly Canvas _canvas;
    private readonly Effects _effects;

    public EffectsTests()
    {
        _effects = new() { Image = _image, RotationSpeed = new(0, 0, 2) };
        _canvas = Tree.Place(new Canvas { Children = [new RectTransform { Components = [_effects], Children = [_image] }] });
        _host.Frame();
    }

    /// <summary>
    /// Rounding keeps an inexact product from adding a frame: 24.00001 would otherwise run 25.
    /// </summary>
    private void Seconds(float seconds)
    {
        for (int i = 0; i < MathF.Round(seconds * 60); i++) _host.Frame();
    }

    [Fact]
    public void Pulses_grow_shrink_and_end_at_full_size()
    {
        // Two pulses of 0.8 seconds each are expected, with peaks at 0.4 and 1.2 seconds and rest
        // at 0.8. At 2.2 seconds both are over, and the scale must be exactly one.
        _effects.SetScale(2);
        Seconds(0.4f);
        Assert.Equal(1.1f, _effects.Object.Scale.X, 0.01f);
        Seconds(0.4f);
        Assert.Equal(1f, _effects.Object.Scale.X, 0.01f);
        Seconds(0.4f);
        Assert.Equal(1.1f, _effects.Object.Scale.X, 0.012f);
        Seconds(1);
        Assert.Equal(Vector3.One, _effects.Object.Scale);
    }

    [Fact]
    public void A_turn_is_slow_at_both_ends()
    {
        // A full turn takes three seconds. At an even speed it would reach 12 degrees after 0.1
        // seconds, so a limit of 10 shows the slow start, and 180 at half time shows that both
        // halves match.
        _effects.RotationLerp(3);
        Seconds(0.1f);
        Assert.InRange(_effects.Object.Angles.Z, 1, 10);
        Seconds(1.4f);
        Assert.Equal(180, _effects.Object.Angles.Z, 1f);
        Seconds(1.6f);
        // W is the cosine of half the angle, so after a full turn it may be 1 or -1, and both mean
        // upright.
        Assert.Equal(1, MathF.Abs(_effects.Object.Rotation.W), 0.001f);
    }

    [Fact]
    public void A_fade_waits_for_its_canvas_and_can_be_cut_short()
    {
        _effects.AlphaLerp(0, 1);
        Seconds(0.1f);
        float alpha = _effects.GetImageAlpha;
        Assert.InRange(alpha, 0.3f, 0.5f);
        // The fade must stop with its canvas and not run on unseen: a second later the value is
        // unchanged, and it needs more frames to finish.
        _canvas.Enabled = false;
        Seconds(1);
        Assert.Equal(alpha, _effects.GetImageAlpha);
        _canvas.Enabled = true;
        Seconds(0.2f);
        Assert.Equal((1f, (byte)255), (_effects.GetImageAlpha, _image.Color.Alpha));

        _effects.AlphaLerp(0, 1);
        Seconds(0.05f);
        // This comes in the middle of a fade to 1. If that fade went on, the value would not stay
        // at 0.5.
        _effects.SetAlphaLerp(0.5f, true);
        Seconds(1);
        Assert.Equal(0.5f, _effects.GetImageAlpha);
    }

    [Fact]
    public void While_the_game_stands_still_only_the_spin_goes_on()
    {
        _effects.RotationActive = true;
        _effects.SetScalePingPong(true);
        using var hold = Time.Hold(_effects);
        Seconds(0.5f);
        // Thirty frames at 2 degrees each make 60, even though game time is held; the pulse has
        // not moved from 1.
        Assert.Equal(60, _effects.Object.Angles.Z, 0.1f);
        Assert.Equal(1, _effects.Object.Scale.X, 0.01f);
    }

    [Fact]
    public void A_shake_comes_again_after_some_seconds()
    {
        var shaking = new TriggerParameter("shaking");
        // The machine has one state and nothing that uses up the trigger, so it stays fired until
        // the test resets it.
        var animator = _effects.Object.Add(new Animator { Machine = new() { Layers = [new("Mark") { States = [new("rest", new Clip("rest", 1))] }] } });
        _effects.Animator = animator;
        _effects.CallAnim(EffectAnimations.Shaking, repeat: true);
        for (int i = 0; i < 3; i++)
        {
            Assert.True(animator.Parameters.IsFired(shaking));
            animator.Parameters.Reset(shaking);
            // For 3.9 seconds no new shake may come. The loop below then waits for one until 6.1
            // seconds, or 12.2 in the second round; if it gives up, the first check of the next
            // round fails.
            Seconds(3.9f);
            Assert.False(animator.Parameters.IsFired(shaking));
            while (!animator.Parameters.IsFired(shaking) && Time.Now < 6.1f * (i + 1)) _host.Frame();
        }
    }

    public void Dispose()
    {
        Assert.Empty(_host.Faults);
        _host.Dispose();
    }
}
