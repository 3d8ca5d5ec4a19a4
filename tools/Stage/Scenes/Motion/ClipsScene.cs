/*
 * Chooses between the viewer for one clip and a sheet of many. The sheet gives each clip a cell
 * with a row of moments, and the same cell positions serve the figures in the world and the names
 * on the canvas.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>
/// All clips on one sheet, or those of "family=Goalkeeper" in more detail, seen from "side=50" degrees.
/// "clip=shot" shows a single clip, large and frame by frame, playing or at "time=0.4".
/// </summary>
public sealed class ClipsScene : IStageScene
{
    private const float CellHeight = 2.7f, Spacing = 1.15f;

    public string Name => "clips";

    public GameObject Build(StageOptions options)
    {
        float side = options.Get("side", 50f);
        // A time of -1 tells the viewer to play.
        if (options.Get("clip", "") is { Length: > 0 } name) return new ClipViewer(name, side, options.Get("time", -1f)).Build();

        string family = options.Get("family", "");
        var clips = BodyClips.All.Values.Where(clip => family == "" || clip.Family == family).ToArray();
        return Sheet(clips, columns: family == "" ? 7 : 2, moments: family == "" ? 6 : 10, side);
    }

    private static GameObject Sheet(BodyClip[] clips, int columns, int moments, float side)
    {
        // Rounds up, so that a partly filled last row counts: 15 clips in 7 columns need 3 rows.
        int rows = (clips.Length + columns - 1) / columns;
        // The picture must also be high enough for the columns to fit its width at 16:9. Seven
        // columns of 6 moments are 52.3 m wide and need at least 29.4 m.
        float width = (moments + 0.5f) * Spacing, height = MathF.Max(rows * CellHeight, columns * width * 9 / 16);
        Vector2 At(int i) => new((i % columns - (columns - 1) / 2f) * width, ((rows - 1) / 2f - i / columns) * CellHeight - 1.1f);
        return Wall.Build(height, clips.SelectMany((clip, i) => ClipFigure.Row(clip, moments, At(i), Spacing, side)), new Canvas("names")
        {
            Children =
            [
                .. clips.Select((clip, i) =>
                {
                    // Must use the same height as Wall.Build, or the names drift away from their
                    // figures.
                    var at = Wall.OnCanvas(At(i) + new Vector2(0, 2.25f), height);
                    return new Label(clip.Name) { Frame = Frame.Center(0, 0, at.X, at.Y), Style = Lettering.Small, Color = SKColors.White };
                }),
            ],
        });
    }
}
