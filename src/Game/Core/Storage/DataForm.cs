/*
 * Defines the payload layouts, whose lengths DataRecord must be able to work out from the type and
 * a leading count. Bool, byte, int, long and float are stored bare; everything else starts with a
 * count of four bytes. Colors, vectors and quaternions are stored like arrays of floats, even when
 * single. A change of layout here needs the same change in DataRecord.LengthOf, or the records
 * after it are read from the wrong place.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using System.Text;
using SkiaSharp;

namespace Vantrel.Kickvale;

/// <summary>Converts values to the bytes of a <see cref="DataRecord"/> and back.</summary>
internal static class DataForm
{
    /// <summary>The type under which single values are stored; the next type is that of their arrays.</summary>
    public static DataType Of<T>() where T : unmanaged =>
        typeof(T) == typeof(bool) ? DataType.Bool
        : typeof(T) == typeof(byte) ? DataType.Byte
        : typeof(T) == typeof(SKColorF) ? DataType.Color
        : typeof(T) == typeof(float) ? DataType.Float
        : typeof(T) == typeof(int) ? DataType.Int
        : typeof(T) == typeof(long) ? DataType.Long
        : typeof(T) == typeof(Quaternion) ? DataType.Quaternion
        : typeof(T) == typeof(Vector2) ? DataType.Vector2
        : typeof(T) == typeof(Vector3) ? DataType.Vector3
        : typeof(T) == typeof(Vector4) ? DataType.Vector4
        : throw new NotSupportedException($"The purse can't store a {typeof(T).Name}.");

    /// <summary>
    /// A single Vector3 becomes the count 3 and 12 bytes, 16 in all, while an int is just its 4
    /// bytes.
    /// </summary>
    public static byte[] Pack<T>(T value) where T : unmanaged =>
        IsMadeOfFloats<T>() ? PackArray([value]) : MemoryMarshal.AsBytes([value]).ToArray();

    public static T Unpack<T>(byte[] payload, T fallback) where T : unmanaged
    {
        if (!IsMadeOfFloats<T>()) return MemoryMarshal.Read<T>(payload);
        // Takes the first value and ignores further ones. With no floats, or 4 for a Vector3,
        // there is no whole value and the fallback is returned.
        return UnpackArray<T>(payload) is [var value, ..] ? value : fallback;
    }

    public static byte[] PackArray<T>(ReadOnlySpan<T> values) where T : unmanaged
    {
        var bytes = MemoryMarshal.AsBytes(values);
        if (typeof(T) == typeof(bool)) return Counted(values.Length, PackBits(bytes));
        // Counts floats, not vectors: two Vector3 are stored as 6, from which the reader gets 4 *
        // 6 = 24 bytes.
        return Counted(IsMadeOfFloats<T>() ? bytes.Length / sizeof(float) : values.Length, bytes);
    }

    /// <summary>Null if the stored floats don't make up whole values.</summary>
    public static unsafe T[]? UnpackArray<T>(byte[] payload) where T : unmanaged
    {
        var bytes = payload.AsSpan(4);
        // Only bools need the count, since 3 flags and 8 flags both take one byte. Elsewhere the
        // length of the payload tells the number.
        if (typeof(T) == typeof(bool)) return (T[])(object)UnpackBits(bytes, BitConverter.ToInt32(payload));
        return bytes.Length % sizeof(T) == 0 ? MemoryMarshal.Cast<byte, T>(bytes).ToArray() : null;
    }

    public static byte[] PackText(string text) => Counted(Encoding.UTF8.GetByteCount(text), Encoding.UTF8.GetBytes(text));
    public static string UnpackText(byte[] payload) => Encoding.UTF8.GetString(payload.AsSpan(4));

    /// <summary>
    /// Each text keeps its own length in bytes after the common count: "a" and "bc" take 4 + 5 + 6
    /// = 15 bytes.
    /// </summary>
    public static byte[] PackTexts(string[] texts) => Counted(texts.Length, texts.SelectMany(PackText).ToArray());

    public static string[] UnpackTexts(byte[] payload)
    {
        string[] texts = new string[BitConverter.ToInt32(payload)];
        // The lengths of a loaded record were already followed to their end by
        // DataRecord.LengthOfTexts, so they fit the payload here.
        for (int i = 0, at = 4; i < texts.Length; i++)
        {
            int length = BitConverter.ToInt32(payload, at);
            texts[i] = Encoding.UTF8.GetString(payload, at + 4, length);
            at += 4 + length;
        }
        return texts;
    }

    /// <summary>
    /// Float itself is left out, because a single float is stored without a count.
    /// </summary>
    private static bool IsMadeOfFloats<T>() where T : unmanaged =>
        Of<T>() is DataType.Color or DataType.Quaternion or DataType.Vector2 or DataType.Vector3 or DataType.Vector4;

    private static byte[] Counted(int count, ReadOnlySpan<byte> values) => [.. BitConverter.GetBytes(count), .. values];

    private static byte[] PackBits(ReadOnlySpan<byte> flags)
    {
        // Rounds up to whole bytes: 9 flags need 2, and the ninth becomes the lowest bit of the
        // second byte.
        byte[] bits = new byte[(flags.Length + 7) / 8];
        for (int i = 0; i < flags.Length; i++) bits[i / 8] |= (byte)(flags[i] << (i % 8));
        return bits;
    }

    private static bool[] UnpackBits(ReadOnlySpan<byte> bits, int count)
    {
        bool[] flags = new bool[count];
        for (int i = 0; i < count; i++) flags[i] = (bits[i / 8] >> (i % 8) & 1) != 0;
        return flags;
    }
}
