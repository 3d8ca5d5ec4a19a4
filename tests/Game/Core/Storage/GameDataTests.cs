/*
 * Checks that GameData stores a digest beside each value, under the key with "_integrity"
 * appended, and uses it to notice changes made past GameData.
 */
using Vantrel.Engine;

namespace Vantrel.Kickvale.Tests;

public class GameDataTests
{
    [Fact]
    public void A_value_changed_by_hand_is_returned_but_not_trusted()
    {
        using var host = new Host();
        GameData.SetInt("x", 5);
        Assert.True(GameData.GetInt("x", out int value));

        // Writes past GameData, so the companion still belongs to 5.
        host.Storage.Preferences.SetInt("x", 6);
        Assert.False(GameData.GetInt("x", out value));
        Assert.Equal(6, value);
        // Unlike the overload with an out parameter, which hands over the 6, this one replaces a
        // value that fails the check by the fallback.
        Assert.Equal(-1, GameData.GetInt("x", fallback: -1));
    }

    [Fact]
    public void The_companion_is_the_digest_of_the_value_and_twice_the_salt()
    {
        using var host = new Host();
        string salt = CoreSettings.Current.HashSalt;
        Assert.Equal(36, salt.Length);
        GameData.SetInt("x", -5);
        Assert.Equal(Utils.Md5Sum("-5" + salt + salt), host.Storage.Preferences.GetString("x_integrity"));
        Assert.Equal("d41d8cd98f00b204e9800998ecf8427e", Utils.Md5Sum(""));
    }

    [Fact]
    public void A_removed_value_takes_its_companion_along()
    {
        using var host = new Host();
        GameData.SetString("t", "");
        Assert.False(GameData.GetString("t", out _));
        Assert.True(GameData.RemoveKey("t"));
        // The second removal finds nothing and says so.
        Assert.False(GameData.RemoveKey("t"));
        Assert.False(host.Storage.Preferences.Has("t_integrity"));
    }
}
