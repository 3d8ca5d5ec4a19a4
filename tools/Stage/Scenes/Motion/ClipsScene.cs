using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Motion;

/// <summary>
/// Every clip on one sheet. With "clip=shot" that clip alone, large and frame by frame, from "side=40" degrees, at "time=0.4" or playing;
/// "family=Goalkeeper" shows one family of clips in more moments.
/// </summary>
public sealed class ClipsScene : IStageScene
{
    public string Name => "clips";

    public GameObject Build(StageOptions options)
    {
        if (options.Get("clip", "") is { Length: > 0 } name) return new ClipViewer(name, options.Get("side", 35f), options.Get("time", -1f)).Build();

        string family = options.Get("family", "");
        var clips = BodyClips.All.Values.Where(clip => family == "" || clip.Family == family).ToArray();
        int columns = family == "" ? 6 : 2;
        return new Canvas("clips")
        {
            Children =
            [
                new Image { Frame = Frame.Fill(), Color = Palette.Night },
                new Grid { Frame = Frame.Fill(12), Columns = columns, Spacing = new(8, 8), Children = [.. clips.Select(clip => Cell(clip, family == "" ? 6 : 10))] },
            ],
        };
    }

    private static Art Cell(BodyClip clip, int moments) => new((canvas, box) => ClipStrip.Paint(canvas, box, clip, moments, 50))
    {
        Children = [new Label(clip.Name) { Frame = Frame.TopLeft(8, 2), Style = Lettering.Small, Color = SKColors.White }],
    };
}
