using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A season objective: its medal, its state and its pay.</summary>
public sealed class ObjectiveCard : Column
{
    private readonly ObjectiveState _state;

    /// <param name="word">The state in one word.</param>
    public ObjectiveCard(Sprite medal, Text text, int coins, ObjectiveState state, Text word) : base(text)
    {
        _state = state;
        Padding = Space.L;
        Spacing = Space.M;
        CatchesPointer = true;
        var color = ColorOf(state);
        Children =
        [
            new RectTransform { Height = 6 },
            new Row { Height = 186, Spread = Spread.Center, Children = [new Image(medal) { Width = 186, Height = 186, Color = state == ObjectiveState.Failed ? Palette.Locked : SKColors.White }] },
            new Label(text) { Style = Lettering.Lead, Wraps = true, Align = TextAlign.Center, Height = 108, Color = state == ObjectiveState.Failed ? Palette.TextFaint : Palette.Text },
            new RectTransform { Grow = 1 },
            new Row { Height = 54, Spacing = Space.S, Spread = Spread.Center, Across = Across.Center, Children = [new CoinImage(42), new Label(Loc.Number(coins)) { Style = Lettering.Score.At(36), Color = Palette.Coins }] },
            new Inlay { Height = Sizes.Button, Spread = Spread.Center, Across = Across.Center, Children = [new IconImage(state switch { ObjectiveState.Completed => Icon.Check, ObjectiveState.Failed => Icon.Close, _ => Icon.Clock }, 33) { Color = color }, new Label(word) { Style = Lettering.Strong, Color = Palette.TextSoft }] },
        ];
    }

    public static SKColor ColorOf(ObjectiveState state) => state switch
    {
        ObjectiveState.Completed => Palette.Success,
        ObjectiveState.Failed => Palette.Danger,
        _ => Palette.Energy,
    };

    protected override float Overflow => 75;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Panel(box, Radius.Window);
        var color = ColorOf(_state);
        canvas.Within(box, Radius.Window, () =>
        {
            canvas.Glow(box.MidX, box.Top + 110, 240, color.Alpha(_state == ObjectiveState.Failed ? 0.14f : 0.42f));
            canvas.Fill(box.TakeTop(9), 0, color);
        });
    }
}
