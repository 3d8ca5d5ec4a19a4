using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>The place of a footballer on a screen, and below him what he wears. He himself stands behind the canvas, in the world.</summary>
public sealed class PlayerStand : Column
{
    private readonly Lock _lock = new() { IsFree = true, Frame = Frame.Center(108, 108, 0, 60), Active = false };

    public PlayerStand(string name = "player") : base(name)
    {
        Spacing = Space.S;
        Caption = new Row("kit")
        {
            Height = Sizes.Touch,
            Spacing = Space.M,
            Spread = Spread.Center,
            Across = Across.Center,
            Children = [Swap, new Column { Children = [Kit, Count] }],
        };
        Children = [Spot, Caption, _lock, Shop];
    }

    /// <summary>Pressing it changes the kit, pulling it turns the player.</summary>
    public PlayerSpot Spot { get; } = new() { Grow = 1 };
    public Row Caption { get; }
    public IconButton Swap { get; } = new(Icon.Shirt, name: "swap") { Width = Sizes.Touch, Height = Sizes.Touch };
    /// <summary>The way to the kit that is not owned yet. Below the lock it pushes nothing from under the player's finger.</summary>
    public IconButton Shop { get; } = new(Icon.Cart, ButtonKind.Coins, "shop") { IsFree = true, Frame = Frame.Center(Sizes.Touch, Sizes.Touch, 0, -45), Active = false };
    public Label Kit { get; } = new("", "kit") { Style = Lettering.Strong, Height = 33 };
    public Label Count { get; } = new("", "count") { Style = Lettering.Small with { Even = true }, Color = Palette.TextSoft, Height = 27 };

    /// <summary>The kit is only there to whet the appetite.</summary>
    public bool IsLocked { get => _lock.Active; set => (_lock.Active, Shop.Active) = (value, value); }

    /// <summary>The light on the floor on which he stands, for the ground behind him.</summary>
    public void PaintFloor(SKCanvas canvas, SKRect ground)
    {
        var size = Spot.Size;
        var canvasOfSpot = Spot.Canvas!;
        var foot = (canvasOfSpot.ToScreen(new(0, -size.Y / 2), Spot) - Host.Current.Screen.Size / 2) / canvasOfSpot.PixelsPerUnit;
        float x = ground.MidX + foot.X, y = ground.MidY - foot.Y - size.Y * 0.03f, reach = size.Y * 0.36f;
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(1, 0.2f);
        canvas.Glow(0, 0, reach, SKColors.White.Alpha(0.42f));
        canvas.Glow(0, 0, reach * 0.42f, Palette.Night.Alpha(0.85f));
        canvas.Restore();
    }

    private sealed class Lock : RectTransform
    {
        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Padlock(box.MidX, box.MidY, 51);
    }
}
