/*
 * Checks how marked-up text is read and how blocks of text are measured, shrunk, wrapped and cut.
 * RichText turns a string into letters with their styles, and TextBlock lays them out freely or
 * within a width and height. The tests judge the layout by the width, height and number of lines
 * of the block.
 */
using Vantrel.Engine.Interface;

namespace Vantrel.Tests.Engine.Interface;

public class TextTests
{
    /// <summary>
    /// The last case holds what has to stay readable as written: a lone bracket, an unknown tag, an
    /// end without a beginning, an unknown colour and an unfinished tag.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <b>bold</b> word", "a bold word")]
    [InlineData("<color=white>x</color><color=#FF000080>y</color>", "xy")]
    [InlineData("<size=30>big <b>both</b></size>", "big both")]
    [InlineData("{0} < 3 <nonsense> </b> <color=plaid>x</color> <b", "{0} < 3 <nonsense> </b> <color=plaid>x</color> <b")]
    public void Only_known_tags_disappear(string written, string read) => Assert.Equal(read, RichText.Parse(written).Letters);

    [Theory]
    [InlineData("Mannschaftsaufstellung")]
    [InlineData("Торжественная церемония награждения")]
    [InlineData("漢字 😀 and letters that the font lacks")]
    [InlineData("a")]
    public void Every_text_fits_into_its_space(string text)
    {
        var style = new TextStyle(FontWeight.Bold, 40);
        // Goes from 60 to 830 in steps of 70. The lower bounds below make sure that something is
        // left of the text even in the narrowest space.
        for (float width = 60; width < 900; width += 70)
        {
            var block = TextBlock.Fitted(RichText.Plain(text), style, width, 84);
            Assert.InRange(block.Width, 0.1f, width + 1);
            Assert.InRange(block.LineCount, 1, 2);
            var paragraph = TextBlock.WrappedInto(RichText.Plain(text), style, width, 120);
            Assert.InRange(paragraph.Width, 0.1f, width + 1);
            Assert.InRange(paragraph.Height, 1, 121);
        }
    }

    [Fact]
    public void A_long_word_shrinks_before_it_is_broken()
    {
        var block = TextBlock.WrappedInto(RichText.Plain("Mannschaftseditor"), new(FontWeight.Bold, 24), 182, 78);
        Assert.Equal(1, block.LineCount);
        // The lower bound makes sure that the word isn't made much smaller than the space demands.
        Assert.InRange(block.Width, 100, 182.5f);
    }

    [Fact]
    public void An_ellipsis_only_appears_where_letters_are_missing()
    {
        var style = new TextStyle(FontWeight.Medium, 20);
        var text = RichText.Plain("It appears on the daily ladder.");
        // It is made smaller once, which isn't enough.
        var block = TextBlock.WrappedInto(text, style, 900, TextBlock.Free(text, style).Height * 0.6f);
        // The width is that of the whole text at 94% of its size, so no letter has been replaced.
        Assert.Equal(TextBlock.Free(text, style.At(style.Size * 0.94f)).Width, block.Width, 0.1);
    }

    [Fact]
    public void Large_words_get_the_space_they_need()
    {
        static float Height(string text) => TextBlock.Free(RichText.Parse(text), new(FontWeight.Medium, 20)).Height;
        // The first line is three times as high as one of size 20, and the second adds one more.
        Assert.Equal(Height("a") * 4, Height("<size=60>a</size>\na"), 0.01);
    }

    [Fact]
    public void Evenly_wrapped_text_leaves_no_single_word_on_the_last_line()
    {
        var text = RichText.Plain("One point comes back every ten minutes. The shop has more right now.");
        TextBlock In(bool even) => TextBlock.WrappedInto(text, new(FontWeight.Medium, 20), 650, 200, even);
        Assert.Equal((2, 2), (In(false).LineCount, In(true).LineCount));
        // Both have two lines, so the even one must break earlier and its widest line is much
        // shorter.
        Assert.True(In(true).Width < In(false).Width * 0.7f);
    }

    [Fact]
    public void Digits_can_have_one_width()
    {
        var even = new TextStyle(FontWeight.SemiBold, 30, Even: true);
        Assert.Equal(TextPainter.Measure("00:00", even), TextPainter.Measure("11:11", even));
        // Shows that 0 and 1 differ in width in this font. Otherwise the line above would prove
        // nothing.
        Assert.NotEqual(TextPainter.Measure("00:00", even with { Even = false }), TextPainter.Measure("11:11", even with { Even = false }));
    }
}
