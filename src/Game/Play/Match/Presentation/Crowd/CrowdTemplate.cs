/*
 * Puts together what a match shows and plays for its crowd, under one game object. Create builds
 * the stadium model, has CrowdSeating fill its seats and copies the people into a data texture,
 * which CrowdPicture takes for both the flags and the block renderers. Flags works on the same
 * model, and Bring makes the smoke, paper and flashes. The returned object carries the picture
 * itself and, through BaseCrowd, a list of the particle emitters.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The crowd of a stadium, in a scene of its own.</summary>
public static class CrowdTemplate
{
    private const int Row = 1024, Cloth = 14;
    private const float ClothShare = 0.3f, HighestCloth = 20;
    /// <summary>Number of seats for each flag.</summary>
    private const int SeatsForFlag = 260;

    public static GameObject Create(StadiumPlan plan)
    {
        var model = plan.Build();
        var seating = new CrowdSeating(model.Seats, model.Blocks, StadiumTemplate.Daylight);
        // Rounds up to whole rows, so 2,500 people need (2500 + 1023) / 1024 = 3 rows, and the end
        // of the last one holds no one.
        var seats = Texture.Data(Row, (seating.People.Length + Row - 1) / Row);
        seating.People.CopyTo(seats.Numbers);
        var picture = new CrowdPicture(seats, plan.Corners);
        var people = new GameObject("people")
        {
            Children =
            [
                new("flags") { Components = [new MeshRenderer { Mesh = Flags(model).ToMesh(), Material = picture.Flags, Layer = Cloth }] },
                .. seating.Blocks.Select(block => new GameObject("block") { Position = block.Centre, Components = [new CrowdBlockRenderer(picture, block)] }),
            ],
        };
        // Kept in an array because the same emitters are both listed in BaseCrowd and attached as
        // children.
        var festival = Bring(plan.Corners);
        return new($"{plan.Name} crowd")
        {
            Components = [picture, new BaseCrowd { Emitters = [.. festival.Select(emitter => emitter.Need<Particles>())] }],
            Children = [CrowdVoice.Create(), people, .. festival],
        };
    }

    /// <summary>Smoke above both ends of the far stand, paper in front of it, and flashes everywhere.</summary>
    private static GameObject[] Bring(Vector2 corners)
    {
        float far = corners.Y + 34;
        return
        [
            .. ((int[])[-1, 1]).SelectMany(side => (GameObject[])
            [
                With(Festival.Smoke(new(side * 44, 9, far - 14), SKColors.White), CrowdParticleType.Smoke, side),
                With(Festival.Confetti(new(side * 34, 26, far - 14), new(50, 10, 16), SKColors.White, Palette.Text, 16), CrowdParticleType.Konfety, side),
                With(Festival.Flashes(new(side * 60, 20, far + 14), new(100, 30, 20), 5), CrowdParticleType.Flash, side),
            ]),
        ];

        static GameObject With(GameObject emitter, CrowdParticleType type, int side)
        {
            emitter.Add(new Particles(type, leftSide: side < 0));
            return emitter;
        }
    }

    private static FlagMesh Flags(StadiumModel model)
    {
        var (flags, dice) = (new FlagMesh(), new RandomSource(7));
        // Steps of 130 to 390 seats average about SeatsForFlag, so flags stand at uneven distances
        // while their number stays nearly the same.
        for (int i = dice.Range(0, SeatsForFlag); i < model.Seats.Count; i += dice.Range(SeatsForFlag / 2, SeatsForFlag * 3 / 2))
        {
            flags.Wave(model.Seats[i], CrowdSeating.IsAway(model.Seats[i].Point));
        }
        foreach (var rail in model.Rails)
        {
            // The dice come last, so only rails that pass the other tests use up a number;
            // reordering the tests would change which rails get a banner.
            if (rail.Left.Y < HighestCloth && !IsBehindCorner(rail.Left) && dice.Value < ClothShare)
            {
                flags.Hang(Vector3.Lerp(rail.Left, rail.Right, 0.1f), Vector3.Lerp(rail.Left, rail.Right, 0.9f), CrowdSeating.IsAway(rail.Left));
            }
        }
        return flags;

        // The camera behind the taker of a corner looks over the parapet there.
        static bool IsBehindCorner(Vector3 at) => MathF.Abs(at.X) > PitchSize.GoalLine - 4 && MathF.Abs(at.Z) > PitchSize.TouchLine - 4;
    }
}
