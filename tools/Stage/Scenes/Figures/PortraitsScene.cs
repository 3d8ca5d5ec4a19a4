/*
 * Builds a grid with one picture for each figure and fills the pictures once the scene starts.
 * Build hands the same array of images to the grid and to Sitting, whose OnStart asks the
 * PlayerNameRender on its own object for each mug shot and puts the result into the image with the
 * same index.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Engine.View;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Figures;

/// <summary>Portraits of a whole team, as used in result windows.</summary>
public sealed class PortraitsScene : IStageScene
{
    public string Name => "portraits";

    public GameObject Build(StageOptions options)
    {
        var men = Eleven.Wearing("stripes #D8232F #F7F5F0 #15203A");
        // ToArray creates the images once: a lazy query would make new ones on each pass, and
        // Sitting would fill pictures that the grid doesn't show.
        var images = men.Select(_ => new Image()).ToArray();
        return new("portraits")
        {
            Components = [new Sun(), new PlayerNameRender(), new Sitting(men, images)],
            Children =
            [
                new("camera") { Components = [new Camera()] },
                new Canvas("pictures")
                {
                    Children =
                    [
                        StillGround.Evening(calm: 0.8f), new Grid { Frame = Frame.Fill(32), Columns = 6, Spacing = new(Space.M), Children = [.. images] },
                    ],
                },
            ],
        };
    }

    private sealed class Sitting(IReadOnlyList<FigureLook> men, Image[] images) : Component
    {
        protected override void OnStart()
        {
            for (int i = 0; i < men.Count; i++)
            {
                // A variable of its own for each turn, so that a picture that comes later still
                // finds its image.
                var image = images[i];
                Object.Need<PlayerNameRender>().GetMugShot(men[i], picture => image.Sprite = Sprite.Of(picture.ToImage()));
            }
        }
    }
}
