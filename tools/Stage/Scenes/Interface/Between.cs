/*
 * Shows whether canvases and solid objects cover one another in the right order. Build places a
 * box between two canvases that hang at fixed distances from the camera, and a third canvas at its
 * own place in the world. Turning keeps the box moving.
 */
using System.Numerics;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale;
using Shapes = Vantrel.Engine.View.Shapes;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>A rotating box in front of one canvas and behind another, and a board in the world.</summary>
public sealed class Between : IStageScene
{
    public string Name => "between-canvases";

    public GameObject Build(StageOptions options)
    {
        // The canvases must share this one camera, as it also measures their distances.
        var camera = new Camera();
        var material = new Material("View/solid") { Shadow = "View/plain" };
        material.Values.Set("colour", new Vector3(0.9f, 0.3f, 0.2f));
        // The camera stands at Z = -20 and the box at -8, so 12 away: behind the front canvas at 8
        // and before the back one at 18. Scaled by 0.012, the board of 500 by 160 is 6 by 1.92 in
        // the world.
        return new("between")
        {
            Children =
            [
                new("camera") { Position = new(0, 3, -20), Components = [camera] },
                new("sun") { Angles = new(50, -40, 0), Components = [new Sun()] },
                new("box")
                {
                    Position = new(0, 3, -8), Scale = new(3), Components = [new MeshRenderer { Mesh = Shapes.Box, Material = material }, new Turning()],
                },
                new Canvas("back")
                {
                    Mode = CanvasMode.Camera, Camera = camera, PlaneDistance = 18,
                    Children = [StillGround.Evening(), new Label("Behind the box") { Style = Lettering.Giant, Frame = Frame.Center() }],
                },
                new Canvas("front")
                {
                    Mode = CanvasMode.Camera, Camera = camera, PlaneDistance = 8,
                    Children = [new ActionButton("Before the box") { Frame = Frame.Center(420, 108, 0, -90), Clicked = () => Log.Info("clicked") }],
                },
                new Canvas("board")
                {
                    Mode = CanvasMode.World, Camera = camera, Position = new(-6, 4, -6), Angles = new(0, -35, 0),
                    Scale = new(0.012f), Width = 500, Height = 160,
                    Children = [new Panel { Frame = Frame.Fill(), Children = [new Label("A board in the world") { Style = Lettering.Heading, Grow = 1 }] }],
                },
            ],
        };
    }

    private sealed class Turning : Component
    {
        /// <summary>
        /// Taken from the clock instead of added up, so the speed does not depend on the frame
        /// rate. 40 degrees per unit of time make a full turn in 9.
        /// </summary>
        protected override void OnFrame() => Object.Angles = new(20, Time.Now * 40, 0);
    }
}
