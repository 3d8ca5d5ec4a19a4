using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows how hard the kick will be.</summary>
public sealed class PowerBar : RectTransform, IReadable
{
    private const float ReasonTall = 28, ReasonGap = 12, ReasonEdge = 14;
    private static readonly TextStyle s_reason = Lettering.Strong.At(20);
    private static readonly Text s_rushed = Loc.Get("match_rushed");

    private float _power;
    private (float From, float To) _good;
    private bool _isBroken, _isHurried;

    public PowerBar() : base("power") { }

    /// <summary>0 to 1.</summary>
    public float Power { get => _power; set { if (_power != value) { _power = value; Repaint(); } } }

    /// <summary>The powers with which the kick succeeds.</summary>
    public (float From, float To) Good { get => _good; set { if (_good != value) { _good = value; Repaint(); } } }

    /// <summary>Whether the kick won't come any more, because he has lost the ball.</summary>
    public bool IsBroken { get => _isBroken; set { if (_isBroken != value) { _isBroken = value; Repaint(); } } }

    /// <summary>Whether the kick left before the user wanted, because of a tackle.</summary>
    public bool IsHurried { get => _isHurried; set { if (_isHurried != value) { _isHurried = value; Repaint(); } } }

    string IReadable.Text => _isHurried ? s_rushed : "";

    /// <summary>How far the words reach below the bar.</summary>
    public float Below => _isHurried ? ReasonGap + ReasonTall : 0;

    protected override float Overflow => _isHurried ? 80 : 24;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (_isBroken) canvas.BrokenBar(box, _power);
        else canvas.PowerBar(box, _power, _good.From, _good.To, _isHurried);
        if (!_isHurried) return;
        // Without words, nobody knows why he has shot.
        float wide = TextPainter.Measure(s_rushed, s_reason) + 2 * ReasonEdge;
        var reason = Area.Around(box.MidX, box.Bottom + ReasonGap + ReasonTall / 2, wide, ReasonTall);
        canvas.Fill(reason, ReasonTall / 2, Palette.Ink.Alpha(0.62f));
        canvas.Text(s_rushed, reason, s_reason, SKColors.White, TextAlign.Center);
    }
}
