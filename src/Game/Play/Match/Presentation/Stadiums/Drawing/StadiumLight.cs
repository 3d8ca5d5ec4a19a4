/*
 * Fills the shader values that the whole stadium shares when it is enabled. After that only the
 * time is renewed, once a frame, so other changes of the daylight have no effect until it is
 * enabled again.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Tells all shaders about the light and the ground in this stadium.</summary>
internal sealed class StadiumLight : Component
{
    private static readonly Vector2 s_apron = new(107, 69);

    public required Daylight Daylight { get; init; }
    public required Texture Marks { get; init; }

    private static ShaderValues Shared => Host.Current.System<ViewSystem>().Shared;

    protected override void OnEnabled()
    {
        var shared = Shared;
        shared.Set("marks", Marks);
        shared.Set("apron", s_apron);
        shared.Set("turfTint", Daylight.Turf);
        shared.Set("lamps", Daylight.Lamps);
        shared.Set("spill", Daylight.Spill);
        // The higher the sun, the more of it reaches the stands: a TowardsSun.Y of 0.5 gives 0.29
        // of its light.
        shared.Set("sunInStands", Daylight.Sun * (0.58f * Daylight.TowardsSun.Y));
        // Lamps weaken the sky, from a factor of 0.56 at 0 to 0.3 at 1.
        shared.Set("skyInStands", Daylight.Sky * (0.56f - 0.26f * Daylight.Lamps));
        shared.Set("time", Time.Now);
        shared.Set("wet", Daylight.Wet);
        shared.Set("white", Daylight.White);
    }

    /// <summary>The menu doesn't need this texture, the largest of all.</summary>
    protected override void OnDisabled() => Shared.Drop(Marks);

    protected override void OnFrame() => Shared.Set("time", Time.Now);
}
