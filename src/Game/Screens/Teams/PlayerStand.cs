using SkiaSharp;
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A footballer's place on a screen, with his kit's name below. He himself is in the 3D world behind the canvas.</summary>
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

    /// <summary>Clicking it changes the kit; dragging it turns the player.</summary>
    public PlayerSpot Spot { get; } = new() { Grow = 1 };
    public Row Caption { get; }
    /// <summary>Whether he can change his kit here. He can always be turned.</summary>
    public bool ChangesKit { get => Spot.Interactable; set => (Spot.Interactable, Caption.Active) = (value, value); }
    public IconButton Swap { get; } = new(Icon.Shirt, name: "swap") { Width = Sizes.Touch, Height = Sizes.Touch };
    /// <summary>Leads to the shop for a kit that is not owned yet. It sits below the lock, so nothing moves from under the pointer.</summary>
    public IconButton Shop { get; } = new(Icon.Cart, ButtonKind.Coins, "shop")
    {
        IsFree = true,
        Frame = Frame.Center(Sizes.Touch, Sizes.Touch, 0, -45),
        Active = false,
    };
    public Label Kit { get; } = new("", "kit") { Style = Lettering.Strong, Height = 33 };
    public Label Count { get; } = new("", "count") { Style = Lettering.Small with { Even = true }, Color = Palette.TextSoft, Height = 27 };

    /// <summary>The kit is only a teaser.</summary>
    public bool IsLocked { get => _lock.Active; set => (_lock.Active, Shop.Active) = (value, value); }

    /// <summary>Shows why the player cannot continue.</summary>
    public void ShakeLock() => _lock.Shake();

    /// <summary>The spotlight on the floor below him, for the background.</summary>
    public void PaintFloor(SKCanvas canvas, SKRect ground)
    {
        var size = Spot.Size;
        var canvasOfSpot = Spot.Canvas!;
        // The background's units may differ.
        var screen = Host.Current.Screen.Size;
        float unit = screen.X / ground.Width;
        size *= canvasOfSpot.PixelsPerUnit / unit;
        var foot = (canvasOfSpot.ToScreen(new(0, -Spot.Size.Y / 2), Spot) - screen / 2) / unit;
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
        private const float Length = 0.45f, Swing = 21, Speed = 45;
        private float _shaken = Length;

        public Lock() => Add(new Shaking());

        public void Shake() => _shaken = 0;

        private sealed class Shaking : Component
        {
            protected override void OnFrame()
            {
                var shackle = (Lock)Object;
                if (shackle._shaken >= Length) return;
                shackle._shaken = Math.Min(Length, shackle._shaken + Time.UnscaledDelta);
                shackle.AnchoredPosition = shackle.AnchoredPosition with { X = MathF.Sin(shackle._shaken * Speed) * Swing * (1 - shackle._shaken / Length) };
            }
        }

        protected override void Paint(SKCanvas canvas, SKRect box) => canvas.Padlock(box.MidX, box.MidY, 51);
    }
}
