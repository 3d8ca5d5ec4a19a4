using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>Figures beside and above each other before a long lens, so that all are seen alike.</summary>
internal static class Wall
{
    private const float Lens = 14;

    /// <param name="height">Metres from the lower to the upper edge of the picture.</param>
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

    /// <summary>Where a spot of the wall lies on a canvas, from its middle.</summary>
    public static Vector2 OnCanvas(Vector2 metres, float height) => metres * (1080 / height);
}
