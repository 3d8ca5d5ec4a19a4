using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Kickvale;

/// <summary>Encrypts records with a key and the ID of this installation, so that they can't be copied to another one.</summary>
internal static class DataEncryptor
{
    private const int Iterations = 1000, KeyLength = 32, BlockLength = 16;

    public static byte[] EncryptBytes(string key, ReadOnlySpan<byte> data)
    {
        using var cipher = Cipher(key, out byte[] start);
        return cipher.EncryptCbc(data, start);
    }

    /// <summary>Returns null if the key is wrong.</summary>
    public static byte[]? DecryptBytes(string key, ReadOnlySpan<byte> encryptedData)
    {
        using var cipher = Cipher(key, out byte[] start);
        try
        {
            return cipher.DecryptCbc(encryptedData, start);
        }
        catch (CryptographicException)
        {
            return null;
        }
    }

    private static Aes Cipher(string key, out byte[] start)
    {
        // Existing purses need this hash and number of rounds. They protect coins, not secrets.
        byte[] salt = Encoding.Unicode.GetBytes(Core.DeviceUniqueIdentifier);
        byte[] derived = Rfc2898DeriveBytes.Pbkdf2(key, salt, Iterations, HashAlgorithmName.SHA1, KeyLength + BlockLength);
        start = derived[KeyLength..];
        var cipher = Aes.Create();
        cipher.Key = derived[..KeyLength];
        return cipher;
    }
}
