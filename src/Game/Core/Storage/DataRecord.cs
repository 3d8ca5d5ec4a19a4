using System.Buffers.Binary;
using System.Text;

namespace Vantrel.Kickvale;

/// <summary>A named value in the purse, as stored in the file: type, name, and the bytes of the value.</summary>
internal sealed record DataRecord(DataType Type, string Name, byte[] Payload)
{
    /// <summary>Written in place of a length if a text or an array is missing.</summary>
    public const int NULL_KEY = -1;

    public bool HasValue => Payload.Length != 4 || Type is DataType.Int or DataType.Float || BinaryPrimitives.ReadInt32LittleEndian(Payload) != NULL_KEY;

    public void Write(BinaryWriter file)
    {
        byte[] name = Encoding.UTF8.GetBytes(Name);
        file.Write((int)Type);
        file.Write(name.Length);
        file.Write(name);
        file.Write(Payload);
    }

    /// <summary>Reads the first record and removes it from the rest of a file. Throws if there is none.</summary>
    public static DataRecord Read(ref ReadOnlySpan<byte> rest)
    {
        var type = (DataType)TakeInt(ref rest);
        string name = Encoding.UTF8.GetString(Take(ref rest, TakeInt(ref rest)));
        return new(type, name, Take(ref rest, LengthOf(type, rest)).ToArray());
    }

    private static long LengthOf(DataType type, ReadOnlySpan<byte> rest)
    {
        switch (type)
        {
            case DataType.Bool or DataType.Byte: return 1;
            case DataType.Int or DataType.Float: return 4;
            case DataType.Long: return 8;
            case < DataType.Bool or > DataType.Vector4Array: throw new InvalidDataException($"Unknown data format '{type}'.");
        }
        var values = rest;
        long count = TakeInt(ref values);
        if (count == NULL_KEY) return 4;
        if (count < 0) throw new InvalidDataException("A record ends before it begins.");
        return 4 + type switch
        {
            DataType.BoolArray => (count + 7) / 8,
            DataType.ByteArray or DataType.String => count,
            DataType.LongArray => 8 * count,
            DataType.StringArray => LengthOfTexts(values, count),
            _ => 4 * count,
        };
    }

    private static long LengthOfTexts(ReadOnlySpan<byte> values, long count)
    {
        int before = values.Length;
        for (long i = 0; i < count; i++) Take(ref values, TakeInt(ref values));
        return before - values.Length;
    }

    private static int TakeInt(ref ReadOnlySpan<byte> rest) => BinaryPrimitives.ReadInt32LittleEndian(Take(ref rest, 4));

    private static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> rest, long length)
    {
        if (length < 0 || length > rest.Length) throw new InvalidDataException("A record runs past the end of the file.");
        var taken = rest[..(int)length];
        rest = rest[(int)length..];
        return taken;
    }
}
