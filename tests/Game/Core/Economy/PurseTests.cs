/*
 * Checks that coins and energy survive from one run of the game to the next, including with
 * damaged or locked files. The tests share a data folder and a clock through _game, and each
 * started host is one run whose end saves what changed. Earn and Coins open a run of their own, so
 * a value written by one and read by the other has really passed through the disk.
 */
namespace Vantrel.Kickvale.Tests;

public sealed class PurseTests : IDisposable
{
    private readonly SavedGame _game = new();

    public void Dispose() => _game.Dispose();

    /// <summary>
    /// Disposing the host ends the run and saves the change, so two calls in a row make two
    /// separate saves.
    /// </summary>
    private void Earn(int coins)
    {
        using var host = _game.Start();
        Currency.Instance.UpdateByValue(coins);
    }

    private int Coins()
    {
        using var host = _game.Start();
        return Currency.Instance.Coins;
    }

    [Fact]
    public void Coins_last_and_have_a_ceiling()
    {
        Assert.Equal(0, Coins());
        // The sum must stop at the ceiling instead of overflowing: int.MaxValue + 1 stays
        // int.MaxValue, and spending 7 then counts from there.
        Earn(int.MaxValue);
        Earn(1);
        Assert.Equal(int.MaxValue, Coins());
        Earn(-7);
        Assert.Equal(int.MaxValue - 7, Coins());
    }

    [Fact]
    public void Nobody_starts_with_debts()
    {
        Earn(-500);
        Assert.Equal(0, Coins());
    }

    [Theory]
    [InlineData("cut")]
    [InlineData("empty")]
    [InlineData("noise")]
    [InlineData("missing")]
    public void A_damaged_purse_loses_at_most_the_last_change(string how)
    {
        Earn(100);
        Earn(20);
        // Saves alternate between two files and the index in the preferences tells which holds the
        // newest, 0 meaning purse.cpt. Spoiling that one loses the 20 earned last, so the older
        // file with 100 coins must be used.
        using (var host = _game.Start()) _game.Spoil(host.Storage.Preferences.GetInt(Core.CryptoPrefsSaveIndexKey) == 0 ? "purse.cpt" : "purse-1.cpt", how);
        Assert.Equal(100, Coins());
        Earn(5);
        Assert.Equal(105, Coins());
    }

    [Fact]
    public void With_both_files_spoiled_the_game_goes_on_and_keeps_them()
    {
        Earn(100);
        Earn(20);
        _game.Spoil("purse.cpt", "noise");
        _game.Spoil("purse-1.cpt", "cut");
        // With nothing readable left the purse begins at 0, so 3 is the whole sum. The unreadable
        // files are kept under a .damaged name.
        Earn(3);
        Assert.Equal(3, Coins());
        Assert.True(_game.Has("purse.cpt.damaged") && _game.Has("purse-1.cpt.damaged"));
    }

    [Fact]
    public void Changes_are_saved_at_the_end_of_the_frame()
    {
        using var host = _game.Start();
        Currency.Instance.UpdateByValue(5);
        Currency.Instance.UpdateByValue(6);
        Assert.True(Currency.Instance.IsDirty);
        // Coins opens a second run on the same folder while the first is still going, so it sees
        // only what is on disk: nothing yet.
        Assert.Equal(0, Coins());
        host.Frame();
        // Reading a file waits for the thread that writes it.
        host.Storage.WrittenAt("purse.cpt");
        // The write is finished by now, and one more frame runs before the flag is checked. Both
        // changes arrive together, 5 + 6 = 11.
        host.Frame();
        Assert.False(Currency.Instance.IsDirty);
        Assert.Equal(11, Coins());
    }

    [Fact]
    public void A_purse_locked_by_another_program_is_not_overwritten()
    {
        Earn(100);
        // The host is disposed before the stream, so the run also ends while the file is locked,
        // and the 7 coins never reach it.
        using (new FileStream(_game.PathOf("purse.cpt"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        using (_game.Start())
        {
            Currency.Instance.UpdateByValue(7);
            Assert.False(Currency.Instance.Save());
        }
        Assert.Equal(100, Coins());
    }

    /// <summary>
    /// One point returns per 600 seconds, up to 30. After 700 seconds 28 has become 29 and 100
    /// seconds of the next cycle are used, leaving 500. A clock set back gives nothing and takes
    /// nothing, and a whole cycle of 600 lies ahead.
    /// </summary>
    [Theory]
    [InlineData(28, 1300, 30, 0)]           // full, so no refill is running
    [InlineData(28, 700, 29, 500)]          // the current refill continues
    [InlineData(28, 599, 28, 1)]
    [InlineData(0, 2 * 86400, 30, 0)]
    [InlineData(20, -86400, 20, 600)]       // the clock was set back
    public void Energy_comes_back_while_the_game_is_closed(int before, int secondsAway, int after, int next)
    {
        using (var host = _game.Start())
        {
            Assert.Equal(30, Energy.Instance.EnergyCount);
            // A new game has 30 points, so this difference leaves exactly the wanted amount.
            Energy.Instance.UpdateByValue(before - 30);
        }
        _game.Now = _game.Now.AddSeconds(secondsAway);
        using (var host = _game.Start())
        {
            Assert.Equal(after, Energy.Instance.EnergyCount);
            Assert.False(Energy.Instance.IsRefilling(out int seconds, out _));
            Assert.Equal(next, seconds);
            // The running cycle plus 600 for each further missing point: at 28 with 1 second left
            // that is 1 + 600 = 601.
            Assert.Equal(after == 30 ? 0 : next + 600 * (29 - after), Energy.Instance.TimeUntilFull());
        }
    }

    [Fact]
    public void Only_spending_from_a_full_bar_begins_a_new_cycle()
    {
        using var host = _game.Start();
        var energy = Energy.Instance;
        _game.Now = _game.Now.AddSeconds(400);
        energy.UpdateByValue(-2);
        _game.Now = _game.Now.AddSeconds(400);
        energy.UpdateByValue(-1);
        energy.IsRefilling(out int next, out _);
        // The cycle began with the first spending, 400 seconds ago, so 600 - 400 = 200 remain. The
        // 400 seconds with a full bar don't count, and the second spending doesn't restart it.
        Assert.Equal(200, next);
        _game.Now = _game.Now.AddSeconds(200);
        Assert.True(energy.IsRefilling(out _, out int came));
        // One point came back: 30 - 2 - 1 + 1 = 28.
        Assert.Equal((1, 28), (came, energy.EnergyCount));
    }
}
