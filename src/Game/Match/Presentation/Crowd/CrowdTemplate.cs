/*
 * Seats the crowd of a stadium plan and packs its people into one data picture that the blocks
 * share when they are drawn. Flags form a single mesh beside them, built from the same model so
 * that they match its seats and rails.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The people of a stadium, in a scene of their own.</summary>
public static class CrowdTemplate
{
    private const int Row = 1024, Cloth = 14;
    private const float ClothShare = 0.3f, HighestCloth = 20;
    /// <summary>One seat in so many holds a flag.</summary>
    private const int SeatsForFlag = 260;

    public static GameObject Create(StadiumPlan plan)
    {
        var model = plan.Build();
        var seating = new CrowdSeating(model.Seats, model.Blocks, StadiumTemplate.Daylight);
        // Rounded up to whole rows: 2500 people need 3 rows of 1024, and the last is partly empty.
        var seats = Picture.Data(Row, (seating.People.Length + Row - 1) / Row);
        seating.People.CopyTo(seats.Numbers);
        var picture = new CrowdPicture(seats, plan.Corners);
        return new($"{plan.Name} crowd")
        {
            Components = [picture],
            Children =
            [
                Murmur.Create(),
                new("flags") { Components = [new MeshRenderer { Mesh = Flags(model).ToMesh(), Material = picture.Flags, Layer = Cloth }] },
                .. seating.Blocks.Select(block => new GameObject("block") { Position = block.Centre, Components = [new CrowdBlockRenderer(picture, block)] }),
            ],
        };
    }

    private static FlagMesh Flags(StadiumModel model)
    {
        var (flags, dice) = (new FlagMesh(), new Dice(7));
        // Steps run from about 130 to 390 seats, which averages one flag in 260 without an even
        // pattern.
        for (int i = dice.Range(0, SeatsForFlag); i < model.Seats.Count; i += dice.Range(SeatsForFlag / 2, SeatsForFlag * 3 / 2)) flags.Wave(model.Seats[i], CrowdSeating.IsAway(model.Seats[i].Point));
        foreach (var rail in model.Rails)
        {
            // The dice are thrown only for rails below the height limit, so changing that limit
            // also shifts the results for later rails. A cloth leaves a tenth of the rail bare at
            // each end.
            if (rail.Left.Y < HighestCloth && dice.Value < ClothShare) flags.Hang(Vector3.Lerp(rail.Left, rail.Right, 0.1f), Vector3.Lerp(rail.Left, rail.Right, 0.9f), CrowdSeating.IsAway(rail.Left));
        }
        return flags;
    }
}
