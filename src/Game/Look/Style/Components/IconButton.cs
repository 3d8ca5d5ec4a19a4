/*
 * A square button with nothing but an icon, whose colour follows the button's state through Dress.
 */
namespace Vantrel.Kickvale;

public sealed class IconButton : FaceButton
{
    private readonly IconImage _sign;

    public IconButton(Icon icon, ButtonKind kind = ButtonKind.Secondary, string name = "") : this(new IconImage(icon), kind, name) { }

    private IconButton(IconImage sign, ButtonKind kind, string name) : base(name, kind, sign)
    {
        _sign = sign;
        FacePadding = 0;
        Width = Height = Sizes.IconButton;
        // Comes last because Dress colours _sign, which isn't set while the base constructor runs.
        Dress();
    }

    public Icon Icon { get => _sign.Icon; set => _sign.Icon = value; }

    protected override void Dress()
    {
        base.Dress();
        _sign.Color = Ink;
    }
}
