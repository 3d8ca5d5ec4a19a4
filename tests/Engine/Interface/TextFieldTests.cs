/*
 * Types into text fields through Hands and checks the text, the selection and whether the field is
 * still being written in. Keys reach a field once a tap, Tab or the gamepad has started the
 * writing. Enter, Escape, hiding the field or a touch elsewhere ends it, and the tests differ in
 * which text remains afterwards. A tap that starts the writing selects the old text, so tests that
 * want to append press End first.
 */
using Vantrel.Engine;
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class TextFieldTests
{
    private sealed class Field : TextField;

    [Fact]
    public void Text_can_be_typed_selected_copied_and_confirmed()
    {
        var field = new Field { Frame = Frame.BottomLeft(0, 0, 500, 80) };
        string ended = "";
        field.Ended.Add(text => ended = text);
        using var hands = new Hands(field);
        // Nothing is being written in yet, so these letters must not arrive.
        hands.Type("nobody listens");
        hands.Tap(field);
        hands.Type("Mara Lind");
        // Jumps back over "Lind", so that "von " lands between the two names.
        hands.Press(Key.Control, Key.Left);
        hands.Type("von ");
        Assert.Equal("Mara von Lind", field.Text);

        hands.Press(Key.Home);
        // Selects the word without the space behind it. That space therefore stays at the front
        // after cutting: " von Lind".
        hands.Press(Key.Shift, Key.Control, Key.Right);
        Assert.Equal("Mara", field.Selection);
        hands.Press(Key.Control, Key.X);
        hands.Press(Key.End);
        hands.Press(Key.Control, Key.V);
        Assert.Equal(" von LindMara", field.Text);
        hands.Press(Key.Backspace);
        // Changes to the text don't raise Ended, the confirmation does.
        Assert.Equal("", ended);
        hands.Press(Key.Enter);
        Assert.Equal(" von LindMar", ended);
        // Enter has also ended the writing, so the letter is ignored.
        hands.Type("x");
        Assert.Equal(" von LindMar", field.Text);
    }

    [Fact]
    public void Tab_moves_from_field_to_field()
    {
        Field first = new() { Frame = Frame.BottomLeft(0, 0, 500, 80), Text = "Osian" },
            last = new() { Frame = Frame.BottomLeft(600, 0, 500, 80), Text = "Rees" };
        using var hands = new Hands(first, last);
        hands.Tap(first);
        // The tap has selected "Osian", and the first letter replaces it. Tab does the same with
        // "Rees".
        hands.Type("Mara");
        hands.Press(Key.Tab);
        hands.Type("Lind");
        Assert.Equal(("Mara", "Lind"), (first.Text, last.Text));
        hands.Press(Key.Shift, Key.Tab);
        Assert.Equal((true, false, "Mara"), (first.IsWriting, last.IsWriting, first.Selection));
        // A second click on a field moves the cursor.
        hands.Tap(first);
        Assert.Equal("", first.Selection);
    }

    [Fact]
    public void A_name_can_be_entered_with_a_gamepad()
    {
        // The filter drops a letter by returning '\0'.
        var field = new Field { Frame = Frame.BottomLeft(0, 0, 500, 80), Filter = (_, _, letter) => char.IsLetter(letter) ? letter : '\0' };
        using var hands = new Hands(field);
        field.Focus();
        hands.Press(Key.PadSouth);
        // The first three keys choose B and go on to the next place, where PadDown gives a. The
        // third place is opened and filled too, but PadWest removes it again.
        foreach (var key in (Key[])[Key.PadUp, Key.PadUp, Key.PadRight, Key.PadDown, Key.PadRight, Key.PadUp, Key.PadWest]) hands.Press(key);
        Assert.Equal("Ba", field.Text);
        hands.Press(Key.PadSouth);
        Assert.False(field.IsWriting);

        hands.Press(Key.PadSouth);
        hands.Press(Key.PadWest);
        hands.Press(Key.PadEast);
        // PadEast gives up the writing and brings back what PadWest took away.
        Assert.Equal((false, "Ba"), (field.IsWriting, field.Text));

        // One step back from A is Z.
        field.Text = "A";
        hands.Press(Key.PadSouth);
        foreach (var key in (Key[])[Key.PadLeft, Key.PadLeft, Key.PadDown]) hands.Press(key);
        Assert.Equal("Z", field.Text);
    }

    [Fact]
    public void Each_letter_is_filtered()
    {
        var field = new Field
        {
            Frame = Frame.BottomLeft(0, 0, 500, 80),
            MaxLength = 5,
            Filter = (text, at, letter) => at == 0 ? char.ToUpperInvariant(letter) : char.IsDigit(letter) ? '\0' : letter,
        };
        using var hands = new Hands(field);
        hands.Tap(field);
        hands.Type("a1b2\tcdefg");
        // The digits are dropped by the filter and don't count towards MaxLength. The filter would
        // let the tab through, yet it doesn't get into the text either. After "Abcde" the five
        // places are taken, so f and g are lost.
        Assert.Equal("Abcde", field.Text);
    }

    [Fact]
    public void A_field_that_was_hidden_during_typing_can_be_used_again()
    {
        var field = new Field { Frame = Frame.BottomLeft(0, 0, 500, 80) };
        using var hands = new Hands(field);
        hands.Tap(field);
        hands.Type("Mara");
        // Hiding the field ends the writing, and what is typed meanwhile is lost.
        field.Active = false;
        hands.Type("nobody listens");
        field.Active = true;
        hands.Tap(field);
        hands.Press(Key.End);
        hands.Type(" Lind");
        Assert.Equal("Mara Lind", field.Text);
    }

    [Fact]
    public void Escape_brings_the_old_text_back_and_a_touch_elsewhere_keeps_the_new_one()
    {
        var field = new Field { Frame = Frame.BottomLeft(0, 0, 500, 80), Text = "old" };
        bool backPressed = false;
        // The button listens to the same key as the field, which shows who gets Escape.
        using var hands = new Hands(field, new Button { Key = Key.Escape, Frame = Frame.TopLeft(0, 0, 50, 50), Clicked = () => backPressed = true });
        hands.Tap(field);
        hands.Type("new");
        hands.Press(Key.Escape);
        // While the field is being written in, Escape belongs to it and doesn't reach the button.
        Assert.Equal(("old", false, false), (field.Text, backPressed, field.IsWriting));

        hands.Tap(field);
        hands.Press(Key.End);
        hands.Type("er");
        hands.Tap(new System.Numerics.Vector2(900, 900));
        Assert.Equal(("older", false), (field.Text, field.IsWriting));
        // The touch elsewhere has ended the writing, so now the button gets the key.
        hands.Press(Key.Escape);
        Assert.True(backPressed);
    }
}
