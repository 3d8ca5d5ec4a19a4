/*
 * Creates two teams of figures that each run around a circle of their own. Teams draws the place,
 * speed and start of each runner; OnFrame then moves the object while Run sets the pose. Both work
 * from Time.Now and the same speed and start instead of adding up steps, so path and gait belong
 * together at any moment.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Kickvale;
using Vantrel.Stage.Scenes.Figures;

namespace Vantrel.Stage.Scenes.Stadiums;

/// <summary>A player who runs in circles.</summary>
internal sealed class Jogger : Component
{
    public const string Home = "stripes #D8232F #F7F5F0 #15203A", Away = "hoops #14315E #38C6D9 #F4C430";

    public required Vector3 Middle { get; init; }
    public required float Radius { get; init; }
    /// <summary>Metres per second.</summary>
    public required float Speed { get; init; }
    /// <summary>
    /// Share of a full turn at time zero: 0.25 begins a quarter of the way round.
    /// </summary>
    public required float Start { get; init; }

    /// <summary>Both teams, spread around a point.</summary>
    public static IEnumerable<GameObject> Teams(Vector3 place, string home, string away)
    {
        // The fixed seed gives the same teams each time. Adding or reordering draws changes all
        // runners that follow.
        var dice = new RandomSource(9);
        for (int i = 0; i < 22; i++)
        {
            float speed = dice.Range(1.5f, 7f), start = dice.Value;
            var spot = place + new Vector3(dice.Range(-38f, 38), 0, dice.Range(-34f, 40));
            // Indices 0 to 10 wear the home shirt and 11 to 21 the away shirt; i % 11 picks the
            // player within the team.
            var look = (i < 11 ? Eleven.Wearing(home) : Eleven.Wearing(away))[i % 11];
            yield return new(look.Name)
            {
                Components =
                [
                    new Jogger { Middle = spot, Radius = dice.Range(4f, 12), Speed = speed, Start = start },
                    new Figure { Look = look, Adjust = pose => Run(pose, speed, start) },
                ],
            };
        }
    }

    private static void Run(BodyPose pose, float speed, float start)
    {
        var step = new GaitStep(speed, 0);
        // The remainder keeps the phase within one gait cycle.
        Gait.Sample(step, (start + Time.Now / Gait.Cycle(step)) % 1, pose);
    }

    protected override void OnFrame()
    {
        // Distance covered divided by the radius is the angle in radians, so runners on small
        // circles go round faster at equal speed.
        float angle = Start * MathF.Tau + Time.Now * Speed * BodyPose.UnitsPerMetre / Radius;
        var (sin, cos) = MathF.SinCos(angle);
        Object.Position = Middle + new Vector3(sin, 0, cos) * Radius;
        // (cos, -sin) is the derivative of (sin, cos), the direction in which he is running.
        Object.Rotation = Geometry.LookAlong(new(cos, 0, -sin));
    }
}
