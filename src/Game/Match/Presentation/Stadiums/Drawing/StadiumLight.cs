/*
 * Publishes the stadium's pictures, mowing and light as values that all shaders share, once when
 * the component is enabled, and after that refreshes just the time on each frame. Daylight is read
 * in OnEnabled alone, so putting other values into the shaders means enabling the component again.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Tells every shader what the light and the ground of this stadium are like.</summary>
public sealed class StadiumLight : Component
{
    private static readonly Vector2 s_apron = new(107, 69);

    public required Daylight Daylight { get; init; }
    public required Picture Marks { get; init; }
    public required Picture Grass { get; init; }
    public required Vector2 Mown { get; init; }

    private static ShaderValues Shared => Host.Current.System<ViewSystem>().Shared;

    protected override void OnEnabled()
    {
        var shared = Shared;
        shared.Set("marks", Marks);
        shared.Set("grass", Grass);
        shared.Set("mown", Mown);
        shared.Set("apron", s_apron);
        shared.Set("lamps", Daylight.Lamps);
        shared.Set("spill", Daylight.Spill);
        shared.Set("sunInStands", Daylight.Sun * 0.52f);
        shared.Set("skyInStands", Daylight.Sky * 0.62f);
        // Set here too, so that shaders have a time before the first OnFrame.
        shared.Set("time", Time.Now);
    }

    protected override void OnFrame() => Shared.Set("time", Time.Now);
}
