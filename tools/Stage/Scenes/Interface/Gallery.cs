using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;
using Vantrel.Kickvale;

namespace Vantrel.Stage.Scenes.Interface;

/// <summary>Every component of the interface in every state.</summary>
public sealed class Gallery : IStageScene
{
    public string Name => "gallery";

    public GameObject Build(StageOptions options) => new Canvas("gallery")
    {
        Children =
        [
            new Image { Color = Palette.Dusk, Frame = Frame.Fill(100) },
            new Canvas { Alpha = 0.7f, Frame = Frame.Center(600, 300), Children = [new Label("Nested") { Style = Lettering.Giant }, new Image { Color = SKColors.Red.WithAlpha(100), Frame = Frame.Fill(20) }] },
            new Label("Over it all") { Style = Lettering.Title, Frame = Frame.Center(600, 100, 0, -80) },
        ],
    };
}
