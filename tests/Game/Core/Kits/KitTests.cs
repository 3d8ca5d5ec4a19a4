namespace Vantrel.Kickvale.Tests;

public class KitTests
{
    [Theory]
    [InlineData("stripes #2563E0 #FFFFFF #0C2A66")]
    [InlineData("plain #101010 #FFFFFF #FFFFFF vee shorts #101010 socks #E0E0E0 ink #FFC93A")]
    public void A_kit_can_be_written_as_text_and_read_back(string text) => Assert.Equal(text, Kit.Parse(text).ToString());

    [Theory]
    [InlineData("zebra #2563E0 #FFFFFF")]
    [InlineData("1 #2563E0 #FFFFFF")]
    [InlineData("plain #2563E0")]
    [InlineData("plain #2563E0 white")]
    [InlineData("plain #2563E0 #FFFFFF #0C2A66 shorts")]
    [InlineData("plain #2563E0 #FFFFFF #0C2A66 gloves #FFFFFF")]
    public void An_invalid_kit_is_rejected(string text) => Assert.False(Kit.TryParse(text, out _));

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
}
