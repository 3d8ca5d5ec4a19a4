using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A button that is understood by its sign.</summary>
public sealed class IconButton : FaceButton
{
    private readonly IconImage _sign;
    private int _news;

    public IconButton(Icon icon, ButtonKind kind = ButtonKind.Secondary, string name = "") : this(new IconImage(icon), kind, name) { }

    private IconButton(IconImage sign, ButtonKind kind, string name) : base(name, kind, sign)
    {
        _sign = sign;
        FacePadding = 0;
        Width = Height = Sizes.IconButton;
        Dress();
    }

    public Icon Icon { get => _sign.Icon; set => _sign.Icon = value; }
    /// <summary>How many new things wait behind it.</summary>
    public int News { get => _news; set { _news = value; Repaint(); } }

    protected override void Dress()
    {
        base.Dress();
        _sign.Color = Ink;
    }

    protected override void PaintOver(SKCanvas canvas, SKRect box)
    {
        if (_news > 0) canvas.News(box.Right - 6, box.Top + 6, _news);
    }
}
