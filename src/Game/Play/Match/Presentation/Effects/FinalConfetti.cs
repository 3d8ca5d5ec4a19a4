/*
 * Plays and stops the paper of one Festival.Confetti object, to which Create attaches this
 * component.
 */
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Paper falling on the winners for as long as they hold the cup.</summary>
public sealed class FinalConfetti : Component
{
    private ParticleSystem[] _paper = [];

    public static FinalConfetti Create()
    {
        var konfetti = new FinalConfetti();
        var place = Festival.Confetti(new(0, 13, 6), new(44, 24, 26), SKColors.White, Palette.Text, 45);
        place.Add(konfetti);
        return konfetti;
    }

    protected override void OnCreated() => _paper = [.. Object.Components.OfType<ParticleSystem>()];

    public void PlayConfetti(Kit shirt)
    {
        // Only the first system takes the shirt's colour; the others keep Palette.Text and
        // Palette.Primary. OnCreated must have filled the array, or this index fails.
        _paper[0].Style.Color = shirt.Paper.First;
        foreach (var paper in _paper) paper.Play();
    }

    public void StopConfetti()
    {
        foreach (var paper in _paper) paper.Stop();
    }
}
