using System.Globalization;
using System.Text;

namespace Vantrel.ContentMaker;

internal static class FamousNames
{
    /// <summary>Small letters without their marks, so that "Ødegård" and "odegard" are one.</summary>
    public static string Plain(string name)
    {
        var plain = new StringBuilder(name.Length);
        foreach (char letter in name.ToLowerInvariant().Replace("ø", "o").Replace("ł", "l").Replace("đ", "d").Replace("ı", "i").Normalize(NormalizationForm.FormD))
        {
            if (CharUnicodeInfo.GetUnicodeCategory(letter) != UnicodeCategory.NonSpacingMark) plain.Append(letter);
        }
        return plain.ToString();
    }
}
