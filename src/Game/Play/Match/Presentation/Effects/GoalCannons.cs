using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>
/// Cannons that shoot paper in the colours of the scoring team: two behind each goal for the home team, and two in front of the away supporters.
/// </summary>
public sealed class GoalCannons : Component
{
    private const float Behind = 8, Aside = 24, Turned = 14, AwayFrom = 76, AwayTo = 92;

    private readonly GameObject[] _cannons =
    [
        .. ((int[])[-1, 1]).SelectMany(_ => (int[])[-1, 1], (end, side) => Cannon(end * (PitchSize.GoalLine + Behind), side * Aside, side * Turned)),
        Cannon(-AwayFrom, PitchSize.TouchLine + Behind, Turned), Cannon(-AwayTo, PitchSize.TouchLine + Behind, Turned),
    ];

    public static GoalCannons Create()
    {
        var cannons = new GoalCannons();
        _ = new GameObject("cannons") { Components = [cannons], Children = cannons._cannons };
        return cannons;
    }

    private static GameObject Cannon(float x, float z, float turned) => Festival.Cannon(new(x, 1, z), new(turned, 0, 0), SKColors.White, SKColors.White);

    /// <param name="end">The side that conceded the goal.</param>
    public void Fire(TeamSide scorers, FieldSide end, Kit shirt)
    {
        foreach (var cannon in scorers == TeamSide.Away ? _cannons[4..] : end == FieldSide.Left ? _cannons[..2] : _cannons[2..4])
        {
            var paper = cannon.Components.OfType<ParticleSystem>().ToArray();
            (paper[0].Style.Color, paper[1].Style.Color, paper[2].Style.Color) = (shirt.Paper.First, shirt.Paper.Second, shirt.Paper.First);
            foreach (var system in paper) system.Play();
        }
    }
}
