/*
 * Computes text digests; the salted variants share one path and differ only in the salt they take
 * from the settings.
 */
using System.Security.Cryptography;
using System.Text;

namespace Vantrel.Kickvale;

public static partial class Utils
{
    /// <summary>32 lower-case hexadecimal digits.</summary>
    public static string Md5Sum(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    public static string EnergyHash(string text) => Salted(text, CoreSettings.Current.EnergySalt);
    public static string UserIdHash(string text) => Salted(text, CoreSettings.Current.UserIdSalt);

    /// <summary>
    /// The salt goes on both sides: text "a" with salt "s" hashes "sas".
    /// </summary>
    private static string Salted(string text, string salt) => Md5Sum(salt + text + salt);
}
