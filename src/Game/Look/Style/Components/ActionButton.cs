using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A button with a word on it, and optionally an icon in front of the word and a note below it.</summary>
public class ActionButton : FaceButton
{
    private const float LetterShare = 0.36f, SignShare = 1.15f;
    private readonly IconImage? _sign;
    private readonly Label? _note;

    public ActionButton(Text text, ButtonKind kind = ButtonKind.Primary, Icon? icon = null, Label? note = null)
        : this(new Label(text, "label") { Align = TextAlign.Center, Style = Lettering.Action }, kind, icon == null ? null : new IconImage(icon), note) { }

    private ActionButton(Label label, ButtonKind kind, IconImage? sign, Label? note)
        : base(label.Text, kind, sign, note == null ? label : new Column { Spread = Spread.Center, Children = [label, note] })
    {
        (Label, _sign, _note) = (label, sign, note);
        if (note != null) (note.Style, note.Align) = (Lettering.Small with { Weight = FontWeight.SemiBold }, TextAlign.Center);
        Height = Sizes.Button;
        if (kind == ButtonKind.Primary) Key = Key.Enter;
        Dress();
    }

    public Label Label { get; }
    public Text Text { get => Label.Text; set => Label.Text = value; }
    /// <summary>The way on from this page, as long as nothing else is.</summary>
    public bool LeadsOn { set => (Kind, Key) = value ? (ButtonKind.Primary, Key.Enter) : (ButtonKind.Secondary, Key.None); }

    /// <summary>Larger buttons have larger text.</summary>
    protected override void Arrange()
    {
        float size = Math.Clamp(MathF.Round(Size.Y * LetterShare), 22, 42);
        if (Label.Style.Size != size)
        {
            Label.Style = Lettering.Action.At(size);
            if (_sign != null) _sign.Width = _sign.Height = size * SignShare;
        }
        base.Arrange();
    }

    protected override void Dress()
    {
        base.Dress();
        Label.Color = Ink;
        if (_note != null) _note.Color = Ink;
        if (_sign != null) _sign.Color = Ink;
    }
}
