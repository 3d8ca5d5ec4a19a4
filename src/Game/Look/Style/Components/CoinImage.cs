using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The coin in front of an amount, or a lock if the amount is out of reach.</summary>
public sealed class CoinImage : Graphic
{
    private static readonly Sprite s_coin = new(48, 48, (canvas, box) => canvas.Coin(box.MidX, box.MidY, box.Width / 2));
    private bool _isLocked;

    public CoinImage(float size = 36) : base("coin") => Width = Height = size;

    public bool IsLocked { get => _isLocked; set { if (_isLocked != value) { _isLocked = value; Repaint(); } } }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_isLocked) canvas.Icon(Icon.Lock, box.MidX, box.MidY, box.Width, Palette.DisabledText);
        else s_coin.Paint(canvas, Area.Around(box.MidX, box.MidY, box.Width, box.Width));
    }
}
