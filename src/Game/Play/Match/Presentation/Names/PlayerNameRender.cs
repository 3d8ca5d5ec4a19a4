using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;

namespace Vantrel.Kickvale;

/// <summary>Takes head-and-shoulders portraits of players, in a separate studio far below the pitch.</summary>
public sealed class PlayerNameRender : Component
{
    private const int MugShotWidth = 320, MugShotHeight = 360;
    private const float Lens = 12.5f, Away = 9, HalfTurned = 14, Depth = -2000, Apart = 50;

    private int _sitters;

    /// <summary>Returns whether there is a player to take a portrait of. The image follows a moment later, with a transparent background.</summary>
    public bool GetMugShot(FigureLook? look, Action<Texture> done)
    {
        if (look == null) return false;
        // The shirt stays blank.
        var figure = new Figure { Look = look with { Name = "", Number = 0 }, Adjust = Smile, Blinks = false };
        var camera = new Camera { Priority = int.MinValue, FieldOfView = Lens, Near = 1, Far = 2 * Away, Layers = ~Layers.Mask(Layers.Sky) };
        var sitter = new GameObject("portrait") { Position = new(_sitters++ * Apart, Depth, 0), Angles = new(0, 180 - HalfTurned, 0), Components = [figure] };
        var studio = new GameObject("studio") { Children = [sitter, new("photographer") { Components = [camera] }] };
        Tree.Place(studio);
        camera.Object.WorldPosition = figure.PlaceOf(Bone.Head) - new Vector3(0, 0, Away);
        camera.RenderToTexture(MugShotWidth, MugShotHeight, picture =>
        {
            studio.Destroy();
            done(picture);
        });
        return true;
    }

    private static void Smile(BodyPose pose) => pose[BodyChannel.Smile] = 0.4f;
}
