/*
 * Draws a club's form string on a rounded plate, which turns transparent but keeps its size when
 * there are no results.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale.UI;

/// <summary>A club's latest results, one mark each.</summary>
internal sealed class FormPlate : RectTransform
{
    private const float Step = 17.25f, Edge = 13.5f;
    private readonly string _form;

    public FormPlate(string form) : base("form") => (_form, Width, Height, Alpha) = (form, 204, 45, form.Length > 0 ? 1 : 0);

    protected override float Overflow => 9;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, box.Height / 2, Palette.Panel);
        // The offset grows with the number of letters: 13.5 for one, 4 * 17.25 + 13.5 = 82.5 for
        // five.
        canvas.Form(box.MidX + (_form.Length - 1) * Step + Edge, box.MidY, _form);
    }
}
