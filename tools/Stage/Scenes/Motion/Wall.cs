using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>A grid of figures seen through a long lens, so that all have the same perspective.</summary>
internal static class Wall
{
    private const float Lens = 14;

    /// <param name="height">Metres from the bottom to the top of the picture.</param>
    public static GameObject Build(float height, IEnumerable<GameObject> men, GameObject canvas) => new("wall")
    {
        Children =
        [
            new("camera")
            {
                Position = new(0, 0, -height / 2 / MathF.Tan(Lens / 2 * Geometry.Radians) * BodyPose.UnitsPerMetre),
                Components = [new Camera { FieldOfView = Lens, Far = 2000 }],
            },
            new("sun") { Angles = new(40, 30, 0), Components = [new Sun { ShadowRadius = height * BodyPose.UnitsPerMetre }] },
            .. men,
            canvas,
        ],
    };

    /// <summary>The canvas position of a point on the grid, from the centre.</summary>
    public static Vector2 OnCanvas(Vector2 metres, float height) => metres * (1080 / height);
}
