/*
 * Builds a room with a camera, a sun, a back wall and either three long boards full of trophies or
 * one short board with a single trophy. The option "only" decides this in several places at once:
 * which trophies are shown, where the camera stands, which boards there are and where a trophy is
 * put. These must be changed together, because the positions are fixed numbers that fit each
 * other.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Content;

/// <summary>All trophies in 3D on three shelves. --set only=ID shows one close up, and turn=90 from another side.</summary>
public sealed class TrophyShelf : IStageScene
{
    private const int PerShelf = 10;

    public string Name => "trophies";

    public GameObject Build(StageOptions options)
    {
        int only = (int)options.Get("only", 0);
        // 0 lets all trophies through. An ID that no trophy has leaves the board empty.
        var shown = Database.Trophies.AllTrophies.Where(trophy => only == 0 || trophy.ID == only).ToArray();
        return new("room")
        {
            Children =
            [
                new("camera")
                {
                    Position = only == 0 ? new(0, 4.4f, -13.5f) : new(0, 1.9f, -4.2f), Angles = new(only == 0 ? 4 : 14, 0, 0),
                    Components = [new Camera { Near = 0.1f, FieldOfView = 36 }],
                },
                new("sun")
                {
                    Angles = new(24, 18, 0),
                    Components = [new Sun
                    {
                        Light = new(1.5f, 1.4f, 1.25f), Sky = new(0.5f, 0.54f, 0.66f), Ground = new(0.16f, 0.14f, 0.16f), ShadowRadius = 12,
                    }],
                },
                Board(new(0, 2, 3), new(40, 20, 0.1f)),
                .. only > 0
                    ? [Board(new(0, -0.1f, 0), new(6, 0.2f, 2))]
                    : Enumerable.Range(0, 3).Select(shelf => Board(new(0, shelf * 2.3f + 0.5f, 0), new(16, 0.15f, 1.8f))),
                .. shown.Select((trophy, i) => new GameObject(trophy.Title)
                {
                    Position = only > 0 ? default : new((i % PerShelf - (PerShelf - 1) / 2f) * 1.45f, (2 - i / PerShelf) * 2.3f + 0.58f, 0),
                    Angles = new(0, options.Get("turn", 0), 0),
                    Components = [new MeshRenderer { Mesh = trophy.Mesh, Material = trophy.Material }],
                }),
            ],
        };
    }

    private static GameObject Board(Vector3 at, Vector3 size)
    {
        var material = new Material("View/solid") { Shadow = "View/plain" };
        material.Values.Set("colour", new Vector3(0.2f, 0.2f, 0.34f));
        return new("board") { Position = at, Scale = size, Components = [new MeshRenderer { Mesh = Engine.View.Shapes.Box, Material = material }] };
    }
}
