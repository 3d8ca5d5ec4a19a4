using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>An amount that the player owns, with its icon and a plus that leads to more of it.</summary>
public sealed class Purse : Button
{
    private static readonly TextStyle s_amount = Lettering.Figures.At(27) with { Weight = FontWeight.Bold },
        s_note = Lettering.Small.At(20) with { Even = true }, s_when = Lettering.Strong.At(18);
    private const float CountFrom = 0.15f, CountTime = 0.25f, FlashIn = 0.1f, FlashFrom = 0.8f, FlashTime = 1.1f, FlashRise = 12, WhenTall = 28, WhenEdge = 12;
    private readonly SKColor _color;
    private readonly Row _content;
    private readonly Label _flash = new("", "flash") { Style = s_amount, Align = TextAlign.Center, Frame = Frame.Bottom(36, -42), Alpha = 0 };
    private readonly IconImage _lock = new(Icon.Lock, 24) { Color = Palette.TextFaint, Active = false };
    private readonly Label _when = new(Loc.Get("coins_locked"), "when") { Style = s_when, Align = TextAlign.Right, Frame = Frame.BottomRight(WhenEdge, -WhenTall - Space.Xs, 480, WhenTall), Active = false };
    private int _value, _before;
    private float _changing = FlashTime;

    public Purse(RectTransform sign, SKColor color, string name) : base(name)
    {
        _color = color;
        Height = 60;
        Amount = new("", "amount") { Style = s_amount };
        Note = new("", "note") { Style = s_note, Color = Palette.TextFaint };
        Children =
        [
            _content = new()
            {
                Frame = Frame.Fill(-3, 0, 9, 0), Spacing = Space.S, Across = Across.Center,
                Children = [sign, Amount, _lock, Note, new RectTransform { Grow = 1 }, new RectTransform("plus") { Width = 42 }],
            },
            _flash,
            _when,
        ];
    }

    public Label Amount { get; }
    /// <summary>Text after the amount, such as the time until there is more.</summary>
    public Label Note { get; }

    /// <summary>How many coins the player has earned but can't have yet; 0 for none. Shown instead of a note, and below it when he gets them.</summary>
    public int Locked
    {
        set
        {
            _lock.Active = _when.Active = value > 0;
            Note.Text = value > 0 ? $"+{Loc.Number(value)}" : "";
        }
    }

    /// <summary>The amount up to which it refills by itself, shown after the amount; 0 for none.</summary>
    public int Cap { get; init; }

    public int Value
    {
        get => _value;
        set
        {
            // If it is already counting to this value, it continues.
            if (value == _value && _changing < FlashTime) return;
            (_value, _before, _changing, _flash.Alpha) = (value, value, FlashTime, 0);
            Show(value);
        }
    }

    /// <summary>Flashes a gain or loss and counts to the new amount. A change during the count starts from the full amount.</summary>
    public void Change(int by)
    {
        if (by == 0) return;
        (_before, _value, _changing) = (_value, _value + by, 0);
        _flash.Text = by.ToString("+#,0;−#,0", Loc.Culture);
        _flash.Color = by > 0 ? Palette.Success : Palette.Danger;
        Stir();
    }

    private void Show(int value)
    {
        var amount = Loc.Number(value);
        Amount.Text = Cap > 0 ? $"{amount}<color=#98A3E0>/{Cap}</color>" : amount;
    }

    protected override bool MoveOn(float delta)
    {
        if (_changing >= FlashTime) return false;
        _changing += delta;
        Show((int)MathF.Round(float.Lerp(_before, _value, Math.Clamp((_changing - CountFrom) / CountTime, 0, 1))));
        _flash.Alpha = Math.Min(_changing / FlashIn, 1 - (_changing - FlashFrom) / (FlashTime - FlashFrom));
        _when.Alpha = 1 - _flash.Alpha;
        _flash.AnchoredPosition = new(0, -42 - FlashRise * (1 - Timing.Out(Math.Min(1, _changing / CountTime))));
        return true;
    }

    protected override float Overflow => _when.Active ? 160 : 12;

    protected override Vector2 Measure(float width) => new(_content.PreferredWidth + 6, 0);

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Well(box, box.Height / 2);
        var plus = Area.Around(box.Right - 30, box.MidY, 42, 42);
        canvas.Fill(plus, 21, _color.Lighter(0.25f + 0.3f * Hover), _color);
        canvas.Icon(Icon.Plus, plus.MidX, plus.MidY, 24, Palette.Ink);
        if (_when.Active)
        {
            float wide = TextPainter.Measure(_when.Text, s_when) + 2 * WhenEdge;
            canvas.Fill(Area.Box(box.Right - wide, box.Bottom + Space.Xs, wide, WhenTall), WhenTall / 2, Palette.OnPitch);
        }
        if (IsFocused) canvas.FocusRing(box, box.Height / 2);
    }
}
