using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>Shows how hard the kick will be.</summary>
public sealed class PowerBar : RectTransform, IReadable
{
    private const float WordsTall = 28, WordsGap = 12, WordsEdge = 14;
    private static readonly TextStyle s_words = Lettering.Strong.At(20);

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

    /// <summary>What was wrong with the kick, in words below the bar: a sign alone isn't understood.</summary>
    public Text Verdict { get; set { if (field != value) { field = value; Repaint(); } } }

    /// <summary>Whether the bar itself is gone and only the words are left.</summary>
    public bool HasOnlyWords { get; set { if (field != value) { field = value; Repaint(); } } }

    string IReadable.Text => Verdict;

    /// <summary>How far the words reach below the bar.</summary>
    public float Below => Verdict.Length > 0 ? WordsGap + WordsTall : 0;

    /// <summary>How far they reach beyond either end of the bar.</summary>
    public float Beside => Verdict.Length > 0 ? Math.Max(0, (WordsWide - Width) / 2) : 0;

    /// <summary>How far what can be seen reaches from its centre: to the lower left, and to the upper right.</summary>
    public (Vector2 Low, Vector2 High) Reach => HasOnlyWords ? (-new Vector2(WordsWide, WordsTall) / 2, new Vector2(WordsWide, WordsTall) / 2)
        : (-new Vector2(Width / 2 + Beside, Height / 2 + Below), new Vector2(Width / 2 + Beside, Height / 2));

    private float SignWide => _isBroken ? WordsTall : 0;

    private float WordsWide => SignWide + TextPainter.Measure(Verdict, s_words) + 2 * WordsEdge;

    protected override float Overflow => Verdict.Length > 0 ? 80 : 24;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        if (!HasOnlyWords) canvas.PowerBar(box, _power, _good.From, _good.To, _isHurried);
        if (Verdict.Length == 0) return;
        var plate = Area.Around(box.MidX, HasOnlyWords ? box.MidY : box.Bottom + WordsGap + WordsTall / 2, WordsWide, WordsTall);
        canvas.Fill(plate, WordsTall / 2, Palette.OnPitch);
        if (_isBroken) canvas.Sign(Icon.Close, plate.Left + WordsTall / 2, plate.MidY, WordsTall / 2, Palette.Danger, SKColors.White);
        canvas.Text(Verdict, plate.CutLeft(SignWide), s_words, SKColors.White, TextAlign.Center);
    }
}
