/*
 * Holds what the buttons share: a row of content, a colour chosen by kind, and the painted lip and
 * face. Paint draws the face from Press and Hover, while Dress moves the content row by the same
 * amount, so the two must change together. Subclasses extend Dress to colour their content with
 * Ink, and call it at the end of their own constructors.
 */
using System.Numerics;
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>The base of every button: a lit face on a darker lip. Pressing sinks the face onto the lip.</summary>
public abstract class FaceButton : Button
{
    private readonly Row _face;
    private ButtonKind _kind;

    /// <param name="parts">The content of the face, side by side.</param>
    private protected FaceButton(string name, ButtonKind kind, params RectTransform?[] parts) : base(name)
    {
        _kind = kind;
        // OfType drops null parts, so a button without an icon gets no gap for it.
        _face = new("face")
        {
            Frame = Frame.Fill(),
            Padding = new(Space.L, 0),
            Spacing = Space.S,
            Spread = Spread.Center,
            Children = [.. parts.OfType<RectTransform>()],
        };
        Children = [_face];
    }

    public ButtonKind Kind
    {
        get => _kind;
        set
        {
            _kind = value;
            Stir();
        }
    }

    protected Padding FacePadding { set => _face.Padding = value; }
    /// <summary>
    /// Danger buttons are painted as bright ones but still take the light text; only the primary
    /// and coin colours get dark ink.
    /// </summary>
    protected SKColor Ink =>
        State == ControlState.Disabled ? Palette.DisabledText : Kind is ButtonKind.Primary or ButtonKind.Coins ? Palette.Ink : Palette.Text;

    protected override float Overflow => 48;

    protected override Vector2 Measure(float width) => new(_face.PreferredWidth, Sizes.Button);

    protected override void Dress()
    {
        bool isFlat = State == ControlState.Disabled;
        // Keeps the content centred on the painted face: half a lip above the middle at rest
        // (Press 0), half a lip below it when fully pressed (Press 1). Positive values point up
        // here, but down on the canvas. A disabled button has no lip, so its content stays in the
        // middle.
        _face.AnchoredPosition = new(0, isFlat ? 0 : Sizes.Lip / 2 - Sizes.Lip * Press);
    }

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        float radius = Math.Min(Radius.Control, box.Height * 0.3f);
        if (State == ControlState.Disabled)
        {
            canvas.Fill(box, radius, Palette.Disabled.Alpha(0.85f));
            if (IsFocused) canvas.FocusRing(box, radius);
            return;
        }
        bool isBright = Kind != ButtonKind.Secondary;
        var color = ColorOf(Kind).Lighter((Kind is ButtonKind.Secondary or ButtonKind.Danger ? 0.14f : 0.3f) * Hover);
        float glow = 1 - Press;
        if (isBright) canvas.Shadow(box, radius, 30, 9, (0.38f + 0.22f * Hover) * glow, color.Darker(0.25f));
        else canvas.Shadow(box, radius, 18, 6, 0.4f * glow);

        // The face is one lip shorter than the box and slides down by up to one lip. At Press 1 it
        // exactly covers the darker shape drawn below, so the lip vanishes.
        var face = box.CutBottom(Sizes.Lip).Move(0, Sizes.Lip * Press);
        canvas.Fill(box.CutTop(Sizes.Lip), radius, color.Mix(Palette.Night, isBright ? 0.46f : 0.55f));
        canvas.Fill(face, radius, Brush.Linear(new(0, face.Top), new(0, face.Bottom), isBright
            ? [color.Lighter(0.34f), color, Kind == ButtonKind.Primary ? color.Mix(Palette.PrimaryDeep, 0.5f) : color.Darker(0.10f)]
            : [color.Lighter(0.10f), color, color.Darker(0.14f)], [0, 0.5f, 1]));
        canvas.Edge(face, radius, 2.2f, isBright ? 0.75f : 0.34f, isBright ? 0.08f : 0.06f);
        if (IsFocused) canvas.FocusRing(box, radius);
    }

    private static SKColor ColorOf(ButtonKind kind) => kind switch
    {
        ButtonKind.Primary => Palette.Primary,
        ButtonKind.Coins => Palette.Coins,
        ButtonKind.Danger => Palette.Danger.Shade(0.24f),
        _ => Palette.Lifted,
    };
}
