/*
 * Draws the sky on a ball around the camera, two-sided to be visible from inside. The daylight is
 * read once, in the constructor, so another daylight needs a new renderer.
 */
using System.Diagnostics.CodeAnalysis;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

public sealed class SkyRenderer : MeshRenderer
{
    [SetsRequiredMembers]
    public SkyRenderer(Daylight daylight)
    {
        Mesh = Engine.View.Shapes.Ball;
        Material = new("Stadium/sky") { TwoSided = true };
        Material.Values.Set("zenith", daylight.Zenith);
        Material.Values.Set("horizon", daylight.Horizon);
        Material.Values.Set("cloudLight", daylight.Clouds);
        Material.Values.Set("cloudiness", daylight.Cloudiness);
        Material.Values.Set("stars", daylight.Stars);
    }
}
