/*
 * Checks how kits are read from text and how their colours are judged: the ink that is readable on
 * them, whether two shirts can be told apart, and which colour stands for a team on the screen.
 * The kits are parsed from text in each test, so these tests also depend on the parser.
 */
namespace Vantrel.Kickvale.Tests;

public class KitTests
{
    /// <summary>
    /// Both rows spell out the third colour. It may be left out when reading, as other rows here
    /// do, but the way such a kit is written back is not covered.
    /// </summary>
    [Theory]
    [InlineData("stripes #2563E0 #FFFFFF #0C2A66")]
    [InlineData("plain #101010 #FFFFFF #FFFFFF vee shorts #101010 socks #E0E0E0 ink #FFC93A")]
    public void A_kit_can_be_written_as_text_and_read_back(string text) => Assert.Equal(text, Kit.Parse(text).ToString());

    /// <summary>
    /// In order: an unknown pattern, a number in place of a pattern name (which enum parsing alone
    /// would accept), a missing second colour, a colour given by name, a part without its colour,
    /// and an unknown part.
    /// </summary>
    [Theory]
    [InlineData("zebra #2563E0 #FFFFFF")]
    [InlineData("1 #2563E0 #FFFFFF")]
    [InlineData("plain #2563E0")]
    [InlineData("plain #2563E0 white")]
    [InlineData("plain #2563E0 #FFFFFF #0C2A66 shorts")]
    [InlineData("plain #2563E0 #FFFFFF #0C2A66 gloves #FFFFFF")]
    public void An_invalid_kit_is_rejected(string text) => Assert.False(Kit.TryParse(text, out _));

    /// <summary>
    /// The shirt is judged as a whole: red and white stripes count as light and get dark ink.
    /// </summary>
    [Theory]
    [InlineData("plain #FFFFFF #FFFFFF", false)]
    [InlineData("plain #14315E #FFFFFF", true)]
    [InlineData("stripes #D8232F #FFFFFF", false)]
    public void Names_are_dark_on_light_and_light_on_dark_kits(string text, bool dark)
    {
        var kit = Kit.Parse(text);
        Assert.Equal(dark, kit.IsDark);
        Assert.Equal(dark ? Kit.LightInk : Kit.DarkInk, kit.Ink);
    }

    /// <summary>
    /// Sharing a colour brings shirts closer: red and white stripes are too near to plain red but
    /// distinct from plain navy. Reaching Kit.Distinct exactly is enough.
    /// </summary>
    [Theory]
    [InlineData("hoops #5B2C9B #111A40", "pins #15171D #8CCBF5", false)]
    [InlineData("plain #5B2C9B #F8F7F2", "sash #111A40 #C6CEDA", false)]
    [InlineData("plain #7B1E3E #FFB31A", "plain #D3222F #16275C", false)]
    [InlineData("plain #7B1E3E #FFB31A", "hoops #5B2C9B #111A40", true)]
    [InlineData("halves #0C6E76 #111A40", "plain #7B1E3E #F8F7F2", true)]
    [InlineData("stripes #F8F7F2 #D3222F", "sash #8CCBF5 #16275C", true)]
    [InlineData("stripes #F8F7F2 #D3222F", "plain #D3222F #F8F7F2", false)]
    [InlineData("stripes #F8F7F2 #D3222F", "plain #16275C #F8F7F2", true)]
    public void Shirts_are_told_apart_by_lightness_and_hue(string one, string other, bool distinct) =>
        Assert.Equal(distinct, Kit.Parse(one).DistanceTo(Kit.Parse(other)) >= Kit.Distinct);

    /// <summary>
    /// ContrastTo is a stricter question than a different hue: red against green fails, red against
    /// blue passes. The pattern counts too: against the same pale blue shirt, orange and white in
    /// halves fail while the band passes.
    /// </summary>
    [Theory]
    [InlineData("plain #7B1E3E #FFB31A", "plain #111A40 #5BD3CC", false)]
    [InlineData("plain #D3222F #F8F7F2", "plain #0E7F45 #F8F7F2", false)]
    [InlineData("stripes #0C6E76 #111A40", "plain #1F4FC4 #FFD62E", false)]
    [InlineData("plain #D3222F #F8F7F2", "plain #1F4FC4 #FFD62E", true)]
    [InlineData("plain #7B1E3E #FFB31A", "plain #5BD3CC #111A40", true)]
    [InlineData("halves #FF8A24 #F8F7F2", "sash #A91D36 #F3E7C9", false)]
    [InlineData("halves #FF8A24 #F8F7F2", "plain #8CCBF5 #A91D36", false)]
    [InlineData("sleeves #0C6E76 #111A40 #FF8A24 shorts #F8F7F2 socks #F8F7F2", "plain #8FCBF2 #7B1E3E #7B1E3E shorts #8FCBF2", false)]
    [InlineData("band #FF8A24 #F8F7F2", "plain #8CCBF5 #A91D36", true)]
    public void Two_dark_shirts_red_and_green_or_red_and_orange_are_hard_to_tell_apart(string one, string other, bool clear) =>
        Assert.Equal(clear, Kit.Parse(one).ContrastTo(Kit.Parse(other)) >= Kit.Clear);

    /// <summary>
    /// Here dark describes the ink, not the kit as in the test of names. The colour of the shorts
    /// decides: a white shirt with black shorts gets a light number, a green shirt with white
    /// shorts a dark one.
    /// </summary>
    [Theory]
    [InlineData("plain #F8F7F2 #15171D shorts #15171D", false)]
    [InlineData("plain #0B8A55 #F8F7F2 shorts #F8F7F2", true)]
    [InlineData("plain #8CCBF5 #A91D36 shorts #A91D36", false)]
    [InlineData("plain #F8F7F2 #0B8A55 shorts #F8F7F2", true)]
    public void The_number_on_the_shorts_is_readable_whatever_the_shirt(string text, bool dark) =>
        Assert.Equal(dark ? Kit.DarkInk : Kit.LightInk, Kit.Parse(text).ShortsInk);

    /// <summary>
    /// Yellow is chosen whether it is written first or second, and gives way to black when the
    /// opponents wear yellow. A null row expects the kit's ordinary FarColor: a sash of the same
    /// two colours gets no special treatment, nor do red and white stripes.
    /// </summary>
    [Theory]
    [InlineData("hoops #FFD62E #15171D", "plain #1F4FC4 #F8F7F2", "#FFD62E")]
    [InlineData("stripes #15171D #FFD62E", "plain #1F4FC4 #F8F7F2", "#FFD62E")]
    [InlineData("stripes #15171D #FFD62E", "plain #FFD62E #16275C", "#15171D")]
    [InlineData("hoops #111A40 #A91D36", "plain #F8F7F2 #15171D", "#A91D36")]
    [InlineData("sash #15171D #FFD62E", "plain #1F4FC4 #F8F7F2", null)]
    [InlineData("stripes #F8F7F2 #D3222F", "plain #1F4FC4 #F8F7F2", null)]
    public void Yellow_and_black_stripes_are_yellow_on_the_screen_unless_the_opponents_are(string text, string opponents, string? color) =>
        Assert.Equal(color ?? Kit.Parse(text).FarColor.Hex(), Kit.Parse(text).SignAgainst(Kit.Parse(opponents)).Hex());
}
