using System.Numerics;

namespace Vantrel.Kickvale;

/// <summary>One of the game's stadiums: how it is built, and what its textures need to know.</summary>
/// <param name="Mown">Width of the mowing stripes, along the pitch and across; 0 for none.</param>
/// <param name="Corners">Beyond these distances, the stands face inwards.</param>
public sealed record StadiumPlan(string Name, int CrowdSceneId, Func<StadiumModel> Build, Vector2 Mown, Vector2 Corners)
{
    public static readonly StadiumPlan Kingdom = new("kingdom", Core.SceneCrowd, KingdomStadium.Build, new(11, 0), new(84, 47));
    public static readonly StadiumPlan Grove = new("grove", Core.SceneCrowdDruhy, GroveStadium.Build, new(11, 16), new(101, 64));
}
