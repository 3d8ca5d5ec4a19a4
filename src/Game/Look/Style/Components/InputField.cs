/*
 * Gives a text field its look: a dark well, an outline and a text colour that depend on whether
 * the player is writing. Accent is stored as the caret colour, so setting it changes the caret and
 * the active outline together.
 */
using SkiaSharp;
using Vantrel.Engine.Interface;

namespace Vantrel.Kickvale;

/// <summary>A text field in a well that lights up while the player types.</summary>
public class InputField : TextField
{
    public InputField(string text = "", string name = "") : base(name)
    {
        Text = text;
        Height = 81;
        Style = Lettering.Lead;
        HintColor = Palette.TextFaint;
        Accent = Palette.Primary;
        Dress();
    }

    public SKColor Accent { get => CaretColor; set => CaretColor = value; }

    protected override float Overflow => 12;

    /// <summary>
    /// Follows the current language: Russian replaces the base letters, while languages other than
    /// English add accented capitals to them.
    /// </summary>
    protected override string Alphabet => Loc.Culture.TwoLetterISOLanguageName switch
    {
        "en" => base.Alphabet,
        "ru" => "АБВГДЕЁЖЗИЙКЛМНОПРСТУФХЦЧШЩЪЫЬЭЮЯ",
        _ => base.Alphabet + "ÀÁÂÃÄÇÈÉÊÍÑÓÔÕÖÚÜ",
    };

    protected override void Dress() => TextColor = IsWriting ? Palette.Text : Palette.TextSoft;

    protected override void Paint(SKCanvas canvas, SKRect box)
    {
        canvas.Fill(box, Radius.Control, Palette.Night.Alpha(0.62f), Palette.Well.Alpha(0.8f));
        using (var pen = Brush.Pen(IsWriting ? Accent : Palette.Text.Alpha(0.2f + 0.2f * Hover), IsWriting ? 3.7f : 2.2f))
        {
            // The radius shrinks by the same 1.5 as the box, which keeps the outline parallel to
            // the well's corners.
            canvas.DrawRoundRect(box.Inset(1.5f), Radius.Control - 1.5f, Radius.Control - 1.5f, pen);
        }
        base.Paint(canvas, box);
        if (IsFocused && !IsWriting) canvas.FocusRing(box, Radius.Control);
    }
}
