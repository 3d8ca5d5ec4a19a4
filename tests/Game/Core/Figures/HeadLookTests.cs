/*
 * Checks that valid descriptions of heads survive reading and writing unchanged.
 */
namespace Vantrel.Kickvale.Tests;

public class HeadLookTests
{
    /// <summary>
    /// The rejected rows have an unknown hair style and a beard without its amount.
    /// </summary>
    [Theory]
    [InlineData("#D9A27E parted #2A1B14", true)]
    [InlineData("#D9A27E afro #2A1B14 blue beard 0.4 jaw -0.5 nose 1 long 0.25", true)]
    [InlineData("#D9A27E wig #2A1B14", false)]
    [InlineData("#D9A27E crop #2A1B14 beard", false)]
    public void Heads_are_written_as_text(string text, bool isHead)
    {
        Assert.Equal(isHead, HeadLook.TryParse(text, out var head));
        if (isHead) Assert.Equal(text, head.ToString());
    }
}
