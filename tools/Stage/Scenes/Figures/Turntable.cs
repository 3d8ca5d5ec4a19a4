/*
 * Derives the rotation from the clock, so that a turn takes nine seconds at any frame rate.
 */
using Vantrel.Engine;

namespace Vantrel.Stage.Scenes.Figures;

internal sealed class Turntable : Component
{
    private const float DegreesPerSecond = 40;

    protected override void OnFrame() => Object.Rotation = Geometry.Yaw(Time.Now * DegreesPerSecond) * Geometry.Yaw(180);
}
