using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Two cannons behind each goal that shoot paper in the colours of the scoring team.</summary>
public sealed class GoalCannons : Component
{
    private const float Behind = 8, Aside = 24, Turned = 14;

    private readonly GameObject[] _cannons = [.. ((int[])[-1, 1]).SelectMany(_ => (int[])[-1, 1], (end, side) =>
        Festival.Cannon(new(end * (PitchSize.GoalLine + Behind), 1, side * Aside), new(side * Turned, 0, 0), SKColors.White, SKColors.White))];

    public static GoalCannons Create()
    {
        var cannons = new GoalCannons();
        _ = new GameObject("cannons") { Components = [cannons], Children = cannons._cannons };
        return cannons;
    }

    /// <param name="end">The side that conceded the goal.</param>
    public void Fire(FieldSide end, Kit shirt)
    {
        foreach (var cannon in end == FieldSide.Left ? _cannons[..2] : _cannons[2..])
        {
            var paper = cannon.Components.OfType<ParticleSystem>().ToArray();
            (paper[0].Style.Color, paper[1].Style.Color) = (shirt.Body, shirt.Second);
            foreach (var system in paper) system.Play();
        }
    }
}
