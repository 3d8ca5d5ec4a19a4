/*
 * Checks the encrypted preferences file against a sample with known bytes, against itself and
 * against random damage. Each test starts a host on the temporary folder of SavedGame, because
 * CryptoPrefsFile is given just a name and a key and finds its folder through the running game.
 * Values set on one object reach the next one only through Save and Load. The constructor fixes
 * the installation id for all tests, since the sample can be decrypted with that id alone.
 */
using System.Numerics;
using SkiaSharp;

namespace Vantrel.Kickvale.Tests;

public sealed class CryptoPrefsFileTests : IDisposable
{
    /// <summary>Contains 1234 coins, nine flags and a point, encrypted for the installation id below. Created with another program.</summary>
    private const string KnownFile =
        "5A5642435001000000190000000000000000000000010000008D5139936F8B13CFDC29718A27AA43EC717117298C36E38693FBCF4314A07D0D" +
        "EC80D24D59988EC989C5376591F654092559B4284C01E05F3A65870B1DE4AD8F2B41B1C7D7F7B4365CC6923B62470666";
    private const string KnownInstallation = "0123456789abcdef0123456789abcdef01234567";

    private readonly SavedGame _game = new();

    /// <summary>
    /// Must be in the folder before a test starts its host. xUnit creates the class anew for each
    /// test, so each test gets its own folder with this id.
    /// </summary>
    public CryptoPrefsFileTests() => File.WriteAllText(_game.PathOf("device.id"), KnownInstallation);

    public void Dispose() => _game.Dispose();

    [Fact]
    public void A_known_file_is_read_and_written_byte_for_byte()
    {
        using var host = _game.Start();
        File.WriteAllBytes(_game.PathOf("known.cpt"), Convert.FromHexString(KnownFile));
        var known = new CryptoPrefsFile("known", "key");
        Assert.Equal(DataEncryptorResponse.OK, known.Load());
        Assert.Equal(1234, known.Get<int>("currencyKey"));
        // The key has a letter outside ASCII, so it is found only if names are decoded the way
        // they were encoded. Nine flags are one more than a byte has bits.
        Assert.Equal([true, false, true, false, false, false, false, false, true], known.GetArray<bool>("flaǵs")!);
        Assert.Equal(new Vector2(1.5f, -2), known.Get<Vector2>("spot"));

        Assert.True(known.Save());
        // The content was loaded from known.cpt, but the first save goes to the second file of the
        // pair.
        byte[] written = File.ReadAllBytes(_game.PathOf("known-1.cpt"));
        Assert.Equal(_game.Now.Ticks, BitConverter.ToInt64(written, 13));
        // The save time is the one part allowed to differ: the sample has eight zero bytes there.
        // All the rest must match, so a change to the order of records, the key or the padding
        // fails here.
        written.AsSpan(13, 8).Clear();
        Assert.Equal(KnownFile, Convert.ToHexString(written));
    }

    [Fact]
    public void Every_type_is_read_back_as_itself()
    {
        using var host = _game.Start();
        var file = new CryptoPrefsFile("all", "key");
        file.Set("bool", true);
        file.Set("long", long.MinValue);
        file.Set("float", 0.1f);
        file.Set("color", new SKColorF(0.1f, 0.2f, 0.3f, 0.4f));
        file.SetArray("turns", new[] { Quaternion.Identity, new Quaternion(1, 2, 3, 4) });
        file.SetArray("bytes", new byte[] { 1, 2 });
        file.SetString("text", "Žžž");
        file.SetStringArray("texts", ["", "é", "abc"]);
        file.Save();

        // A new object, so that the values come from the disk and not from memory.
        file = new CryptoPrefsFile("all", "key");
        file.Load();
        Assert.True(file.Get<bool>("bool"));
        Assert.Equal(long.MinValue, file.Get<long>("long"));
        Assert.Equal(new SKColorF(0.1f, 0.2f, 0.3f, 0.4f), file.Get<SKColorF>("color"));
        Assert.Equal([Quaternion.Identity, new Quaternion(1, 2, 3, 4)], file.GetArray<Quaternion>("turns")!);
        Assert.Equal([1, 2], file.GetArray<byte>("bytes"));
        Assert.Equal("Žžž", file.GetString("text"));
        Assert.Equal(["", "é", "abc"], file.GetStringArray("texts")!);
        // The literal 7 makes this Get<int>, and the stored value is a float. A value of another
        // type yields the fallback and is not converted; the same holds for a text array read as a
        // text.
        Assert.Equal(7, file.Get("float", 7));
        Assert.Equal("none", file.GetString("texts", "none"));
    }

    [Fact]
    public void An_empty_file_is_a_header_and_a_block_of_padding()
    {
        using var host = _game.Start();
        var file = new CryptoPrefsFile("empty", "key");
        Assert.True(file.Save());
        // 25 bytes of header and one block of 16, as padding is added even when there is nothing
        // to encrypt.
        Assert.Equal(41, new FileInfo(_game.PathOf("empty-1.cpt")).Length);
        Assert.Equal(DataEncryptorResponse.OK, new CryptoPrefsFile("empty", "key").Load());
        Assert.Equal(DataEncryptorResponse.CryptoException, new CryptoPrefsFile("empty", "other").Load());
    }

    [Fact]
    public void A_damaged_file_is_unreadable_at_worst()
    {
        using var host = _game.Start();
        byte[] known = Convert.FromHexString(KnownFile);
        var dice = new Random(5);
        for (int i = 0; i < 400; i++)
        {
            // Keeps between one byte and the whole file, so cuts inside the header occur too.
            byte[] spoiled = known[..dice.Next(1, known.Length + 1)];
            // XOR with 1 to 255 changes the byte it hits, though two hits on the same byte may
            // cancel out.
            for (int hits = dice.Next(1, 4); hits > 0; hits--) spoiled[dice.Next(spoiled.Length)] ^= (byte)dice.Next(1, 256);
            // Also decrypted, so that the records themselves are damaged and not only their encryption.
            if (i % 2 == 0 && spoiled.Length > 25) spoiled[21] = 0;
            File.WriteAllBytes(_game.PathOf("known.cpt"), spoiled);
            // The response does not matter here. An exception that escapes fails the test, and one
            // caught by the host shows up in Faults.
            new CryptoPrefsFile("known", "key").Load();
        }
        Assert.Empty(host.Faults);
    }
}
