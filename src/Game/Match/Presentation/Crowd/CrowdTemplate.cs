using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>The people of a stadium, in a scene of their own.</summary>
public static class CrowdTemplate
{
    private const int Row = 1024;

    public static GameObject Create(StadiumPlan plan)
    {
        var model = plan.Build();
        var seating = new CrowdSeating(model.Seats, model.Blocks, StadiumTemplate.Daylight);
        var seats = Picture.Data(Row, (seating.People.Length + Row - 1) / Row);
        seating.People.CopyTo(seats.Numbers);
        var picture = new CrowdPicture(seats, plan.Corners);
        return new($"{plan.Name} crowd")
        {
            Components = [picture],
            Children = [Murmur.Create(), .. seating.Blocks.Select(block => new GameObject("block") { Position = block.Centre, Components = [new CrowdBlockRenderer(picture, block)] })],
        };
    }
}
